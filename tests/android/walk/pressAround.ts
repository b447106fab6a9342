import { type Control, controlsIn, topLayer } from './drawn';
import type { Visit } from './Visit';

/** Of controls that are alike, how many are tried. */
const MOST_ALIKE = 3;
/** Presses in one sheet before it is left. */
const MOST_IN_LAYER = 4;
/** How often a menu is opened again for its other entries. */
const MOST_REOPENINGS = 12;

const nameOf = ({ role, label }: Control) => `${role} ${label}`;
/** A count in a tab's name may change on the way. */
const titleOf = ({ label }: Control) => label.replace(/,.*|\d+/g, '');
const tabs = () => controlsIn(topLayer()).filter(({ role }) => role === 'tab');
/** These end or undo what there is to see. */
const isLeaving = ({ label }: Control) => /^(Back|Close|Cancel|Dismiss|Discard|Delete|Remove|Sign out)\b/.test(label);

/** Presses every tab, and up to `most` other controls, shared out among the tabs. */
export async function pressAround(visit: Visit, most: number): Promise<void> {
  const pressed = new Set<string>();
  const alike = new Map<string, number>();
  const isNew = (control: Control) => !pressed.has(nameOf(control));
  const isWanted = (control: Control) =>
    isNew(control) && (control.role === 'menuitem' || (alike.get(control.kind) ?? 0) < MOST_ALIKE);
  const wanted = (controls: Control[]) =>
    controls.filter(isWanted).sort((a, b) => Number(isLeaving(a)) - Number(isLeaving(b)));

  const seen = new Set<string>();
  const newTabs = () => tabs().filter((tab) => !seen.has(titleOf(tab)));

  let left = most;
  const press = async (control: Control) => {
    pressed.add(nameOf(control));
    alike.set(control.kind, (alike.get(control.kind) ?? 0) + 1);
    left -= 1;
    await visit.press(control);
  };

  /** Tries what has come up and leaves it; tells whether a press closed it with entries untried. */
  async function tryLayer(): Promise<boolean> {
    let closedEarly = false;
    const first = topLayer();
    for (let count = 0; count < MOST_IN_LAYER && topLayer(); count++) {
      const layer = topLayer();
      const [next, ...others] = wanted(controlsIn(layer)).filter((control) => !/^(Close|Cancel)/.test(control.label));
      if (!next) break;
      await press(next);
      if (layer === first) closedEarly = others.length > 0 && topLayer() !== first;
    }
    for (let tries = 0, layer = topLayer(); layer; tries++, layer = topLayer()) {
      // A question such as "Discard changes?" may keep it open.
      if (tries < 3) await visit.leave(layer);
      else {
        await visit.open();
        break;
      }
    }
    return closedEarly;
  }

  async function tryPage(share: number, tab: Control | undefined): Promise<void> {
    const floor = left - share;
    while (left > floor) {
      // A press may have led to another tab, or to a new start.
      const own = tab && tabs().find((one) => titleOf(one) === titleOf(tab));
      if (own?.node.props.accessibilityState?.selected === false) await visit.press(own);
      const isLastPage = newTabs().length === 0;
      const controls = controlsIn(topLayer()).filter(({ role }) => role !== 'tab');
      const [next] = wanted(controls.filter((control) => isLastPage || !/^(Back|Close)\b/.test(control.label)));
      if (!next) return;
      await press(next);
      for (let again = 0; (await tryLayer()) && again < MOST_REOPENINGS && left > floor; again++) {
        const opener = controlsIn(topLayer()).find((control) => nameOf(control) === nameOf(next));
        if (opener) await visit.press(opener);
      }
    }
  }

  for (let [tab] = newTabs(); ; [tab] = newTabs()) {
    if (tab) {
      seen.add(titleOf(tab));
      await visit.press(tab);
    }
    await tryPage(Math.ceil(left / (newTabs().length + 1)), tab);
    if (newTabs().length === 0) return;
  }
}
