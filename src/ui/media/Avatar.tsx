import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { initials } from '@/core/text/personName';
import { FONT } from '@/core/theme/fonts';
import { useTheme } from '@/core/theme/useTheme';

import { avatarIndex } from './avatarIndex';

export interface AvatarProps {
  name: string;
  /** What the colour comes from: a record's id or an e-mail address outlives a change of name. */
  seed?: string;
  size?: number;
  /** People are circles, organisations rounded squares. */
  shape?: 'circle' | 'square';
  /** A loadable address. */
  uri?: string | null;
}

/** A person or an organisation in a list or a header. Silent: the row around it speaks the name. */
export function Avatar({ name, seed = name, size = 44, shape = 'circle', uri }: AvatarProps) {
  const { avatars } = useTheme();
  const [failedUri, setFailedUri] = useState<string | null>(null);
  const colours = avatars[avatarIndex(seed, avatars.length)];
  return (
    <View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      className="items-center justify-center overflow-hidden"
      style={{
        width: size,
        height: size,
        borderRadius: size * (shape === 'circle' ? 0.5 : 0.28),
        backgroundColor: colours?.bg,
      }}
    >
      {/* The badge keeps its size, so its letters do too. */}
      <Text allowFontScaling={false} style={{ color: colours?.fg, fontFamily: FONT.medium, fontSize: size * 0.38 }}>
        {initials(name)}
      </Text>
      {!!uri && uri !== failedUri && (
        <Image
          source={uri}
          accessibilityLabel=""
          contentFit="cover"
          transition={150}
          cachePolicy="memory-disk"
          style={StyleSheet.absoluteFill}
          onError={() => setFailedUri(uri)}
        />
      )}
    </View>
  );
}
