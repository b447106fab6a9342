import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** Measured widths by key, and the layout handler that measures one. */
export function useWidths() {
  const [widths, setWidths] = useState<Readonly<Record<string, number>>>({});
  const measure = (key: string) => (event: LayoutChangeEvent) => {
    const { width } = event.nativeEvent.layout;
    setWidths((known) => (known[key] === width ? known : { ...known, [key]: width }));
  };
  return [widths, measure] as const;
}
