import { formatDateTime } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ListRow } from '@/ui/sheet/share/ListRow';
import { Section } from '@/ui/sheet/share/Section';

import type { ConfirmationSend } from './data/ConfirmationRecord';
import { type ConfirmationCheck, describeSend, type StatusSwitch } from './data/confirmationVocabulary';

export interface ReadinessBlockProps {
  checks: readonly ConfirmationCheck[];
  /** Absent for a user who may not edit the booking. */
  onFix?: (tab: string) => void;
  disabled: boolean;
}

export function ReadinessBlock({ checks, onFix, disabled }: ReadinessBlockProps) {
  const open = checks.filter(({ ok }) => !ok).length;
  const subtitle = open ? `${plural(open, 'thing')} to know — none of them stops the send.` : 'Everything is in place.';
  return (
    <Section title="Before you send" subtitle={subtitle}>
      {checks.map(({ key, ok, title, detail, fixTab }) => (
        <ListRow
          key={key}
          icon={ok ? 'checkmark' : 'alert'}
          tone={ok ? 'success' : 'warning'}
          title={title}
          detail={detail}
          trailing={
            fixTab && onFix ? <QuietButton label="Fix" disabled={disabled} onPress={() => onFix(fixTab)} /> : null
          }
        />
      ))}
    </Section>
  );
}

export interface StatusBlockProps {
  status: StatusSwitch | null;
  checked: boolean;
  onChange: (checked: boolean) => void;
  canConfirm: boolean;
  disabled: boolean;
}

export function StatusBlock({ status, checked, onChange, canConfirm, disabled }: StatusBlockProps) {
  if (!status) return null;
  const support = checked ? status.supportOn : status.supportOff;
  return (
    <Section title="Booking status" subtitle="The booking is Provisional. Sending can also confirm it.">
      <SwitchRow
        label="Also mark the booking as confirmed"
        hint={canConfirm ? support : 'Your role cannot change a booking’s status. The booking stays Provisional.'}
        value={checked && canConfirm}
        disabled={disabled || !canConfirm}
        onChange={onChange}
      />
    </Section>
  );
}

/** `history` is given newest first. */
export function HistoryBlock({ history }: { history: readonly ConfirmationSend[] }) {
  if (history.length === 0) return null;
  return (
    <Section
      title="Sent before"
      subtitle={`${plural(history.length, 'send')}, newest first. WhatsApp sends are recorded by the agent.`}
    >
      {history.map((send, position) => {
        const { title, to, failed, reason } = describeSend(send);
        const isChat = send.channel === 'whatsapp';
        return (
          <ListRow
            key={send._id ?? position}
            icon={failed ? 'alert-circle' : isChat ? 'logo-whatsapp' : 'mail-open-outline'}
            tone={failed ? 'error' : 'neutral'}
            title={`${title} · ${isChat ? 'WhatsApp' : 'Email'}`}
            detail={joined([joined([send.sentAt && formatDateTime(send.sentAt), to], ' · '), reason], ' — ')}
          />
        );
      })}
    </Section>
  );
}
