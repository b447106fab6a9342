/*
 * Stacks an optional heading and subtitle above the children. Without either text their wrapper is
 * left out as well, since an empty one would still add a gap above the children.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

export interface SectionProps {
  title?: string;
  subtitle?: string;
  children?: ReactNode;
}

/** One topic of a share sheet. */
export const Section = ({ title, subtitle, children }: SectionProps) => (
  <View className="gap-3">
    {(!!title || !!subtitle) && (
      <View className="gap-0.5">
        {!!title && (
          <Text role="heading" className="type-title-sm text-primary-strong">
            {title}
          </Text>
        )}
        {!!subtitle && <Text className="type-body-md text-caption">{subtitle}</Text>}
      </View>
    )}
    {children}
  </View>
);
