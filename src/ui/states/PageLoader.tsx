import { ActivityIndicator, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';

export interface PageLoaderProps {
  label?: string;
  /** Say `py-10` inside a section: it takes the place of the loader's own insets above and below. */
  className?: string;
}

/** A large spinner in the middle of the space it is given. */
export function PageLoader({ label, className = '' }: PageLoaderProps) {
  const { primaryStrong } = useTheme();
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label || 'Loading'}
      className={`flex-1 items-center justify-center gap-4 px-8 ${/\bpy-/.test(className) ? '' : 'py-16'} ${className}`}
    >
      <ActivityIndicator size={48} color={primaryStrong} />
      {!!label && <Text className="type-body-md text-center text-on-surface-variant">{label}</Text>}
    </View>
  );
}
