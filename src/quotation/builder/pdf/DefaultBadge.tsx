import { Badge } from '@/ui/badges/Badge';

/** Under a setting that the quotation takes from its agency. */
export const DefaultBadge = () => <Badge label="Agency default" tone="info" />;
