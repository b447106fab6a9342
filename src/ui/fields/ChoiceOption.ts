/** One option of a choice control. The values of a list are unique; numbers become text before they get here. */
export interface ChoiceOption<Value extends string = string> {
  value: Value;
  label: string;
  /** A second line in the option sheet, searched as well. */
  detail?: string;
  /** Shown under segmented buttons while the option is chosen. */
  hint?: string;
  /** A second line in the choice sheet. */
  description?: string;
  /** A heading in the choice sheet, above each run of options that share it. */
  group?: string;
}
