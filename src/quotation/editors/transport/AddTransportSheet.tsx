/*
 * Asks which kind of transport to add to a day. The modes are laid out in two groups, the cab
 * first and on its own, and pressing a row hands its key to onPick. Nothing is created or closed
 * here; that is left to the opener.
 */
import { View } from 'react-native';

import { joined } from '@/core/text/joined';
import { MODE_ORDER, TRANSPORT_MODES, type TransportModeKey } from '@/models/transport/transportVocabulary';
import { RoundMark } from '@/quotation/views/lines/RoundMark';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';

import { MODE_GLYPH } from './modeGlyph';

export interface AddTransportSheetProps {
  day: number;
  /** As shown, or empty. */
  date: string;
  /** The sheet stays: its opener puts the line's sheet in its place. */
  onPick: (mode: TransportModeKey) => void;
  onClose: () => void;
}

/**
 * Carries its own label and hint in place of those in TRANSPORT_MODES. The key has to stay a valid
 * mode, since it picks the glyph and is what onPick receives.
 */
const CAB = {
  key: 'cab',
  label: 'A cab from your fleet',
  hint: 'Brings its services, seasonal rates and seat count — or enter a hired cab by hand',
} as const;
/**
 * Cab is filtered out of the second group because it already has the first; the others keep the
 * sequence of MODE_ORDER.
 */
const GROUPS = [
  { title: 'From your fleet', modes: [CAB] },
  { title: 'Or a transfer', modes: MODE_ORDER.filter((key) => key !== 'cab').map((key) => TRANSPORT_MODES[key]) },
];

export const AddTransportSheet = ({ day, date, onPick, onClose }: AddTransportSheetProps) => (
  <Sheet visible dialog title={joined([`Add to day ${day}`, date], ' · ')} onClose={onClose}>
    {GROUPS.map(({ title, modes }) => (
      <SheetField key={title} label={title}>
        <View>
          {modes.map(({ key, label, hint }) => (
            <PickerRow
              key={key}
              leading={<RoundMark mark={MODE_GLYPH[key]} />}
              title={label}
              detail={hint}
              detailLines={3}
              hint={hint}
              onPress={() => onPick(key)}
            />
          ))}
        </View>
      </SheetField>
    ))}
  </Sheet>
);
