import { View } from 'react-native';

import { EmptyState } from '@/ui/states/EmptyState';

export const LeadsRefused = () => (
  <View className="flex-1 justify-center bg-canvas">
    <EmptyState title="Your role cannot see leads" description="Ask an owner or admin to change your role." />
  </View>
);
