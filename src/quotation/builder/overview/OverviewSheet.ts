import type { BuilderTabProps } from '../frame/BuilderTabProps';

export type DayField = 'issue' | 'validUntil' | 'departure' | 'return';

/** The sheet that is open over the overview. */
export type OverviewSheet =
  | { kind: 'day'; field: DayField }
  /** Without a key, a new traveller. */
  | { kind: 'traveller'; key?: string }
  | { kind: 'rename'; optionId: number }
  | { kind: 'number' | 'currency' | 'country' | 'customer' | 'addPackage' };

/** What every group of the overview is given. */
export interface GroupProps extends Pick<BuilderTabProps, 'writer' | 'errors' | 'warnings' | 'onSectionLayout'> {
  open: (sheet: OverviewSheet) => void;
}
