/*
 * Narrows the rich text field to five props and supplies the placeholder, which callers cannot set
 * through this type.
 */
import { RichTextField } from '@/ui/richtext/RichTextField';
import type { RichTextFieldProps } from '@/ui/richtext/RichTextFieldProps';

export type PolicyTextFieldProps = Pick<
  RichTextFieldProps,
  'label' | 'showLabel' | 'html' | 'onChangeHtml' | 'minHeight'
>;

export const PolicyTextField = (field: PolicyTextFieldProps) => (
  <RichTextField placeholder="Write it here" {...field} />
);
