import { useState } from 'react';
import { apiErrorBody } from '@/core/api/apiErrors';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { defaultPaymentMethod } from '@/core/payments/paymentMethods';
import { useMySettings } from '@/core/settings/useMySettings';
import { useSubmit } from '@/ui/act/useSubmit';

import type { QuotationRecord } from '../../data/QuotationRecord';
import { usePreflight } from '../../data/quotationQueries';
import { useConvert } from '../../data/quotationWrites';
import { buildConversionPayload } from './buildConversionPayload';
import { CHECKS_ANEW, type ConvertForm, forPackage, startConvertForm } from './ConvertForm';
import { moneyProblem, refusedChecks } from './conversionRules';

/** A booking that was made while some of the steps after it failed. */
export type CreatedBooking = { id: string | undefined; number: string; warnings: readonly string[] };

/** The form of a conversion, the service's checks of it, and its one write. */
export function useConversion(quotationId: string, quotation: QuotationRecord | undefined, onClose: () => void) {
  const { mutateAsync } = useConvert(quotationId);
  const jurisdiction = useMySettings().data?.jurisdiction;
  const openRoute = useOpenRoute();
  const act = useSubmit();
  const [form, setForm] = useState<ConvertForm | null>(null);
  const [created, setCreated] = useState<CreatedBooking | null>(null);
  const change = (changes: Partial<ConvertForm>) => setForm((now) => now && { ...now, ...changes });
  if (quotation && !form) setForm(startConvertForm(quotation));
  // The customer may accept on their own page while the sheet is open.
  const agreed = quotation?.status === 'accepted' && quotation.selectedPackageId;
  if (agreed && form && form.packageId !== agreed) change(forPackage(quotation, agreed));

  const packageId = form?.packageId ?? null;
  const preflight = usePreflight(quotationId, packageId, packageId !== null && !created, quotation?.status === 'sent');
  const [answered, setAnswered] = useState(preflight.data);
  if (preflight.data !== answered) {
    setAnswered(preflight.data);
    change(CHECKS_ANEW);
  }
  const checks = form?.captured ?? preflight.data;

  const openBooking = (id: string | undefined) => {
    onClose();
    if (id) openRoute(`/bookings/${id}`);
  };
  const showRefusal = (error: unknown): never => {
    const captured = refusedChecks(apiErrorBody(error)?.errors, checks);
    if (captured) change({ captured, overrides: [] });
    throw error;
  };

  const convert = async () => {
    if (!quotation || !form || packageId === null) return;
    const problem = moneyProblem(quotation, form);
    if (problem) return act.setError(problem);
    const paymentMethod = form.paymentMethod ?? defaultPaymentMethod(jurisdiction);
    const body = buildConversionPayload(quotation, { ...form, packageId, paymentMethod });
    const done = await act.submit(() => mutateAsync(body).catch(showRefusal), {
      success: ({ data }) => `Booking ${data?.booking?.bookingNumber ?? ''} created successfully!`,
    });
    if (!done) return;
    const { booking, warnings } = { ...done.answer.data };
    if (warnings?.length) setCreated({ id: booking?._id, number: booking?.bookingNumber ?? '', warnings });
    else openBooking(booking?._id);
  };

  return { act, form, change, checks, isChecking: preflight.isLoading, created, convert, openBooking };
}
