import { todayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { useQuotationNumberPreview } from '@/quotation/data/builder/agencyQueries';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowIconButton } from '@/ui/rows/RowIconButton';
import { ValueRow } from '@/ui/rows/ValueRow';
import type { GroupProps } from './OverviewSheet';
import { fieldIssue, groupIssues } from './overviewIssues';
import { RowBeside } from './RowBeside';
import { validityCountdown } from './validityCountdown';

type Fields = Pick<QuotationDraft, 'subject' | 'numberPrefix' | 'issueDate' | 'validUntil'>;

export function QuotationGroup(props: GroupProps & Fields & { suggestion: string }) {
  const { subject, suggestion, numberPrefix, issueDate, validUntil, writer, errors, warnings, open } = props;
  const editing = useBuilder((state) => state.editing);
  const lock = editing?.locks.validity;
  const misfit = fieldIssue(warnings, 'validUntilFit');
  const countdown = validityCountdown(validUntil, todayKey());

  return (
    <RowGroup
      title="Quotation"
      section="details"
      onSectionLayout={props.onSectionLayout}
      {...groupIssues('details', errors, warnings)}
    >
      <InputRow
        big
        icon="title"
        label="Trip title"
        autoCapitalize="sentences"
        placeholder={suggestion || 'e.g. 5N Kerala honeymoon'}
        supporting={suggestion && !subject.trim() ? 'Suggested from the trip. Type to replace it.' : null}
        value={subject}
        onChangeText={(typed) => writer.patch({ subject: typed })}
      />
      {editing ? (
        <ValueRow
          icon="tag"
          label="Quotation number"
          value={editing.number || '—'}
          supporting="Issued when it was created. It never changes."
        />
      ) : (
        <NextNumberRow prefix={numberPrefix} onEdit={() => open({ kind: 'number' })} />
      )}
      <ValueRow
        icon="today"
        label="Issue date"
        value={formatDay(issueDate || todayKey())}
        supporting={issueDate || editing ? 'Printed on the quotation.' : 'Today. Printed on the quotation.'}
        error={fieldIssue(errors, 'issueDate')}
        onPress={() => open({ kind: 'day', field: 'issue' })}
      />
      {lock ? (
        <ValueRow icon="lock" label="Valid until" value={formatDay(validUntil) || 'Not set'} supporting={lock.reason} />
      ) : (
        <ValueRow
          icon="event-available"
          label="Valid until"
          value={formatDay(validUntil)}
          placeholder="Choose a day"
          supporting={misfit ?? countdown.text}
          tone={misfit ? 'warning' : countdown.tone}
          error={fieldIssue(errors, 'validUntil')}
          onPress={() => open({ kind: 'day', field: 'validUntil' })}
        />
      )}
    </RowGroup>
  );
}

function NextNumberRow({ prefix, onEdit }: { prefix: string; onEdit: () => void }) {
  const { data: preview, isPending } = useQuotationNumberPreview(prefix);
  const row = { icon: 'tag', label: 'Quotation number' } as const;
  if (isPending) return <ValueRow {...row} value="Getting the next number…" />;
  if (!preview)
    return (
      <ValueRow {...row} value="Given when you create it" supporting="The server numbers it when you create it." />
    );
  return (
    <RowBeside
      {...row}
      value={preview.quotationNumber}
      supporting={prefix ? 'Prefix changed for this quotation only.' : 'The next in your agency’s series.'}
      button={<RowIconButton icon="edit" label="Edit the number’s prefix" onPress={onEdit} />}
      onPress={onEdit}
    />
  );
}
