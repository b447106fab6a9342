import { Text, View } from 'react-native';

/** Opens a run of entries within a card. */
export const SubHead = ({ children, hint }: { children: string; hint?: string }) => (
  <View>
    <Text role="heading" className="type-title-sm text-on-surface">
      {children}
    </Text>
    {!!hint && <Text className="type-body-sm text-caption">{hint}</Text>}
  </View>
);
