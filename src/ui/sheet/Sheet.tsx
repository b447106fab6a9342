import { PageSheet, type PageSheetProps } from './PageSheet';
import { PanelSheet, type PanelSheetProps } from './PanelSheet';

export type SheetProps = PageSheetProps &
  Partial<Pick<PanelSheetProps, 'panel' | 'asksFirst' | 'titleContent' | 'titleActions'>>;

/**
 * The surface for editing, picking and working steps: a page over everything, or with `panel` a panel that leaves the
 * top of the screen visible. `onClose` only asks: the opener hides the sheet, or keeps it.
 */
export function Sheet({ panel, asksFirst, titleContent, titleActions, dialog, ...sheet }: SheetProps) {
  return panel ? (
    <PanelSheet
      {...sheet}
      panel={panel}
      asksFirst={asksFirst}
      titleContent={titleContent}
      titleActions={titleActions}
    />
  ) : (
    <PageSheet {...sheet} dialog={dialog} />
  );
}
