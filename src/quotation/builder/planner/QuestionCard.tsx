/*
 * Puts a question of the stay planner on a card together with the one control that can answer it.
 * The type of the wanted answer selects the control, and the answer leaves through a callback:
 * meal plan, level and route ask for a new plan with overrides, while markup, purchase rate and
 * spelling have callbacks of their own. Only the markup being typed is held here.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { money } from '@/models/line/money';
import type { PlannerQuestion, WantedAnswer } from '@/quotation/data/stays/StayPlan';
import { cleanMarkup } from '@/quotation/draft/num';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { buysInAnother, PurchaseRateField } from '@/quotation/editors/stays/catalogue/PurchaseRateField';
import { Button } from '@/ui/buttons/Button';
import { Notice } from '@/ui/editor/Notice';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { FieldLabel } from '@/ui/fields/FieldLabel';
import { TextField } from '@/ui/fields/TextField';
import { RouteAnswer } from './RouteAnswer';
import { PLAN_KEY, type PlanOverrides } from './stayPlanBody';

/**
 * The values are what goes into the overrides; the labels are only for the screen. The same holds
 * for the meal plans below.
 */
const STAY_LEVELS: readonly ChoiceOption[] = [
  { value: 'value', label: 'Value' },
  { value: 'standard', label: 'Standard' },
  { value: 'premium', label: 'Premium' },
];

const STAY_MEAL_PLANS: readonly ChoiceOption[] = [
  { value: 'EP', label: 'Room only' },
  { value: 'CP', label: 'Breakfast' },
  { value: 'MAP', label: 'Half board' },
  { value: 'AP', label: 'Full board' },
];

/**
 * The overrides are those already in force. They are needed here because onReplan is given a
 * nested map whole, so a control has to copy the earlier entries into it before adding its own.
 */
export interface Answering {
  draft: Pick<QuotationDraft, 'nights' | 'currency'>;
  baseCurrency: string;
  overrides: PlanOverrides;
  onReplan: (kind: WantedAnswer['type'], extra: PlanOverrides) => void;
  onMarkup: (percent: number) => void;
  onPurchaseRate: (currency: string, rate: string) => void;
  onRespell: (from: string, to: string) => void;
}

/** Something the planner wants to know, with the control that answers it. */
export const QuestionCard = ({ question, ...answering }: Answering & { question: PlannerQuestion }) => (
  <View className="gap-3 rounded-2xl border border-outline-variant p-4">
    <View className="gap-0.5">
      <Text className="type-title-md text-on-surface">{question.title}</Text>
      {!!question.detail && <Text className="type-body-md text-on-surface-variant">{question.detail}</Text>}
    </View>
    <FieldLabel value={question.title}>
      {question.answer && <Answer answer={question.answer} {...answering} />}
    </FieldLabel>
  </View>
);

/**
 * The callbacks that are not named stay together in on, which keeps them apart from the data in
 * the cases below.
 */
function Answer({ answer, draft, baseCurrency, overrides, onReplan, ...on }: Answering & { answer: WantedAnswer }) {
  switch (answer.type) {
    case 'respell':
      return (
        <Button
          variant="outlined"
          label={`Change “${answer.from}” to ${answer.to}`}
          onPress={() => on.onRespell(answer.from, answer.to)}
        />
      );
    case 'margin':
      return <MarkupAnswer onSubmit={on.onMarkup} />;
    case 'fx':
      // When the quotation already buys in a currency that conflicts with the one asked for, a
      // sentence takes the place of the field, so that setting is not overwritten from here.
      // Otherwise the rate goes up together with the currency it belongs to.
      return buysInAnother(draft.currency.costCurrency, baseCurrency, answer.currency) ? (
        <Text className="type-body-md text-on-surface-variant">
          {`This quotation already buys in ${draft.currency.costCurrency}; change it on the web.`}
        </Text>
      ) : (
        <PurchaseRateField
          currency={answer.currency}
          base={answer.base || baseCurrency}
          action={`Buy in ${answer.currency} and re-plan`}
          onBuy={(rate) => on.onPurchaseRate(answer.currency, rate)}
        />
      );
    case 'meal_plan':
      // With cities listed, each gets its own chips, and an earlier override wins over the
      // planner's current value. If A is already on 'CP' and B is set to 'MAP', the new plan is
      // asked for with both. A missing or empty list gives one choice for the whole trip.
      return answer.byCity?.length ? (
        answer.byCity.map(({ city, current }) => (
          <View key={city} className="gap-1.5">
            <Text className="type-label-lg text-on-surface">{city}</Text>
            <ChoiceChips
              accessibilityLabel={city}
              options={STAY_MEAL_PLANS}
              value={overrides.mealPlansByCity?.[city] ?? current}
              onChange={(plan) =>
                onReplan('meal_plan', { mealPlansByCity: { ...overrides.mealPlansByCity, [city]: plan } })
              }
            />
          </View>
        ))
      ) : (
        <ChoiceChips
          options={STAY_MEAL_PLANS}
          value={answer.current}
          onChange={(mealPlan) => onReplan('meal_plan', { mealPlan })}
        />
      );
    case 'level':
      // The level is stored under PLAN_KEY, and levels held under other keys are copied along, as
      // they would otherwise be lost.
      return (
        <ChoiceChips
          options={STAY_LEVELS}
          value={answer.current}
          onChange={(level) => onReplan('level', { levels: { ...overrides.levels, [PLAN_KEY]: level } })}
        />
      );
    case 'route':
      // A question without a current route starts the editor with an empty list. The trip's nights
      // come from the draft.
      return (
        <RouteAnswer
          offered={answer.current ?? []}
          tripNights={draft.nights}
          onSubmit={(route) => onReplan('route', { route })}
        />
      );
    // The ages are edited on another tab, so this case only points there and calls nothing.
    case 'child_ages':
      return <Notice tone="info" icon="people-outline" title="Set each child’s age on Overview, then plan again." />;
    // An answer type without a case leaves the card with its title and detail and no control.
    default:
      return null;
  }
}

/**
 * The markup stays text while it is typed, and the number is worked out from it on each render. An
 * empty field disables the button, and text that gives no number is not submitted. The test is
 * against null and not for truth, so a markup of 0 goes through.
 */
function MarkupAnswer({ onSubmit }: { onSubmit: (percent: number) => void }) {
  const [typed, setTyped] = useState('');
  const percent = money(typed);
  return (
    <View className="gap-3 pt-1">
      <TextField
        label="Markup %"
        keyboardType="decimal-pad"
        value={typed}
        onChangeText={(text) => setTyped(cleanMarkup(text))}
      />
      <Button
        variant="outlined"
        label="Price the stay at it"
        disabled={!typed}
        onPress={() => percent !== null && onSubmit(percent)}
      />
    </View>
  );
}
