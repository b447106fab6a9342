/*
 * Answers a request for a stay plan with hotels for the open nights and with questions that could
 * improve it. One route is laid for the whole request; each target then gets its own stretches,
 * since the nights already covered are given per target, and each stretch its hotels. The
 * questions are drawn from the finished plans, because some depend on the cities and currencies of
 * the hotels picked. Requests and users' events are kept in the world's records.
 */
import { PERMISSIONS } from '@/core/roles/roles';
import type {
  PlannedStay,
  PlannerQuestion,
  StayPlanAnswer,
  StayPlanRequest,
  TargetPlan,
} from '@/quotation/data/stays/StayPlan';
import type { PlannerEvent } from '@/quotation/data/stays/stayPlanner';
import { hotelsIn } from '@/quotation/editors/stays/catalogue/hotelsIn';
import { answer, need, refuse } from '../answers';
import { type Area, recordsOf, type World } from '../World';
import { openStretches, planRoute } from './planRoute';
import { bookableHotels, levelOf, mealPlanIn, suggestHotels } from './suggestHotels';

/** What the agency's users did with their plans. */
export const seedPlannerEvents = (): PlannerEvent[] => [];

/** Every request so far; a run is named by its place. */
export const seedPlannerRuns = (): StayPlanRequest[] => [];

/** Slips of the pen mostly lie in the vowels and the doubled letters. */
const skeleton = (place: string) =>
  place
    .toLowerCase()
    .replace(/[^a-z]|[aeiou]/g, '')
    .replace(/(.)\1/g, '$1');

/**
 * Asks about a destination only if it has no bookable hotel and a catalogue city has the same
 * skeleton: "Munar" and "Munnar" both come down to "mnr". The first such city is offered.
 */
function respellings(world: World, { destinations }: StayPlanRequest): PlannerQuestion[] {
  const hotels = bookableHotels(world);
  const cities = hotels.flatMap(({ address }) => address?.city || []);
  return destinations.flatMap((from): PlannerQuestion[] => {
    const to = hotelsIn(hotels, [from]).length === 0 && cities.find((city) => skeleton(city) === skeleton(from));
    return to ? [{ id: `respell:${from}`, title: `Did you mean ${to}?`, answer: { type: 'respell', from, to } }] : [];
  });
}

function rateQuestions(stays: readonly PlannedStay[], { currency: own }: StayPlanRequest): PlannerQuestion[] {
  // A set, so that two stays contracted in one currency lead to one question; stays without a pick
  // add nothing.
  const contracted = new Set(stays.flatMap(({ pick }) => pick?.room?.currency ?? []));
  return [...contracted]
    .filter((currency) => currency !== own.base && currency !== own.costCurrency)
    .map((currency) => ({
      id: `fx:${currency}`,
      title: `What do you buy ${currency} at?`,
      detail: `Some of these hotels are contracted in ${currency}.`,
      answer: { type: 'fx', currency, base: own.base },
    }));
}

function questionsOn(world: World, request: StayPlanRequest, { key, stays = [] }: TargetPlan): PlannerQuestion[] {
  if (stays.length === 0) return [];
  const { party, leadId, customerId } = request;
  const { legs, assumed } = planRoute(request);
  // Cities where no hotel was picked are left out, so a plan of nothing but gaps gets no question
  // on meals, level or markup.
  const cities = [...new Set(stays.flatMap(({ city, pick }) => (pick ? city : [])))];
  const byCity = cities.map((city) => ({ city, current: mealPlanIn(city, request) }));
  // Conditions that don't hold put false in the list, filtered out below. Two children with one
  // age given raise the question of ages; with both given it is left out.
  const questions: (PlannerQuestion | false)[] = [
    party.children > party.childAges.length && {
      id: 'child_ages',
      title: 'How old are the children?',
      detail: 'Hotels price children by age.',
      answer: { type: 'child_ages' },
    },
    assumed && { id: 'route', title: 'Is this the right route?', answer: { type: 'route', current: legs } },
    cities.length > 0 && {
      id: 'meal_plan',
      title: 'Which meals should be included?',
      answer: { type: 'meal_plan', ...(cities.length > 1 ? { byCity } : { current: byCity[0]?.current }) },
    },
    cities.length > 0 && {
      id: `level:${key}`,
      planKey: key,
      title: 'Which level of hotel?',
      answer: { type: 'level', current: levelOf(String(key), request) },
    },
    cities.length > 0 &&
      !(leadId || customerId) && {
        id: 'margin',
        title: 'Which markup suits this trip?',
        detail: 'Without a customer there are no similar trips to go by.',
        answer: { type: 'margin' },
      },
  ];
  const asked = questions.filter((question) => question !== false);
  return [...respellings(world, request), ...rateQuestions(stays, request), ...asked];
}

export const stayPlanner: Area = (app) => {
  app.post('/quotations/stay-plan', async (c) => {
    need(c, PERMISSIONS.QUOTATION_CREATE);
    const world = c.get('world');
    const request = await c.req.json<StayPlanRequest>();
    // `!(… > 0)` also catches missing nights, since undefined compares as false; `<= 0` would let
    // them through.
    if (!request.startDate || !(request.totalNights > 0)) refuse(422, 'Give the trip’s first day and its nights.');

    const route = planRoute(request);
    // Without a lead or customer the markup is marked as not to be applied, and `questionsOn` asks
    // for one instead.
    const markup =
      request.leadId || request.customerId
        ? { suggested: 14, source: 'similar', neighbours: 3, apply: true }
        : { suggested: 12, source: 'agent', n: 8, apply: false };
    const plans = request.targets.map(({ key, coveredNights }) => ({
      key,
      markup,
      stays: openStretches(route.legs, request.totalNights, coveredNights).map((stay) =>
        suggestHotels(world, stay, key, request),
      ),
    }));
    // `push` returns the new length, so the first request becomes run-1.
    const runId = `run-${recordsOf(world, seedPlannerRuns).push(request)}`;
    const questions = plans.flatMap((plan) => questionsOn(world, request, plan));
    return answer(c, { runId, route, plans, questions } satisfies StayPlanAnswer);
  });

  app.post('/quotations/planner-events', async (c) => {
    const { events } = await c.req.json<{ events: PlannerEvent[] }>();
    recordsOf(c.get('world'), seedPlannerEvents).push(...events);
    return answer(c, { recorded: events.length });
  });
};
