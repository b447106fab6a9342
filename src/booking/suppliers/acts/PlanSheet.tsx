import { useState } from 'react';

import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { ActSheet } from '@/ui/act/ActSheet';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RadioRow } from '@/ui/rows/RadioRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';
import { PageLoader } from '@/ui/states/PageLoader';

import type { PlanPreview } from '../orders/SupplierPaymentPlan';
import { supplierApi, supplierError } from '../orders/supplierApi';
import { usePlanPreview, useTemplates } from '../orders/supplierQueries';
import { supplierMoney } from '../orders/supplierVocabulary';
import { type SupplierActProps, useRun } from './useRun';

/** Makes a supplier's payment plan from one of the usual terms, after showing the dates it comes to. */
export function PlanSheet(props: SupplierActProps) {
  const { wo, onClose } = props;
  const act = useRun(props);
  const templates = useTemplates(wo.supplierType ?? 'other');
  const [picked, setPicked] = useState<string>();
  const chosen = picked ?? templates.data?.[0]?.key;
  const { data: preview, error, isFetching } = usePlanPreview(wo._id, chosen);
  const total = preview?.scheduledTotal ?? 0;

  const save = () =>
    act.run(() => supplierApi.createPlan(wo._id, chosen ?? ''), {
      success: 'Payment plan saved',
      failure: 'The plan could not be saved.',
    });

  return (
    <ActSheet
      act={act}
      title={`Plan payments · ${wo.supplierName}`}
      onClose={onClose}
      error={error && supplierError(error, 'The plan could not be worked out.')}
      hint={
        preview
          ? `${preview.installments?.length ?? 0} instalments, ${supplierMoney(total, preview.currency)} in all.`
          : 'Choose how they are paid.'
      }
      primary={{ label: 'Save plan', loadingLabel: 'Saving…', disabled: isFetching || total <= 0, onPress: save }}
    >
      {templates.isPending ? (
        <PageLoader label="Loading payment terms…" />
      ) : (
        <RowGroup title="Their terms">
          {templates.data?.map(({ key, label, summary, isStandardTerm }) => (
            <RadioRow
              key={key}
              chosen={key === chosen}
              label={isStandardTerm === false ? 'Negotiated' : 'Standard'}
              value={label}
              supporting={summary}
              onPress={() => setPicked(key)}
            />
          ))}
          {templates.isError && (
            <NoticeRow
              tone="error"
              icon="error-outline"
              text={supplierError(templates.error, 'The payment terms could not be loaded.')}
              action={{ label: 'Try again', onPress: () => templates.refetch() }}
            />
          )}
        </RowGroup>
      )}
      {isFetching ? (
        <PageLoader inset="section" label="Working out the dates…" />
      ) : (
        preview && <Instalments {...preview} />
      )}
    </ActSheet>
  );
}

const Instalments = ({ installments, currency, warnings }: PlanPreview) => (
  <RowGroup title="What you will pay" footer={warnings?.map(({ message }) => message).join(' ')}>
    {installments?.map(({ sequence, label, amount, dueDate, anchorLabel, unresolved }) => (
      <ValueRow
        key={sequence}
        icon="event"
        label={label}
        value={supplierMoney(amount, currency)}
        supporting={
          dueDate
            ? joined([formatDay(dueDate), anchorLabel?.toLowerCase()], ' · ')
            : 'No date — the services carry no dates yet'
        }
        tone={unresolved ? 'warning' : 'muted'}
      />
    ))}
  </RowGroup>
);
