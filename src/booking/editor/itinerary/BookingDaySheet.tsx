import { useState } from 'react';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { type BookingDay, bookingDayPhoto, hasDayPicture, pictureFrom } from '@/models/itinerary/BookingDay';
import { LibrarySheet } from '@/quotation/editors/design/LibrarySheet';
import { DayPicture } from '@/quotation/editors/itinerary/DayPicture';
import { DaySheetFrame, type DayWords } from '@/quotation/editors/itinerary/DaySheetFrame';
import { usePictureUpload } from '@/quotation/settings/usePictureUpload';
import { AssistChip } from '@/ui/fields/AssistChip';

export type BookingDayEdits = DayWords & Pick<BookingDay, 'image' | 'imageAssetId' | 'imageBlobName'>;

export interface BookingDaySheetProps {
  day: BookingDay;
  dayNumber: number;
  total: number;
  context: string;
  bookingId: string;
  onSave: (edits: BookingDayEdits) => void;
  onMove: (step: -1 | 1, edits: BookingDayEdits) => void;
  onDuplicate: (edits: BookingDayEdits) => void;
  onRemove: () => void;
  onClose: () => void;
}

/** One day of a booking, with a picture from the agency's files or from the phone. */
export function BookingDaySheet({ bookingId, onSave, onMove, onDuplicate, ...frame }: BookingDaySheetProps) {
  const { day, dayNumber, onClose } = frame;
  const [picture, setPicture] = useState({
    image: day.image,
    imageAssetId: day.imageAssetId,
    imageBlobName: day.imageBlobName,
  });
  const [isChoosing, setIsChoosing] = useState(false);
  const { urlOf } = usePhotoUrls([bookingDayPhoto(picture)]);
  const { upload, uploading, error, clearError } = usePictureUpload({
    crop: true,
    uploadTo: { resourceType: 'booking', objectId: bookingId },
    refusal: 'Allow access to your photos in Settings to upload a picture.',
    fallback: 'The picture could not be uploaded. Try again.',
    onUploaded: (uploaded) => setPicture(pictureFrom(uploaded)),
  });

  return (
    <DaySheetFrame
      {...frame}
      example="e.g. “Arrival and the old quarter”"
      cannotSave={uploading}
      onSave={(words) => onSave({ ...words, ...picture })}
      onDuplicate={(words) => onDuplicate({ ...words, ...picture })}
      onMove={(step, words) => {
        onMove(step, { ...words, ...picture });
        onClose();
      }}
      renderPicture={() => (
        <DayPicture
          {...{ dayNumber, error }}
          hasPicture={hasDayPicture(picture)}
          uri={urlOf(bookingDayPhoto(picture))}
          busy={uploading && 'Uploading…'}
          onRemove={() => setPicture(pictureFrom(null))}
        >
          <AssistChip
            icon="images-outline"
            label="Choose from files"
            disabled={uploading}
            onPress={() => setIsChoosing(true)}
          />
          <AssistChip icon="cloud-upload-outline" label="Upload" disabled={uploading} onPress={upload} />
          {isChoosing && (
            <LibrarySheet
              onPick={(picked) => {
                clearError();
                setPicture(pictureFrom(picked));
              }}
              onClose={() => setIsChoosing(false)}
            />
          )}
        </DayPicture>
      )}
    />
  );
}
