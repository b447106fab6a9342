import type { CommissionSetting } from './rates/resolveRoomMarkup';
import type { RoomLine } from './rooms/RoomLine';

export type StayStrategy = 'catalog' | 'custom';
/** Terms and references that stays only carry. */
export type CarriedRecord = Record<string, unknown>;

/** One hotel of a package while it is edited. It covers the trip's nights from `fromNight` on, `nights` of them. */
export type HotelStay = {
  key: string;
  strategy: StayStrategy;
  hotelId: string | null;
  hotelName: string;
  city: string;
  starRating: number | null;
  /** Two-letter country code. */
  supplyCountry?: string;
  /** Cover picture as a plain address, a stored asset or a stored blob. */
  thumbnail?: string;
  imageAssetId?: string | null;
  imageBlobName?: string | null;
  fromNight: number;
  nights: number;
  rooms: RoomLine[];
  cancellationSchedule?: CarriedRecord;
  /** The stay planner's run that proposed the stay. */
  plannerRef?: CarriedRecord;
  /** The hotel's own commission. Never stored. */
  defaultPricing?: CommissionSetting | null;
  /** What the stored entry holds and a stay does not, to be written back unchanged. */
  stored?: Record<string, unknown>;
};
