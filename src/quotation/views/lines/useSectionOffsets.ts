import { useRef } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

/** Where the sections of a view lie within the page that holds it. Keeping track draws nothing anew. */
export function useSectionOffsets() {
  const view = useRef<View | null>(null);
  const viewTop = useRef(0);
  const sections = useRef(new Map<string, View>());
  const tops = useRef(new Map<string, number>());

  return {
    viewProps: () => ({
      ref: (node: View | null) => {
        view.current = node;
      },
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        viewTop.current = nativeEvent.layout.y;
        // A browser reports a new size only, not that a photo arriving above has pushed a section down.
        for (const [key, section] of sections.current) {
          if (view.current) section.measureLayout(view.current, (_, top) => tops.current.set(key, top));
        }
      },
    }),
    sectionProps: (key: string) => ({
      ref: (node: View | null) => {
        if (node) sections.current.set(key, node);
        else sections.current.delete(key);
      },
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        tops.current.set(key, nativeEvent.layout.y);
      },
    }),
    offsetOf(key: string): number {
      const top = tops.current.get(key);
      return top === undefined ? 0 : viewTop.current + top;
    },
  };
}
