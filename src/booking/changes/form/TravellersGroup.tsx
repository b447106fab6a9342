import { Fragment } from 'react';

import { capitalised } from '@/core/text/capitalised';
import { joined } from '@/core/text/joined';
import { ChipRow } from '@/ui/chips/ChipRow';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { ActionRow } from '@/ui/rows/ActionRow';
import { InputRow } from '@/ui/rows/InputRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowIconButton } from '@/ui/rows/RowIconButton';
import { ValueRow } from '@/ui/rows/ValueRow';

import { type Joiner, NEW_JOINER } from './AmendmentForm';
import { type ChangeFields, groupErrors } from './ChangeFields';

const MODES = [
  { value: 'add', label: 'Someone is joining' },
  { value: 'remove', label: 'Someone is dropping out' },
] as const;

const AGES = [
  { value: 'adult', label: 'Adult' },
  { value: 'child', label: 'Child' },
  { value: 'infant', label: 'Infant' },
] as const;

export function TravellersGroup(fields: ChangeFields) {
  const { form, errors, edit } = fields;
  return (
    <RowGroup title="Who" errors={groupErrors(errors.travellers)}>
      <ChipRow
        icon="group"
        label="The change"
        options={MODES}
        value={form.travellerMode}
        onChange={(travellerMode) => edit({ travellerMode })}
      />
      {form.travellerMode === 'add' ? <Joining {...fields} /> : <Leaving {...fields} />}
    </RowGroup>
  );
}

function Joining({ form: { joining }, edit }: ChangeFields) {
  const areSeveral = joining.length > 1;
  const change = (at: number, changes: Partial<Joiner>) =>
    edit({ joining: joining.map((joiner, index) => (index === at ? { ...joiner, ...changes } : joiner)) });
  return (
    <>
      {joining.map(({ fullName, ageCategory }, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the entries are known by their place, and the rows keep no text of their own
        <Fragment key={at}>
          <InputRow
            icon="person-add-alt"
            label={areSeveral ? `Traveller ${at + 1}` : 'Full name'}
            placeholder="As on the passport"
            autoCapitalize="words"
            value={fullName}
            onChangeText={(text) => change(at, { fullName: text })}
            trailing={
              areSeveral && (
                <RowIconButton
                  danger
                  icon={{ ion: DELETE_ICON }}
                  label={`Remove traveller ${at + 1}`}
                  onPress={() => edit({ joining: joining.filter((_, index) => index !== at) })}
                />
              )
            }
          />
          <ChipRow
            icon="cake"
            label="Age"
            options={AGES}
            value={ageCategory}
            onChange={(age) => change(at, { ageCategory: age })}
          />
        </Fragment>
      ))}
      <ActionRow icon="add" label="Add another traveller" onPress={() => edit({ joining: [...joining, NEW_JOINER] })} />
    </>
  );
}

function Leaving({ form: { leavingIds }, edit, trip: { travellers } }: ChangeFields) {
  if (travellers.length === 0) {
    return (
      <NoticeRow
        icon="person-off"
        text="No named travellers on this booking"
        supporting="Name them in Edit booking first."
      />
    );
  }
  return travellers.map(({ id, fullName, ageCategory, isLeadTraveller }) => {
    const isPicked = leavingIds.includes(id);
    const age = ageCategory ? capitalised(ageCategory) : 'Traveller';
    return (
      <ValueRow
        key={id}
        icon={isPicked ? 'check-box' : 'check-box-outline-blank'}
        tone={isPicked ? 'brand' : 'muted'}
        label={joined([age, isLeadTraveller && 'lead traveller'], ' · ')}
        value={fullName}
        accessibilityLabel={isPicked ? `${fullName}, dropping out` : fullName}
        onPress={() =>
          edit({ leavingIds: isPicked ? leavingIds.filter((other) => other !== id) : [...leavingIds, id] })
        }
      />
    );
  });
}
