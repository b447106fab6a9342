import { plural } from '@/core/text/plural';
import { dialog } from '@/ui/dialog/dialog';

const QUESTIONS = {
  change: 'Change the hotel?',
  custom: 'Enter this hotel by hand?',
  catalog: 'Pick it from your catalogue?',
};

/** Makes a change that takes a stay's rooms away: at once where it has none, else after asking. */
export function confirmRoomLoss(
  step: keyof typeof QUESTIONS,
  { hotelName, rooms }: { hotelName?: string; rooms?: readonly unknown[] },
  change: () => void,
): void {
  const count = rooms?.length ?? 0;
  if (count === 0) change();
  else
    dialog.alert(
      QUESTIONS[step],
      `${plural(count, 'room')} priced for ${hotelName?.trim() || 'this hotel'} ${count === 1 ? 'is' : 'are'} removed. A room’s rate belongs to the property it was added from.`,
      [
        { text: 'Keep it', style: 'cancel' },
        { text: 'Remove the rooms', style: 'destructive', onPress: change },
      ],
    );
}
