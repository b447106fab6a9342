/*
 * Shows the agent notes as one tall text field with a running character count.
 */
import { moneyLocale } from '@/core/money/moneyLocale';
import { RowGroup } from '@/ui/rows/RowGroup';

import { Field } from './customerFields';
import { useCustomerTab } from './useCustomerTab';

/**
 * Created once and reused, since the count is formatted again on every keystroke. In an English
 * locale 1234 characters read as "1,234".
 */
const DIGITS = new Intl.NumberFormat(moneyLocale());

export function NotesTab() {
  const { agentNotes } = useCustomerTab().form;
  return (
    <RowGroup title="Notes">
      <Field
        path="agentNotes"
        icon="sticky-note-2"
        label="Agent notes"
        placeholder="Anything a colleague picking this customer up should know"
        supporting={`Only your team sees these. ${DIGITS.format(agentNotes.length)} / 5,000`}
        autoCapitalize="sentences"
        minInputHeight={180}
      />
    </RowGroup>
  );
}
