/*
 * Lets the user edit one transport line in a sheet and hands the result back through callbacks.
 * useLineEditor holds the working line, and the blocks below read it and change it through that
 * one editor. A save passes three gates in order: it is refused without a needed vehicle, it waits
 * while a price is being read, and only then calls onSave, the optional follow-up and onClose.
 * Vehicle and service are picked in inner sheets that sit beside the main one.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';

import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import type { CostFx } from '@/models/stays/rates/resolveRateFx';
import { isFleet, type TransportLine } from '@/models/transport/TransportLine';
import { withTransferType } from '@/models/transport/transportEdits';
import { transportIssues } from '@/models/transport/transportIssues';
import { lineTitle } from '@/models/transport/transportTexts';
import { TRANSFER_TYPE_OPTIONS } from '@/models/transport/transportVocabulary';
import { dialog } from '@/ui/dialog/dialog';
import { Notice } from '@/ui/editor/Notice';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { ThingsToCheck } from '@/ui/editor/ThingsToCheck';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { OptionSheet } from '@/ui/fields/option/OptionSheet';
import { ActionRow } from '@/ui/rows/ActionRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';
import { useInnerSheet } from '@/ui/sheet/useInnerSheet';

import { AvailabilityNotice } from './AvailabilityNotice';
import { LineTotal } from './LineTotal';
import { needsVehicle } from './lineEdits';
import { PricingBlock } from './PricingBlock';
import { RouteBlock } from './RouteBlock';
import { SupplierExtras } from './SupplierExtras';
import { serviceDetail, sheetTitle, transferHint } from './sheetTexts';
import { TransferBlock } from './TransferBlock';
import { type TransportTrip, useLineEditor } from './useLineEditor';
import { VehicleBlock } from './VehicleBlock';
import { VehicleSearchSheet } from './VehicleSearchSheet';

export interface TransportSheetProps<Line extends TransportLine> {
  draft: TransportTrip;
  /** What it holds beyond a transport line comes back as it is. */
  line: Line;
  /**
   * A new line has no list of things to check, and can't be duplicated or removed from here.
   */
  isNew: boolean;
  currency: string;
  /** Left out where the record has no purchase currency. */
  costFx?: CostFx;
  defaultMarkup: number | null;
  subject?: 'quotation' | 'booking';
  /** Of the booking that the line belongs to: its own vehicle is out for it, and that is no clash. */
  bookingNumber?: string | null;
  /** Under the line's problems. */
  aside?: ReactNode;
  /** Why no other vehicle can be chosen, where that is so. */
  fixedVehicle?: string | false;
  /** Removing asks nothing, because the opener offers to undo it. */
  undoable: boolean;
  /** Ends the question before a removal. */
  removeDetail?: string;
  /**
   * Called with the whole line right before the sheet asks to be closed, and not at all for a
   * refused save.
   */
  onSave: (line: Line) => void;
  /**
   * Gets the key alone, so edits made in the sheet before a removal are not passed on.
   */
  onRemove: (key: string) => void;
  /** Comes right after `onSave`. */
  onDuplicate: (line: Line) => void;
  onClose: () => void;
}

/** Edits a copy of one transport line. */
export function TransportSheet<Line extends TransportLine>(props: TransportSheetProps<Line>) {
  const { isNew, currency, defaultMarkup, subject = 'quotation', onClose } = props;
  const editor = useLineEditor(props.line, props.draft, props);
  // A new fleet line opens on the vehicle search at once, since such a line starts with choosing a
  // vehicle.
  const { inner, openInner, closeInner } = useInnerSheet<'vehicle' | 'service'>(
    isNew && isFleet(props.line) ? 'vehicle' : null,
  );
  // Counts refused saves instead of flagging them, because each new value changes the scroll key
  // and a second refusal has to scroll up again. Above 0 it also lets the vehicle block mark
  // itself as missing.
  const [refusals, setRefusals] = useState(0);
  /** A save that waits for the price of the trip's dates, and what follows it. */
  const [waiting, setWaiting] = useState<{ next?: (saved: Line) => void } | null>(null);
  const { line, change, party, card, availability } = editor;
  // The editor's fields come last and win, while fields that only the caller's line type has
  // survive from the original.
  const edited = { ...props.line, ...line };

  const isReading = editor.interim === 'reading';
  // The order matters. A line without its vehicle is refused at once rather than after a wait, and
  // nothing is handed out while the price is still being read. `next` gets the same object as
  // onSave, and the sheet closes last.
  const save = (next?: (saved: Line) => void) => {
    if (needsVehicle(line)) return setRefusals(refusals + 1);
    // Keeps the follow-up along with the wait, so a duplicate asked for during the reading still
    // happens once the price is there.
    if (isReading) return setWaiting({ next });
    props.onSave(edited);
    next?.(edited);
    onClose();
  };
  // An effect event sees the values of the latest render. The save thus takes the line with the
  // price that has arrived, not the one from when the button was pressed. The wait is cleared
  // first, which also ends the loading state of the button.
  const priceArrived = useEffectEvent(() => {
    setWaiting(null);
    save(waiting?.next);
    if (editor.interim === 'base') snackbar('Saved at the base price. The one for the trip’s dates has not arrived.');
  });
  // True once a save is waiting and the reading is over, whether it ended with the dated price or
  // with the base one.
  const isDue = waiting !== null && !isReading;
  useEffect(() => {
    if (!isDue) return;
    // Runs the save after the effect has finished. The cleanup cancels it if the sheet unmounts,
    // or if a new reading starts, before the timer fires; in the second case the save stays
    // waiting.
    const timer = setTimeout(priceArrived);
    return () => clearTimeout(timer);
  }, [isDue]);

  // Used directly where the opener can undo, and otherwise only from the confirming button of the
  // dialog.
  const remove = () => {
    props.onRemove(line.key);
    onClose();
  };
  const askToRemove = () =>
    dialog.alert(
      'Remove this transport?',
      joined([`${lineTitle(line)} comes off the ${subject}.`, props.removeDetail], ' '),
      [
        { text: 'Keep it', style: 'cancel' },
        { text: 'Remove', style: 'destructive', onPress: remove },
      ],
    );

  // The service sheet also needs the card, since its options are read from it; without one, asking
  // for it shows nothing. Supplier extras appear only for a line with a driver. The line total
  // reads the working line, so it moves with each edit before anything is saved.
  return (
    <>
      <Sheet
        visible
        dialog
        title={sheetTitle(line, isNew)}
        // A refused save leads back to the top, where the vehicle is asked for.
        scrollKey={String(refusals)}
        primary={{
          label: isNew ? 'Add transport' : 'Save transport',
          loading: waiting !== null,
          loadingLabel: 'Reading the price…',
          // Wrapped in a function so that the press event is not taken for `next`.
          onPress: () => save(),
        }}
        onClose={onClose}
      >
        {!isNew && (
          <ThingsToCheck
            issues={transportIssues(line, editor.tripDays)}
            occasion={subject === 'booking' ? 'on this line' : 'before this quotation goes out'}
          />
        )}
        {props.aside}
        <SheetField label="Service" hint={transferHint(line)}>
          <ChoiceChips
            options={TRANSFER_TYPE_OPTIONS}
            value={line.transferType}
            onChange={(type) => change((now) => withTransferType(now, type, party))}
          />
        </SheetField>
        {isFleet(line) ? (
          <VehicleBlock
            editor={editor}
            isMissing={refusals > 0 && needsVehicle(line)}
            fixed={props.fixedVehicle}
            onSearch={() => openInner('vehicle')}
          />
        ) : (
          <TransferBlock editor={editor} />
        )}
        <RouteBlock editor={editor} />
        <PricingBlock {...{ editor, currency, defaultMarkup }} onChooseService={() => openInner('service')} />
        {editor.hasDriver && <SupplierExtras editor={editor} currency={currency} />}
        {availability && <AvailabilityNotice {...availability} bookingNumber={props.bookingNumber} />}
        {editor.cardFailed && (
          <Notice
            tone="warning"
            icon="cloud-offline-outline"
            title="Seasonal pricing could not be loaded"
            detail="The vehicle’s base rates are used until it can be."
          />
        )}
        <LineTotal line={line} currency={currency} />
        {!isNew && (
          <>
            <RowGroup title="Arrange">
              <ActionRow
                neutral
                icon="content-copy"
                label="Duplicate this line"
                onPress={() => save(props.onDuplicate)}
              />
            </RowGroup>
            <RemoveLine label="Remove this transport" onPress={props.undoable ? remove : askToRemove} />
          </>
        )}
      </Sheet>
      {inner === 'vehicle' && (
        <VehicleSearchSheet
          currentId={line.vehicleId}
          baseCurrency={currency}
          party={party}
          onPick={editor.pickVehicle}
          onManual={editor.enterByHand}
          onClose={closeInner}
        />
      )}
      {inner === 'service' && card && (
        <OptionSheet
          title="Choose a service"
          value={line.serviceId}
          options={card.services.map((service) => ({
            value: service._id,
            label: service.name ?? '',
            detail: serviceDetail(service, currency),
          }))}
          onPick={editor.pickService}
          onClose={closeInner}
        />
      )}
    </>
  );
}
