import { joined } from '@/core/text/joined';

/** The facts that are known, in one line. */
export const dotted = (...facts: unknown[]): string => joined(facts, ' · ');
