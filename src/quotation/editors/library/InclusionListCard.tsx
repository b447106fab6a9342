/*
 * Edits one list, such as the inclusions, as rich text and can replace it with a saved template.
 * The text belongs to the owner: typing, applying a template and undoing it all go through the
 * same onChange. The only state here is whether the template sheet is open.
 */
import { type ReactNode, useState } from 'react';
import { Text } from 'react-native';

import { snackbar } from '@/core/snackbar/snackbar';
import { plural } from '@/core/text/plural';
import { listItems } from '@/core/text/RichListItem';
import type { ContentTemplate } from '@/quotation/data/builder/agencyQueries';
import { RichTextField } from '@/ui/richtext/RichTextField';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';

import { ContentTemplateSheet } from './ContentTemplateSheet';
import { categoryOf } from './contentLibraries';
import { Example } from './Example';

/**
 * The item word is counted in the title, and the template word is spoken for the button. The keys
 * also serve as library categories.
 */
const NOUNS = {
  inclusions: { item: 'item', template: 'inclusion' },
  exclusions: { item: 'item', template: 'exclusion' },
  terms: { item: 'clause', template: 'terms' },
};

export interface InclusionListCardProps {
  side: keyof typeof NOUNS;
  /** HTML. */
  value: string;
  /** Also called late, by a template's Undo: it must write into the list that it was made for. */
  onChange: (html: string) => void;
  /**
   * Added to the title, as in "<label> for <package>", when the list belongs to one package.
   */
  packageName?: string;
  /** A row above the text. */
  scope?: ReactNode;
  /**
   * Replaces the category's own description above the field.
   */
  description?: string;
  documentName?: string;
}

/** A list in rich text, which a saved template can replace. */
export function InclusionListCard({
  side,
  value,
  onChange,
  packageName,
  scope,
  description,
  documentName,
}: InclusionListCardProps) {
  const [picking, setPicking] = useState(false);
  const category = categoryOf(side);
  const label = category?.label ?? '';
  const name = label.toLowerCase();
  // Counted from the HTML at each render, so the title follows the typing; at 0 it shows no count.
  const count = listItems(value).length;
  const title = packageName ? `${label} for ${packageName}` : label;

  // Replaces the whole list; nothing is merged. A template without content empties it.
  const apply = (template: ContentTemplate) => {
    setPicking(false);
    onChange(template.content ?? '');
    // The closure holds the value and onChange of this render, so Undo restores the text from
    // before the template, dropping edits made since. A blank list gets no Undo, as there is
    // nothing to bring back.
    const undo = value.trim() ? { label: 'Undo', onPress: () => onChange(value) } : undefined;
    snackbar(`“${template.title?.trim() || 'Template'}” applied to the ${name}`, undo);
  };

  return (
    <>
      <RowGroup
        title={count > 0 ? `${title} · ${plural(count, NOUNS[side].item)}` : title}
        action={{
          label: 'Use template',
          accessibilityLabel: `Use a saved ${NOUNS[side].template} template`,
          onPress: () => setPicking(true),
        }}
        footer={<Example category={side} />}
      >
        {scope}
        <RowPanel className="gap-3">
          <Text className="type-body-md text-on-surface-variant">{description ?? category?.description}</Text>
          <RichTextField
            label={label}
            showLabel={false}
            minHeight={160}
            placeholder={`Write the ${name}`}
            html={value}
            onChangeHtml={onChange}
          />
        </RowPanel>
      </RowGroup>
      {picking && (
        <ContentTemplateSheet
          category={side}
          documentName={documentName}
          onPick={apply}
          onClose={() => setPicking(false)}
        />
      )}
    </>
  );
}
