import { Pressable, View } from 'react-native';

import type { CoverRef } from '@/quotation/settings/pdf/coverOf';
import { useMediaLibrary } from '@/quotation/settings/pdf/pdfQueries';
import { Button } from '@/ui/buttons/Button';
import { Helper } from '@/ui/fields/Helper';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { Photo } from '@/ui/media/Photo';
import { PickerBody } from '@/ui/picker/PickerBody';
import { Sheet } from '@/ui/sheet/Sheet';

export interface LibrarySheetProps {
  onPick: (picture: CoverRef) => void;
  onClose: () => void;
}

const NOT_LOADED = 'Your files could not be loaded.';

/** Picks one of the pictures that the agency has uploaded. */
export function LibrarySheet({ onPick, onClose }: LibrarySheetProps) {
  const { field, term } = useSearchTerm();
  const read = useMediaLibrary(term);
  // An upload between two pages moves a picture into both.
  const assets = [...new Map(read.data?.pages.flatMap((page) => page.assets.map((one) => [one._id, one]))).values()];
  const nothing = term ? `No image is named “${term}”.` : 'No images uploaded yet. Upload one from your phone instead.';
  return (
    <Sheet visible title="Choose from your files" onClose={onClose}>
      <PickerBody
        search={{ ...field, placeholder: 'Search by file name' }}
        read={read}
        failure={{ text: NOT_LOADED, retry: 'button' }}
        empty={assets.length === 0 && !read.hasNextPage && nothing}
      >
        <View className="gap-3">
          <View className="-m-1 flex-row flex-wrap">
            {assets.map(({ _id, blobName, originalFilename, signedUrl }) => (
              <Pressable
                key={_id}
                role="button"
                aria-label={originalFilename || 'Image'}
                className="w-1/3 p-1 active:opacity-70"
                onPress={() => {
                  onPick({ assetId: _id, blobName: blobName ?? '', url: '' });
                  onClose();
                }}
              >
                <Photo uri={signedUrl} icon="image-outline" className="aspect-square rounded-xl" />
              </Pressable>
            ))}
          </View>
          {read.isFetchNextPageError && <Helper text={NOT_LOADED} tone="error" />}
          {read.hasNextPage && (
            <Button
              variant="outlined"
              label="Show more"
              loading={read.isFetchingNextPage}
              onPress={() => read.fetchNextPage()}
            />
          )}
        </View>
      </PickerBody>
    </Sheet>
  );
}
