// Only the workbench shows it: alerts over a full-screen modal that has no layer for them.
import { DialogView } from './DialogView';
import { useShownDialog } from './useShownDialog';

/** Lets alerts show above the content of a full-screen modal. Goes last, in a view that fills the window. */
export function DialogHost() {
  const request = useShownDialog();
  return request && <DialogView key={request.key} request={request} />;
}
