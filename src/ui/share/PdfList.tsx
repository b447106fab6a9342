/*
 * Lists a record's PDFs for viewing and downloading, and tells a failed read, a pending one and an
 * empty list apart. Downloads go through `share.run` under a key for each file, and their buttons
 * wait while any action of the sheet runs; viewing bypasses it and reports its own failures. Rows
 * are drawn from `data` even beside an error, so files read earlier stay usable below the callout.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { View } from 'react-native';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { formatDateTime } from '@/core/dates/formatDate';
import { formatFileSize } from '@/core/files/formatFileSize';
import { savePdf } from '@/core/files/savePdf';
import { viewPdf } from '@/core/files/viewPdf';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { Callout } from '@/ui/act/Callout';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { EmptyState } from '@/ui/sheet/share/EmptyState';
import { LinearProgress } from '@/ui/sheet/share/LinearProgress';
import { Section } from '@/ui/sheet/share/Section';
import { Tag } from '@/ui/sheet/share/Tag';

import { Appear } from './Appear';
import { FileRow } from './FileRow';
import type { Share } from './useShareSheet';

/**
 * Any field may be missing: the two addresses stand in for each other, the position replaces
 * `cacheKey`, and the currency tag is left out.
 */
interface ListedPdf {
  cacheKey?: string | null;
  url?: string | null;
  viewUrl?: string | null;
  generatedAt?: string | null;
  displayCurrency?: string | null;
  size?: number | null;
}

export interface PdfListProps {
  share: Pick<Share, 'run' | 'running'>;
  /** The query of the files, newest first. */
  list: Pick<UseQueryResult<readonly ListedPdf[]>, 'data' | 'error'> & { refetch: () => unknown };
  /** Every file is shown and saved under it. */
  fileName: string;
  emptyDetail: string;
}

/**
 * Reaches the user directly from `view`, but from `save` as the message of a rejected promise.
 */
const GONE = 'This file is no longer available.';

/**
 * `PdfList` does not draw this. Its text says that the file appears below, so it belongs above the
 * list.
 */
export const GeneratingPdf = () => (
  <LinearProgress label="Generating — usually 10 to 30 seconds. The file appears below when it is done." />
);

/** The PDFs that the service has made of a record. */
export function PdfList({ share, list: { data, error, refetch }, fileName, emptyDetail }: PdfListProps) {
  const theme = useTheme();
  // A length of 0 and data not yet loaded both get the general sentence, so no count is claimed
  // before one is known.
  const subtitle = data?.length
    ? `${plural(data.length, 'file')} in cloud storage — downloadable any time.`
    : 'Files are kept in cloud storage and stay downloadable.';

  // Handles its own failure, because the row's press handler does not wait for the result.
  const view = (url: string | null | undefined) =>
    url ? viewPdf(url, theme).catch((failure) => snackbar(apiErrorMessage(failure))) : snackbar(GONE);
  // Rejects on a missing address instead of showing a snackbar, so that `share.run` receives this
  // failure in the same way as one from `savePdf`.
  const save = (url: string | null | undefined) => (url ? savePdf(url, fileName) : Promise.reject(new Error(GONE)));

  return (
    <Section title="Generated PDFs" subtitle={subtitle}>
      {error ? (
        <View className="gap-1">
          <Callout tone="error">{apiErrorMessage(error)}</Callout>
          <QuietButton icon="refresh" label="Try again" onPress={() => refetch()} />
        </View>
      ) : !data ? (
        <LinearProgress label="Loading files…" />
      ) : (
        data.length === 0 && <EmptyState icon="document-outline" title="Nothing generated yet" detail={emptyDetail} />
      )}
      <View>
        {data?.map((file, index) => {
          // Both the React key and the name of the running action. A `cacheKey` of "a" gives
          // "dl-a"; the third file without one gives "dl-2". A position shifts when a newer file
          // arrives at the front, while a `cacheKey` keeps the row's identity.
          const action = `dl-${file.cacheKey ?? index}`;
          const madeAt = formatDateTime(file.generatedAt);
          return (
            <Appear key={action} duration={250}>
              <FileRow
                name={fileName}
                tags={
                  <>
                    {index === 0 && <Tag strong label="Latest" />}
                    {!!file.displayCurrency && <Tag label={file.displayCurrency} />}
                  </>
                }
                detail={joined([madeAt, formatFileSize(file.size)], ' · ')}
                openLabel={`View PDF, ${madeAt}`}
                onOpen={() => view(file.viewUrl || file.url)}
                download={{
                  label: 'Download PDF',
                  busy: share.running === action,
                  disabled: share.running !== null,
                  // Saving prefers `url` and opening prefers `viewUrl`; each falls back on the
                  // other, so a file with one address can do both.
                  onPress: () => share.run(action, () => save(file.url || file.viewUrl)),
                }}
              />
            </Appear>
          );
        })}
      </View>
    </Section>
  );
}
