export { MoreScreen as default } from '@/frame/more/MoreScreen';
