import { shareAsync } from 'expo-sharing';
import { Share } from 'react-native';

export interface SharedFile {
  uri: string;
  name: string;
  mimeType?: string;
  title?: string;
}

/** The phone's own sheet of apps to hand something to. */
export const systemShare = {
  /** Ends when the user is back from the sheet. */
  file: ({ uri, mimeType, title }: SharedFile): Promise<void> =>
    shareAsync(uri, {
      mimeType,
      dialogTitle: title,
      UTI: mimeType === 'application/pdf' ? 'com.adobe.pdf' : undefined,
    }),
  text: async (message: string, title?: string): Promise<void> => {
    await Share.share(title ? { message, title } : { message });
  },
};
