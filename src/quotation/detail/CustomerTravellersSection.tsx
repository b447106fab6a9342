import { callUrl, emailUrl, whatsappUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { capitalised } from '@/core/text/capitalised';
import { plural } from '@/core/text/plural';
import { toNum } from '@/models/line/toNum';
import { PersonRow } from '@/ui/detail/PersonRow';
import { RowAct } from '@/ui/detail/RowAct';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';
import type { QuotationRecord, QuotationTraveller } from '../data/QuotationRecord';
import {
  namedNote,
  otherTravellers,
  type PartyCard,
  type PartyFact,
  partiesOf,
  travellerCategory,
} from '../data/quotationPeople';
import { travellerTotal } from '../data/quotationTexts';

type Contact = { icon: MaterialIconName; verb?: string; urlOf?: (value: string) => string | null };

const CONTACTS: Readonly<Record<PartyFact['kind'], Contact>> = {
  contact: { icon: 'person-outline' },
  email: { icon: 'mail', verb: 'Email', urlOf: emailUrl },
  phone: { icon: 'call', verb: 'Call', urlOf: callUrl },
  whatsapp: { icon: 'chat', verb: 'Message on WhatsApp', urlOf: whatsappUrl },
};

/** Who the quotation is for and who travels; a group for each party. */
export function CustomerTravellersSection({ quotation }: { quotation: QuotationRecord }) {
  const others = otherTravellers(quotation);
  return (
    <>
      {partiesOf(quotation).map((party) => (
        <RowGroup key={party.kind} title={party.kind}>
          <PersonRow name={party.name} kind={party.kind} />
          {party.facts.map((fact) => (
            <ContactRow key={fact.label} party={party} fact={fact} />
          ))}
        </RowGroup>
      ))}
      {others.length > 0 && (
        <RowGroup
          title={`Other travellers · ${others.length}`}
          footer={namedNote(others.length, travellerTotal(quotation))}
        >
          {others.map((traveller, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: travellers have no identity, and the rows keep no state.
            <TravellerRow key={index} traveller={traveller} />
          ))}
        </RowGroup>
      )}
    </>
  );
}

function ContactRow({ party, fact }: { party: PartyCard; fact: PartyFact }) {
  const { icon, verb, urlOf } = CONTACTS[fact.kind];
  const url = urlOf?.(fact.value);
  const value = fact.kind === 'phone' || fact.kind === 'whatsapp' ? formatPhoneNumber(fact.value) : fact.value;
  const row = { icon, label: fact.label, value, valueLines: 2 };
  if (!url) return <ValueRow {...row} />;
  return (
    <ValueRow
      {...row}
      accessibilityLabel={`${verb} ${party.name}, ${value}`}
      trailing={<RowAct icon={icon} />}
      onPress={() => openLink(url)}
    />
  );
}

function TravellerRow({ traveller }: { traveller: QuotationTraveller }) {
  const category = travellerCategory(traveller);
  const age = toNum(traveller.age);
  return (
    <ValueRow
      icon={category === 'adult' ? 'person-outline' : 'child-care'}
      label={capitalised(category)}
      value={traveller.fullName || traveller.name}
      placeholder="No name yet"
      supporting={age > 0 ? plural(age, 'year') : undefined}
    />
  );
}
