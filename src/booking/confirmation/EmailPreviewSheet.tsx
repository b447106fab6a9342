/*
 * Requests a rendering of the email when it mounts and shows the words of it as selectable text in
 * a dialog. While words is null the request is still running and the spinner stays up. A failed
 * request closes the sheet and leaves a snackbar in its place.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';

import { snackbar } from '@/core/snackbar/snackbar';
import { emailWords } from '@/core/text/emailWords';
import { useTheme } from '@/core/theme/useTheme';
import { Appear } from '@/ui/share/Appear';
import { Sheet } from '@/ui/sheet/Sheet';

import { confirmationApi, type EmailWording } from './data/confirmationApi';

export interface EmailPreviewSheetProps {
  bookingId: string;
  /** As it stood when the sheet was opened. */
  wording: EmailWording;
  onClose: () => void;
}

export function EmailPreviewSheet({ bookingId, wording, onClose }: EmailPreviewSheetProps) {
  const { primaryStrong } = useTheme();
  const [words, setWords] = useState<string | null>(null);
  // As an effect event this calls the latest onClose without being a dependency of the effect, so
  // a parent that passes a new function on each render does not start another request.
  const fail = useEffectEvent(() => {
    onClose();
    snackbar('The preview could not be generated.');
  });

  // wording is compared by identity: a new object with the same fields counts as a change and
  // requests the preview again.
  useEffect(() => {
    // Belongs to this run of the effect. After unmounting or a change of inputs it is false, so a
    // late answer neither replaces newer words nor closes the sheet a second time.
    let isOpen = true;
    confirmationApi.preview(bookingId, wording).then(
      (email) => isOpen && setWords(emailWords(email?.html)),
      () => isOpen && fail(),
    );
    return () => {
      isOpen = false;
    };
  }, [bookingId, wording]);

  return (
    <Sheet
      visible
      dialog
      title="Email preview"
      subtitle={wording.subject}
      closeLabel="Close"
      primary={{ label: 'Back to email', onPress: onClose }}
      onClose={onClose}
    >
      <Text className="type-body-md text-caption">
        The words the customer receives. The email itself carries your agency’s logo and colours.
      </Text>
      {words === null ? (
        <View className="flex-row items-center gap-3">
          <ActivityIndicator color={primaryStrong} />
          <Text className="type-body-md text-on-surface-variant">Rendering the email…</Text>
        </View>
      ) : (
        <Appear className="rounded-xl bg-surface-container p-4">
          <Text selectable className="type-body-md text-on-surface">
            {words}
          </Text>
        </Appear>
      )}
    </Sheet>
  );
}
