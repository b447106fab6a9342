import { setStringAsync } from 'expo-clipboard';

import { snackbar } from '@/core/snackbar/snackbar';

/** Puts the text on the clipboard and says so in the snackbar; false when that failed. Never rejects. */
export async function copyText(text: string, said: string, failed = 'That could not be copied.'): Promise<boolean> {
  const copied = await setStringAsync(text).then(
    () => true,
    () => false,
  );
  snackbar(copied ? said : failed);
  return copied;
}
