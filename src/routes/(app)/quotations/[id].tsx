export { QuotationDetailScreen as default } from '@/quotation/detail/QuotationDetailScreen';
