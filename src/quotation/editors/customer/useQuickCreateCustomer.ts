import { useCreateCustomer } from '@/records/customers/customerWrites';

import { buildQuickCustomerPayload, type QuickCustomerForm } from './QuickCustomerForm';

export function useQuickCreateCustomer() {
  const { mutateAsync } = useCreateCustomer();
  return (form: QuickCustomerForm) => mutateAsync(buildQuickCustomerPayload(form));
}
