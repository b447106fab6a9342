import type { Stored } from '@/core/values/Stored';

/** One stay of a booking at the hotel. A booking with two stays is listed twice. */
export type HotelStayRecord = { bookingId: string } & Stored<{
  bookingNumber: string;
  guest: string;
  checkIn: string;
  checkOut: string;
  nights: number;
  rooms: number;
  status: string;
  supplierStatus: string;
  revenue: number;
  profit: number;
  margin: number;
}>;

/** What a hotel has earned the agency in a period, all of it in one currency. Margins and rates are in per cent. */
export type HotelPerformance = Stored<{
  currency: string;
  totals: Stored<{
    revenue: number;
    cost: number;
    profit: number;
    margin: number;
    stays: number;
    roomNights: number;
    avgSellPerRoomNight: number;
    avgCostPerRoomNight: number;
    /** Booked, not yet stayed. */
    upcomingRevenue: number;
  }>;
  payments: Stored<{
    paid: number;
    due: number;
    overdue: number;
    outstanding: number;
    nextDue: Stored<{ date: string; amount: number }>;
  }>;
  quotations: Stored<{ quoted: number; converted: number; conversionRate: number }>;
  /** The latest ones. */
  bookings: readonly HotelStayRecord[];
  /** All of the period. */
  bookingCount: number;
  /** `other` marks the entry for the rest. */
  roomTypes: readonly Stored<{ name: string; roomNights: number; other: boolean }>[];
  /** Stays that the figures leave out. */
  notes: Stored<{ excludedOtherCurrency: number }>;
}>;
