/** A copy of plain data that shares nothing with it. Keys without a value fall away. */
export const deepCopy = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value));
