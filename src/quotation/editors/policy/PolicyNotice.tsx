/*
 * Shows remarks with an icon and a tone, singly or as a list. The list drops repeated texts before
 * rendering, which also keeps the keys unique, because each text is its own key.
 */
import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { IssueLine } from '@/ui/issues/IssueLine';

export interface PolicyNoticeProps {
  tone: 'error' | 'info';
  icon?: IconName;
  text: string;
}

/** One remark on a ladder or a schedule. */
export function PolicyNotice({ tone, icon, text }: PolicyNoticeProps) {
  const { error, onSurfaceVariant } = useTheme();
  // Only an error is given a role and a live region; an information remark is not announced when
  // it appears.
  const isError = tone === 'error';
  const name = icon ?? (isError ? 'alert-circle' : 'information-circle-outline');
  return (
    <View role={isError ? 'alert' : undefined} aria-live={isError ? 'polite' : undefined}>
      <IssueLine
        isError={isError}
        icon={<Icon name={name} size={16} color={isError ? error : onSurfaceVariant} />}
        message={text}
      />
    </View>
  );
}

/** A text that comes twice is said once. */
export const PolicyNotices = ({ tone, texts }: { tone: PolicyNoticeProps['tone']; texts: readonly string[] }) =>
  [...new Set(texts)].map((text) => <PolicyNotice key={text} tone={tone} text={text} />);
