import { type ReactNode, use } from 'react';
import { Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { useTheme } from '@/core/theme/useTheme';
import { FormGround } from '@/ui/fields/FormGround';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { OverflowMenu } from '@/ui/menu/OverflowMenu';
import { IssueLine } from '../issues/IssueLine';
import type { IssueRecord } from '../issues/IssueRecord';
import { useLargeText } from './useLargeText';

interface RowGroupAction {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  hint?: string;
  accessibilityLabel?: string;
}

export interface RowGroupProps {
  title?: string;
  children?: ReactNode;
  footer?: ReactNode;
  /** Problems that no row of the group shows itself. */
  errors?: readonly IssueRecord[];
  warnings?: readonly IssueRecord[];
  /** The key under which the group tells where it lies, so that a form can scroll to it. */
  section?: string;
  onSectionLayout?: (section: string, offset: number) => void;
  action?: RowGroupAction;
  menu?: { label?: string; items: readonly ActionItem[] };
}

/** A titled block of rows with its problems and a note under it. */
export function RowGroup({
  title,
  children,
  footer,
  errors = [],
  warnings = [],
  section,
  onSectionLayout,
  action,
  menu,
}: RowGroupProps) {
  // Rows stand out from what is under them, and a sheet is as light as the rows of a screen.
  const inSheet = use(FormGround) === 'background';
  // On a screen the texts line up with the content of the rows; a sheet has its own headings to line up with.
  const indent = inSheet ? '' : 'px-4';
  // An action goes under a title in large letters, whose words it would break.
  const isLarge = useLargeText();
  const hasMenu = !!menu && menu.items.length > 0;
  return (
    <View
      className="gap-2"
      onLayout={
        section && onSectionLayout ? (event) => onSectionLayout(section, event.nativeEvent.layout.y) : undefined
      }
    >
      {(!!title || !!action || hasMenu) && (
        <View className={`min-h-6 flex-row flex-wrap items-center justify-end gap-x-4 gap-y-1 ${indent}`}>
          <Text
            role="heading"
            className={`type-title-sm flex-1 ${isLarge ? 'min-w-[60%]' : ''} ${errors.length > 0 ? 'text-error' : 'text-primary-strong'}`}
          >
            {title && typeset(title)}
          </Text>
          {!!action && <HeaderAction {...action} />}
          {hasMenu && (
            // The button is taller than the line: it must not push the rows down.
            <OverflowMenu items={menu.items} accessibilityLabel={menu.label} className="-my-2 -mr-2" />
          )}
        </View>
      )}
      <FormGround value={inSheet ? 'surfaceContainer' : 'surface'}>
        <View className="gap-0.5 overflow-hidden rounded-[20px]">{children}</View>
      </FormGround>
      <GroupIssues errors={errors} warnings={warnings} indent={indent} />
      {typeof footer === 'string'
        ? !!footer && <Text className={`type-body-sm text-on-surface-variant ${indent}`}>{typeset(footer)}</Text>
        : !!footer && <View className={indent}>{footer}</View>}
    </View>
  );
}

function HeaderAction({ label, onPress, disabled = false, hint, accessibilityLabel = label }: RowGroupAction) {
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      accessibilityHint={hint}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={12}
      className={`-mx-2 rounded-full px-2 active:bg-surface-container-high ${disabled ? 'opacity-40' : ''}`}
      onPress={onPress}
    >
      <Text className="type-label-lg text-primary-strong">{label}</Text>
    </Pressable>
  );
}

function GroupIssues({
  errors,
  warnings,
  indent,
}: Required<Pick<RowGroupProps, 'errors' | 'warnings'>> & { indent: string }) {
  const { error, warning } = useTheme();
  if (errors.length + warnings.length === 0) return null;
  const errorIcon = <MaterialIcon name="error-outline" size={16} color={error} />;
  const warningIcon = <MaterialIcon name="warning-amber" size={16} color={warning} />;
  return (
    <View role="alert" aria-live="polite" className={`gap-1.5 ${indent}`}>
      {errors.map(({ code, message }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two issues may be alike, and the lines keep no state.
        <IssueLine key={`${index} ${code}`} icon={errorIcon} isError message={message} />
      ))}
      {warnings.map(({ code, message }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two issues may be alike, and the lines keep no state.
        <IssueLine key={`${index} ${code}`} icon={warningIcon} message={message} />
      ))}
    </View>
  );
}
