/*
 * Lets the user edit one room line of a hotel stay and keeps the result apart until it is handed
 * over. `useWorkingRoom` holds the copy: a control passes a function to `edit`, the copy changes,
 * and the blocks, hints and totals are drawn again from it. Fresh rates land in the same copy, so
 * edits made while they load are kept. The line in the draft stays as it was until Save or
 * Duplicate gives the copy to the caller. Closing without either drops the edits.
 */
import { Text } from 'react-native';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { toNum } from '@/models/line/toNum';
import type { HotelStay } from '@/models/stays/HotelStay';
import { catalogPlansOf } from '@/models/stays/rates/isAgentRate';
import type { CostFx } from '@/models/stays/rates/resolveRateFx';
import { roomLedger } from '@/models/stays/rates/roomLedger';
import { withChildAge } from '@/models/stays/rooming/withChildAge';
import { isCatalogueRoom } from '@/models/stays/rooms/catalogueSelection';
import { isPerPerson, type RoomLine } from '@/models/stays/rooms/RoomLine';
import { childBandNote, occupancyNote } from '@/models/stays/rooms/roomNotes';
import { staleRates } from '@/models/stays/rooms/staleRates';
import { withFieldChange, withPaxChange } from '@/models/stays/rooms/withFieldChange';
import { withMealPlan } from '@/models/stays/rooms/withMealPlan';
import { planRate, withOccupancy } from '@/models/stays/rooms/withOccupancy';
import { stayDays, stayNightsOf } from '@/models/stays/stayNights';
import { MEAL_PLANS, OCCUPANCIES } from '@/quotation/draft/optionTables';
import { mealPlanLabel, pricedPlanLabel } from '@/quotation/editors/stays/rooms/mealPlanLabel';
import { RoomLedgerBlock } from '@/quotation/editors/stays/rooms/RoomLedgerBlock';
import { RoomNightChips } from '@/quotation/editors/stays/rooms/RoomNights';
import { RoomPartyBlock } from '@/quotation/editors/stays/rooms/RoomPartyBlock';
import { RoomRatePair, rateUnit } from '@/quotation/editors/stays/rooms/RoomRatePair';
import { RoomSheetFrame, type RoomSheetFrameProps } from '@/quotation/editors/stays/rooms/RoomSheetFrame';
import { RoomTypeBlock } from '@/quotation/editors/stays/rooms/RoomTypeBlock';
import { BillLine } from '@/ui/bill/BillLine';
import { Button } from '@/ui/buttons/Button';
import { Notice } from '@/ui/editor/Notice';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { SheetField } from '@/ui/sheet/SheetField';
import { ExtraBedsBlock, type ExtraBedsBlockProps } from './ExtraBedsBlock';
import { chargeText, rateCardMarkup, roomVerdict, staleNotice } from './roomSheetTexts';
import { useWorkingRoom } from './useWorkingRoom';

export interface RoomSheetProps extends Pick<RoomSheetFrameProps, 'index' | 'isNew' | 'onRemove' | 'onClose'> {
  /**
   * Supplies the nights and, with `startDate`, the check-in and check-out days that rates are read
   * for. Without a `hotelId` a refresh returns at once and changes nothing.
   */
  hotel: HotelStay;
  room: RoomLine;
  startDate: CalendarDayKey;
  currency: string;
  /**
   * Needed twice: to tell whether the room's rates are out of date, and to convert the purchase
   * rates that a refresh brings.
   */
  costFx: CostFx;
  /**
   * Used where the room is priced anew: on a change of meal plan or occupancy and on a refresh. A
   * change here alone does not touch the prices already in the copy.
   */
  markupPercentage: number;
  /**
   * Goes only to the rate and extra-bed fields; re-pricing from the rate card takes
   * `markupPercentage` instead.
   */
  defaultMarkup: number | null;
  /**
   * Gets the whole working copy, including values filled in on opening: the stay's nights if the
   * line named none, and a sell price worked out from the line if none was set.
   */
  onSave: (room: RoomLine) => void;
  /**
   * Gets the working copy too, with its unsaved edits, so the caller can store them on the
   * original as well as on the duplicate.
   */
  onDuplicate: (room: RoomLine) => void;
}

/** Edits a copy of one room line and hands it back to the sheet of its stay. */
export function RoomSheet(props: RoomSheetProps) {
  const { hotel, startDate, currency, costFx, markupPercentage, defaultMarkup, index, isNew, onRemove, onClose } =
    props;
  // The hook reads `props.room` only on the first render. If the caller passes another room to a
  // mounted sheet, the old one stays on screen, so a different room needs a new mount, for example
  // through a new `key`. The remaining props serve as the stay, and a refresh uses their values
  // from the render in which it was started.
  const { room, edit, refresh, isRefreshing, failure, warning } = useWorkingRoom(props.room, props);
  // The change is applied to the room held at that moment and not to the `room` of this render.
  // Two fields set in one press therefore both survive, where spreading `room` would let the
  // second overwrite the first.
  const setField: ExtraBedsBlockProps['onField'] = (field, value) => edit((now) => withFieldChange(now, field, value));
  // Judged from the working copy on each render, so a finished refresh is taken into account
  // without saving first.
  const stale = staleRates(room, hotel, startDate, costFx);
  // A line without an occupancy is shown as double, but the default is not written to it. Pressing
  // the chip that is already lit is ignored below, so on such a line pressing double leaves the
  // field empty.
  const occupancy = room.occupancy || 'double';
  // The capacity can sit under either name, and `catalogCapacity` wins when both are there. The
  // hint about guests appears only for a number above 0.
  const sleeps = toNum((room.catalogCapacity ?? room._catalogCapacity)?.maxTotalOccupancy);

  // The frame calls its child with `wasTried`, which the room type block needs to decide how to
  // show a missing type. A type made only of spaces counts as missing, because `hasType` trims it.
  // `withPaxChange` returns an object around the room, hence the `.room` before the result goes to
  // `edit`.
  return (
    <RoomSheetFrame
      {...{ index, isNew, isRefreshing, onRemove, onClose }}
      hasNews={!!(failure || warning)}
      hasType={!!room.roomType?.trim()}
      onSave={() => props.onSave(room)}
      onDuplicate={() => props.onDuplicate(room)}
    >
      {(wasTried) => (
        <>
          {stale && (
            <Notice tone="warning" icon="sync-outline" {...staleNotice(stale, room, stayDays(hotel, startDate))}>
              {!!failure && (
                <Text role="alert" className="type-body-md text-error">
                  {failure}
                </Text>
              )}
              <Button
                variant="text"
                label="Refresh rates"
                loadingLabel="Refreshing…"
                className="self-end"
                loading={isRefreshing}
                onPress={refresh}
              />
            </Notice>
          )}
          {!!warning && <Notice tone="warning" icon="calendar-outline" title={warning} />}
          <RoomTypeBlock
            type={room.roomType ?? ''}
            count={Number(room.roomCount) || 1}
            fixed={isCatalogueRoom(room) && { hint: 'From the property’s rate card.' }}
            perPerson={isPerPerson(room)}
            wasTried={wasTried}
            onType={(type) => setField('roomType', type)}
            onCount={(count) => setField('roomCount', count)}
          />
          <MealPlanBlock
            room={room}
            currency={currency}
            onChange={(plan) => edit((now) => withMealPlan(now, plan, { markupPercentage }))}
          />
          <SheetField label="Occupancy" hint={occupancyNote(room, currency) ?? undefined}>
            <ChoiceChips
              options={OCCUPANCIES}
              value={occupancy}
              onChange={(chosen) =>
                chosen !== occupancy && edit((now) => withOccupancy(now, chosen, { markupPercentage }))
              }
            />
          </SheetField>
          <RoomPartyBlock
            party={room.paxDistribution}
            hint={
              sleeps > 0
                ? `The rate card takes up to ${plural(sleeps, 'guest')} a room, extra-bed guests included.`
                : undefined
            }
            note={childBandNote(room, currency)}
            onCount={(kind, count) => edit((now) => withPaxChange(now, kind, count).room)}
            onAge={(child, age) => edit((now) => withChildAge(now, child, age))}
          />
          <SheetField
            label="Nights"
            hint={hotel.nights > 1 ? 'A room covers every night of the stay unless you narrow it.' : undefined}
          >
            <RoomNightChips
              stayNights={stayNightsOf(hotel)}
              nights={room.nights}
              tripStart={startDate}
              onChange={(nights) => setField('nights', nights)}
            />
          </SheetField>
          <SheetField label="Rate" hint={rateCardMarkup(room, currency)}>
            <RoomRatePair
              {...{ currency, defaultMarkup }}
              unit={rateUnit(room)}
              cost={room.roomRatePerNight}
              sell={room._sellingPerNight}
              onCost={(cost) => setField('roomRatePerNight', cost)}
              onSell={(sell) => setField('_sellingPerNight', sell)}
            />
          </SheetField>
          <ExtraBedsBlock {...{ room, currency, defaultMarkup }} onField={setField} />
          {!!room.supplements?.length && (
            <SheetField
              label="Property charges"
              hint="Collected by the property on top of the rate, passed through at cost."
            >
              {room.supplements.map((charge) => (
                <BillLine
                  key={`${charge.code} ${charge.label}`}
                  label={charge.label || charge.code || ''}
                  amount={chargeText(charge, currency)}
                />
              ))}
            </SheetField>
          )}
          <RoomLedgerBlock ledger={roomLedger(room)} currency={currency} verdict={roomVerdict(room, currency)} />
        </>
      )}
    </RoomSheetFrame>
  );
}

interface MealPlanBlockProps {
  room: RoomLine;
  currency: string;
  /**
   * Receives the plan's value, not the label on the chip, which may carry a price.
   */
  onChange: (plan: string) => void;
}

/**
 * Works in two modes. If the room has rate-card plans, only those are offered, with their prices.
 * Otherwise the general list is shown without prices. The block keeps no state: the choice goes up
 * through `onChange`, and the new plan comes back in `room`.
 */
function MealPlanBlock({ room, currency, onChange }: MealPlanBlockProps) {
  // The price is part of the label only; the value stays the bare plan, which `withMealPlan` and
  // the selected chip both rely on.
  const offered = catalogPlansOf(room).map((plan) => ({
    value: plan.plan,
    label: pricedPlanLabel(plan.plan, formatMoney(planRate(plan), currency), plan.hasSeasonalPricing),
  }));
  // The same test on `offered` picks the hint and the options below. Keep the two together, or the
  // user is told that prices will change when only the label does.
  const hint =
    offered.length > 0
      ? 'Changing it re-prices the room, extra beds and child charges from the rate card.'
      : joined([mealPlanLabel(room.mealPlan), 'Hand-priced: changing it changes the label only.'], '. ');
  return (
    <SheetField label="Meal plan" hint={hint}>
      <ChoiceChips options={offered.length > 0 ? offered : MEAL_PLANS} value={room.mealPlan} onChange={onChange} />
    </SheetField>
  );
}
