import { Text } from 'react-native';

import { termsOf, termsValue } from '@/core/text/TermsBlock';
import { RichTextField } from '@/ui/richtext/RichTextField';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';

import type { BookingTabProps } from '../frame/BookingTabProps';

export const NotesTab = ({ form, set }: BookingTabProps) => (
  <RowGroup
    title="Internal notes"
    footer="For your team only — nothing written here reaches the traveller, the confirmation or the vouchers."
  >
    <RowPanel className="gap-3">
      <Text className="type-body-md text-on-surface-variant">
        Supplier quirks, the traveller’s preferences, what was promised on the phone.
      </Text>
      <RichTextField
        label="Internal notes"
        showLabel={false}
        placeholder="Write a note for your team"
        minHeight={240}
        html={termsOf(form.internalNotes)}
        onChangeHtml={(html) => set('internalNotes', termsValue(html))}
      />
    </RowPanel>
  </RowGroup>
);
