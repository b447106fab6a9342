import { Text, View } from 'react-native';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';
import { useTextLines } from '@/ui/rows/useTextLines';

export interface SheetTitleProps {
  title: string;
  subtitle?: string;
  size?: 'md' | 'lg';
}

export function SheetTitle({ title, subtitle, size = 'md' }: SheetTitleProps) {
  const lines = useTextLines(1);
  const look = size === 'lg' ? 'type-title-lg' : 'type-title-md font-semibold';
  return (
    <View>
      <Text
        role="heading"
        numberOfLines={lines}
        maxFontSizeMultiplier={BAR_TEXT_SCALE}
        className={`${look} text-on-surface`}
      >
        {title}
      </Text>
      {!!subtitle && (
        <Text numberOfLines={lines} maxFontSizeMultiplier={BAR_TEXT_SCALE} className="type-body-sm text-caption">
          {subtitle}
        </Text>
      )}
    </View>
  );
}
