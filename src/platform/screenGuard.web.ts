/** A browser can't keep its window out of screenshots. */
export function usePreventScreenCapture(_key: string): void {}
