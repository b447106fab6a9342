/** Whether anything is stored or entered; 0 is something. */
export function isGiven(value: unknown): boolean {
  return value !== undefined && value !== null && value !== '';
}
