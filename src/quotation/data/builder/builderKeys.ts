export const builderKey = (...parts: readonly unknown[]) => ['quotation-builder', ...parts];

export const builderKeys = {
  master: builderKey('master-defaults'),
  rules: builderKey('rules'),
  destinations: builderKey('destinations'),
  /** Where the key of every number preview begins. */
  number: builderKey('number'),
};

/** How long the builder's reads stay fresh. */
export const A_MINUTE = 60_000;
export const FIVE_MINUTES = 5 * A_MINUTE;
export const AN_HOUR = 60 * A_MINUTE;
