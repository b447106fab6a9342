import type { ReactNode } from 'react';
import { View } from 'react-native';

import { PAGE_GAP } from '@/ui/composer/EditorScreen';

import {
  type BuilderIssue,
  type BuilderSection,
  type DraftCheck,
  issuesFor,
  TAB_OF_SECTION,
} from '../checks/BuilderIssue';
import type { BuilderTabProps } from './BuilderTabProps';
import { BUILDER_PAGES } from './builderPages';
import { type Locks, lockOfTab } from './keptIssues';
import { LockStrip, type LockStripProps } from './LockStrip';

/** What the pages draw and what changes while the builder is open. */
type PageInputs = Pick<BuilderTabProps, 'draft' | 'writer' | 'agency' | 'defaultMarkup' | 'priced' | 'total'> & {
  issues: DraftCheck;
  banner: ReactNode;
};

export interface BuilderPageProps extends PageInputs, Pick<BuilderTabProps, 'onSectionLayout' | 'onOpenTab'> {
  tab: string;
  locks?: Locks;
  onLockAction: LockStripProps['onAction'];
  onTabLayout: (tab: string, offset: number) => void;
}

const NONE: readonly BuilderIssue[] = [];

/** Always the same empty list, so that a block without problems is not drawn again for them. */
const orNone = (issues: readonly BuilderIssue[]) => (issues.length > 0 ? issues : NONE);

const onTab = (issues: readonly BuilderIssue[], tab: string) =>
  orNone(issues.filter(({ section }) => TAB_OF_SECTION[section] === tab));

/** One tab on its page: dimmed and out of reach under a lock. */
export function BuilderPage({ tab, issues, banner, locks, onLockAction, onTabLayout, ...given }: BuilderPageProps) {
  const Tab = BUILDER_PAGES[tab];
  const lock = lockOfTab(locks, tab);
  const { baseCurrency } = given.agency;
  const errs = (section: BuilderSection) => orNone(issuesFor(issues.errors, section));
  const warns = (section: BuilderSection) => orNone(issuesFor(issues.warnings, section));
  return (
    <>
      {tab === 'Overview' && banner}
      {lock && <LockStrip lock={lock} onAction={onLockAction} />}
      <View
        // What a tab holds for itself, an open sheet say, belongs to one draft.
        key={given.draft.startedAt}
        className={`${PAGE_GAP} ${lock ? 'opacity-60' : ''}`}
        pointerEvents={lock ? 'none' : undefined}
        aria-hidden={!!lock}
        importantForAccessibility={lock ? 'no-hide-descendants' : 'auto'}
        onLayout={({ nativeEvent }) => onTabLayout(tab, nativeEvent.layout.y)}
      >
        {Tab && (
          <Tab
            {...given}
            baseCurrency={baseCurrency}
            currency={baseCurrency}
            markupPercentage={given.defaultMarkup ?? 0}
            errors={onTab(issues.errors, tab)}
            warnings={onTab(issues.warnings, tab)}
            errs={errs}
            warns={warns}
          />
        )}
      </View>
    </>
  );
}
