/*
 * Turns a list of field specs into text inputs for one party of the invoice. `side` names the
 * party's key in the form and serves twice: it builds the path for finding an error, and it picks
 * the object an edit is written to.
 */
import type { InvoiceParty } from '@/records/invoices/Invoice';
import { TextField } from '@/ui/fields/TextField';

import type { ChangeInvoice } from '../form/InvoiceForm';
import { errorOf, type InvoiceIssue } from '../form/invoiceIssues';
import type { PartyFieldSpec } from './partyFieldSpecs';

const KEYBOARDS = {
  words: { autoCapitalize: 'words' },
  code: { autoCapitalize: 'characters', autoCorrect: false },
  email: { autoCapitalize: 'none', autoCorrect: false, keyboardType: 'email-address' },
  phone: { autoCapitalize: 'none', keyboardType: 'phone-pad' },
  url: { autoCapitalize: 'none', autoCorrect: false, keyboardType: 'url' },
} as const;

interface Editing {
  side: 'billFrom' | 'billTo';
  locked: boolean;
  change: ChangeInvoice;
}

export interface PartyFieldsProps extends Editing {
  fields: readonly PartyFieldSpec[];
  party: InvoiceParty;
  issues: readonly InvoiceIssue[];
}

/**
 * An unset value becomes an empty string, keeping the input controlled. Errors are looked up by
 * path, so `phone` on the `billTo` side finds `billTo.phone`; the issue list itself is not passed
 * down.
 */
export const PartyFields = ({ fields, party, issues, ...editing }: PartyFieldsProps) =>
  fields.map((spec) => (
    <PartyField
      key={spec.field}
      {...spec}
      {...editing}
      value={String(party[spec.field] ?? '')}
      error={errorOf(issues, `${editing.side}.${spec.field}`)}
    />
  ));

type PartyFieldProps = PartyFieldSpec & Editing & { value: string; error?: string };

/** Takes plain values only, so that a keystroke redraws no other field. */
const PartyField = ({ side, field, label, kind = 'words', helper, value, error, locked, change }: PartyFieldProps) => (
  <TextField
    {...KEYBOARDS[kind]}
    label={label}
    helper={helper}
    value={value}
    error={error}
    editable={!locked}
    onChangeText={(text) => change((form) => ({ ...form, [side]: { ...form[side], [field]: text } }))}
  />
);
