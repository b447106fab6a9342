import { TextInput } from 'react-native';

import type { RichTextFieldProps } from '@/ui/richtext/RichTextFieldProps';

/** The editor lives in a web view. A screen's test reads and types its HTML in a plain field with the same label. */
export const RichTextField = ({ label, html, onChangeHtml, placeholder, editable }: RichTextFieldProps) => (
  <TextInput aria-label={label} value={html ?? ''} onChangeText={onChangeHtml} {...{ placeholder, editable }} />
);
