import { ActSection } from '@/ui/act/ActSection';
import { ActSheet } from '@/ui/act/ActSheet';
import { Callout } from '@/ui/act/Callout';
import { Notice } from '@/ui/editor/Notice';
import { FieldButton } from '@/ui/fields/FieldButton';
import { TextField } from '@/ui/fields/TextField';
import type { QuotationRecord } from '../../data/QuotationRecord';
import { quotationMoney } from '../../data/quotationMoney';
import { useSettledQuotation } from '../../data/useSettledQuotation';
import { QuotationPending } from '../QuotationPending';
import { AcceptanceSections } from './AcceptanceSections';
import { ChecksSection } from './ChecksSection';
import type { ConvertFormProps } from './ConvertForm';
import { chosenTotal, conversionBlockReason, isConvertible } from './conversionRules';
import { DepositSection } from './DepositSection';
import { QuotationSummary } from './QuotationSummary';
import { ScheduleSection } from './ScheduleSection';
import { type CreatedBooking, useConversion } from './useConversion';

const WIN = { title: 'Mark as Won', label: 'Mark as Won & Create Booking', loadingLabel: 'Recording win…' };
const CONVERT = { title: 'Convert to Booking', label: 'Convert to Booking', loadingLabel: 'Converting…' };

/** Makes a booking of a quotation; of one that is still with the customer it records the acceptance in the same write. */
export function ConvertSheet({ quotationId, onClose }: { quotationId: string; onClose: () => void }) {
  const read = useSettledQuotation(quotationId);
  const quotation = read.detail?.quotation;
  const { act, form, change, checks, isChecking, created, convert, openBooking } = useConversion(
    quotationId,
    quotation,
    onClose,
  );

  if (created) {
    const open = () => openBooking(created.id);
    return (
      <ActSheet
        act={act}
        title="Booking created"
        closeLabel="Close"
        scrollKey="created"
        onClose={open}
        primary={{ label: `Open ${created.number || 'the booking'}`, onPress: open }}
      >
        <UnfinishedSteps created={created} />
      </ActSheet>
    );
  }
  if (!quotation || !form) {
    return (
      <ActSheet act={act} title={CONVERT.title} closeLabel="Close" onClose={onClose}>
        <QuotationPending {...read} />
      </ActSheet>
    );
  }

  const isSent = quotation.status === 'sent';
  const { title, ...button } = isSent ? WIN : CONVERT;
  const blockReason = conversionBlockReason(quotation, form, checks);
  const editing = { quotation, form, change };
  const bookingId = quotation.workflow?.linkedBookingId;
  const findings = (!!checks || isChecking) && <ChecksSection {...editing} checks={checks} />;
  return (
    <ActSheet
      // The booking may be this attempt's, whose answer was lost, or a colleague's: either way there is one.
      act={bookingId ? { ...act, error: null } : act}
      title={title}
      onClose={onClose}
      hint={blockReason ?? `Total ${quotationMoney(quotation, chosenTotal(quotation, form))}`}
      primary={
        bookingId
          ? { label: 'Open the booking', onPress: () => openBooking(bookingId) }
          : { ...button, disabled: blockReason !== null, onPress: convert }
      }
    >
      <StatusWarning quotation={quotation} />
      <QuotationSummary quotation={quotation} packageId={isSent ? null : form.packageId} />
      {isSent ? (
        <AcceptanceSections {...editing} disabled={act.busy}>
          {findings}
        </AcceptanceSections>
      ) : (
        findings
      )}
      <BookingDetails {...editing} />
      {/* Choosing a package fills both in, over whatever was typed before. */}
      {form.packageId !== null && (
        <>
          <ScheduleSection {...editing} />
          <DepositSection {...editing} />
        </>
      )}
    </ActSheet>
  );
}

function StatusWarning({ quotation }: { quotation: QuotationRecord }) {
  if (quotation.workflow?.linkedBookingId) {
    return <Callout tone="warning">This quotation has already been converted to a booking.</Callout>;
  }
  if (isConvertible(quotation)) return null;
  return (
    <Callout tone="warning">
      {quotation.status === 'expired'
        ? 'This quotation has expired. Extend its validity, then mark it as won.'
        : `Only Sent or Accepted quotations can be converted. Current status: ${quotation.status}`}
    </Callout>
  );
}

function BookingDetails({ quotation, form, change }: ConvertFormProps) {
  const quoted = quotation.tripDetails?.tripId;
  const helper = quoted
    ? `Leave blank to use ${quoted}, or the next free number if it has already been taken. Type a value only to file this trip under one of your own.`
    : 'Leave blank and the system issues the next free number.';
  return (
    <ActSection icon="briefcase-outline" title="Booking Details">
      <FieldButton
        label="Booking Number"
        value="Assigned automatically"
        helper="Issued by the system when the booking is created"
      />
      <TextField
        label="Trip ID (Optional)"
        helper={helper}
        autoCapitalize="characters"
        value={form.tripId}
        onChangeText={(tripId) => change({ tripId })}
      />
    </ActSection>
  );
}

const UnfinishedSteps = ({ created: { number, warnings } }: { created: CreatedBooking }) => (
  <Notice
    tone="warning"
    icon="checkmark-circle"
    title={`Booking ${number} was created.`}
    detail={
      warnings.length === 1
        ? 'One step did not complete, and still needs you:'
        : `${warnings.length} steps did not complete, and still need you:`
    }
    lines={warnings}
  />
);
