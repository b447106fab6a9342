/*
 * Shows meters and bars, and opens a sample desk that can be working, busy or failed. The page
 * owns which desk is open, and the desk asks it to change that when it is closed, retried or
 * finished with its work. Inside the desk a timer stands in for loading, and a cancel action opens
 * a sheet that asks for a reason and submits it. The snackbar host is mounted beside the desk, so
 * it stays when the desk goes.
 */
import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';

import { SnackbarHost } from '@/core/snackbar/SnackbarHost';
import { Callout } from '@/ui/act/Callout';
import { ReasonSheet } from '@/ui/act/ReasonSheet';
import { useSubmit } from '@/ui/act/useSubmit';
import { Button } from '@/ui/buttons/Button';
import { Desk } from '@/ui/desk/Desk';
import { SummaryCard } from '@/ui/desk/SummaryCard';
import { TodoRow } from '@/ui/desk/TodoRow';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { Meter } from '@/ui/meter/Meter';
import { SegmentedBar } from '@/ui/meter/SegmentedBar';
import { ShareBar } from '@/ui/meter/ShareBar';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

/**
 * The parts add up to 5. Against a total of 6 that leaves one supplier without a state, which the
 * summary card words as "1 to ask".
 */
const PARTS = [
  { key: 'confirmed', n: 3, className: 'bg-success', label: 'confirmed' },
  { key: 'waiting', n: 1, className: 'bg-primary', label: 'waiting' },
  { key: 'declined', n: 1, className: 'bg-error', label: 'declined' },
];
/**
 * "as const" keeps the keys as literals, from which the type of the selected tab is taken.
 * Payments has no count.
 */
const TABS = [
  { key: 'todo', label: 'To do', count: 2 },
  { key: 'drivers', label: 'Drivers', count: 20 },
  { key: 'payments', label: 'Payments' },
] as const;
/**
 * Twenty rows, matching the count on the Drivers tab; the labels are unique and serve as keys.
 */
const DAYS = Array.from({ length: 20 }, (_, index) => `Day ${index + 1}`);
const WARNING = 'The hotel has confirmed two rooms. A penalty may apply under their terms.';

type Opening = 'working' | 'busy' | 'failed';

/** The meters, a desk in each of its states, and an act with a reason. */
export default function Desks() {
  // Null means no desk is mounted. Closing therefore drops the desk's tab and timer, and the next
  // opening starts afresh.
  const [opening, setOpening] = useState<Opening | null>(null);
  return (
    <>
      <ScrollView contentContainerClassName="grow gap-4 bg-background p-4 pt-8">
        <Meter ratio={0.4} label="Amount received" />
        <Meter ratio={1} label="Paid in full" tone="success" size="sm" />
        <Meter ratio={0.15} label="Overdue" tone="danger" size="lg" />
        <SegmentedBar segments={PARTS} total={6} />
        <SegmentedBar segments={PARTS} apart />
        <ShareBar ratio={1} hue="teal" />
        <ShareBar ratio={0.005} hue="teal" index={1} />
        <Button label="Open the desk" onPress={() => setOpening('working')} />
        <Button variant="outlined" label="A busy desk" onPress={() => setOpening('busy')} />
        <Button variant="outlined" label="A desk that fails" onPress={() => setOpening('failed')} />
      </ScrollView>
      {opening && <SampleDesk opening={opening} onChange={setOpening} />}
      <SnackbarHost />
    </>
  );
}

/**
 * Moving from busy or failed to working changes a prop on the same instance, so the selected tab
 * and the finished wait are kept.
 */
function SampleDesk({ opening, onChange }: { opening: Opening; onChange: (opening: Opening | null) => void }) {
  const [tab, setTab] = useState<(typeof TABS)[number]['key']>('todo');
  // Covers the first 900 ms, during which the desk is neither loaded nor failed. Afterwards a
  // failed desk stays unloaded and has a failure to show, while the other two count as loaded.
  const [hasWaited, setHasWaited] = useState(false);
  const [isCancelling, setIsCancelling] = useState(false);
  const cancel = () => setIsCancelling(true);
  // Serves both as the retry and as the end of the busy state. After a retry the desk is loaded at
  // once, since the wait is already over.
  const work = () => onChange('working');
  // Runs once per mount. The cleanup stops the timer if the desk is closed before the 900 ms are
  // up.
  useEffect(() => {
    const timer = setTimeout(() => setHasWaited(true), 900);
    return () => clearTimeout(timer);
  }, []);

  // Looked up by tab key in renderPage, so a tab added to TABS needs an entry with the same key
  // here.
  const pages = {
    todo: (
      <>
        <SummaryCard headline="3 of 6 confirmed" left={['1 to ask']} parts={PARTS} total={6} extra="1 due this week" />
        <RowGroup title="Needs you">
          <TodoRow
            icon="block"
            tone="error"
            title="Coral Atoll Resort declined"
            detail="Sold out on those dates"
            hint="Opens Coral Atoll Resort"
            onOpen={cancel}
            act={{ label: 'Cancel', onPress: cancel }}
          />
          <TodoRow
            icon="hourglass-top"
            tone="warning"
            title="Waiting on Backwater Houseboats and Village Tours of Alleppey"
            detail="Reply due tomorrow"
            hint="Opens Backwater Houseboats"
            onOpen={cancel}
          />
        </RowGroup>
      </>
    ),
    drivers: (
      <RowGroup title="Day by day">
        {DAYS.map((day) => (
          <ValueRow key={day} icon="directions-car" label={day} value="Suresh Nair" />
        ))}
      </RowGroup>
    ),
    payments: <EmptyTab icon="account-balance-wallet" title="No payments planned" hint="Due dates are listed here." />,
  };

  // The act is a child of the desk and is mounted while isCancelling is true, so it starts with
  // fresh submit state each time.
  return (
    <Desk
      title="Suppliers"
      subtitle="BK-2026-0412 · Ananya Rao"
      closeLabel="Close suppliers"
      onClose={() => onChange(null)}
      busy={opening === 'busy'}
      tabs={TABS}
      tab={tab}
      onTab={setTab}
      isLoaded={hasWaited && opening !== 'failed'}
      loadingLabel="Loading the suppliers…"
      failure={hasWaited ? { title: 'Couldn’t load the suppliers', text: 'Try again.', onRetry: work } : null}
      footer={opening === 'busy' && <Button label="End the work" onPress={work} />}
      renderPage={(key) => pages[key]}
    >
      {isCancelling && <SampleAct onClose={() => setIsCancelling(false)} />}
    </Desk>
  );
}

/** Takes two seconds, and fails for a reason that holds "fail". */
function SampleAct({ onClose }: { onClose: () => void }) {
  // The same onClose goes to the submit hook and to the sheet, so both end the act through the
  // parent's flag.
  const act = useSubmit(onClose);
  // The test is case-sensitive: "flight failed" rejects after two seconds, "Failed" resolves. The
  // promise is created inside the callback, so the two seconds begin when submit calls it and not
  // before.
  const send = (reason: string) =>
    act.submit(() => new Promise((done, fail) => setTimeout(reason.includes('fail') ? fail : done, 2000)), {
      success: 'Coral Atoll Resort cancelled',
      failure: 'The supplier could not be cancelled.',
    });
  return (
    <ReasonSheet
      act={act}
      title="Cancel Coral Atoll Resort?"
      onClose={onClose}
      field={{ look: 'row', heading: 'Why', placeholder: 'e.g. Customer changed hotels' }}
      hints={{ missing: 'Say why it is being cancelled.', given: 'A cancelled supplier cannot be reopened.' }}
      primary={{ label: 'Cancel supplier', loadingLabel: 'Cancelling…', onPress: send }}
    >
      <Callout tone="warning">{WARNING}</Callout>
    </ReasonSheet>
  );
}
