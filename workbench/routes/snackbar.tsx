/*
 * Lists a button for each kind of report; a press calls snackbar, and the host on the same page is
 * there to display it.
 */
import { Pressable, Text, View } from 'react-native';

import { SnackbarHost } from '@/core/snackbar/SnackbarHost';
import { snackbar } from '@/core/snackbar/snackbar';

const LONG = 'The hotel could not be saved: its check-out lies before its check-in. Change the dates and try again.';

/**
 * The buttons appear in the order of these entries. Undo raises a second report from the action of
 * the first and restores nothing.
 */
const REPORTS: Record<string, () => void> = {
  'Short report': () => snackbar('Copy created'),
  'Long report': () => snackbar(LONG),
  'Report with an action': () => snackbar('Hotel removed', { label: 'Undo', onPress: () => snackbar('Hotel is back') }),
};

export default function Snackbars() {
  return (
    <View className="flex-1 gap-2 bg-canvas p-4">
      {Object.entries(REPORTS).map(([label, report]) => (
        <Pressable key={label} role="button" className="min-h-11 justify-center" onPress={report}>
          <Text className="type-label-lg text-primary-strong">{label}</Text>
        </Pressable>
      ))}
      <SnackbarHost />
    </View>
  );
}
