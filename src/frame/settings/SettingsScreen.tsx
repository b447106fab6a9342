import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { formatDate, formatTime } from '@/core/dates/formatDate';
import { authenticate, useAppLock } from '@/core/lock/useAppLock';
import { useApplyDisplayPrefs } from '@/core/settings/useApplyDisplayPrefs';
import { useMySettings } from '@/core/settings/useMySettings';
import { type DateTimePref, useSaveDateTimePref } from '@/core/settings/useSaveDateTimePref';
import { snackbar } from '@/core/snackbar/snackbar';
import { useAppearance } from '@/core/theme/useAppearance';
import { ListGroup } from '@/ui/list/ListGroup';
import { PlainScreen } from '@/ui/screen/PlainScreen';
import { PlainScroll } from '@/ui/screen/PlainScroll';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';
import { ErrorState } from '@/ui/states/ErrorState';

import { DATE_FORMATS, DEFAULTS, deviceTimeZone, labelOf, THEMES, TIMEZONES, zoneName } from './settingsOptions';

/** The moment that the chosen formats are shown on. */
const SAMPLE = new Date(2026, 11, 31, 16, 30);

const ACCOUNT_WIDE = 'Saved to your account, so quotations, invoices, PDFs and Kesmora on the web follow it too.';

export function SettingsScreen() {
  return (
    <PlainScreen title="Settings" parent="/more">
      <PlainScroll>
        <AppearanceGroup />
        <SecurityGroup />
        <DateTimeGroup />
      </PlainScroll>
    </PlainScreen>
  );
}

const Caption = ({ text }: { text: string }) => <Text className="type-body-sm -mt-2 px-4 text-caption">{text}</Text>;

function AppearanceGroup() {
  const { theme, setTheme } = useAppearance();
  const [choosing, setChoosing] = useState(false);
  return (
    <>
      <ListGroup
        title="Appearance"
        rows={[
          {
            icon: 'contrast-outline',
            label: 'Theme',
            hint: labelOf(THEMES, theme),
            onPress: () => setChoosing(true),
          },
        ]}
      />
      <Caption text="On this phone only. Kesmora on the web keeps its own theme." />
      <ChoiceSheet
        visible={choosing}
        title="Theme"
        supporting="On this phone only."
        options={THEMES}
        value={theme}
        onSelect={setTheme}
        onClose={() => setChoosing(false)}
      />
    </>
  );
}

function SecurityGroup() {
  const { enabled, support, setEnabled, checkSupport } = useAppLock();
  useEffect(() => {
    void checkSupport();
  }, [checkSupport]);

  if (support === 'unsupported') return null;
  const hasScreenLock = support !== 'noScreenLock';
  const toggle = async () => {
    if (!enabled) setEnabled(true);
    else if (await authenticate('Confirm it is you')) setEnabled(false);
  };
  return (
    <>
      <ListGroup
        title="Security"
        rows={[
          {
            icon: 'finger-print-outline',
            label: 'App lock',
            hint: hasScreenLock
              ? 'Ask for your fingerprint, face or screen lock when Kesmora opens'
              : 'Set a screen lock on this phone to use it',
            toggle: enabled && hasScreenLock,
            disabled: support !== 'ready',
            onPress: toggle,
          },
        ]}
      />
      <Caption text="Locks when the app starts and after 5 minutes away. On this phone only." />
    </>
  );
}

function DateTimeGroup() {
  useApplyDisplayPrefs();
  const { data, error, isPending, refetch } = useMySettings();
  const { mutateAsync } = useSaveDateTimePref();
  const [choosing, setChoosing] = useState<'timezone' | 'dateFormat' | null>(null);

  if (error && !data) {
    return (
      <View className="rounded-[20px] bg-surface">
        <ErrorState message={apiErrorMessage(error, 'Could not load your date and time settings.')} onRetry={refetch} />
      </View>
    );
  }

  const timezone = zoneName(data?.timezone || DEFAULTS.timezone);
  const dateFormat = data?.dateFormat || DEFAULTS.dateFormat;
  const is24Hour = (data?.timeFormat || DEFAULTS.timeFormat) === '24h';
  const phoneZone = deviceTimeZone();
  const followsPhone = phoneZone !== '' && phoneZone !== timezone;
  const close = () => setChoosing(null);
  // Reported even when the user has left the screen or changed something else by then.
  const save = (change: DateTimePref) =>
    mutateAsync(change).catch((failure) => snackbar(apiErrorMessage(failure, 'Could not save that. Try again.')));
  const hint = (text: string) => (isPending ? 'Loading…' : text);

  return (
    <>
      <ListGroup
        title="Date & time"
        rows={[
          {
            icon: 'globe-outline',
            label: 'Time zone',
            hint: hint(labelOf(TIMEZONES, timezone)),
            disabled: isPending,
            onPress: () => setChoosing('timezone'),
          },
          {
            icon: 'calendar-outline',
            label: 'Date format',
            hint: hint(`${labelOf(DATE_FORMATS, dateFormat)} · in the app, ${formatDate(SAMPLE)}`),
            disabled: isPending,
            onPress: () => setChoosing('dateFormat'),
          },
          {
            icon: 'time-outline',
            label: 'Use 24-hour format',
            hint: hint(formatTime(SAMPLE)),
            toggle: is24Hour,
            disabled: isPending,
            onPress: () => save({ timeFormat: is24Hour ? '12h' : '24h' }),
          },
        ]}
      />
      <Caption text={`${ACCOUNT_WIDE}${followsPhone ? ' Times in this app follow your phone’s clock.' : ''}`} />
      <ChoiceSheet
        visible={choosing === 'timezone'}
        title="Time zone"
        supporting={
          phoneZone ? `Your account’s zone. This phone is on ${labelOf(TIMEZONES, phoneZone)}.` : 'Your account’s zone.'
        }
        options={TIMEZONES}
        value={timezone}
        onSelect={(value) => save({ timezone: value })}
        onClose={close}
      />
      <ChoiceSheet
        visible={choosing === 'dateFormat'}
        title="Date format"
        supporting="How quotations, invoices and PDFs write a date. In the app, dates read in words in the same order."
        options={DATE_FORMATS}
        value={dateFormat}
        onSelect={(value) => save({ dateFormat: value })}
        onClose={close}
      />
    </>
  );
}
