/*
 * Searches on each render with the trimmed text and lists the options as radio rows. When no
 * option matches the text in full, a last row offers to keep it as typed. Either kind of row
 * reports through its own callback and then closes the sheet, so typing alone changes nothing
 * outside. Callers map their table to the options and decide what typed text means.
 */
import { type ReactNode, useState } from 'react';
import { Text, View } from 'react-native';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import { SearchField } from '@/ui/fields/SearchField';
import { Icon } from '@/ui/icons/Icon';
import { PickerMessage } from '@/ui/picker/PickerMessage';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Sheet } from '@/ui/sheet/Sheet';

/**
 * The code is shown, compared with the query and used to mark the current choice; the key only
 * identifies the row.
 */
type LookupOption = { key: string; code: string; title: string; detail?: string };

export interface LookupSheetProps {
  title: string;
  placeholder: string;
  initialQuery?: string;
  /**
   * Compared exactly with each option's code, so case and spaces count; the match gets the tick.
   */
  currentCode: string;
  /** For a trimmed text that is not empty; the best first. */
  search: (text: string) => readonly LookupOption[];
  onPick: (option: LookupOption) => void;
  /**
   * Gets the trimmed query, never an empty text, since the row that calls it needs one to appear.
   */
  onTyped: (text: string) => void;
  typedLabel: (text: string) => string;
  emptyHint: string;
  onClose: () => void;
}

/** Picks a thing with a code from a table on the phone, or keeps what was typed where the table lacks it. */
export function LookupSheet(props: LookupSheetProps) {
  const { title, placeholder, initialQuery = '', currentCode, search, typedLabel, emptyHint } = props;
  const { onPick, onTyped, onClose } = props;
  const { primaryStrong, onSurfaceVariant } = useTheme();
  // Read from initialQuery on mount only. A caller has to mount the sheet anew for each opening,
  // as AirportField does by rendering it only while open.
  const [text, setText] = useState(initialQuery);
  const query = text.trim();
  // The search is skipped for an empty query, which keeps its promise of a non-empty text; the
  // hint shows instead of rows.
  const options = query ? search(query) : [];
  // Only a full match counts, whatever its case. With an option 6E, IndiGo in the list, `6e` or
  // `indigo` hides the typed row, while `ind` keeps it below the matches.
  const isKnown = options.some((option) =>
    [option.code, option.title].some((name) => name.toLowerCase() === query.toLowerCase()),
  );

  return (
    <Sheet visible title={title} onClose={onClose}>
      <View className="gap-3">
        <SearchField value={text} onChangeText={setText} placeholder={placeholder} autoFocus />
        {!query && <PickerMessage text={emptyHint} />}
        <View role="radiogroup" aria-label={title} className="gap-0.5">
          {options.map((option) => (
            <PickerRow
              key={option.key}
              role="radio"
              leading={
                <Tile>
                  <Text className="type-title-sm font-bold text-on-surface">{option.code}</Text>
                </Tile>
              }
              title={option.title}
              titleLines={2}
              detail={option.detail}
              a11yLabel={joined([option.code, option.title, option.detail])}
              selected={option.code === currentCode}
              trailing={option.code === currentCode && <Icon name="checkmark" size={20} color={primaryStrong} />}
              onPress={() => {
                onPick(option);
                onClose();
              }}
            />
          ))}
        </View>
        {!!query && !isKnown && (
          <PickerRow
            leading={
              <Tile>
                <Icon name="create-outline" size={20} color={onSurfaceVariant} />
              </Tile>
            }
            title={typedLabel(query)}
            detail={options.length > 0 ? 'Not in the list above' : 'Not in the list — kept as you typed it'}
            onPress={() => {
              onTyped(query);
              onClose();
            }}
          />
        )}
      </View>
    </Sheet>
  );
}

/**
 * The sizes are minimums, so short codes line up in a column and a longer one can still widen its
 * tile.
 */
const Tile = ({ children }: { children: ReactNode }) => (
  <View className="min-h-10 min-w-13 items-center justify-center rounded-xl bg-surface-container-high px-1">
    {children}
  </View>
);
