/*
 * Puts together the actions that a user has on a lead, from the user's rights and the lead's
 * state. Rights and stage are first combined into a few flags; each entry then stands behind its
 * condition in one of four lists, which `menuGroups` makes into one menu. Nothing is changed here:
 * entries act through the callbacks, `onSheet` for a sheet, `open` for a path and `archive` for
 * archiving.
 */
import type { ActionItem } from '@/ui/menu/ActionItem';
import { menuGroups } from '@/ui/menu/menuGroups';
import type { Lead } from './Lead';
import { customerIdOf } from './leadTexts';
import { leadStatusMeta } from './options/leadStatusMeta';
import type { LeadPermissions } from './useLeadPermissions';

export type LeadSheet = 'assign' | 'contact' | 'message' | 'note' | 'followup' | 'stage' | 'lost';

export type LeadMenu = {
  lead: Lead;
  /** Where the menu opens: on a card of the list, or on the lead's own screen. */
  from: 'card' | 'view';
  /** The caller's ways to reach the enquirer. */
  reach?: readonly ActionItem[];
  onSheet: (sheet: LeadSheet) => void;
};

type MenuParts = LeadMenu & {
  rights: LeadPermissions;
  open: (href: string) => void;
  archive: () => void;
  /**
   * Disables "Archive lead" but leaves it in place, so the menu keeps its shape meanwhile.
   */
  isArchiving: boolean;
};

/** All that this user can do with the lead now. */
export function leadActions({ lead, from, reach = [], rights, onSheet, open, archive, isArchiving }: MenuParts) {
  const { assignedToName, customerName } = lead;
  // The fallback keeps the word "undefined" out of the paths below.
  const id = lead._id ?? '';
  const status = leadStatusMeta(lead.status);
  // Needs both the right and an open stage. On a lost lead an admin thus can't log a contact, yet
  // can still edit, reassign and message, which ask for the right alone.
  const canWork = rights.update && status.open;
  const canQuote = rights.quote && status.open;
  const customerId = customerIdOf(lead);
  // A day that has passed still counts: until the follow-up is completed, it is rescheduled and
  // not scheduled anew.
  const hasFollowUp = lead.followUpDate && !lead.followUpCompleted;

  // The lists appear in this order. A condition that fails leaves a non-entry in its list, which
  // `menuGroups` has to drop, along with the line of a group that ends up empty.
  return menuGroups(
    [
      from === 'card' && {
        icon: 'eye-outline',
        label: 'View lead',
        onPress: () => open(`/leads/${id}`),
      },
      rights.update && {
        icon: { material: 'mode-edit-outline' },
        label: 'Edit lead',
        onPress: () => open(`/lead/edit/${id}`),
      },
      rights.assign && {
        icon: { material: 'person-add-alt' },
        label: assignedToName ? 'Reassign' : 'Assign to someone',
        hint: assignedToName ? `Owned by ${assignedToName}` : 'Nobody owns this enquiry',
        onPress: () => onSheet('assign'),
      },
    ],
    reach,
    [
      canWork && { icon: { material: 'phone-in-talk' }, label: 'Log contact', onPress: () => onSheet('contact') },
      rights.update && { icon: { material: 'forum' }, label: 'Message customer', onPress: () => onSheet('message') },
      canWork && { icon: { material: 'sticky-note-2' }, label: 'Add a note', onPress: () => onSheet('note') },
      canWork && {
        icon: { material: 'event' },
        label: hasFollowUp ? 'Reschedule follow-up' : 'Schedule follow-up',
        onPress: () => onSheet('followup'),
      },
      canWork && {
        icon: { material: 'timeline' },
        label: 'Change stage',
        hint: status.label,
        onPress: () => onSheet('stage'),
      },
      customerId !== null && {
        icon: { material: 'contact-page' },
        label: customerName ? `Open customer — ${customerName}` : 'Open customer',
        // No right is asked for, so even a viewer gets this entry when the lead has a customer.
        onPress: () => open(`/more/customers/${customerId}`),
      },
      canQuote && {
        icon: { material: 'request-quote' },
        label: 'Create quotation',
        onPress: () => open(`/quotation/new?leadId=${id}`),
      },
      canQuote && {
        icon: { material: 'inventory-2' },
        label: 'Quotation from a package',
        // The same screen as "Create quotation"; the extra parameter is all that sets the two
        // apart.
        onPress: () => open(`/quotation/new?leadId=${id}&fromPackage=1`),
      },
    ],
    [
      canWork && { icon: { material: 'do-not-disturb-on' }, label: 'Mark as lost', onPress: () => onSheet('lost') },
      rights.remove && {
        icon: { material: 'archive' },
        label: 'Archive lead',
        danger: true,
        disabled: isArchiving,
        onPress: archive,
      },
    ],
  );
}
