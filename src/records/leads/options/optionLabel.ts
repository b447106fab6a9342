type Option = string | { value: string; label?: string };

const storedValue = (option: Option) => (typeof option === 'string' ? option : option.value);

/** What a stored value reads as. A value that the list lacks, written by an older app say, reads as itself. */
export function optionLabel(
  options: readonly Option[],
  value: string | null | undefined,
  fallback: string | null = null,
): string | null {
  if (!value) return fallback;
  const option = options.find((one) => storedValue(one) === value);
  if (option === undefined) return fallback ?? value;
  return (typeof option !== 'string' && option.label) || storedValue(option);
}
