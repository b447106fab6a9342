/*
 * Draws the fields for the channel, the name of whoever accepted and a note. It keeps no state:
 * the caller owns the values and gets each edit through a callback. The length limits are applied
 * here, while the two required flags change nothing but labels, helper and hint.
 */
import { Text, View } from 'react-native';
import { ActSection } from '@/ui/act/ActSection';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { NoteField } from '@/ui/fields/NoteField';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';
import { ACCEPTANCE_CHANNELS, type AcceptanceChannel } from '../data/quotationVocabulary';

/**
 * Both limits are applied twice, as the input's maxLength and as a slice in the change handler, so
 * the caller never receives a longer text even if the input lets one through.
 */
const ACCEPTED_BY_MAX = 200;
const ACCEPTANCE_NOTE_MAX = 1000;

/**
 * Every value comes paired with its callback; a caller that ignores a callback leaves that field
 * unable to change.
 */
export interface AcceptanceRecordProps {
  channel: AcceptanceChannel;
  onChannelChange: (channel: AcceptanceChannel) => void;
  acceptedByName: string;
  onAcceptedByNameChange: (name: string) => void;
  note: string;
  onNoteChange: (note: string) => void;
  /** Only marked here: the sheet refuses what is missing. */
  nameRequired: boolean;
  noteRequired: boolean;
  /**
   * Shown as the hint under the note while `noteRequired` is true, and ignored otherwise.
   */
  noteRequiredReason?: string;
}

/** Who accepted the quotation, and how they said so. */
export function AcceptanceRecord({
  channel,
  onChannelChange,
  acceptedByName,
  onAcceptedByNameChange,
  note,
  onNoteChange,
  nameRequired,
  noteRequired,
  noteRequiredReason,
}: AcceptanceRecordProps) {
  // An asterisk marks a required name or note. The name's helper text appears only when the name
  // is required, whereas an optional note says so in its label.
  return (
    <ActSection icon="hand-left-outline" title="Acceptance record">
      <Text className="type-body-sm text-caption">
        Stored as evidence with a snapshot of the agreed price, so a later question about what was agreed has an answer.
      </Text>
      <View className="gap-5">
        <SheetField label="Confirmed via">
          <ChoiceChips
            accessibilityLabel="Confirmed via"
            options={ACCEPTANCE_CHANNELS}
            value={channel}
            onChange={onChannelChange}
          />
        </SheetField>
        <TextField
          label={nameRequired ? 'Accepted by *' : 'Accepted by'}
          helper={nameRequired ? 'The customer who said yes' : undefined}
          value={acceptedByName}
          onChangeText={(name) => onAcceptedByNameChange(name.slice(0, ACCEPTED_BY_MAX))}
          maxLength={ACCEPTED_BY_MAX}
          autoCapitalize="words"
        />
        <SheetField
          label={noteRequired ? 'Note *' : 'Note (optional)'}
          hint={noteRequired ? noteRequiredReason : undefined}
        >
          <NoteField
            label="Note"
            value={note}
            onChangeText={(text) => onNoteChange(text.slice(0, ACCEPTANCE_NOTE_MAX))}
            maxLength={ACCEPTANCE_NOTE_MAX}
            placeholder="e.g. Confirmed on WhatsApp, screenshot saved"
            minHeight={72}
          />
        </SheetField>
      </View>
    </ActSection>
  );
}
