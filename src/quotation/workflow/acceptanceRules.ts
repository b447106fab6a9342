import type { MoneyAmount } from '@/core/money/toNumber';
import { packageNameOf } from '../data/packageNameOf';
import type { QuotationRecord } from '../data/QuotationRecord';
import { getQuotationCapabilities } from '../data/quotationCapabilities';
import { ACCEPTANCE_CHANNELS, type AcceptanceChannel } from '../data/quotationVocabulary';
import type { AcceptancePayload } from '../data/workflowBodies';

export type PackageId = number | string;

const DEFAULT_ACCEPTANCE_CHANNEL: AcceptanceChannel = 'whatsapp';

/** Ids are numbers in some quotations and texts in others. */
export const packageWithId = ({ packageOptions }: QuotationRecord, id: PackageId | null | undefined) =>
  id === null || id === undefined ? undefined : packageOptions?.find(({ optionId }) => String(optionId) === String(id));

/** Among several packages nothing is preselected: which one was accepted must be said. */
export function initialPackageId({ status, selectedPackageId, packageOptions }: QuotationRecord): PackageId | null {
  if (status === 'accepted' && selectedPackageId) return selectedPackageId;
  return packageOptions?.length === 1 ? (packageOptions[0]?.optionId ?? null) : null;
}

/** Empty when nothing stands in the way. */
export function approvalBlockReason(
  quotation: QuotationRecord,
  packageId: PackageId | null,
  now: Date = new Date(),
): string {
  const { acts, requiresExpiryOverride } = getQuotationCapabilities(quotation, now);
  if (!acts.accept.allowed) return acts.accept.blockedReason ?? '';
  if (requiresExpiryOverride) {
    const orWon = quotation.status === 'sent' && ', or mark it won there with a note about the late acceptance';
    return `Its validity date has passed. Open the quotation to extend it${orWon || ''}.`;
  }
  if (!quotation.packageOptions?.length)
    return 'This quotation has no package to approve. Add one in the builder first.';
  return packageWithId(quotation, packageId) ? '' : 'Choose the package the customer accepted.';
}

function acceptanceChannelLabel(channel: string | null | undefined): string {
  if (channel === 'online') return 'Customer link';
  return ACCEPTANCE_CHANNELS.find(({ value }) => value === channel)?.label ?? '';
}

export type AcceptanceSummary = {
  acceptedAt: string | null;
  packageName: string;
  totalAmount: MoneyAmount | null;
  channel: string;
  acceptedByName: string;
  note: string;
  online: boolean;
  expiredOverride: boolean;
};

/** What was agreed; the price of that day wins over what the package costs now. */
export function describeAcceptance(quotation: QuotationRecord): AcceptanceSummary {
  const { workflow, packageOptions, selectedPackageId } = quotation;
  const evidence = workflow?.acceptanceEvidence;
  const option = packageWithId(quotation, selectedPackageId);
  return {
    acceptedAt: workflow?.acceptedAt ?? null,
    packageName:
      evidence?.priceSnapshot?.packageName ||
      (option ? packageNameOf(option, packageOptions?.indexOf(option) ?? 0) : ''),
    totalAmount: evidence?.priceSnapshot?.totalAmount ?? option?.pricing?.totalAmount ?? null,
    channel: acceptanceChannelLabel(evidence?.channel),
    acceptedByName: evidence?.acceptedByName?.trim() ?? '',
    note: evidence?.note?.trim() ?? '',
    online: evidence?.method === 'customer_online',
    expiredOverride: !!evidence?.expiredOverride,
  };
}

/** What the agent records of the customer's yes. */
export type AcceptanceForm = {
  packageId: PackageId | null;
  channel: AcceptanceChannel;
  acceptedByName: string;
  note: string;
};

export const blankAcceptance = ({ metadata }: QuotationRecord, packageId: PackageId | null): AcceptanceForm => ({
  packageId,
  channel: DEFAULT_ACCEPTANCE_CHANNEL,
  acceptedByName: metadata?.leadTraveller?.name ?? '',
  note: '',
});

export function acceptancePayload({ packageId, channel, acceptedByName, note }: AcceptanceForm): AcceptancePayload {
  return {
    selectedPackageId: packageId,
    acceptanceChannel: channel,
    ...(acceptedByName.trim() && { acceptedByName: acceptedByName.trim() }),
    ...(note.trim() && { acceptanceNote: note.trim() }),
  };
}

/** The properties that bind an `AcceptanceRecord` to the form. */
export const acceptanceFields = (
  { channel, acceptedByName, note }: AcceptanceForm,
  change: (changes: Partial<AcceptanceForm>) => void,
) => ({
  channel,
  acceptedByName,
  note,
  onChannelChange: (channel: AcceptanceChannel) => change({ channel }),
  onAcceptedByNameChange: (acceptedByName: string) => change({ acceptedByName }),
  onNoteChange: (note: string) => change({ note }),
});
