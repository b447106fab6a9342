import { Component, type PropsWithChildren } from 'react';

/** Hands a throw of its children to `onCrash`, and draws nothing from then on. */
export class CrashRelay extends Component<PropsWithChildren<{ onCrash: (error: Error) => void }>> {
  override state = { crashed: false };

  static getDerivedStateFromError = () => ({ crashed: true });

  override componentDidCatch(error: Error) {
    this.props.onCrash(error);
  }

  override render() {
    return this.state.crashed ? null : this.props.children;
  }
}
