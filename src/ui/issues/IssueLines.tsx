/*
 * Turns a list of issues into a column of `IssueLine`s, all in one tone. The tone picks icon and
 * colour, and decides whether the lines count as errors.
 */
import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import { IssueLine } from '@/ui/issues/IssueLine';
import type { IssueRecord } from '@/ui/issues/IssueRecord';

export interface IssueLinesProps {
  issues: readonly IssueRecord[];
  tone: 'error' | 'warning';
}

export function IssueLines({ issues, tone }: IssueLinesProps) {
  const { error, warning } = useTheme();
  // Without issues there is no wrapper either, so a parent's gap isn't spent on an empty view.
  if (issues.length === 0) return null;
  const isError = tone === 'error';
  // One element serves all the lines.
  const icon = isError ? (
    <Icon name="alert-circle" size={16} color={error} />
  ) : (
    <Icon name="warning-outline" size={16} color={warning} />
  );
  return (
    <View className="gap-1.5">
      {issues.map(({ code, message }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two issues may be alike, and the lines keep no state.
        <IssueLine key={`${index} ${code}`} icon={icon} isError={isError} message={message} />
      ))}
    </View>
  );
}
