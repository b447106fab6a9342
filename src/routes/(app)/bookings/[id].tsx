export { ComingScreen as default } from '@/frame/ComingScreen';
