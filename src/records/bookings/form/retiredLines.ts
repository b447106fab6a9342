/** Whether an amendment has taken the line off the trip. */
export const isRetired = (line: object): boolean => 'cancelledByAmendmentId' in line && !!line.cancelledByAmendmentId;

/** The lines, with the retired ones of the former list back in their places. */
export function withRetired(lines: readonly object[], former: readonly object[]): object[] {
  const all = [...lines];
  for (const [place, line] of former.entries()) if (isRetired(line)) all.splice(place, 0, line);
  return all;
}
