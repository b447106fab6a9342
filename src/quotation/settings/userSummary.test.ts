import { preparerOf, userInitials, userSummary } from './userSummary';

test.each([
  [{ firstName: 'Priya', lastName: 'Devi Sharma' }, 'PD'],
  [{ firstName: 'Arun' }, 'AR'],
  [{ email: 'meera@bluelagoon.example' }, 'ME'],
  ['64f0c0ffee', ''],
  [null, ''],
])('the initials of %p are %p', (user, expected) => {
  expect(userInitials(user)).toBe(expected);
});

test('a PDF is signed with the job title, not with the access level', () => {
  const admin = { firstName: 'Arjun', lastName: 'Kapoor', role: 'admin', mobile: '+91 98200 10145' };
  expect(preparerOf(admin)).toMatchObject({ name: 'Arjun Kapoor', title: 'Travel Manager', phone: admin.mobile });
  expect(userSummary(admin)).toMatchObject({ roleLabel: 'Administrator', titleLabel: 'Travel Manager' });
  expect(userSummary({ ...admin, role: 'constructor' })).toMatchObject({ roleLabel: 'Team Member' });
  expect(preparerOf(null)).toMatchObject({ name: '', title: '' });
});
