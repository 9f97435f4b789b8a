import { Animated } from 'react-native';

import { createWatched, type Watched } from '#/base/watched';
import { motionDuration } from '#/design/motion';

/** "hidden": the panel's content stands at the end of the page instead. */
type PanelState = 'expanded' | 'fullScreen' | 'collapsed' | 'hidden';

export interface PanelMeasures {
  /** Height of the screen, without what the phone keeps for itself. */
  screen: number;
  titleBar: number;
  /** Of the header bar and the main content. 0 until it is known: only then does the panel follow the page. */
  page: number;
  /** How much of the screen the panel covers when it is expanded, 0 to 1. */
  share: number;
  /** The panel stays at its title bar until the reader has moved something. */
  isInitiallyCollapsed: boolean;
}

const MOVE_DURATION = 600;

/**
 * The panel over the lower part of a page. It is expanded while the page stands at its top, and shrinks to its title bar
 * when the page is scrolled down. At the end of the page it makes way for its own content there. A page that fits above the
 * title bar is at its end from the start.
 */
export class BlendPanel {
  readonly state: Watched<PanelState>;
  readonly height: Animated.Value;
  private offset = 0;
  private isTouched = false;
  /** A move that follows the page. The next one waits for its end; a tap on the title bar doesn't. */
  private move?: Animated.CompositeAnimation;

  constructor(
    private measures: PanelMeasures,
    private readonly onBlendChange: (isBlended: boolean) => void,
  ) {
    this.state = createWatched(this.openState);
    this.height = new Animated.Value(this.heightOf(this.openState));
  }

  measure(measures: PanelMeasures): void {
    this.measures = measures;
    if (!this.move) this.height.setValue(this.heightOf(this.state.get()));
    this.followPage();
  }

  scrollPageTo(offset: number): void {
    this.offset = offset;
    this.isTouched = true;
    this.followPage();
  }

  toggleFullScreen(): void {
    this.isTouched = true;
    this.move = undefined;
    this.state.set(this.state.get() === 'fullScreen' ? 'collapsed' : 'fullScreen');
    this.moveToState().start();
  }

  stop(): void {
    this.move = undefined;
    this.height.stopAnimation();
  }

  private get openState(): PanelState {
    return this.measures.share < 1 ? 'expanded' : 'fullScreen';
  }

  private heightOf(state: PanelState): number {
    const { screen, share, titleBar } = this.measures;
    return { expanded: screen * share, fullScreen: screen, collapsed: titleBar, hidden: 0 }[state];
  }

  private followPage(): void {
    const { titleBar, page } = this.measures;
    const state = this.state.get();
    const next = this.stateForPage(state);
    if (this.move || titleBar === 0 || page === 0 || next === state) return;

    this.state.set(next);
    if (next === 'hidden' || state === 'hidden') this.onBlendChange(next === 'hidden');
    if (next === 'hidden') this.height.setValue(0);
    else this.startMove();
  }

  private stateForPage(state: PanelState): PanelState {
    const { screen, titleBar, page } = this.measures;
    const end = page - (screen - titleBar) - 1;
    const isOpen = state === 'expanded' || state === 'fullScreen';

    if (this.offset >= end) return isOpen ? 'collapsed' : 'hidden';
    if (this.offset > 0 || state === 'hidden') return 'collapsed';
    if (!this.isTouched && this.measures.isInitiallyCollapsed) return 'collapsed';
    return isOpen ? state : this.openState;
  }

  private startMove(): void {
    const move = this.moveToState();
    this.move = move;
    move.start(({ finished }) => {
      if (this.move !== move) return;
      this.move = undefined;
      if (finished) this.followPage();
    });
  }

  private moveToState(): Animated.CompositeAnimation {
    return Animated.timing(this.height, {
      toValue: this.heightOf(this.state.get()),
      duration: motionDuration(MOVE_DURATION),
      useNativeDriver: false,
    });
  }
}
