/*
 * Opens the editor on the customer named in the route, once `EditorGate` has been given the
 * permission, the read state and the record to decide on.
 */
import { useLocalSearchParams } from 'expo-router';

import { useCustomer } from '@/records/customers/customerQueries';
import { useCustomerPermissions } from '@/records/customers/useCustomerPermissions';
import { EditorGate } from '@/ui/composer/EditorGate';

import { ARCHIVED, CustomerEditor } from './CustomerEditor';
import { formFromCustomer } from './form/formFromCustomer';

const REFUSAL = {
  title: 'Your role cannot edit customers',
  description: 'Ask an owner or admin to make the change, or to change your role.',
};

export function EditCustomerRoute() {
  const { id, tab } = useLocalSearchParams<{ id: string; tab?: string }>();
  const { edit } = useCustomerPermissions();
  const { data, error, isFetching, refetch } = useCustomer(id);
  // The editor reads `initial` once, so `key` remounts everything for another id, and `ready`
  // stays false during any fetch, including a refresh of a cached record.
  return (
    <EditorGate
      key={id}
      title="Edit customer"
      refusal={!edit && REFUSAL}
      reads={[{ error, refetch }]}
      record={data}
      ready={!isFetching}
      closed={!!data?.isDeleted && ARCHIVED}
    >
      {(customer) => <CustomerEditor initial={formFromCustomer(customer)} customerId={id} initialTab={tab} />}
    </EditorGate>
  );
}
