export const openLoad = (openLeads: number | undefined): string =>
  openLeads ? `${openLeads} open` : 'No open enquiries';
