/*
 * Presents a colleague with photo, role and ways to reach them, followed by the last editor and
 * whatever the caller adds. `AuthorCard` decides which rows appear, and `Person` draws the head of
 * the card and finds out whether the colleague is the signed-in user. Phone and email chips open
 * the matching link, and their row is left out where both are missing.
 */
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { callUrl, emailUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import type { DateValue } from '@/core/dates/dayKey';
import { formatDate } from '@/core/dates/formatDate';
import { avatarRef } from '@/core/photos/PhotoRef';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { userId } from '@/core/session/CurrentUser';
import { useAuth } from '@/core/session/useAuth';
import { joined } from '@/core/text/joined';
import { typeset } from '@/core/text/typeset';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { AssistChip } from '@/ui/chips/AssistChip';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { Avatar } from '@/ui/media/Avatar';

import type { StaffSummary } from '../data/quotationPeople';

export interface AuthorCardProps {
  title: string;
  /** Without one there is no card. */
  author: StaffSummary | null;
  /** Says when, after the author's role. */
  written: string;
  /**
   * Gets a row only where the name differs from the author's, so an author's own edits are not
   * mentioned.
   */
  editor: StaffSummary | null;
  /**
   * Shown only as the hint of the editor's row, so it has no effect when that row is left out.
   */
  editedAt: DateValue;
  /**
   * Placed last inside the card, and so not shown either when there is no author.
   */
  children?: ReactNode;
}

/** The colleague who made a quotation or booking, and who changed it last. */
export function AuthorCard({ title, author, written, editor, editedAt, children }: AuthorCardProps) {
  // Returning early is allowed because this component calls no hooks itself; those for session and
  // photo are in `Person`, which is mounted only with an author.
  if (!author) return null;
  const { phone, email } = author;
  return (
    <OverviewCard title={title}>
      <Person person={author} written={written} />
      {(!!phone || !!email) && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          className="-mx-4"
          contentContainerClassName="gap-2 px-4"
        >
          {!!phone && (
            <AssistChip icon="call-outline" label={formatPhoneNumber(phone)} onPress={() => openLink(callUrl(phone))} />
          )}
          {!!email && <AssistChip icon="mail-outline" label={email} onPress={() => openLink(emailUrl(email))} />}
        </ScrollView>
      )}
      {!!editor && editor.name !== author.name && (
        <FactRow icon="create-outline" label="Last edited by" value={editor.name} hint={formatDate(editedAt)} />
      )}
      {children}
    </OverviewCard>
  );
}

function Person({ person, written }: { person: StaffSummary; written: string }) {
  // Tested for being present before it is compared below: otherwise a missing user id and a
  // colleague without an id would match and show the "You" badge.
  const myId = useAuth(({ user }) => userId(user));
  const photo = avatarRef(person.avatar);
  // The hook takes a list of photos, so the single one is wrapped here and its address is looked
  // up by the same reference.
  const { urlOf } = usePhotoUrls([photo]);
  return (
    <View className="flex-row items-center gap-4">
      <Avatar name={person.name} seed={person.id} size={52} uri={urlOf(photo)} />
      <View className="flex-1">
        <View className="flex-row flex-wrap items-center gap-x-2">
          <Text className="type-title-md shrink text-on-surface">{person.name}</Text>
          {!!myId && person.id === myId && <ToneBadge label="You" tone="accent" size="sm" />}
        </View>
        <Text className="type-body-sm text-caption">{typeset(joined([person.roleLabel, written], ' · '))}</Text>
      </View>
    </View>
  );
}
