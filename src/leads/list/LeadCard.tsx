/*
 * Draws one lead as a card for a list, where a tap on the card opens the lead's own route. Sheets
 * are not shown from here: the contact hook and the menu both pass their requests up through
 * onSheet together with the lead, and the owner of the list decides what to show. The texts come
 * from helpers, so the card itself chooses which parts appear and what stands in for a missing
 * value.
 */
import { router } from 'expo-router';
import { Text, View } from 'react-native';

import { callUrl, emailUrl, whatsappUrl } from '@/core/contact/contactLinks';
import { joined } from '@/core/text/joined';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import type { Lead } from '@/records/leads/Lead';
import { leadSignal } from '@/records/leads/leadAdvice';
import { leadBudget } from '@/records/leads/leadTexts';
import { leadStatusMeta, PRIORITY } from '@/records/leads/options/leadStatusMeta';
import { useLeadActions } from '@/records/leads/useLeadActions';
import { CardFacts } from '@/ui/card/CardFacts';
import { CardFoot } from '@/ui/card/CardFoot';
import { CardHead } from '@/ui/card/CardHead';
import { RecordCard } from '@/ui/card/RecordCard';
import type { OpenSheet } from '@/ui/card/RecordList';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { stripHasFacts, TripStrip } from '@/ui/list/TripStrip';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { useTextLines } from '@/ui/rows/useTextLines';

import { type Reach, useReachAndLog } from '../contact/useReachAndLog';
import type { LeadSheetRequest } from '../LeadSheetRequest';
import { DOT, phoneOf, tripFacts, whereLine } from '../leadLines';
import { contactLine, followFacts, receivedLine } from './leadListTexts';

/**
 * A way whose link comes back empty is left out, so the menu has no entry without something to
 * open. Call is built from phoneOf and WhatsApp from phoneNormalized, so one of them can appear
 * without the other.
 */
function quickContacts(lead: Lead, reach: Reach): ActionItem[] {
  const ways = [
    { label: 'Call', icon: 'call-outline', method: 'phone', link: callUrl(phoneOf(lead)) },
    { label: 'WhatsApp', icon: 'logo-whatsapp', method: 'whatsapp', link: whatsappUrl(lead.phoneNormalized) },
    { label: 'Email', icon: 'mail-outline', method: 'email', link: emailUrl(lead.email) },
  ] as const;
  return ways
    .filter(({ link }) => link)
    .map(({ label, icon, method, link }) => ({ label, icon, onPress: () => reach(method, link) }));
}

export function LeadCard({ lead, onSheet }: { lead: Lead; onSheet: OpenSheet<Lead, LeadSheetRequest> }) {
  // Has to come before the menu, because the quick contacts close over reach. It hands up a
  // finished request, while the menu below hands up a bare kind that still has to be wrapped.
  const reach = useReachAndLog(lead, (request) => onSheet(lead, request));
  const menu = useLeadActions({
    lead,
    from: 'card',
    reach: quickContacts(lead, reach),
    onSheet: (kind) => onSheet(lead, { kind }),
  });

  const id = lead._id ?? '';
  const name = lead.name?.trim() || 'Unnamed enquiry';
  const status = leadStatusMeta(lead.status);
  const facts = tripFacts(lead);
  const where = whereLine(lead);
  const signal = leadSignal(lead);
  const budget = leadBudget(lead);

  // The spoken list repeats the visible facts in reading order and may hold empty entries, such as
  // a lead without a signal or budget. In the foot, the unit brings its own leading space.
  return (
    <RecordCard
      name={name}
      spoken={[name, status.label, where, signal?.text, budget && joined(['budget', budget.amount, budget.basis], ' ')]}
      hint="Opens the lead"
      menu={menu}
      onPress={() => router.push({ pathname: '/leads/[id]', params: { id } })}
    >
      <CardHead avatar={{ name, seed: id }} title={name} subtitle={contactLine(lead)} caption={receivedLine(lead)} />
      {stripHasFacts(facts) && <TripStrip stats={facts} />}
      <CardFacts facts={[{ icon: 'location-outline', text: where }]} signal={signal} />
      <CardFoot
        amount={budget?.amount}
        unit={budget?.basis && ` ${budget.basis}`}
        noAmount="No budget given"
        badge={status}
      >
        <FollowLine lead={lead} />
      </CardFoot>
    </RecordCard>
  );
}

/**
 * The colour is a key into the theme for the icon's colour prop, while text gives the label its
 * colour as a class, so both must be changed together.
 */
const TEMPERATURES = [
  { value: 'hot', icon: 'local-fire-department', colour: 'error', text: 'text-error' },
  { value: 'warm', icon: 'wb-sunny', colour: 'warning', text: 'text-warning' },
  { value: 'cold', icon: 'ac-unit', colour: 'onSurfaceVariant', text: 'text-on-surface-variant' },
] as const;

/**
 * A priority that matches no entry leaves look undefined, which drops the icon, the label and the
 * dot together; the line then starts with the contact facts.
 */
function FollowLine({ lead }: { lead: Lead }) {
  const colours = useTheme();
  const lines = useTextLines(2);
  const look = TEMPERATURES.find(({ value }) => value === lead.priority);
  return (
    <View className="flex-row gap-1">
      {look && <MaterialIcon name={look.icon} size={14} color={colours[look.colour]} />}
      <Text numberOfLines={lines} className="type-body-sm shrink text-caption">
        {look && <Text className={`font-medium ${look.text}`}>{PRIORITY[look.value]?.label}</Text>}
        {look && DOT}
        {typeset(followFacts(lead))}
      </Text>
    </View>
  );
}
