/*
 * Lays out the overview of one lead: contact buttons, an optional next step, then the cards. The
 * user's rights and whether the status is open decide which actions appear. Actions leave by four
 * ways: reach for calls and messages with a link, onSheet for sheets, startQuotation for the
 * builder and move for a stage change. The cards get callbacks from here, except
 * QualificationSection, which does its own saving and moving.
 */
import { callUrl, emailUrl, whatsappUrl } from '@/core/contact/contactLinks';
import { formatDate } from '@/core/dates/formatDate';
import { timeAgoInSentence } from '@/core/dates/timeAgo';
import { joined } from '@/core/text/joined';
import type { Lead } from '@/records/leads/Lead';
import { type LeadNextStep, nextStep } from '@/records/leads/leadAdvice';
import { leadStatusMeta } from '@/records/leads/options/leadStatusMeta';
import type { LeadPermissions } from '@/records/leads/useLeadPermissions';
import { ActionButton } from '@/ui/chips/ActionButton';
import { ContactBar, ContactButton } from '@/ui/detail/ContactBar';
import { NextStepCard } from '@/ui/detail/NextStepCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';

import type { Reach } from '../../contact/useReachAndLog';
import type { LeadSheetRequest } from '../../LeadSheetRequest';
import { DOT, phoneOf } from '../../leadLines';
import { startQuotation } from '../startQuotation';
import { AttributionSection } from './AttributionSection';
import { ContactSection } from './ContactSection';
import { NextContactSection } from './NextContactSection';
import { QualificationSection } from './QualificationSection';
import { StandsSection } from './StandsSection';
import { useStageMove } from './useStageMove';

export interface LeadOverviewPageProps {
  lead: Lead;
  rights: LeadPermissions;
  reach: Reach;
  onSheet: (request: LeadSheetRequest) => void;
}

/**
 * Gives up to two lines: the id with the received date, then the time of the last update. Testing
 * a date before building its phrase keeps a missing one from leaving "received" or "Updated" with
 * nothing after it.
 */
function closingLine({ leadId, createdAt, updatedAt }: Lead): string {
  const received = joined([leadId, createdAt && `received ${formatDate(createdAt)}`], DOT);
  return joined([received, updatedAt && `Updated ${timeAgoInSentence(updatedAt)}`], '\n');
}

export function LeadOverviewPage({ lead, rights, reach, onSheet }: LeadOverviewPageProps) {
  // Serves the next step card. QualificationSection calls useStageMove itself and isn't handed
  // this isMoving.
  const { isMoving, move } = useStageMove(lead);
  const { open } = leadStatusMeta(lead.status);
  // Logging and scheduling need an open lead as well as the update right. Message needs the right
  // alone, so it stays on a closed lead.
  const canWork = rights.update && open;
  const phone = phoneOf(lead);
  // Null without the update right, which leaves the card out. The quote right goes in as well,
  // because a step can lead to a quotation.
  const step = rights.update ? nextStep(lead, { canQuote: rights.quote }) : null;

  // Tests act first: 'contact' opens the sheet, 'quote' starts a quotation, and another act moves
  // the lead if the step names a stage in to. With no such stage the press does nothing.
  const take = ({ act, to }: LeadNextStep) => {
    if (act === 'contact') onSheet({ kind: 'contact' });
    else if (act === 'quote') startQuotation(lead);
    else if (to) move(to);
  };

  return (
    <DetailPage footer={closingLine(lead)}>
      <ContactBar>
        <ContactButton way="call" link={callUrl(phone)} onPress={(link) => reach('phone', link)} />
        <ContactButton way="whatsapp" link={whatsappUrl(phone)} onPress={(link) => reach('whatsapp', link)} />
        <ContactButton way="email" link={emailUrl(lead.email)} onPress={(link) => reach('email', link)} />
        {rights.update && <ActionButton material="chat" label="Message" onPress={() => onSheet({ kind: 'message' })} />}
        {canWork && <ActionButton material="edit-note" label="Log" onPress={() => onSheet({ kind: 'contact' })} />}
      </ContactBar>
      {step && (
        <NextStepCard
          title={step.title}
          reason={step.reason}
          action={{
            label: isMoving ? 'Moving…' : step.label,
            icon: step.act === 'advance' ? 'arrow-forward' : undefined,
            disabled: isMoving,
            onPress: () => take(step),
          }}
        />
      )}
      <StandsSection lead={lead} />
      {open && <QualificationSection lead={lead} canEdit={rights.update} />}
      <ContactSection lead={lead} />
      <AttributionSection lead={lead} canAssign={rights.assign} onAssign={() => onSheet({ kind: 'assign' })} />
      <NextContactSection lead={lead} onSchedule={canWork ? () => onSheet({ kind: 'followup' }) : undefined} />
    </DetailPage>
  );
}
