import { useState } from 'react';

import { formatMoney } from '@/core/money/formatMoney';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { withLine, withoutLine } from '@/models/line/keyedLines';
import { PricedRow } from '@/quotation/editors/lines/PricedRow';
import { dialog } from '@/ui/dialog/dialog';
import { AddRow } from '@/ui/editor/AddRow';
import { NoLines } from '@/ui/editor/NoLines';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { FormSection } from '@/ui/fields/FormSection';
import { RowIconButton } from '@/ui/rows/RowIconButton';

import { newLine } from '../form/blankForm';
import type { InvoiceLine } from '../form/InvoiceForm';
import { asIssueLines } from '../form/invoiceIssues';
import type { InvoiceTabProps } from '../frame/InvoiceTabProps';
import { lineAmount } from '../totals/invoiceTotals';
import { ItemSheet } from './ItemSheet';
import { type Billing, lineFacts } from './pricingTexts';

type Lines = readonly InvoiceLine[];

export interface LinesSectionProps extends Pick<InvoiceTabProps, 'change' | 'issues'> {
  items: Lines;
  billing: Billing;
  gstSplit: boolean;
  locked: boolean;
}

export function LinesSection({ items, billing, gstSplit, locked, issues, change }: LinesSectionProps) {
  const [open, setOpen] = useState<{ line: InvoiceLine; isNew: boolean } | null>(null);
  const changeLines = (update: (lines: Lines) => Lines) => change((form) => ({ ...form, items: update(form.items) }));

  const askToClear = () =>
    dialog.alert('Clear all lines?', `${plural(items.length, 'line')} will be removed from this invoice.`, [
      { text: 'Keep them', style: 'cancel' },
      { text: 'Clear', style: 'destructive', onPress: () => changeLines(() => []) },
    ]);

  const remove = (key: string) => {
    changeLines((lines) => withoutLine(lines, key));
    snackbar('Line deleted');
  };

  return (
    <FormSection
      icon="list-outline"
      title="Line Items"
      subtitle="Services, products and charges billed on this invoice"
      errors={asIssueLines(issues, 'items')}
      trailing={
        items.length > 1 &&
        !locked && <RowIconButton icon={{ ion: DELETE_ICON }} label="Clear all lines" onPress={askToClear} />
      }
    >
      {items.length === 0 && (
        <NoLines
          title="Nothing billed yet"
          text="Add what the customer is paying for — the package, a room, a transfer — or link a booking on Invoice Details."
        />
      )}
      {items.map((line, index) => (
        <LineRow
          key={line.key}
          line={line}
          position={index + 1}
          billing={billing}
          wrong={issues.some((issue) => issue.line === index)}
          onOpen={locked ? undefined : setOpen}
        />
      ))}
      {!locked && (
        <AddRow
          label={items.length > 0 ? 'Add line item' : 'Add the first line'}
          onPress={() => setOpen({ line: newLine(), isNew: true })}
        />
      )}
      {open && (
        <ItemSheet
          {...open}
          {...billing}
          showCodes={gstSplit || items.some(({ hsnSacCode }) => hsnSacCode.trim())}
          onSave={(line) => changeLines((lines) => withLine(lines, line))}
          onRemove={remove}
          onClose={() => setOpen(null)}
        />
      )}
    </FormSection>
  );
}

interface LineRowProps {
  line: InvoiceLine;
  position: number;
  billing: Billing;
  wrong: boolean;
  onOpen?: (opened: { line: InvoiceLine; isNew: boolean }) => void;
}

function LineRow({ line, position, billing, wrong, onOpen }: LineRowProps) {
  const facts = lineFacts(line, billing);
  const amount = formatMoney(lineAmount(line), billing.currency);
  return (
    <PricedRow
      inCard
      mark={position}
      title={line.description || 'No description'}
      unnamed={!line.description}
      flagged={wrong && 'error'}
      facts={facts}
      amount={amount}
      spoken={`${joined([line.description || `Line ${position}`, facts, amount])}${onOpen ? '. Edit' : ''}`}
      onPress={onOpen && (() => onOpen({ line, isNew: false }))}
    />
  );
}
