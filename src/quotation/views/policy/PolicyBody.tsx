/*
 * Lays out terms and cancellation policy as two groups, for bookings and quotations alike. What
 * differs between the two comes in as props: the footer of the terms, the editor that the
 * placeholders name, and an agreement if there is one. Both texts pass through textContent first,
 * so that a bare string, a record and nothing at all take the same path, and hasRichContent then
 * decides whether a document is drawn. The cancellation group adds a row for each band that
 * ladderRows returns.
 */
import { Text, View } from 'react-native';

import { formatDateTime } from '@/core/dates/formatDate';
import { plural } from '@/core/text/plural';
import { hasRichContent } from '@/core/text/richSource';
import type { CancellationTerms } from '@/quotation/document/cancellation/cancellationBands';
import { type LadderRow, ladderRows } from '@/quotation/document/cancellation/cancellationTexts';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowLeadingIcon } from '@/ui/rows/RowLeadingIcon';
import { ROW_FRAME } from '@/ui/rows/rowFrame';
import type { RowTone } from '@/ui/rows/rowTone';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { ValueRow } from '@/ui/rows/ValueRow';

import { Groups } from '../lines/Groups';
import { type StoredText, textContent } from '../lines/StoredText';
import { DocumentRow } from './DocumentRow';

/**
 * A type without an entry is shown as it is stored.
 */
const POLICY_TYPE_LABEL: Readonly<Record<string, string>> = {
  standard: 'Standard',
  non_refundable: 'Non-refundable',
  flexible: 'Flexible',
  custom: 'Custom',
};

/**
 * Types that are not listed get undefined, so no tone is set for their row.
 */
const POLICY_TYPE_TONE: Readonly<Record<string, RowTone>> = { non_refundable: 'error', flexible: 'success' };

export interface PolicyBodyProps {
  terms: StoredText;
  policy: CancellationTerms | null | undefined;
  termsFooter: string;
  editor: string;
  /** When the customer agreed to the terms, and who signed. */
  agreement?: { at?: string | null; by?: string | null };
}

export function PolicyBody({ terms, policy, termsFooter, editor, agreement }: PolicyBodyProps) {
  const content = textContent(terms);
  // The notice hangs on this text alone: a signer without a date of agreement is not shown.
  const agreedOn = formatDateTime(agreement?.at);
  const signer = agreement?.by?.trim();
  return (
    <Groups>
      <RowGroup title="Terms & Conditions" footer={termsFooter}>
        {hasRichContent(content) ? (
          <DocumentRow content={content} />
        ) : (
          <ValueRow
            icon="gavel"
            label="Terms"
            placeholder="No terms recorded"
            supporting={`Terms written under ${editor} appear here.`}
          />
        )}
        {!!agreedOn && (
          <NoticeRow
            icon="verified"
            tone="brand"
            text={`Customer agreed on ${agreedOn}`}
            supporting={signer && `Signed by ${signer}`}
          />
        )}
      </RowGroup>
      <CancellationGroup policy={policy} editor={editor} />
    </Groups>
  );
}

/**
 * The parts add up and do not exclude each other: a policy can show its type, the non-refundable
 * notice, its bands and its own text together.
 */
function CancellationGroup({ policy, editor }: Pick<PolicyBodyProps, 'policy' | 'editor'>) {
  const type = policy?.policyType;
  const text = textContent(policy?.policyText);
  const hasText = hasRichContent(text);
  const ladder = ladderRows(policy);
  // Implied rows are drawn but not counted: three rows of which one is implied read "2 charge
  // bands before departure".
  const bands = ladder.filter(({ implied }) => !implied).length;
  // A non-refundable policy counts as content by itself, because it brings its own notice. With
  // another type and neither text nor bands, the row with the type still appears, followed by the
  // placeholder, and the footer is left out.
  const hasContent = hasText || ladder.length > 0 || type === 'non_refundable';
  return (
    <RowGroup title="Cancellation policy" footer={hasContent && 'What is charged if this trip is cancelled.'}>
      {!!type && (
        <ValueRow
          icon="event-busy"
          label="Policy"
          value={POLICY_TYPE_LABEL[type] ?? type}
          tone={POLICY_TYPE_TONE[type]}
          supporting={bands > 0 ? `${plural(bands, 'charge band')} before departure` : null}
        />
      )}
      {type === 'non_refundable' && (
        <NoticeRow
          icon="money-off"
          tone="error"
          text="Non-refundable"
          supporting="Once confirmed, cancelling this trip costs the full package cost."
        />
      )}
      {ladder.map((row) => (
        <ChargeRow key={`${row.fromDays}-${row.toDays}`} {...row} />
      ))}
      {hasText && <DocumentRow content={text} />}
      {!hasContent && (
        <ValueRow
          icon="event-busy"
          label="Cancellation"
          placeholder="No cancellation policy recorded"
          supporting={`Charges and conditions set under ${editor} appear here.`}
        />
      )}
    </RowGroup>
  );
}

/**
 * The label gives a screen reader one sentence in place of separate texts: "If cancelled", the
 * window, a colon and the charge, then the note after a full stop if there is one.
 */
function ChargeRow({ window, charge, note, implied }: LadderRow) {
  const surface = useRowSurface();
  return (
    <View
      accessible
      aria-label={`If cancelled ${window}: ${charge}${note ? `. ${note}` : ''}`}
      className={`${ROW_FRAME} min-h-18 py-3 ${surface}`}
    >
      <RowLeadingIcon icon="event" />
      <View className="flex-1">
        <Text className="type-body-sm text-on-surface-variant">{window}</Text>
        <Text className="type-body-lg text-on-surface">{charge}</Text>
        {!!note && <Text className="type-body-sm text-on-surface-variant">{note}</Text>}
        {implied && (
          <Text className="type-body-sm text-caption">Not set on its own: charged at the strictest band</Text>
        )}
      </View>
    </View>
  );
}
