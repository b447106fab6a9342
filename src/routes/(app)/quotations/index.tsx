export { QuotationsScreen as default } from '@/quotation/list/QuotationsScreen';
