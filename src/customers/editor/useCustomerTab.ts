import { createContext, use } from 'react';

import type { ValueIn } from '@/core/values/setIn';

import type { CustomerForm, FormPath } from './form/CustomerForm';

export interface CustomerTabProps {
  form: CustomerForm;
  set: <Path extends FormPath>(path: Path, value: ValueIn<CustomerForm, Path>) => void;
  /** The message that a field shows by now. */
  err: (path: FormPath) => string | null;
  /** The customer exists already. */
  editing: boolean;
  baseCurrency: string;
  /** What stands in the tag input. The editor holds it, so that a save takes it along. */
  typedTag: string;
  setTypedTag: (text: string) => void;
}

/** Each row reads its own value from here, and so a keystroke draws only that row again. */
export const CustomerTab = createContext<CustomerTabProps | null>(null);

export function useCustomerTab(): CustomerTabProps {
  const tab = use(CustomerTab);
  if (!tab) throw new Error('This belongs on a page of the customer editor');
  return tab;
}
