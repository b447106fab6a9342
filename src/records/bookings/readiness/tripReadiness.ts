import type { AnyBooking } from '../AnyBooking';
import { readOr } from '../readOr';
import {
  type DocumentReadinessSummary,
  type DocumentSection,
  documentSection,
  NO_DOCUMENTS,
} from './documentReadiness';
import {
  daysUntil,
  READINESS_STATUS,
  type ReadinessFinding,
  type ReadinessStatus,
  type UNREAD,
} from './readinessStatus';
import {
  NO_SUPPLIERS,
  type SupplierReadinessSummary,
  type SupplierSection,
  supplierSection,
} from './supplierReadiness';
import { NO_VOUCHERS, type VoucherSection, voucherSection } from './voucherReadiness';

type Judged<Section> = Section & { status: ReadinessStatus };

/** Whether a trip can go ahead as it was sold. */
export type TripReadiness = {
  suppliers: Judged<SupplierSection>;
  documents: Judged<DocumentSection>;
  vouchers: Judged<VoucherSection>;
  /** That of the worst section. */
  overallStatus: ReadinessStatus;
  daysToDeparture: number | null;
  /** As the service stores them. */
  missingDocuments: readonly unknown[];
};

/** This near to the departure, whatever is not settled holds up the trip. */
const DEPARTURE_ESCALATION_DAYS = 7;

function judge<Section extends ReadinessFinding>(section: Section, days: number | null): Judged<Section> {
  const isSettled = section.rawStatus === 'ready' || section.rawStatus === 'none';
  const isNear = days !== null && days <= DEPARTURE_ESCALATION_DAYS;
  return { ...section, status: isNear && !isSettled ? 'blocked' : section.rawStatus };
}

const UNDETERMINED = { status: 'pending', rawStatus: 'pending', detail: 'Readiness could not be determined' } as const;

const UNKNOWN_READINESS: TripReadiness = {
  suppliers: { ...NO_SUPPLIERS, ...UNDETERMINED },
  documents: { ...NO_DOCUMENTS, ...UNDETERMINED },
  vouchers: { ...NO_VOUCHERS, ...UNDETERMINED },
  overallStatus: 'pending',
  daysToDeparture: null,
  missingDocuments: [],
};

/** Without the counts of work orders and documents the booking's own fields have to do. */
export function computeTripReadiness(
  booking: AnyBooking,
  supplierSummary?: SupplierReadinessSummary | typeof UNREAD | null,
  documentSummary?: DocumentReadinessSummary | typeof UNREAD | null,
  now: Date = new Date(),
): TripReadiness {
  return readOr(UNKNOWN_READINESS, 'Error in computeTripReadiness:', booking, () => {
    const daysToDeparture = daysUntil(booking.tripDetails?.startDate, now);
    const suppliers = judge(supplierSection(booking, supplierSummary, now), daysToDeparture);
    const documents = judge(documentSection(booking, documentSummary), daysToDeparture);
    const vouchers = judge(voucherSection(booking.selectedPackage), daysToDeparture);
    const severities = [suppliers, documents, vouchers].map(({ status }) => READINESS_STATUS.indexOf(status));
    return {
      suppliers,
      documents,
      vouchers,
      overallStatus: READINESS_STATUS[Math.max(...severities)] ?? 'none',
      daysToDeparture,
      missingDocuments: booking.tripReadiness?.missingDocuments ?? [],
    };
  });
}
