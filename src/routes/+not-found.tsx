export { UnknownLink as default } from '@/frame/UnknownLink';
