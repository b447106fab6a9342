import { Text } from 'react-native';

import { ActSheet } from '@/ui/act/ActSheet';
import { ReasonSheet } from '@/ui/act/ReasonSheet';
import { messageOr } from '@/ui/act/useSubmit';

import { type ChangeActProps, useChangeAct } from './useChangeAct';

type WithdrawProps = Required<ChangeActProps>;

const REJECTING = 'Nothing on the booking moves. The reason is kept with the change.';

export function RejectSheet(props: WithdrawProps) {
  const act = useChangeAct(props);
  const reject = (reason: string) =>
    act.run((calls) => calls.reject(reason), { success: messageOr('Change rejected') });
  return (
    <ReasonSheet
      act={act}
      title="Reject this change?"
      onClose={props.onClose}
      field={{ look: 'row', heading: 'Why it is rejected' }}
      hints={{ missing: 'Say why.', given: REJECTING }}
      primary={{ label: 'Reject', loadingLabel: 'Working…', onPress: reject }}
    >
      <Text className="type-body-md text-on-surface-variant">{REJECTING}</Text>
    </ReasonSheet>
  );
}

export const CancelChangeSheet = (props: WithdrawProps) => (
  <Confirm
    {...props}
    call="cancel"
    title="Cancel this change?"
    text={
      props.amendment.status === 'approved'
        ? 'It comes off the contract and the payment schedule is recalculated. What it moved on the trip stays — reverse it instead to undo that.'
        : 'It is withdrawn before anyone approved it. Nothing on the booking has moved.'
    }
    label="Cancel change"
    done="Change cancelled"
  />
);

export const DeleteChangeSheet = (props: WithdrawProps) => (
  <Confirm
    {...props}
    call="remove"
    title="Delete this change?"
    text={`It is removed from the booking’s list. It ${
      props.amendment.status === 'cancelled' ? 'is not on' : 'never reached'
    } the contract, so no money moves.`}
    label="Delete"
    done="Change deleted"
  />
);

type ConfirmProps = WithdrawProps & Record<'title' | 'text' | 'label' | 'done', string> & { call: 'cancel' | 'remove' };

function Confirm({ call, title, text, label, done, ...props }: ConfirmProps) {
  const act = useChangeAct(props);
  const confirm = () => act.run((calls) => calls[call](), { success: messageOr(done) });
  return (
    <ActSheet
      act={act}
      title={title}
      closeLabel="Keep it"
      onClose={props.onClose}
      hint={text}
      primary={{ label, loadingLabel: 'Working…', onPress: confirm }}
    >
      <Text className="type-body-lg text-on-surface">{text}</Text>
    </ActSheet>
  );
}
