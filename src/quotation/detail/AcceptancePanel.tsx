/*
 * Shows how an acceptance came about, from the evidence in the quotation's workflow. The method
 * decides the wording, icon and colours together, and the price, expiry badge and note appear only
 * where there is something to show. The panel does not check that there is evidence:
 * `CustomerActivitySection` renders it only where a method is on record.
 */
import { Text, View } from 'react-native';

import { formatDateTime } from '@/core/dates/formatDate';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { Icon } from '@/ui/icons/Icon';
import type { QuotationRecord } from '../data/QuotationRecord';
import { agreedAmount } from '../data/quotationPackages';
import { ACCEPT_CHANNEL } from '../data/quotationVocabulary';

/** The evidence that the customer accepted, and at what price. */
export function AcceptancePanel({ quotation }: { quotation: QuotationRecord }) {
  const { onSuccessContainer, onSurfaceVariant } = useTheme();
  // Spreading an undefined workflow gives an empty object, so the destructuring cannot throw.
  const { acceptanceEvidence: evidence, acceptedAt } = { ...quotation.workflow };
  const amount = agreedAmount(quotation);
  // The amount comes from `agreedAmount`, the snapshot adds only currency and package name.
  // Without a currency there, the quotation's base currency is used, then INR.
  const { currency, packageName } = { ...evidence?.priceSnapshot };
  const channel = evidence?.channel;
  // Any other method, or none, reads as recorded by an agent.
  const isOnline = evidence?.method === 'customer_online';
  const text = isOnline ? 'text-on-success-container' : 'text-on-surface-variant';
  // The channel `online` reads "via Online (customer link)"; a code without a label, say `fax`,
  // reads "via fax".
  const told = [
    evidence?.acceptedByName,
    channel && `via ${ACCEPT_CHANNEL[channel] ?? channel}`,
    formatDateTime(acceptedAt),
  ];
  return (
    <View className={`flex-row gap-3 rounded-2xl p-3 ${isOnline ? 'bg-success-container' : 'bg-surface-container'}`}>
      <Icon
        name={isOnline ? 'shield-checkmark' : 'person-circle-outline'}
        size={22}
        color={isOnline ? onSuccessContainer : onSurfaceVariant}
      />
      <View className="flex-1 gap-1">
        <Text className={`type-title-sm ${isOnline ? text : 'text-on-surface'}`}>
          {isOnline ? 'Accepted online by the customer' : 'Acceptance recorded by agent'}
        </Text>
        <Text className={`type-body-sm ${text}`}>{joined(told, ' · ')}</Text>
        {amount !== null && (
          <Text className={`type-body-sm ${text}`}>
            Agreed price{' '}
            <Text className="font-semibold">
              {formatMoney(amount, currency || quotation.currency?.baseCurrency || 'INR')}
            </Text>
            {!!packageName && ` (${packageName})`}
          </Text>
        )}
        {!!evidence?.expiredOverride && <ToneBadge label="Accepted after expiry" tone="warning" size="sm" />}
        {!!evidence?.note && <Text className={`type-body-sm font-italic ${text}`}>{`“${evidence.note}”`}</Text>}
      </View>
    </View>
  );
}
