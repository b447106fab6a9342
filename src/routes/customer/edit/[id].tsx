export { EditCustomerRoute as default } from '@/customers/editor/EditCustomerRoute';
