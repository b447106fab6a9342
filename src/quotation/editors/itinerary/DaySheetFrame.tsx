/*
 * Holds a draft of one day's title, text and activities, and hands it to the owner when an action
 * is chosen. Saving, duplicating and deleting call the owner first and then close the sheet, while
 * moving leaves the closing to the owner. Nothing is stored here: closing without one of these
 * actions drops the draft, after a question if the title or text was changed. The picture and the
 * extra facts are drawn by the owner inside the sheet.
 */
import { type ReactNode, useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useUnsavedWork } from '@/core/session/unsavedWork';
import { useTheme } from '@/core/theme/useTheme';
import type { DayActivities } from '@/models/itinerary/ItineraryDay';
import { entriesOf } from '@/models/line/entriesOf';
import { InputChip } from '@/ui/chips/InputChip';
import { askToDiscard } from '@/ui/dialog/askToDiscard';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { TextField } from '@/ui/fields/TextField';
import { RowGlyph, type RowGlyphName } from '@/ui/icons/RowGlyph';
import { RichTextField } from '@/ui/richtext/RichTextField';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { useLargeText } from '@/ui/rows/useLargeText';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';

/** `activities` only when some were taken off. */
export type DayWords = { title: string; description: string; activities?: DayActivities };

export interface DaySheetFrameProps {
  /**
   * Counted from 1: day 1 cannot move up, and the day equal to the total cannot move down.
   */
  dayNumber: number;
  total: number;
  /** The day's date, hotel and meals. */
  context: string;
  /** What the fields start with. */
  day: Partial<DayWords>;
  /** Under the title. */
  example: string;
  /**
   * Drawn between the title and the text.
   */
  facts?: ReactNode;
  /** Gets the title as it is typed, trimmed. */
  renderPicture: (title: string) => ReactNode;
  /**
   * Disables "Save day"; the other actions do not look at it.
   */
  cannotSave?: boolean;
  /** Each is given the words as they stand. Closing after a move is up to the owner. */
  onSave: (words: DayWords) => void;
  /**
   * A step of -1 is towards the start of the programme, 1 towards its end.
   */
  onMove: (step: -1 | 1, words: DayWords) => void;
  onDuplicate: (words: DayWords) => void;
  /**
   * Gets no words; typed ones are passed to onSave just before.
   */
  onRemove: () => void;
  onClose: () => void;
}

/** The sheet in which a day is written, and moved, duplicated or deleted. */
export function DaySheetFrame(props: DaySheetFrameProps) {
  const { dayNumber, total, context, day, example, facts, renderPicture, cannotSave } = props;
  const { onSave, onMove, onDuplicate, onRemove, onClose } = props;
  // The day only seeds the state on first mount. A later change of that prop does not reach the
  // title or text, so showing another day needs a fresh mount, for example through a new key.
  const [title, setTitle] = useState(day.title ?? '');
  const [description, setDescription] = useState(day.description ?? '');
  // Null means that nothing was taken off, which is not the same as an empty list.
  const [activities, setActivities] = useState<DayActivities>(null);
  // Spreading null adds no key, so untouched activities are absent from the words. An empty array
  // is truthy, so taking off the last one does hand over an empty list.
  const words: DayWords = { title: title.trim(), description, ...(activities && { activities }) };
  // Titles are compared trimmed on both sides, so a space added at the end is not a change. The
  // description is compared exactly.
  const isTyped = words.title !== (day.title ?? '').trim() || description !== (day.description ?? '');
  useUnsavedWork(isTyped);
  // Builds a press handler that passes on the words of the current render and then closes. The
  // order matters to the owner, whose action runs while the sheet is still open.
  const closing = (act: (words: DayWords) => void) => () => {
    act(words);
    onClose();
  };
  // Saving has to come before removing, since the day must still be there to take the typed words.
  const remove = closing(() => {
    // "Undo" then brings the day back with what was typed.
    if (isTyped) onSave(words);
    onRemove();
  });

  return (
    <Sheet
      visible
      dialog
      title={`Day ${dayNumber}`}
      primary={{ label: 'Save day', disabled: cannotSave, onPress: closing(onSave) }}
      onClose={isTyped ? () => askToDiscard(onClose) : onClose}
    >
      <View className="gap-4">
        {!!context && <Text className="type-body-md text-on-surface-variant">{context}</Text>}
        <TextField
          label="Day title"
          helper={example}
          autoCapitalize="sentences"
          value={title}
          onChangeText={setTitle}
        />
        {facts}
        <RichTextField
          label="What happens today"
          placeholder="Morning, afternoon, evening: where they go and what they do"
          minHeight={200}
          html={description}
          onChangeHtml={setDescription}
        />
      </View>
      <Activities activities={activities ?? day.activities} onChange={setActivities} />
      {renderPicture(words.title)}
      <View className="flex-row flex-wrap rounded-2xl bg-surface-container p-1">
        <SheetAction icon="arrow-upward" label="Move up" disabled={dayNumber <= 1} onPress={() => onMove(-1, words)} />
        <SheetAction
          icon="arrow-downward"
          label="Move down"
          disabled={dayNumber >= total}
          onPress={() => onMove(1, words)}
        />
        <SheetAction icon="content-copy" label="Duplicate" onPress={closing(onDuplicate)} />
        <SheetAction danger icon={{ ion: DELETE_ICON }} label="Delete" onPress={remove} />
      </View>
    </Sheet>
  );
}

interface ActivitiesProps {
  activities: DayWords['activities'];
  /**
   * Gets the whole list that remains, not the entry that was taken off.
   */
  onChange: (left: DayActivities) => void;
}

/** What the day's page lists besides the text, which may have been rewritten without them. */
function Activities({ activities, onChange }: ActivitiesProps) {
  // Entries without a name get no chip but stay in the list. With three entries of which the
  // second is nameless, removing the first chip hands back the second and third.
  const all = entriesOf(activities);
  // The filter keeps the same objects, which lets the chips below find their index and remove
  // themselves by identity, even when two share a name.
  const named = all.filter(({ name }) => name);
  if (named.length === 0) return null;
  return (
    <SheetField label="Activities">
      <View className="flex-row flex-wrap gap-2">
        {named.map((activity) => (
          <InputChip
            key={all.indexOf(activity)}
            label={activity.name ?? ''}
            onRemove={() => onChange(all.filter((other) => other !== activity))}
          />
        ))}
      </View>
    </SheetField>
  );
}

interface SheetActionProps {
  icon: RowGlyphName;
  label: string;
  onPress: () => void;
  disabled?: boolean;
  /**
   * Colours the icon and label as an error; it asks for no confirmation.
   */
  danger?: boolean;
}

function SheetAction({ icon, label, onPress, disabled = false, danger = false }: SheetActionProps) {
  const { error, onSurfaceVariant } = useTheme();
  // With large text a button takes half the width instead of a quarter, so the four actions wrap
  // into two rows.
  const isLarge = useLargeText();
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      className={`min-h-16 ${isLarge ? 'w-1/2' : 'w-1/4'} items-center justify-center gap-1 rounded-xl p-1 active:bg-surface-container-high ${disabled ? 'opacity-35' : ''}`}
      onPress={onPress}
    >
      <RowGlyph icon={icon} size={22} color={danger ? error : onSurfaceVariant} />
      <Text className={`type-label-md text-center ${TONE_TEXT[danger ? 'error' : 'muted']}`}>{label}</Text>
    </Pressable>
  );
}
