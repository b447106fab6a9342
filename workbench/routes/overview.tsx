/*
 * Renders the cards and badges of a detail overview on their own, then a quotation's sections fed
 * with three constant records. One record is full and still open, one is accepted with little else
 * filled in, and one differs from that only in its link and its acceptance. Each activity section
 * also gets the capabilities computed from the very record it shows, and the two must stay paired.
 * The provider supplies the shared query client to the sections below it.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { ScrollView, View } from 'react-native';

import { queryClient } from '@/core/api/queryClient';
import { DAY_MS } from '@/core/dates/dayKey';
import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import { getQuotationCapabilities } from '@/quotation/data/quotationCapabilities';
import { CustomerActivitySection } from '@/quotation/detail/CustomerActivitySection';
import { CustomerTravellersSection } from '@/quotation/detail/CustomerTravellersSection';
import { PackageOptionsSection } from '@/quotation/detail/PackageOptionsSection';
import { PreparedBySection } from '@/quotation/detail/PreparedBySection';
import { QuotationDetailsSection } from '@/quotation/detail/QuotationDetailsSection';
import { TripInformationSection } from '@/quotation/detail/TripInformationSection';
import { BADGE_TONES, type BadgeTone } from '@/ui/badges/badgeTones';
import { BADGE_SIZES, ToneBadge } from '@/ui/badges/ToneBadge';
import { AssistChip } from '@/ui/chips/AssistChip';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { StatStrip } from '@/ui/detail/StatStrip';

const nothing = () => {};
/**
 * Negative counts lie in the past: `inDays(-2)` is two days before now. The records call this
 * while the module loads, so their distances from today hold on whatever day the page is opened,
 * but do not move on while it stays open. The result is in UTC, so its calendar day can differ
 * from the local one.
 */
const inDays = (days: number) => new Date(Date.now() + days * DAY_MS).toISOString();
/**
 * `Object.keys` is typed as plain strings, hence the cast. Reading the map means that a tone added
 * there gets a badge here without an edit.
 */
const TONES = Object.keys(BADGE_TONES) as BadgeTone[];
/**
 * Each size makes one row of badges, with every tone in it.
 */
const SIZES = Object.keys(BADGE_SIZES) as (keyof typeof BADGE_SIZES)[];

/**
 * The full case, sent and valid for three more days. Some figures depend on each other: days 40 to
 * 47 make the seven nights, and two adults and one child make the three travellers, the last of
 * whom has no name. The selected option is 1 while the recommended one is 2, so the two marks fall
 * on different rows; option 3 has a blank name and no price. One change request is resolved and
 * one is open, and the next follow-up is already a day past.
 */
const SENT: QuotationRecord = {
  _id: 'q1',
  status: 'sent',
  createdAt: inDays(-12),
  updatedAt: inDays(-2),
  validityPeriod: { endDate: inDays(3) },
  metadata: {
    quotationNumber: 'QT-2031',
    quotationType: 'b2c',
    quotationDate: inDays(-12),
    revisionNumber: 2,
    subject: 'Honeymoon in the Maldives and Sri Lanka, with two nights in Kochi on the way',
    customerId: {
      customerDetails: {
        firstName: 'Lakshmi Venkataraghavan',
        lastName: 'Subramaniam Iyer',
        mobile: '+91 94470 81236',
        email: 'lakshmi.venkataraghavan.subramaniam.iyer@mail.example',
      },
    },
    leadTraveller: { name: 'Arjun Iyer', phone: '4470 81', whatsapp: '+91 94470 81237' },
  },
  currency: { baseCurrency: 'INR', customerCurrency: 'USD', exchangeRate: '86.5' },
  tripDetails: {
    destinations: ['Kochi', 'Malé', 'Colombo'],
    startDate: inDays(40),
    endDate: inDays(47),
    numberOfNights: 7,
    travellerCount: { adults: 2, children: 1, infants: 0 },
    travellers: [
      { fullName: 'Arjun Iyer', isLeadTraveller: true },
      { fullName: 'Lakshmi Iyer', age: 34, ageCategory: 'adult' },
      { age: 6, ageCategory: 'child' },
    ],
  },
  packageOptions: [
    { optionId: 1, optionName: 'Water villa with a private pool and half board', pricing: { totalAmount: '1845000' } },
    {
      optionId: 2,
      optionName: 'Beach bungalow',
      isRecommended: true,
      accommodations: [{}, {}],
      flights: [{}],
      pricing: { totalAmount: '684500' },
    },
    { optionId: 3, optionName: ' ' },
  ],
  selectedPackageId: 1,
  pdfSettings: { showPreparedBy: false },
  shareLink: { token: 't', viewCount: 4, lastViewedAt: inDays(-1) },
  changeRequests: [
    { _id: 'r1', message: 'Breakfast for all of us, please.', resolved: true, requestedAt: inDays(-6) },
    {
      _id: 'r2',
      message: 'Could we have one more night in Colombo, and a later flight home?',
      source: 'customer_link',
      requestedByName: 'Arjun Iyer',
      requestedAt: inDays(-1),
    },
  ],
  workflow: {
    createdBy: {
      _id: 'u1',
      firstName: 'Priya',
      lastName: 'Sharma',
      role: 'travel_consultant',
      mobile: '+91 98200 10245',
      email: 'priya@bluelagoon.example',
    },
    updatedBy: { _id: 'u2', firstName: 'Meera', lastName: 'Nair', role: 'owner' },
    delivery: { sendCount: 2, channel: 'email', lastSentAt: inDays(-3), lastErrorAt: inDays(-3) },
    followUp: { count: 1, nextAt: inDays(-1) },
    negotiation: { roundCount: 1, lastCustomerReplyAt: inDays(-1) },
  },
};

/**
 * The sparse case: no customer, trip, currency or package options, so the sections have to cope
 * with their absence. Validity ended two days ago and acceptance came one day ago, which is why
 * `expiredOverride` is set. The total is wrapped in `$numberDecimal`, MongoDB's extended JSON for
 * decimals, whereas the options above carry plain strings.
 */
const ACCEPTED: QuotationRecord = {
  _id: 'q2',
  status: 'accepted',
  validityPeriod: { endDate: inDays(-2) },
  metadata: { quotationType: 'b2b' },
  workflow: {
    acceptedAt: inDays(-1),
    acceptanceEvidence: {
      method: 'customer_online',
      channel: 'online',
      acceptedByName: 'Revathi Subramanian',
      expiredOverride: true,
      note: 'Go ahead with the beach bungalow.',
      priceSnapshot: { currency: 'INR', totalAmount: { $numberDecimal: '684500' }, packageName: 'Beach bungalow' },
    },
  },
};

/**
 * The spread is shallow, so this `workflow` replaces the accepted one whole: the name, note and
 * price snapshot are gone, not merged. Status, metadata and the expired validity carry over.
 */
const BY_AGENT: QuotationRecord = {
  ...ACCEPTED,
  shareLink: { token: 't', revoked: true },
  workflow: { acceptedAt: inDays(-1), acceptanceEvidence: { method: 'agent', channel: 'phone' } },
};

/** The overview of a record: the cards it is built of, and a quotation's sections made with them. */
export default function Overview() {
  // Among the facts, Rooms has the value 0 and the next one an empty string. Both are falsy, so a
  // plain truthiness test in the row would treat them alike.
  return (
    <QueryClientProvider client={queryClient}>
      <ScrollView contentContainerClassName="gap-6 bg-canvas p-4 pt-8">
        <OverviewCard
          title="Card"
          subtitle="With a line under its title"
          trailing={<ToneBadge label="Due" tone="danger" />}
        >
          {SIZES.map((size) => (
            <View key={size} className="flex-row flex-wrap gap-2">
              {TONES.map((tone) => (
                <ToneBadge
                  key={tone}
                  label={tone}
                  tone={tone}
                  size={size}
                  icon={tone === 'info' ? 'time' : undefined}
                />
              ))}
            </View>
          ))}
          <FactRow icon="call-outline" label="Phone" value="+91 94470 81236" onPress={nothing} />
          <FactRow icon="bed-outline" label="Rooms" value={0} hint="None booked yet" />
          <FactRow icon="alert-outline" label="Never shown" value="" />
          <View className="flex-row flex-wrap gap-2">
            <AssistChip icon="navigate-outline" label="Directions" onPress={nothing} />
            <AssistChip icon="pricetag-outline" label="Anniversary" />
            <AssistChip icon="location-outline" label="Thiruvananthapuram and the backwaters of Alappuzha" />
          </View>
          <StatStrip stats={[{ value: '₹12,45,000', label: 'lifetime value' }]} />
        </OverviewCard>
        <OverviewCard title="Only a title" />

        <PreparedBySection quotation={SENT} />
        <CustomerActivitySection quotation={SENT} caps={getQuotationCapabilities(SENT)} canResolve />
        <QuotationDetailsSection quotation={SENT} />
        <TripInformationSection quotation={SENT} />
        <CustomerTravellersSection quotation={SENT} />
        <PackageOptionsSection quotation={SENT} />

        <CustomerActivitySection quotation={ACCEPTED} caps={getQuotationCapabilities(ACCEPTED)} canResolve />
        <CustomerActivitySection quotation={BY_AGENT} caps={getQuotationCapabilities(BY_AGENT)} canResolve />
        <QuotationDetailsSection quotation={ACCEPTED} />
        <TripInformationSection quotation={ACCEPTED} />
        <PackageOptionsSection quotation={ACCEPTED} />
      </ScrollView>
    </QueryClientProvider>
  );
}
