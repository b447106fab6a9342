import { act, screen } from '@testing-library/react-native';

import { BuilderScreen } from '@/quotation/builder/frame/BuilderScreen';
import { useCreateSubmit } from '@/quotation/builder/start/useCreateSubmit';
import { useAgencyContext } from '@/quotation/data/builder/useAgencyContext';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import { blankDraft, type QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';

import { openScreen } from './openScreen';

function Builder({ draft, agency, tab }: { draft: QuotationDraft; agency: AgencyContext; tab: string }) {
  const submit = useCreateSubmit(draft, agency);
  return <BuilderScreen {...{ draft, agency, submit }} appBar={{ title: 'New quotation' }} initialTab={tab} />;
}

function Host({ tab }: { tab: string }) {
  const draft = useBuilder((state) => state.draft);
  const { agency, ready } = useAgencyContext();
  return ready && draft && <Builder {...{ draft, agency, tab }} />;
}

/** The builder on one of its tabs, over a new draft with these fields. */
export async function openBuilder(
  tab: string,
  fields: Partial<QuotationDraft> = {},
  opening?: Parameters<typeof openScreen>[1],
) {
  const world = await openScreen(<Host tab={tab} />, opening);
  act(() => useBuilder.getState().start({ ...blankDraft(), ...fields }));
  await screen.findByText('New quotation');
  return world;
}

/** What the builder holds now. */
export const heldDraft = () => useBuilder.getState().draft as QuotationDraft;
