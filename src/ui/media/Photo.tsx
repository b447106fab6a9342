import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

/** `className` and `style` size and round the box. */
export interface PhotoProps extends Omit<ViewProps, 'children'> {
  /** A loadable address. */
  uri?: string | null;
  /** Names a picture whose address changes while it stays the same: it is loaded once. */
  cacheKey?: string;
  /** Stands in for a picture that is missing or can't be loaded. */
  icon?: IconName;
  /** What a screen reader says; without it the photo is silent. */
  label?: string;
  /** Takes no room while the picture is missing or can't be loaded. */
  optional?: boolean;
}

/** A remote picture that fills its box, whatever its own shape. */
export function Photo({ uri: latestUri, cacheKey, icon, label, optional = false, className = '', ...box }: PhotoProps) {
  const { caption } = useTheme();
  const [failedUri, setFailedUri] = useState<string | null>(null);
  const [firstUri, setFirstUri] = useState(latestUri);
  const uri = cacheKey && firstUri && firstUri !== failedUri ? firstUri : latestUri;
  const isShown = !!uri && uri !== failedUri;
  if (optional && !isShown) return null;
  return (
    <View
      accessible={!!label}
      role={label ? 'img' : undefined}
      aria-label={label}
      className={`items-center justify-center overflow-hidden bg-surface-container-high ${className}`}
      {...box}
    >
      {isShown ? (
        <Image
          source={cacheKey ? { uri, cacheKey } : uri}
          accessibilityLabel=""
          contentFit="cover"
          transition={200}
          cachePolicy="memory-disk"
          style={StyleSheet.absoluteFill}
          onError={() => {
            setFailedUri(uri);
            setFirstUri(latestUri);
          }}
        />
      ) : (
        icon && <Icon name={icon} size={32} color={caption} />
      )}
    </View>
  );
}
