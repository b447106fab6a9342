import { Text, View } from 'react-native';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { emailWords } from '@/core/text/emailWords';
import { WhatsAppPreview } from '@/core/text/WhatsAppPreview';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import { ValueRow } from '@/ui/rows/ValueRow';

import type { HotelRequestPreview } from './hotelRequest';

interface WordsProps {
  preview: HotelRequestPreview;
  isStale: boolean;
}

export const EmailWords = ({ preview: { email }, isStale }: WordsProps) => (
  <RowGroup
    title="Preview"
    footer="The words the hotel receives. The email itself carries your agency’s logo and colours."
  >
    <ValueRow icon="subject" label="Subject" value={email?.subject} valueLines={3} />
    <RowPanel>
      <Text selectable className={`type-body-md text-on-surface ${isStale ? 'opacity-50' : ''}`}>
        {emailWords(email?.html ?? '')}
      </Text>
    </RowPanel>
  </RowGroup>
);

export const WhatsAppWords = ({ preview: { whatsapp, recipient, supplierName }, isStale }: WordsProps) => (
  <RowGroup
    title="WhatsApp message"
    footer="Copy keeps the formatting — paste it into WhatsApp and the bold headings and lists come with it."
  >
    <ValueRow
      icon="chat"
      label="To"
      value={recipient?.name || 'Reservations desk'}
      valueLines={2}
      supporting={
        whatsapp?.phone
          ? `Open WhatsApp starts a chat with ${formatPhoneNumber(whatsapp.phone)} and records the hand-over on the Trip Log.`
          : 'No number on file for this hotel — WhatsApp opens so you can pick the chat. The hand-over is still recorded.'
      }
    />
    <RowPanel>
      <View className={isStale ? 'opacity-50' : ''}>
        <WhatsAppPreview
          text={whatsapp?.text ?? ''}
          name={recipient?.name || supplierName || ''}
          phone={whatsapp?.phone ?? undefined}
        />
      </View>
    </RowPanel>
  </RowGroup>
);
