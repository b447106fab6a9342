import { snackbar } from '@/core/snackbar/snackbar';
import { plural } from '@/core/text/plural';
import { withLine, withLineAfter, withLineMoved, withoutLine } from '@/models/line/keyedLines';
import type { HotelStay } from '@/models/stays/HotelStay';
import { duplicateHotel } from '@/models/stays/newHotel';
import { withLines } from '@/quotation/draft/componentMarkup';
import { activePackage, packagesOf } from '@/quotation/draft/draftPackages';
import type { DraftPackage, QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { dialog } from '@/ui/dialog/dialog';
import type { DraftWriter } from '../frame/draftWriter';

const placeOf = (hotels: readonly HotelStay[], key: string) => hotels.findIndex((stay) => stay.key === key);
const plain = (place: string) => place.trim().toLowerCase().replace(/\s+/g, ' ');

/** The list with one place written anew; a place that it then holds twice stays where it comes first. */
function respelt(destinations: readonly string[], from: string, to: string): string[] {
  const places = destinations.map((place) => (plain(place) === plain(from) ? to : place));
  return places.filter((place, index) => places.findIndex((other) => plain(other) === plain(place)) === index);
}

/** The hotels of every package, as `hotelsOf` gives them. Nothing else of the packages changes. */
function withHotels(draft: QuotationDraft, hotelsOf: (option: DraftPackage) => HotelStay[]): Partial<QuotationDraft> {
  return {
    hotels: hotelsOf(activePackage(draft)),
    packages: draft.packages.map((option) => ({ ...option, hotels: hotelsOf(option) })),
  };
}

/** The hotels as the trip comes to them: a new one goes before the first that begins later, and no other moves. */
function withStaySaved(hotels: HotelStay[], stay: HotelStay): HotelStay[] {
  if (placeOf(hotels, stay.key) >= 0) return withLine(hotels, stay);
  const later = hotels.findIndex(({ fromNight }) => fromNight > stay.fromNight);
  return later < 0 ? [...hotels, stay] : withLineAfter(hotels, later - 1, stay);
}

/** What the tab and its sheets do to the draft. Each reads it anew: saving and moving a stay come in one press. */
export function stayActions(writer: DraftWriter) {
  const change = (step: (hotels: HotelStay[]) => HotelStay[]) =>
    writer.patch((draft) => withLines(draft, 'hotels', step(draft.hotels)));

  return {
    save: (stay: HotelStay) => change((hotels) => withStaySaved(hotels, stay)),

    move: (key: string, step: number) => change((hotels) => withLineMoved(hotels, placeOf(hotels, key), step)),

    duplicate(stay: HotelStay) {
      change((hotels) => withLineAfter(hotels, placeOf(hotels, stay.key), duplicateHotel(stay)));
      snackbar('Hotel duplicated');
    },

    remove(key: string) {
      const hotels = writer.current()?.hotels ?? [];
      const place = placeOf(hotels, key);
      const stay = hotels[place];
      if (!stay) return;
      writer.patch({ hotels: withoutLine(hotels, key) });
      // Only this stay comes back: the others may have been changed since.
      const putBack = (now: QuotationDraft) => ({ hotels: withLineAfter(now.hotels, place - 1, stay) });
      snackbar('Hotel removed', writer.undo(putBack));
    },

    clearAll() {
      const draft = writer.current();
      if (!draft) return;
      const before = packagesOf(draft);
      const count = before.filter(({ hotels }) => hotels.length > 0).length;
      const held = (option: DraftPackage) =>
        (before.find(({ optionId }) => optionId === option.optionId) ?? option).hotels;
      const clear = () => {
        writer.patch((now) => withHotels(now, () => []));
        snackbar(
          count > 1 ? `Hotels cleared in ${count} packages` : 'All hotels cleared',
          writer.undo((now) => withHotels(now, held)),
        );
      };
      dialog.alert(
        count > 1 ? `Clear hotels in all ${count} packages?` : 'Clear all accommodation?',
        'Every hotel and every room is removed from every package of this quotation. You can undo it straight afterwards.',
        [
          { text: 'Keep them', style: 'cancel' },
          { text: 'Clear all', style: 'destructive', onPress: clear },
        ],
      );
    },

    setPurchaseRate(code: string, costRate: string) {
      const costCurrency = code.toUpperCase();
      writer.patch(({ currency }) => ({ currency: { ...currency, costCurrency, costRate } }));
      snackbar(`This quotation now buys in ${costCurrency}`);
    },

    respell(from: string, to: string): QuotationDraft | null {
      writer.patch(({ destinations }) => ({ destinations: respelt(destinations, from, to) }));
      return writer.current();
    },

    accept(hotels: HotelStay[], { added, skipped }: { added: number; skipped: number }) {
      change(() => hotels);
      const leftOut = skipped > 0 ? `; ${skipped} left out because you filled those nights` : '';
      snackbar(
        added > 0 ? `${plural(added, 'hotel')} added${leftOut}` : 'Nothing was added: those nights already have hotels',
      );
    },
  };
}
