import { SEEDED_INVOICES } from '@service/invoices/invoiceRows';
import { act, waitFor } from '@testing-library/react-native';
import { cache, openHook, signIn } from '@tests/hookSession';
import { expectSnackbar } from '@tests/openScreen';

import { savePdf } from '@/core/files/savePdf';

import { resolveInvoicePdf } from './invoicePdf';
import { useInvoice } from './invoiceQueries';
import {
  useCreditNote,
  useDeleteInvoice,
  useInvoiceStatus,
  useSaveInvoice,
  useSendInvoice,
  useVoidCreditNote,
} from './invoiceWrites';
import { useInvoicePdf } from './useInvoicePdf';

jest.mock('@/core/files/savePdf', () => ({ savePdf: jest.fn().mockResolvedValue(true) }));

const { credited, creditNote, draft, paid, partlyPaid } = SEEDED_INVOICES;

test('voiding a credit note gives the credited invoice its balance back', async () => {
  await signIn('fatima');
  const parent = openHook(() => useInvoice(credited.id));
  const write = openHook(() => useVoidCreditNote({ _id: creditNote.id, parentInvoiceId: credited.id }));
  await waitFor(() => expect(parent.current.data?.totals?.creditedAmount).toBeGreaterThan(0));
  await act(() => write.current.mutateAsync('Raised twice'));
  await waitFor(() => expect(parent.current.data?.totals?.creditedAmount).toBe(0));
});

test('a write is a success even when the invoice cannot be read again', async () => {
  const world = await signIn('fatima');
  const read = openHook(() => useInvoice(draft.id));
  const write = openHook(() => useInvoiceStatus({ _id: draft.id }));
  await waitFor(() => expect(read.current.data).toBeDefined());
  world.faults.push({ path: `/invoices/${draft.id}`, method: 'GET', status: 500 });
  await act(() => write.current.mutateAsync({ status: 'sent' }));
  await waitFor(() => expect([write.current.isSuccess, read.current.isError]).toEqual([true, true]));
});

test('a mail whose answer is lost is known again by the invoice; one without a trace leaves a doubt', async () => {
  const world = await signIn('fatima');
  const write = openHook(() => useSendInvoice({ _id: credited.id }));
  const mail = { recipientEmail: 'a@b.in', ccEmails: '', subject: 'Invoice', message: '', attachPdf: true };
  const send = () => write.current.mutateAsync({ ...mail, includeBankDetails: true, markAsSent: true });
  world.faults.push({ path: '/send', drop: true, afterwards: true });
  expect(await act(send)).toEqual({});
  world.faults.push({ path: '/send', drop: true });
  await act(() => expect(send()).rejects.toThrow(/^No answer came/));
});

test('a delete whose answer is lost still makes the lists, the customer’s history and the reports stale', async () => {
  const world = await signIn('meera');
  const keys = [
    ['invoices', 'list'],
    ['customers', 'history'],
    ['analytics', 'report'],
  ];
  for (const key of keys) cache.setQueryData(key, []);
  const write = openHook(useDeleteInvoice);
  world.faults.push({ path: draft.id, drop: true, afterwards: true });
  await act(() => expect(write.current.mutateAsync(draft.id)).rejects.toThrow());
  await waitFor(() => expect(write.current.isError).toBe(true));
  expect(keys.map((key) => cache.getQueryState(key)?.isInvalidated)).toEqual([true, true, true]);
});

test('what this phone has written, answered or not, asks for a new PDF', async () => {
  const world = await signIn('fatima');
  const areMadeAnew = async () => {
    world.faults.push({ path: '/pdf', method: 'POST', status: 500, times: 2 });
    const found = await Promise.allSettled([paid.id, partlyPaid.id].map(resolveInvoicePdf));
    return found.map(({ status }) => status === 'rejected');
  };
  expect(await areMadeAnew()).toEqual([false, false]);
  const save = openHook(() => useSaveInvoice(paid.id));
  world.faults.push({ path: paid.id, method: 'PATCH', drop: true, afterwards: true });
  await act(() => expect(save.current.mutateAsync({ bankDetails: {} })).rejects.toThrow());
  const credit = openHook(() => useCreditNote({ _id: partlyPaid.id }));
  await act(() => credit.current.mutateAsync({ amount: 10, reason: 'goodwill' }));
  expect(await areMadeAnew()).toEqual([true, true]);
});

test('without the right to generate, only a PDF that exists is downloaded, once for two presses', async () => {
  await signIn('david');
  const none = openHook(() => useInvoicePdf({ _id: draft.id }, { canGenerate: false }));
  await act(() => none.current.download());
  await expectSnackbar(/^No PDF has been generated/);

  const one = openHook(() => useInvoicePdf({ _id: paid.id, invoiceNumber: 'INV/2024 01' }, { canGenerate: false }));
  await act(() => Promise.all([one.current.download(), one.current.download()]));
  expect(jest.mocked(savePdf).mock.calls).toEqual([
    [expect.any(String), 'Invoice_INV-2024-01.pdf', expect.any(Function)],
  ]);
  await expectSnackbar(/^Invoice PDF of .*, .* ready$/);
});
