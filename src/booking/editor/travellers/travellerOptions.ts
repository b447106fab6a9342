/**
 * Lists the choices offered for a traveller, mostly as pairs of stored value and shown label, with
 * lookups that turn a value back into words. The values are what goes into the booking, so
 * rewording a label leaves records intact, while changing a value strands what is already stored.
 */
const TITLES = ['Mr', 'Mrs', 'Ms', 'Miss', 'Dr', 'Master'];

/**
 * Value and label are the same word here, so rewording a title also changes what is stored.
 */
export const TITLE_OPTIONS = TITLES.map((title) => ({ value: title, label: title }));

export const GENDER_OPTIONS = [
  { value: 'male', label: 'Male' },
  { value: 'female', label: 'Female' },
  { value: 'other', label: 'Other' },
];

/**
 * The ranges in the labels repeat the limits in `ageCategoryFromAge`, 2 and 12; change them
 * together.
 */
export const AGE_CATEGORY_OPTIONS = [
  { value: 'adult', label: 'Adult (12+ years)' },
  { value: 'child', label: 'Child (2-11 years)' },
  { value: 'infant', label: 'Infant (under 2)' },
];

export const AGE_CATEGORY_LABEL: Readonly<Record<string, string>> = {
  adult: 'Adult',
  child: 'Child',
  infant: 'Infant',
};

export const VISA_STATUSES = [
  { value: 'not_applied', label: 'Not applied' },
  { value: 'documents_received', label: 'Documents received' },
  { value: 'applied', label: 'Applied' },
  { value: 'biometrics_scheduled', label: 'Biometrics scheduled' },
  { value: 'approved', label: 'Approved' },
  { value: 'rejected', label: 'Rejected' },
  { value: 'passport_collected', label: 'Passport collected' },
];

/**
 * An empty or unknown status gives undefined.
 */
export const visaStatusLabel = (status: string) => VISA_STATUSES.find(({ value }) => value === status)?.label;

/** Nothing is left to do for a visa in these. */
export const VISA_CLEARED = ['approved', 'passport_collected'];

/**
 * `toggleDietary` tests for the literal `none`, so that value must stay as it is.
 */
export const DIETARY_OPTIONS = [
  { value: 'vegetarian', label: 'Vegetarian' },
  { value: 'vegan', label: 'Vegan' },
  { value: 'halal', label: 'Halal' },
  { value: 'kosher', label: 'Kosher' },
  { value: 'gluten_free', label: 'Gluten free' },
  { value: 'lactose_free', label: 'Lactose free' },
  { value: 'nut_allergy', label: 'Nut allergy' },
  { value: 'none', label: 'No restrictions' },
];
