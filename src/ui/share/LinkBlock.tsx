/*
 * Shows a link with the ways to pass it on, and offers rows for its view count and for revoking
 * it. Copying drives the only state, a counter whose effect takes "Copied" away after a pause.
 * Preview and the system's share sheet turn a rejected promise into a snackbar, while sending on
 * WhatsApp is left to the caller's handler.
 */
import { useEffect, useState } from 'react';
import { Text } from 'react-native';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { copyText } from '@/core/contact/copyText';
import { viewPdf } from '@/core/files/viewPdf';
import { snackbar } from '@/core/snackbar/snackbar';
import { plural } from '@/core/text/plural';
import { WHATSAPP } from '@/core/theme/palette';
import { useScheme, useTheme } from '@/core/theme/useTheme';
import { systemShare } from '@/platform/systemShare';
import { LinkField } from '@/ui/sheet/share/LinkField';
import { ListRow, type ListRowProps } from '@/ui/sheet/share/ListRow';
import { ShareTarget, type ShareTargetProps } from '@/ui/sheet/share/ShareTarget';
import { TargetRow } from '@/ui/sheet/share/TargetRow';

import { Appear } from './Appear';

export interface LinkBlockProps {
  url: string;
  /**
   * Null, undefined and an empty string all make the preview open `url` instead.
   */
  previewUrl?: string | null;
  /** What the snackbar says after "Copy". */
  copiedText: string;
  /** Adds the WhatsApp target. */
  whatsApp?: Pick<ShareTargetProps, 'onPress' | 'busy' | 'disabled'>;
  caption?: string;
}

const COPIED_MS = 1800;

/**
 * Takes whatever a promise was rejected with, so it can be handed straight to `catch`.
 */
const tell = (error: unknown) => snackbar(apiErrorMessage(error));

/** The address of a customer's page, and the ways to hand it on. */
export function LinkBlock({ url, previewUrl, copiedText, whatsApp, caption }: LinkBlockProps) {
  const theme = useTheme();
  const { brand, onBrand } = WHATSAPP[useScheme()];
  /** Counts, so that each copy starts the time anew. */
  const [copies, setCopies] = useState(0);

  // Copies at 0 and 1000 ms take the counter from 1 to 2: the cleanup drops the timer due at 1800,
  // and the new one ends at 2800. A boolean would stay true at the second copy, the effect would
  // not run again, and "Copied" would vanish at 1800. The reset to 0 runs the effect once more,
  // which then returns early.
  useEffect(() => {
    if (copies === 0) return;
    const timer = setTimeout(() => setCopies(0), COPIED_MS);
    return () => clearTimeout(timer);
  }, [copies]);

  const copy = async () => {
    // Only a truthy result counts, so "Copied" does not show otherwise. The updater form keeps the
    // count right when two copies are awaited at once.
    if (await copyText(url, copiedText)) setCopies((count) => count + 1);
  };

  return (
    <Appear duration={250} className="gap-4">
      <LinkField url={url} />
      <TargetRow>
        <ShareTarget
          icon="copy-outline"
          label="Copy"
          accessibilityLabel="Copy link"
          done={copies > 0}
          doneLabel="Copied"
          onPress={copy}
        />
        {whatsApp && (
          <ShareTarget
            icon="logo-whatsapp"
            label="WhatsApp"
            accessibilityLabel="Send the link on WhatsApp"
            color={onBrand}
            background={brand}
            {...whatsApp}
          />
        )}
        <ShareTarget
          icon="eye-outline"
          label="Preview"
          accessibilityLabel="Preview as customer"
          onPress={() => viewPdf(previewUrl || url, theme).catch(tell)}
        />
        <ShareTarget
          icon="share-social-outline"
          label="More"
          accessibilityLabel="Share the link to another app"
          onPress={() => systemShare.text(url).catch(tell)}
        />
      </TargetRow>
      {!!caption && <Text className="type-body-sm text-caption">{caption}</Text>}
    </Appear>
  );
}

/** How often the page was opened; `detail` says when, where that is known. */
export const LinkViewsRow = ({ count, detail }: { count: number | null | undefined; detail?: string | null }) => (
  <ListRow
    icon={count ? 'eye-outline' : 'eye-off-outline'}
    title={count ? `Opened ${plural(count, 'time')}` : 'Not opened yet'}
    detail={detail || 'Views are counted from the moment the page loads.'}
  />
);

/**
 * The type of `row` admits four props only, so spreading it last cannot change the title or the
 * tone.
 */
export const RevokeLinkRow = (row: Pick<ListRowProps, 'detail' | 'busy' | 'disabled' | 'onPress'>) => (
  <ListRow icon="unlink-outline" tone="error" title="Revoke link" accessibilityLabel="Revoke this link" {...row} />
);
