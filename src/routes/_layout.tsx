import '../../global.css';

export { CrashScreen as ErrorBoundary } from '@/frame/CrashScreen';
export { RootLayout as default, unstable_settings } from '@/frame/RootLayout';
