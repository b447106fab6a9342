export interface RichTextFieldProps {
  /** Stands above the field and names it for screen readers. */
  label: string;
  showLabel?: boolean;
  html?: string | null;
  onChangeHtml: (html: string) => void;
  placeholder?: string;
  minHeight?: number;
  helper?: string;
  editable?: boolean;
}
