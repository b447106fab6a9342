export { BookingsStack as default } from '@/frame/tabs/tabStacks';
