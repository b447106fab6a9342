import { PASSWORD } from '@service/agency/staff';
import { createService } from '@service/createService';
import { SEEDED_BOOKINGS, SEEDED_CUSTOMERS } from '@service/seeded';
import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { DeviceEventEmitter } from 'react-native';
import { api } from '@/core/api/api';
import { useAuth } from '@/core/session/useAuth';
import { callService } from '../support/callService';

beforeAll(() => callService(createService(), api));

const pressPhoneBack = () => act(() => void DeviceEventEmitter.emit('hardwareBackPress'));
const pressTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));

async function start() {
  await useAuth.getState().signIn('priya@bluelagoon.example', PASSWORD);
  const app = renderRouter('./src/routes');
  await screen.findByRole('tab', { name: 'Dashboard', selected: true });
  return app;
}

test('a record opened from one of another tab leads back to it, and a press on its tab to its list', async () => {
  const app = await start();
  const customer = `/more/customers/${SEEDED_CUSTOMERS.ordinary.id}`;
  const left = `/bookings/${SEEDED_BOOKINGS.domestic.id}`;
  act(() => router.push(left as never, { withAnchor: true }));
  act(() => router.push(customer as never, { withAnchor: true }));

  for (const goBack of [pressPhoneBack, () => fireEvent.press(screen.getByRole('button', { name: 'Back' }))]) {
    fireEvent.press(await screen.findByRole('button', { name: /^Last booking/ }));
    expect(app.getPathname()).toMatch(/^\/bookings\/\w{24}$/);
    expect(app.getPathname()).not.toBe(left);
    await screen.findByRole('button', { name: 'Back' });
    goBack();
    expect(app.getPathname()).toBe(customer);
  }

  fireEvent.press(screen.getByRole('button', { name: /^Last booking/ }));
  pressTab('More');
  expect(app.getPathname()).toBe(customer);
  fireEvent.press(screen.getByRole('button', { name: /^Last booking/ }));
  pressTab('Bookings');
  expect(app.getPathname()).toBe('/bookings');
  pressTab('More');
  expect(app.getPathname()).toBe(customer);
});

test('the inbox stays under what it opens', async () => {
  const app = await start();
  act(() => router.push('/notifications'));
  const [entry] = await screen.findAllByRole('button', { name: /BK-\d+/ });
  if (!entry) throw new Error('No entry');
  fireEvent.press(entry);
  expect(app.getPathname()).toMatch(/^\/bookings\/\w{24}$/);
  pressPhoneBack();
  expect(app.getPathname()).toBe('/notifications');
  expect(entry).toBeOnTheScreen();
});
