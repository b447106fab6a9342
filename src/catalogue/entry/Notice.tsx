import { Callout } from '@/ui/act/Callout';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

const TONES = { danger: 'error', warning: 'warning', neutral: 'info' } as const;

export interface NoticeProps {
  icon: MaterialIconName;
  tone: keyof typeof TONES;
  text: string;
}

/** What to know of a hotel or a vehicle before quoting it. */
export const Notice = ({ icon, tone, text }: NoticeProps) => (
  <Callout tone={TONES[tone]} icon={{ material: icon }}>
    {text}
  </Callout>
);
