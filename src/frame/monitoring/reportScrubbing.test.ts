import { scrubBreadcrumb, scrubEvent, scrubText, scrubValue } from './reportScrubbing';

test.each([
  ['header authorization: bearer aB1.x-y/z= sent', 'header authorization: Bearer [token] sent'],
  ['got eyJhbGciOiJI.eyJzdWIiOiIx.c2lnbmF0dXJl back', 'got [jwt] back'],
  ['device ExponentPushToken[xx-yy] gone', 'device [push-token] gone'],
  ['device dQw4:APA91bHun_4 gone', 'device [push-token] gone'],
  ['mail Asha.Rao+trip@mail.example.in now', 'mail [email] now'],
  ['card 4111 1111 1111 1111 refused', 'card [number] refused'],
  ['call +1 (555) 123-4567 back', 'call [phone] back'],
  ['call 91-98200-10045', 'call [phone]'],
  ['12345678901234567890', '[phone]67890'],
  ['passport M1234567 and ABCDE1234F', 'passport [id] and [id]'],
  ['total 1,25,000.00 in 3 rooms', 'total 1,25,000.00 in 3 rooms'],
])('%s', (text, clean) => expect(scrubText(text)).toBe(clean));

test('values lose secrets, queries, long lists and depth', () => {
  const value = {
    Password: 'x',
    url: 'https://a.in/b?name=Asha#x',
    URL: 'mail a@b.in',
    rows: Array.from({ length: 60 }, (_, i) => i),
    deep: { 2: { 3: { 4: { 5: { 6: { 7: { 8: 1 } } } } } } },
  };
  expect(scrubValue(value)).toEqual({
    url: 'https://a.in/b',
    URL: 'mail [email]',
    rows: Array.from({ length: 50 }, (_, i) => i),
    deep: { 2: { 3: { 4: { 5: { 6: { 7: '[truncated]' } } } } } },
  });
});

test('a report keeps who and where, not what was sent', () => {
  const crumb = {
    category: 'http',
    data: { method: 'POST', url: '/leads?q=Asha', status_code: 500, body: 'x', headers: {} },
  };
  const event = {
    type: undefined,
    message: 'from a@b.in',
    request: { url: 'https://a.in/x?y=1', headers: { cookie: 'z' } },
    user: { id: '7', email: 'a@b.in' },
    exception: { values: [{ type: 'Error', value: 'for +91 98200 10045' }, { type: 'Odd' }] },
    breadcrumbs: [crumb],
    extra: { token: 'x', note: 'a@b.in' },
    tags: { tenant: 't' },
  };
  expect(scrubEvent(event)).toEqual({
    type: undefined,
    message: 'from [email]',
    request: { url: 'https://a.in/x' },
    user: { id: '7' },
    exception: { values: [{ type: 'Error', value: 'for [phone]' }, { type: 'Odd' }] },
    breadcrumbs: [{ category: 'http', data: { method: 'POST', url: '/leads', status_code: 500 } }],
    extra: { note: '[email]' },
    tags: { tenant: 't' },
  });
  expect(scrubBreadcrumb(crumb).data).not.toBe(crumb.data);
});
