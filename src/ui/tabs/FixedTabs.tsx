import { Pressable, Text, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { TabIndicator } from './TabIndicator';
import type { TabItem } from './TabItem';
import { fixedSpans } from './tabGeometry';
import { useTabPosition } from './useTabPosition';
import { useWidths } from './useWidths';

export interface FixedTabsProps<Key extends string = string> {
  tabs: readonly (Pick<TabItem, 'label' | 'badge'> & { key: Key })[];
  value: Key;
  /** Also called for the tab that is selected already. */
  onChange: (key: Key) => void;
  /** The position of the pager below: the indicator then follows its swipes. */
  position?: SharedValue<number>;
}

const MOVE = 250;
const BAR = ' bar';

/** Two to four tabs that share the width of a sheet or a panel. */
export function FixedTabs<Key extends string>({ tabs, value, onChange, position: pager }: FixedTabsProps<Key>) {
  const position = useTabPosition(
    Math.max(
      0,
      tabs.findIndex(({ key }) => key === value),
    ),
    MOVE,
    pager,
  );
  // A quarter of the bar has no room for a count beside a long label.
  const isCrowded = tabs.length > 3;
  // Nor can the bar scroll: its letters grow only as far as a tab's share allows.
  const growth = isCrowded ? 1 : 1.3;
  const [widths, measure] = useWidths();
  const spans = fixedSpans(
    tabs.map(({ key }) => widths[key] ?? 0),
    widths[BAR] ?? 0,
  );
  return (
    <View role="tablist" className="flex-row border-outline-variant border-b bg-surface" onLayout={measure(BAR)}>
      {tabs.map(({ key, label, badge }) => {
        const selected = key === value;
        return (
          <Pressable
            key={key}
            role="tab"
            aria-selected={selected}
            aria-label={badge ? `${label}, ${badge}` : label}
            className="min-h-12 flex-1 items-center justify-center px-1 active:bg-on-surface/10"
            onPress={() => onChange(key)}
          >
            <View className="max-w-full flex-row items-center gap-1.5" onLayout={measure(key)}>
              <Text
                numberOfLines={1}
                adjustsFontSizeToFit
                maxFontSizeMultiplier={growth}
                className={`type-title-sm shrink ${selected ? 'text-primary-strong' : 'text-on-surface-variant'}`}
              >
                {label}
              </Text>
              {!!badge && (
                <View
                  className={`min-h-4 min-w-4 items-center justify-center rounded-full px-1 ${isCrowded ? 'absolute -top-3.5 -right-1.5' : ''} ${selected ? 'bg-primary-strong' : 'bg-on-surface-variant'}`}
                >
                  <Text maxFontSizeMultiplier={growth} className="type-label-sm text-surface leading-[14px]">
                    {badge}
                  </Text>
                </View>
              )}
            </View>
          </Pressable>
        );
      })}
      <TabIndicator spans={spans} position={position} />
    </View>
  );
}
