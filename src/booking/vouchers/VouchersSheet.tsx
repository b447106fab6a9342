import { useState } from 'react';

import { plural } from '@/core/text/plural';
import { Button } from '@/ui/buttons/Button';
import { Desk } from '@/ui/desk/Desk';
import { Overlay } from '@/ui/overlay/Overlay';
import { Appear } from '@/ui/share/Appear';

import { DeskSheets } from './desk/DeskSheets';
import { IssueProgressBar } from './desk/IssueProgressBar';
import { ServicesPage } from './desk/ServicesPage';
import { servicesFooter } from './desk/servicesFooter';
import { useDeskWork } from './desk/useDeskWork';
import { useVoucherFiles } from './desk/useVoucherFiles';
import { useVoucherRecords, type VoucherRecords } from './desk/useVoucherRecords';
import { RegisterPage } from './RegisterPage';
import { TravelPackPage } from './TravelPackPage';
import { useTravelPack } from './useTravelPack';

export interface VouchersSheetProps {
  bookingId: string;
  onClose: () => void;
}

type Tab = 'services' | 'pack' | 'history';

/** A booking's voucher desk: its services, its travel pack, and the register of all that was issued. */
export function VouchersSheet(props: VouchersSheetProps) {
  return <VouchersBody {...props} records={useVoucherRecords(props.bookingId)} />;
}

/** Holds all that the user does, below the records: a tap works none of them out again. */
function VouchersBody({ bookingId, onClose, records }: VouchersSheetProps & { records: VoucherRecords }) {
  const [tab, setTab] = useState<Tab>('services');
  const { desk, register } = records;
  const work = useDeskWork(bookingId, desk.items);
  const pack = useTravelPack(bookingId, records.bookingNumber, records.packKinds, desk.items);
  const files = useVoucherFiles(bookingId, work.sheet);
  const busy = work.locked || work.isWriting || pack.building;

  const pages = {
    services: <ServicesPage desk={desk} policyFailed={records.policyFailed} work={work} files={files} />,
    pack: <TravelPackPage pack={pack} files={files} />,
    history: <RegisterPage rows={register} files={files} />,
  };
  const footers = {
    services: servicesFooter(desk.items, work),
    pack: pack.kinds.length > 0 && (
      <Button
        label={`Build pack — ${plural(pack.vouchered, 'voucher')}`}
        loading={pack.building}
        loadingLabel="Building…"
        disabled={busy || pack.chosen.length === 0}
        onPress={pack.build}
      />
    ),
    history: null,
  };
  const footer = work.can.manage && footers[tab] && (
    <Appear key={`${tab} ${work.selected.length > 0}`} duration={150} className="gap-2">
      {footers[tab]}
    </Appear>
  );

  return (
    <>
      <Desk<Tab>
        title="Travel vouchers"
        subtitle={records.subtitle}
        closeLabel="Close the voucher panel"
        onClose={onClose}
        busy={busy}
        tabs={[
          { key: 'services', label: 'Services' },
          { key: 'pack', label: 'Travel pack' },
          { key: 'history', label: 'History', count: register.length || undefined },
        ]}
        tab={tab}
        onTab={setTab}
        isLoaded={records.isLoaded}
        loadingLabel="Loading the booking…"
        failure={records.failure}
        underTabs={work.progress && <IssueProgressBar {...work.progress} />}
        scrollKeys={{ services: work.runSummary }}
        footer={footer}
        renderPage={(key) => pages[key]}
      />
      {work.sheet && (
        <Overlay>
          <DeskSheets
            bookingId={bookingId}
            guestContact={records.guestContact}
            work={work}
            files={files}
            onIssue={(order) => {
              setTab('services');
              work.runIssue(order);
            }}
          />
        </Overlay>
      )}
    </>
  );
}
