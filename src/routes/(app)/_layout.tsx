export { AppTabs as default } from '@/frame/tabs/AppTabs';
