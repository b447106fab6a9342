import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';

/** An ISO date-time, or a day without a time. */
type DateTime = string;

type SupplierStatus = 'draft' | 'requested' | 'on-hold' | 'confirmed' | 'rejected' | 'cancelled';

export type SupplierContact = Stored<Record<'name' | 'designation' | 'phone' | 'whatsapp' | 'email', string>>;

export type SupplierService = Stored<{
  _id: string;
  serviceType: string;
  serviceName: string;
  status: SupplierStatus | (string & {});
  confirmationNumber: string;
  dates: Stored<Record<'serviceDate' | 'checkIn' | 'checkOut' | 'startDate' | 'endDate', DateTime>>;
  quantity: number;
  duration: number;
  pricing: Stored<{ costPrice: MoneyAmount; isPricePerUnit: boolean; currency: string }>;
  requiresReconfirmation: boolean;
  reconfirmedAt: DateTime;
}>;

type SupplierStatusChange = Stored<{ _id: string; status: string; changedAt: DateTime; notes: string }>;

/** What one supplier does for a booking, and how far that has come. */
export type SupplierWorkOrder = { _id: string; supplierName: string; status: SupplierStatus | (string & {}) } & Stored<{
  supplierType: string;
  /** The agency's own word for a supplier of the type "other". */
  customSupplierType: string;
  /** The agency's own service: there is nobody to ask, and no reference. */
  isInternalService: boolean;
  primaryContact: SupplierContact;
  services: readonly SupplierService[];
  confirmationNumber: string;
  voucherNumber: string;
  bookingReference: string;
  pnr: string;
  supplierResponseDeadline: DateTime;
  /** The cutoff, after which rate and rooms may not hold. */
  confirmationDeadline: DateTime;
  cancellationDeadline: DateTime;
  requestedAt: DateTime;
  /** Oldest first. */
  statusHistory: readonly SupplierStatusChange[];
  rejectionReason: string;
  cancelReason: string;
  totalCostPrice: number;
  paymentStatus: string;
  tripStartDate: DateTime;
  specialInstructions: string;
  internalNotes: string;
  hasInvoice: boolean;
}>;

export type SupplierContactEntry = Stored<{
  _id: string;
  type: string;
  direction: string;
  subject: string;
  description: string;
  communicationDate: DateTime;
}>;
