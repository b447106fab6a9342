import type { RelatedRecord } from '@/core/notifications/NotificationItem';
import type { Booking } from '@/records/bookings/Booking';

/** Percentages are plain numbers: 12.5 means 12.5 %. */
type Percent = number | null;

export type DashboardKpi = {
  currency?: string;
  totalRevenue?: number;
  revenueGrowth?: Percent;
  hasPreviousPeriod?: boolean | null;
  /** Below zero for a loss. */
  totalProfit?: number;
  totalBookings?: number;
  conversionRate?: Percent;
  /** This and the rest: of the live bookings right now, whatever the period. */
  billedAmount?: number;
  collectedAmount?: number;
  outstandingAmount?: number;
  overdueAmount?: number;
};

/** `period` names a day, a week or a month: "2025-03-07", "2025-W10", "2025-03". */
export type RevenueTrendPoint = { period: string; revenue: number; profit: number; bookings: number };

export type QuotationPipeline = {
  currency?: string;
  open?: { value: number; count: number; stages?: { status: string; count: number }[] };
  /** With the customer, unanswered. */
  awaiting?: { value: number; count: number };
  /** `soon` end within `days` days. */
  expiring?: { soon?: number; lapsed?: number; days: number };
};

export type LeadDashboard = {
  /** False: only the enquiries assigned to the user. */
  canSeeAll: boolean;
  inflow?: { created: number; priorCreated?: number; growth?: Percent; converted: number; conversionRate?: Percent };
  response?: { medianMinutes?: number | null; slaRate?: Percent };
  workQueue?: { breached: number; overdue: number; hot: number; unassigned: number };
};

export type ReminderItem = {
  id: string;
  title: string;
  dueAt?: string;
  bucket?: string;
  category?: string;
  amount?: number;
  currency?: string;
  relatedTo?: RelatedRecord & { label?: string };
};

export type ReminderSummary = {
  counts?: {
    total: number;
    overdue?: number;
    today?: number;
    tomorrow?: number;
    this_week?: number;
    overdueValue?: number;
    currency?: string;
  };
  /** The most urgent first. */
  items?: ReminderItem[];
};

/** The first few, and how many there are in all. */
export type TripList = { bookings: Booking[]; total: number };
