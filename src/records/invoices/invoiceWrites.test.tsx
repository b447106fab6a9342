import { SEEDED_INVOICES } from '@service/invoices/invoiceRows';
import { act, waitFor } from '@testing-library/react-native';
import { cache, openHook, signIn } from '@tests/hookSession';
import { expectSnackbar } from '@tests/openScreen';

import { savePdf } from '@/core/files/savePdf';

import { useInvoice } from './invoiceQueries';
import { useDeleteInvoice, useInvoiceStatus, useVoidCreditNote } from './invoiceWrites';
import { useInvoicePdf } from './useInvoicePdf';

jest.mock('@/core/files/savePdf', () => ({ savePdf: jest.fn().mockResolvedValue(true) }));

const { credited, creditNote, draft, paid } = SEEDED_INVOICES;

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
  await expectSnackbar('Invoice PDF ready');
});
