import { Text, View } from 'react-native';
import { toNumber } from '@/core/money/toNumber';
import { joined } from '@/core/text/joined';
import { namedNote } from '@/quotation/data/quotationPeople';
import { describeParty } from '@/quotation/data/quotationTexts';
import type { Booking, BookingPassenger } from '@/records/bookings/Booking';
import { resolvePartyCounts } from '@/records/bookings/resolvePartyCounts';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { ContactFact, type ContactFactProps } from '@/ui/detail/ContactFact';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { PersonBlock } from '@/ui/detail/PersonBlock';
import { SubHead } from '@/ui/detail/SubHead';
import type { IconName } from '@/ui/icons/Icon';
import { bookingParties, type PartyEntry, type PartyFactKind, splitLead, travellerMeta } from './bookingPeople';
import { codeWords } from './bookingWords';

const ICONS: Readonly<Record<Exclude<PartyFactKind, ContactFactProps['way']>, IconName>> = {
  contact: 'person-outline',
  nationality: 'flag-outline',
  passport: 'id-card-outline',
};

const AGE_TONES: Readonly<Partial<Record<string, BadgeTone>>> = { adult: 'info', child: 'warning', infant: 'danger' };

const Divider = () => <View className="h-px bg-outline-variant" />;

export function CustomerTravellersSection({ booking }: { booking: Booking }) {
  const parties = bookingParties(booking);
  const { others } = splitLead(booking);
  const { parts, total } = describeParty(resolvePartyCounts(booking));
  if (parties.length === 0 && others.length === 0) return null;
  return (
    <OverviewCard
      title="Customer & travellers"
      subtitle={joined(['Who this is for, and who is going', parts.join(' · ')], ' — ')}
    >
      {parties.map((party, index) => (
        <Party key={party.kind} party={party} divided={index > 0} />
      ))}
      {others.length > 0 && parties.length > 0 && <Divider />}
      {others.length > 0 && (
        <SubHead hint={namedNote(others.length, total)}>{`Additional travellers (${others.length})`}</SubHead>
      )}
      {others.map((passenger, index) => (
        <Traveller key={passenger._id ?? index} passenger={passenger} number={index + 1} />
      ))}
    </OverviewCard>
  );
}

const Party = ({ party: { name, kind, facts }, divided }: { party: PartyEntry; divided: boolean }) => (
  <PersonBlock name={name} kind={kind} divided={divided}>
    {facts.map(({ kind, ...fact }) =>
      kind === 'email' || kind === 'phone' || kind === 'whatsapp' ? (
        <ContactFact key={kind} way={kind} {...fact} />
      ) : (
        <FactRow key={kind} icon={ICONS[kind]} {...fact} />
      ),
    )}
  </PersonBlock>
);

function Traveller({ passenger, number }: { passenger: BookingPassenger; number: number }) {
  const { title, fullName, age, ageCategory } = passenger;
  const category = (ageCategory || 'adult').toLowerCase();
  const detail = joined([toNumber(age) !== null && `${age} yrs`, travellerMeta(passenger)], ' · ');
  return (
    <View className="flex-row items-center gap-3">
      <View className="min-h-8 min-w-8 items-center justify-center rounded-full bg-surface-container-high px-1">
        <Text className="type-label-lg text-on-surface-variant">{number}</Text>
      </View>
      <View className="flex-1">
        <Text className="type-body-lg text-on-surface">
          {joined([title && `${title.replace(/\.$/, '')}.`, fullName || `Traveller ${number}`], ' ')}
        </Text>
        {!!detail && <Text className="type-body-sm text-caption">{detail}</Text>}
      </View>
      <View>
        <ToneBadge size="sm" label={codeWords(category)} tone={AGE_TONES[category] ?? 'neutral'} />
      </View>
    </View>
  );
}
