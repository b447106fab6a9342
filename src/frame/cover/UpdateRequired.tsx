import { APP_VERSION } from '@/core/config/config';
import { openLink } from '@/core/contact/openLink';
import { useAuth } from '@/core/session/useAuth';
import { useAppGate } from '@/core/version/useAppGate';
import { Button } from '@/ui/buttons/Button';

import { CoverWindow } from './CoverWindow';

export function UpdateRequired() {
  const outdated = useAppGate((state) => state.outdated);
  const isSignedIn = useAuth((state) => state.status === 'signedIn');
  const signOut = useAuth((state) => state.signOut);
  if (!outdated) return null;

  const { minVersion, updateUrl } = outdated;
  const text = [
    `This version (${APP_VERSION}) is no longer supported.`,
    minVersion && `Version ${minVersion} or later is needed.`,
    !updateUrl && 'Ask your administrator for the latest version.',
  ];
  return (
    <CoverWindow icon="cloud-download-outline" title="Update Kesmora to continue" text={text.filter(Boolean).join(' ')}>
      {updateUrl && <Button label="Update" onPress={() => openLink(updateUrl)} />}
      {isSignedIn && <Button label="Sign out" variant="text" onPress={signOut} />}
    </CoverWindow>
  );
}
