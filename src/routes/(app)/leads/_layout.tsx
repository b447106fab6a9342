export { LeadsStack as default, unstable_settings } from '@/frame/tabs/tabStacks';
