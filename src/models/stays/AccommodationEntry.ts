import type { CarriedRecord, StayStrategy } from './HotelStay';
import type { RoomLine } from './rooms/RoomLine';

/** A stay as a package option of a quotation or booking stores it. */
export type AccommodationEntry = {
  strategy?: StayStrategy;
  hotelId?: string;
  hotelName?: string;
  city?: string;
  starRating?: number;
  supplyCountry?: string;
  plannerRef?: CarriedRecord;
  imageAssetId?: string;
  imageBlobName?: string;
  thumbnail?: string;
  /** The local midnight that begins the day, as ISO text; empty while the trip has no start date. */
  checkInDate?: string;
  checkOutDate?: string;
  nights?: number[];
  totalNights?: number;
  rooms?: RoomLine[];
  cancellationSchedule?: CarriedRecord;
  costPrice?: string;
  sellingPrice?: string;
};

const MODELLED: Record<keyof AccommodationEntry, true> = {
  strategy: true,
  hotelId: true,
  hotelName: true,
  city: true,
  starRating: true,
  supplyCountry: true,
  thumbnail: true,
  imageAssetId: true,
  imageBlobName: true,
  plannerRef: true,
  cancellationSchedule: true,
  rooms: true,
  checkInDate: true,
  checkOutDate: true,
  nights: true,
  totalNights: true,
  costPrice: true,
  sellingPrice: true,
};

/** Whether a stay models this key of a stored entry. The others are held and written back unchanged. */
export function isModelledKey(key: string): key is keyof AccommodationEntry {
  return Object.hasOwn(MODELLED, key);
}
