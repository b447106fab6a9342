const HIGHEST_TOP_SHARE = 0.55;
const DISMISS_SHARE = 0.25;
const DISMISS_VELOCITY = 800;
const UPWARD_GIVE = 0.1;

/** Where a panel's top edge goes: as asked, but under the status bar and never so low that it holds nothing. */
export const panelTop = (wanted: number, windowHeight: number, topInset: number): number =>
  Math.round(Math.min(Math.max(wanted, topInset), windowHeight * HIGHEST_TOP_SHARE));

/** The panel's shift for a finger's travel: it follows downwards and gives way only a little upwards. */
export function panelShift(travel: number): number {
  'worklet';
  return travel > 0 ? travel : travel * UPWARD_GIVE;
}

/** Whether a released panel goes on down and closes. */
export function leavesPanel(travel: number, velocity: number, panelHeight: number): boolean {
  'worklet';
  return travel > panelHeight * DISMISS_SHARE || velocity > DISMISS_VELOCITY;
}
