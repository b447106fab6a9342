/*
 * Draws the card that tells where a lead came from, who owns it and when it arrived. It keeps no
 * state: the rows read straight from the lead, and a request to change the owner goes back to the
 * parent through onAssign. LeadOverviewPage answers that by opening its assign sheet.
 */
import { View } from 'react-native';

import { formatDate } from '@/core/dates/formatDate';
import type { Lead } from '@/records/leads/Lead';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';

import { FactAction } from './FactAction';

export interface AttributionSectionProps {
  lead: Lead;
  /**
   * Governs both ways to change the owner: without it the Owner row gets no onPress and the button
   * beside it is left out.
   */
  canAssign: boolean;
  onAssign: () => void;
}

/**
 * The fallbacks use || rather than ??, so an empty customerName or campaignName also gives way to
 * referralSource or utmCampaign.
 */
export const AttributionSection = ({ lead, canAssign, onAssign }: AttributionSectionProps) => (
  <OverviewCard title="Where it came from" subtitle="Attribution, as captured">
    <FactRow icon="megaphone-outline" label="Source" value={lead.source} placeholder="Not recorded" />
    <FactRow icon="git-network-outline" label="Channel" value={lead.leadSource} />
    <FactRow icon="people-outline" label="Referred by" value={lead.referredBy?.customerName || lead.referralSource} />
    <FactRow icon="pricetags-outline" label="Campaign" value={lead.campaignName || lead.utmCampaign} />
    {/* Side by side: a screen reader can't reach a button inside a button. */}
    <View className="flex-row gap-4">
      <View className="flex-1">
        <FactRow
          icon="person-outline"
          label="Owner"
          value={lead.assignedToName}
          placeholder="Unassigned"
          onPress={canAssign ? onAssign : undefined}
        />
      </View>
      {canAssign && (
        <FactAction icon="person-add-outline" label={lead.assignedToName ? 'Reassign' : 'Assign'} onPress={onAssign} />
      )}
    </View>
    <FactRow
      icon="calendar-outline"
      label="Enquired"
      value={formatDate(lead.createdAt)}
      hint={lead.createdByName && `Captured by ${lead.createdByName}`}
    />
  </OverviewCard>
);
