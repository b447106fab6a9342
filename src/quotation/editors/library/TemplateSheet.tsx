/*
 * Lists the templates of one category in a sheet and hands the tapped one to the caller. The
 * component holds no state: `read` supplies the rows, `preview` turns each template into its
 * detail text, and `spoken` builds the screen reader label from that same text. A tap only calls
 * `onPick`, so closing after a choice is left to the caller.
 */
import { Text } from 'react-native';

import { joined } from '@/core/text/joined';
import { Badge } from '@/ui/badges/Badge';
import { PickerBody, type PickerFailure } from '@/ui/picker/PickerBody';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Sheet } from '@/ui/sheet/Sheet';

type Listed = { _id: string; title?: string | null; isDefault?: boolean | null };

export interface TemplateSheetProps<Template extends Listed> {
  /** The name of the category. */
  label: string;
  intro: string;
  read: { data: readonly Template[] | undefined; error: unknown; refetch: () => unknown };
  failure?: PickerFailure;
  empty: { title?: string; text: string };
  preview: (template: Template) => string;
  /** Stands in for an empty preview. */
  blank?: string;
  spoken?: (template: Template, preview: string) => string;
  /** The sheet stays open: the caller may want to ask first. */
  onPick: (template: Template) => void;
  onClose: () => void;
}

/**
 * The default for `spoken`. It says 'Untitled' only when the joined text comes out empty, whereas
 * the row's visible title falls back as soon as the title itself is missing or empty.
 */
const speak = ({ title, isDefault }: Listed, preview: string) =>
  joined([title, isDefault && 'default', preview]) || 'Untitled';

/** The saved texts of one category of a content library. */
export function TemplateSheet<Template extends Listed>(props: TemplateSheetProps<Template>) {
  const { label, intro, read, failure, empty, preview, blank, spoken = speak, onPick, onClose } = props;
  // Undefined data counts as no templates, so `empty` is also filled in before anything has been
  // read; PickerBody gets `read` beside it, where the data is still undefined.
  const templates = read.data ?? [];
  return (
    <Sheet visible title={`${label} templates`} onClose={onClose}>
      <PickerBody
        above={<Text className="type-body-md text-caption">{intro}</Text>}
        read={read}
        failure={failure}
        empty={templates.length === 0 && { icon: 'bookmarks-outline', ...empty }}
      >
        {templates.map((template) => {
          const text = preview(template);
          return (
            <PickerRow
              key={template._id}
              icon="document-text-outline"
              title={template.title || 'Untitled'}
              detail={text}
              detailLines={2}
              trailing={template.isDefault && <Badge label="Default" tone="success" />}
              a11yLabel={spoken(template, text)}
              onPress={() => onPick(template)}
            >
              {!text && !!blank && <Text className="type-body-md font-italic text-caption">{blank}</Text>}
            </PickerRow>
          );
        })}
      </PickerBody>
    </Sheet>
  );
}
