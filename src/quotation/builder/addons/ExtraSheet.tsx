/*
 * Edits one add-on in a sheet, for new lines and existing ones alike. The fields change a copy in
 * local state, and `extraProblem` checks that copy on each render. `save` either refuses or hands
 * the tidied copy to `onSave` and closes; closing without it leaves the draft untouched. Changing
 * the category or the basis also resets the quantity, through `priceBasis`. Saving to the library
 * is separate from saving to the package and doesn't close the sheet.
 */
import { useState } from 'react';
import { View } from 'react-native';

import {
  type AddOnCategory,
  chargedPerPersonByDefault,
  takesDay,
  takesName,
  typeFieldOf,
} from '@/models/extras/addOnCategories';
import type { ExtraLine } from '@/models/extras/ExtraLine';
import { extraProblem, extraTitle } from '@/models/extras/extraLines';
import { withLine } from '@/models/line/keyedLines';
import { tripDayCount } from '@/models/line/tripDays';
import { partyOf } from '@/models/transport/chargeable';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { CategoryGroup } from '@/quotation/editors/addons/CategoryGroup';
import {
  categoryChange,
  DURATION_EXAMPLE,
  dayCounter,
  knownCategory,
  NAME_EXAMPLES,
  titleField,
} from '@/quotation/editors/addons/itemForm';
import { useItemProblem } from '@/quotation/editors/addons/useItemProblem';
import { Callout } from '@/ui/act/Callout';
import { useSubmit } from '@/ui/act/useSubmit';
import { Button } from '@/ui/buttons/Button';
import { dialog } from '@/ui/dialog/dialog';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { Stepper } from '@/ui/editor/Stepper';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { Helper } from '@/ui/fields/Helper';
import { NoteField } from '@/ui/fields/NoteField';
import { TextField } from '@/ui/fields/TextField';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';

import { ExtraPrice } from './ExtraPrice';
import { priceBasis } from './newExtra';

export interface ExtraSheetProps {
  /**
   * `pax` gives the party, `nights` the range of days, and `extras` the lines that this one is
   * checked against.
   */
  draft: Pick<QuotationDraft, 'pax' | 'nights' | 'extras'>;
  line: ExtraLine;
  isNew: boolean;
  currency: string;
  defaultMarkup: number | null;
  onSave: (line: ExtraLine) => void;
  onRemove: (key: string) => void;
  /** Rejects when the library did not take the line. */
  onSaveToLibrary: (line: ExtraLine) => Promise<unknown>;
  onClose: () => void;
}

/** Edits a copy of one add-on of the package. */
export function ExtraSheet(props: ExtraSheetProps) {
  const { draft, isNew, currency, defaultMarkup, onClose } = props;
  // The prop is read on mounting only, so another line needs a new mount.
  const [line, setLine] = useState(props.line);
  // The copy is put among the package's lines before the check, so it is judged as it would stand
  // after saving. That is how a new " fort " is found to repeat the name of "Fort".
  const problem = extraProblem(line, withLine(draft.extras, line));
  // `problem` is the current state of the copy, while `shown` is what the fields display of it;
  // `refuse` is called when saving is tried too early.
  const { shown, sheet, refuse } = useItemProblem(problem);
  const library = useSubmit();
  // Merges into the latest state, so two calls before the next render both count.
  const set = (fields: Partial<ExtraLine>) => setLine((now) => ({ ...now, ...fields }));
  // The line's category is a plain string and may be one that the app doesn't know. The fields
  // then fall back to the title of a miscellaneous item.
  const category = knownCategory(line.category);
  const type = typeFieldOf(line.category);
  const party = partyOf(draft.pax);
  const tripDays = tripDayCount(draft.nights);
  const title = extraTitle(line);

  // The basis follows the new category's default, and the quantity restarts with it: 3 for a party
  // of 3 when charged by the person, else 1. A count set by hand is lost. The basis is spread
  // after `categoryChange`, so its values win.
  const changeCategory = (next: AddOnCategory) =>
    set({
      ...categoryChange(line, next),
      ...priceBasis(chargedPerPersonByDefault(next), party),
      sightseeingType: undefined,
    });

  const save = () => {
    // The button stays enabled, and a press on an incomplete item brings up the problem instead of
    // saving.
    if (problem) return refuse();
    // The note field is shown just for categories that take a name. For the others a note that can
    // no longer be seen is emptied, so it doesn't end up on the quotation.
    const note = takesName(line.category) ? line.note.trim() : '';
    // Texts are trimmed here and not while typing, which would swallow a space between two words.
    // " Ground handling " is stored as "Ground handling".
    props.onSave({ ...line, name: title, note, duration: line.duration.trim() });
    onClose();
  };

  // Sends the copy with its edits, even those not yet saved to the package. A failure appears in
  // the callout above the button, and the sheet stays open for another try.
  const saveToLibrary = () =>
    library.submit(() => props.onSaveToLibrary(line), {
      success: `“${title}” saved to your library`,
      failure: 'Could not save this add-on.',
    });

  const remove = () => {
    props.onRemove(line.key);
    onClose();
  };
  // `remove` runs only from the destructive button, and takes the line out of the draft before the
  // sheet closes. Cancelling returns to the edits.
  const askToDelete = () =>
    dialog.alert(
      `Delete “${title || 'this item'}”?`,
      'It is removed from this package and from the quotation’s price. Items saved to your library stay there.',
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Delete', style: 'destructive', onPress: remove },
      ],
    );

  // Until a category is chosen, the sheet offers nothing else to fill in, since the other fields
  // depend on it. Choosing the land package type also sets the per-person basis with the whole
  // party; other types keep basis and count. Pressing the chosen type again does nothing, so a
  // count lowered from 3 to 2 stays.
  return (
    <Sheet
      {...sheet}
      visible
      dialog
      title={isNew ? 'Add an item' : title || 'Item'}
      primary={{ label: isNew ? 'Add item' : 'Save item', onPress: save }}
      onClose={onClose}
    >
      <CategoryGroup category={category} problem={shown.category} onChange={changeCategory} />
      {!!line.category && (
        <>
          <TextField
            {...titleField(category ?? 'miscellaneous')}
            value={line.name}
            helper={category && NAME_EXAMPLES[category]}
            error={shown.name}
            onChangeText={(name) => set({ name })}
          />
          {category === 'services' && (
            <TextField
              label="Duration (optional)"
              value={line.duration}
              helper={DURATION_EXAMPLE}
              onChangeText={(duration) => set({ duration })}
            />
          )}
          {type && (
            <SheetField label={type.label}>
              <ChoiceChips
                options={type.options}
                value={line[type.field]}
                onChange={(value) =>
                  value !== line[type.field] &&
                  set({ [type.field]: value, ...(value === 'land_package' && priceBasis(true, party)) })
                }
              />
              {!!shown.type && <Helper tone="error" text={shown.type} />}
            </SheetField>
          )}
          {takesDay(line.category) && (
            <Stepper
              {...dayCounter(line.dayNumber, tripDays, (dayNumber) => set({ dayNumber }))}
              hint={
                tripDays > 0
                  ? `The trip has ${tripDays} days.`
                  : 'Set the nights on Overview to bound this to the trip.'
              }
            />
          )}
          {takesName(line.category) && (
            <SheetField label="Note for the customer" hint="Optional — printed with this line on the quotation.">
              <NoteField value={line.note} maxLength={500} minHeight={72} onChangeText={(note) => set({ note })} />
            </SheetField>
          )}
          <ExtraPrice {...{ line, party, currency, defaultMarkup }} problems={shown} onChange={set} />
        </>
      )}
      {!isNew && (
        <View className="gap-3">
          {!!library.error && <Callout tone="error">{library.error}</Callout>}
          <Button
            variant="outlined"
            label="Save to library"
            loading={library.busy}
            loadingLabel="Saving to library…"
            disabled={!!problem}
            accessibilityHint={problem ?? 'Reuse it on later quotations'}
            onPress={saveToLibrary}
          />
          <RemoveLine label="Delete item" onPress={askToDelete} />
        </View>
      )}
    </Sheet>
  );
}
