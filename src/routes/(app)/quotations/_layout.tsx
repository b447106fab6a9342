export { QuotationsStack as default } from '@/frame/tabs/tabStacks';
