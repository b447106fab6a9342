import { addDaysKey, daysBetweenKeys, todayKey } from '@/core/dates/dayKey';
import { snackbar } from '@/core/snackbar/snackbar';
import { withLine, withoutLine } from '@/models/line/keyedLines';
import { useQuotationNumberPreview } from '@/quotation/data/builder/agencyQueries';
import { activeIndex, packagesOf } from '@/quotation/draft/draftPackages';
import { customerCurrencyOf } from '@/quotation/draft/draftTexts';
import { CURRENCY_OPTIONS } from '@/quotation/draft/optionTables';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { withCustomer } from '@/quotation/editors/customer/builderCustomer';
import { CustomerSheet } from '@/quotation/editors/customer/CustomerSheet';
import { CurrencySheet } from '@/quotation/editors/trip/CurrencySheet';
import { DatePicker } from '@/ui/date/DatePicker';
import { OptionSheet } from '@/ui/fields/option/OptionSheet';
import { ActionSheet } from '@/ui/menu/ActionSheet';
import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { addPackage, packageLabel, renamePackage } from '../packages/draftPackageOps';
import { changeTripDates, MOST_NIGHTS } from './changeTripDates';
import { NumberSheet } from './NumberSheet';
import type { DayField, OverviewSheet } from './OverviewSheet';
import { RenameSheet } from './RenameSheet';
import { supplyCountries } from './supplyCountries';
import { TravellerSheet } from './TravellerSheet';

interface SheetHost extends Pick<BuilderTabProps, 'draft' | 'writer' | 'agency'> {
  onClose: () => void;
}

const NO_RATE = { rate: '', locked: false, lockedAt: null, source: '', note: '' };

export function OverviewSheets({ sheet, ...host }: SheetHost & { sheet: OverviewSheet }) {
  const { draft, writer, agency, onClose } = host;
  const packages = packagesOf(draft);
  const stored = useBuilder(({ editing }) => editing?.initial);

  switch (sheet.kind) {
    case 'day':
      return <DaySheet {...host} field={sheet.field} />;
    case 'number':
      return <PrefixSheet {...host} />;
    case 'addPackage':
      return <AddPackageSheet {...host} />;
    case 'customer':
      return (
        <CustomerSheet
          enquirer={draft.customer ? undefined : draft.leadTraveller}
          onPick={(picked) => writer.patch((now) => withCustomer(now, picked, stored))}
          onClose={onClose}
        />
      );
    case 'country':
      return (
        <OptionSheet
          title="Trip takes place in"
          searchPlaceholder="Search countries"
          options={supplyCountries(agency.jurisdiction)}
          value={draft.supplyCountry || agency.jurisdiction?.countryCode}
          // The agency's own, too: the checks then know that it was meant.
          onPick={(code) => writer.patch({ supplyCountry: code })}
          onClose={onClose}
        />
      );
    case 'currency': {
      const base = agency.baseCurrency.toUpperCase();
      return (
        <CurrencySheet
          base={base}
          codes={CURRENCY_OPTIONS}
          value={customerCurrencyOf(draft, base)}
          onPick={(customer) =>
            // A rate, its lock and its source hold for one currency.
            customer !== customerCurrencyOf(draft, base) &&
            writer.patch(({ currency }) => ({
              currency: { ...currency, ...NO_RATE, customer: customer === base ? '' : customer },
            }))
          }
          onClose={onClose}
        />
      );
    }
    case 'rename': {
      const index = packages.findIndex(({ optionId }) => optionId === sheet.optionId);
      return (
        <RenameSheet
          name={packages[index]?.packageName ?? ''}
          placeholder={packageLabel({ packageName: '' }, index)}
          onSave={(name) => writer.patch((now) => renamePackage(now, sheet.optionId, name))}
          onClose={onClose}
        />
      );
    }
    case 'traveller': {
      const index = draft.travellers.findIndex(({ key }) => key === sheet.key);
      return (
        <TravellerSheet
          traveller={draft.travellers[index]}
          index={index < 0 ? draft.travellers.length : index}
          onSave={(saved) => writer.patch(({ travellers }) => ({ travellers: withLine(travellers, saved) }))}
          onRemove={(key) => writer.patch(({ travellers }) => ({ travellers: withoutLine(travellers, key) }))}
          onClose={onClose}
        />
      );
    }
  }
}

function DaySheet({ field, draft, writer, agency, onClose }: SheetHost & { field: DayField }) {
  const isStored = useBuilder((state) => state.editing !== null);
  const { issueDate, validUntil, startDate, nights } = draft;
  const today = todayKey();
  const picker = { visible: true, onClose };

  switch (field) {
    case 'issue':
      return (
        <DatePicker
          {...picker}
          title="Issue date"
          value={issueDate || today}
          min={isStored ? undefined : today}
          // A draft that is finished tomorrow is then issued tomorrow.
          onConfirm={(day) => writer.patch({ issueDate: !isStored && day === today ? '' : day })}
        />
      );
    case 'validUntil':
      return (
        <DatePicker
          {...picker}
          title="Valid until"
          value={validUntil}
          min={issueDate > today ? issueDate : addDaysKey(today, 1)}
          onConfirm={(day) => writer.patch({ validUntil: day })}
        />
      );
    case 'departure':
      return (
        <DatePicker
          {...picker}
          title="Departure"
          value={startDate}
          min={today}
          onConfirm={(day) => changeTripDates(writer, agency, { startDate: day })}
        />
      );
    case 'return':
      return (
        <DatePicker
          {...picker}
          title="Return"
          value={addDaysKey(startDate, nights)}
          min={startDate}
          max={addDaysKey(startDate, MOST_NIGHTS)}
          onConfirm={(day) => changeTripDates(writer, agency, { nights: Math.max(0, daysBetweenKeys(startDate, day)) })}
        />
      );
  }
}

function PrefixSheet({ draft, writer, onClose }: SheetHost) {
  const { data: preview } = useQuotationNumberPreview(draft.numberPrefix);
  if (!preview) return null;
  return (
    <NumberSheet
      preview={preview}
      prefix={draft.numberPrefix}
      onSave={(numberPrefix) => writer.patch({ numberPrefix })}
      onClose={onClose}
    />
  );
}

function AddPackageSheet({ draft, writer, onClose }: SheetHost) {
  const add = (copy: boolean, report: string) => {
    const stored = useBuilder.getState().editing?.packages;
    if (writer.patch((now) => addPackage(now, { copy, stored }))) snackbar(report);
  };
  return (
    <ActionSheet
      visible
      title="Add a package"
      subtitle="Another option for the same trip, priced on its own."
      onClose={onClose}
      actions={[
        {
          icon: 'copy-outline',
          label: `Copy of ${packageLabel(draft, activeIndex(draft))}`,
          hint: 'Same hotels, transport and add-ons, to change what differs',
          onPress: () => add(true, 'Package copied. You are editing the copy.'),
        },
        {
          icon: 'add-outline',
          label: 'Empty package',
          hint: 'Start its hotels and transport from nothing',
          onPress: () => add(false, 'Package added. You are editing it.'),
        },
      ]}
    />
  );
}
