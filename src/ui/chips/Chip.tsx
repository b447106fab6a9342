/*
 * Draws a pressable label that serves as a button, a radio or a checkbox, depending on its role.
 * It holds no state: the caller passes what is selected and hears of presses through `onPress`.
 * The look comes from `wrong` and `selected`, while the role decides how the selection is spoken
 * and whether a check mark may appear.
 */
import { Pressable, Text } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { selectedState } from '@/ui/buttons/selectedState';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

/**
 * The smaller the box, the larger the slop around it: at Tailwind's default of 4 pixels a step,
 * the heights 32 + 2×6, 36 + 2×4 and 44 + 0 all reach 44.
 */
const SIZES = {
  sm: { box: 'min-h-8 px-3 py-1.5', hitSlop: 6 },
  md: { box: 'min-h-9 px-3.5 py-2', hitSlop: 4 },
  lg: { box: 'min-h-11 px-3 py-1', hitSlop: 0 },
} as const;

const LOOKS = {
  plain: { box: 'bg-surface-container-high active:opacity-80', text: 'text-on-surface-variant', hint: 'text-caption' },
  selected: { box: 'bg-primary-container', text: 'text-on-primary-container', hint: 'text-on-primary-container' },
  wrong: { box: 'bg-error-container', text: 'text-on-error-container', hint: 'text-on-error-container' },
} as const;

export interface ChipProps {
  label: string;
  /** Before the label. */
  icon?: IconName;
  /** A second, smaller line. */
  hint?: string;
  /** A chosen radio or checkbox carries a check mark, unless it has two lines. */
  role?: 'button' | 'radio' | 'checkbox';
  selected?: boolean;
  /** Drawn as an error, chosen or not. */
  wrong?: boolean;
  disabled?: boolean;
  size?: keyof typeof SIZES;
  accessibilityLabel?: string;
  onPress: () => void;
}

/** The filled chip that every choice and suggestion is drawn with. */
export function Chip(props: ChipProps) {
  const { label, icon, hint, role = 'button', selected, wrong, size = 'sm', accessibilityLabel, onPress } = props;
  const { onPrimaryContainer, onSurfaceVariant } = useTheme();
  // `wrong` is tested first, so a chip that is both chosen and wrong gets the error look.
  const look = LOOKS[wrong ? 'wrong' : selected ? 'selected' : 'plain'];
  // The check mark takes the place of the caller's icon, so the two are not drawn together. A
  // plain button never gets one, even when selected.
  const ticked = role !== 'button' && selected && !hint;
  // A radio or checkbox must say that it is off as well as on, so a missing `selected` is turned
  // into false.
  const state = role === 'button' ? selectedState(selected) : { 'aria-checked': !!selected };
  return (
    <Pressable
      role={role}
      aria-label={accessibilityLabel ?? label}
      {...state}
      aria-disabled={props.disabled}
      disabled={props.disabled}
      hitSlop={SIZES[size].hitSlop}
      className={`max-w-full rounded-lg ${ticked || icon ? 'flex-row items-center gap-1' : 'justify-center'} ${SIZES[size].box} ${look.box} ${props.disabled ? 'opacity-40' : ''}`}
      onPress={onPress}
    >
      {ticked && <MaterialIcon name="check" size={16} color={onPrimaryContainer} />}
      {icon && !ticked && <Icon name={icon} size={16} color={selected ? onPrimaryContainer : onSurfaceVariant} />}
      <Text className={`type-label-lg shrink ${look.text}`}>{label}</Text>
      {!!hint && <Text className={`type-body-sm ${look.hint}`}>{hint}</Text>}
    </Pressable>
  );
}
