import { ScrollView, Text, View } from 'react-native';

import { callUrl, emailUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { formatDate } from '@/core/dates/formatDate';
import { avatarRef } from '@/core/photos/PhotoRef';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { userId } from '@/core/session/CurrentUser';
import { useAuth } from '@/core/session/useAuth';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { AssistChip } from '@/ui/chips/AssistChip';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { Avatar } from '@/ui/media/Avatar';
import type { QuotationRecord } from '../data/QuotationRecord';
import { type StaffSummary, staffOf } from '../data/quotationPeople';

/** The colleague who wrote the quotation, and who changed it last. */
export function PreparedBySection({ quotation }: { quotation: QuotationRecord }) {
  const { workflow, createdAt, updatedAt, pdfSettings } = quotation;
  const creator = staffOf(workflow?.createdBy);
  const editor = staffOf(workflow?.updatedBy);
  if (!creator) return null;
  return (
    <OverviewCard title="Prepared by">
      <Person person={creator} createdAt={createdAt} />
      {(!!creator.phone || !!creator.email) && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          className="-mx-4"
          contentContainerClassName="gap-2 px-4"
        >
          {!!creator.phone && (
            <AssistChip icon="call-outline" label={creator.phone} onPress={() => openLink(callUrl(creator.phone))} />
          )}
          {!!creator.email && (
            <AssistChip icon="mail-outline" label={creator.email} onPress={() => openLink(emailUrl(creator.email))} />
          )}
        </ScrollView>
      )}
      {!!editor && editor.name !== creator.name && (
        <FactRow icon="create-outline" label="Last edited by" value={editor.name} hint={formatDate(updatedAt)} />
      )}
      {pdfSettings?.showPreparedBy === false && (
        <ToneBadge icon="eye-off-outline" label="Not shown on the customer PDF" tone="warning" size="sm" />
      )}
    </OverviewCard>
  );
}

function Person({ person, createdAt }: { person: StaffSummary; createdAt: QuotationRecord['createdAt'] }) {
  const myId = useAuth(({ user }) => userId(user));
  const photo = avatarRef(person.avatar);
  const { urlOf } = usePhotoUrls([photo]);
  const created = formatDate(createdAt);
  return (
    <View className="flex-row items-center gap-4">
      <Avatar name={person.name} seed={person.id} size={52} uri={urlOf(photo)} />
      <View className="flex-1">
        <View className="flex-row flex-wrap items-center gap-x-2">
          <Text className="type-title-md shrink text-on-surface">{person.name}</Text>
          {!!myId && person.id === myId && <ToneBadge label="You" tone="accent" size="sm" />}
        </View>
        <Text className="type-body-sm text-caption">
          {[person.roleLabel, created && `Created ${created}`].filter(Boolean).join(' · ')}
        </Text>
      </View>
    </View>
  );
}
