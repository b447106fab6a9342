import { Children, type PropsWithChildren, useDeferredValue } from 'react';

/** The blocks of a long page: as many as are `inSight` at once, the others when the page has been shown. */
export function TopFirst({ inSight, children }: PropsWithChildren<{ inSight: number }>) {
  const blocks = Children.toArray(children);
  const isWhole = useDeferredValue(true, blocks.length <= inSight);
  return isWhole ? blocks : blocks.slice(0, inSight);
}
