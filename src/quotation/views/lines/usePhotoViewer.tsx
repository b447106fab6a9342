import { type ReactNode, useState } from 'react';

import { PhotoViewer, type PhotoViewerProps } from '@/ui/media/PhotoViewer';

type Opened = Omit<PhotoViewerProps, 'onClose'>;
export type OpenPhotos = (opened: Opened) => void;

/** The full-screen viewer of a section, which keeps the photos it was opened with. */
export function usePhotoViewer(): { viewer: ReactNode; openPhotos: OpenPhotos } {
  const [opened, setOpened] = useState<Opened | null>(null);
  return { viewer: opened && <PhotoViewer {...opened} onClose={() => setOpened(null)} />, openPhotos: setOpened };
}
