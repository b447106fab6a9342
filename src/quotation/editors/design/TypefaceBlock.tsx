import { useState } from 'react';
import { Text, View } from 'react-native';

import { PAPER } from '@/core/theme/palette';
import type { PdfColorTheme } from '@/quotation/settings/pdf/pdfColorThemes';
import { useFontCatalogue } from '@/quotation/settings/pdf/pdfQueries';
import { useFontFace } from '@/quotation/settings/pdf/useFontFace';
import { FieldButton } from '@/ui/fields/FieldButton';

import { FontSheet } from './FontSheet';
import { fontName } from './fontSearch';

export interface TypefaceBlockProps {
  /** The key of the font in effect. */
  value: string;
  onPick: (key: string) => void;
  theme: Pick<PdfColorTheme, 'primary' | 'lightAlt'>;
  /** The three lines of the preview. */
  title: string;
  body: string;
  figures: string;
  /** The body is a subtitle: one line, in the theme's colour. */
  asSubtitle?: boolean;
}

/** A PDF's typeface on a piece of its paper, and the field that picks another. */
export function TypefaceBlock({ value, onPick, theme, title, body, figures, asSubtitle }: TypefaceBlockProps) {
  const [picking, setPicking] = useState(false);
  const { data: catalogue } = useFontCatalogue();
  const font = catalogue?.byKey.get(value);
  const face = useFontFace(font?.name);
  // The document's type, not the app's.
  const print = { fontFamily: face ?? undefined, color: theme.primary };
  return (
    <>
      <View className="gap-1.5 rounded-xl p-4" style={{ backgroundColor: theme.lightAlt }}>
        <Text numberOfLines={asSubtitle ? 1 : 2} style={[print, { fontSize: 22 }]}>
          {title}
        </Text>
        <Text
          numberOfLines={asSubtitle ? 1 : undefined}
          style={[print, { fontSize: 14, lineHeight: 20 }, asSubtitle ? { opacity: 0.8 } : { color: PAPER.body }]}
        >
          {body}
        </Text>
        <Text style={[print, { fontSize: 16 }]}>{figures}</Text>
      </View>
      <FieldButton
        label="Typeface"
        icon="text-outline"
        value={fontName(value, catalogue)}
        helper={font && (face ? font.category : `${font.category} · the preview above is in your phone’s font`)}
        onPress={() => setPicking(true)}
      />
      {picking && <FontSheet value={value} onPick={onPick} onClose={() => setPicking(false)} />}
    </>
  );
}
