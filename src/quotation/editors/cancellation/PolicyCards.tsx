/*
 * Offers a set of policy kinds as a radio group of cards and reports the one pressed. It holds no
 * choice of its own: the caller passes the value in force and has to pass the new one back before
 * another card looks chosen. The type parameter ties the value handed to onChange to those of the
 * cards.
 */
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

import { ChargeBars } from './ChargeBars';

export type PolicyCard<Value> = {
  value: Value;
  label: string;
  hint: string;
  icon: IconName;
  /**
   * Left out, the card has no miniature; an empty list still draws one, as a dashed frame.
   */
  charges?: readonly number[];
};

export interface PolicyCardsProps<Value extends string> {
  label: string;
  cards: readonly PolicyCard<Value>[];
  /**
   * Wider than Value on purpose of typing: a string that matches no card is allowed and leaves
   * them all unchosen.
   */
  value: string;
  /** Not called for the card that is chosen already. */
  onChange: (value: Value) => void;
}

/** The kinds of policy, one of which is in force. */
export function PolicyCards<Value extends string>({ label, cards, value, onChange }: PolicyCardsProps<Value>) {
  const { onPrimaryContainer, onSurfaceVariant } = useTheme();
  return (
    <View role="radiogroup" aria-label={label} className="gap-2">
      {cards.map((card) => {
        const chosen = card.value === value;
        const colour = chosen ? onPrimaryContainer : onSurfaceVariant;
        return (
          <Pressable
            key={card.value}
            role="radio"
            aria-label={`${card.label}. ${card.hint}`}
            aria-checked={chosen}
            className={`flex-row items-center gap-3 rounded-xl border p-3 ${chosen ? 'border-primary-strong bg-primary-container' : 'border-outline-variant active:bg-surface-container'}`}
            onPress={() => {
              // The chosen card can still be pressed, so the repeat is stopped here and the caller
              // need not guard against it.
              if (!chosen) onChange(card.value);
            }}
          >
            <Icon name={chosen ? 'radio-button-on' : 'radio-button-off'} size={22} color={colour} />
            <View className="flex-1 gap-0.5">
              <View className="flex-row items-center gap-1.5">
                <Icon name={card.icon} size={16} color={colour} />
                <Text className={`type-title-sm shrink ${chosen ? 'text-on-primary-container' : 'text-on-surface'}`}>
                  {card.label}
                </Text>
              </View>
              <Text className={`type-body-sm ${chosen ? 'text-on-primary-container' : 'text-caption'}`}>
                {card.hint}
              </Text>
            </View>
            {card.charges && <ChargeBars charges={card.charges} />}
          </Pressable>
        );
      })}
    </View>
  );
}
