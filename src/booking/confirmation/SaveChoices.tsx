import { Text, View } from 'react-native';

import { snackbar } from '@/core/snackbar/snackbar';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { describeSource } from './data/confirmationVocabulary';
import { type ConfirmationDraft, isChanged, type SaveOutcome } from './data/useConfirmationDraft';
import { useConfirmationPermissions } from './useConfirmationPermissions';

/** Where the content comes from, and the ways to keep what was changed. */
export function SaveChoices({ draft }: { draft: ConfirmationDraft }) {
  const can = useConfirmationPermissions();
  const changed = isChanged(draft);
  const isOwn = draft.source === 'booking';
  const canSaveAgency = !!draft.data?.content.canSaveAgency;

  const choice = (label: string, save: () => Promise<SaveOutcome>, done: string) => (
    <QuietButton
      label={label}
      disabled={draft.saving || !can.share}
      onPress={() => save().then(({ ok, message }) => snackbar(ok ? done : message || 'Could not save.'))}
    />
  );

  return (
    <View className="rounded-xl bg-surface-container px-4 py-3">
      <Text aria-live="polite" className="type-body-md text-on-surface-variant">
        {describeSource(draft.source, changed)}
      </Text>
      <View className="flex-row flex-wrap items-center gap-x-3">
        {changed && choice('Save for this booking', draft.saveForBooking, 'Saved for this booking')}
        {canSaveAgency &&
          (changed || isOwn) &&
          choice('Save as default for all bookings', draft.saveForAgency, 'Saved as the default for all bookings')}
        {!canSaveAgency && changed && (
          <Text className="type-body-sm text-caption">Only an owner or admin can change the agency default.</Text>
        )}
        {isOwn &&
          !changed &&
          choice('Use the agency default', draft.revertToAgency, 'This booking now follows the agency default')}
      </View>
    </View>
  );
}
