export { BookingsScreen as default } from '@/booking/list/BookingsScreen';
