/*
 * Lays out the four policy sections of a quotation and writes their changes to the draft. What is
 * shown is the draft's own policies or, until there are any, the agency's defaults. Edits and
 * templates go through one patch function, which merges the changed fields into the policies held
 * at that moment. The tab also reports where the first section with an error lies, so the frame
 * can find it.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { addDaysKey } from '@/core/dates/dayKey';
import { snackbar } from '@/core/snackbar/snackbar';
import type { ContentTemplate } from '@/quotation/data/builder/agencyQueries';
import { policiesOf } from '@/quotation/draft/agencyContent';
import type { DraftPolicies } from '@/quotation/draft/draftPolicies';
import { ContentTemplateSheet } from '@/quotation/editors/library/ContentTemplateSheet';
import { categoryOf } from '@/quotation/editors/library/contentLibraries';
import { Example } from '@/quotation/editors/library/Example';
import { PolicyTextField } from '@/quotation/editors/policy/PolicyTextField';
import { dialog } from '@/ui/dialog/dialog';
import { TopFirst } from '@/ui/screen/TopFirst';

import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { CancellationEditor } from './CancellationEditor';
import { PolicySection } from './PolicySection';
import { fromTemplate, hasContent, type PolicyCategory } from './policyTemplates';
import { ScheduleEditor } from './ScheduleEditor';

/** Terms, cancellation charges, payments and how to pay: one set for all packages. */
export function PolicyTab({ draft, writer, agency, total, currency, errors, onSectionLayout }: BuilderTabProps) {
  // The category whose template sheet is open; null keeps it closed.
  const [picking, setPicking] = useState<PolicyCategory | null>(null);
  const { startDate, nights, validUntil, startedAt } = draft;
  const policies = policiesOf({ policies: draft.policies }, agency);
  const wrongCharges = errors.some(({ code }) => code === 'CANCELLATION_INVALID');
  const wrongSchedule = errors.some(({ code }) => code === 'SCHEDULE_INVALID');

  // The builder knows one place for the whole tab: that of the first section with an error.
  const [chargesAt, setChargesAt] = useState(0);
  const [scheduleAt, setScheduleAt] = useState(0);
  // The charges lie above the payments, so their place wins when both are wrong. With no error in
  // the charges it is the place of the payments.
  const wrongAt = wrongCharges ? chargesAt : scheduleAt;
  // Reports again when a section moves or the errors change, because either can change the place.
  useEffect(() => onSectionLayout('policy', wrongAt), [onSectionLayout, wrongAt]);

  /** The first change also fixes the agency's defaults for the other sections into the draft. */
  const change = (fields: (held: DraftPolicies) => Partial<DraftPolicies>) =>
    writer.patch((current) => {
      // Reads the policies from the draft being patched, not from the last render, so two quick
      // changes don't overwrite each other. The changed fields are spread last and win over the
      // held ones.
      const held = policiesOf(current, agency);
      return { policies: { ...held, ...fields(held) } };
    });
  // The editor sends type and rules, the text field sends text; merging here keeps each from
  // wiping out the other.
  const changeCancellation = (fields: Partial<DraftPolicies['cancellation']>) =>
    change(({ cancellation }) => ({ cancellation: { ...cancellation, ...fields } }));

  // A template replaces the content of its section, so the question comes first when there is
  // something to lose. Cancelling leaves the sheet open for another choice, since only applying
  // closes it.
  const pick = (category: PolicyCategory, template: ContentTemplate) => {
    const apply = () => {
      setPicking(null);
      // The message depends on the patch reporting a change, so nothing is announced when it
      // reports none.
      if (change((held) => fromTemplate(held, category, template)))
        snackbar(`“${template.title || 'Template'}” applied`);
    };
    // An empty section has nothing to lose and takes the template at once. The check looks at the
    // policies as shown, so the agency's defaults also count as content.
    if (!hasContent(policies, category)) return apply();
    const label = categoryOf(category)?.label ?? '';
    dialog.alert(
      `Replace the ${label.toLowerCase()}?`,
      `“${template.title || 'This template'}” replaces everything currently in ${label}. What is there now is not kept.`,
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Replace', style: 'destructive', onPress: apply },
      ],
    );
  };

  // The trip's end is the start plus the nights: 10 March with 5 nights ends on 15 March. An empty
  // start is passed on as it is instead of being added to. The start stamp of the draft keys the
  // bands set aside, which keeps those of two quotations apart.
  return (
    <TopFirst inSight={2}>
      <PolicySection category="terms" icon="document-text-outline" onTemplate={setPicking}>
        <PolicyTextField
          label="Terms and conditions"
          showLabel={false}
          html={policies.terms}
          onChangeHtml={(terms) => change(() => ({ terms }))}
        />
        <Example category="terms" />
      </PolicySection>

      <PolicySection
        category="cancellation_policy"
        icon="arrow-undo-outline"
        invalid={wrongCharges}
        onPlace={setChargesAt}
        onTemplate={setPicking}
      >
        <CancellationEditor
          value={policies.cancellation}
          {...{ total, currency }}
          tripStart={startDate}
          stashKey={startedAt}
          onChange={changeCancellation}
        />
        <View className="gap-2">
          <Text role="heading" className="type-title-sm text-on-surface">
            Additional conditions
          </Text>
          <PolicyTextField
            label="Additional cancellation conditions"
            showLabel={false}
            minHeight={120}
            html={policies.cancellation.text}
            onChangeHtml={(text) => changeCancellation({ text })}
          />
        </View>
        <Example category="cancellation_policy" />
      </PolicySection>

      <PolicySection
        category="payment_schedule"
        icon="calendar-number-outline"
        invalid={wrongSchedule}
        onPlace={setScheduleAt}
        onTemplate={setPicking}
      >
        <ScheduleEditor
          rows={policies.schedule}
          {...{ total, currency }}
          tripStart={startDate}
          tripEnd={startDate && addDaysKey(startDate, nights)}
          confirmBy={validUntil}
          onChange={(schedule) => change(() => ({ schedule }))}
        />
      </PolicySection>

      <PolicySection category="payment_instructions" icon="card-outline" onTemplate={setPicking}>
        <PolicyTextField
          label="Payment instructions"
          showLabel={false}
          minHeight={120}
          html={policies.bankDetails}
          onChangeHtml={(bankDetails) => change(() => ({ bankDetails }))}
        />
        <Example category="payment_instructions" />
      </PolicySection>

      {picking && (
        <ContentTemplateSheet
          category={picking}
          onPick={(template) => pick(picking, template)}
          onClose={() => setPicking(null)}
        />
      )}
    </TopFirst>
  );
}
