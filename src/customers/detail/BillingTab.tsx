/*
 * Lists how a customer is billed, as one card of facts. Currency, contact preference and billing
 * address show for everyone; credit limit, payment terms and commission only for a business, and
 * the subtitle follows the same split. The credit limit is written in the currency shown in the
 * first row, and hints tell when the customer has no currency of their own.
 */
import { formatMoney } from '@/core/money/formatMoney';
import type { Customer } from '@/records/customers/Customer';
import { PREFERRED_COMMUNICATION } from '@/records/customers/customerOptions';
import {
  amountCurrency,
  commissionLabel,
  creditLimitOf,
  formatAddress,
  isBusiness,
  paymentTermsLabel,
} from '@/records/customers/customerTexts';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';

export function BillingTab({ customer, currency }: { customer: Customer; currency: string }) {
  const business = isBusiness(customer);
  const theirCurrency = amountCurrency(customer, currency);
  // Goes by the customer's own field, not by comparing codes. A customer set to INR under a base
  // currency of INR gives false, so no hint claims that their currency is missing.
  const isInBase = !customer.defaultCurrency;
  // Null means that there is no limit. The hint below tests for null and not for a falsy value, so
  // a limit of 0 would still be given its currency hint.
  const limit = creditLimitOf(customer);
  return (
    <DetailPage>
      <OverviewCard
        title="Billing"
        subtitle={
          business
            ? 'Currency, commercial terms and where invoices are sent'
            : 'Currency, contact preference and where invoices are sent'
        }
      >
        <FactRow
          icon="cash-outline"
          label="Default currency"
          value={theirCurrency}
          hint={isInBase && 'Your base currency — no customer currency set'}
        />
        <FactRow
          icon="chatbubbles-outline"
          label="Preferred communication"
          value={PREFERRED_COMMUNICATION[customer.preferredCommunication ?? '']}
        />
        {business && (
          <>
            <FactRow
              icon="wallet-outline"
              label="Credit limit"
              value={formatMoney(limit, theirCurrency)}
              placeholder="No limit set"
              hint={limit !== null && isInBase && 'In your base currency — no customer currency set'}
            />
            <FactRow icon="calendar-outline" label="Payment terms" value={paymentTermsLabel(customer)} />
            <FactRow
              icon="pricetag-outline"
              label="Commission"
              value={commissionLabel(customer.customerDetails?.commissionRate)}
              hint="New quotations start with it. Each package can have its own."
            />
          </>
        )}
        <FactRow
          icon="receipt-outline"
          label="Billing address"
          value={formatAddress(customer.billingAddress)}
          placeholder="Not recorded"
        />
      </OverviewCard>
    </DetailPage>
  );
}
