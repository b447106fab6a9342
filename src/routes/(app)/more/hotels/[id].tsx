export { HotelDetailScreen as default } from '@/catalogue/hotels/detail/HotelDetailScreen';
