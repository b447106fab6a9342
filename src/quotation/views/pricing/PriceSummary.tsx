/*
 * Lays out the bill from the selling subtotal down to the total, one line for each adjustment that
 * applies. Nothing is added up here: each amount, the total included, is printed as `figures`
 * holds it, so the lines agree only as far as those figures do. The taxes fold into a single line
 * that opens to show its parts.
 */
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';

import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { BillLine } from '@/ui/bill/BillLine';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { DashedDivider } from '@/ui/list/DashedDivider';
import { RowPanel } from '@/ui/rows/RowPanel';

import { dotted } from '../lines/dotted';
import { type MoneyText, signedMoney } from '../lines/lineMoney';
import { Disclosure } from './Disclosure';
import type { PricingFigures, Tax, TaxFigures } from './PricingFigures';

/**
 * `money` formats the amounts, while `currency` is needed only for the wording of the rounding
 * line.
 */
export interface PriceSummaryProps {
  figures: PricingFigures;
  money: MoneyText;
  currency: string;
  /** What a screen reader calls the total. */
  totalLabel: string;
}

/** From the selling subtotal to the total. */
export function PriceSummary({ figures, money, currency, totalLabel }: PriceSummaryProps) {
  const { success } = useTheme();
  // The nullable figures here each stand for a line that is left out when null. `discount.amount`
  // is kept positive and negated for display, so 100 is passed to `signedMoney` as -100. The
  // supplement is listed for information, and its note says that the total does not hold it.
  // Amendment revenue and rounding are tested against 0 and not for being positive, because either
  // can lower the price and must show then too.
  const { components, discount, supplement, amendments, tax, beforeTcs, rounding } = figures;
  // The amendments have a line of their own.
  const sold = components.filter(({ key }) => key !== 'amendments');
  return (
    <RowPanel className="gap-3">
      <BillLine
        label="Selling subtotal"
        note={`${plural(sold.length, 'component')}, before tax`}
        amount={money(figures.subtotalBeforeDiscount)}
      />
      {discount && (
        <BillLine
          leading={<MaterialIcon name="sell" size={16} color={success} />}
          label={discount.reason || 'Discount'}
          note={dotted(discount.reason && 'Discount', discount.kind)}
          amount={signedMoney(-discount.amount, money)}
          tone="success"
          alsoToned="label"
        />
      )}
      {supplement && (
        <BillLine
          label="Single supplement"
          note={dotted(supplement.note, 'not in the total')}
          amount={signedMoney(supplement.amount, money)}
          tone="quiet"
        />
      )}
      {amendments && amendments.revenue !== 0 && (
        <BillLine
          label="Amendment charges"
          note={`${plural(amendments.count, 'approved change')}, before tax`}
          amount={signedMoney(amendments.revenue, money)}
        />
      )}
      {tax.shown && <Taxes tax={tax} money={money} />}
      {beforeTcs && (
        <BillLine
          label={`Before ${beforeTcs.label}`}
          note={beforeTcs.isBase ? 'the base the levy is taken on' : null}
          amount={money(beforeTcs.amount)}
          tone="quiet"
        />
      )}
      {rounding !== 0 && (
        <BillLine label="Rounding" note={`to a whole ${currency}`} amount={signedMoney(rounding, money)} tone="quiet" />
      )}
      <DashedDivider />
      <BillLine kind="total" label="Total" spokenLabel={totalLabel} amount={money(figures.totalAmount)} />
    </RowPanel>
  );
}

/**
 * One line for all taxes, closed at first. The open state lives here, so it is lost when
 * `tax.shown` turns false and the component unmounts.
 */
function Taxes({ tax, money }: { tax: TaxFigures; money: MoneyText }) {
  const [open, setOpen] = useState(false);
  // Formatted once, so that the visible amount and the one in the spoken label can't differ.
  const total = signedMoney(tax.total, money);
  // Turns a tax into the label and amount of a bill line. `rate` is printed as it stands, so it
  // must be 5 and not 0.05 to read as 5%. The notes are added by the caller, as only some taxes
  // have one.
  const lineOf = ({ label, rate, amount }: Tax) => ({ label: `${label} at ${rate}%`, amount: money(amount) });
  // The button's `aria-label` replaces the texts within it, so it joins the heading, the note and
  // the total. Once open, the main tax comes first with its parts by component under it, then the
  // levy with its reason, the tax on amendments if above zero, and the others. One of the others
  // with a rate of 0 shows its description without a percentage.
  return (
    <View className="gap-1">
      <Pressable
        role="button"
        aria-label={joined(['Taxes and levies', tax.note, total])}
        aria-expanded={open}
        accessibilityHint={open ? 'Hides the taxes’ parts' : 'Shows what the taxes are made of'}
        className="-mx-2 -my-1 min-h-11 flex-row flex-wrap gap-x-4 rounded-lg px-2 py-1 active:bg-surface-container-high"
        onPress={() => setOpen(!open)}
      >
        <View className="min-w-[50%] flex-1">
          <View className="flex-row items-center gap-1">
            <Text className="type-body-md shrink text-on-surface">Taxes and levies</Text>
            <Disclosure open={open} />
          </View>
          {!!tax.note && <Text className="type-body-sm text-caption">{tax.note}</Text>}
        </View>
        <Text className="type-body-md ml-auto text-on-surface tabular-nums">{total}</Text>
      </Pressable>
      {open && (
        <View className="mt-1 gap-2 rounded-xl bg-surface-container p-3">
          {tax.gst && <BillLine {...lineOf(tax.gst)} tone="quiet" />}
          {tax.gstBreakdown.map((part) => (
            <BillLine key={part.key} kind="part" {...lineOf(part)} />
          ))}
          {tax.tcs && <BillLine {...lineOf(tax.tcs)} note={tax.tcs.reason} tone="quiet" />}
          {tax.amendments > 0 && (
            <BillLine label="Tax on amendment charges" amount={money(tax.amendments)} tone="quiet" />
          )}
          {tax.others.map(({ name, rate, amount, description }, index) => (
            <BillLine
              // biome-ignore lint/suspicious/noArrayIndexKey: two taxes may have one name, and the lines keep no state.
              key={index}
              label={name}
              note={dotted(rate > 0 && `${rate}%`, description)}
              amount={money(amount)}
              tone="quiet"
            />
          ))}
        </View>
      )}
    </View>
  );
}
