import type { TermsKind } from '@/core/text/TermsBlock';
import type { IconName } from '@/ui/icons/Icon';

/** Marked by an icon or, without one, by letters. */
type BlockKind = { label: string; placeholder: string; icon?: IconName; glyph?: string };

export const BLOCK_KINDS: Readonly<Record<TermsKind, BlockKind>> = {
  paragraph: { label: 'Text', icon: 'reorder-three-outline', placeholder: 'Write a clause' },
  heading: { label: 'Heading', glyph: 'H', placeholder: 'Heading' },
  bullet: { label: 'Bullets', icon: 'list-outline', placeholder: 'List item' },
  numbered: { label: 'Numbered', glyph: '1.', placeholder: 'Numbered clause' },
};
