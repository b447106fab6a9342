import { idOf } from '@service/ids';
import { savedPackageId } from '@service/library/savedPackageSeeds';
import type { Fault, World } from '@service/World';
import { act, waitFor } from '@testing-library/react-native';
import { cache, openHook, signIn } from '@tests/hookSession';
import { api } from '@/core/api/api';
import { apiErrorMessage } from '@/core/api/apiErrors';
import { fetchLead } from '@/records/leads/leadQueries';
import { packageIdOf, packageMeta, suggestCriteria } from '../../builder/packages/SavedPackage';
import {
  fetchPackageForQuotation,
  usePackageSuggestions,
  useSavedPackages,
} from '../../builder/packages/savedPackageQueries';
import { blankDraft } from '../../draft/QuotationDraft';
import {
  fetchServiceTripPrice,
  useFleetVehicles,
  useVehicleAvailability,
  useVehicleRateCard,
} from '../fleet/fleetQueries';
import { useGenerateItinerary } from '../itinerary/itineraryAssistant';
import { fetchRoomPricing, useRoomPricing } from '../stays/catalogueQueries';
import {
  useContentTemplates,
  useQuotationNumberPreview,
  useQuotationRules,
  useQuotedDestinations,
} from './agencyQueries';
import { useCreateQuotation, useUpdateQuotation } from './builderWrites';
import { editConflictOf } from './editConflictOf';
import { useAgencyContext } from './useAgencyContext';

let world: World;
beforeEach(async () => {
  world = await signIn('meera');
});

async function read<Data>(hook: () => { data?: Data; isSuccess: boolean }) {
  const result = openHook(hook);
  await waitFor(() => expect(result.current.isSuccess).toBe(true));
  return result.current.data;
}

const failureOf = (write: () => Promise<unknown>) =>
  act(() =>
    write().then(
      () => null,
      (error: unknown) => error,
    ),
  );

test('the agency is ready once all three reads are in, and a retry asks only for what failed', async () => {
  world.faults.push(
    { path: '/quotation-master-data', status: 500, body: { message: 'No defaults' } },
    { path: '/quotation-pdf-settings', status: 500 },
  );
  const context = openHook(useAgencyContext);
  await waitFor(() => expect(cache.isFetching()).toBe(0));
  await waitFor(() => expect(apiErrorMessage(context.current.error)).toBe('No defaults'));

  world.faults.push({ path: '/me/settings', status: 500 });
  act(() => context.current.retry());
  await waitFor(() => expect(context.current.ready).toBe(true));
  expect(Object.keys(context.current.agency.master ?? {})).toHaveLength(6);
  expect(await read(useQuotationRules)).toMatchObject({ defaultValidityDays: 14 });
  expect(await read(useQuotedDestinations)).toContain('Jaipur');
  expect((await read(() => useContentTemplates('terms')))?.map(({ isDefault }) => isDefault)).toEqual([
    true,
    false,
    false,
  ]);
});

test('a quotation gets the number that was shown, and is linked to its enquiry also when an answer is lost', async () => {
  const agency = { baseCurrency: 'INR', jurisdiction: null, master: null, pdfDefaults: null };
  const leadId = idOf('lead', 1);
  const preview = await read(() => useQuotationNumberPreview('KL'));
  const create = openHook(useCreateQuotation);
  const created = (lead: string | null) =>
    act(() => create.current.mutateAsync({ draft: { ...blankDraft(), numberPrefix: 'KL', leadId: lead }, agency }));

  const first = await created(leadId);
  expect([first.leadLinked, first.quotation.metadata?.quotationNumber]).toEqual([true, preview?.quotationNumber]);
  expect((await fetchLead(leadId)).quotations).toContainEqual(
    expect.objectContaining({ quotationRef: preview?.quotationNumber }),
  );
  expect((await created(null)).leadLinked).toBeNull();
  const call = { path: '/leads/', method: 'POST' };
  const attempts: [Fault, boolean, number][] = [
    [{ ...call, drop: true, afterwards: true }, true, 1],
    [{ ...call, drop: true }, true, 2],
    [{ ...call, drop: true, times: 2 }, false, 2],
    [{ ...call, status: 422 }, false, 1],
  ];
  const post = jest.spyOn(api, 'post');
  for (const [fault, isLinked, calls] of attempts) {
    post.mockClear();
    world.faults = [fault];
    const { quotation, leadLinked } = await created(leadId);
    const links = (await fetchLead(leadId)).quotations?.filter(({ quotationId }) => quotationId === quotation._id);
    expect([leadLinked, links?.length]).toEqual([isLinked, Number(isLinked)]);
    expect(post.mock.calls.filter(([path]) => path.startsWith('/leads/'))).toHaveLength(calls);
  }
  await waitFor(() => expect(cache.isFetching()).toBe(0));
});

test('an update on an older version is a conflict, any other failure is none', async () => {
  const update = openHook(() => useUpdateQuotation(idOf('quotation', 41)));
  const save = () =>
    failureOf(() => update.current.mutateAsync({ payload: {}, baseEditRevision: 1, baseStatus: 'draft' }));
  expect(await save()).toBeNull();
  expect(editConflictOf(await save())).toMatchObject({
    code: 'EDIT_CONFLICT',
    conflict: { editRevision: 2, status: 'draft' },
  });
  for (const fault of [{ drop: true }, { status: 409 }, { status: 422, body: { code: 'INVALID' } }]) {
    world.faults.push({ path: '/quotations/', ...fault });
    expect(editConflictOf(await save())).toBeNull();
  }
});

test('saved packages are searched, suggested and fetched', async () => {
  expect((await read(() => useSavedPackages('rajasthan')))?.map(packageMeta)).toEqual([
    'Jaipur, Udaipur · 3 nights · 2 options',
  ]);
  const criteria = suggestCriteria({
    ...blankDraft(),
    destinations: [' Kerala', ''],
    nights: 4,
    startDate: '2027-01-12',
  });
  const suggested = await read(() => usePackageSuggestions(criteria));
  expect(suggested?.map((one) => [packageIdOf(one), one.whyItFits?.length])).toEqual([
    [savedPackageId('oneOption'), 4],
  ]);
  expect((await fetchPackageForQuotation(savedPackageId('oneOption')))._templateName).toBe('Kerala in five days');

  world.faults.push({ path: '/suggest', status: 500 });
  expect(await read(() => usePackageSuggestions({ ...criteria, nights: 5 }))).toEqual([]);
});

test('an answer that is of no use fails with a text for the user', async () => {
  const generate = openHook(useGenerateItinerary);
  const trip = { prompt: '', destinations: [], nights: 2, startDate: null, travellers: blankDraft().pax, stayPlan: [] };
  const calls: [object, () => Promise<unknown>, string][] = [
    [{ data: [] }, () => generate.current.mutateAsync(trip), 'The generator returned an empty itinerary. Try again.'],
    [
      { success: false, msg: 'No contract', data: {} },
      () => fetchRoomPricing({ hotelId: 'h', checkIn: '2027-01-12' }),
      'No contract',
    ],
    [{}, () => fetchPackageForQuotation('p'), 'This package could not be loaded.'],
  ];
  for (const [body, call, text] of calls) {
    world.faults.push({ path: '/api/', status: 200, body });
    expect(apiErrorMessage(await failureOf(call))).toBe(text);
  }
});

test('rates are asked for once more after a refusal, while clashes and trip prices fail quietly', async () => {
  const vehicleId = (await read(() => useFleetVehicles('')))?.[0]?._id ?? '';
  const days = { vehicleId, startDate: '2027-01-12', endDate: '' };
  world.faults.push({ path: '/vehicle-pricing/calculate', status: 422 }, { path: '/availability', drop: true });
  expect((await read(() => useVehicleRateCard(days)))?.effectivePricing?.summary?.totalDays).toBe(1);
  expect(await read(() => useVehicleAvailability(days))).toEqual({ hasConflict: false, bookings: [], quotations: [] });
  expect(await fetchServiceTripPrice({ ...days, serviceId: 'none' })).toBeNull();
  expect(openHook(() => useRoomPricing({ hotelId: 'h', checkIn: '2027-01-12' })).current.fetchStatus).toBe('idle');
});
