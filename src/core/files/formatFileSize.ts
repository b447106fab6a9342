const KB = 1024;
const MB = KB * KB;

/** "512 B", "1.5 KB", "2.0 MB"; nothing for a size that is not known. */
export function formatFileSize(bytes: number | null | undefined): string {
  if (!bytes) return '';
  if (bytes < KB) return `${bytes} B`;
  return bytes < MB ? `${(bytes / KB).toFixed(1)} KB` : `${(bytes / MB).toFixed(1)} MB`;
}
