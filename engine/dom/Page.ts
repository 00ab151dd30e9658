import { Events } from '../Events';
import { frames } from '../frames';
import { openAtPress } from '../soundOutput';
import { stage } from '../Stage';
import { TextInput } from '../TextInput';
import { DomRenderer } from './DomRenderer';
import { DomTyping } from './DomTyping';
import { Frame } from './Frame';
import { Keyboard } from './Keyboard';
import { paced } from './paced';
import { listenToPointers, showCursor } from './pointers';
import { styles } from './styles';

/** How often the game goes on while the page is hidden and draws no frames, and while the graphics card has not done with the last one. */
const HIDDEN_STEP_MS = 50;
const UNDRAWN_STEP_MS = 25;
/** Pages may also get no frames in sight, as in a frame scrolled away. A slow one must not be taken for that. */
const STUCK_MS = 1000;

/** The browser side of the stage: its size, frames, pointers, keys and elements. */
export class Page {
  /** Holds the world and, above it, the interface. */
  readonly element: HTMLElement;
  readonly renderer: DomRenderer;
  /** Only a page can name the font's files. */
  private readonly fontFiles = import('./fonts');
  private painted: Promise<void> | null = null;
  private world: HTMLCanvasElement | null = null;
  private lastMs = performance.now();

  private constructor() {
    const sheet = document.createElement('style');
    sheet.textContent = styles;
    document.head.append(sheet);
    this.element = document.createElement('div');
    this.element.id = 'game';
    document.body.prepend(this.element);
    const layer = document.createElement('div');
    layer.id = 'ui';
    this.element.append(layer);
    this.renderer = new DomRenderer(stage, layer);

    const frame = new Frame(this.element, layer);
    TextInput.typing = new DomTyping(this.renderer, frame);
    listenToPointers(this.element, frame);
    frames.onDraw(() => showCursor(this.element));
    new Keyboard();
    openAtPress();
    this.watchAttention();
    this.runFrames();
  }

  private static page: Page | null = null;

  /** Shows the stage on the page the script runs in. Asked again, it gives the same one. */
  static open(): Page {
    return (Page.page ??= new Page());
  }

  /** Fetches the font of what is painted, and is done when it is there. Elements fetch theirs when they want it. */
  get fonts(): Promise<void> {
    return (this.painted ??= this.fontFiles.then(({ loadPaintedFont }) => loadPaintedFont()));
  }

  /** The canvas of the 3D world; it lies below everything else. */
  get worldCanvas(): HTMLCanvasElement | null { return this.world; }
  set worldCanvas(canvas: HTMLCanvasElement | null) {
    this.world?.remove();
    this.world = canvas;
    if (!canvas) return;
    canvas.classList.add('world');
    this.element.prepend(canvas);
  }

  private watchAttention(): void {
    document.addEventListener('visibilitychange', () => {
      stage.isVisible = !document.hidden;
      stage.event(Events.visibility, stage.isVisible);
      // Not every phone tells a page that another app has come over it.
      if (stage.onMobile) this.setFocused(stage.isVisible);
      stayAwake();
    });
    stage.on(Events.played, null, stayAwake);
    addEventListener('focus', () => this.setFocused(true));
    addEventListener('blur', () => this.setFocused(false));
    for (const name of [Events.offline, Events.online]) addEventListener(name, () => stage.event(name));
    stage.isVisible = !document.hidden;
    stayAwake();
  }

  private setFocused(focused: boolean): void {
    if (stage.isFocused === focused) return;
    stage.isFocused = focused;
    stage.event(focused ? Events.focus : Events.blur);
  }

  private runFrames(): void {
    let drawnMs = this.lastMs;
    const step = (isDrawn = true): void => {
      const now = performance.now();
      const elapsed = now - this.lastMs;
      this.lastMs = now;
      if (isDrawn) drawnMs = now;
      frames.step(elapsed, isDrawn);
    };
    const isDue = paced();
    const draw = (atMs: number): void => {
      requestAnimationFrame(draw);
      if (!stage.onMobile || isDue(atMs)) step();
    };
    requestAnimationFrame(draw);
    // Hidden pages get no frames, but the server goes on talking and timers have to run. The worker's ticks are more
    // reliable than the page's own timers.
    frames.catchUp = () => {
      const now = performance.now();
      if (now - drawnMs >= (document.hidden ? HIDDEN_STEP_MS : STUCK_MS)) step();
      // A slow graphics card holds up the pictures, not the game.
      else if (!document.hidden && now - this.lastMs >= UNDRAWN_STEP_MS) step(false);
    };
    setInterval(frames.catchUp, UNDRAWN_STEP_MS);
  }
}

let awake: Promise<WakeLockSentinel | undefined> | undefined;

/** A phone that nobody touches would go to sleep, while the role still fights by himself. A nearly empty one may refuse. */
function stayAwake(): void {
  void awake?.then((lock) => lock?.release());
  awake = stage.onMobile && stage.isVisible && stage.isPlayed ? navigator.wakeLock?.request('screen').catch(() => undefined) : undefined;
}
