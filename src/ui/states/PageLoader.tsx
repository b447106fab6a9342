import { ActivityIndicator, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';

const INSETS = { page: 'py-16', sheet: 'py-12', section: 'py-10' } as const;

export interface PageLoaderProps {
  label?: string;
  /** The room above and below: 64, 48 or 40. */
  inset?: keyof typeof INSETS;
}

/** A large spinner in the middle of the space it is given. */
export function PageLoader({ label, inset = 'page' }: PageLoaderProps) {
  const { primaryStrong } = useTheme();
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label || 'Loading'}
      className={`flex-1 items-center justify-center gap-4 px-8 ${INSETS[inset]}`}
    >
      <ActivityIndicator size={48} color={primaryStrong} />
      {!!label && <Text className="type-body-md text-center text-on-surface-variant">{label}</Text>}
    </View>
  );
}
