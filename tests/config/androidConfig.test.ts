/*
 * Checks the Android side of the app's configuration without building it. Expo's command line
 * computes the manifest in a child process, and the tests read permissions and application
 * attributes from its JSON. The last test loads the config module itself under a replaced
 * environment.
 */
import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

import { dependencies } from '../../package.json';

/**
 * A parsed XML element, with its attributes under `$`.
 */
type Element = { $: Record<string, string> };
type Manifest = { 'uses-permission': Element[]; application: Element[] };

function introspect(env: Record<string, string> = {}): Manifest {
  const words = [require.resolve('expo/bin/cli'), 'config', '--type', 'introspect', '--json'];
  // When the command fails, `execFileSync` throws with the child's stderr in the message, which is
  // where the release test finds "https only".
  const json = execFileSync(process.execPath, words, { env: { ...process.env, ...env }, stdio: 'pipe' });
  return JSON.parse(String(json))._internal.modResults.android.manifest.manifest;
}

/**
 * Run once and shared by the tests that read the default manifest.
 */
const manifest = introspect();

/** As the build merges them: the libraries' and the app's own, less those that the app removes. */
function permissions(): string[] {
  // Looks at direct dependencies only; those without an Android manifest are skipped.
  const ofLibraries = Object.keys(dependencies)
    .map((name) => `node_modules/${name}/android/src/main/AndroidManifest.xml`)
    .filter((file) => existsSync(file))
    .flatMap((file) => [...readFileSync(file, 'utf8').matchAll(/<uses-permission[^>]*?android:name="([^"]+)"/g)])
    .map(([, name]) => name);
  const own = manifest['uses-permission'].map(({ $ }) => $);
  const removed = own.filter((entry) => entry['tools:node'] === 'remove').map((entry) => entry['android:name']);
  // A permission marked for removal is in this set too, so the filter below has to drop it whoever
  // declared it.
  const all = new Set([...ofLibraries, ...own.map((entry) => entry['android:name'])]);
  return [...all]
    .filter((name) => !removed.includes(name))
    .map((name) => String(name).replace('android.permission.', ''));
}

test('the app has the permissions that its libraries need, and none beyond', () => {
  expect(permissions().sort()).toEqual([
    'ACCESS_NETWORK_STATE',
    'CAMERA',
    // Without it expo-screen-capture throws at the start, from Android 14 on.
    'DETECT_SCREEN_CAPTURE',
    'INTERNET',
    'POST_NOTIFICATIONS',
    'READ_EXTERNAL_STORAGE',
    'USE_BIOMETRIC',
    'USE_FINGERPRINT',
    'VIBRATE',
    'WRITE_EXTERNAL_STORAGE',
  ]);
});

test('nothing is backed up, and nothing is sent in the clear', () => {
  const application = manifest.application[0]?.$;
  expect(application?.['android:allowBackup']).toBe('false');
  // An absent attribute passes as well.
  expect(application?.['android:usesCleartextTraffic']).not.toBe('true');
});

test('a release is not built for a cleartext origin', () => {
  expect(() => introspect({ NODE_ENV: 'production', EXPO_PUBLIC_API_URL: 'http://10.0.2.2:8787' })).toThrow(
    /https only/,
  );
});

test.each([
  ['production', 'https://api.kesmora.com'],
  ['development', 'http://10.0.2.2:8787'],
] as const)('unless told otherwise a %s build calls %s', (NODE_ENV, origin) => {
  // The whole environment gives way to `NODE_ENV` alone, so no address set on the machine gets in;
  // `isolateModules` then evaluates the config afresh for each case.
  const env = jest.replaceProperty(process, 'env', { NODE_ENV });
  jest.isolateModules(() => expect(require('@/core/config/config').API_URL).toBe(origin));
  env.restore();
});
