/*
 * Turns one quotation record into a card for the list, with a heading, facts, package lines and an
 * outcome. The texts are worked out first by helpers from the data folder and quotationCardTexts,
 * and the same values then feed both the visible parts and the spoken description, so the two stay
 * in step. Pressing the card opens the quotation's page, while menu requests go up through onSheet
 * together with the record.
 */
import { router } from 'expo-router';
import { Text } from 'react-native';
import { formatRange } from '@/core/dates/formatRange';
import { joined } from '@/core/text/joined';
import { Badge } from '@/ui/badges/Badge';
import { CardFacts, CardSignal } from '@/ui/card/CardFacts';
import { CardHead } from '@/ui/card/CardHead';
import { RecordCard } from '@/ui/card/RecordCard';
import type { OpenSheet } from '@/ui/card/RecordList';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { DashedDivider } from '@/ui/list/DashedDivider';
import { useTextLines } from '@/ui/rows/useTextLines';
import type { QuotationRecord } from '../data/QuotationRecord';
import { customerOf } from '../data/quotationPeople';
import { quotationStage } from '../data/quotationStage';
import { durationLine, partyLine, quotationParty, quotationTitle } from '../data/quotationTexts';
import { STAGE } from '../data/quotationVocabulary';
import type { QuotationSheetRequest } from '../menu/sheetFor';
import { useCardMenu } from '../menu/useCardMenu';
import { PackageLines } from './PackageLines';
import {
  type AttentionFlag,
  attentionFlag,
  cardPackages,
  customerPriceLine,
  outcomeLine,
  spokenPackage,
} from './quotationCardTexts';

/**
 * The Record type makes the compiler ask for an icon as soon as a flag gains another tone.
 */
const FLAG_ICONS: Record<AttentionFlag['tone'], MaterialIconName> = {
  danger: 'error-outline',
  warning: 'schedule',
  accent: 'visibility',
  neutral: 'hourglass-empty',
};

export interface QuotationCardProps {
  quotation: QuotationRecord;
  onSheet: OpenSheet<QuotationRecord, QuotationSheetRequest>;
}

export function QuotationCard({ quotation, onSheet }: QuotationCardProps) {
  // The menu knows just its request; the quotation is added here so that the list can open the
  // sheet for the right record.
  const menu = useCardMenu(quotation, (request) => onSheet(quotation, request));
  const outcomeLines = useTextLines(2);
  const { metadata, tripDetails, internalNotes } = quotation;
  const title = quotationTitle(quotation);
  const party = quotationParty(quotation);
  // Either sign is enough: a b2b type or a company name on the customer. It changes the avatar
  // from a circle to a square.
  const isBusiness = metadata?.quotationType === 'b2b' || !!customerOf(quotation)?.customerDetails?.companyName;
  const stage = STAGE[quotationStage(quotation)];
  // May be empty, in which case neither the signal nor its spoken text appears.
  const flag = attentionFlag(quotation);
  const dates = joined([formatRange(tripDetails?.startDate, tripDetails?.endDate), durationLine(quotation)], ' · ');
  const travellers = partyLine(quotation);
  // Compared with the title below, so that a quotation titled by its destinations does not show
  // them a second time as a fact.
  const destinations = joined(tripDetails?.destinations ?? []);
  // The spoken description goes through the whole list, while PackageLines draws the first three
  // and a count.
  const packages = cardPackages(quotation);
  const outcome = outcomeLine(quotation);

  return (
    <RecordCard
      name={title}
      spoken={[
        title,
        stage.label,
        party && `for ${party}`,
        flag?.text,
        dates,
        travellers,
        ...packages.map(spokenPackage),
      ]}
      hint="Opens the quotation"
      menu={menu}
      onPress={() => router.push(`/quotations/${quotation._id}`)}
    >
      <CardHead
        avatar={{ name: party, shape: isBusiness ? 'square' : 'circle' }}
        placeholder="description"
        title={title}
        subtitle={joined([party || 'No customer yet', metadata?.quotationNumber], ' · ')}
      >
        <Badge {...stage} align="center" />
        {flag && <CardSignal small {...flag} icon={{ material: FLAG_ICONS[flag.tone] }} />}
      </CardHead>
      <CardFacts
        facts={[
          { icon: { material: 'event' }, text: dates },
          { icon: { material: 'people-outline' }, text: travellers },
          { icon: { material: 'place' }, text: destinations !== title && destinations },
          { icon: { material: 'sticky-note-2' }, text: internalNotes?.plainText?.replace(/\s+/g, ' ').trim() },
        ]}
      />
      <DashedDivider />
      <PackageLines packages={packages} customerPrice={customerPriceLine(quotation)} />
      {!!outcome && (
        <Text numberOfLines={outcomeLines} className="type-body-sm text-caption">
          {outcome}
        </Text>
      )}
    </RecordCard>
  );
}
