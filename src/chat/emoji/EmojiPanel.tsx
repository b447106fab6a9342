/*
 * Shows the emoji this phone can draw as a grid with group tabs or, when compact, as one strip of
 * search results or recent emoji. The grid is a single list of header and emoji rows with known
 * tops, which serve its layout, the jump to a group and the tab lit while scrolling. Picked emoji,
 * toned or not, pass through pick, which hands them on and remembers them. Recent emoji and tones
 * are stored by emojiMemory; the state here mirrors them so that the panel draws again.
 */
import { useRef, useState } from 'react';
import { FlatList, type GestureResponderEvent, Pressable, Text, View } from 'react-native';

import { SearchField } from '@/ui/fields/SearchField';

import { EmojiBar } from './EmojiBar';
import type { EmojiEntry } from './EmojiEntry';
import { EmojiKey } from './EmojiKey';
import { emojisForThisPhone, searchEmoji } from './emojiCatalogue';
import { columnsIn, entriesByEmoji, type GridRow, gridRows, recentEntries, tonePopupPlace } from './emojiGrid';
import { recentEmoji, rememberEmoji, rememberTone, tonePicks } from './emojiMemory';
import { SKIN_TONES, toneable, withTone } from './skinTones';

export interface EmojiPanelProps {
  /**
   * Applies to the full panel only; the compact one is as high as its content.
   */
  height: number;
  /** The search field and one row, to stand above the keyboard. */
  compact: boolean;
  onPick: (emoji: string) => void;
  onBackspace: () => void;
  onSearchFocus: (hasFocus: boolean) => void;
}

/**
 * The position is counted from the panel's top left corner, because the tone popup is placed
 * inside the panel.
 */
type ToneChoice = { entry: EmojiEntry; x: number; y: number };

/**
 * Fixed, since a strip that scrolls sideways need not divide the width evenly.
 */
const STRIP_SIDE = 48;

/** The emoji keyboard. */
export function EmojiPanel({ height, compact, onPick, onBackspace, onSearchFocus }: EmojiPanelProps) {
  // Given as a function and not called here, so React runs it for the first render only; the same
  // goes for the recent emoji and the tones.
  const [categories] = useState(emojisForThisPhone);
  const [known] = useState(() => entriesByEmoji(categories));
  const [recentTexts, setRecentTexts] = useState(recentEmoji);
  const [tones, setTones] = useState(tonePicks);
  const [search, setSearch] = useState('');
  // Stands in until the first layout reports the real width.
  const [width, setWidth] = useState(360);
  const [current, setCurrent] = useState('recent');
  const [choice, setChoice] = useState<ToneChoice | null>(null);
  const panel = useRef<View>(null);
  const grid = useRef<FlatList<GridRow>>(null);

  // An exact share of the width, so that a full row reaches from edge to edge.
  const side = width / columnsIn(width);
  const recent = recentEntries(recentTexts, known);
  // Null means no search, also when only spaces were typed; an empty list means a search that
  // found nothing. The strip shows a different text for each.
  const results = search.trim() ? searchEmoji(categories, search) : null;
  // Without recent emoji the group is left out, and with it its tab and header.
  const groups = [...(recent.length > 0 ? [{ title: 'recent', data: recent }] : []), ...categories];
  const tabs = groups.map(({ title }) => title);
  // Results pass as one group, so the same list and row drawing serve both grid and search.
  const rows = gridRows(results ? [{ title: 'search', data: results }] : groups, width);

  // Tones are filed under the emoji without a tone, which is what an entry holds.
  const shown = (entry: EmojiEntry) => (toneable(entry) ? withTone(entry.emoji, tones[entry.emoji]) : entry.emoji);

  // The emoji is remembered as picked, tone included, so the same sign in two tones is passed on
  // as two different texts.
  const pick = (emoji: string) => {
    onPick(emoji);
    setRecentTexts(rememberEmoji(emoji));
  };

  // Measured now, because the panel moves with the reply box without being laid out again.
  const offerTones = (entry: EmojiEntry, { nativeEvent: { pageX, pageY } }: GestureResponderEvent) =>
    panel.current?.measure((_x, _y, _width, _height, left, top) =>
      setChoice({ entry, x: pageX - left, y: pageY - top }),
    );

  // The tone is stored first and read back, so that the key in the grid shows it from now on. An
  // undefined tone removes the stored one and picks the plain emoji.
  const pickInTone = ({ emoji }: EmojiEntry, tone: string | undefined) => {
    rememberTone(emoji, tone);
    setTones(tonePicks());
    pick(withTone(emoji, tone));
    setChoice(null);
  };

  // The header comes before the other rows of its group, so the first match gives the offset at
  // which the group begins.
  const jump = (group: string) => {
    setSearch('');
    const header = rows.find((row) => row.group === group);
    if (!header) return;
    setCurrent(group);
    grid.current?.scrollToOffset({ offset: header.top, animated: false });
  };

  // The last header at or above the offset names the group. The extra 1 allows for rounding: with
  // headers at 0 and 122, a jump to the second that is reported as 121.6 still lights the second
  // tab.
  const follow = (offset: number) =>
    setCurrent(rows.filter((row) => 'label' in row && row.top <= offset + 1).at(-1)?.group ?? 'recent');

  // Only headers have a label, which is how the two kinds of row are told apart.
  const drawRow = ({ item: row }: { item: GridRow }) =>
    'label' in row ? (
      <View className="justify-end px-3 pb-1" style={{ height: row.height }}>
        <Text maxFontSizeMultiplier={1.5} className="type-label-md text-caption">
          {row.label}
        </Text>
      </View>
    ) : (
      <View className="flex-row">
        {row.entries.map((entry) => (
          <EmojiKey
            key={entry.emoji}
            emoji={shown(entry)}
            name={entry.name}
            side={side}
            accessibilityHint={toneable(entry) ? 'Long press for skin tones' : undefined}
            onPress={() => pick(shown(entry))}
            onLongPress={(press) => toneable(entry) && offerTones(entry, press)}
          />
        ))}
      </View>
    );

  // A reported width of 0 keeps the last one, because the key size is worked out from it. Both
  // lists take taps while the keyboard is up; otherwise the first tap would only close it. The
  // grid gets each row's height and top from `rows`, so it can scroll to rows not yet drawn. In
  // the popup the plain emoji has index 0, so the spoken skin tone numbers start at 1.
  return (
    <View
      ref={panel}
      className="border-outline-variant border-t"
      style={compact ? undefined : { height }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || width)}
    >
      <View className="px-3 pt-2">
        <SearchField value={search} placeholder="Search emoji" onChangeText={setSearch} onFocusChange={onSearchFocus} />
      </View>
      {compact ? (
        <FlatList
          key="strip"
          horizontal
          data={results ?? recent}
          keyExtractor={({ emoji }) => emoji}
          renderItem={({ item }) => (
            <EmojiKey emoji={shown(item)} name={item.name} side={STRIP_SIDE} onPress={() => pick(shown(item))} />
          )}
          ListEmptyComponent={
            <Text className="type-body-md px-2 text-caption">
              {results ? 'No emoji found' : 'Type to search emoji'}
            </Text>
          }
          keyboardShouldPersistTaps="always"
          showsHorizontalScrollIndicator={false}
          contentContainerClassName="min-h-14 items-center px-2"
        />
      ) : (
        <>
          <FlatList
            ref={grid}
            data={rows}
            keyExtractor={({ key }) => key}
            renderItem={drawRow}
            getItemLayout={(_, index) => ({ index, length: rows[index]?.height ?? 0, offset: rows[index]?.top ?? 0 })}
            initialNumToRender={12}
            windowSize={7}
            keyboardShouldPersistTaps="always"
            scrollEventThrottle={32}
            className="flex-1"
            onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
          />
          <EmojiBar
            groups={tabs}
            current={search ? undefined : tabs.includes(current) ? current : tabs[0]}
            onJump={jump}
            onBackspace={onBackspace}
          />
          {choice && (
            <>
              <Pressable
                role="button"
                aria-label="Close skin tones"
                className="absolute inset-0"
                onPress={() => setChoice(null)}
              />
              <View
                className="absolute flex-row rounded-2xl bg-surface-container-high p-0.5 shadow-lg"
                style={tonePopupPlace(choice, side, width)}
              >
                {[undefined, ...SKIN_TONES].map((tone, number) => (
                  <EmojiKey
                    key={tone ?? 'plain'}
                    emoji={withTone(choice.entry.emoji, tone)}
                    name={tone ? `${choice.entry.name}, skin tone ${number}` : choice.entry.name}
                    side={side}
                    selected={tone === tones[choice.entry.emoji]}
                    onPress={() => pickInTone(choice.entry, tone)}
                  />
                ))}
              </View>
            </>
          )}
        </>
      )}
    </View>
  );
}
