import { test } from './app';
import {
  askHotel,
  confirmAndIssueVouchers,
  findBooking,
  moveTripByAWeek,
  nameTravellers,
  recordDeposit,
} from './road/booking';
import { expectMoreToCollect, expectSaleInDecember, readDecember } from './road/dashboard';
import { callEnquirer, captureEnquiry, expectEnquiryWon } from './road/enquiry';
import { payInvoice, raiseAndSendInvoice } from './road/invoice';
import {
  acceptAndConvert,
  addAddOn,
  addCab,
  addFlight,
  addHotel,
  addProgramme,
  createAndSend,
  startQuotation,
} from './road/quotation';

/**
 * Whenever this runs, it is New Year's Eve 2027 on the phone, and abroad at an hour when UTC has another day. Between
 * then and the trip's end lie a leap day, the end of the hotel's season and a change of the clocks in both zones.
 */
const PHONES = [
  { timezoneId: 'Asia/Kolkata', now: '2027-12-31T11:20:00+05:30', isAtHome: true },
  { timezoneId: 'America/Los_Angeles', now: '2027-12-31T21:20:00-08:00' },
  { timezoneId: 'Pacific/Auckland', now: '2027-12-31T08:20:00+13:00' },
];

const TO_THE_DEPOSIT = [
  ...[captureEnquiry, callEnquirer],
  ...[startQuotation, addHotel, addCab, addFlight, addAddOn, addProgramme, createAndSend, acceptAndConvert],
  ...[askHotel, recordDeposit],
];
const TO_THE_END = [
  ...[findBooking, confirmAndIssueVouchers, moveTripByAWeek, nameTravellers],
  ...[raiseAndSendInvoice, payInvoice, expectEnquiryWon],
];

for (const { timezoneId, now, isAtHome } of PHONES) {
  test.describe(`with the phone in ${timezoneId}`, () => {
    test.use({ timezoneId });

    test('an enquiry becomes a paid invoice, with every total and every day as it should be', async ({
      page,
      signIn,
      service,
    }) => {
      test.setTimeout(300_000);
      await service('clock', { now });
      await page.clock.setSystemTime(now);
      await signIn('/', 'meera');
      const before = await readDecember(page);

      for (const step of TO_THE_DEPOSIT) await test.step(step.name, () => step(page));
      await expectMoreToCollect(page, before, 29_617);

      for (const step of TO_THE_END) await test.step(step.name, () => step(page));
      await expectMoreToCollect(page, before, 1_680);
      // A sale counts on the service's day, which in Los Angeles is in January already.
      if (isAtHome) await expectSaleInDecember(page, before);
    });
  });
}
