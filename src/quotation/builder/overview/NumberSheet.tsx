import { useState } from 'react';
import { Text, View } from 'react-native';
import type { QuotationNumberPreview } from '@/quotation/data/builder/agencyQueries';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { TextField } from '@/ui/fields/TextField';
import { Sheet } from '@/ui/sheet/Sheet';
import { prefixProblem, tidyPrefix } from './tidyPrefix';

export interface NumberSheetProps {
  preview: QuotationNumberPreview;
  prefix: string;
  /** Empty for the agency's own format. */
  onSave: (prefix: string) => void;
  onClose: () => void;
}

export function NumberSheet({ preview, prefix, onSave, onClose }: NumberSheetProps) {
  const agencyPrefix = preview.defaultPrefix || '';
  const [typed, setTyped] = useState(prefix || agencyPrefix || preview.prefix || '');
  const tidied = tidyPrefix(typed);
  const isAgencys = tidied === tidyPrefix(agencyPrefix);
  const problem = prefixProblem(typed);
  const save = () => {
    onSave(isAgencys ? '' : tidied);
    onClose();
  };

  return (
    <Sheet
      visible
      title="Quotation number"
      onClose={onClose}
      primary={{ label: 'Save', disabled: !!problem, onPress: save }}
    >
      <TextField
        label="Prefix"
        maxLength={40}
        autoCapitalize="characters"
        autoCorrect={false}
        value={typed}
        error={problem}
        helper={`Mark this quotation, e.g. “DOM” or “INTL”. Other quotations keep ${agencyPrefix || 'the Settings format'}.`}
        onChangeText={setTyped}
      />
      <View className="gap-1 rounded-2xl bg-surface-container p-4">
        <Text className="type-body-sm text-on-surface-variant">This quotation will be numbered</Text>
        <Text aria-live="polite" className="type-title-lg text-on-surface">
          {`${tidied || '…'}${preview.separator ?? '/'}${preview.sequence}`}
        </Text>
        <Text className="type-body-sm text-caption">
          The digits come from your agency’s counter and cannot be typed. If a colleague saves a quotation first, the
          number moves on by one.
        </Text>
      </View>
      {!isAgencys && !!agencyPrefix && (
        <QuietButton label={`Use the Settings format (${agencyPrefix})`} onPress={() => setTyped(agencyPrefix)} />
      )}
    </Sheet>
  );
}
