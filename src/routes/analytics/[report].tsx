export { ReportScreen as default } from '@/dashboard/analytics/report/ReportScreen';
