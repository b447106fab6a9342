import { api } from '@/core/api/api';
import { useWrite } from '@/core/api/refresh';
import type { Customer } from '@/records/customers/Customer';
import { customerKeys } from '@/records/customers/customerQueries';

import { buildQuickCustomerPayload, type QuickCustomerForm } from './QuickCustomerForm';

export const useQuickCreateCustomer = () =>
  useWrite(
    async (form: QuickCustomerForm): Promise<Customer> =>
      (await api.post('/customers/create-customer', buildQuickCustomerPayload(form))).data.data,
    [customerKeys.lists()],
  );
