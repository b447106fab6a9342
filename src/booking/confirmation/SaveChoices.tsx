/*
 * Offers the ways to keep a draft's content, depending on where that content comes from, whether
 * it was changed and what the user may do. A button runs one of the draft's save methods and
 * reports the outcome in a snackbar. Saving for the whole agency asks first when the draft holds
 * texts or omissions that would reach every customer.
 */
import { Text, View } from 'react-native';

import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { dialog } from '@/ui/dialog/dialog';
import { describeSource, SECTION_META } from './data/confirmationVocabulary';
import { type ConfirmationDraft, isChanged, type SaveOutcome } from './data/useConfirmationDraft';
import { useConfirmationPermissions } from './useConfirmationPermissions';

/** What is easily meant for one customer alone, in the words that all will read. */
function everyCustomerGets({ content: { intro, closing, sections }, data }: ConfirmationDraft): string {
  // Follows the rule of the section switches: a key that is missing from sections counts as
  // included, not as left out.
  const leftOut = data?.content.sectionKeys?.filter((key) => sections?.[key] === false) ?? [];
  const parts = [
    intro?.trim() && `Opening message:\n“${intro.trim()}”`,
    closing?.trim() && `Sign-off:\n“${closing.trim()}”`,
    leftOut.length > 0 && `Left out:\n${joined(leftOut.map((key) => SECTION_META[key]?.label ?? key))}`,
  ];
  // The empty string has a meaning for the caller: choice takes it as no warning and saves without
  // asking. An opening of blanks alone trims to '' and so raises no question.
  return parts.some(Boolean) ? joined(['Every customer will get this.', ...parts], '\n\n') : '';
}

/** Where the content comes from, and the ways to keep what was changed. */
export function SaveChoices({ draft }: { draft: ConfirmationDraft }) {
  const can = useConfirmationPermissions();
  const changed = isChanged(draft);
  // An unchanged draft that belongs to the booking can still be made the agency default or be
  // dropped in favour of it. The way back is offered only while nothing is changed.
  const isOwn = draft.source === 'booking';
  const canSaveAgency = !!draft.data?.content.canSaveAgency;

  // With a warning, a press opens the dialog and the save starts only from its Save button;
  // without one it starts at once. The label doubles as the dialog's title. A failed save shows
  // its own message, or 'Could not save.' when that is empty.
  const choice = (label: string, save: () => Promise<SaveOutcome>, done: string, warning?: string) => {
    const run = () => save().then(({ ok, message }) => snackbar(ok ? done : message || 'Could not save.'));
    const ask = () =>
      dialog.alert(`${label}?`, warning, [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Save', onPress: run },
      ]);
    return <QuietButton label={label} disabled={draft.saving || !can.share} onPress={warning ? ask : run} />;
  };

  return (
    <View className="rounded-xl bg-surface-container px-4 py-3">
      <Text aria-live="polite" className="type-body-md text-on-surface-variant">
        {describeSource(draft.source, changed)}
      </Text>
      <View className="flex-row flex-wrap items-center gap-x-3">
        {changed && choice('Save for this booking', draft.saveForBooking, 'Saved for this booking')}
        {canSaveAgency &&
          (changed || isOwn) &&
          choice(
            'Save as default for all bookings',
            draft.saveForAgency,
            'Saved as the default for all bookings',
            everyCustomerGets(draft),
          )}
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
