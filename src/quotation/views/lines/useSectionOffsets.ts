import { useRef } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

/** Where the sections of a view lie within the page that holds it. Keeping track draws nothing anew. */
export function useSectionOffsets(onJump: (offset: number) => void) {
  const view = useRef<View | null>(null);
  const viewTop = useRef(0);
  const sections = useRef(new Map<string, View>());
  const tops = useRef(new Map<string, number>());
  // Sections are drawn after the plan that leads to them: a quick thumb may ask for one that has no place yet.
  const awaited = useRef<string | null>(null);

  function jumpTo(key: string): void {
    const top = tops.current.get(key);
    awaited.current = top === undefined ? key : null;
    if (top !== undefined) onJump(viewTop.current + top);
  }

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
        if (awaited.current === key) requestAnimationFrame(() => jumpTo(key));
      },
    }),
    jumpTo,
  };
}
