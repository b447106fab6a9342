export { LeadsScreen as default } from '@/leads/list/LeadsScreen';
