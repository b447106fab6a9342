/*
 * Sets a rich document in a row panel, so that it can stand among the rows of a group.
 */
import { RichDocument } from '@/core/text/RichDocument';
import type { TermsContent } from '@/core/text/TermsBlock';
import { RowPanel } from '@/ui/rows/RowPanel';

export const DocumentRow = ({ content }: { content: TermsContent }) => (
  <RowPanel>
    <RichDocument content={content} />
  </RowPanel>
);
