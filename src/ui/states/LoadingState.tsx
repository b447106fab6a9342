import { PageLoader } from './PageLoader';

/** Stands in for a screen or list while its first read runs. */
export const LoadingState = ({ label }: { label?: string }) => <PageLoader label={label} />;
