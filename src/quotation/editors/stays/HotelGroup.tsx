/*
 * Draws the hotel part of a stay in one of two forms, chosen by `isCatalogue`. It holds no state:
 * the values come in as props, and each edit or tap goes up through a callback, to come back as
 * new props. The catalogue form shows the hotel as one row that opens the search, while the typed
 * form lets name, city and stars be edited. Both end in a row that switches to the other form, or
 * in the reason why that is not possible.
 */
import { View } from 'react-native';
import { joined } from '@/core/text/joined';
import { ActionRow } from '@/ui/rows/ActionRow';
import { InputRow } from '@/ui/rows/InputRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import { ValueRow } from '@/ui/rows/ValueRow';
import { CityChips } from './CityChips';

export interface HotelGroupProps {
  isCatalogue: boolean;
  name: string;
  city: string;
  stars: number | null | undefined;
  destinations: readonly string[];
  /** Saving was tried: a missing name is now an error. */
  wasTried: boolean;
  /** Why no other hotel can be chosen, where that is so. */
  fixed?: string | false;
  /**
   * Carries one field at a time, so the owner has to merge it into the stay rather than replace
   * the stay with it.
   */
  onChange: (fields: { hotelName: string } | { city: string }) => void;
  onSearch: () => void;
  onStars: () => void;
  onSwitchMode: () => void;
}

/** Which hotel a stay is in: one of the catalogue, or one typed by hand. */
export function HotelGroup(props: HotelGroupProps) {
  const { isCatalogue, name, city, stars, destinations, wasTried, fixed } = props;
  const { onChange, onSearch, onStars, onSwitchMode } = props;
  // A name of blanks counts as missing, as it does when the sheet is saved.
  const isMissing = wasTried && !name.trim();

  // City and stars are read-only here and appear as a supporting line once there is a name. A
  // `fixed` reason takes away both the search and the switch, so the hotel stays as it is.
  if (isCatalogue)
    return (
      <RowGroup title="Hotel">
        <ValueRow
          icon="hotel"
          label="From your catalogue"
          value={name}
          valueLines={2}
          placeholder="Search your hotel catalogue"
          supporting={name && joined([stars && `${stars}-star`, city], ' · ')}
          error={isMissing ? 'Choose the hotel.' : null}
          onPress={fixed ? undefined : onSearch}
        />
        {fixed ? (
          <NoticeRow icon="lock-outline" text={fixed} />
        ) : (
          <ActionRow icon="edit-note" label="Not in your catalogue? Enter it by hand" onPress={onSwitchMode} />
        )}
      </RowGroup>
    );

  // A city chip and the city field report the same `city` change, so a picked destination can
  // still be edited by hand. `fixed` stops only the switch to the catalogue here; the fields stay
  // editable.
  return (
    <RowGroup title="Hotel">
      <InputRow
        icon="hotel"
        label="Hotel name"
        placeholder="The hotel or property"
        autoCapitalize="words"
        value={name}
        error={isMissing ? 'Enter the hotel or property name.' : null}
        onChangeText={(hotelName) => onChange({ hotelName })}
      />
      <View>
        <InputRow
          icon="place"
          label="City"
          placeholder="Where it is"
          autoCapitalize="words"
          value={city}
          onChangeText={(typed) => onChange({ city: typed })}
        />
        {destinations.length > 0 && (
          <RowPanel className="-mt-1 pt-1 pb-3 pl-14">
            <CityChips values={destinations} current={city} onPick={(picked) => onChange({ city: picked })} />
          </RowPanel>
        )}
      </View>
      <ValueRow icon="star-outline" label="Star rating" value={stars ? `${stars}-star` : 'Unrated'} onPress={onStars} />
      {fixed ? (
        <NoticeRow icon="lock-outline" text={fixed} />
      ) : (
        <ActionRow icon="search" label="Pick it from your catalogue instead" onPress={onSwitchMode} />
      )}
    </RowGroup>
  );
}
