import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { type BuilderState, useBuilder } from '@/quotation/draft/useBuilder';

import { assistantWork } from '../itinerary/useAssistantWork';

/** Whether pictures are being drawn for days of this draft. */
export const isBeingDrawn = ({ itinerary }: QuotationDraft, { imageJob }: Pick<BuilderState, 'imageJob'>): boolean =>
  itinerary.days.some(({ key }) => imageJob.pending.includes(key));

/** What a save would leave out at this moment. */
export function unfinishedWork(draft: QuotationDraft): string[] {
  const { isWriting, uploads } = assistantWork(draft.startedAt);
  const texts = [
    isWriting && 'The assistant is still writing the programme. It is paid for, and is lost if you save now.',
    isBeingDrawn(draft, useBuilder.getState()) &&
      'The assistant is still drawing pictures. They are paid for, and are lost if you save now.',
    uploads.length > 0 && 'A photo is still uploading. It is left out if you save now.',
  ];
  return texts.filter((text) => text !== false);
}
