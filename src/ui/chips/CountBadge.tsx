import { Text, View } from 'react-native';

export interface CountBadgeProps {
  /** As shown: the caller caps it, such as "99+". */
  label: string;
  /** Places the badge. */
  className?: string;
}

/** A count on a button or a tab. Silent: what carries it speaks the count. */
export function CountBadge({ label, className = '' }: CountBadgeProps) {
  return (
    <View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      className={`z-10 min-h-4.5 min-w-4.5 items-center justify-center rounded-full border-2 border-surface bg-error px-1 ${className}`}
    >
      <Text maxFontSizeMultiplier={1.3} className="font-bold text-[10px] text-surface leading-3">
        {label}
      </Text>
    </View>
  );
}
