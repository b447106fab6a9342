export { AnalyticsScreen as default } from '@/dashboard/analytics/home/AnalyticsScreen';
