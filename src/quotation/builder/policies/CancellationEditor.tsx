/*
 * Edits the charges for cancelling a trip, as a ladder of bands or as a flat non-refundable term.
 * The bands live with the parent: each change is worked out from the rules passed in and handed
 * back through one callback, after which the new value is drawn. Local state holds just the open
 * sheet and the band removed last. Choosing non-refundable empties the rules but sets them aside
 * under the quotation's key, where choosing refundable finds them again.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import type { CalendarDayKey } from '@/core/dates/dayKey';
import { POLICY_PRESETS } from '@/quotation/document/cancellation/cancellationPresets';
import { summarisePolicy } from '@/quotation/document/cancellation/cancellationTexts';
import { type DraftPolicies, type DraftRule, sortRules } from '@/quotation/draft/draftPolicies';
import { BandList } from '@/quotation/editors/cancellation/BandList';
import { BandSheet, type BandWords } from '@/quotation/editors/cancellation/BandSheet';
import { bandStash } from '@/quotation/editors/cancellation/bandStash';
import { ChargeBars } from '@/quotation/editors/cancellation/ChargeBars';
import { ChargeLadder } from '@/quotation/editors/cancellation/ChargeLadder';
import { LadderChecks } from '@/quotation/editors/cancellation/LadderChecks';
import { addBandBlocker, chargeMoney, nextBand } from '@/quotation/editors/cancellation/ladder';
import { type PolicyCard, PolicyCards } from '@/quotation/editors/cancellation/PolicyCards';
import { UndoLine, useRemovedRule } from '@/quotation/editors/cancellation/UndoLine';
import { PolicyNotice } from '@/quotation/editors/policy/PolicyNotice';
import { StartTile } from '@/quotation/editors/policy/StartTile';
import { AddRow } from '@/ui/editor/AddRow';

/**
 * The free text of the policy is not part of this value, so the parent has to merge a change into
 * the stored policy rather than replace it.
 */
type Charges = Pick<DraftPolicies['cancellation'], 'policyType' | 'rules'>;
type Mode = 'refundable' | 'non_refundable';

const MODES: readonly PolicyCard<Mode>[] = [
  {
    value: 'refundable',
    label: 'Refundable, with charges',
    hint: 'The charge depends on how close to departure the customer cancels.',
    icon: 'calendar-outline',
  },
  {
    value: 'non_refundable',
    label: 'Non-refundable',
    hint: 'Once the booking is confirmed, cancelling at any time, or a no-show, costs the full package.',
    icon: 'ban-outline',
  },
];

const WORDS: BandWords = {
  newTitle: 'New charge band',
  title: 'Charge band',
  add: 'Add band',
  remove: 'Remove this band',
  days: 'Cancelled from (days before departure)',
  daysHelp: 'The band runs from here until the next band starts.',
  daysTaken: (days) => `Another band already starts ${days} before departure. Each band needs its own starting point.`,
  charge: 'Charge (% of the package cost)',
  chargeHelp: '0 is a full refund; 100 is the full package cost.',
  chargeRange: 'Between 0% and 100% of the package cost.',
  preview: 'The customer reads',
};

/**
 * Shown when the lowest band starts above day 0. With bands from 30 days at 25% and from 15 days
 * at 50%, cancelling under 15 days falls to the highest charge, 50%.
 */
const describeGap = (days: string, highest: number) => ({
  text: `Cancellations under ${days}, and no-shows, fall under no band — the highest charge (${highest}%) applies.`,
  fix: `Add a band for the last ${days}`,
});

/**
 * One band and several need different wording for the noun, the verb and the pronoun, so the two
 * sentences are written out in full.
 */
const describeKept = (count: number) =>
  count === 1
    ? 'Your charge band is kept while you build this quotation — choose Refundable to bring it back.'
    : `Your ${count} charge bands are kept while you build this quotation — choose Refundable to bring them back.`;

/**
 * Created once for the module, outside the component, so the bands set aside don't depend on the
 * state of one mounted editor.
 */
const { useStash, put, take } = bandStash<DraftRule>();

export interface CancellationEditorProps {
  value: Charges;
  /**
   * Receives the type and the rules together, so the two can't drift apart: a non-refundable
   * policy arrives with an empty list.
   */
  onChange: (charges: Charges) => void;
  total: number | null;
  currency: string;
  tripStart: CalendarDayKey;
  /** Tells this quotation's bands from another's while they are set aside. */
  stashKey: string;
}

export function CancellationEditor({ value, onChange, total, currency, tripStart, stashKey }: CancellationEditorProps) {
  const { rules } = value;
  // Null is a closed sheet, an index of null is a new band, and a number is the place of an
  // existing band in the rules.
  const [open, setOpen] = useState<{ index: number | null } | null>(null);
  const [removed, setRemoved] = useRemovedRule<DraftRule>();
  const stashed = useStash((stash) => stash[stashKey]?.length ?? 0);
  // Any type other than non-refundable is shown as refundable.
  const isRefundable = value.policyType !== 'non_refundable';
  const money = chargeMoney(total, currency);

  // Every change to the bands passes through here, which keeps them sorted and sets the type back
  // to standard.
  const commit = (next: readonly DraftRule[]) => onChange({ policyType: 'standard', rules: sortRules(next) });
  // Going back to refundable takes the bands set aside, or starts from an empty list, which brings
  // up the presets.
  const chooseMode = (mode: Mode) => {
    if (mode === 'refundable') return commit(take(stashKey) ?? []);
    put(stashKey, rules);
    onChange({ policyType: 'non_refundable', rules: [] });
  };
  const addBand = () => setOpen({ index: null });
  // The rules without the one being edited. With bands at 30, 15 and 0 days and index 1 open, this
  // leaves 30 and 0; saving 20 then gives 30, 20, 0. For a new band no index matches null, so all
  // of them stay.
  const others = rules.filter((_, index) => index !== open?.index);
  // The loose comparison covers both a closed sheet and a new band, yet lets index 0 through.
  const opened = open?.index == null ? undefined : rules[open.index];

  // Built once and placed in both refundable branches, because removing the last band swaps the
  // list for the presets and the offer to undo has to survive that.
  const undo = removed && (
    <UndoLine
      text="Band removed"
      onUndo={() => {
        // No old position is needed, since the sort puts the band back where its days belong.
        commit([...rules, removed]);
        setRemoved(null);
      }}
    />
  );

  return (
    <>
      <PolicyCards
        label="Cancellation terms"
        cards={MODES}
        value={isRefundable ? 'refundable' : 'non_refundable'}
        onChange={chooseMode}
      />
      <ChargeLadder policy={value} departure={tripStart} money={money} unpriced="% of the package cost" />
      {!isRefundable && stashed > 0 && <PolicyNotice tone="info" text={describeKept(stashed)} />}
      {isRefundable && rules.length === 0 && (
        <>
          <Presets onPick={commit} onOwn={addBand} />
          {undo}
        </>
      )}
      {isRefundable && rules.length > 0 && (
        <>
          <BandList
            rules={rules}
            departure={tripStart}
            money={money}
            openHint="Opens the band to change or remove it"
            onOpen={(index) => setOpen({ index })}
          />
          <AddRow label="Add a charge band" blocked={addBandBlocker(rules.length)} onPress={addBand}>
            {undo}
          </AddRow>
          <LadderChecks policy={value} describeGap={describeGap} onCoverGap={() => commit([...rules, nextBand([])])} />
        </>
      )}
      {open && (
        <BandSheet
          words={WORDS}
          rules={rules}
          index={open.index}
          initial={opened ?? nextBand(rules)}
          money={money}
          onSave={(figures) => commit([...others, figures])}
          onRemove={() => {
            // The band is remembered before the rules lose it, so that the undo line has something
            // to restore.
            setRemoved(opened ?? null);
            commit(others);
          }}
          onClose={() => setOpen(null)}
        />
      )}
    </>
  );
}

/**
 * Offers starting points while there are no bands. A preset is applied at once; building your own
 * just opens the sheet, and nothing is stored until that band is saved.
 */
function Presets({ onPick, onOwn }: { onPick: (rules: DraftRule[]) => void; onOwn: () => void }) {
  const tiles = [
    ...POLICY_PRESETS.map(({ label, rules }) => ({
      label,
      detail: summarisePolicy({ policyType: 'standard', rules }),
      charges: rules.map((rule) => rule.cancellationCharge),
      // Each rule is copied so that the draft doesn't share its objects with the preset constants.
      onPress: () => onPick(rules.map((rule) => ({ ...rule }))),
    })),
    {
      label: 'Build your own',
      detail: 'One band — the full cost up to departure — then add from there.',
      charges: [],
      onPress: onOwn,
    },
  ];
  // The label doubles as the key, so no two tiles may have the same one.
  return (
    <View className="gap-2">
      <Text className="type-body-md pb-1 text-on-surface-variant">
        No charges yet, so a cancellation cannot be priced from this policy. Start from a common policy and adjust it,
        or build your own.
      </Text>
      {tiles.map(({ charges, ...tile }) => (
        <StartTile
          key={tile.label}
          {...tile}
          picture={<ChargeBars charges={charges} />}
          accessibilityLabel={`Start from ${tile.label}: ${tile.detail}`}
        />
      ))}
    </View>
  );
}
