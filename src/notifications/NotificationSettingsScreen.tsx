/*
 * Shows the notification settings in two independent halves: whether this phone gets push
 * notifications, and which categories the account hears about. PushState follows the phone's
 * permission and feeds the outcome of turnOnPush back into it. Categories loads the preferences
 * and draws a switch for each category of the schema. Neither half waits for the other, so a
 * failure to load the preferences leaves the phone part usable.
 */
import { Text, View } from 'react-native';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { CATEGORY_IONICON } from '@/core/notifications/notificationDisplay';
import { usePreferences, useSaveMutedCategories } from '@/core/notifications/notificationQueries';
import { turnOnPush } from '@/core/push/pushRegistration';
import { usePushPermission } from '@/core/push/usePushPermission';
import { snackbar } from '@/core/snackbar/snackbar';
import { useTheme } from '@/core/theme/useTheme';
import { push } from '@/platform/push';
import { Button } from '@/ui/buttons/Button';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { Icon } from '@/ui/icons/Icon';
import { PlainScreen } from '@/ui/screen/PlainScreen';
import { PlainScroll } from '@/ui/screen/PlainScroll';
import { ErrorState } from '@/ui/states/ErrorState';
import { PageLoader } from '@/ui/states/PageLoader';

export function NotificationSettingsScreen() {
  return (
    <PlainScreen title="Notification settings" parent="/more">
      <PlainScroll>
        <View className="gap-2">
          <Label text="This phone" />
          <PushState />
        </View>
        <View className="gap-2 pt-2">
          <Label text="What you hear about" />
          <Note text="Applies to your account everywhere: the app, the lock screen and email." />
          <View className="rounded-[20px] bg-surface px-4 py-2">
            <Categories />
          </View>
          <Note text="Quiet hours, email digests and per-event choices are on the web, under Settings → Notifications. Inside your quiet hours this phone still receives them, silently." />
        </View>
      </PlainScroll>
    </PlainScreen>
  );
}

const Label = ({ text }: { text: string }) => (
  <Text role="heading" className="type-title-sm px-4 text-primary-strong">
    {text}
  </Text>
);

const Note = ({ text }: { text: string }) => <Text className="type-body-sm px-4 text-caption">{text}</Text>;

/**
 * Until the permission is known there is no button. Once granted, the button leads to the sound
 * settings; otherwise it calls turnOnPush, whichever of its two labels it has, and a rejection
 * leaves the state as it was.
 */
function PushState() {
  const { primaryStrong, onSurfaceVariant } = useTheme();
  const [permission, setPermission] = usePushPermission();
  // Any status other than 'granted' counts as off, and so does one not known yet, which is why the
  // text is shown only once permission is there.
  const isOn = permission?.status === 'granted';
  const state = isOn
    ? 'On. Customer activity and your team’s updates each have their own sound and pop-up.'
    : 'Off. You will only see notifications inside the app.';
  return (
    <View className="gap-3 rounded-[20px] bg-surface p-4">
      <View className="flex-row gap-4">
        <Icon
          name={isOn ? 'notifications' : 'notifications-off-outline'}
          size={22}
          color={isOn ? primaryStrong : onSurfaceVariant}
        />
        <View className="flex-1">
          <Text className="type-body-lg text-on-surface">Push notifications</Text>
          <Text className="type-body-md text-caption">{permission ? state : 'Checking…'}</Text>
        </View>
      </View>
      {isOn && (
        <Button
          variant="text"
          label="Sound & pop-up settings"
          className="self-end"
          onPress={() => push.openSettings()}
        />
      )}
      {permission && !isOn && (
        <Button
          label={permission.canAskAgain ? 'Turn on' : 'Open phone settings'}
          className="self-end"
          onPress={() => turnOnPush().then(setPermission, () => {})}
        />
      )}
    </View>
  );
}

/**
 * Data comes before error: when a later fetch fails, switches already loaded stay on screen. The
 * error state needs missing data as well, and the loader shows only while there is neither.
 */
function Categories() {
  const { data, error, refetch } = usePreferences();
  const { mutateAsync: save } = useSaveMutedCategories();
  if (!data) {
    if (!error) return <PageLoader inset="section" />;
    return (
      <ErrorState message={apiErrorMessage(error, 'Could not load your settings.')} onRetry={() => void refetch()} />
    );
  }

  const muted = data.preferences?.mutedCategories ?? [];
  // Sends the complete list, not the one change: with ['system'] muted, turning 'billing' off
  // saves ['system', 'billing'], and turning 'system' on saves []. The catch turns a refusal into
  // a snackbar, so the caller gets no rejection.
  const turn = (id: string, on: boolean) =>
    save(on ? muted.filter((other) => other !== id) : [...muted, id]).catch((failure) =>
      snackbar(apiErrorMessage(failure, 'Could not save that. Try again.')),
    );

  // The stored ids are the muted ones, hence the negation in value. It is read from the loaded
  // preferences and not from local state, so a switch shows what the query holds.
  return data.schema?.map(({ id, label, events }) => (
    <SwitchRow
      key={id}
      icon={CATEGORY_IONICON[id] ?? 'notifications-outline'}
      label={label}
      hint={events.some(({ mandatory }) => mandatory) ? 'A few essential notices here always arrive' : null}
      value={!muted.includes(id)}
      onChange={(on) => turn(id, on)}
    />
  ));
}
