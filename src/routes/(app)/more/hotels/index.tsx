export { HotelsScreen as default } from '@/catalogue/hotels/list/HotelsScreen';
