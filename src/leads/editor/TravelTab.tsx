import { BudgetSection } from './BudgetSection';
import type { LeadTabProps } from './LeadTabProps';
import { PartySection } from './PartySection';
import { WhenSection } from './WhenSection';
import { WhereSection } from './WhereSection';

export const TravelTab = (props: LeadTabProps) => (
  <>
    <WhereSection {...props} />
    <WhenSection {...props} />
    <PartySection {...props} />
    <BudgetSection {...props} />
  </>
);
