import { idOf } from '@service/ids';
import { SEEDED_INVOICES } from '@service/invoices/invoiceRows';
import { SEEDED_BOOKINGS, SEEDED_CUSTOMERS, SEEDED_LEADS, SEEDED_QUOTATIONS } from '@service/seeded';
import { newWorld } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '@tests/hookSession';
import { openScreen } from '@tests/openScreen';

import { api } from '@/core/api/api';

/** The answer with every field of its records null but their ids. */
function emptied(answer: unknown): unknown {
  if (Array.isArray(answer)) return answer.map(emptied);
  if (typeof answer !== 'object' || answer === null) return answer;
  const isRecord = '_id' in answer;
  return Object.fromEntries(
    Object.entries(answer).map(([key, value]) => [key, key === '_id' ? value : isRecord ? null : emptied(value)]),
  );
}

api.interceptors.response.use((answer) =>
  answer.config.url?.startsWith('/auth/') ? answer : { ...answer, data: emptied(answer.data) },
);

// Nothing here writes, so one agency serves all.
const world = newWorld();

async function settle() {
  await waitFor(() => expect(cache.isFetching()).toBe(0));
  await act(() => new Promise((resolve) => setTimeout(resolve)));
}

test.each([
  ['leads/index', ''],
  ['leads/[id]', SEEDED_LEADS.detailed.id],
  ['more/customers/index', ''],
  ['more/customers/[id]', SEEDED_CUSTOMERS.owing.id],
  ['bookings/index', ''],
  ['bookings/[id]', SEEDED_BOOKINGS.partlyPaid.id],
  ['quotations/index', ''],
  ['quotations/[id]', SEEDED_QUOTATIONS.opened.id],
  ['more/invoices/index', ''],
  ['more/invoices/[id]', SEEDED_INVOICES.sent.id],
  ['more/hotels/index', ''],
  ['more/hotels/[id]', idOf('hotel', 1)],
  ['more/vehicles/index', ''],
  ['more/vehicles/[id]', idOf('vehicle', 1)],
])('%s draws records in which every field is null', async (route, id) => {
  const { default: Screen } = require(`@/routes/(app)/${route}`);
  await openScreen(<Screen />, { as: 'owner', params: { id }, world });
  await settle();
  const tabs = screen.queryAllByRole('tab').length;
  for (let place = 0; place < tabs; place++) {
    fireEvent.press(screen.getAllByRole('tab')[place] as never);
    await settle();
  }
  // What a screen could not read it doesn't draw.
  expect(cache.getQueryCache().findAll({ predicate: ({ state }) => state.status === 'error' })).toEqual([]);
  expect(screen.queryAllByRole('button').length).toBeGreaterThan(0);
});
