import { useState } from 'react';
import { formatMoney } from '@/core/money/formatMoney';
import { type MoneyAmount, toNumber } from '@/core/money/toNumber';
import { plural } from '@/core/text/plural';
import { toNum } from '@/models/line/toNum';
import { NightlyRates } from '@/quotation/editors/stays/rooms/NightlyRates';
import { bedUnit, RoomRatePair, rateUnit } from '@/quotation/editors/stays/rooms/RoomRatePair';
import { Callout } from '@/ui/act/Callout';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { Notice } from '@/ui/editor/Notice';
import { Stepper } from '@/ui/editor/Stepper';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { SheetField } from '@/ui/sheet/SheetField';
import type { EditedRoom } from './EditedStay';

interface RateBlockProps {
  room: EditedRoom;
  currency: string;
  onChange: (fields: Partial<EditedRoom>) => void;
}

export function NightlyRateBlock({ room, stayLength, currency, onChange }: RateBlockProps & { stayLength: number }) {
  const [isOpen, setOpen] = useState(false);
  const rates = room._pricingBreakdown ?? [];
  return (
    <SheetField
      label={`Rate · ${plural(room.nights.length || stayLength, 'night')}`}
      hint={room._hasSeasonalPricing ? '✦ Seasonal pricing applied from the rate card.' : undefined}
    >
      <RoomRatePair
        zeroSellsAtCost
        unit={rateUnit(room)}
        currency={currency}
        cost={typedAmount(room.roomRatePerNight)}
        sell={typedAmount(room._sellingPerNight)}
        onCost={(roomRatePerNight) => onChange({ roomRatePerNight })}
        onSell={(_sellingPerNight) => onChange({ _sellingPerNight })}
      />
      {rates.length > 1 && (
        <QuietButton
          material={isOpen ? 'expand-less' : 'expand-more'}
          label={`Per-night breakdown (${plural(rates.length, 'night')})`}
          onPress={() => setOpen(!isOpen)}
        />
      )}
      {isOpen && <NightlyRates rates={rates} write={(price) => formatMoney(price, currency)} />}
    </SheetField>
  );
}

const MOST_BEDS = 6;

export function ExtraBedsBlock({ room, currency, onChange }: RateBlockProps) {
  const { extraBedRequired: isOn, extraBedCount: count, extraBedPriceBasis: basis } = room;
  const childRate = formatMoney(room.extraBedChildChargePerBed, currency);
  if (room._extraBedAvailable === false)
    return (
      <SheetField label="Extra beds">
        <Notice tone="info" icon="bed-outline" title="Extra bed not available for this room type" />
      </SheetField>
    );

  return (
    <SheetField label="Extra beds">
      <SwitchRow
        label="Extra bed required"
        hint={isOn ? null : 'For a guest the room’s beds do not take.'}
        value={isOn}
        onChange={(on) => onChange({ extraBedRequired: on, ...(on && !(count > 0) && { extraBedCount: 1 }) })}
      />
      {isOn && (
        <>
          <Stepper
            label="Extra beds"
            min={1}
            max={MOST_BEDS}
            value={toNum(count)}
            onChange={(extraBedCount) => onChange({ extraBedCount })}
          />
          <RoomRatePair
            zeroSellsAtCost
            unit={bedUnit(basis)}
            currency={currency}
            cost={typedAmount(room.extraBedChargePerBed)}
            sell={typedAmount(room._extraBedSellingPerBed)}
            onCost={(extraBedChargePerBed) => onChange({ extraBedChargePerBed })}
            onSell={(_extraBedSellingPerBed) => onChange({ _extraBedSellingPerBed })}
          />
          {!!childRate && (
            <Callout tone="info" icon={{ material: 'child-care' }}>
              {`A bed for a child is charged at ${childRate} ${basis === 'per_stay' ? 'for the stay' : 'a night'}. Beds go to the eldest children first.`}
            </Callout>
          )}
        </>
      )}
    </SheetField>
  );
}

/** Text stands as it was typed: "12." is on its way to 12.5. */
const typedAmount = (amount: MoneyAmount | undefined) => (typeof amount === 'string' ? amount : toNumber(amount));
