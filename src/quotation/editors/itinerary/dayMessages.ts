/*
 * Builds the short texts about the programme's days that are shown or spoken, counting and naming
 * them in one place.
 */
import { plural } from '@/core/text/plural';

export const programmeTitle = (days: number): string => `Day by day · ${plural(days, 'day')}`;

export const daysAdded = (days: number): string => `${plural(days, 'day')} added`;

export const dayDuplicated = (number: number): string => `Day ${number} duplicated`;

/**
 * An empty title counts as none, so no empty quotation marks appear.
 */
export const dayRemoved = (number: number, title?: string): string =>
  title ? `Day ${number} “${title}” removed.` : `Day ${number} removed.`;

/** How a screen reader begins a day's row. */
export const spokenDay = (heading: string, title?: string): string =>
  title ? `${heading}: ${title}` : `${heading}, untitled`;
