/*
 * Builds the menu for one customer in four groups: the record itself, ways of contact, quotations,
 * and archiving or restoring. Each entry is a condition followed by its item, so an entry that
 * doesn't apply leaves a falsy value in its group when `menuGroups` receives it. Nothing is
 * carried out here: pressing an item calls one of the callbacks that the caller handed in.
 */
import type { Href } from 'expo-router';

import { callUrl, emailUrl, whatsappUrl } from '@/core/contact/contactLinks';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { menuGroups } from '@/ui/menu/menuGroups';

import type { Customer } from './Customer';
import { customerEmail, customerPhone, customerWhatsapp } from './customerTexts';
import type { CustomerPermissions } from './useCustomerPermissions';

/** What the menu offers besides quotations and archiving; a screen with buttons of its own for it says no. */
export type CustomerMenuOptions = { view?: boolean; contact?: boolean; edit?: boolean };

type MenuParts = CustomerMenuOptions & {
  customer: Customer;
  /**
   * The right to quote isn't taken from the customer permissions; the caller has to add it.
   */
  rights: CustomerPermissions & { quote: boolean };
  open: (href: Href) => void;
  openLink: (link: string) => void;
  archive: () => void;
  /** What the archive is at, if it has begun. */
  archiving?: 'checking' | 'archiving' | false;
  restore: () => void;
  restoring?: boolean;
};

/**
 * The keys are the truthy values of `archiving`, which therefore picks its label directly.
 */
const ARCHIVE_LABELS = { checking: 'Checking…', archiving: 'Archiving…' };

/** All that this user can do with the customer now. */
export function customerActions(parts: MenuParts): ActionItem[] {
  // The three options default to true, so leaving one out shows its entries and only an explicit
  // false hides them.
  const { customer, rights, view = true, contact = true, edit = true, open, openLink, archiving, restoring } = parts;
  const id = customer._id ?? '';
  const isArchived = Boolean(customer.isDeleted);
  // A null link means that the customer can't be reached this way, and the entry is left out
  // rather than disabled.
  const reach = (icon: ActionItem['icon'], label: string, link: string | null): ActionItem | false =>
    contact && link !== null && { icon, label, onPress: () => openLink(link) };

  // `isArchived` decides between the two entries of the last group, so they never appear together.
  // Restoring needs the right to edit, archiving a right of its own. While either is under way its
  // entry stays in place, disabled and with a label that tells the progress.
  return menuGroups(
    [
      edit &&
        rights.edit &&
        !isArchived && {
          icon: { material: 'mode-edit-outline' },
          label: 'Edit customer',
          onPress: () => open({ pathname: '/customer/edit/[id]', params: { id } }),
        },
      view && {
        icon: 'eye-outline',
        label: 'View customer',
        onPress: () => open({ pathname: '/more/customers/[id]', params: { id } }),
      },
    ],
    [
      reach('call-outline', 'Call', callUrl(customerPhone(customer))),
      reach('logo-whatsapp', 'WhatsApp', whatsappUrl(customerWhatsapp(customer))),
      reach('mail-outline', 'Email', emailUrl(customerEmail(customer))),
    ],
    [
      rights.quote &&
        !isArchived && {
          icon: { material: 'request-quote' },
          label: 'Create quotation',
          onPress: () => open({ pathname: '/quotation/new', params: { customerId: id } }),
        },
    ],
    [
      isArchived &&
        rights.edit && {
          icon: { material: 'restore-from-trash' },
          label: restoring ? 'Restoring…' : 'Restore customer',
          disabled: restoring,
          onPress: parts.restore,
        },
      !isArchived &&
        rights.archive && {
          icon: { material: 'archive' },
          label: archiving ? ARCHIVE_LABELS[archiving] : 'Archive customer',
          danger: true,
          disabled: Boolean(archiving),
          onPress: parts.archive,
        },
    ],
  );
}
