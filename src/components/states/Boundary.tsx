import { Component, type ReactNode } from 'react';
import { shownFailure } from '@/core/net/callApi';
import { report } from '@/core/report';
import { FailedView } from './placeholders';

interface BoundaryProps {
  children: ReactNode;
  /** Lies over a screen, which is of more use without it than with a message in its place. */
  isLayer?: boolean;
}

const fault = shownFailure();

/** A drawing that fails takes nothing else down. The fault is reported, and the user can try again. */
export class Boundary extends Component<BoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    report('drawing', error);
  }

  override render(): ReactNode {
    if (!this.state.hasFailed) return this.props.children;
    return !this.props.isLayer && <FailedView failure={fault} onRetry={() => this.setState({ hasFailed: false })} />;
  }
}
