export { NewLeadRoute as default } from '@/leads/editor/NewLeadRoute';
