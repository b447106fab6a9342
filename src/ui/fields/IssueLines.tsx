import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import type { IssueRecord } from '@/ui/rows/IssueRecord';

export interface IssueLinesProps {
  issues: readonly IssueRecord[];
  tone: 'error' | 'warning';
}

export function IssueLines({ issues, tone }: IssueLinesProps) {
  const { error, warning } = useTheme();
  if (issues.length === 0) return null;
  const isError = tone === 'error';
  return (
    <View className="gap-1.5">
      {issues.map((issue, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two issues may be alike, and the lines keep no state.
        <View key={`${index} ${issue.code}`} className="flex-row gap-2">
          <View className="pt-0.5">
            <Icon name={isError ? 'alert-circle' : 'warning-outline'} size={16} color={isError ? error : warning} />
          </View>
          <Text className={`type-body-md flex-1 ${isError ? 'text-error' : 'text-on-surface-variant'}`}>
            {issue.message}
          </Text>
        </View>
      ))}
    </View>
  );
}
