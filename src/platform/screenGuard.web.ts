/** A browser can't keep its window out of screenshots. */
export const useScreenGuard = (_key: string): boolean => true;
