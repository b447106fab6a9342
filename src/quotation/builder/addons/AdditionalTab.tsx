/*
 * Shows a package's additional items with their totals, and lets the user add, edit, filter and
 * delete them or exchange them with the library. The lines belong to the draft: changes go through
 * `change`, which patches `extras` by way of the writer, and the rows and totals are worked out
 * again from the draft on rendering. Local state holds just the open sheet and the chosen filter.
 * The sheets hand their results back through callbacks, and `save`, `remove` and `addFromLibrary`
 * turn these into patches. Saving to the library leaves the draft as it is.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { snackbar } from '@/core/snackbar/snackbar';
import { plural } from '@/core/text/plural';
import type { AddOnLibraryItem } from '@/models/extras/AddOnLibraryItem';
import { type AddOnCategory, CATEGORIES, CATEGORY_ORDER } from '@/models/extras/addOnCategories';
import { type ExtraLine, extraFromAddOn } from '@/models/extras/ExtraLine';
import {
  extraIdentifiers,
  extraProblem,
  extrasCounts,
  extrasTotals,
  extraToAddOnPayload,
} from '@/models/extras/extraLines';
import { withLine, withoutLine } from '@/models/line/keyedLines';
import { lineKey } from '@/models/line/lineKey';
import { partyOf } from '@/models/transport/chargeable';
import { useSaveAddOn, useSaveAddOnsBulk } from '@/quotation/data/addons/addOnLibrary';
import { markupOfExtra } from '@/quotation/draft/extrasDocument';
import { TotalsCard } from '@/quotation/editors/price/TotalsCard';
import { Button } from '@/ui/buttons/Button';
import { dialog } from '@/ui/dialog/dialog';
import { NoLines } from '@/ui/editor/NoLines';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { FormSection } from '@/ui/fields/FormSection';
import { ActionSheet } from '@/ui/menu/ActionSheet';
import { RowIconButton } from '@/ui/rows/RowIconButton';

import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { AddOnLibrarySheet } from './AddOnLibrarySheet';
import { ExtraRow } from './ExtraRow';
import { ExtraSheet } from './ExtraSheet';
import { bulkSaveText, totalsMargin } from './extraTexts';
import { newExtra } from './newExtra';

/**
 * One state value for all sheets, so two can't be open at once; null means none. A `line` sheet
 * carries the line as it was when pressed, or a fresh one that isn't in the draft until it is
 * saved.
 */
type OpenSheet = { kind: 'library' | 'actions' } | { kind: 'line'; line: ExtraLine; isNew: boolean };
type Filter = AddOnCategory | 'all';

export function AdditionalTab(props: BuilderTabProps) {
  const { draft, writer, priced, currency, defaultMarkup, errors, warnings, onSectionLayout } = props;
  const { extras, pax } = draft;
  const [sheet, setSheet] = useState<OpenSheet | null>(null);
  const [chosenFilter, setFilter] = useState<Filter>('all');
  const saveOne = useSaveAddOn();
  const saveAll = useSaveAddOnsBulk();

  // Counts cover the lines of all categories, so the chips keep their numbers while a filter is
  // on.
  const counts = extrasCounts(extras);
  const { cost, sell } = extrasTotals(extras);
  // The markup adjustment raises the selling side alone, so the margin moves by the same amount.
  // With a cost of 600, a sell of 720 and an adjustment of 80, the card gets 600 and 800, a margin
  // of 200.
  const totals = { cost, sell: sell + priced.additional.totalMarkupAdjustment };
  const party = partyOf(pax);
  // Categories in their fixed order, without the empty ones. A line whose category isn't in that
  // order gets no chip and shows only while no filter applies.
  const categories = CATEGORY_ORDER.filter((category) => counts[category] > 0);
  // A category that has emptied stays chosen, and filters again once it has a line.
  const filter = categories.find((category) => category === chosenFilter);
  const hasLines = extras.length > 0;
  const items = plural(extras.length, 'item');
  // An issue points at its line by index in the whole `extras` list. The rows are therefore mapped
  // from the full list and hidden one by one; filtering first would shift `place` and flag the
  // wrong row.
  const issues = [...errors, ...warnings];

  const close = () => setSheet(null);
  // The step gets the lines of the draft at the time of the patch, not the `extras` of this
  // render, so a callback held by a sheet or an alert doesn't write back old lines.
  const change = (step: (lines: ExtraLine[]) => ExtraLine[]) => writer.patch((now) => ({ extras: step(now.extras) }));

  // Serves both new and edited lines, which `withLine` tells apart by key.
  const save = (line: ExtraLine, isNew: boolean) => {
    change((lines) => withLine(lines, line));
    // A new line outside the filter would be hidden right after it was added, so the filter opens
    // up. With Meals chosen, a new service switches to All. An edited line that changes category
    // leaves the filter alone and may drop out of the view.
    if (isNew && filter && line.category !== filter) setFilter('all');
  };

  // Goes by key, not by index, because an index shifts when lines before it are removed.
  const remove = (key: string) => {
    change((lines) => withoutLine(lines, key));
    snackbar('Item deleted');
  };

  const addFromLibrary = (picked: readonly AddOnLibraryItem[]) => {
    // Picks are appended in the order the sheet hands them over. Each gets a key of its own from
    // `lineKey()`, since rows, edits and deletions find a line by its key.
    change((lines) => [...lines, ...picked.map((item) => extraFromAddOn(item, lineKey(), party))]);
    snackbar(`${plural(picked.length, 'item')} added from your library`);
  };

  // Both outcomes become a text, and the last step shows it. The error handler is the second
  // argument of the first `then`, so it covers a failed save. One created and one skipped reads "1
  // saved to your library, 1 already there".
  const saveAllToLibrary = () =>
    saveAll
      .mutateAsync(extras.map(extraToAddOnPayload))
      .then(bulkSaveText, (error) => apiErrorMessage(error, 'Could not save these add-ons.'))
      .then(snackbar);

  // Nothing changes until the destructive button is pressed. The step then ignores the lines it is
  // given and returns an empty list, so lines hidden by the filter go too.
  const clearAll = () =>
    dialog.alert(
      'Clear all additional items?',
      `${items} ${extras.length === 1 ? 'is' : 'are'} removed from this package. Your saved library is not touched.`,
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Clear all', style: 'destructive', onPress: () => change(() => []) },
      ],
    );

  // The line and library sheets are mounted only while open. `ExtraSheet` copies its line into
  // state on mounting, so this gives it a fresh copy at each opening and drops the edits of a
  // cancelled one. The action sheet stays mounted and follows `visible`.
  return (
    <>
      {hasLines && (
        <TotalsCard
          {...totals}
          title="Add-on totals"
          counts={`${items} across ${plural(categories.length, 'category', 'categories')}`}
          currency={currency}
          margin={totalsMargin(totals, currency)}
        />
      )}
      <FormSection
        {...{ errors, warnings, onSectionLayout }}
        section="extras"
        icon="pricetags-outline"
        title="Additional items & services"
        subtitle="Sightseeing, meals, guides, permits, insurance — everything that is not a bed, a seat or a flight"
        trailing={
          hasLines && (
            <RowIconButton icon="more-vert" label="More add-on actions" onPress={() => setSheet({ kind: 'actions' })} />
          )
        }
      >
        {categories.length > 1 && (
          <ChoiceChips<Filter>
            accessibilityLabel="Category"
            options={[
              { value: 'all', label: `All · ${counts.all}` },
              ...categories.map((value) => ({ value, label: `${CATEGORIES[value].label} · ${counts[value]}` })),
            ]}
            value={filter ?? 'all'}
            onChange={setFilter}
          />
        )}
        {hasLines ? (
          <View className="gap-1">
            {extras.map(
              (line, place) =>
                (!filter || line.category === filter) && (
                  <ExtraRow
                    key={line.key}
                    {...{ line, party }}
                    markup={markupOfExtra(line)}
                    problem={extraProblem(line, extras)}
                    flagged={issues.some((issue) => issue.line === place)}
                    currency={currency}
                    onPress={() => setSheet({ kind: 'line', line, isNew: false })}
                  />
                ),
            )}
          </View>
        ) : (
          <NoLines
            title="Nothing added to this package yet"
            text="Add tours, meals, guides or permits, or reuse items from your library."
          />
        )}
        <View className="flex-row flex-wrap gap-2">
          <Button
            variant="outlined"
            className="grow"
            label={hasLines ? 'Add item' : 'Add an item'}
            onPress={() => setSheet({ kind: 'line', line: newExtra({ pax }, filter), isNew: true })}
          />
          <Button
            variant="outlined"
            className="grow"
            label={hasLines ? 'Add from library' : 'From library'}
            onPress={() => setSheet({ kind: 'library' })}
          />
        </View>
      </FormSection>

      {sheet?.kind === 'line' && (
        <ExtraSheet
          {...{ draft, currency, defaultMarkup }}
          line={sheet.line}
          isNew={sheet.isNew}
          onSave={(line) => save(line, sheet.isNew)}
          onRemove={remove}
          onSaveToLibrary={(line) => saveOne.mutateAsync(extraToAddOnPayload(line))}
          onClose={close}
        />
      )}
      {sheet?.kind === 'library' && (
        <AddOnLibrarySheet
          currency={currency}
          existing={extraIdentifiers(extras)}
          onAdd={addFromLibrary}
          onClose={close}
        />
      )}
      <ActionSheet
        visible={sheet?.kind === 'actions'}
        title="Add-on actions"
        actions={[
          {
            icon: 'bookmarks-outline',
            label: saveAll.isPending ? 'Saving to library…' : `Save all ${extras.length} to library`,
            hint: 'Reuse them on later quotations. Items already there are skipped.',
            disabled: saveAll.isPending,
            onPress: saveAllToLibrary,
          },
          {
            icon: DELETE_ICON,
            label: 'Clear all items',
            hint: 'Removes every item from this package.',
            danger: true,
            onPress: clearAll,
          },
        ]}
        onClose={close}
      />
    </>
  );
}
