/*
 * Feeds parseBookingError failures of several kinds and checks a telling part of each text:
 * answers with a status, a call that got no answer, plain errors and nothing at all.
 */
import { AxiosError } from 'axios';

import { parseBookingError } from './parseBookingError';

function refusal(status: number, data: unknown) {
  const config = { headers: {} } as never;
  const response = { status, data, statusText: '', headers: {}, config };
  // The response is the fifth argument, and parseBookingError takes the status from it. The
  // timeout case leaves it out, so it lands in the default branch.
  return new AxiosError(`Request failed with status code ${status}`, undefined, config, undefined, response);
}

// A 422 may hold its errors by field or as a list: email's two texts and phone's one are flattened
// into "No e-mail, Too long, No phone".
test.each<[unknown, string]>([
  [refusal(403, { message: 'Insufficient rights' }), 'You do not have permission to update this booking'],
  [refusal(403, { msg: 'User is suspended' }), 'Your account has been suspended'],
  [refusal(403, undefined), 'You are not authorised'],
  [
    refusal(422, { errors: { email: ['No e-mail', 'Too long'], phone: 'No phone' } }),
    ': No e-mail, Too long, No phone',
  ],
  [refusal(422, { errors: [{ message: 'No title' }] }), ': No title'],
  [refusal(422, { message: 'Dates overlap' }), 'Dates overlap'],
  [refusal(423, { message: 'This booking is closed' }), 'This booking is closed'],
  [refusal(502, '<html>Bad gateway</html>'), 'Unable to update the booking'],
  [new AxiosError('timeout of 20000ms exceeded'), 'Cannot reach Kesmora'],
  [new Error('Your agency’s tax settings have not loaded'), 'Your agency’s tax settings'],
  [new Error('Request failed with status code 403'), 'Unable to update the booking'],
  [undefined, 'Unable to update the booking'],
])('case %#: %s', (error, text) => {
  expect(parseBookingError(error)).toContain(text);
});
