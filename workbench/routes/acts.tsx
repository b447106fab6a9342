import { useState } from 'react';
import { Text, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';

import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import type { AcceptanceChannel } from '@/quotation/data/quotationVocabulary';
import { PricePair } from '@/quotation/editors/price/PricePair';
import { AcceptanceRecord } from '@/quotation/workflow/AcceptanceRecord';
import { PackagePicker } from '@/quotation/workflow/PackagePicker';
import { ActSection } from '@/ui/act/ActSection';
import { Callout } from '@/ui/act/Callout';
import { CheckRow } from '@/ui/act/CheckRow';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { Fact } from '@/ui/detail/Fact';

const QUOTATION: QuotationRecord = {
  _id: 'q1',
  packageOptions: [
    {
      optionId: 1,
      optionName: 'Water villa with a private pool and half board',
      isRecommended: true,
      accommodations: [{}],
      transportation: [{}, {}],
      flights: [{}],
      pricing: { totalAmount: '1845000' },
    },
    { optionId: 2, optionName: 'Beach bungalow' },
  ],
};

const TEXTS = {
  error: 'The rooms at Coral Atoll are no longer held.',
  warning: 'Two suppliers have not confirmed their rates for these dates.',
  success: 'All conversion checks passed.',
  info: 'Nothing is sent to the customer.',
  unit: 'per room per night',
  dates: '12 – 19 Mar 2027',
};

/** The blocks of the sheets in which staff act on a record. */
export default function Acts() {
  const [ticked, setTicked] = useState(true);
  const [chosen, setChosen] = useState<number | string | null>(1);
  const [channel, setChannel] = useState<AcceptanceChannel>('whatsapp');
  const [name, setName] = useState('Ananya Rao');
  const [note, setNote] = useState('');
  const [cost, setCost] = useState('4250');
  const [sell, setSell] = useState('4888');
  const record = {
    channel,
    onChannelChange: setChannel,
    acceptedByName: name,
    onAcceptedByNameChange: setName,
    note,
    onNoteChange: setNote,
    noteRequiredReason: 'Required when the customer accepted after the validity date.',
  };
  const prices = { unit: TEXTS.unit, currency: 'INR', onCost: setCost, onSell: setSell };
  return (
    <KeyboardAwareScrollView bottomOffset={32} contentContainerClassName="gap-6 bg-background p-4 pt-8">
      <ActSection icon="document-text-outline" title="Quotation">
        <View className="gap-2">
          <Fact label="Customer">{name}</Fact>
          <Fact label="Travel dates">{TEXTS.dates}</Fact>
          <Fact label="Status">
            <ToneBadge label="Sent" tone="info" size="sm" />
          </Fact>
        </View>
      </ActSection>
      <ActSection icon="shield-checkmark-outline" title="Checks">
        <Callout tone="error">{TEXTS.error}</Callout>
        <CheckRow
          checked={ticked}
          onChange={setTicked}
          title="Convert anyway — I have verified this"
          detail="Your reason is kept with the booking"
        />
        <CheckRow checked={false} onChange={setTicked} title="Confirm booking immediately" disabled />
        <Callout tone="warning">{TEXTS.warning}</Callout>
        <Callout tone="success">{TEXTS.success}</Callout>
        <Callout tone="info" icon="lock-closed-outline">
          <Text className="type-body-md text-on-surface-variant">{TEXTS.info}</Text>
        </Callout>
      </ActSection>
      <ActSection icon="cube-outline" title="Package">
        <PackagePicker quotation={QUOTATION} value={chosen} onChange={setChosen} />
      </ActSection>
      <AcceptanceRecord {...record} nameRequired noteRequired />
      <AcceptanceRecord {...record} nameRequired={false} noteRequired={false} />
      <PricePair {...prices} cost={cost} sell={sell} defaultMarkup={12} />
      <PricePair {...prices} cost={cost} sell="4000" />
      <PricePair {...prices} cost={cost} sell="" costCurrency="USD" />
    </KeyboardAwareScrollView>
  );
}
