export { BookingDetailScreen as default } from '@/booking/detail/BookingDetailScreen';
