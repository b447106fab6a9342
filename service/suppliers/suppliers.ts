import type { HotelRequestOptions } from '@/booking/suppliers/hotel/hotelRequest';
import type { SupplierContactEntry } from '@/booking/suppliers/orders/SupplierWorkOrder';
import { can, type SupplierWrite } from '@/booking/suppliers/orders/supplierVocabulary';
import { missingContact, reconfirmationDue, referenceOf } from '@/booking/suppliers/orders/workOrderFacts';
import { dayKeyToIso } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import { PERMISSIONS } from '@/core/roles/roles';

import { answer, found, need, refuse } from '../answers';
import { seedBookings } from '../bookings/bookingSeeds';
import { bookingOf } from '../bookings/bookings';
import { type Area, type Call, nowOf, recordsOf } from '../World';
import { composeHotelRequest } from './composeHotelRequest';
import { describedPlan, plannedFrom, scheduleOf, TEMPLATES } from './paymentPlans';
import { seedSupplierDesk } from './supplierSeeds';
import { moveTo, type WorkOrder } from './workOrders';

const ordersIn = (c: Call) => recordsOf(c.get('world'), seedBookings).suppliers;
const deskOf = (c: Call) => recordsOf(c.get('world'), seedSupplierDesk);

const orderOf = (c: Call) =>
  found(
    ordersIn(c).find(({ _id }) => _id === c.req.param('id')),
    'Supplier',
  );

/** The work order of a call that only those may make who manage suppliers, and only in some statuses. */
function managed(c: Call, write?: SupplierWrite): WorkOrder {
  need(c, PERMISSIONS.SUPPLIER_MANAGE);
  const order = orderOf(c);
  if (write && !can(order, write)) refuse(409, `That cannot be done while the supplier is ${order.status}.`);
  return order;
}

function refuseWithoutContact(order: WorkOrder): void {
  const missing = missingContact(order);
  if (missing)
    refuse(422, 'The status cannot be changed.', { assessment: { blockers: [{ message: `Add ${missing} first.` }] } });
}

const move = (c: Call, order: WorkOrder, status: string, notes?: string) =>
  moveTo(bookingOf(c, order.bookingId), order, status, nowOf(c), notes);

function log(c: Call, { _id }: WorkOrder, entry: SupplierContactEntry): void {
  const entries = deskOf(c).logs.get(_id) ?? [];
  deskOf(c).logs.set(_id, [
    { communicationDate: nowOf(c), ...entry, _id: `contact-${entries.length + 1}` },
    ...entries,
  ]);
}

async function planned(c: Call, order: WorkOrder) {
  const { template } = await c.req.json();
  const { parts } = found(
    TEMPLATES.find(({ key }) => key === template),
    'Template',
  );
  return plannedFrom(order, parts, c.get('world').now());
}

const composed = (c: Call, order: WorkOrder, asked: Partial<HotelRequestOptions>) =>
  composeHotelRequest(bookingOf(c, order.bookingId), order, asked, {
    wasSent: deskOf(c).requested.has(order._id),
    now: c.get('world').now(),
  });

const REFUSALS = [
  { path: 'mark-rejected', write: 'reject', status: 'rejected', field: 'rejectionReason' },
  { path: 'mark-on-hold', write: 'hold', status: 'on-hold', field: null },
  { path: 'cancel', write: 'cancel', status: 'cancelled', field: 'cancelReason' },
] as const;

const statusCalls: Area = (app) => {
  app.put('/suppliers/:id', async (c) => {
    const order = Object.assign(managed(c, 'update'), await c.req.json());
    return answer(c, order);
  });

  app.post('/suppliers/:id/mark-requested', async (c) => {
    const order = managed(c, 'request');
    refuseWithoutContact(order);
    const { supplierResponseDeadline, notes } = await c.req.json();
    order.supplierResponseDeadline = supplierResponseDeadline;
    move(c, order, 'requested', notes);
    return answer(c, order);
  });

  app.post('/suppliers/:id/mark-confirmed', async (c) => {
    const order = managed(c, 'confirm');
    refuseWithoutContact(order);
    move(c, Object.assign(order, await c.req.json()), 'confirmed');
    const warning = referenceOf(order) || order.isInternalService ? undefined : 'No confirmation number is on file';
    return c.json({ success: true, data: order, warning });
  });

  for (const { path, write, status, field } of REFUSALS) {
    app.post(`/suppliers/:id/${path}`, async (c) => {
      const order = managed(c, write);
      const { reason } = await c.req.json();
      if (!reason) refuse(422, 'Validation failed', { errors: [{ message: 'A reason is required' }] });
      if (field) order[field] = reason;
      move(c, order, status, reason);
      return answer(c, order);
    });
  }

  app.post('/suppliers/:id/reconfirm', async (c) => {
    const order = managed(c, 'reconfirm');
    const due = reconfirmationDue(order, c.get('world').now());
    if (due.length === 0) refuse(409, 'Nothing is due for reconfirmation.');
    for (const service of due) service.reconfirmedAt = nowOf(c);
    log(c, order, { type: 'call', subject: 'Reconfirmed', description: (await c.req.json()).notes });
    return answer(c, order);
  });

  app.get('/suppliers/:id/communications', (c) => answer(c, deskOf(c).logs.get(orderOf(c)._id) ?? []));

  app.post('/suppliers/:id/communications', async (c) => {
    log(c, managed(c), await c.req.json());
    return answer(c, null, 201);
  });
};

const paymentCalls: Area = (app) => {
  app.get('/suppliers/booking/:id/payment-schedule', (c) => {
    const { _id } = bookingOf(c);
    const orders = ordersIn(c).filter(({ bookingId }) => bookingId === _id);
    return answer(c, scheduleOf(orders, deskOf(c).plans, c.get('world').now()));
  });

  app.get('/suppliers/payment-schedule/templates', (c) =>
    answer(
      c,
      TEMPLATES.map(({ parts: _, ...template }) => template),
    ),
  );

  app.post('/suppliers/:id/payment-schedule/preview', async (c) => answer(c, await planned(c, managed(c))));

  app.post('/suppliers/:id/payment-schedule', async (c) => {
    const order = managed(c, 'update');
    if (deskOf(c).plans.has(order._id)) refuse(409, 'This supplier has a payment plan already.');
    const { currency, installments } = await planned(c, order);
    const stored = installments.map(({ sequence, label, amount, dueDate }) => ({
      installmentId: `due-${sequence}`,
      label,
      amount,
      dueDate,
      paidAmount: 0,
    }));
    deskOf(c).plans.set(order._id, { currency, installments: stored });
    return answer(c, null, 201);
  });

  app.post('/suppliers/:id/payment-schedule/instalments/:instalment/pay', async (c) => {
    need(c, PERMISSIONS.PAYMENT_MANAGE);
    const order = orderOf(c);
    const plan = found(deskOf(c).plans.get(order._id), 'Payment plan');
    const due = found(
      plan.installments.find(({ installmentId }) => installmentId === c.req.param('instalment')),
      'Instalment',
    );
    const { amount, paymentDate } = await c.req.json();
    const left = round2(due.amount - due.paidAmount - amount);
    if (!(amount > 0) || left < -0.01 || due.waiveReason) refuse(422, 'This is not what the instalment still owes.');
    due.paidAmount = round2(due.paidAmount + amount);
    if (left <= 0.01) due.paidInFullAt = paymentDate;
    order.paymentStatus = describedPlan(order, plan, c.get('world').now()).outstanding > 0.01 ? 'partial' : 'paid';
    return answer(c, null);
  });
};

const hotelCalls: Area = (app) => {
  app.get('/suppliers/:id/hotel-request', (c) => {
    const { includeRates, includeGuestContact, ...texts } = c.req.query();
    const asked = {
      ...texts,
      includeRates: includeRates === 'true',
      includeGuestContact: includeGuestContact === 'true',
    };
    return answer(c, composed(c, managed(c), asked));
  });

  app.post('/suppliers/:id/hotel-request/:way{send|record}', async (c) => {
    const order = managed(c);
    const body = await c.req.json();
    const isEmail = c.req.param('way') === 'send';
    const { blockers, marksRequested, options, email } = composed(c, order, body);
    if (blockers[0]) refuse(422, blockers[0].message, { assessment: { blockers } });
    if (isEmail && !body.to?.length) refuse(422, 'Name at least one recipient.');
    deskOf(c).requested.add(order._id);
    log(c, order, {
      type: isEmail ? 'email' : 'whatsapp',
      direction: 'outbound',
      subject: email.subject,
      description: body.note,
    });
    if (marksRequested) {
      order.supplierResponseDeadline = dayKeyToIso(options.respondBy);
      move(c, order, 'requested');
    }
    const message = isEmail ? `Sent to ${body.to.join(', ')}.` : 'The hand-over is recorded.';
    return c.json({
      success: true,
      message,
      data: { notes: marksRequested ? ['The work order is marked as requested.'] : [] },
    });
  });
};

export const suppliers: Area = (app) => {
  for (const calls of [statusCalls, paymentCalls, hotelCalls]) calls(app);
};
