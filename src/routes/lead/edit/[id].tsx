export { EditLeadRoute as default } from '@/leads/editor/EditLeadRoute';
