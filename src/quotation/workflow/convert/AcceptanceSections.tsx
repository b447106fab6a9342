import type { ReactNode } from 'react';
import { formatDay } from '@/core/dates/formatDate';
import { ActSection } from '@/ui/act/ActSection';
import { CheckRow } from '@/ui/act/CheckRow';
import { Notice } from '@/ui/editor/Notice';
import { lastDayOf } from '../../data/quotationStage';
import { AcceptanceRecord } from '../AcceptanceRecord';
import { acceptanceFields, type PackageId } from '../acceptanceRules';
import { PackagePicker } from '../PackagePicker';
import { type ConvertFormProps, forPackage } from './ConvertForm';
import { isLateAcceptance } from './conversionRules';

interface AcceptanceSectionsProps extends ConvertFormProps {
  disabled: boolean;
  /** The checks of the chosen package. They come below the packages, which must not move under the thumb. */
  children: ReactNode;
}

/** What is asked about a quotation that the customer has not accepted on record. */
export function AcceptanceSections({ quotation, form, change, disabled, children }: AcceptanceSectionsProps) {
  const isLate = isLateAcceptance(quotation);
  const choose = (packageId: PackageId) => {
    if (packageId !== form.packageId) change(forPackage(quotation, packageId));
  };
  return (
    <>
      {isLate && (
        <ActSection icon="time-outline" title="Expired validity">
          <Notice
            tone="warning"
            icon="warning"
            title={`This quotation expired on ${formatDay(lastDayOf(quotation))}.`}
            detail="You can still record the win if the customer has confirmed — verify prices and availability with your suppliers first."
          />
          <CheckRow
            title="I confirm prices and availability are still valid"
            checked={form.expiryAcknowledged}
            onChange={(expiryAcknowledged) => change({ expiryAcknowledged })}
          />
        </ActSection>
      )}
      {!!quotation.packageOptions?.length && (
        <ActSection icon="cube-outline" title="Package Accepted by Customer">
          <PackagePicker quotation={quotation} value={form.packageId} disabled={disabled} onChange={choose} />
        </ActSection>
      )}
      {children}
      <AcceptanceRecord
        {...acceptanceFields(form, change)}
        nameRequired
        noteRequired={isLate}
        noteRequiredReason="Required when the customer accepted after the validity date."
      />
    </>
  );
}
