/*
 * Draws a sheet's heading with an optional smaller line under it. The title may take twice the
 * lines that `useTextLines` allows and the subtitle just that many, and both stop growing with the
 * system's font size at BAR_TEXT_SCALE.
 */
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';
import { useTextLines } from '@/ui/rows/useTextLines';

/** Longer titles take smaller letters. Android would shrink them to fit as well, but without a lower limit. */
const LONG_TITLE = 40;

export interface SheetTitleProps {
  title: string;
  subtitle?: string;
  size?: 'md' | 'lg';
}

export function SheetTitle({ title, subtitle, size = 'md' }: SheetTitleProps) {
  const lines = useTextLines(1);
  // The raw title is counted, before `typeset`. With 'lg', 40 characters still get the large
  // style, while 41 look the same as 'md'.
  const look = size === 'lg' && title.length <= LONG_TITLE ? 'type-title-lg' : 'type-title-md font-semibold';
  return (
    <View>
      <Text
        role="heading"
        numberOfLines={2 * lines}
        maxFontSizeMultiplier={BAR_TEXT_SCALE}
        className={`${look} text-on-surface`}
      >
        {typeset(title)}
      </Text>
      {!!subtitle && (
        <Text numberOfLines={lines} maxFontSizeMultiplier={BAR_TEXT_SCALE} className="type-body-sm text-caption">
          {typeset(subtitle)}
        </Text>
      )}
    </View>
  );
}
