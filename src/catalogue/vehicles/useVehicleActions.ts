/*
 * Builds the menu of a vehicle and carries out what its items do: open, contact, share, switch a
 * flag and archive. The card and the detail screen both use it, and switch groups off through the
 * options. Flag changes go through a helper with undo, while archiving asks first and then reports
 * success or failure. Items that change the vehicle appear only for those who may manage the
 * catalogue, and not on an archived vehicle.
 */
import { router } from 'expo-router';

import { callUrl, emailUrl, whatsappUrl } from '@/core/contact/contactLinks';
import { snackbar } from '@/core/snackbar/snackbar';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import { useArchiveVehicle, useSetVehicleFlag } from '@/models/vehicles/vehicleQueries';
import { vehicleShareText, vehicleTitle, vehicleWebUrl } from '@/models/vehicles/vehicleTexts';
import { dialog } from '@/ui/dialog/dialog';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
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
import { useCanManageCatalogue } from '../entry/useCanManageCatalogue';

/**
 * onArchived runs only once archiving has succeeded, so a caller can leave the screen then.
 */
type Options = EntryMenuOptions & { onArchived?: () => void };

type Flag = 'available' | 'active';
type Entry = [label: string, icon: MaterialIconName];

/**
 * `on` and `off` name the action that the item performs, not the present state. `done` is given
 * the title and the new value.
 */
const FLAGS: Record<Flag, { on: Entry; off: Entry; done: (title: string, value: boolean) => string }> = {
  available: {
    on: ['Mark available', 'event-available'],
    off: ['Mark unavailable', 'event-busy'],
    done: (title, value) => (value ? `${title} is available again.` : `${title} is marked unavailable.`),
  },
  active: { on: ['Activate', 'check-circle-outline'], off: ['Deactivate', 'pause-circle-outline'], done: activeText },
};

export const openVehicle = ({ _id }: CatalogueVehicle) => router.push(`/more/vehicles/${_id}`);

const useVehiclePermissions = () => ({ manage: useCanManageCatalogue() });

/** The menu of a vehicle. */
export function useVehicleActions(
  vehicle: CatalogueVehicle,
  { view = true, contact = true, onArchived }: Options = {},
): { items: ActionItem[] } {
  const { manage } = useVehiclePermissions();
  const flagWrite = useSetVehicleFlag();
  const archival = useArchiveVehicle();
  const { _id: id, driver } = vehicle;
  const title = vehicleTitle(vehicle);
  // Supplier details on a vehicle of any other ownership are ignored, so they yield no phone or
  // email for the links.
  const supplier = vehicle.ownershipType === 'supplier' ? vehicle.supplier : undefined;
  const canChange = manage && !vehicle.archived;

  const flagItem = (flag: Flag): ActionItem => {
    // A flag that was never set counts as on.
    const next = vehicle[flag] === false;
    // The item offers the opposite of the present state. With `available` unset, next is false and
    // the label is "Mark unavailable"; with it false, next is true and the label is "Mark
    // available".
    const [label, material] = FLAGS[flag][next ? 'on' : 'off'];
    return {
      label,
      icon: { material },
      disabled: flagWrite.isPending,
      // The write is passed as a function of the value, not as a finished call, so that the helper
      // can run it with either value.
      onPress: () =>
        setWithUndo(
          (value) => flagWrite.mutateAsync({ id, flag, value }),
          next,
          FLAGS[flag].done(title, next),
          'The vehicle could not be updated. Try again.',
        ),
    };
  };

  // The failure handler is the second argument of `then`, not a `catch`, so it answers only for
  // the archiving itself and not for an error thrown by the success steps.
  const archive = () =>
    void archival.mutateAsync(id).then(() => {
      snackbar(`${title} archived.`);
      onArchived?.();
    }, reportFailure('The vehicle could not be archived. Try again.'));

  // Nothing is written until the destructive button is pressed.
  const askToArchive = () =>
    dialog.alert(
      `Archive ${title}?`,
      'It leaves the fleet, search and the quotation pickers. Quotations and bookings that already use it keep it. The assistant can restore it later.',
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Archive', style: 'destructive', onPress: archive },
      ],
    );

  // Each array is one group, in menu order. Entries switched off by an option or a missing
  // permission are left as false, and switched-off groups as empty arrays.
  const items = menuGroups(
    [view && { label: 'View vehicle', icon: { material: 'visibility' }, onPress: () => openVehicle(vehicle) }],
    contact
      ? [
          linkItem('Call driver', { material: 'call' }, callUrl(driver?.phone)),
          linkItem('WhatsApp driver', 'logo-whatsapp', whatsappUrl(driver?.phone)),
          linkItem('Call supplier', { material: 'support-agent' }, callUrl(supplier?.phone)),
          linkItem('Email supplier', { material: 'mail-outline' }, emailUrl(supplier?.email)),
        ]
      : [],
    shareItems({ noun: 'vehicle', title, text: () => vehicleShareText(vehicle), webUrl: vehicleWebUrl(id) }),
    canChange ? [flagItem('available'), flagItem('active')] : [],
    [
      canChange && {
        label: archival.isPending ? 'Archiving…' : 'Archive vehicle',
        icon: { material: 'archive' },
        danger: true,
        disabled: archival.isPending,
        onPress: askToArchive,
      },
    ],
  );
  return { items };
}
