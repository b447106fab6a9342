import type { Stored } from '@/core/values/Stored';
import type { BookingPassenger } from '@/records/bookings/Booking';

type Amount = number | string;

/** One document that the confirmation asks the customer for. */
export type DocumentRequirement = {
  type: string;
  name: string;
  action: 'send' | 'carry';
  /** Days before departure. */
  dueDays: number | null;
  /** "international" is asked only when someone on the booking needs a visa. */
  scope: 'everyone' | 'international';
};

/** What has arrived of an asked document. `received` is missing for a type that is not tracked. */
export type DocumentReceipt = Stored<{ name: string; received: number; expected: number; complete: boolean }>;

/** What the confirmation includes: the unit that is edited, saved and sent. */
export type ConfirmationContent = Stored<{
  /** Only false leaves a section out. */
  sections: Record<string, boolean>;
  intro: string;
  closing: string;
  documents: readonly DocumentRequirement[];
}>;

export type ContentSource = 'default' | 'agency' | 'booking';

export type ConfirmationSend = Stored<{
  _id: string;
  channel: string;
  kind: string;
  sentAt: string;
  recipientEmail: string;
  ccEmails: string;
  deliveryStatus: string;
  failureReason: string;
}>;

export type ConfirmationReadiness = Stored<{
  kind: 'confirmed' | 'provisional';
  services: Stored<Record<'total' | 'confirmed' | 'requested' | 'notRequested' | 'declined', number>>;
  payment: Stored<{ depositPaid: boolean; totalPaid: Amount }>;
  travellers: Stored<{ expected: number; named: number }>;
  hasPolicy: boolean;
}>;

export type ConfirmationInstallment = Stored<{
  _id: string;
  installmentNumber: number;
  label: string;
  percentage: Amount;
  dueAmount: Amount;
  paidAmount: Amount;
  status: string;
  dueDate: string;
  amendmentId: string;
}>;

/** A booking as its confirmation sees it. */
export type ConfirmationRecord = {
  content: Stored<{
    current: ConfirmationContent;
    source: ContentSource;
    defaultIntro: string;
    defaultClosing: string;
    sectionKeys: readonly string[];
    canSaveAgency: boolean;
  }>;
  readiness: ConfirmationReadiness;
} & Stored<{
  bookingNumber: string;
  bookingStatus: string;
  customer: Stored<Record<'name' | 'email' | 'whatsapp' | 'phone', string>>;
  defaultSubject: string;
  currency: string | Stored<{ baseCurrency: string }>;
  tripDetails: Stored<{
    destinations: readonly string[];
    supplyCountry: string;
    startDate: string;
    passengers: readonly BookingPassenger[];
  }>;
  travellers: readonly Stored<{ name: string }>[];
  payments: Stored<
    Record<'totalAmount' | 'totalPaid' | 'balanceDue', Amount> & { installments: readonly ConfirmationInstallment[] }
  >;
  cancellationPolicy: Stored<{ nonRefundable: boolean; rows: readonly { range: string; charge: string }[] }>;
  hasInclusions: boolean;
  customerLinkLive: boolean;
  documents: readonly DocumentReceipt[];
  /** Oldest first. */
  confirmations: Stored<{ sentHistory: readonly ConfirmationSend[] }>;
}>;

export type TripPageLink = Stored<{
  url: string;
  previewUrl: string;
  viewCount: number;
  firstViewedAt: string;
  lastViewedAt: string;
  archivesAt: string;
  archiveGraceDays: number;
}>;

type PaymentMilestone = {
  installmentId?: string;
  installmentNumber: number;
  label: string;
  percentage: number;
  amount: number;
  dueDate: string;
  dueDateType: 'custom';
};

export type PaymentScheduleBody = { totalAmount: number; milestones: PaymentMilestone[] };
