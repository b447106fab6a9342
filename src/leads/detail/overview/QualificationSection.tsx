/*
 * Lets the user tick off what is known about a lead, save the ticks and then move the lead to
 * Qualified. Stored checks and local changes are merged for display, and the counts, meter and
 * texts follow from that merge. Saving reads the lead again, lays the changes over it and clears
 * them on success. The move is offered only when nothing is unsaved, so a save comes before it.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { formatDate } from '@/core/dates/formatDate';
import type { Lead } from '@/records/leads/Lead';
import { QUALIFICATION_CHECKS, qualificationState } from '@/records/leads/leadQualification';
import { fetchLead } from '@/records/leads/leadQueries';
import { useSaveQualification } from '@/records/leads/leadWrites';
import { PIPELINE_STAGES } from '@/records/leads/options/leadStatuses';
import { CheckRow } from '@/ui/act/CheckRow';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { Button } from '@/ui/buttons/Button';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { Meter } from '@/ui/meter/Meter';

import { useCardWrite } from './useCardWrite';
import { useStageMove } from './useStageMove';

/**
 * A missing key reads as unticked, which is why readers wrap the lookup in Boolean.
 */
type Checklist = Readonly<Record<string, boolean>>;

/** Exactly the agency's checks, whatever else is stored. */
const checklistOf = ({ qualificationCriteria }: Lead): Checklist =>
  Object.fromEntries(QUALIFICATION_CHECKS.map(({ key }) => [key, Boolean(qualificationCriteria?.[key])]));

/** The checklist of an open lead. The ticks that the user has changed are kept here until they are saved. */
export function QualificationSection({ lead, canEdit }: { lead: Lead; canEdit: boolean }) {
  // Holds just the keys the user has touched; null means there is nothing to save. Ticking a box
  // and unticking it again leaves that key as false, so Save stays enabled.
  const [unsaved, setUnsaved] = useState<Checklist | null>(null);
  const { mutateAsync } = useSaveQualification(lead._id ?? '');
  const { busy, write } = useCardWrite();
  const { isMoving, move } = useStageMove(lead);

  // Order matters: the later spread wins, so a local false hides a stored true.
  const shown: Checklist = { ...checklistOf(lead), ...unsaved };
  // Counts the ticks on screen, unsaved ones included, whereas the Qualified badge reads the
  // stored lead.isQualified. With 3 of 5 required checks ticked, the text says 2 still to
  // establish and the meter stands at 0.6.
  const { requiredMet, requiredTotal, isQualified } = qualificationState(shown);
  // Compares places in the pipeline so that the button isn't offered to a lead already at
  // Qualified or beyond. A status not in the list gives -1 and counts as earlier.
  const isEarlier = PIPELINE_STAGES.indexOf(lead.status ?? '') < PIPELINE_STAGES.indexOf('qualified');

  const save = () =>
    write(async () => {
      // Starts from a fresh read, not the lead on screen, so a check that someone else has stored
      // since isn't overwritten by an old value. If the server now has budget ticked and the user
      // changed dates, both are sent.
      const now = checklistOf(await fetchLead(lead._id ?? ''));
      const answer = await mutateAsync({ qualificationCriteria: { ...now, ...unsaved } });
      // Reached only after the save succeeds. If the read or the save rejects, the ticks stay for
      // another try.
      setUnsaved(null);
      return answer.lead?.isQualified ? 'Enquiry qualified' : 'Qualification updated';
    });

  return (
    <OverviewCard
      title="Qualification"
      subtitle="What has been established, and what is still to ask"
      trailing={!!lead.isQualified && <ToneBadge size="sm" tone="success" icon="shield-checkmark" label="Qualified" />}
    >
      <View className="flex-row flex-wrap items-baseline justify-between gap-x-3">
        <Text className="type-title-md text-on-surface">{`${requiredMet} of ${requiredTotal}`}</Text>
        <Text className={`type-body-sm ${isQualified ? 'text-success' : 'text-caption'}`}>
          {isQualified ? 'Everything essential is established' : `${requiredTotal - requiredMet} still to establish`}
        </Text>
      </View>
      <Meter
        size="sm"
        label="Essential checks established"
        ratio={requiredMet / requiredTotal}
        tone={isQualified ? 'success' : 'primary'}
      />
      <View>
        {QUALIFICATION_CHECKS.map(({ key, label, hint, required }) => (
          <CheckRow
            key={key}
            title={required ? label : `${label} (optional)`}
            detail={hint}
            checked={Boolean(shown[key])}
            readOnly={!canEdit}
            disabled={busy}
            onChange={(checked) => setUnsaved((ticks) => ({ ...ticks, [key]: checked }))}
          />
        ))}
      </View>
      {canEdit && (
        <View className="min-h-12 flex-row flex-wrap items-center gap-x-3 gap-y-1">
          <Button
            variant={unsaved ? 'filled' : 'outlined'}
            label="Save"
            loadingLabel="Saving…"
            loading={busy}
            disabled={!unsaved}
            onPress={save}
          />
          {isQualified && !unsaved && isEarlier && (
            <Button
              variant="text"
              label="Move to Qualified"
              loadingLabel="Moving…"
              loading={isMoving}
              onPress={() => move('qualified', 'Qualification checklist complete')}
            />
          )}
          {!!lead.qualifiedAt && !unsaved && (
            <Text className="type-body-sm text-caption">{`Qualified ${formatDate(lead.qualifiedAt)}`}</Text>
          )}
        </View>
      )}
    </OverviewCard>
  );
}
