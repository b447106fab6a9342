/*
 * Edits one charge band of a cancellation policy, or adds a new one. The two fields keep their raw
 * text in local state, and readBandEntry judges that text on each render against the other rules.
 * Its one result feeds the error lines, the preview, the `more` slot and Save, so what is shown
 * and what is saved can't differ. Both Save and Remove report to the caller first and close the
 * sheet afterwards.
 */
import { type ReactNode, useState } from 'react';
import { Text, View } from 'react-native';
import { percentCharacters } from '@/core/money/decimalCharacters';
import { plural } from '@/core/text/plural';
import { type CancellationRule, type ChargeBand, MAX_DAYS } from '@/quotation/document/cancellation/cancellationBands';
import { describeCharge, describeWindow } from '@/quotation/document/cancellation/cancellationTexts';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { TextField } from '@/ui/fields/TextField';
import { showFirstError } from '@/ui/issues/showFirstError';
import { useLargeText } from '@/ui/rows/useLargeText';
import { Sheet } from '@/ui/sheet/Sheet';

import type { BandFigures, ChargeMoney } from './ladder';
import { readBandEntry } from './readBandEntry';

/** A quotation speaks of bands and the package cost, a booking of charges and its value. */
export interface BandWords {
  newTitle: string;
  title: string;
  add: string;
  remove: string;
  days: string;
  daysHelp: string;
  daysTaken: (days: string) => string;
  charge: string;
  chargeHelp: string;
  chargeRange: string;
  preview: string;
}

export interface BandSheetProps {
  words: BandWords;
  rules: readonly CancellationRule[];
  /** Null for a new band. */
  index: number | null;
  /**
   * Only the starting text of the fields: a change while the sheet is mounted does not reach them.
   */
  initial?: { daysBeforeDeparture: number | null; cancellationCharge: number | null };
  money: ChargeMoney;
  /** For labels short enough. */
  sideBySide?: boolean;
  /** Further fields, under the preview. */
  more?: (band: ChargeBand | null) => ReactNode;
  onSave: (figures: BandFigures, band: ChargeBand) => void;
  onRemove: () => void;
  onClose: () => void;
}

export function BandSheet({
  words,
  rules,
  index,
  initial,
  money,
  sideBySide,
  more,
  onSave,
  onRemove,
  onClose,
}: BandSheetProps) {
  // `??` lets a stored 0 show as "0", while null or no value at all leaves the field empty.
  const [days, setDays] = useState(String(initial?.daysBeforeDeparture ?? ''));
  const [charge, setCharge] = useState(String(initial?.cancellationCharge ?? ''));
  const [tried, setTried] = useState(false);
  const isNew = index === null;
  // The band being edited is left out, or its own day count would come back as taken. For a new
  // band the index is null, which matches no place, so all rules stay in.
  const { daysProblem, chargeIsWrong, band } = readBandEntry(
    days,
    charge,
    rules.filter((_, place) => place !== index),
  );
  // "taken" is reported only for text that reads as a whole number, so Number(days) is sound here.
  // An empty field counts as a range problem.
  const daysError =
    daysProblem === 'taken'
      ? words.daysTaken(plural(Number(days), 'day'))
      : `A whole number of days, from 0 to ${MAX_DAYS}.`;
  const amount = band?.charge ? money(band.charge) : null;
  // The hook comes first in the condition because `&&` would skip it whenever sideBySide is false,
  // and React needs the same hooks on each render.
  const isPaired = !useLargeText() && sideBySide;
  const column = isPaired ? 'flex-1' : '';

  const save = () => {
    // A field with text in it shows its error at once; an empty one waits for this flag.
    setTried(true);
    if (!band) return showFirstError();
    // Both figures come from the band and not from the text, so a typed 33.333 is saved as 33.33.
    onSave({ daysBeforeDeparture: band.fromDays, cancellationCharge: band.charge }, band);
    onClose();
  };
  const remove = () => {
    onRemove();
    onClose();
  };

  return (
    <Sheet
      visible
      title={isNew ? words.newTitle : words.title}
      primary={{ label: isNew ? words.add : 'Save', onPress: save }}
      onClose={onClose}
    >
      <View className={isPaired ? 'flex-row gap-3' : 'gap-6'}>
        <View className={column}>
          <TextField
            label={words.days}
            helper={words.daysHelp}
            error={daysProblem && (tried || days) ? daysError : null}
            keyboardType="number-pad"
            maxLength={3}
            selectTextOnFocus
            value={days}
            onChangeText={(typed) => setDays(typed.replace(/\D/g, ''))}
          />
        </View>
        <View className={column}>
          <TextField
            label={words.charge}
            helper={words.chargeHelp}
            error={chargeIsWrong && (tried || charge) ? words.chargeRange : null}
            keyboardType="decimal-pad"
            maxLength={6}
            selectTextOnFocus
            value={charge}
            onChangeText={(typed) => setCharge(percentCharacters(typed))}
          />
        </View>
      </View>
      {band && (
        <View accessible className="gap-1 rounded-xl bg-surface-container p-4">
          <Text className="type-body-sm text-caption">{words.preview}</Text>
          <Text className="type-title-md text-on-surface">{describeWindow(band)}</Text>
          <Text className="type-body-md text-on-surface-variant">
            {describeCharge(band.charge)}
            {!!amount && <Text className="font-semibold text-on-surface">{` · ${amount}`}</Text>}
          </Text>
        </View>
      )}
      {more?.(band)}
      {!isNew && <RemoveLine label={words.remove} onPress={remove} />}
    </Sheet>
  );
}
