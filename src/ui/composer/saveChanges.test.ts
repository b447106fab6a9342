import { AxiosError } from 'axios';

import { fieldByField } from '@/core/values/mergeValues';

import { type RecordEdit, saveChanges } from './saveChanges';

type Form = { name: string; phone: string };

/** An editor opened on the record as it was; the record has a new phone since. */
function editing({
  lost = false,
  stores = true,
  ...more
}: {
  lost?: boolean;
  stores?: boolean;
  closed?: boolean;
} = {}) {
  const opened = { name: 'Asha', phone: '1' };
  const record = { name: 'Asha', phone: '2', isClosed: more.closed };
  const goOn = jest.fn();
  const send = jest.fn(async (body: Form) => {
    if (stores) Object.assign(record, body);
    if (lost) throw new AxiosError('Network Error');
    return record;
  });
  const edit: RecordEdit<typeof record, Form, Form> = {
    opened,
    form: { ...opened, name: 'Asha Rao' },
    read: jest.fn(async () => ({ ...record })),
    toForm: ({ name, phone }) => ({ name, phone }),
    merge: fieldByField(),
    closed: ({ isClosed }) => isClosed && { title: 'This is closed', description: 'Reopen it.' },
    passes: () => true,
    toBody: (form) => form,
    send,
    goOn,
  };
  const save = (changes: Partial<typeof edit> = {}, isInDoubt = false, sent?: Form) =>
    saveChanges({ ...edit, ...changes }, { isInDoubt, sent, isOpen: () => true });
  return { save, send, goOn, record };
}

const MERGED = { name: 'Asha Rao', phone: '2' };
const IN_DOUBT = 'No answer came. It may have been saved: press again, and it is looked for first.';

test('a save whose answer was lost is looked for, at once and before the next is sent', async () => {
  await expect(editing({ lost: true }).save()).resolves.toMatchObject({ form: MERGED });

  const { save, send, goOn, record } = editing({ lost: true, stores: false });
  await expect(save()).rejects.toThrow(IN_DOUBT);
  expect(goOn).toHaveBeenCalledWith(MERGED, { name: 'Asha', phone: '2' });
  const unread = { read: () => Promise.reject(new AxiosError('Network Error')) };
  await expect(save(unread, true)).rejects.toThrow(IN_DOUBT);

  Object.assign(record, MERGED);
  await expect(save({}, true)).resolves.toMatchObject({ form: MERGED });
  expect(send).toHaveBeenCalledTimes(1);
});

test('what a lost save has stored after all can be taken back', async () => {
  const { save, send, record } = editing();
  Object.assign(record, MERGED);
  const before = { name: 'Asha', phone: '2' };
  await save({ opened: before, form: before }, true, MERGED);
  expect(send).toHaveBeenCalledWith(before);
});

test('nothing is sent over a record that cannot be read or is closed by now, nor when the merged form fails its check', async () => {
  const { save, send, goOn } = editing();
  const unread = { read: () => Promise.reject(new AxiosError('Network Error')) };
  await expect(save(unread)).rejects.toThrow('Nothing has been saved. Cannot reach Kesmora. Check your connection.');
  await expect(save({ passes: ({ phone }) => phone !== '2' })).resolves.toBeNull();
  expect(goOn).toHaveBeenCalledWith(MERGED, { name: 'Asha', phone: '2' });
  expect(send).not.toHaveBeenCalled();

  const closed = editing({ closed: true });
  await expect(closed.save()).rejects.toThrow('This is closed, so nothing has been saved. Reopen it.');
  expect([closed.send, closed.goOn].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
});
