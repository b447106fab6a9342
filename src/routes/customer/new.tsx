export { NewCustomerRoute as default } from '@/customers/editor/NewCustomerRoute';
