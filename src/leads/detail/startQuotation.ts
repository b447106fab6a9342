import { router } from 'expo-router';

import type { Lead } from '@/records/leads/Lead';

/** Opens the builder with what the enquiry says. */
export const startQuotation = (lead: Lead, from?: 'package'): void =>
  router.push({ pathname: '/quotation/new', params: { leadId: lead._id, ...(from && { fromPackage: '1' }) } });
