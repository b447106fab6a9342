import { requireOptionalNativeModule } from 'expo';
import { Platform } from 'react-native';

import { PlainFallback } from './PlainFallback';
import { RichTextEditor } from './RichTextEditor';
import type { RichTextFieldProps } from './RichTextFieldProps';

/** An app installed before the editor came can be updated over the air, but has no web view to run it in. */
const hasWebView = Platform.OS === 'web' || requireOptionalNativeModule('ExpoDomWebViewModule') !== null;

/** Formatted text, kept as HTML. */
export const RichTextField = (field: RichTextFieldProps) =>
  hasWebView ? <RichTextEditor {...field} /> : <PlainFallback {...field} />;
