export { EditBookingRoute as default } from '@/booking/editor/frame/EditBookingRoute';
