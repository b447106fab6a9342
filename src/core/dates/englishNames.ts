// Names of our own: the phone's differ between Android versions.
export const WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];
/** @public */
export const FULL_WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
export const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

/** Short months as British texts write them; `MONTHS` serves the month-first and the long texts. */
export const BRITISH_MONTHS = MONTHS.map((month) => (month === 'Sep' ? 'Sept' : month));
