import { Fragment, useRef } from 'react';
import { Pressable, ScrollView, Text, useWindowDimensions, View } from 'react-native';

import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

import { BottomPanel } from './BottomPanel';

export interface ChoiceSheetProps<Value extends string> {
  visible: boolean;
  title: string;
  /** Explains the choice under the title. */
  supporting?: string;
  options: readonly ChoiceOption<Value>[];
  value: Value | null | undefined;
  /** Not called for the option that is chosen already. `onClose` follows in either case. */
  onSelect: (value: Value) => void;
  onClose: () => void;
}

const LIST_SHARE = 0.62;

/** One value out of a short list: a tap picks it and closes the sheet. */
export const ChoiceSheet = <Value extends string>({ visible, onClose, ...choice }: ChoiceSheetProps<Value>) => (
  <BottomPanel visible={visible} title={choice.title} onClose={onClose}>
    <ChoiceList {...choice} onClose={onClose} />
  </BottomPanel>
);

function ChoiceList<Value extends string>({
  title,
  supporting,
  options,
  value,
  onSelect,
  onClose,
}: Omit<ChoiceSheetProps<Value>, 'visible'>) {
  const { height } = useWindowDimensions();
  const list = useRef<ScrollView>(null);
  const listHeight = height * LIST_SHARE;

  const pick = (picked: Value) => {
    if (picked !== value) onSelect(picked);
    onClose();
  };

  return (
    <>
      <View className="gap-1 px-6 pt-4 pb-3">
        <Text role="heading" className="type-title-lg text-on-surface">
          {title}
        </Text>
        {!!supporting && <Text className="type-body-md text-on-surface-variant">{supporting}</Text>}
      </View>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        ref={list}
        role="radiogroup"
        aria-label={title}
        className="shrink grow-0"
        style={{ maxHeight: listHeight }}
        contentContainerClassName="px-2"
        bounces={false}
        overScrollMode="never"
      >
        {options.map(({ value: own, label, description, group }, index) => {
          const chosen = own === value;
          return (
            <Fragment key={own}>
              {!!group && group !== options[index - 1]?.group && (
                <Text
                  role="heading"
                  className={`type-title-sm px-4 pb-1 text-primary-strong ${index === 0 ? 'pt-1' : 'pt-4'}`}
                >
                  {group}
                </Text>
              )}
              <Pressable
                role="radio"
                aria-label={label}
                accessibilityHint={description}
                aria-checked={chosen}
                className="min-h-14 flex-row items-center gap-4 rounded-2xl px-4 py-2 active:bg-surface-container"
                // Brings a choice from the end of a long list into sight.
                onLayout={
                  chosen
                    ? ({ nativeEvent: { layout } }) =>
                        list.current?.scrollTo({ y: layout.y + layout.height - listHeight / 2, animated: false })
                    : undefined
                }
                onPress={() => pick(own)}
              >
                <Radio checked={chosen} />
                <View className="min-w-0 flex-1">
                  <Text className="type-body-lg text-on-surface">{label}</Text>
                  {!!description && <Text className="type-body-md text-on-surface-variant">{description}</Text>}
                </View>
              </Pressable>
            </Fragment>
          );
        })}
      </ScrollView>
    </>
  );
}

/** The mark alone: the row around it is what a finger and a screen reader meet. */
const Radio = ({ checked }: { checked: boolean }) => (
  <View
    className={`size-5 items-center justify-center rounded-full border-2 ${checked ? 'border-primary-strong' : 'border-on-surface-variant'}`}
  >
    {checked && <View className="size-2.5 rounded-full bg-primary-strong" />}
  </View>
);
