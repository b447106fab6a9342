import { plural } from '@/core/text/plural';
import {
  type CancellationTerms,
  strictestCharge,
  uncoveredDays,
} from '@/quotation/document/cancellation/cancellationBands';
import { policyWarnings, validatePolicy } from '@/quotation/document/cancellation/cancellationChecks';

import { PolicyNotices } from '../policy/PolicyNotice';
import { Tally } from '../policy/Tally';
import { addBandBlocker } from './ladder';

export interface LadderChecksProps {
  policy: CancellationTerms;
  /** Of the last days that no rule covers, given as "7 days", and the charge that holds for them. */
  describeGap: (days: string, highest: number) => { text: string; fix: string };
  onCoverGap: () => void;
}

/** Whether every day up to departure has its charge, and what else is odd or wrong about the rules. */
export function LadderChecks({ policy, describeGap, onCoverGap }: LadderChecksProps) {
  const uncovered = uncoveredDays(policy.rules);
  const gap = uncovered > 0 ? describeGap(plural(uncovered, 'day'), strictestCharge(policy.rules) ?? 0) : null;
  const canAdd = !addBandBlocker(policy.rules?.length ?? 0);
  const warnings = policyWarnings(policy).filter((text) => !text.includes('not covered by any band'));
  return (
    <>
      <Tally
        ok={!gap}
        text={gap?.text ?? 'Every cancellation is covered, up to a no-show.'}
        fix={gap && canAdd ? { label: gap.fix, onPress: onCoverGap } : null}
      />
      <PolicyNotices tone="info" texts={warnings} />
      <PolicyNotices tone="error" texts={validatePolicy(policy)} />
    </>
  );
}
