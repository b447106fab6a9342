/*
 * Lets the user take a ready pairing of fonts or choose the title font and text font one by one.
 * The chosen fonts belong to the caller; the section itself only remembers which of the two is
 * being picked. A card reports both fonts at once, while the font sheet reports one, and the
 * selected card is worked out from `value` on each render. `PairingCard` shows a pairing in its
 * own fonts.
 */
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import type { FontPairing } from '@/quotation/settings/page/linkPageQueries';
import type { PageAppearance } from '@/quotation/settings/page/WebSettings';
import { useFontCatalogue } from '@/quotation/settings/pdf/pdfQueries';
import { useFontFace } from '@/quotation/settings/pdf/useFontFace';
import { FieldButton } from '@/ui/fields/FieldButton';
import { FormSection } from '@/ui/fields/FormSection';
import { Icon } from '@/ui/icons/Icon';

import { Caption } from '../design/Caption';
import { FontSheet } from '../design/FontSheet';
import { fontName } from '../design/fontSearch';
import { choiceLook } from './ChoiceTile';

type Fonts = Pick<PageAppearance, 'titleFont' | 'textFont'>;

export interface FontSectionProps {
  /**
   * Either font may be left out, both here and in what `onChange` reports. A font absent from a
   * report is unchanged, not cleared, so the caller has to merge.
   */
  value: Fonts;
  pairings: readonly FontPairing[] | null | undefined;
  /** Drawn in each pairing's title font. */
  sample: string;
  /** With both fonts of a pairing, or the one that was picked. */
  onChange: (fonts: Fonts) => void;
}

export function FontSection({ value, pairings, sample, onChange }: FontSectionProps) {
  // Holds the name of the field being picked, so one sheet serves both: it reads `value[picking]`
  // and reports under the same name. Picking a font does not reset it; only the sheet's `onClose`
  // does.
  const [picking, setPicking] = useState<keyof Fonts | null>(null);
  const { data: catalogue } = useFontCatalogue();
  const { titleFont = '', textFont = '' } = value;
  // Both fonts have to match, so changing one usually clears the selection, unless the new
  // combination is itself a pairing. `find` gives the first match and the cards compare by
  // identity, so two pairings with equal fonts never both appear selected.
  const chosen = pairings?.find((pairing) => pairing.titleFont === titleFont && pairing.textFont === textFont);
  return (
    <FormSection
      icon="text-outline"
      title="Fonts"
      subtitle="A title font for headings and a text font for everything else. Prices and buttons use the text font so figures line up."
    >
      {!!pairings?.length && (
        <View role="radiogroup" aria-label="Pairings" className="gap-2">
          <Caption text="Pairings" />
          {pairings.map((pairing) => (
            <PairingCard
              key={pairing.key}
              {...{ pairing, sample }}
              selected={pairing === chosen}
              onPress={() => onChange({ titleFont: pairing.titleFont, textFont: pairing.textFont })}
            />
          ))}
        </View>
      )}
      <View className="gap-2">
        <Caption text="Or choose each font" />
        <FieldButton
          label="Title font"
          value={fontName(titleFont, catalogue)}
          onPress={() => setPicking('titleFont')}
        />
        <FieldButton
          label="Text font"
          value={fontName(textFont, catalogue)}
          helper={chosen ? null : 'Your own combination. Pick a pairing to start again from one.'}
          onPress={() => setPicking('textFont')}
        />
      </View>
      {picking && (
        <FontSheet
          value={value[picking] ?? ''}
          onPick={(key) => onChange({ [picking]: key })}
          onClose={() => setPicking(null)}
        />
      )}
    </FormSection>
  );
}

type PairingCardProps = { pairing: FontPairing; selected: boolean; sample: string; onPress: () => void };

/**
 * A component of its own because it loads two faces with hooks, which cannot be called inside the
 * `map` over the pairings. It shows and speaks the names of the fonts, while the section's
 * `onChange` sends `titleFont` and `textFont`.
 */
function PairingCard({ pairing: { label, description, title, text }, selected, sample, onPress }: PairingCardProps) {
  const { primaryStrong } = useTheme();
  // As long as there is no face, `fontFamily` is left unset and the sample appears in the font of
  // its text class.
  const titleFace = useFontFace(title.name);
  const textFace = useFontFace(text.name);
  return (
    <Pressable
      role="radio"
      aria-label={`${label}: ${title.name} and ${text.name}. ${description}`}
      aria-checked={selected}
      className={`gap-0.5 p-3 ${choiceLook(selected)}`}
      onPress={onPress}
    >
      <Caption text={label} trailing={selected && <Icon name="checkmark-circle" size={16} color={primaryStrong} />} />
      <Text
        numberOfLines={1}
        className="type-title-lg text-on-surface"
        style={[{ fontSize: 21 }, !!titleFace && { fontFamily: titleFace }]}
      >
        {sample}
      </Text>
      <Text className="type-body-md text-on-surface-variant" style={!!textFace && { fontFamily: textFace }}>
        {description}
      </Text>
      <Text className="type-body-sm text-caption">{`${title.name} · ${text.name}`}</Text>
    </Pressable>
  );
}
