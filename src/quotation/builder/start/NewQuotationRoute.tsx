/*
 * Turns the link's parameters into a draft, waits until the agency's settings and the draft are
 * there, and shows the builder with a banner that tells where the draft came from. The draft lives
 * in the builder store, not in these components, so it outlasts the screen. Changes made here go
 * through the store or a draft writer and come back as a new draft. The validity is filled in
 * last, after the pre-fill, because it depends on the departure.
 */
import { useLocalSearchParams } from 'expo-router';
import { type ReactNode, useEffect, useState } from 'react';
import { formatDateTime } from '@/core/dates/formatDate';
import { idFromLink } from '@/core/navigation/idFromLink';
import { useCanCreateQuotation } from '@/core/roles/useCanCreateQuotation';
import { joined } from '@/core/text/joined';
import { useQuotationRules } from '@/quotation/data/builder/agencyQueries';
import { mayBeStored } from '@/quotation/data/builder/builderWrites';
import { useAgencyContext } from '@/quotation/data/builder/useAgencyContext';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import { defaultValidUntil } from '@/quotation/draft/draftTexts';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { hasWork, useBuilder } from '@/quotation/draft/useBuilder';
import { useLead } from '@/records/leads/leadQueries';
import { Button } from '@/ui/buttons/Button';
import { EditorGate } from '@/ui/composer/EditorGate';
import { dialog } from '@/ui/dialog/dialog';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { useLargeText } from '@/ui/rows/useLargeText';
import { leave } from '@/ui/screen/useLeave';
import { IconButton } from '@/ui/sheet/share/IconButton';

import { validUntilFor } from '../checks/validityWindow';
import { BuilderBanner } from '../frame/BuilderBanner';
import { BuilderScreen } from '../frame/BuilderScreen';
import { draftWriter } from '../frame/draftWriter';
import { enquiryNews } from './enquiryNews';
import { SavedPackagePicker } from './SavedPackagePicker';
import { useCreateSubmit } from './useCreateSubmit';
import { useDraftStart } from './useDraftStart';
import { useSavedPackage } from './useSavedPackage';

/**
 * Shared by the gate and the builder, so the bar stays the same when one gives way to the other.
 */
const BAR = { title: 'New quotation', closeLabel: 'Close. The quotation is kept on this phone.' };
const REFUSAL = {
  title: 'Your role cannot create quotations',
  description: 'Ask an owner, admin or sales manager to build it, or to change your role.',
};

/**
 * Added to the banner of a resumed draft whose earlier create may have reached the service without
 * an answer coming back.
 */
const IN_DOUBT = 'It may have been created already: look under Quotations before you create it again.';

/**
 * Nothing is removed until the second button is pressed. The store is read at that moment, and the
 * screen is left right after the draft is gone.
 */
function askToDiscard(): void {
  const discard = () => {
    useBuilder.getState().discard();
    leave('/');
  };
  dialog.alert('Discard this quotation?', 'Everything entered here is removed from this phone.', [
    { text: 'Keep building', style: 'cancel' },
    { text: 'Discard', style: 'destructive', onPress: discard },
  ]);
}

/** As an icon where the word would leave the title no room: in large letters, or beside the package switch. */
function DiscardButton({ isCrowded }: { isCrowded: boolean }) {
  // The hook stands first so that it runs on every render. Behind isCrowded it would be skipped as
  // soon as a package is there, and React needs the same hooks in the same order.
  return useLargeText() || isCrowded ? (
    <IconButton icon={DELETE_ICON} label="Discard" onPress={askToDiscard} />
  ) : (
    <Button variant="text" label="Discard" onPress={askToDiscard} />
  );
}

/** Where every new quotation begins: blank, resumed, or from an enquiry, a customer or a saved package. */
export function NewQuotationRoute() {
  const { fromPackage, ...link } = useLocalSearchParams<Record<string, string>>();
  // Both can be absent: then held work is resumed, and without any a blank draft is started.
  const origin = { leadId: idFromLink(link.leadId), customerId: idFromLink(link.customerId) };
  const canCreate = useCanCreateQuotation();
  const { draft, asks, resumedFrom, startOver } = useDraftStart(origin, canCreate);
  const { agency, ready, error, retry } = useAgencyContext();
  // Only for a draft with work in it, so one that the app alone has filled in offers nothing to
  // discard. The gate shows it while loading, and the builder's bar shows it afterwards.
  const discard = hasWork(draft) && <DiscardButton isCrowded={!!draft?.packages.length} />;

  return (
    <EditorGate
      {...BAR}
      trailing={discard}
      refusal={!canCreate && REFUSAL}
      reads={[{ error, refetch: retry }]}
      record={draft}
      ready={ready}
    >
      {(shown) => (
        <NewQuotation
          draft={shown}
          agency={agency}
          discard={discard}
          opensOnPackages={fromPackage === '1' && !asks}
          resumedFrom={resumedFrom}
          onStartOver={startOver}
        />
      )}
    </EditorGate>
  );
}

/**
 * The draft and the agency are both loaded by now. A resumedFrom that is undefined means that the
 * draft was started by this visit.
 */
interface NewQuotationProps {
  draft: QuotationDraft;
  agency: AgencyContext;
  discard: ReactNode;
  opensOnPackages: boolean;
  resumedFrom: string | undefined;
  onStartOver: () => void;
}

function NewQuotation({ draft, agency, discard, opensOnPackages, resumedFrom, onStartOver }: NewQuotationProps) {
  const prefilling = useBuilder((state) => state.prefilling);
  // The prop counts only at mounting; after that the picker opens from the bar. A close is ignored
  // while a package is loading, since onClose then sets this to true again.
  const [isPicking, setIsPicking] = useState(opensOnPackages);
  const { busyId, pickPackage } = useSavedPackage(draft, agency, () => setIsPicking(false));
  const submit = useCreateSubmit(draft, agency);
  // Read once at mounting, so a create that fails while the screen is open doesn't change the
  // banner until the draft is taken up again.
  const [isInDoubt] = useState(() => mayBeStored(draft));

  // Only after the pre-fill: the offer must close before the departure that the enquiry brings.
  const validityDays = useQuotationRules().data?.defaultValidityDays;
  // Runs again whenever the draft changes, but stops as soon as it has a validity, so a day chosen
  // by hand is not replaced. It also waits for the agency's rule to be read.
  useEffect(() => {
    const day = defaultValidUntil(validityDays);
    if (prefilling || draft.validUntil || !day) return;
    // The check is repeated on the newest draft, which may have got a day since this render. The
    // default of 14 days is shortened where needed: for a departure in 12 days the offer ends
    // before that.
    draftWriter(draft).patch((now) => ({ validUntil: now.validUntil || validUntilFor(day, now, agency) }));
  }, [draft, agency, validityDays, prefilling]);

  // Read only for a resumed draft that answers an enquiry, to tell what the enquiry now says
  // otherwise. A fresh draft has just been filled from it.
  const { data: lead } = useLead(draft.leadId ?? '', !!resumedFrom && !!draft.leadId);

  // The pre-fill goes first, then the resumed draft, then the enquiry. With none of them this is
  // empty and no banner is shown. joined is given false or null for the parts that don't apply.
  const notice = prefilling
    ? 'Filling in what the enquiry already says…'
    : resumedFrom
      ? joined(
          [
            `Continuing your unfinished quotation from ${formatDateTime(resumedFrom)}.`,
            isInDoubt && IN_DOUBT,
            lead && enquiryNews(lead, draft),
          ],
          ' ',
        )
      : draft.leadId &&
        `Answers ${draft.leadRef ? `enquiry ${draft.leadRef}` : 'an enquiry'}. They are linked when you create this.`;

  // The picker lies beside the builder, not in its place, so the builder keeps its state while a
  // package is chosen.
  return (
    <>
      <BuilderScreen
        draft={draft}
        agency={agency}
        appBar={{
          ...BAR,
          trailing: (
            <>
              <IconButton icon="cube-outline" label="Start from a saved package" onPress={() => setIsPicking(true)} />
              {discard}
            </>
          ),
        }}
        banner={
          !!notice && (
            <BuilderBanner
              icon={resumedFrom && !prefilling ? 'time-outline' : 'chatbubbles-outline'}
              text={notice}
              action={resumedFrom ? { label: 'Start over', onPress: onStartOver } : null}
            />
          )
        }
        submit={submit}
      />
      {isPicking && (
        <SavedPackagePicker
          draft={draft}
          busyId={busyId}
          onPick={pickPackage}
          onClose={() => setIsPicking(busyId !== null)}
        />
      )}
    </>
  );
}
