export { MoreStack as default } from '@/frame/tabs/tabStacks';
