export { CustomersScreen as default } from '@/customers/list/CustomersScreen';
