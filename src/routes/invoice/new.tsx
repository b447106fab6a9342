export { NewInvoiceRoute as default } from '@/invoices/editor/frame/NewInvoiceRoute';
