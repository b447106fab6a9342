/** The fields of the blank record, each as stored where something is stored. */
export function filled<Fields extends object>(blank: Fields, stored: unknown): Fields {
  const from = (typeof stored === 'object' && stored !== null ? stored : {}) as Record<string, unknown>;
  return Object.fromEntries(Object.entries(blank).map(([field, none]) => [field, from[field] ?? none])) as Fields;
}
