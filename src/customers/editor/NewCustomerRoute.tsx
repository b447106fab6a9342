/*
 * Opens the editor on a blank form, with no `customerId`, which is what makes it create a
 * customer. There is no record to load, so the gate gets a bare `record` flag.
 */
import { useCustomerPermissions } from '@/records/customers/useCustomerPermissions';
import { EditorGate } from '@/ui/composer/EditorGate';

import { CustomerEditor } from './CustomerEditor';
import { blankCustomerForm } from './form/CustomerForm';

const REFUSAL = {
  title: 'Your role cannot add customers',
  description: 'Ask an owner or admin to add them, or to change your role.',
};

export function NewCustomerRoute() {
  const { create } = useCustomerPermissions();
  return (
    <EditorGate title="New customer" refusal={!create && REFUSAL} record>
      {() => <CustomerEditor initial={blankCustomerForm()} />}
    </EditorGate>
  );
}
