/** Android takes names of up to 255 bytes. */
const MOST_BYTES = 200;

function bytesOf(letter: string): number {
  const code = letter.codePointAt(0) ?? 0;
  if (code < 0x80) return 1;
  if (code < 0x800) return 2;
  return code < 0x10000 ? 3 : 4;
}

/** Keeps the ending, by which other apps know what the file is. */
function shortened(name: string): string {
  const ending = /\.\w{1,10}$/.exec(name)?.[0] ?? '';
  let room = MOST_BYTES - ending.length;
  let kept = '';
  for (const letter of name.slice(0, name.length - ending.length)) {
    room -= bytesOf(letter);
    if (room < 0) break;
    kept += letter;
  }
  return kept + ending;
}

/** Names come from customers too: none may point outside its folder, or be too long for the phone. */
export function safeFileName(name: string | null | undefined): string {
  return !name || /^[.\s]+$/.test(name) ? 'file' : shortened(name.replace(/[\\/:*?"<>|]+/g, '-'));
}

/** "Quotation_QT-2025-0042.pdf" for the number "QT/2025/0042". */
export const numberedPdfName = (kind: string, number: string): string =>
  `${kind}_${number.replace(/[^\w.-]+/g, '-')}.pdf`;
