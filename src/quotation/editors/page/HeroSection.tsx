/*
 * Lets the user choose how the header of a trip page looks and see the result in a preview. The
 * settings live with the caller: each control passes a small patch to the change callback and
 * shows the new value once it returns in the props. Only the open state of the library sheet is
 * kept here, while the upload state comes from a hook. A photo from the library and one from an
 * upload end in the same handler, which sets the photo and the layout together. The current layout
 * decides which controls are shown below the preview.
 */
import { useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';

import type { PhotoRef } from '@/core/photos/PhotoRef';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { useTheme } from '@/core/theme/useTheme';
import {
  HERO_FITS,
  HERO_HEIGHTS,
  HERO_LAYOUTS,
  HERO_OVERLAY_DEFAULT,
  type HeroLayout,
  type HeroSettings,
  heroUses,
  OVERLAY_STEPS,
} from '@/quotation/settings/page/HeroSettings';
import type { PageColour } from '@/quotation/settings/page/pageColours';
import { type PictureUpload, usePictureUpload } from '@/quotation/settings/usePictureUpload';
import { AssistChip } from '@/ui/fields/AssistChip';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { FormSection } from '@/ui/fields/FormSection';
import { Helper } from '@/ui/fields/Helper';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';

import { Caption } from '../design/Caption';
import { LibrarySheet } from '../design/LibrarySheet';
import { Note } from '../design/Note';
import { ChoiceTile } from './ChoiceTile';
import { HeroPreview } from './HeroPreview';
import { heroTexts } from './heroTexts';
import { PositionPad } from './PositionPad';
import { SUBJECT_WORDS, type Subject } from './subjectWords';

export interface HeroSectionProps {
  hero: HeroSettings;
  /** To be laid over the hero as it is by then: an upload may end after the section has gone. */
  onChange: (changes: Partial<HeroSettings>) => void;
  /**
   * Used by the preview only; nothing in this section changes it.
   */
  title: string;
  colour?: PageColour;
  /**
   * Comes before the default cover wherever a cover is looked for; null when the document has
   * none.
   */
  pdfCover: PhotoRef | null;
  defaultCover?: PhotoRef | null;
  subject?: Subject;
  /**
   * Changes the wording for a booking only; with a quotation it has no effect.
   */
  fromQuotation?: boolean;
  uploadTo?: PictureUpload['uploadTo'];
  noteUpload?: PictureUpload['noteUpload'];
}

/** The band at the top of a trip page: its layout, its photo and how that is framed. */
export function HeroSection(props: HeroSectionProps) {
  const { hero, onChange, title, colour, pdfCover, defaultCover, uploadTo, noteUpload } = props;
  const { subject = 'quotation', fromQuotation = false } = props;
  // Opened from two places: the library chip, and the choice of the photo layout while no photo is
  // set.
  const [picking, setPicking] = useState(false);
  // A reference without an asset id is ignored, since the settings store a photo by its id alone.
  // Mode and id travel in one patch, so the photo layout is not set from here without its photo.
  // It also means that an upload which ends after another layout was chosen brings the photo
  // layout back.
  const showPhoto = ({ assetId }: PhotoRef) => assetId && onChange({ mode: 'image', imageAssetId: assetId });
  const { upload, uploading, error, clearError } = usePictureUpload({
    uploadTo,
    noteUpload,
    outlives: true,
    refusal: 'Allow access to your photos in Settings to upload a header photo.',
    onUploaded: showPhoto,
  });

  // An empty id counts as no photo, and this null is also what sends the layout choice to the
  // library.
  const photo = hero.imageAssetId ? { assetId: hero.imageAssetId } : null;
  // A default cover can be an object with neither an id nor a url, so its presence alone is not
  // enough for the texts to promise a default cover.
  const hasDefaultCover = !!(defaultCover?.assetId || defaultCover?.url);
  // The fallback serves the layouts other than the cover one. With the cover layout the preview
  // gets the PDF cover alone, so a missing PDF cover is not hidden behind the agency’s default.
  const cover = pdfCover ?? defaultCover;
  // The photo and the cover are looked up together, whichever of them the current layout shows,
  // and the preview takes each one’s address from the same lookup.
  const { urlOf } = usePhotoUrls([photo, cover]);
  const texts = heroTexts({ subject, fromQuotation, hasPdfCover: !!pdfCover, hasDefaultCover });
  const uses = heroUses(hero.mode);

  // Choosing the photo layout with no photo leaves the mode as it was and opens the library; the
  // mode changes when a photo is picked. Closing the sheet without a pick therefore keeps the
  // earlier layout. The other layouts are set at once, with a patch that holds the mode alone, so
  // the photo, height and overlay stay as they were.
  const chooseLayout = (mode: HeroLayout) => {
    // An upload error is shown below the controls whatever the layout, so it has to be cleared
    // here or it would stay on screen after the choice.
    clearError();
    if (mode === 'image' && !photo) setPicking(true);
    else onChange({ mode });
  };

  return (
    <FormSection icon="image-outline" title="Hero section" subtitle={texts.subtitle}>
      <View role="radiogroup" aria-label="Header layout" className="flex-row flex-wrap gap-2">
        {HERO_LAYOUTS.map(({ value, icon, label, support }) => (
          <ChoiceTile
            key={value}
            iconName={icon}
            {...{ label, support }}
            selected={value === hero.mode}
            onPress={() => chooseLayout(value)}
          />
        ))}
      </View>
      <View className="gap-2">
        <Caption text="On a phone" />
        <HeroPreview
          {...{ hero, title, colour }}
          photoUri={urlOf(photo)}
          coverUri={urlOf(hero.mode === 'cover' ? pdfCover : cover)}
          autoNote={texts.autoNote}
          noun={SUBJECT_WORDS[subject].noun}
        />
        {hero.mode === 'cover' && <Note text={texts.coverNote} />}
      </View>
      {uses.photo && (
        <PhotoControls {...{ hero, onChange, uploading }} onUpload={upload} onLibrary={() => setPicking(true)} />
      )}
      {!!error && <Helper text={error} tone="error" />}
      {uses.height && (
        <View className="gap-2">
          <Caption text="Height" />
          <SegmentedButtons
            accessibilityLabel="Header height"
            options={HERO_HEIGHTS}
            value={hero.height}
            onChange={(height) => onChange({ height })}
          />
        </View>
      )}
      {uses.overlay && <OverlaySteps value={hero.overlay} onChange={(overlay) => onChange({ overlay })} />}
      {picking && <LibrarySheet onPick={showPhoto} onClose={() => setPicking(false)} />}
    </FormSection>
  );
}

interface PhotoControlsProps extends Pick<HeroSectionProps, 'hero' | 'onChange'> {
  uploading: boolean;
  onUpload: () => void;
  onLibrary: () => void;
}

/**
 * Both ways to get a photo are disabled while an upload runs, so a second one cannot be started
 * from here. The position pad is shown only for the fit that fills the band, and it reports both
 * coordinates in one patch so that they cannot come from two different picks.
 */
function PhotoControls({ hero, onChange, uploading, onUpload, onLibrary }: PhotoControlsProps) {
  const { primaryStrong } = useTheme();
  return (
    <View className="gap-3">
      <Caption text="Photo" />
      <View className="flex-row flex-wrap items-center gap-2">
        <AssistChip icon="cloud-upload-outline" label="Upload" disabled={uploading} onPress={onUpload} />
        <AssistChip icon="images-outline" label="Your files" disabled={uploading} onPress={onLibrary} />
        {uploading && (
          <View aria-live="polite" className="flex-row items-center gap-2">
            <ActivityIndicator size="small" color={primaryStrong} />
            <Text className="type-body-sm text-caption">Uploading…</Text>
          </View>
        )}
      </View>
      <SegmentedButtons
        accessibilityLabel="Photo fit"
        options={HERO_FITS}
        value={hero.fit}
        onChange={(fit) => onChange({ fit })}
      />
      {hero.fit === 'cover' && (
        <PositionPad x={hero.focalX} y={hero.focalY} onPick={(focalX, focalY) => onChange({ focalX, focalY })} />
      )}
      {!!hero.mobileImageAssetId && (
        <Note
          icon="phone-portrait-outline"
          text="A separate phone photo is set on the web. It stays, and phones show it in place of this one."
        />
      )}
    </View>
  );
}

/**
 * The current value is merged into the preset steps, so a figure that is not a preset still has a
 * chip to show as selected. The set drops it when it is a preset already, and the comparison sorts
 * by number: with presets 0, 20 and 40, a value of 35 gives 0, 20, 35, 40. Chips work with
 * strings, so the value is turned into text on the way in and back into a number on the way out.
 */
function OverlaySteps({ value, onChange }: { value: number; onChange: (overlay: number) => void }) {
  // The web sets any figure.
  const steps = [...new Set([...OVERLAY_STEPS, value])].sort((a, b) => a - b);
  // False at the default value, which leaves the caption without a trailing chip.
  const reset = value !== HERO_OVERLAY_DEFAULT && (
    <AssistChip
      icon="refresh-outline"
      label={`Reset to ${HERO_OVERLAY_DEFAULT}%`}
      onPress={() => onChange(HERO_OVERLAY_DEFAULT)}
    />
  );
  return (
    <View className="gap-2">
      {/* As tall with the chip as without, so that the steps stay under the finger. */}
      <View className="min-h-8 justify-center">
        <Caption text={`Overlay · ${value}%`} trailing={reset} />
      </View>
      <ChoiceChips
        accessibilityLabel="Overlay"
        options={steps.map((step) => ({ value: String(step), label: `${step}%` }))}
        value={String(value)}
        onChange={(step) => onChange(Number(step))}
      />
      <Note text="A dark layer under the title, on top of the fade that always keeps it readable." />
    </View>
  );
}
