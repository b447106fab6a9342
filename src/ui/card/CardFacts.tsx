/*
 * Draws the short icon-and-text lines in the body of a card. `CardFacts` filters out facts without
 * text, draws the rest in the order given and puts the signal last. `CardFact` has one quiet look,
 * while `CardSignal` takes its icon and colours from a table by tone.
 */
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import type { ColourRole } from '@/core/theme/palette';
import { useTheme } from '@/core/theme/useTheme';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import { ActionGlyph, type Glyph } from '@/ui/menu/ActionGlyph';
import { useTextLines } from '@/ui/rows/useTextLines';

/**
 * The icon also serves as the key in `CardFacts`, so two facts of one card need different icons.
 */
export interface CardFactProps {
  icon: Glyph;
  /** Without one there is no line. */
  text: string | false | null | undefined;
}

export interface CardSignalProps {
  text: string;
  tone: BadgeTone;
  /** In place of the tone's own. */
  icon?: Glyph;
  /** Beside a badge, or under an amount. */
  small?: boolean;
  /**
   * Lifts the line limit, so that a long text is shown whole instead of being cut off.
   */
  wraps?: boolean;
}

/**
 * `colour` is for the glyph, which takes a colour value, and `text` is the class for the words.
 * Both have to name the same colour, or the icon and its text drift apart.
 */
const SIGNALS: Readonly<Record<BadgeTone, { icon: Glyph; colour: ColourRole; text: string }>> = {
  danger: { icon: 'alert-circle', colour: 'error', text: 'text-error' },
  warning: { icon: 'time-outline', colour: 'warning', text: 'text-warning' },
  accent: { icon: 'airplane-outline', colour: 'primaryStrong', text: 'text-primary-strong' },
  info: { icon: 'information-circle-outline', colour: 'onSurfaceVariant', text: 'text-on-surface-variant' },
  success: { icon: 'checkmark-circle-outline', colour: 'success', text: 'text-success' },
  neutral: { icon: 'hourglass-outline', colour: 'caption', text: 'text-caption' },
};

/** The facts of a card, a line each, and last what needs attention. With none of them it takes no room. */
export function CardFacts({ facts, signal }: { facts: readonly CardFactProps[]; signal?: CardSignalProps | null }) {
  // Drops an empty string as well as false, null and undefined, so callers can write a condition
  // in place of a text.
  const known = facts.filter(({ text }) => text);
  // An empty `View` would still count as a child and be given the parent's gap; null is not.
  if (known.length === 0 && !signal) return null;
  return (
    <View className="gap-1.5">
      {known.map((fact) => (
        <CardFact key={JSON.stringify(fact.icon)} {...fact} />
      ))}
      {signal && <CardSignal {...signal} />}
    </View>
  );
}

export function CardFact({ icon, text }: CardFactProps) {
  const { caption } = useTheme();
  const line = useTextLines(1);
  // Needed for a fact drawn outside `CardFacts`, which filters beforehand. It stands after the
  // hooks, since they must run in the same order on each render.
  if (!text) return null;
  return (
    <View className="max-w-full flex-row items-center gap-2">
      <ActionGlyph icon={icon} size={16} color={caption} />
      <Text numberOfLines={line} className="type-body-md shrink text-on-surface-variant">
        {typeset(text)}
      </Text>
    </View>
  );
}

/** An icon and a text in one tone. */
export function CardSignal({ text, tone, icon, small = false, wraps = false }: CardSignalProps) {
  const colours = useTheme();
  const line = useTextLines(1);
  const look = SIGNALS[tone];
  return (
    <View className={`max-w-full flex-row items-center ${small ? 'gap-1' : 'gap-2'}`}>
      <ActionGlyph icon={icon ?? look.icon} size={small ? 14 : 16} color={colours[look.colour]} />
      <Text
        numberOfLines={wraps ? undefined : line}
        className={`shrink ${small ? 'type-label-md' : 'type-label-lg'} ${look.text}`}
      >
        {typeset(text)}
      </Text>
    </View>
  );
}
