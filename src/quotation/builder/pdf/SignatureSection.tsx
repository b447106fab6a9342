/*
 * Edits who signs the PDF and shows the signature as it will print. The text fields and the card
 * read one result of usePreparer: the fields take the raw values, the card the effective ones that
 * fall back to the account. Nothing is held in state here; each edit goes up as a change of one
 * key and returns through the props.
 */
import { Text, View } from 'react-native';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { isPhotoAddress } from '@/core/photos/PhotoRef';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { Note } from '@/quotation/editors/design/Note';
import type { PdfChoices } from '@/quotation/settings/pdf/PdfSettings';
import type { Preparer } from '@/quotation/settings/userSummary';
import { FormSection } from '@/ui/fields/FormSection';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TextField } from '@/ui/fields/TextField';
import { Avatar } from '@/ui/media/Avatar';

import { usePreparer } from './usePreparer';

/**
 * For both texts, undefined means that nothing was chosen and '' that the field was emptied. The
 * two must stay apart, or a cleared field would fill itself with the account's value again.
 */
export interface SignatureSectionProps extends Pick<PdfChoices, 'preparedByName' | 'preparedByTitle'> {
  shown: boolean;
  onChange: (changes: PdfChoices) => void;
}

const LINE_MAX = 80;

export function SignatureSection({ shown, preparedByName, preparedByTitle, onChange }: SignatureSectionProps) {
  // With the account name 'Agent A' and preparedByName '', nameValue is '' and effectiveName is
  // 'Agent A'; with undefined both are 'Agent A'. A name of blanks alone also signs as the
  // account.
  const signer = usePreparer({ preparedByName, preparedByTitle });
  const { preparer, nameValue, titleValue } = signer;
  // While the block is hidden its fields keep their values but take no input: the wrapper stops
  // touches and editable stops typing. The switch stands outside the wrapper, so it can still be
  // turned on again.
  return (
    <FormSection
      icon="person-circle-outline"
      title="Prepared by"
      subtitle="Sign the PDF with the consultant who put this offer together"
    >
      <SwitchRow
        icon="create-outline"
        label="Show the signature block"
        hint="A name, title and contact on the customer’s copy"
        value={shown}
        onChange={(showPreparedBy) => onChange({ showPreparedBy })}
      />
      <View className={`gap-4 ${shown ? '' : 'pointer-events-none opacity-50'}`}>
        <View className="gap-2 pb-1">
          <Note
            icon={shown ? 'eye-outline' : 'eye-off-outline'}
            text={shown ? 'As it appears on the PDF' : 'Hidden on the PDF'}
          />
          <SignatureCard {...preparer} name={signer.effectiveName} title={signer.effectiveTitle} />
        </View>
        <TextField
          label="Display name"
          value={nameValue}
          maxLength={LINE_MAX}
          editable={shown}
          autoCapitalize="words"
          helper={
            nameValue.trim()
              ? 'Printed under the sign-off'
              : `Left empty, the PDF uses ${preparer.name || 'your account name'}`
          }
          onChangeText={(text) => onChange({ preparedByName: text })}
        />
        <TextField
          label="Job title"
          value={titleValue}
          maxLength={LINE_MAX}
          editable={shown}
          autoCapitalize="words"
          helper={
            titleValue.trim()
              ? 'Shown to the customer in place of your access level'
              : `Left empty, the PDF uses ${preparer.title || 'your role'}`
          }
          onChangeText={(text) => onChange({ preparedByTitle: text })}
        />
        <Note text="Email and phone come from your account and are not changed here." />
      </View>
    </FormSection>
  );
}

/**
 * The caller spreads the account first and sets name and title after it, so the effective ones win
 * while email, phone and avatar remain the account's. The card is one accessible element, so its
 * label has to carry all the text.
 */
function SignatureCard({ name, title, email, phone, avatar }: Preparer) {
  // The avatar may be an address or the id of an asset, and each goes into a different key of the
  // photo reference.
  const picture = isPhotoAddress(avatar) ? { url: avatar } : { assetId: avatar };
  const { urlOf } = usePhotoUrls([picture]);
  // Empty parts are dropped before joining, so the dot stands only between an email and a phone,
  // and the sentence appears when both are missing.
  const contact = [email, formatPhoneNumber(phone)].filter(Boolean).join(' · ') || 'No contact details on your account';
  return (
    <View
      accessible
      aria-label={`${[name || 'Not set', title].filter(Boolean).join(', ')}. ${contact}`}
      className="flex-row items-center gap-3 rounded-xl bg-surface-container p-3"
    >
      <Avatar name={name} seed={email} uri={urlOf(picture)} />
      <View className="flex-1">
        <Text className="type-title-md text-on-surface">{name || 'Not set'}</Text>
        {!!title && <Text className="type-body-md text-on-surface-variant">{title}</Text>}
        <Text className="type-body-sm text-caption">{contact}</Text>
      </View>
    </View>
  );
}
