import type { Jurisdiction } from '@/core/settings/MySettings';
import type { Stored } from '@/core/values/Stored';
import type { InvoiceParty } from '@/records/invoices/Invoice';

export type OrganizationProfile = Stored<{
  name: string;
  address: Stored<Record<'streetName' | 'city' | 'state' | 'zipcode' | 'country', string>>;
  businessEmail: string;
  businessMobile: string;
  website: string;
  gstNumber: string;
  panNumber: string;
  taxId: string;
  jurisdiction: Jurisdiction;
}>;

export function billFromOrganization(organization?: OrganizationProfile | null): InvoiceParty {
  if (!organization) return {};
  const { address, jurisdiction, taxId } = organization;
  const isForeign = !!jurisdiction?.features && jurisdiction.features.indianTaxIdentity !== true;
  return {
    companyName: organization.name || '',
    address: address?.streetName || '',
    city: address?.city || '',
    state: address?.state || '',
    country: address?.country || '',
    postalCode: address?.zipcode || '',
    email: organization.businessEmail || '',
    phone: organization.businessMobile || '',
    website: organization.website || '',
    gstin: organization.gstNumber || '',
    pan: organization.panNumber || '',
    ...(isForeign && taxId && { taxLabel: jurisdiction.tax?.registrationLabel || '', taxNumber: taxId }),
  };
}
