import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { CALLOUT_TONES, Callout } from '@/ui/act/Callout';
import type { IconName } from '@/ui/icons/Icon';

export interface NoticeProps {
  tone: 'warning' | 'error' | 'info' | 'suggest';
  icon: IconName;
  title: string;
  detail?: string | null;
  /** Listed under the detail. */
  lines?: readonly string[];
  /** Speaks of the lines, and stands under them. */
  remark?: string;
  /** What can be done about it. */
  children?: ReactNode;
}

/** A callout with a title, in a sheet: something is wrong, worth knowing, or proposed. */
export function Notice({ tone, icon, title, detail, lines = [], remark, children }: NoticeProps) {
  const text = `type-body-md ${CALLOUT_TONES[tone].text}`;
  return (
    <Callout tone={tone} icon={icon} footer={children}>
      <View className="gap-0.5">
        <Text className={`${text} font-semibold`}>{title}</Text>
        {!!detail && <Text className={text}>{typeset(detail)}</Text>}
        {lines.length > 0 && <Text className={text}>{lines.map((line) => `• ${line}`).join('\n')}</Text>}
        {!!remark && <Text className={text}>{remark}</Text>}
      </View>
    </Callout>
  );
}
