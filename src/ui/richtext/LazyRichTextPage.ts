import { lazy } from 'react';

/** Loaded with the first field that shows: the editor is larger than most screens. */
export const LazyRichTextPage = lazy(() => import('./RichTextPage'));
