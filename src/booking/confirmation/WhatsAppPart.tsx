import { Text, View } from 'react-native';

import { e164 } from '@/core/contact/contactLinks';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { WhatsAppMessage } from '@/ui/share/WhatsAppMessage';
import { ComposeRow } from '@/ui/sheet/share/ComposeRow';

import type { ConfirmationRecord } from './data/ConfirmationRecord';
import type { ComposedMessage } from './useComposedMessage';

export interface WhatsAppPartProps {
  customer: ConfirmationRecord['customer'];
  number: string;
  onNumber: (number: string) => void;
  message: ComposedMessage;
  onCopy: () => void;
  disabled: boolean;
}

function numberCaption(customer: ConfirmationRecord['customer'], number: string): string {
  if (number.trim() && !e164(number)) return 'Add the country code, or WhatsApp opens without a recipient.';
  return customer?.whatsapp || customer?.phone
    ? `${customer.name || 'The lead traveller'}’s number on file, with the country code. The send is recorded against it.`
    : 'No number on file. Type it with the country code — or leave it, and pick the chat in WhatsApp.';
}

/** The top of the WhatsApp page: the number and the message. */
export function WhatsAppPart({ customer, number, onNumber, message, onCopy, disabled }: WhatsAppPartProps) {
  const action = message.edited ? (
    <QuietButton
      icon="refresh"
      label="Rebuild"
      accessibilityHint="Compose the message from the booking again"
      disabled={disabled}
      onPress={message.rebuild}
    />
  ) : (
    <QuietButton icon="copy-outline" label="Copy" disabled={disabled || !message.ready} onPress={onCopy} />
  );
  return (
    <>
      <View className="-mx-4 -mt-4 gap-2">
        <ComposeRow
          label="To"
          accessibilityLabel="WhatsApp number"
          keyboardType="phone-pad"
          placeholder="+91 98765 43210"
          value={number}
          editable={!disabled}
          onChangeText={onNumber}
        />
        <Text className="type-body-sm px-4 text-caption">{numberCaption(customer, number)}</Text>
      </View>
      <WhatsAppMessage
        subtitle="Built from the booking and “What to include” below. Edit it, then see it as the customer will."
        name={customer?.name ?? ''}
        phone={number}
        minHeight={220}
        value={message.text}
        busyText={message.composing ? 'Composing from the booking…' : undefined}
        editable={!disabled}
        note={
          message.edited
            ? 'Edited by you — it no longer follows “What to include”.'
            : 'Every figure is read from the booking. WhatsApp formatting: *bold*, _italic_, ~strikethrough~.'
        }
        actions={action}
        previewNote="How the customer sees it. Fonts and spacing vary slightly between phones."
        onChangeText={message.type}
      />
    </>
  );
}
