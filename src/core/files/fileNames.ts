/** Names come from customers too: none may point outside its folder. */
export function safeFileName(name: string | null | undefined): string {
  return !name || /^[.\s]+$/.test(name) ? 'file' : name.replace(/[\\/:*?"<>|]+/g, '-');
}

/** "Quotation_QT-2025-0042.pdf" for the number "QT/2025/0042". */
export const numberedPdfName = (kind: string, number: string): string =>
  `${kind}_${number.replace(/[^\w.-]+/g, '-')}.pdf`;
