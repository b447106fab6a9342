import axios from 'axios';

import { API_URL, APP_VERSION } from '@/core/config/config';

import { useAppGate } from './useAppGate';
import { compareVersions, safeUpdateUrl } from './versions';

/** Asks for the lowest version the service accepts. A check that fails stops nobody. */
export async function checkMinimumVersion(): Promise<void> {
  try {
    const { data } = await axios.get(`${API_URL}/api/version`, { timeout: 8_000 });
    const { minVersion, updateUrl } = data.mobile;
    if (minVersion && typeof minVersion === 'string' && compareVersions(APP_VERSION, minVersion) < 0) {
      useAppGate.getState().setOutdated({ minVersion, updateUrl: safeUpdateUrl(updateUrl) });
    }
  } catch {
    // An outdated app is still stopped by the first refusal of an API call.
  }
}
