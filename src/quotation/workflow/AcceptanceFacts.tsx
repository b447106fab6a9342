/*
 * Shows two read-only cards around an acceptance: what was agreed, once there is one, and what is
 * on offer before that. Both build pairs of label and value and hand them to one private list that
 * skips empty values, so a condition can stand where a value is expected. AgreedFacts takes most
 * of its values from describeAcceptance, while OfferedFacts works from the quotation and its
 * packages as they are now.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { formatDate, formatDay } from '@/core/dates/formatDate';
import { formatRange } from '@/core/dates/formatRange';
import { joined } from '@/core/text/joined';
import { ActSection } from '@/ui/act/ActSection';
import { Fact } from '@/ui/detail/Fact';

import type { QuotationRecord } from '../data/QuotationRecord';
import { quotationMoney } from '../data/quotationMoney';
import { packageContents, packageName, packageTotal } from '../data/quotationPackages';
import { lastDayOf } from '../data/quotationStage';
import { quotationParty } from '../data/quotationTexts';
import type { PackageOptionForm } from '../document/PackageOption';
import { describeAcceptance } from './acceptanceRules';

/**
 * The label is also the React key, so it must be unique within one list.
 */
type FactLine = readonly [label: string, value: ReactNode];

/** A fact without a value is left out. */
const Facts = ({ lines }: { lines: readonly FactLine[] }) => (
  <View className="gap-2.5 rounded-2xl bg-surface-container p-4">
    {lines.map(
      ([label, value]) =>
        !!value && (
          <Fact key={label} label={label}>
            {value}
          </Fact>
        ),
    )}
  </View>
);

export function AgreedFacts({ quotation }: { quotation: QuotationRecord }) {
  // The total is compared with null further down because 0 is a valid amount and must still be
  // shown. The approval date falls back to a dash, which keeps its row in place when the date is
  // missing.
  const agreed = describeAcceptance(quotation);
  return (
    <ActSection icon="checkmark-circle-outline" title="What was agreed">
      <Facts
        lines={[
          ['Quotation', quotation.metadata?.quotationNumber],
          ['Approved on', formatDate(agreed.acceptedAt) || '—'],
          ['Package', agreed.packageName],
          ['Agreed total', agreed.totalAmount !== null && quotationMoney(quotation, agreed.totalAmount)],
          [
            'Confirmed via',
            agreed.channel && (agreed.online ? 'Accepted online on the customer link' : agreed.channel),
          ],
          ['Accepted by', agreed.acceptedByName],
          ['Note', agreed.note],
          ['Validity', agreed.expiredOverride && 'Accepted after the validity date'],
        ]}
      />
    </ActSection>
  );
}

export function OfferedFacts({ quotation }: { quotation: QuotationRecord }) {
  const { metadata, tripDetails, packageOptions } = quotation;
  // Set when there is exactly one package. With none or several, both the package and the total
  // rows drop out, since no single price is on offer yet; ApproveSheet then lets the user pick
  // among several.
  const only = packageOptions?.length === 1 ? packageOptions[0] : undefined;
  return (
    <ActSection icon="document-text-outline" title="What the customer is accepting">
      <Facts
        lines={[
          ['Quotation', metadata?.quotationNumber],
          ['Customer', quotationParty(quotation)],
          ['Travel dates', formatRange(tripDetails?.startDate, tripDetails?.endDate)],
          ['Valid until', formatDay(lastDayOf(quotation))],
          ['Package', only && <OnlyPackage key="package" option={only} />],
          ['Total', only && quotationMoney(quotation, packageTotal(only))],
        ]}
      />
    </ActSection>
  );
}

/**
 * Passes index 0 to packageName, which holds because this is shown only for a list of one.
 */
const OnlyPackage = ({ option }: { option: PackageOptionForm }) => (
  <>
    <Text className="type-body-md text-right font-medium text-on-surface">
      {joined([packageName(option, 0), option.isRecommended && 'Recommended'], ' · ')}
    </Text>
    <Text className="type-body-sm text-right text-caption">{packageContents(option) || 'Nothing added yet'}</Text>
  </>
);
