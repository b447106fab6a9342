export const LEAD_COMPOSER_TABS = [
  { key: 'basic', label: 'Basic Information' },
  { key: 'travel', label: 'Travel Details' },
  { key: 'preferences', label: 'Preferences' },
  { key: 'additional', label: 'Additional Info' },
] as const;

export type ComposerTab = (typeof LEAD_COMPOSER_TABS)[number]['key'];
