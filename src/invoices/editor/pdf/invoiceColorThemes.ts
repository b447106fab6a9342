/*
 * Holds the colour themes an invoice PDF can have and turns a stored key into one of them. The
 * purple theme is both the first in the list and the fallback, so a lookup gives a theme for any
 * key.
 */
import { colorTheme, type PdfColorTheme } from '@/quotation/settings/pdf/pdfColorThemes';

/**
 * Names the same theme as PURPLE below. The lookup falls back to that object and doesn't read this
 * key, so the two have to change together.
 */
export const DEFAULT_COLOR_THEME = 'purple';
export const DEFAULT_FONT_FAMILY = 'montserrat';

const PURPLE = colorTheme('purple', 'Purple', '#4a3b8f', '#7c6af0', '#ede9fe', '#f5f3ff');

/** As the service prints an invoice: some pale colours differ from a quotation's. */
export const PDF_COLOR_THEMES: readonly PdfColorTheme[] = [
  PURPLE,
  colorTheme('ocean-blue', 'Ocean Blue', '#1e3a8a', '#3b82f6', '#dbeafe', '#eff6ff'),
  colorTheme('emerald', 'Emerald', '#065f46', '#10b981', '#d1fae5', '#ecfdf5'),
  colorTheme('sunset', 'Sunset', '#9a3412', '#f97316', '#ffedd5', '#fff7ed'),
  colorTheme('slate', 'Slate', '#1e293b', '#64748b', '#e2e8f0', '#f8fafc'),
  colorTheme('violet', 'Violet', '#5b21b6', '#8b5cf6', '#ede9fe', '#f5f3ff'),
  colorTheme('rosewood', 'Rosewood', '#7c2d3e', '#d4647a', '#fce4ec', '#fef2f4'),
  colorTheme('teal', 'Teal', '#115e59', '#14b8a6', '#ccfbf1', '#f0fdfa'),
  colorTheme('amber', 'Amber', '#78350f', '#d97706', '#fef3c7', '#fffbeb'),
  colorTheme('coral', 'Coral', '#9f1239', '#fb7185', '#ffe4e6', '#fff1f2'),
  colorTheme('indigo', 'Indigo', '#312e81', '#6366f1', '#e0e7ff', '#eef2ff'),
  colorTheme('copper', 'Copper', '#6b3a2a', '#c2784e', '#f3e8e2', '#faf5f2'),
];

/**
 * The key must match exactly; null, undefined and a key that isn't in the list all give purple.
 */
export const resolveColorTheme = (key: string | null | undefined): PdfColorTheme =>
  PDF_COLOR_THEMES.find((theme) => theme.key === key) ?? PURPLE;
