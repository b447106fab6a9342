import { Text, View } from 'react-native';
import { formatRange } from '@/core/dates/formatRange';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import { ActSection } from '@/ui/act/ActSection';
import { Badge } from '@/ui/badges/Badge';
import { Fact } from '@/ui/detail/Fact';
import { Icon, type IconName } from '@/ui/icons/Icon';

import type { QuotationRecord } from '../../data/QuotationRecord';
import { packageName } from '../../data/quotationPackages';
import { quotationStage } from '../../data/quotationStage';
import { quotationParty, quotationTitle, travellerTotal } from '../../data/quotationTexts';
import { STAGE } from '../../data/quotationVocabulary';
import { type PackageId, packageWithId } from '../acceptanceRules';

/** "3 pax (2A 1C)". */
function paxLine(quotation: QuotationRecord): string {
  const { adults, children, infants } = { ...quotation.tripDetails?.travellerCount };
  const groups = joined([!!adults && `${adults}A`, !!children && `${children}C`, !!infants && `${infants}I`], ' ');
  return `${travellerTotal(quotation)} pax${groups && ` (${groups})`}`;
}

export interface QuotationSummaryProps {
  quotation: QuotationRecord;
  /** The package that is booked, where the sheet doesn't ask for it. */
  packageId: PackageId | null;
}

export function QuotationSummary({ quotation, packageId }: QuotationSummaryProps) {
  const { metadata, tripDetails, packageOptions } = quotation;
  const booked = packageWithId(quotation, packageId);
  const { label, tone } = STAGE[quotationStage(quotation)];
  const dates = formatRange(tripDetails?.startDate, tripDetails?.endDate);
  return (
    <ActSection icon="document-text-outline" title="Quotation Summary">
      <View className="gap-2.5 rounded-2xl bg-surface-container p-4">
        <View className="flex-row gap-3">
          <View className="flex-1">
            <Text className="type-title-md text-on-surface">{quotationTitle(quotation)}</Text>
            <Text className="type-body-sm text-caption">{metadata?.quotationNumber}</Text>
          </View>
          <Badge label={label.toUpperCase()} tone={tone} />
        </View>
        <SummaryItem
          icon="cube-outline"
          label="Package"
          value={booked ? packageName(booked, packageOptions?.indexOf(booked) ?? 0) : ''}
        />
        <SummaryItem icon="person-outline" label="Customer" value={quotationParty(quotation) || 'N/A'} />
        <SummaryItem icon="calendar-outline" label="Travel Dates" value={dates || 'N/A'} />
        <SummaryItem icon="people-outline" label="Travellers" value={paxLine(quotation)} />
        <SummaryItem icon="location-outline" label="Destinations" value={joined(tripDetails?.destinations ?? [])} />
      </View>
    </ActSection>
  );
}

function SummaryItem({ icon, label, value }: { icon: IconName; label: string; value: string }) {
  const { caption } = useTheme();
  if (!value) return null;
  return (
    <View className="flex-row gap-2">
      <View className="pt-0.5">
        <Icon name={icon} size={16} color={caption} />
      </View>
      <View className="flex-1">
        <Fact label={label}>{value}</Fact>
      </View>
    </View>
  );
}
