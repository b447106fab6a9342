import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';

import { SwipePages, type SwipePagesProps } from '@/ui/tabs/SwipePages';

export interface DeskPagesProps<Key extends string>
  extends Pick<SwipePagesProps<Key>, 'pages' | 'value' | 'onChange' | 'position'> {
  renderPage: (key: Key) => ReactNode;
  /** A new value brings that page back to its top, where it has something to tell. */
  scrollKeys?: Partial<Record<Key, unknown>>;
}

/** Pages to swipe through, each of which scrolls on its own and keeps its place. */
export function DeskPages<Key extends string>({ renderPage, scrollKeys, ...pager }: DeskPagesProps<Key>) {
  const window = useWindowDimensions();
  const [size, setSize] = useState({ width: window.width, height: window.height });
  const drawPage = (key: Key) => (
    <View style={{ height: size.height }}>
      <PageScroll scrollKey={scrollKeys?.[key]}>{renderPage(key)}</PageScroll>
    </View>
  );
  return (
    <View
      className="flex-1 overflow-hidden"
      onLayout={({ nativeEvent: { layout } }) =>
        setSize((before) => ({ width: layout.width || before.width, height: layout.height || before.height }))
      }
    >
      <SwipePages {...pager} width={size.width} version={drawPage} renderPage={drawPage} />
    </View>
  );
}

function PageScroll({ scrollKey, children }: { scrollKey: unknown; children: ReactNode }) {
  const view = useRef<ScrollView>(null);
  useEffect(() => {
    if (scrollKey) view.current?.scrollTo({ y: 0, animated: false });
  }, [scrollKey]);
  return (
    <ScrollView ref={view} keyboardShouldPersistTaps="handled">
      {children}
    </ScrollView>
  );
}
