import { useState } from 'react';
import { View } from 'react-native';

import { formatNumber } from '@/core/money/formatNumber';
import { useTheme } from '@/core/theme/useTheme';
import type { PdfFont } from '@/quotation/settings/pdf/fontCatalogue';
import { useFontCatalogue } from '@/quotation/settings/pdf/pdfQueries';
import { Icon } from '@/ui/icons/Icon';
import { PickerBody } from '@/ui/picker/PickerBody';
import { PickerHeading } from '@/ui/picker/PickerHeading';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Sheet } from '@/ui/sheet/Sheet';
import { searchFonts } from './fontSearch';
import { Note } from './Note';

export interface FontSheetProps {
  /** The key of the font in effect. */
  value: string;
  onPick: (key: string) => void;
  onClose: () => void;
}

const MOST_MATCHES = 60;

export function FontSheet({ value, onPick, onClose }: FontSheetProps) {
  const read = useFontCatalogue();
  const [typed, setTyped] = useState('');
  const query = typed.trim();
  const { fonts = [], groups = [] } = read.data ?? {};
  const matches = query ? searchFonts(fonts, query) : [];
  const shown = query ? [{ label: '', fonts: matches.slice(0, MOST_MATCHES) }] : groups;
  const placeholder = read.data ? `Search ${formatNumber(fonts.length)} Google fonts` : 'Search Google fonts';
  const pick = (key: string) => {
    onPick(key);
    onClose();
  };
  return (
    <Sheet visible title="Font family" onClose={onClose}>
      <PickerBody
        search={{ value: typed, onChangeText: setTyped, placeholder }}
        read={read}
        failure={{ text: 'The font list could not be loaded. Your current font stays as it is.', retry: 'button' }}
        empty={!!query && matches.length === 0 && `No font is called “${query}”.`}
      >
        {shown.map((group) => (
          <View key={group.label} role="radiogroup" aria-label={group.label || 'Fonts'} className="gap-0.5">
            {!!group.label && <PickerHeading title={group.label} />}
            {group.fonts.map((font) => (
              <FontRow key={font.key} font={font} on={font.key === value} onPick={() => pick(font.key)} />
            ))}
          </View>
        ))}
        {matches.length > MOST_MATCHES && (
          <Note text={`Showing ${MOST_MATCHES} of ${matches.length}. Keep typing to narrow it down.`} />
        )}
      </PickerBody>
    </Sheet>
  );
}

function FontRow({ font: { name, category }, on, onPick }: { font: PdfFont; on: boolean; onPick: () => void }) {
  const { primaryStrong } = useTheme();
  return (
    <PickerRow
      role="radio"
      title={name}
      detail={category}
      a11yLabel={`${name}, ${category}`}
      selected={on}
      trailing={on && <Icon name="checkmark" size={22} color={primaryStrong} />}
      onPress={onPick}
    />
  );
}
