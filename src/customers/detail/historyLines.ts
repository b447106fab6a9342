/*
 * Turns a booking, a quotation or an invoice into the same flat line, so that one row component
 * can list all three. Each function uses the record's number as the title, or a plain noun without
 * one, joins whatever details exist, and prices the line in the record's own currency before
 * falling back to the caller's.
 */
import { formatDay } from '@/core/dates/formatDate';
import { formatRange } from '@/core/dates/formatRange';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import { packageTotal, primaryPackage } from '@/quotation/data/quotationPackages';
import { quotationStage } from '@/quotation/data/quotationStage';
import { quotationTitle } from '@/quotation/data/quotationTexts';
import { STAGE } from '@/quotation/data/quotationVocabulary';
import type { Booking } from '@/records/bookings/Booking';
import { bookingStatusMeta } from '@/records/bookings/bookingStatus';
import type { Invoice } from '@/records/invoices/Invoice';
import { invoiceMoney } from '@/records/invoices/invoiceMoney';
import { invoiceStatus } from '@/records/invoices/invoiceStatus';
import type { BadgeTone } from '@/ui/badges/badgeTones';

/** A booking, a quotation or an invoice as a customer's history lists it. */
export interface HistoryLine {
  title: string;
  /**
   * An empty label is allowed; the row then draws no badge.
   */
  badge: { label: string; tone: BadgeTone };
  meta: string;
  /** Empty where there is no price. */
  amount: string;
  /**
   * The route a row opens when pressed, such as /bookings/ followed by the record's _id.
   */
  href: string;
}

const DOT = ' · ';

export function bookingLine(booking: Booking, currency: string): HistoryLine {
  const { destinations, startDate, endDate } = booking.tripDetails ?? {};
  // Uses || rather than ??, so an empty title also gives way to the subject of the quotation.
  const subject = booking.title || booking.quotation?.subject;
  return {
    title: booking.bookingNumber || 'Booking',
    badge: bookingStatusMeta(booking.status ?? ''),
    meta:
      joined([subject, joined(destinations ?? []), formatRange(startDate, endDate)], DOT) || 'No trip details recorded',
    amount: formatMoney(booking.payments?.totalAmount, booking.currency?.baseCurrency || currency),
    href: `/bookings/${booking._id}`,
  };
}

/**
 * The stage, and with it the badge, depends on now; passing a fixed moment makes the result
 * repeatable.
 */
export function quotationLine(quotation: QuotationRecord, currency: string, now: Date = new Date()): HistoryLine {
  const { startDate, endDate } = quotation.tripDetails ?? {};
  // May be missing. The && below then hands formatMoney no number, which leaves the amount empty.
  const offered = primaryPackage(quotation);
  return {
    title: quotation.metadata?.quotationNumber || 'Quotation',
    badge: STAGE[quotationStage(quotation, now)],
    meta: joined([quotationTitle(quotation), formatRange(startDate, endDate)], DOT),
    amount: formatMoney(offered && packageTotal(offered), quotation.currency?.baseCurrency || currency),
    href: `/quotations/${quotation._id}`,
  };
}

/**
 * "No issue date recorded" appears only when both parts are empty; an invoice without a date but
 * with money outstanding shows the outstanding sum alone.
 */
export function invoiceLine(invoice: Invoice, currency: string): HistoryLine {
  const { total, due, showMeter } = invoiceMoney(invoice);
  const money = (amount: number) => formatMoney(amount, invoice.currency || currency);
  // showMeter has to agree before a debt is mentioned: with 900 in total and 400 due, a sent
  // invoice reads "$400 outstanding", while a draft yields false, which joined leaves out.
  const outstanding = showMeter && due > 0 && `${money(due)} outstanding`;
  return {
    title: invoice.invoiceNumber || 'Invoice',
    badge: invoiceStatus(invoice),
    meta: joined([formatDay(invoice.issueDate), outstanding], DOT) || 'No issue date recorded',
    amount: money(total),
    href: `/more/invoices/${invoice._id}`,
  };
}
