export { EditQuotationRoute as default } from '@/quotation/builder/edit/EditQuotationRoute';
