type Amount = number | null;

/** One stay of a booking at the hotel. A booking with two stays is listed twice. */
export type HotelStayRecord = {
  bookingId: string;
  bookingNumber?: string;
  guest?: string;
  checkIn?: string;
  checkOut?: string;
  nights?: number;
  rooms?: number;
  status?: string;
  supplierStatus?: string;
  revenue?: Amount;
  profit?: Amount;
  margin?: Amount;
};

/** What a hotel has earned the agency in a period, all of it in one currency. Margins and rates are in per cent. */
export type HotelPerformance = {
  currency?: string;
  totals?: {
    revenue?: Amount;
    cost?: Amount;
    profit?: Amount;
    margin?: Amount;
    stays?: number;
    roomNights?: number;
    avgSellPerRoomNight?: Amount;
    avgCostPerRoomNight?: Amount;
    /** Booked, not yet stayed. */
    upcomingRevenue?: Amount;
  };
  payments?: {
    paid?: Amount;
    due?: Amount;
    overdue?: Amount;
    outstanding?: Amount;
    nextDue?: { date?: string; amount?: Amount } | null;
  };
  quotations?: { quoted?: number; converted?: number; conversionRate?: Amount };
  /** The latest ones. */
  bookings?: HotelStayRecord[];
  /** All of the period. */
  bookingCount?: number;
  /** `other` marks the entry for the rest. */
  roomTypes?: { name?: string; roomNights?: number; other?: boolean }[];
  /** Stays that the figures leave out. */
  notes?: { excludedOtherCurrency?: number };
};
