/*
 * Draws the progress of a supplier's work order as a row of coloured bars. `STAGE_LOOK` turns a
 * stage's state into colours and an icon, and `heldAt` picks the stage that the compact form
 * reports on. The detailed form puts words under each bar instead, and changes its layout for
 * large text and narrow screens.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import type { ColourRole } from '@/core/theme/palette';
import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useTextLines } from '@/ui/rows/useTextLines';

import { heldAt, type StageState, type SupplierStage } from './orders/supplierStages';

/**
 * Bars and labels take class names, whereas the icon needs a colour value, so `colour` names a
 * role that is looked up in the theme. The `Record` type makes a new state without a look a
 * compile error.
 */
const STAGE_LOOK: Record<StageState, { icon: MaterialIconName; bar: string; label: string; colour: ColourRole }> = {
  done: { icon: 'check-circle', bar: 'bg-success', label: 'text-on-surface', colour: 'success' },
  partial: { icon: 'timelapse', bar: 'bg-warning', label: 'text-on-surface', colour: 'warning' },
  problem: { icon: 'error', bar: 'bg-error', label: 'text-error', colour: 'error' },
  todo: {
    icon: 'radio-button-unchecked',
    bar: 'bg-outline-variant',
    label: 'text-on-surface-variant',
    colour: 'outline',
  },
  na: { icon: 'remove-circle-outline', bar: 'bg-surface-container-high', label: 'text-caption', colour: 'caption' },
};

/** The four stages of a work order: each with its words, or with one line on where the order is held. */
export function StageTrack({ stages, detailed = false }: { stages: readonly SupplierStage[]; detailed?: boolean }) {
  const colours = useTheme();
  const lines = useTextLines(1);
  // The hook stands before `&&` so that it runs on every render; after `detailed &&` it would be
  // skipped at times, which React's rules of hooks forbid. Stacking also wins over pairing, as the
  // class names below test it first.
  const isStacked = useLargeText() && detailed;
  // A quarter of a small phone is narrower than "Reconfirmation".
  const isPaired = useWindowDimensions().width < 400 && detailed;
  // Two shares of 49% leave 2% for the gap between them, so the stages wrap into rows of two; at
  // 50% the gap would push each onto its own row.
  const share = isPaired ? 'w-[49%]' : 'flex-1';
  const held = heldAt(stages);
  // When no stage holds the order up, the compact line takes the look of `done` and the closing
  // words below.
  const { icon, colour } = STAGE_LOOK[held?.state ?? 'done'];
  return (
    <View accessible aria-label={stages.map(({ label, detail }) => `${label}: ${detail}`).join('. ')} className="gap-2">
      <View className={isStacked ? 'gap-3' : `flex-row gap-x-1 gap-y-3 ${isPaired ? 'flex-wrap' : ''}`}>
        {stages.map(({ key, label, state, detail }) => (
          <View key={key} className={isStacked ? 'gap-1.5' : `gap-1.5 ${share}`}>
            <View className={`h-1 rounded-full ${STAGE_LOOK[state].bar}`} />
            {detailed && (
              <View>
                <Text numberOfLines={1} adjustsFontSizeToFit className={`type-label-md ${STAGE_LOOK[state].label}`}>
                  {label}
                </Text>
                <Text numberOfLines={3} className="type-body-sm text-caption">
                  {detail}
                </Text>
              </View>
            )}
          </View>
        ))}
      </View>
      {!detailed && (
        <View className="flex-row items-center gap-1.5">
          <MaterialIcon name={icon} size={16} color={colours[colour]} />
          <Text
            numberOfLines={lines}
            className={`type-body-sm flex-1 ${held?.state === 'problem' ? 'text-error' : 'text-on-surface-variant'}`}
          >
            {held?.detail ?? 'Asked, confirmed, paid and reconfirmed'}
          </Text>
        </View>
      )}
    </View>
  );
}
