import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import type { IssueRecord } from '@/ui/issues/IssueRecord';
import { useLargeText } from '@/ui/rows/useLargeText';
import { IssueLines } from '../issues/IssueLines';
import { FormGround } from './FormGround';

export interface FormSectionProps {
  icon: IconName;
  title: string;
  subtitle?: string;
  /** A button at the end of the title's line; the subtitle then has a line of its own. */
  trailing?: ReactNode;
  /** Marks a card whose content tells its errors itself. */
  invalid?: boolean;
  children?: ReactNode;
  errors?: readonly IssueRecord[];
  warnings?: readonly IssueRecord[];
  /** The key under which the card tells where it lies, so that an editor can scroll to it. */
  section?: string;
  onSectionLayout?: (section: string, offset: number) => void;
}

/** A card with one topic of a form, and that topic's problems under its fields. */
export function FormSection({
  icon,
  title,
  subtitle,
  trailing,
  invalid = false,
  children,
  errors = [],
  warnings = [],
  section,
  onSectionLayout,
}: FormSectionProps) {
  // A wide button goes under a title in large letters, whose words it would break.
  const isLarge = useLargeText();
  const isSubtitleBelow = isLarge || !!trailing;
  const wrong = invalid || errors.length > 0;
  return (
    <View
      className={`rounded-2xl border bg-surface ${wrong ? 'border-error' : 'border-surface'}`}
      onLayout={
        section && onSectionLayout ? (event) => onSectionLayout(section, event.nativeEvent.layout.y) : undefined
      }
    >
      <View className="flex-row flex-wrap items-center gap-x-2 px-4 pt-4 pb-1">
        <View
          accessible
          role="heading"
          className={`flex-1 flex-row items-center gap-3 ${isLarge ? 'min-w-[70%]' : ''}`}
        >
          <SectionMark icon={icon} wrong={wrong} />
          <View className="flex-1">
            <Text className="type-body-lg font-semibold text-on-surface">{title}</Text>
            {!!subtitle && !isSubtitleBelow && <Text className="type-body-md text-caption">{subtitle}</Text>}
          </View>
        </View>
        {trailing}
      </View>
      {!!subtitle && isSubtitleBelow && <Text className="type-body-md px-4 pt-1 text-caption">{subtitle}</Text>}
      <View className="gap-4 px-4 pt-3 pb-4">
        <FormGround value="surface">{children}</FormGround>
        <IssueLines issues={errors} tone="error" />
        <IssueLines issues={warnings} tone="warning" />
      </View>
    </View>
  );
}

export function SectionMark({ icon, wrong }: { icon: IconName; wrong: boolean }) {
  const { onErrorContainer, onPrimaryContainer } = useTheme();
  return (
    <View
      className={`size-10 items-center justify-center rounded-full ${wrong ? 'bg-error-container' : 'bg-primary-container'}`}
    >
      <Icon name={icon} size={20} color={wrong ? onErrorContainer : onPrimaryContainer} />
    </View>
  );
}
