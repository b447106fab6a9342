import { newWorld } from '@service/World';
import { signIn } from '@tests/hookSession';
import { STAFF } from '@tests/openScreen';
import { type Href, router } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { BackHandler } from 'react-native';

import { queryClient } from '@/core/api/queryClient';
import { useAuth } from '@/core/session/useAuth';
import { dialog } from '@/ui/dialog/dialog';

import { type Control, hostsIn, type Node, strayTexts } from './drawn';
import { WORKBENCH } from './stops';

const LAYOUT = { nativeEvent: { layout: { x: 0, y: 0, width: 412, height: 600 } }, persist: () => {} };

/** The back button's listeners, the newest last. */
const backListeners = new Set<() => unknown>();
BackHandler.addEventListener = (_, listener) => {
  backListeners.add(listener as () => unknown);
  return { remove: () => backListeners.delete(listener as () => unknown) };
};

/** The app, open at one address. */
export class Visit {
  /** The last things done, for the report of a fault. */
  readonly steps: string[] = [];
  private app: ReturnType<typeof renderRouter> | undefined;
  private path = '';
  private readonly laidOut = new WeakSet<Node>();

  constructor(
    private readonly root: string,
    private readonly address: string,
    private readonly report: (fault: string) => void,
  ) {}

  /** At an agency that nothing has been done to, as its owner, who may do everything. */
  async open(): Promise<void> {
    await this.close();
    this.steps.push(`open ${this.address}`);
    await signIn(STAFF.owner, newWorld());
    if (this.address === '/login') await useAuth.getState().signOut();
    // A page of the workbench is opened from its list; a route, as by a link.
    this.app = renderRouter(this.root, { initialUrl: this.root === WORKBENCH ? '/' : this.address });
    if (this.root === WORKBENCH) {
      await this.settle();
      act(() => router.navigate(this.address as Href));
    }
    for (let round = 0; round < 3; round++) await this.settle();
    this.path = this.app.getPathname();
    if (this.path !== this.address) this.report(`it leads to ${this.path}`);
  }

  async close(): Promise<void> {
    await act(async () => this.app?.unmount());
    this.app = undefined;
    dialog.clear();
    queryClient.clear();
  }

  /** Stays at the address: where the press leads is drawn, then left. */
  async press({ node, label }: Control): Promise<void> {
    this.steps.push(`press "${label}"`);
    try {
      fireEvent.press(node, { nativeEvent: {}, preventDefault: () => {}, stopPropagation: () => {} });
    } catch (error) {
      this.report(error instanceof Error ? (error.stack ?? error.message) : String(error));
    }
    await this.settle();
    if (!this.isAway()) return;
    if (router.canGoBack()) act(() => router.back());
    await this.settle();
    if (this.isAway()) await this.open();
  }

  /** By the phone's back button; what that doesn't close, a new start does. */
  async leave(layer: Node): Promise<void> {
    this.steps.push('back');
    let modal: Node | null = layer;
    while (modal && !modal.props.onRequestClose) modal = modal.parent;
    act(() => {
      if (modal) modal.props.onRequestClose();
      else [...backListeners].findLast((listener) => listener());
    });
    await this.settle();
    if (this.isAway()) await this.open();
  }

  private isAway = () => this.app?.getPathname() !== this.path;

  private async settle(): Promise<void> {
    await act(() => jest.advanceTimersByTimeAsync(400));
    // Some things draw only once they know their size.
    const unsized = hostsIn(screen.UNSAFE_root).filter((node) => node.props.onLayout && !this.laidOut.has(node));
    await act(async () => {
      for (const node of unsized) {
        this.laidOut.add(node);
        node.props.onLayout(LAYOUT);
      }
      await jest.advanceTimersByTimeAsync(400);
    });
    for (const text of strayTexts()) this.report(`the string ${JSON.stringify(text)} stands outside a Text`);
  }
}
