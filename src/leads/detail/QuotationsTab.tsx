/*
 * Lists the quotations made for an enquiry and offers to start another, blank or from a saved
 * package. With none recorded, an empty state takes the place of the card and holds the same two
 * actions. Each row leads to its quotation by id and shows its amount in the lead's currency. The
 * row also moves its price to suit large text.
 */
import { Text, View } from 'react-native';
import { formatDate } from '@/core/dates/formatDate';
import { formatMoney } from '@/core/money/formatMoney';
import { toNumber } from '@/core/money/toNumber';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { entriesOf } from '@/models/line/entriesOf';
import type { Lead, LeadQuotation } from '@/records/leads/Lead';
import { leadStatusMeta } from '@/records/leads/options/leadStatusMeta';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { Button } from '@/ui/buttons/Button';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { Icon } from '@/ui/icons/Icon';
import { PickerRow } from '@/ui/picker/PickerRow';
import { useLargeText } from '@/ui/rows/useLargeText';

import { startQuotation } from './startQuotation';

export function QuotationsTab({ lead, canQuote }: { lead: Lead; canQuote: boolean }) {
  const quotations = entriesOf(lead.quotations);
  // Both ways of starting are shared by the empty state and the buttons under the list, and differ
  // only in the second argument.
  const startBlank = () => startQuotation(lead);
  const startFromPackage = () => startQuotation(lead, 'package');

  // In the empty state canQuote alone decides whether the buttons show; under a filled list the
  // lead's stage must be open as well.
  if (quotations.length === 0) {
    return (
      <EmptyTab
        icon={{ ion: 'document-text-outline' }}
        title="No quotation yet"
        hint="Build one from this enquiry — the destination, dates, party and budget carry across."
      >
        {canQuote && (
          <View className="gap-2">
            <Button label="Create quotation" onPress={startBlank} />
            <Button variant="text" label="From a saved package" onPress={startFromPackage} />
          </View>
        )}
      </EmptyTab>
    );
  }
  // A quotation without a reference is named by its place, counted from one: the second row, at
  // place 1, reads 'Quotation 2'. The place also stands in as the key where there is no id. The
  // currency is the lead's, or INR if it has none.
  return (
    <DetailPage>
      <OverviewCard
        title="Quotations"
        subtitle="What has been sent against this enquiry"
        trailing={<Text className="type-body-sm text-caption">{plural(quotations.length, 'quotation')}</Text>}
      >
        {quotations.map((quotation, place) => (
          <QuotationRow
            key={quotation.quotationId ?? place}
            quotation={quotation}
            title={quotation.quotationRef || `Quotation ${place + 1}`}
            currency={lead.currency || 'INR'}
          />
        ))}
      </OverviewCard>
      {canQuote && leadStatusMeta(lead.status).open && (
        <View className="flex-row flex-wrap gap-3">
          <Button variant="outlined" className="grow" label="New quotation" onPress={startBlank} />
          <Button variant="outlined" className="grow" label="From a package" onPress={startFromPackage} />
        </View>
      )}
    </DetailPage>
  );
}

/**
 * A row without a quotation id is still listed but disabled, since there is no route to open. The
 * check on id inside onPress also narrows its type for the route.
 */
function QuotationRow({ quotation, title, currency }: { quotation: LeadQuotation; title: string; currency: string }) {
  const { caption } = useTheme();
  const openRoute = useOpenRoute();
  const isLarge = useLargeText();
  const { quotationId: id, isAccepted, sentAt } = quotation;
  const amount = toNumber(quotation.amount);
  // An amount of 0 counts as no price. The row then shows a dash, while the spoken label gets the
  // empty text, so no dash is read out.
  const price = amount ? formatMoney(amount, currency) : '';
  const sent = sentAt ? `Sent ${formatDate(sentAt)}` : 'Not sent yet';
  // Built once and placed once: beside the chevron at normal text size, or below the details when
  // the text is large, where it would crowd the title.
  const total = <Text className="type-title-sm text-on-surface">{price || '—'}</Text>;
  return (
    <PickerRow
      icon="document-text-outline"
      title={title}
      detail={sent}
      a11yLabel={joined([title, isAccepted && 'Accepted', sent, price])}
      disabled={!id}
      trailing={
        <View className="flex-row items-center gap-1">
          {!isLarge && total}
          <Icon name="chevron-forward" size={18} color={caption} />
        </View>
      }
      onPress={() => id && openRoute(`/quotations/${id}`)}
    >
      {isLarge && total}
      {!!isAccepted && (
        <View className="items-start">
          <ToneBadge size="sm" tone="success" icon="checkmark" label="Accepted" />
        </View>
      )}
    </PickerRow>
  );
}
