/*
 * Shows the planner's proposed hotels and lets the user answer its questions, swap or keep a
 * hotel, and accept or discard the whole. `useStayPlan` holds the answer, the selection and the
 * overrides, and the priced stays, totals and questions are derived from them on each render.
 * Keeping a hotel and most answers call `plan` again with what changed, while a swap or a markup
 * goes through `choose` or `chooseMarkup`. The user's actions are also reported as planner events
 * under the run that gave the answer.
 */
import { Text } from 'react-native';
import { plural } from '@/core/text/plural';
import type { HotelStay } from '@/models/stays/HotelStay';
import { type PlannerEvent, sendPlannerEvents } from '@/quotation/data/stays/stayPlanner';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { Button } from '@/ui/buttons/Button';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';
import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { acceptStay } from './acceptStay';
import { buildStay, chosenOptionIndex, type PricedStayPlan, stayTotals } from './buildStay';
import { PlannedStayCard } from './PlannedStayCard';
import { PlanSummary } from './PlanSummary';
import { acceptedEvents, type EventFields, plannerEvent } from './plannerEvents';
import { planQuestions } from './planQuestions';
import { type Answering, QuestionCard } from './QuestionCard';
import { PLAN_KEY } from './stayPlanBody';
import { useStayPlan } from './useStayPlan';

export interface StayPlanSheetProps extends Pick<BuilderTabProps, 'draft' | 'baseCurrency' | 'markupPercentage'> {
  /**
   * `skipped` counts chosen stays that were left out because one of their nights already has a
   * hotel.
   */
  onAccept: (hotels: HotelStay[], counts: { added: number; skipped: number }) => void;
  onSetPurchaseRate: (currency: string, rate: string) => void;
  /** Gives the draft as it is afterwards. */
  onRespell: (from: string, to: string) => QuotationDraft | null;
  onClose: () => void;
}

/** The planner's proposal for the open nights. No hotel reaches the draft before it is accepted. */
export function StayPlanSheet(props: StayPlanSheetProps) {
  const { draft, baseCurrency, markupPercentage, onAccept, onSetPurchaseRate, onRespell, onClose } = props;
  const sitting = useStayPlan(draft, baseCurrency);
  const { answer, selection, overrides, isPlanning, failure, plan, choose, chooseMarkup } = sitting;
  const priced = buildStay(answer, draft, baseCurrency, markupPercentage, overrides.markupPercent);
  const totals = priced && stayTotals(priced, selection);
  // The markup is passed on only when at least one hotel is chosen, so an empty plan does not
  // raise the question about hotels priced at cost.
  const questions = planQuestions(answer, priced && totals?.hotels ? priced.markup : null);
  const legs = answer?.route?.legs ?? [];
  // Pins are kept by plan and then by the first night of the stay, not by its place in the list.
  const pins = overrides.pins?.[PLAN_KEY] ?? {};
  const runId = answer?.runId;
  const report = (type: PlannerEvent['type'], fields?: EventFields) =>
    sendPlannerEvents(plannerEvent(runId, type, fields));

  const answering: Answering = {
    ...{ draft, baseCurrency, overrides },
    onReplan: (kind, extra) => {
      report('answered', { kind });
      plan(extra);
    },
    onMarkup: (percent) => {
      report('answered', { kind: 'margin' });
      chooseMarkup(percent);
    },
    // `draft` is still this render's value after `onSetPurchaseRate`, so the new currency and rate
    // are put into a copy for `plan`. Without `from` the request could go out with the old rate.
    onPurchaseRate: (costCurrency, costRate) => {
      report('answered', { kind: 'fx' });
      onSetPurchaseRate(costCurrency, costRate);
      plan({}, { from: { ...draft, currency: { ...draft.currency, costCurrency, costRate } } });
    },
    // `onRespell` returns the changed draft for the same reason: the prop in this closure still
    // has the old spelling.
    onRespell: (from, to) => {
      report('answered', { kind: 'respell' });
      plan({}, { from: onRespell(from, to) });
    },
  };
  // A null `hotelId` releases the slot. Object keys are strings, hence `Number(pinned)`: with pins
  // for nights 1 and 3, `keep(3, null)` leaves only the one for night 1.
  const keep = (slot: number, hotelId: string | null) => {
    const others = Object.fromEntries(Object.entries(pins).filter(([pinned]) => Number(pinned) !== slot));
    report('pinned', { slot, candidateId: hotelId, ...(!hotelId && { payload: { released: true } }) });
    plan({ pins: { [PLAN_KEY]: hotelId ? { ...others, [slot]: hotelId } : others } }, { released: slot });
  };
  // Events are sent for each chosen stay, including those that `acceptStay` skips. It ends with
  // `onClose` and not `discard`, so an accepted plan is not reported as discarded too.
  const accept = (accepted: PricedStayPlan) => {
    const { hotels, ...counts } = acceptStay(draft, accepted, selection, runId);
    sendPlannerEvents(acceptedEvents(accepted, selection, runId));
    onAccept(hotels, counts);
    onClose();
  };
  // Also serves as the sheet's own `onClose`, so dismissing the sheet counts as discarding the
  // plan.
  const discard = () => {
    report('discarded');
    onClose();
  };

  return (
    <Sheet
      visible
      title="Suggested stay"
      onClose={discard}
      primary={
        !isPlanning && priced && totals?.hotels
          ? { label: `Accept ${plural(totals.hotels, 'hotel')}`, onPress: () => accept(priced) }
          : undefined
      }
    >
      <PlanSummary {...{ isPlanning, failure, priced, totals }} currency={baseCurrency} onPlanAgain={() => plan()} />
      {!isPlanning && (
        <>
          {legs.length > 0 && (
            <SheetField
              label="How it was planned"
              hint={
                answer?.route?.assumed
                  ? 'The route was assumed from the destinations; change it under “Is this the right route?” below.'
                  : undefined
              }
            >
              <Text className="type-body-lg text-on-surface">
                {legs.map(({ city, nights }) => `${city} ${nights}N`).join('  →  ')}
              </Text>
            </SheetField>
          )}
          {questions.length > 0 && (
            <SheetField label={`Needs your input (${questions.length})`}>
              {questions.map((question) => (
                <QuestionCard key={question.id} question={question} {...answering} />
              ))}
            </SheetField>
          )}
          {!!priced?.stays.length && (
            <SheetField label="The stay">
              {priced.stays.map(({ stay, options }, index) => {
                // Two ways of naming a stay meet here: pins and events go by its first night,
                // `selection` and `choose` by its index in the plan.
                const slot = stay.startNight;
                // This is -1 when the user chose no hotel, and also when none of the candidates
                // could be priced.
                const fromRank = chosenOptionIndex(options, selection[index]);
                return (
                  <PlannedStayCard
                    key={`${slot} ${stay.city}`}
                    {...{ stay, options }}
                    rank={fromRank}
                    isKept={slot in pins}
                    currency={baseCurrency}
                    onKeep={(hotelId) => keep(slot, hotelId)}
                    onChoose={(rank) => {
                      // A rank of -1 finds no option, so choosing no hotel is reported with a null
                      // candidate.
                      const candidateId = options[rank]?.suggestion.hotel?._id ?? null;
                      report('swapped', { slot, rank, fromRank, candidateId });
                      choose(index, rank);
                    }}
                  />
                );
              })}
            </SheetField>
          )}
          <Button variant="text" label="Discard the suggestion" className="self-center" onPress={discard} />
        </>
      )}
    </Sheet>
  );
}
