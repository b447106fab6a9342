const { execFileSync } = require('node:child_process');
const { mkdirSync, renameSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

const PRINT = `require('./scripts/android-styles').androidStyles().then(({ draw, themes }) =>
  process.stdout.write('module.exports = [' + draw + ',' + JSON.stringify(themes) + '];'))`;

/** Once for all suites, in a process of its own: the bundler's modules must not pass through jest's transform. */
module.exports = (_, { rootDir }) => {
  const folder = join(rootDir, 'node_modules/.cache');
  const draft = join(folder, `android-styles-${process.pid}`);
  mkdirSync(folder, { recursive: true });
  writeFileSync(draft, execFileSync(process.execPath, ['-e', PRINT], { cwd: rootDir }));
  // Another run may be reading it.
  renameSync(draft, join(folder, 'android-styles.js'));
};
