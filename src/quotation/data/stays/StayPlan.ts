import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { CatalogueHotel, CatalogueRoomType } from '@/models/hotels/CatalogueHotel';
import type { PartyCounts } from '@/models/line/PartyCounts';
import type { RoomParty } from '@/models/line/splitParty';
import type { RoomRateQuote } from '@/models/stays/rates/RoomRateQuote';
import type { RoomOccupancy } from '@/models/stays/rates/resolveOccupancyRate';

export type RouteLeg = { city: string; nights: number };

/** What the user has answered so far. `levels` and `pins` are by the plan's key, a pin also by the stay's first night. */
export type PlanChoices = {
  mealPlan?: string;
  mealPlansByCity?: Record<string, string>;
  levels?: Record<string, string>;
  pins?: Record<string, Record<string, string>>;
};

type PlanTarget = { key: string; name: string; coveredNights: number[] };

export type StayPlanRequest = {
  startDate: CalendarDayKey;
  totalNights: number;
  destinations: string[];
  /** One for each night, empty where the itinerary names none. */
  overnightCities: string[];
  itineraryDays: { dayNumber: number; title: string; description: string; overnightCity: string }[];
  route: RouteLeg[];
  party: RoomParty;
  overrides: PlanChoices;
  currency: { base: string; costCurrency?: string; costRate?: number };
  targets: PlanTarget[];
  leadId?: string;
  customerId?: string;
  /** The run whose answer this request replaces. */
  supersedes?: string;
};

export type SuggestedLine = {
  roomId?: string;
  roomCount: number;
  occupancy?: RoomOccupancy;
  pax: PartyCounts & { childAges?: number[] };
};

/** A hotel that the planner offers for a stay, with the rate card read for its nights. */
export type StaySuggestion = {
  hotel?: CatalogueHotel;
  room?: CatalogueRoomType;
  /** By id, where its lines use several room types. */
  rooms?: Record<string, CatalogueRoomType>;
  pricing?: RoomRateQuote;
  option?: { mealPlan: string; lines?: SuggestedLine[] };
};

export type PlannedStay = {
  city: string;
  startNight: number;
  nights: number;
  pick?: StaySuggestion | null;
  alternatives?: (StaySuggestion | null)[];
  /** Why it has no usable hotel. */
  gap?: string;
};

export type SuggestedMarkup = {
  suggested?: number | null;
  source?: string;
  /** False where the figure only informs. */
  apply?: boolean;
  /** Won quotes behind the user's usual markup. */
  n?: number | null;
  /** Similar won trips behind the figure. */
  neighbours?: number | null;
};

export type TargetPlan = { key: string | number; stays?: PlannedStay[]; markup?: SuggestedMarkup | number | null };

export type WantedAnswer =
  | { type: 'respell'; from: string; to: string }
  | { type: 'margin' }
  | { type: 'fx'; currency: string; base?: string }
  | { type: 'meal_plan'; current?: string; byCity?: { city: string; current?: string }[] }
  | { type: 'level'; current?: string }
  | { type: 'route'; current?: RouteLeg[] }
  | { type: 'child_ages' };

export type PlannerQuestion = {
  id: string;
  planKey?: string | number | null;
  title: string;
  detail?: string;
  answer?: WantedAnswer;
};

export type StayPlanAnswer = {
  runId?: string;
  plans?: TargetPlan[];
  questions?: PlannerQuestion[];
  /** `assumed`: from the destinations, for want of an itinerary. */
  route?: { legs?: RouteLeg[]; assumed?: boolean };
};
