import { Linking } from 'react-native';

/** Hands the link to the dialler, WhatsApp, mail app or browser; false when nothing took it. Never rejects. */
export async function openLink(link: string | null | undefined): Promise<boolean> {
  if (!link) return false;
  try {
    await Linking.openURL(link);
    return true;
  } catch {
    return false;
  }
}
