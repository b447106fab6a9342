let tenantCurrency = 'INR';

/** The agency's currency, for texts that are given none. @public */
export function setTenantCurrency(code: string | null | undefined): void {
  if (code) tenantCurrency = code.trim().toUpperCase();
}

/** How amounts of the currency group their digits: Indian for the rupee, in thousands for every other. */
export function moneyLocale(currency?: string | null): 'en-IN' | 'en-US' {
  const code = (currency || tenantCurrency).trim().toUpperCase();
  return code === 'INR' || code === '' ? 'en-IN' : 'en-US';
}
