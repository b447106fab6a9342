import { View } from 'react-native';

import { PickerMessage } from '@/ui/picker/PickerMessage';
import { PageLoader } from '@/ui/states/PageLoader';

/** Stand in for a designer while the settings that it starts from are not there. */
export const SettingsLoading = ({ label }: { label: string }) => (
  <View className="min-h-56 rounded-2xl bg-surface">
    <PageLoader inset="section" label={label} />
  </View>
);

export const SettingsFailed = ({ text, onRetry }: { text: string; onRetry: () => unknown }) => (
  <View className="rounded-2xl bg-surface">
    <PickerMessage icon="cloud-offline-outline" text={text} onRetry={() => onRetry()} />
  </View>
);
