/*
 * Lists the merge tags by group in a sheet, reports the id of the one pressed and closes. A tag
 * with a preview value shows and speaks that value; one without shows its hint instead. The sheet
 * changes no text itself: that is left to whoever passes onPick.
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { groupTags } from '@/quotation/settings/tags/mergeTags';
import type { TagValues } from '@/quotation/settings/tags/tagValues';
import { Icon } from '@/ui/icons/Icon';
import { PickerHeading } from '@/ui/picker/PickerHeading';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Sheet } from '@/ui/sheet/Sheet';

export interface TagSheetProps {
  previews: TagValues;
  /** What takes a tag's place, and when: "the quotation’s own details when the PDF is made". */
  filledWith: string;
  /** With the tag's id, without braces. */
  onPick: (id: string) => void;
  onClose: () => void;
}

/**
 * Built once when the module loads, so each opening shares the same groups; the values beside the
 * tags come from the previews prop.
 */
const GROUPS = groupTags();

export function TagSheet({ previews, filledWith, onPick, onClose }: TagSheetProps) {
  const { primaryStrong } = useTheme();
  return (
    <Sheet visible title="Insert a merge tag" onClose={onClose}>
      <View className="gap-1">
        <Text className="type-body-md text-on-surface-variant">
          {`A tag is replaced with ${filledWith}, so the message stays right when they change.`}
        </Text>
        {GROUPS.map(({ key, label: heading, tags }) => (
          <View key={key}>
            <PickerHeading title={heading} />
            {tags.map(({ id, label, hint }) => (
              <PickerRow
                key={id}
                title={label}
                detail={previews[id] ? null : hint}
                a11yLabel={previews[id] ? `${label}, reads ${previews[id]}` : label}
                hint="Inserts the tag at the cursor"
                trailing={<Icon name="add-circle-outline" size={22} color={primaryStrong} />}
                onPress={() => {
                  // The close has to follow in the same press: a handler such as the insert of
                  // useTaggedText gives its field the focus back after a short delay, by which
                  // time the sheet must be gone.
                  onPick(id);
                  onClose();
                }}
              >
                {!!previews[id] && (
                  <Text numberOfLines={1} className="type-body-md text-on-surface-variant">
                    {`Reads “${previews[id]}”`}
                  </Text>
                )}
              </PickerRow>
            ))}
          </View>
        ))}
      </View>
    </Sheet>
  );
}
