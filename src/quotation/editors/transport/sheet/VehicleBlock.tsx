/*
 * Draws the "Vehicle" field of a transport line in one of two forms, chosen by the editor's byHand
 * flag: a button that shows the fleet vehicle, or text fields for a hired cab. It keeps no state
 * of its own. What is typed goes into the editor's working line through set, onSearch asks for the
 * fleet search, and enterByHand switches the form. A text in fixed takes the place of the buttons
 * that lead from one form to the other.
 */
import { View } from 'react-native';

import { joined } from '@/core/text/joined';
import { VEHICLE_SUGGESTIONS } from '@/quotation/draft/optionTables';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { Notice } from '@/ui/editor/Notice';
import { Suggestions } from '@/ui/editor/Suggestions';
import { FieldButton } from '@/ui/fields/FieldButton';
import { Helper } from '@/ui/fields/Helper';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

import { seatsAndBags } from './sheetTexts';
import type { LineEditor } from './useLineEditor';

export interface VehicleBlockProps {
  editor: LineEditor;
  /** A save was refused for want of a vehicle. */
  isMissing: boolean;
  /** Why no other vehicle can be chosen, where that is so. */
  fixed?: string | false;
  /**
   * Called from the fleet field and from the button that leads back from a cab entered by hand;
   * neither calls it while fixed holds a text.
   */
  onSearch: () => void;
}

/** Which cab it is: one of the fleet, or one that is described by hand. */
export function VehicleBlock({ editor, isMissing, fixed, onSearch }: VehicleBlockProps) {
  const { line, party, hasDriver, byHand, enterByHand } = editor;
  // byHand is state in the editor and not worked out from the line on each render, so clearing the
  // name while typing does not flip the form.
  if (byHand) {
    return (
      <SheetField label="Vehicle">
        <HiredCab editor={editor} isMissing={isMissing} />
        {fixed ? (
          <Helper text={fixed} />
        ) : (
          <QuietButton material="search" label="Pick from your fleet instead" onPress={onSearch} />
        )}
      </SheetField>
    );
  }
  // A capacity of null or 0 counts as unknown and gives no warning, and neither does a
  // seat-in-coach line, for which hasDriver is false. Four seats for a party of 6 turn the helper
  // to the warning tone, four for a party of 4 do not. The vehicle can still be chosen.
  const isTooSmall = hasDriver && !!line.capacity && line.capacity < party;
  // enterByHand takes an optional name, so the button calls it through an arrow function; passed
  // directly, it would get the press event as that name.
  return (
    <SheetField label="Vehicle">
      <FieldButton
        icon="car-outline"
        label="From your fleet"
        value={line.vehicleName || line.vehicleType}
        placeholder={line.vehicleId ? 'Unnamed vehicle' : 'Choose a vehicle'}
        helper={
          line.vehicleId
            ? joined([line.provider, ...seatsAndBags(line)], ' · ')
            : 'Brings its services, seasonal rates and seat count.'
        }
        helperTone={isTooSmall ? 'warning' : 'muted'}
        error={isMissing ? 'Pick a vehicle, or enter this cab by hand.' : null}
        onPress={fixed ? undefined : onSearch}
      />
      {fixed ? (
        <Helper text={fixed} />
      ) : (
        <QuietButton
          material="edit"
          label={line.vehicleId ? 'Not this one? Enter a cab by hand' : 'Not in your fleet? Enter it by hand'}
          onPress={() => enterByHand()}
        />
      )}
    </SheetField>
  );
}

/**
 * These fields go through set, which merges them without pricing the line anew, as no price
 * follows from them. The error stands at the name, though needsVehicle is also content with a
 * vehicle type alone.
 */
const HiredCab = ({ editor: { line, set }, isMissing }: Pick<VehicleBlockProps, 'editor' | 'isMissing'>) => (
  <View className="gap-4">
    <Notice
      tone="info"
      icon="create-outline"
      title="Priced by hand"
      detail="This cab is not in your fleet, so there is no service card and no seasonal rate to draw on — describe it and set its price below."
    />
    <TextField
      label="Vehicle name"
      autoCapitalize="words"
      value={line.vehicleName}
      helper="As the customer reads it, e.g. Toyota Innova Crysta."
      error={isMissing ? 'Name the cab, or pick one from your fleet.' : null}
      onChangeText={(vehicleName) => set({ vehicleName })}
    />
    <View className="gap-1">
      <TextField
        label="Vehicle type"
        autoCapitalize="words"
        value={line.vehicleType}
        onChangeText={(vehicleType) => set({ vehicleType })}
      />
      <Suggestions
        values={VEHICLE_SUGGESTIONS}
        current={line.vehicleType}
        onPick={(vehicleType) => set({ vehicleType })}
      />
    </View>
    <TextField
      label="Operator"
      autoCapitalize="words"
      value={line.provider}
      helper="Who you hire it from."
      onChangeText={(provider) => set({ provider })}
    />
  </View>
);
