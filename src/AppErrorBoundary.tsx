import { Component, type ReactNode } from 'react';
import { StillPage } from '@/components/organism/StillPage';
import { noteDrawing } from '@/platform/firstDrawing';
import { alert } from '@/platform/notices';
import { hideSplash } from '@/platform/splash';

/** In milliseconds: an error that comes again within this time would come forever. */
const AGAIN = 5000;

type State = { drawing: number; failedAt?: number; stuck: boolean };

/**
 * Catches errors of the screens, and draws them once more from the start. If that fails too, a simple page offers to
 * try again.
 */
export class AppErrorBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = { drawing: 0, stuck: false };

  static getDerivedStateFromError(): Partial<State> {
    return { stuck: true };
  }

  override componentDidCatch(error: unknown) {
    console.error(error);
    // The page that would have hidden the splash screen may never come.
    void hideSplash();
    noteDrawing();
    const now = Date.now();
    const { failedAt, drawing } = this.state;
    if (failedAt !== undefined && now - failedAt < AGAIN) return;
    this.setState({ drawing: drawing + 1, failedAt: now, stuck: false }, () => alert('Oops!!! Something went wrong..'));
  }

  private readonly retry = () => this.setState({ drawing: this.state.drawing + 1, failedAt: undefined, stuck: false });

  override render() {
    if (this.state.stuck) return <StillPage onRetry={this.retry} />;
    return <Fresh key={this.state.drawing}>{this.props.children}</Fresh>;
  }
}

/** With another key, everything inside is drawn from the start. */
const Fresh = ({ children }: { children: ReactNode }) => children;
