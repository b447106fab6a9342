import * as Notifications from 'expo-notifications';

jest.mock('expo-notifications', () => ({
  DEFAULT_ACTION_IDENTIFIER: 'default',
  getDevicePushTokenAsync: jest.fn(),
  getExpoPushTokenAsync: jest.fn(async ({ deviceId }) => ({ data: `token of ${deviceId}` })),
  setAutoServerRegistrationEnabledAsync: jest.fn(async () => {}),
  addNotificationResponseReceivedListener: jest.fn(),
  getLastNotificationResponse: jest.fn(),
  clearLastNotificationResponse: jest.fn(),
}));
jest.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: {},
  digestStringAsync: async (_: string, text: string) => text.repeat(64),
}));

const { push } = jest.requireActual<typeof import('./push')>('./push');
const phone = jest.mocked(Notifications);

test('the push token belongs to the project and changes with the phone’s own', async () => {
  const tokenFor = (data: string) => {
    phone.getDevicePushTokenAsync.mockResolvedValue({ type: 'android', data });
    return push.deviceToken('project-1');
  };
  const first = await tokenFor('a');
  expect(first).toMatch(/^token of [\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-8[\da-f]{3}-[\da-f]{12}$/);
  expect(await tokenFor('a')).toBe(first);
  expect(await tokenFor('b')).not.toBe(first);
  expect(phone.getExpoPushTokenAsync).toHaveBeenCalledWith(expect.objectContaining({ projectId: 'project-1' }));
  expect(phone.setAutoServerRegistrationEnabledAsync).toHaveBeenLastCalledWith(false);
  await expect(push.deviceToken(undefined)).rejects.toThrow();
});

test.each([
  ['{"entityType":"lead","entityId":"7"}', { entityType: 'lead', entityId: '7' }],
  ['{broken', '{broken'],
])('a tapped push whose record comes as %s', (relatedTo, record) => {
  const request = { identifier: 'tray-1', content: { data: { relatedTo } } };
  const response = { actionIdentifier: 'default', notification: { request } };
  phone.getLastNotificationResponse.mockReturnValue(response as unknown as Notifications.NotificationResponse);
  phone.addNotificationResponseReceivedListener.mockReturnValue({ remove: () => {} });
  const opened = jest.fn();
  push.onTap(opened)();
  expect(opened).toHaveBeenCalledWith({ id: 'tray-1', data: { relatedTo: record } });
});
