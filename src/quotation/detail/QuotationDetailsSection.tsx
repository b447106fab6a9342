import { formatDay } from '@/core/dates/formatDate';
import { formatDayOrDate } from '@/core/dates/formatDayOrDate';
import { useNow } from '@/core/dates/useNow';
import { toNumber } from '@/core/money/toNumber';
import { capitalised } from '@/core/text/capitalised';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import { RowGroup } from '@/ui/rows/RowGroup';
import type { RowTone } from '@/ui/rows/rowTone';
import { ValueRow } from '@/ui/rows/ValueRow';
import type { QuotationRecord } from '../data/QuotationRecord';
import { lastDayOf, statusTone, validityOf } from '../data/quotationStage';

const STATUS_SUMMARY: Readonly<Partial<Record<string, string>>> = {
  draft: 'Not sent to the customer yet',
  sent: 'With the customer',
  accepted: 'Accepted by the customer',
  converted: 'Converted to a booking',
  declined: 'Declined by the customer',
  expired: 'The offer has expired',
};

const ROW_TONE_OF: Readonly<Record<BadgeTone, RowTone>> = {
  danger: 'error',
  warning: 'warning',
  success: 'success',
  info: 'muted',
  accent: 'muted',
  neutral: 'muted',
};

function billedIn(currency: QuotationRecord['currency']): string | undefined {
  const { customerCurrency, baseCurrency, exchangeRate } = { ...currency };
  const rate = toNumber(exchangeRate);
  if (!customerCurrency || customerCurrency === baseCurrency || !rate) return undefined;
  return `Billed in ${customerCurrency} at 1 ${customerCurrency} = ${rate} ${baseCurrency ?? ''}`.trimEnd();
}

/** Number, state and terms of the document itself. */
export function QuotationDetailsSection({ quotation }: { quotation: QuotationRecord }) {
  const { metadata, currency } = quotation;
  const status = quotation.status || 'draft';
  const isTrade = metadata?.quotationType?.toLowerCase() === 'b2b';
  const { clockRunning, chip } = validityOf(quotation, useNow());
  return (
    <RowGroup title="Quotation details">
      {!!metadata?.quotationNumber && <ValueRow icon="tag" label="Quotation number" value={metadata.quotationNumber} />}
      <ValueRow
        icon="flag"
        label="Quotation status"
        value={capitalised(status)}
        supporting={STATUS_SUMMARY[status]}
        tone={ROW_TONE_OF[statusTone(status)]}
      />
      <ValueRow
        icon="work-outline"
        label="Quotation type"
        value={isTrade ? 'Trade partner (B2B)' : 'Direct customer (B2C)'}
        supporting={isTrade ? `Partner reference: ${metadata?.partnerReference || 'none'}` : undefined}
      />
      <ValueRow icon="event" label="Issue date" value={formatDayOrDate(metadata?.quotationDate)} />
      <ValueRow
        icon="hourglass-empty"
        label={clockRunning ? 'Valid until' : 'Offer was valid until'}
        value={formatDay(lastDayOf(quotation))}
        placeholder="No expiry date"
        supporting={clockRunning ? chip?.text : `No longer applies — this quotation is ${status}.`}
        tone={chip ? ROW_TONE_OF[chip.tone] : 'muted'}
      />
      <ValueRow icon="history" label="Revision" value={`Revision ${metadata?.revisionNumber || 1}`} />
      <ValueRow icon="payments" label="Currency" value={currency?.baseCurrency} supporting={billedIn(currency)} />
    </RowGroup>
  );
}
