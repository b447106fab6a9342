export { LeadsStack as default } from '@/frame/tabs/tabStacks';
