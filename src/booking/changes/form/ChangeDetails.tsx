import { ChipRow } from '@/ui/chips/ChipRow';
import { DayRow } from '@/ui/date/DayRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { StartRow } from '@/ui/rows/StartRow';
import { ToggleRow } from '@/ui/rows/ToggleRow';

import { isServiceIntent } from './AmendmentForm';
import { type ChangeFields, groupErrors } from './ChangeFields';
import { suggestDescription } from './changeTexts';
import { DatesGroup } from './DatesGroup';
import { MoneyGroup } from './MoneyGroup';
import { ServiceGroup } from './ServiceGroup';
import { TravellersGroup } from './TravellersGroup';

const OTHER_KINDS = [
  { value: 'other', label: 'A fee or a credit' },
  { value: 'emergency_expense', label: 'Emergency expense' },
] as const;

const SOURCES = [
  { value: 'customer', label: 'Customer' },
  { value: 'agent', label: 'Us' },
  { value: 'supplier', label: 'Supplier' },
] as const;

const NOTICE_MODES = [
  { value: 'none', label: 'Don’t tell them' },
  { value: 'inform', label: 'Let them know' },
  { value: 'request_acceptance', label: 'Ask them to accept' },
] as const;

/** The second step of a new change: what becomes of the trip, why, for whom and at what price. */
export function ChangeDetails({ currency, ...fields }: ChangeFields & { currency: string }) {
  const { form, edit } = fields;
  return (
    <>
      {form.intent === 'dates' && <DatesGroup {...fields} />}
      {form.intent === 'travellers' && <TravellersGroup {...fields} />}
      {isServiceIntent(form) && <ServiceGroup {...fields} />}
      {form.intent === 'other' && (
        <RowGroup title="The charge">
          <ChipRow
            icon="receipt-long"
            label="What it is"
            options={OTHER_KINDS}
            value={form.otherKind}
            onChange={(otherKind) => edit({ otherKind })}
          />
        </RowGroup>
      )}
      <WhatAndWhy {...fields} />
      <WhoAsked {...fields} />
      <MoneyGroup {...fields} currency={currency} />
      <SignOff {...fields} />
    </>
  );
}

function WhatAndWhy({ form, errors, edit, trip }: ChangeFields) {
  const draft = suggestDescription(form, trip);
  return (
    <RowGroup title="What and why" errors={groupErrors(errors.description ?? errors.reason)}>
      {!!draft && draft !== form.description && (
        <StartRow
          gold
          icon="auto-awesome"
          title={`Use “${draft}”`}
          hint="Drafted from what you entered"
          onPress={() => edit({ description: draft })}
        />
      )}
      <InputRow
        icon="edit-note"
        label="What changed"
        placeholder="In words the customer would recognise"
        minInputHeight={48}
        value={form.description}
        onChangeText={(description) => edit({ description })}
      />
      <InputRow
        icon="help-outline"
        label="Why"
        placeholder="e.g. Customer’s flight was rescheduled"
        minInputHeight={48}
        value={form.reason}
        onChangeText={(reason) => edit({ reason })}
      />
      <DayRow
        icon="event"
        label="Takes effect"
        value={form.effectiveDate}
        onChange={(effectiveDate) => edit({ effectiveDate })}
      />
    </RowGroup>
  );
}

const WhoAsked = ({ form, errors, edit }: ChangeFields) => (
  <RowGroup title="Who asked" errors={groupErrors(errors.requester)}>
    <ChipRow
      icon="record-voice-over"
      label="Requested by"
      options={SOURCES}
      value={form.source}
      onChange={(source) => edit({ source })}
    />
    {form.source === 'customer' && (
      <>
        <InputRow
          icon="person-outline"
          label="Their name"
          value={form.requesterName}
          onChangeText={(requesterName) => edit({ requesterName })}
        />
        <InputRow
          icon="contact-phone"
          label="Phone or email (optional)"
          autoCapitalize="none"
          value={form.requesterContact}
          onChangeText={(requesterContact) => edit({ requesterContact })}
        />
      </>
    )}
  </RowGroup>
);

const SignOff = ({ form, edit }: ChangeFields) => (
  <RowGroup
    title="Sign-off and the customer"
    footer={
      form.noticeMode === 'none'
        ? 'Nothing is sent. Recorded as your decision.'
        : 'Nothing is sent when you save — you read the notice and send it from the change.'
    }
  >
    <ToggleRow
      icon="verified-user"
      label="Needs a manager’s approval"
      supporting={
        form.approvalRequired
          ? 'Waits for approval before it touches the booking, unless it is under your agency’s limit.'
          : 'Applied as soon as you confirm. Credits may still need approval under your policy.'
      }
      value={form.approvalRequired}
      onChange={(approvalRequired) => edit({ approvalRequired })}
    />
    <ChipRow
      icon="mark-email-unread"
      label="Telling the customer"
      options={NOTICE_MODES}
      value={form.noticeMode}
      onChange={(noticeMode) => edit({ noticeMode })}
    />
  </RowGroup>
);
