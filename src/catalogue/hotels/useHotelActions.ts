import { router } from 'expo-router';

import { callUrl, emailUrl, whatsappUrl } from '@/core/contact/contactLinks';
import { snackbar } from '@/core/snackbar/snackbar';
import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import { hotelMap } from '@/models/hotels/hotelMap';
import { useDeleteHotel, useRestoreHotel, useSetHotelStatus } from '@/models/hotels/hotelQueries';
import { hotelShareText } from '@/models/hotels/hotelShareText';
import { contactPhone, hotelWebUrl } from '@/models/hotels/hotelTexts';
import { dialog } from '@/ui/dialog/dialog';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { menuGroups } from '@/ui/menu/menuGroups';

import {
  activeText,
  type EntryMenuOptions,
  linkItem,
  reportFailure,
  setWithUndo,
  shareItems,
} from '../entry/entryActions';
import { useHotelPermissions } from './useHotelPermissions';

type Options = EntryMenuOptions & { onDeleted?: () => void };

const STATUS_ENTRIES = {
  activate: { label: 'Activate', busy: 'Activating…', icon: 'check-circle-outline' },
  deactivate: { label: 'Deactivate', busy: 'Deactivating…', icon: 'pause-circle-outline' },
} as const;

export const openHotel = ({ _id }: CatalogueHotel) => router.push(`/more/hotels/${_id}`);

/** The menu of a hotel. */
export function useHotelActions(
  hotel: CatalogueHotel,
  { view = true, contact = true, onDeleted }: Options = {},
): { items: ActionItem[] } {
  const { manage } = useHotelPermissions();
  const status = useSetHotelStatus();
  const deletion = useDeleteHotel();
  const restoration = useRestoreHotel();
  const { _id: id } = hotel;
  const name = hotel.name ?? '';
  const isInactive = hotel.isActive === false;
  const statusEntry = STATUS_ENTRIES[isInactive ? 'activate' : 'deactivate'];
  const phone = contactPhone(hotel.contact);

  const setActive = (active: boolean) =>
    setWithUndo(
      (value) => status.mutateAsync({ id, active: value }),
      active,
      activeText(name, active),
      'The hotel’s status could not be changed. Try again.',
    );

  const restore = () =>
    void restoration
      .mutateAsync(id)
      .then(
        () => snackbar(`${name} is back in the catalogue.`),
        reportFailure('The hotel could not be restored. Try again.'),
      );

  const remove = () =>
    void deletion.mutateAsync(id).then(() => {
      snackbar('Hotel deleted.', { label: 'Undo', onPress: restore });
      onDeleted?.();
    }, reportFailure('The hotel could not be deleted. Try again.'));

  const askToDelete = () =>
    dialog.alert(
      `Delete ${name}?`,
      'It leaves the catalogue and hotel search. Quotations and bookings that already use it keep it.',
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Delete', style: 'destructive', onPress: remove },
      ],
    );

  const items = menuGroups(
    [view && { label: 'View hotel', icon: { material: 'visibility' }, onPress: () => openHotel(hotel) }],
    contact
      ? [
          linkItem('Call', { material: 'call' }, callUrl(phone)),
          linkItem('WhatsApp', 'logo-whatsapp', whatsappUrl(phone)),
          linkItem('Email', { material: 'mail-outline' }, emailUrl(hotel.contact?.email)),
          linkItem('Directions', { material: 'directions' }, hotelMap(hotel)?.directionsUrl),
        ]
      : [],
    shareItems({ noun: 'hotel', title: name, text: () => hotelShareText(hotel), webUrl: hotelWebUrl(id) }),
    [
      manage && {
        label: status.isPending ? statusEntry.busy : statusEntry.label,
        icon: { material: statusEntry.icon },
        disabled: status.isPending,
        onPress: () => setActive(isInactive),
      },
    ],
    [
      manage && {
        label: deletion.isPending ? 'Deleting…' : 'Delete hotel',
        icon: DELETE_ICON,
        danger: true,
        disabled: deletion.isPending,
        onPress: askToDelete,
      },
    ],
  );
  return { items };
}
