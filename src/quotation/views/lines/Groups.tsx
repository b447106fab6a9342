import type { ComponentProps, Ref } from 'react';
import { View } from 'react-native';

/** The groups of a view, one under the other. */
export const Groups = (view: ComponentProps<typeof View> & { ref?: Ref<View> }) => <View className="gap-6" {...view} />;
