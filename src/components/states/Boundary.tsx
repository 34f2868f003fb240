import { Component, type ComponentType, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownFailure } from '@/core/net/callApi';
import { report } from '@/core/report';
import { useColours } from '@/core/theme/colours';
import { FailedView } from './placeholders';

interface BoundaryProps {
  children: ReactNode;
  /** For components over a screen: after an error they disappear without a message, and the screen stays usable. */
  isLayer?: boolean;
  /** Wraps the error message, for example with a way back. By default a background. */
  Fallback?: ComponentType<{ children: ReactNode }>;
}

const renderFailure = shownFailure();

function Background({ children }: { children: ReactNode }) {
  const colours = useColours();
  return <View style={[styles.background, { backgroundColor: colours.BackGroundColor }]}>{children}</View>;
}

/** Contains a render error: it is reported, and the user can try again. */
export class Boundary extends Component<BoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    report('rendering', error);
  }

  override render(): ReactNode {
    const { children, isLayer, Fallback = Background } = this.props;
    if (!this.state.hasFailed) return children;
    if (isLayer) return null;
    return (
      <Fallback>
        <FailedView failure={renderFailure} onRetry={() => this.setState({ hasFailed: false })} />
      </Fallback>
    );
  }
}

const styles = StyleSheet.create({ background: { flex: 1 } });
