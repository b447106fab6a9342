import { useState } from 'react';
import { FlatList, Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import { Sheet } from '@/ui/sheet/Sheet';

import type { ChoiceOption } from '../ChoiceOption';
import { SearchField } from '../SearchField';
import { filterOptions } from './filterOptions';

export interface OptionSheetProps<Value extends string> {
  title: string;
  options: readonly ChoiceOption<Value>[];
  value: Value | null | undefined;
  /** One tap picks, then closes. */
  onPick: (value: Value) => void;
  onClose: () => void;
  /** Given, it puts a search box above the options. */
  searchPlaceholder?: string;
}

/** More rows than a phone shows at once. */
const FIRST_ROWS = 24;

/** One value out of a long list. Rendered only while it is open, so that each opening starts with an empty search. */
export function OptionSheet<Value extends string>({
  title,
  options,
  value,
  onPick,
  onClose,
  searchPlaceholder,
}: OptionSheetProps<Value>) {
  const [search, setSearch] = useState('');
  return (
    <Sheet visible bare title={title} onClose={onClose}>
      {!!searchPlaceholder && (
        <View className="px-4 pt-3">
          <SearchField value={search} onChangeText={setSearch} placeholder={searchPlaceholder} />
        </View>
      )}
      <FlatList
        role="radiogroup"
        aria-label={title}
        data={filterOptions(options, search)}
        keyExtractor={(option) => option.value}
        initialNumToRender={FIRST_ROWS}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        className="flex-1"
        contentContainerClassName="px-2 pt-2 pb-8"
        renderItem={({ item }) => (
          <OptionRow
            option={item}
            chosen={item.value === value}
            onPress={() => {
              onPick(item.value);
              onClose();
            }}
          />
        )}
        ListEmptyComponent={
          <Text className="type-body-md py-6 text-center text-caption">{`Nothing matches “${search.trim()}”.`}</Text>
        }
      />
    </Sheet>
  );
}

function OptionRow({ option, chosen, onPress }: { option: ChoiceOption; chosen: boolean; onPress: () => void }) {
  const { onPrimaryContainer } = useTheme();
  const { label, detail } = option;
  return (
    <Pressable
      role="radio"
      aria-label={detail ? `${label}, ${detail}` : label}
      aria-checked={chosen}
      className={`min-h-12 flex-row items-center gap-3 rounded-xl px-3 py-2 ${chosen ? 'bg-primary-container' : 'active:bg-surface-container'}`}
      onPress={onPress}
    >
      <View className="flex-1">
        <Text className={`type-body-lg ${chosen ? 'font-medium text-on-primary-container' : 'text-on-surface'}`}>
          {label}
        </Text>
        {!!detail && (
          <Text className={`type-body-md ${chosen ? 'text-on-primary-container' : 'text-caption'}`}>{detail}</Text>
        )}
      </View>
      {chosen && <Icon name="checkmark" size={20} color={onPrimaryContainer} />}
    </Pressable>
  );
}
