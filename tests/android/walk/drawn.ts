import { isHiddenFromAccessibility, screen } from '@testing-library/react-native';

import { APP_TABS } from '@/frame/tabs/appTabTable';

export type Node = typeof screen.UNSAFE_root;

export interface Control {
  node: Node;
  role: string;
  label: string;
  /** The same for controls that one piece of code draws and answers, as the cards of a list are. */
  kind: string;
}

export const hostsIn = (root: Node): Node[] => root.findAll((node: Node) => typeof node.type === 'string');

const textOf = (node: Node | string): string =>
  typeof node === 'string' ? node : node.children.map(textOf).join(' ').trim();

/** On the phone a string outside `Text` is a crash; the browser shows it. */
export function strayTexts(tree: unknown = screen.toJSON(), inText = false): string[] {
  if (typeof tree === 'string') return inText ? [] : [tree];
  if (Array.isArray(tree)) return tree.flatMap((child) => strayTexts(child, inText));
  if (!tree) return [];
  const { type, children } = tree as { type: string; children: unknown };
  return strayTexts(children, /Text|TSpan/.test(type));
}

/** The sheet, menu or alert that lies on top; nothing on the bare screen. */
export function topLayer(): Node | undefined {
  const layers = hostsIn(screen.UNSAFE_root).filter(
    ({ type, props }) => String(type) === 'Modal' || props['aria-modal'] || props.accessibilityViewIsModal,
  );
  return layers.findLast((layer) => !isHiddenFromAccessibility(layer));
}

/** The code of the handlers that the nearest components around a control were given. */
function kindOf(node: Node): string {
  const handlers: string[] = [];
  for (let at: Node | null = node, depth = 0; at && depth < 8; at = at.parent, depth++) {
    if (at.props.onPress) handlers.push(String(at.props.onPress));
  }
  return handlers.join();
}

const isAppTab = ({ role, label }: Control) =>
  role === 'tab' && APP_TABS.some(({ title }) => label === title || label.startsWith(`${title},`));

/** What a finger could press now. The app's own tabs are left out: each is a route. */
export function controlsIn(layer: Node | undefined): Control[] {
  const cache = new WeakMap<Node, boolean>();
  const controls = hostsIn(layer ?? screen.UNSAFE_root)
    .filter(({ props }) => (props.role ?? props.accessibilityRole) && (props.onResponderRelease ?? props.onPress))
    .filter((node) => !node.props.accessibilityState?.disabled && !isHiddenFromAccessibility(node, { cache }))
    .map((node) => {
      const { role, accessibilityRole, accessibilityLabel } = node.props;
      return { node, role: role ?? accessibilityRole, label: accessibilityLabel ?? textOf(node), kind: kindOf(node) };
    });
  const bar = controls.filter(isAppTab).slice(-APP_TABS.length);
  return controls.filter((control) => layer || bar.length < APP_TABS.length || !bar.includes(control));
}
