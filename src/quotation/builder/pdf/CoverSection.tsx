/*
 * Lets the user choose the cover photo of a quotation's PDF by upload, from the library or by
 * link. Each way ends in onChange, and the parent owns the choice; local state covers only the
 * open sheet and the upload. What is drawn isn't the raw choice but what coverOf makes of it
 * together with the agency's defaults, so an inherited cover appears with a badge although the
 * quotation holds none.
 */
import { useState } from 'react';
import { ActivityIndicator, Pressable, Text, View } from 'react-native';

import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { useTheme } from '@/core/theme/useTheme';
import { LibrarySheet } from '@/quotation/editors/design/LibrarySheet';
import { LinkSheet } from '@/quotation/editors/design/LinkSheet';
import { Note } from '@/quotation/editors/design/Note';
import { type CoverRef, coverOf } from '@/quotation/settings/pdf/coverOf';
import type { PdfDefaults } from '@/quotation/settings/pdf/PdfSettings';
import { type PictureUpload, usePictureUpload } from '@/quotation/settings/usePictureUpload';
import { AssistChip } from '@/ui/fields/AssistChip';
import { FormSection } from '@/ui/fields/FormSection';
import { Helper } from '@/ui/fields/Helper';
import { Icon } from '@/ui/icons/Icon';
import { Photo } from '@/ui/media/Photo';

import { DefaultBadge } from './DefaultBadge';

/** Null is the choice of no cover; without a choice the agency's holds. */
type CoverChoice = CoverRef | null | undefined;

export interface CoverSectionProps extends Pick<PictureUpload, 'noteUpload'> {
  choice: CoverChoice;
  defaults: PdfDefaults | null;
  /**
   * Three answers are possible: a reference sets a cover, null removes it, and undefined gives the
   * decision back to the agency. Null and undefined must not be merged on the way to the store.
   */
  onChange: (choice: CoverChoice) => void;
}

export function CoverSection({ choice, defaults, onChange, noteUpload }: CoverSectionProps) {
  // A single value for both sheets, so they can't be open together.
  const [sheet, setSheet] = useState<'library' | 'link' | null>(null);
  // A finished upload goes straight to onChange, as a library pick does. While it runs, the chips
  // below are disabled, so that no other choice is started from them in the meantime.
  const { upload, uploading, error } = usePictureUpload({
    crop: true,
    outlives: true,
    noteUpload,
    refusal: 'Allow access to your photos in Settings to upload a cover.',
    onUploaded: onChange,
  });
  // The choice is wrapped as a settings object because coverOf weighs it against the defaults in
  // that form.
  const { cover, inherited } = coverOf({ cover: choice }, defaults);
  // The test is against undefined, not for a truthy value: after Remove the choice is null, and
  // the way back to the agency's cover must still be offered. Without an agency cover, known by
  // its asset id or blob name, there is nothing to go back to and the chip stays hidden.
  const canReset = choice !== undefined && !!(defaults?.coverImageAssetId || defaults?.coverImageBlobName);
  const close = () => setSheet(null);
  return (
    <FormSection icon="image-outline" title="Cover image" subtitle="A destination photo for the cover page">
      <View className="gap-2">
        <CoverArea cover={cover} uploading={uploading} onPress={() => setSheet('library')} />
        {inherited && <DefaultBadge />}
      </View>
      <View className="flex-row flex-wrap gap-2">
        <AssistChip icon="cloud-upload-outline" label="Upload" disabled={uploading} onPress={upload} />
        <AssistChip icon="images-outline" label="Your files" disabled={uploading} onPress={() => setSheet('library')} />
        <AssistChip icon="link-outline" label="Link" disabled={uploading} onPress={() => setSheet('link')} />
        {cover && (
          <AssistChip icon="trash-outline" label="Remove" disabled={uploading} onPress={() => onChange(null)} />
        )}
        {canReset && (
          <AssistChip
            icon="refresh-outline"
            label="Use agency default"
            disabled={uploading}
            onPress={() => onChange(undefined)}
          />
        )}
      </View>
      {!!error && <Helper text={error} tone="error" />}
      <Note text="Landscape photos work best, about 1920 × 1080, with no text on them. AI cover designs are made on the web once the quotation is saved." />
      {sheet === 'library' && <LibrarySheet onPick={onChange} onClose={close} />}
      {sheet === 'link' && (
        <LinkSheet
          initial={cover?.url ?? ''}
          onSave={(url) => onChange({ assetId: '', blobName: '', url })}
          onClose={close}
        />
      )}
    </FormSection>
  );
}

/**
 * The large preview, which is also a button for the library. It keeps its 16:9 shape with or
 * without a photo, so the form doesn't jump when one is chosen or removed.
 */
function CoverArea({ cover, uploading, onPress }: { cover: CoverRef | null; uploading: boolean; onPress: () => void }) {
  // The icon and the spinner take their colour as a prop, so these come from the theme and not
  // from class names.
  const { caption, onPrimary } = useTheme();
  const { urlOf } = usePhotoUrls([cover]);
  // The upload layer comes last among the children and is placed absolutely, so it covers either
  // the photo or the empty state.
  return (
    <Pressable
      role="button"
      aria-label={cover ? 'Cover photo. Choose another from your files' : 'Add a cover photo from your files'}
      className="aspect-video overflow-hidden rounded-xl active:opacity-80"
      onPress={onPress}
    >
      {cover ? (
        <Photo uri={urlOf(cover)} icon="image-outline" label="Cover photo" className="flex-1" />
      ) : (
        <View className="flex-1 items-center justify-center gap-0.5 rounded-xl border border-outline border-dashed px-4">
          <Icon name="image-outline" size={32} color={caption} />
          <Text className="type-title-sm text-center text-on-surface">No cover photo</Text>
          <Text className="type-body-sm text-center text-caption">The cover is drawn without one</Text>
        </View>
      )}
      {uploading && (
        <View className="absolute inset-0 items-center justify-center gap-2 bg-scrim/60">
          <ActivityIndicator color={onPrimary} />
          <Text className="type-label-lg text-on-primary">Uploading…</Text>
        </View>
      )}
    </Pressable>
  );
}
