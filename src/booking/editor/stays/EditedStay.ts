import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import type { RoomLine } from '@/models/stays/rooms/RoomLine';
import type { FormRoom, FormStay } from '@/records/bookings/form/FormPackage';

/** Fields that begin with "_" are the editor's own and are not stored. */
export type EditedRoom = FormRoom &
  Pick<
    RoomLine,
    | '_fromCatalog'
    | '_hasSeasonalPricing'
    | '_pricingBreakdown'
    | '_extraBedAvailable'
    | '_roomOnlyCost'
    | '_roomOnlySelling'
    | '_extraBedTotalCost'
    | '_extraBedTotalSelling'
    | 'markupSource'
    | 'markupPercentage'
    | 'markupFlatPerNight'
  > & {
    /** What was sold with the room beside its rates and extra beds. It stays the same sum, whatever the nights. */
    _chargesCost?: string;
    _chargesSelling?: string;
  };

export type EditedStay = Omit<FormStay, 'rooms'> & {
  rooms: readonly EditedRoom[];
  thumbnail?: string;
  /** The change that brought the stay, and bills it. */
  sourceAmendmentId?: string | null;
  /** The record that the hotel was picked from in this sitting. */
  _catalogHotelData?: CatalogueHotel;
};

/** For the rules that a quotation's rooms obey too. They read numbers and decimal text alike. */
export const asRoomLine = (room: EditedRoom) => room as unknown as RoomLine;
