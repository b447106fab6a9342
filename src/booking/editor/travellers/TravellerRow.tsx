import { Keyboard, Pressable, Text } from 'react-native';

import type { FormPassenger } from '@/records/bookings/form/BookingForm';
import { RowBody } from '@/ui/rows/RowBody';
import { RowLeadingIcon } from '@/ui/rows/RowLeadingIcon';
import { ROW_FRAME } from '@/ui/rows/rowFrame';
import { type RowTone, TONE_TEXT } from '@/ui/rows/rowTone';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';

import { type PassportFinding, passportExpiryWarning } from './bookingTravellers';
import { AGE_CATEGORY_LABEL, VISA_CLEARED, visaStatusLabel } from './travellerOptions';

export interface TravellerRowProps {
  index: number;
  passenger: FormPassenger;
  tripEnd: string | null;
  onPress: () => void;
}

function factsOf(passenger: FormPassenger, finding?: PassportFinding): { text: string; tone: RowTone }[] {
  const { ageCategory, age, nationality, passportNumber, visaRequired, visaStatus, withdrawn } = passenger;
  const type = AGE_CATEGORY_LABEL[ageCategory] ?? 'Adult';
  const visa = `Visa ${visaStatusLabel(visaStatus)?.toLowerCase() ?? 'pending'}`;
  const fact = (text: string | false | null | undefined, tone: RowTone = 'muted') => (text ? [{ text, tone }] : []);
  return [
    // Says why the party above counts one less than there are rows.
    ...fact(withdrawn && 'Withdrawn', 'warning'),
    ...fact(String(age ?? '') ? `${type}, ${age}` : type),
    ...fact(nationality),
    ...fact(passportNumber && 'Passport on file'),
    ...fact(visaRequired && visa, VISA_CLEARED.includes(visaStatus) ? 'success' : 'warning'),
    ...fact(finding && 'Passport expiry', finding?.severity),
  ];
}

export function TravellerRow({ index, passenger, tripEnd, onPress }: TravellerRowProps) {
  const surface = useRowSurface();
  const lines = useTextLines(1);
  const isLead = passenger.isLeadTraveller;
  const role = isLead ? 'Lead traveller' : `Traveller ${index + 1}`;
  const name = passenger.fullName.trim();
  const finding = passportExpiryWarning(passenger.passportExpiry, tripEnd);
  const facts = factsOf(passenger, finding);
  const leadTone = isLead ? 'brand' : undefined;
  return (
    <Pressable
      role="button"
      aria-label={`${role}, ${name || 'no name yet'}. ${facts.map(({ text }) => text).join(', ')}`}
      accessibilityHint="Opens the traveller to edit"
      className={`${ROW_FRAME} min-h-18 py-3 ${surface} active:bg-surface-container-high`}
      onPress={() => {
        Keyboard.dismiss();
        onPress();
      }}
    >
      <RowLeadingIcon
        icon={isLead ? 'star' : 'person-outline'}
        tone={finding?.severity === 'error' ? 'error' : leadTone}
      />
      <RowBody>
        <Text className={`type-body-sm ${TONE_TEXT[leadTone ?? 'muted']}`}>{role}</Text>
        <Text numberOfLines={lines} className={`type-body-lg ${name ? 'text-on-surface' : 'text-placeholder'}`}>
          {name || 'No name yet'}
        </Text>
        <Text numberOfLines={2 * lines} className="type-body-sm text-on-surface-variant">
          {facts.map(({ text, tone }, at) => (
            <Text key={text}>
              {at > 0 && ' · '}
              <Text className={TONE_TEXT[tone]}>{text}</Text>
            </Text>
          ))}
        </Text>
      </RowBody>
    </Pressable>
  );
}
