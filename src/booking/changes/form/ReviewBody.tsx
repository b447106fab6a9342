import { joined } from '@/core/text/joined';
import { ChipRow } from '@/ui/chips/ChipRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ToggleRow } from '@/ui/rows/ToggleRow';
import { ValueRow } from '@/ui/rows/ValueRow';

import type { AmendmentFinancials, AmendmentPreview } from '../amendment/AmendmentPreview';
import { EffectRows } from '../EffectRows';
import { type AmendmentForm, type ApplyFlags, type Intent, isServiceIntent } from './AmendmentForm';

export interface ReviewBodyProps {
  form: AmendmentForm;
  onApply: (flags: Partial<ApplyFlags>) => void;
  preview: AmendmentPreview;
  money: (amount: number) => string;
}

const VOUCHER_CHOICES = [
  { value: 'flag_stale', label: 'Mark out of date' },
  { value: 'reissue', label: 'Mark for reissue' },
  { value: 'none', label: 'Leave them' },
] as const;

const TELL_SUPPLIERS =
  'Nothing is sent to suppliers. Once this is applied, tell those who have confirmed, under Suppliers.';

/** What a change does not do by itself. */
const LEFT_TO_YOU: Partial<Record<Intent, string>> = {
  dates: TELL_SUPPLIERS,
  travellers: TELL_SUPPLIERS,
  remove: TELL_SUPPLIERS,
  grade: TELL_SUPPLIERS,
  supplier:
    'To exchange the hotel or cab, use Edit booking. Its price changes there, too: don’t charge the difference twice.',
};

/** What the service would make of a change, and the choice of what it may touch. */
export function ReviewBody({ form, onApply, preview, money }: ReviewBodyProps) {
  const blockers = preview.blockers ?? [];
  const warnings = preview.warnings ?? [];
  const effects = preview.effects ?? [];
  return (
    <>
      {blockers.length + warnings.length > 0 && (
        <RowGroup title="Before you confirm">
          {blockers.map(({ code, message }) => (
            <NoticeRow key={code} tone="error" icon="block" text={message} />
          ))}
          {warnings.map(({ code, message, blocking }) => (
            <NoticeRow
              key={code}
              tone={blocking ? 'error' : 'warning'}
              icon={blocking ? 'error-outline' : 'warning-amber'}
              text={message}
            />
          ))}
        </RowGroup>
      )}
      <RowGroup title="What will change on the trip" footer={LEFT_TO_YOU[form.intent]}>
        <EffectRows effects={effects} tense="would" />
        {effects.length === 0 && (
          <NoticeRow
            icon="info-outline"
            text="Nothing on the trip itself changes"
            supporting="This records money only."
          />
        )}
      </RowGroup>
      {preview.financials && <Bill figures={preview.financials} money={money} />}
      <SideEffects form={form} onApply={onApply} />
    </>
  );
}

function Bill({ figures, money }: Pick<ReviewBodyProps, 'money'> & { figures: AmendmentFinancials }) {
  const { isCredit, margin, refundAfter } = figures;
  const { primary, secondary } = figures.tax ?? {};
  const taxes = [primary, secondary?.rate ? secondary : null].map((tax) => tax && `${tax.label} ${tax.rate}%`);
  const isRefund = refundAfter > 0;
  return (
    <RowGroup title={isCredit ? 'What comes off the bill' : 'What goes on the bill'}>
      <ValueRow
        icon={isCredit ? 'trending-down' : 'trending-up'}
        label={isCredit ? 'Credit to the customer' : 'Charge to the customer'}
        value={money(Math.abs(figures.totalAmountWithTax))}
        supporting={joined([money(Math.abs(figures.totalSellingPrice)), ...taxes], ' + ')}
      />
      <ValueRow
        icon="savings"
        label="Your margin on it"
        value={money(margin)}
        supporting={`Cost ${money(Math.abs(figures.totalCostPrice))}`}
        tone={margin < 0 ? 'error' : 'muted'}
      />
      <ValueRow
        icon="receipt-long"
        label="Contract value"
        value={money(figures.contractAfter)}
        supporting={`was ${money(figures.contractBefore)}`}
      />
      <ValueRow
        icon={isRefund ? 'currency-exchange' : 'account-balance-wallet'}
        label={isRefund ? 'Refund owed' : 'Balance due'}
        value={money(isRefund ? refundAfter : figures.balanceAfter)}
        supporting={`${isRefund ? 'balance due ' : ''}was ${money(figures.balanceBefore)}`}
        tone={isRefund ? 'warning' : 'muted'}
      />
    </RowGroup>
  );
}

function SideEffects({ form, onApply }: Pick<ReviewBodyProps, 'form' | 'onApply'>) {
  const { apply, intent } = form;
  return (
    <RowGroup
      title="What it may touch"
      footer="The money is always recorded. These decide who else is affected — your choice is saved with the change."
    >
      {intent === 'dates' && (
        <ToggleRow
          icon="date-range"
          label="Move everything that hangs off the dates"
          supporting="Hotels, flights, itinerary days and unpaid instalment dates shift with the trip. Off only if you have re-contracted by hand."
          value={apply.shiftDependentDates}
          onChange={(shiftDependentDates) => onApply({ shiftDependentDates })}
        />
      )}
      {isServiceIntent(form) && form.serviceAction === 'add' && (
        <>
          <ToggleRow
            icon="playlist-add"
            label="Put it on the trip itself"
            supporting="A real line: the itinerary, trip readiness and the customer’s trip page show it."
            value={apply.addToItinerary}
            onChange={(isOn) =>
              onApply(isOn ? { addToItinerary: true } : { addToItinerary: false, createSupplierWorkOrder: false })
            }
          />
          <ToggleRow
            icon="storefront"
            label="Raise a supplier work order"
            supporting="It joins Suppliers, to be asked, confirmed and paid. Off for something you arrange yourself."
            value={apply.addToItinerary && apply.createSupplierWorkOrder}
            disabled={!apply.addToItinerary}
            onChange={(createSupplierWorkOrder) => onApply({ createSupplierWorkOrder })}
          />
        </>
      )}
      {intent === 'travellers' && (
        <ToggleRow
          icon="badge"
          label="Update the traveller list"
          supporting="The manifest suppliers and vouchers read from."
          value={apply.updateManifest}
          onChange={(updateManifest) => onApply({ updateManifest })}
        />
      )}
      <ChipRow
        icon="receipt"
        label="Vouchers already issued"
        options={VOUCHER_CHOICES}
        value={apply.reissueVouchers}
        onChange={(reissueVouchers) => onApply({ reissueVouchers })}
      />
    </RowGroup>
  );
}
