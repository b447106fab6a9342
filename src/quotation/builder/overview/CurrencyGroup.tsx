import { customerCurrencyOf } from '@/quotation/draft/draftTexts';
import type { DraftCurrency } from '@/quotation/draft/QuotationDraft';
import { buysAbroad } from '@/quotation/editors/stays/catalogue/PurchaseRateField';
import { RateRows } from '@/quotation/editors/trip/RateRows';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';
import type { GroupProps } from './OverviewSheet';
import { fieldIssue, groupIssues } from './overviewIssues';
import { PurchaseRateRow } from './PurchaseRateRow';

export function CurrencyGroup(props: GroupProps & { currency: DraftCurrency; base: string }) {
  const { currency, base, writer, errors, warnings, open } = props;
  const customer = customerCurrencyOf({ currency }, base);
  const change = (fields: Partial<DraftCurrency>) =>
    writer.patch((draft) => ({ currency: { ...draft.currency, ...fields } }));

  return (
    <RowGroup
      title="Currency"
      section="currency"
      onSectionLayout={props.onSectionLayout}
      {...groupIssues('currency', errors, warnings)}
    >
      <ValueRow
        icon="account-balance"
        label="Base currency"
        value={base}
        supporting="Your agency’s, from Settings. Prices are worked out in it."
      />
      <ValueRow
        icon="currency-exchange"
        label="Customer sees"
        value={customer}
        supporting={
          customer === base ? 'Your own currency — no conversion needed.' : `Prices are printed in ${customer}.`
        }
        onPress={() => open({ kind: 'currency' })}
      />
      {customer !== base && (
        <RateRows
          {...currency}
          record="quotation"
          base={base}
          customer={customer}
          error={fieldIssue(errors, 'exchangeRate')}
          onText={(field, text) => change({ [field]: text })}
          onLock={(lockedAt) => change({ locked: lockedAt !== null, lockedAt })}
        />
      )}
      {buysAbroad(currency.costCurrency, base) && (
        <PurchaseRateRow {...{ currency, base, writer }} error={fieldIssue(errors, 'purchaseRate')} />
      )}
    </RowGroup>
  );
}
