/*
 * Puts an editor gate into each of its states with a row of chips and shows a small invoice once
 * it opens. The chosen chip is the one piece of state, and the gate's refusal, read error, record
 * and closed notice are all derived from it.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { BillLine } from '@/ui/bill/BillLine';
import { EditorGate } from '@/ui/composer/EditorGate';
import { ChipRow } from '@/ui/list/ChipRow';
import { PlainScreen } from '@/ui/screen/PlainScreen';
import { PlainScroll } from '@/ui/screen/PlainScroll';

const STATES = ['Loading', 'Failed', 'Refused', 'Closed', 'Open'].map((value) => ({ value, label: value }));
const REFUSAL = { title: 'You can’t edit invoices', description: 'Ask an owner or an admin.' };
const CLOSED = { title: 'This invoice is paid', description: 'Raise a credit note to correct it.' };
/**
 * Withheld just while Loading. Failed, Refused and Closed hand over the record too, so the gate
 * gets it together with the reason not to open.
 */
const INVOICE = { number: 'INV-2041' };

/** What stands before an editor. Once it has opened, no other state takes it away. */
export default function Gate() {
  // Retrying the failed read sets this to Open, which clears the error and moves the chip along.
  // The chips sit outside the gate, so the state can be changed whatever the gate shows.
  const [state, setState] = useState('Loading');
  return (
    <View className="flex-1">
      <EditorGate
        title="Edit invoice"
        refusal={state === 'Refused' && REFUSAL}
        reads={[{ error: state === 'Failed' && new Error('No answer'), refetch: () => setState('Open') }]}
        record={state === 'Loading' ? null : INVOICE}
        closed={state === 'Closed' && CLOSED}
      >
        {({ number }) => (
          <PlainScreen title={number} parent="/">
            <PlainScroll>
              <BillLine label="Kerala in seven nights" note="2 adults" amount="₹1,20,000" />
              <BillLine label="GST" note="5% of the package" amount="₹6,000" />
              <BillLine kind="total" label="Total" amount="₹1,26,000" />
            </PlainScroll>
          </PlainScreen>
        )}
      </EditorGate>
      <View>
        <ChipRow options={STATES} value={state} onChange={setState} />
      </View>
    </View>
  );
}
