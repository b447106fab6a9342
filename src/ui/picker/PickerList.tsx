/*
 * Sets a search field over a long list that goes back to its top whenever the search text changes.
 * With no rows in `data`, the list draws PickerBody in their place, which chooses between failure,
 * loading and the empty text. `search` and `above` are drawn here and kept out of what PickerBody
 * gets, so neither shows twice.
 */
import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import { SearchField, type SearchFieldProps } from '@/ui/fields/SearchField';
import { LongList, type LongListProps, type LongListRef } from '@/ui/list/LongList';

import { PickerBody, type PickerBodyProps } from './PickerBody';

/**
 * `data` and `empty` must agree: once the list is read, no rows together with a false `empty`
 * leave a blank space.
 */
export interface PickerListProps<Item>
  extends Omit<PickerBodyProps, 'children'>,
    Pick<LongListProps<Item>, 'data' | 'keyExtractor' | 'renderItem'> {
  /**
   * Required here, unlike in PickerBody, since its value also drives the scroll to the top.
   */
  search: SearchFieldProps;
}

/** A picker of hundreds, for a `bare` sheet: the search stays in place, and only the rows near the window are drawn. */
export function PickerList<Item>({ search, above, data, keyExtractor, renderItem, ...state }: PickerListProps<Item>) {
  const list = useRef<LongListRef>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another search starts at the top
  useEffect(() => void list.current?.scrollToOffset({ offset: 0, animated: false }), [search.value]);
  return (
    <>
      <View className="px-4 pt-4 pb-3">
        <SearchField {...search} />
      </View>
      <View className="flex-1">
        <LongList
          ref={list}
          data={data}
          keyExtractor={keyExtractor}
          renderItem={(row) => <View className="px-4">{renderItem(row)}</View>}
          gap={2}
          estimatedItemSize={72}
          contentContainerStyle={{ paddingBottom: 32 }}
          ListHeaderComponent={above ? <View className="px-4 pb-3">{above}</View> : null}
          ListEmptyComponent={
            <View className="px-4">
              <PickerBody {...state} />
            </View>
          }
        />
      </View>
    </>
  );
}
