/*
 * Renders the notice for a vehicle with a conflict and one live offer, and varies the bookings to
 * see whether the clash or the offer is shown.
 */
import { render, screen } from '@testing-library/react-native';

import { AvailabilityNotice } from './AvailabilityNotice';

/**
 * Its reference equals the bookingNumber passed below, which makes it the booking's own.
 */
const own = { id: 'own', reference: 'BK-1', customer: 'Ananya Rao' };
const other = { id: 'other', reference: 'BK-2', customer: 'Karan Malhotra' };
const offer = { id: 'offer', reference: 'QT-1' };

test.each([
  ['its own booking alone', [own], /^Also offered on 1 live quotation/],
  ['another one, too', [own, other], /^BK-2 — Karan Malhotra\. /],
  ['none by name', [], 'Already out on these dates'],
])('a vehicle that is out for %s', (_, bookings, text) => {
  render(<AvailabilityNotice hasConflict bookings={bookings} quotations={[offer]} bookingNumber="BK-1" />);
  screen.getByText(text);
});
