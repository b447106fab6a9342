export { EditInvoiceRoute as default } from '@/invoices/editor/frame/EditInvoiceRoute';
