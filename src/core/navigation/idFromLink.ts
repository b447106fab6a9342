/** One made of dots alone would climb out of its path in a call, and counts as absent. */
export const idFromLink = (id: string | undefined): string | undefined => (/^\.+$/.test(id ?? '') ? undefined : id);
