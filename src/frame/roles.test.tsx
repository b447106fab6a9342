import { idOf } from '@service/ids';
import { SEEDED_INVOICES } from '@service/invoices/invoiceRows';
import { SEEDED_BOOKINGS, SEEDED_CUSTOMERS, SEEDED_LEADS, SEEDED_QUOTATIONS } from '@service/seeded';
import { newWorld } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '@tests/hookSession';
import { openScreen, STAFF } from '@tests/openScreen';

type Role = keyof typeof STAFF;

const ROLES = Object.keys(STAFF) as Role[];
const MANAGERS: Role[] = ['owner', 'admin'];
const SELLERS: Role[] = [...MANAGERS, 'consultant'];
const BOOKKEEPERS: Role[] = [...MANAGERS, 'accountant'];
const CUSTOMER_EDITORS: Role[] = [...SELLERS, 'accountant'];

const lead = SEEDED_LEADS.breached.id;
const quotation = SEEDED_QUOTATIONS.opened.id;
const booking = SEEDED_BOOKINGS.partlyPaid.id;
const customer = SEEDED_CUSTOMERS.owing.id;

// Nothing here writes, so one agency serves all.
const world = newWorld();

/** Shows the route as the role, once all its reads are answered; none of them may have been refused. */
async function open(route: string, id: string, as: Role) {
  const { default: Screen } = require(`@/routes/${route}`);
  await openScreen(<Screen />, { as, params: { id }, world });
  await waitFor(() => expect(cache.isFetching()).toBe(0));
  await act(() => new Promise((resolve) => setTimeout(resolve)));
  const failed = cache.getQueryCache().findAll({ predicate: ({ state }) => state.status === 'error' });
  expect({ as, failed: failed.map(({ queryKey }) => queryKey) }).toEqual({ as, failed: [] });
}

test.each<[string, string, Role[]]>([
  ['lead/new', '', SELLERS],
  ['lead/edit/[id]', lead, SELLERS],
  ['quotation/new', '', SELLERS],
  ['quotation/edit/[id]', quotation, SELLERS],
  ['booking/edit/[id]', booking, SELLERS],
  ['customer/new', '', SELLERS],
  ['customer/edit/[id]', customer, CUSTOMER_EDITORS],
  ['invoice/new', '', BOOKKEEPERS],
  ['invoice/edit/[id]', SEEDED_INVOICES.draft.id, BOOKKEEPERS],
])('a link to %s ends at the gate for those without the right', async (route, id, expected) => {
  const admitted: Role[] = [];
  for (const role of ROLES) {
    await open(route, id, role);
    if (!screen.queryByText(/^Your role cannot/)) admitted.push(role);
    screen.unmount();
  }
  expect(admitted).toEqual(expected);
});

test.each<[string, string, Record<string, Role[]>]>([
  ['leads/index', '', { 'New lead': SELLERS }],
  ['leads/[id]', lead, { 'Edit lead': SELLERS, 'Create quotation': SELLERS, 'Archive lead': MANAGERS }],
  ['quotations/index', '', { 'New quotation': SELLERS }],
  ['quotations/[id]', quotation, { 'Edit quotation': SELLERS, 'Follow up': SELLERS, 'Mark as won': SELLERS }],
  ['bookings/[id]', booking, { 'Edit booking': SELLERS, Vouchers: SELLERS, 'Record payment': BOOKKEEPERS }],
  ['more/customers/index', '', { 'New customer': SELLERS }],
  ['more/customers/[id]', customer, { 'Edit customer': CUSTOMER_EDITORS, 'Archive customer': MANAGERS }],
  ['more/invoices/index', '', { 'New invoice': BOOKKEEPERS }],
  ['more/invoices/[id]', SEEDED_INVOICES.overdue.id, { 'Record payment': BOOKKEEPERS, 'Cancel invoice': BOOKKEEPERS }],
  ['more/hotels/[id]', idOf('hotel', 1), { 'Delete hotel': SELLERS }],
  ['more/vehicles/[id]', idOf('vehicle', 1), { 'Archive vehicle': SELLERS }],
])('%s and its menu offer each act to those who may do it', async (route, id, expected) => {
  const offered = Object.fromEntries(Object.keys(expected).map((name) => [name, [] as Role[]]));
  for (const role of ROLES) {
    await open(`(app)/${route}`, id, role);
    const menu = screen.queryByLabelText('More actions');
    if (menu) await act(async () => fireEvent.press(menu));
    for (const [name, roles] of Object.entries(offered)) {
      if (screen.queryAllByRole('button', { name, includeHiddenElements: true }).length > 0) roles.push(role);
    }
    screen.unmount();
  }
  expect(offered).toEqual(expected);
});
