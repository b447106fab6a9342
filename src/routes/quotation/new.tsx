export { NewQuotationRoute as default } from '@/quotation/builder/start/NewQuotationRoute';
