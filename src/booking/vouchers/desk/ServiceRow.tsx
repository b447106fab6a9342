import { Pressable, Text, View } from 'react-native';
import { formatDate } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { typeset } from '@/core/text/typeset';
import type { ColourRole } from '@/core/theme/palette';
import { useTheme } from '@/core/theme/useTheme';
import type { VoucherAudience } from '@/records/bookings/BookingVoucher';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { selectedState } from '@/ui/buttons/selectedState';
import { TonalPill } from '@/ui/desk/TonalPill';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useTextLines } from '@/ui/rows/useTextLines';
import { IconButton } from '@/ui/sheet/share/IconButton';

import { AUDIENCE_WORDS, type EntryAction, primaryAction, STATUS } from '../data/deskStatus';
import type { DeskStatus, VoucherCopy, VoucherDeskEntry } from '../data/VoucherDeskEntry';
import { datedDelivery, entryFacts, numberText } from '../data/voucherTexts';
import { KindTile } from '../voucherDeskRows';

export interface ServiceRowProps {
  item: VoucherDeskEntry;
  first: boolean;
  selected: boolean;
  /** Something on the desk is selected. */
  selecting: boolean;
  locked: boolean;
  canManage: boolean;
  issuing: boolean;
  opening: boolean;
  onToggle: () => void;
  onAct: (verb: EntryAction['verb']) => void;
  onMenu: () => void;
}

const STATUS_LOOK: Readonly<Record<DeskStatus, { tone: BadgeTone; icon: IconName }>> = {
  blocked: { tone: 'danger', icon: 'ban-outline' },
  ready: { tone: 'neutral', icon: 'ellipse-outline' },
  stale: { tone: 'danger', icon: 'sync-outline' },
  unsent: { tone: 'warning', icon: 'time-outline' },
  sent: { tone: 'success', icon: 'checkmark-done' },
};

/** One thing that takes a voucher: the state of its copies, and what is to be done next. */
export function ServiceRow(props: ServiceRowProps) {
  const { item, first, selected, selecting, locked, canManage, issuing, opening, onToggle, onAct, onMenu } = props;
  const lines = useTextLines(2);
  // The confirmation number comes last.
  const factLines = useTextLines(3);
  const isLarge = useLargeText();
  const { verb, label, disabledReason, quiet } = primaryAction(item);
  const facts = entryFacts(item);

  return (
    <View
      aria-busy={issuing}
      className={`-mx-4 flex-row items-start gap-3 border-outline-variant px-4 pt-3 ${selecting ? 'pb-3' : ''} ${first ? '' : 'border-t'} ${selected ? 'bg-primary/10' : ''}`}
    >
      <Pressable
        role="checkbox"
        aria-label={`Select ${item.title}`}
        aria-checked={selected}
        disabled={locked || !canManage}
        hitSlop={6}
        onPress={onToggle}
      >
        <KindTile kind={item.kind} selected={selected} />
      </Pressable>
      <View className="min-w-0 flex-1">
        <Pressable
          role="button"
          aria-label={`${item.title}, ${STATUS[item.status]}`}
          accessibilityHint={
            selecting ? 'Selects or clears this service' : 'Shows everything you can do with this voucher'
          }
          {...selectedState(selected)}
          className="gap-1 active:opacity-70"
          onPress={selecting ? onToggle : onMenu}
          onLongPress={onToggle}
        >
          <View className={`items-start gap-2 ${isLarge ? '' : 'flex-row'}`}>
            <Text numberOfLines={lines} className={`type-title-md text-on-surface ${isLarge ? '' : 'min-w-0 flex-1'}`}>
              {item.title}
            </Text>
            <ToneBadge size="sm" label={issuing ? 'Issuing…' : STATUS[item.status]} {...STATUS_LOOK[item.status]} />
          </View>
          {!!facts && (
            <Text numberOfLines={factLines} className="type-body-sm text-caption">
              {typeset(facts)}
            </Text>
          )}
          {item.copyAudiences.map((audience) => (
            <CopyLine key={audience} audience={audience} copy={item.copies[audience]} />
          ))}
          <PolicyNotice item={item} />
        </Pressable>
        {!selecting && (
          <View className="-mr-3 flex-row items-center gap-3 py-1">
            {(verb === 'view' || canManage) && (
              <TonalPill
                label={issuing ? 'Issuing…' : opening ? 'Opening…' : label}
                accessibilityLabel={`${label} ${item.title}`}
                quiet={quiet}
                disabled={locked || !!disabledReason || opening}
                onPress={() => onAct(verb)}
              />
            )}
            <Text numberOfLines={lines} className="type-body-sm min-w-0 flex-1 text-caption">
              {locked ? '' : disabledReason}
            </Text>
            <IconButton icon="ellipsis-vertical" label={`More for ${item.title}`} onPress={onMenu} />
          </View>
        )}
      </View>
    </View>
  );
}

function MarkedLine({ icon, colour, lead, text }: { icon: IconName; colour: ColourRole; lead?: string; text: string }) {
  const theme = useTheme();
  return (
    <View className="flex-row gap-1.5">
      <View className="pt-px">
        <Icon name={icon} size={14} color={theme[colour]} />
      </View>
      <Text className="type-body-sm min-w-0 flex-1 text-on-surface-variant">
        {!!lead && <Text className="font-semibold text-on-surface">{`${lead} `}</Text>}
        {text}
      </Text>
    </View>
  );
}

function copyState(copy: VoucherCopy | undefined): [IconName, ColourRole, string] {
  if (!copy) return ['ellipse-outline', 'caption', 'not issued'];
  const number = numberText(copy);
  if (copy.state === 'stale') {
    return ['sync-outline', 'error', `${number} · out of date — the booking changed after it was issued`];
  }
  if (copy.delivered && copy.delivery)
    return ['checkmark-done', 'success', `${number} · ${datedDelivery(copy.delivery)}`];
  return ['time-outline', 'warning', `${number} · ${joined(['issued', formatDate(copy.issuedAt)], ' ')}, not sent`];
}

function CopyLine({ audience, copy }: { audience: VoucherAudience; copy: VoucherCopy | undefined }) {
  const [icon, colour, text] = copyState(copy);
  return (
    <MarkedLine
      icon={icon}
      colour={colour}
      lead={AUDIENCE_WORDS[audience].copy}
      text={`${text}${copy?.issuedWithOverride ? ' · issued with override' : ''}`}
    />
  );
}

function PolicyNotice({ item: { blockers, status, hardBlocked } }: { item: VoucherDeskEntry }) {
  if (blockers.length === 0 || status === 'unsent' || status === 'sent') return null;
  const messages = blockers.map(({ message }) => message).join(' ');
  return hardBlocked ? (
    <MarkedLine icon="ban-outline" colour="error" text={messages} />
  ) : (
    <MarkedLine
      icon="warning-outline"
      colour="warning"
      text={`${messages} You can still issue it with a written reason.`}
    />
  );
}
