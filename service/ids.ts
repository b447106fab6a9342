/** A record id as the service makes them: 24 hexadecimal characters, here telling the kind and the number. */
export const idOf = (kind: string, number: number): string => {
  const letters = [...kind].map((letter) => letter.charCodeAt(0).toString(16)).join('');
  return letters.slice(0, 16).padEnd(16, '0') + number.toString(16).padStart(8, '0');
};
