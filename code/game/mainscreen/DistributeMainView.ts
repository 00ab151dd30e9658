import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { Graphics } from '#engine/Graphics';
import { type Rectangle, Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { isLooking } from '#game/task/presence';
import { ModuleEvent } from '#game/ModuleEvent';
import { ViewBase } from '#game/ui/ViewBase';
import { Distribute2DView } from './Distribute2DView';
import { Distribute3DView } from './Distribute3DView';
import { DistributeManyView } from './DistributeManyView';
import { functionTable } from './functionTable';
import { arrangeSoon, standAs } from './screenPlan';

const DELAY_MS = 500;
const LOOKS_MS = 100;
/** So long one name is read. */
const READ_MS = 2000;

/**
 * Shows that functions have opened, one at a time or many in one, and raises its completion after each. Whatever the player opens
 * meanwhile, or another map on its way, ends it with "close", which carries what he has not read yet.
 */
export class DistributeMainView extends ViewBase {
  /** The function being shown, 0 for none. */
  currentFunId = 0;
  /** The game is dark while there is something to be seen before it. */
  private readonly background = new Sprite();
  private others: () => readonly number[] = () => [];
  /** Those that are told with it. */
  private told: readonly number[] = [];
  private current: Sprite | null = null;
  private isReady = false;
  private shownAtMs = Infinity;

  constructor() {
    super();
    // The game goes on below.
    this.mouseEnabled = false;
    Graphics.of(this.background).drawRect(0, 0, 1, 1, '#000000', 0.3);
    this.background.visible = false;
    this.addChild(this.background);
    this.addLoad(3, 'distribute2d');
    standAs(this, 'opening', { area: () => this.seen });
  }

  /** The host stands on the stage already. `others`: what is told with it, asked for when it begins. */
  playOpenEffect(functionId: number, others: () => readonly number[] = () => []): void {
    this.currentFunId = functionId;
    this.others = others;
    if (this.isReady) this.playSoon();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.gameResizeChange, this.fit);
    this.every(LOOKS_MS, () => { if (isLooking() || Logics.mapLogic.isCovered) this.giveWay(); });
    this.fit();
  }

  protected override onDisable(): void {
    super.onDisable();
    this.isReady = false;
    this.currentFunId = 0;
    this.told = [];
    this.current?.destroy();
    this.current = null;
    this.shownAtMs = Infinity;
    this.background.visible = false;
  }

  protected override onConstruct(): void {
    this.isReady = true;
    this.playSoon();
  }

  private playSoon(): void {
    if (this.currentFunId) this.after(DELAY_MS, this.play);
  }

  private play(): void {
    const id = this.currentFunId;
    this.told = this.others();
    if (this.told.length) return this.showIn(assign(new DistributeManyView(), { functions: [id, ...this.told] }));
    switch (Number(functionTable.row(id)?.isdirect)) {
      case 1: return this.showIn(assign(new Distribute2DView(), { functionId: id }));
      case 2: {
        const view = new Distribute3DView();
        view.show(id);
        return this.showIn(view);
      }
      default: this.complete();
    }
  }

  /** Its leaving ends the show, unless the host itself is taken away. */
  private showIn(view: Sprite): void {
    this.current = view;
    this.shownAtMs = performance.now();
    this.background.visible = true;
    arrangeSoon();
    view.on(Events.hidden, this, () => {
      if (view.parent !== this) this.complete();
    });
    this.addChild(view);
  }

  private giveWay(): void {
    const all = [this.currentFunId, ...this.told];
    const untold = performance.now() - this.shownAtMs < READ_MS * all.length ? all : [];
    this.removeSelf();
    this.event(Events.close, untold);
  }

  private complete(): void {
    this.currentFunId = 0;
    this.removeSelf();
    this.event(Events.complete);
  }

  /** What it shows pops up in the middle. */
  private get seen(): Rectangle {
    const { width, height } = this.current ?? { width: 0, height: 0 };
    return { x: (this.width - width) / 2, y: (this.height - height) / 2, width, height };
  }

  private fit(): void {
    this.size(stage.width, stage.height);
    this.background.scaleX = Game.viewWidth;
    this.background.scaleY = Game.viewHeight;
  }
}
