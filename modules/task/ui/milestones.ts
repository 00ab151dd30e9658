/*
 * Windows for turning points of the story, and a list of ways to gain levels. They set themselves
 * up in onEnable and hand what must be undone to whileShown, so it is undone however the window
 * goes. Two of them lead back to the tasks as they end: one refreshes the quick panel, the other
 * starts the automatic search for the next task.
 */
import { assign } from '#engine/assign';
import { Events, type PointerEvent } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { playAt, Showcase } from '#game/looks/Showcase';
import { arrangeSoon } from '#game/mainscreen/screenPlan';
import { RenderData } from '#game/ui/RenderData';
import { FabaoOpenDialogUI } from '#layouts/task/FabaoOpenDialogUI';
import { FirstTaskPanelUI } from '#layouts/task/FirstTaskPanelUI';
import { MainTaskEndDialogUI } from '#layouts/task/MainTaskEndDialogUI';
import { MainUpLevDialogUI } from '#layouts/task/MainUpLevDialogUI';
import { MainUpLevRenderUI } from '#layouts/task/MainUpLevRenderUI';
import type { LevelHint } from '../levelHints';

const TREASURE = 11;
const FILL_MS = 5000;
const FULL = 295;

/** The first magic treasure shows itself, then the story goes on. */
export class FabaoOpenDialg extends FabaoOpenDialogUI {
  override _need3D = true;

  protected override onEnable(): void {
    super.onEnable();
    const showcase = new Showcase(this._scene3D, 210, 255, 0.8);
    showcase.show({ code: TREASURE, id: 1 });
    // Hung on the end of the window rather than on its timer, so the quick panel is also refreshed
    // when something else closes it early.
    this.whileShown(() => {
      showcase.clear();
      Logics.taskLogic.updateQuickPanel();
    });
    // The bar waits at its least width until onOpened starts to fill it.
    this.__progress.width = 1;
  }

  /** On a slow device its figure keeps the window back: only what is seen counts. */
  override onOpened(): void {
    super.onOpened();
    // Bar and timer run for the same time, so the window closes just as the bar is full.
    this.tween(this.__progress, { width: FULL }, FILL_MS);
    this.after(FILL_MS, () => this.close());
  }
}

const STAYS_S = 10;
const PICTURE_MS = 500;
/** It plays behind the picture, until the window closes. */
const LIGHT = { name: 'u_yinchuo_ywc', x: 380, y: 168 };

/** The main story has been told so far. */
export class MainTaskEndDialog extends MainTaskEndDialogUI {
  override _closeOther = false;
  override _need3D = true;

  protected override onEnable(): void {
    super.onEnable();
    const scene = this._scene3D;
    if (scene) {
      scene.addToTop = false;
      this.addChildAt(scene, this.getChildIndex(this.__img));
      const light = playAt(scene, LIGHT.name, LIGHT);
      this.whileShown(() => light.destroy());
    }
    this.onClick(this.__btn, () => this.close());
    this.__img.visible = false;
    this.after(PICTURE_MS, () => { this.__img.visible = true; });
    // The text counts down the seconds left; at zero the window closes as if the button had been
    // pressed.
    this.countSeen(STAYS_S, (left) => {
      this.__text.text = `${left}${StringTable.MAIN_TASK_END_STR}`;
      if (!left) this.close();
    });
  }
}

const MOST = 3.5;
const ROW = 51;
const EDGE = 21;
/** Of the whole list, below the upper edge of the tasks. */
const TOP = 60;

/** Ways to gain levels, beside the tasks; it grows upward. */
export class MainUpLevDialog extends MainUpLevDialogUI<readonly LevelHint[]> {
  override isModal = false;
  override isPopupCenter = false;
  override _isneedEffect = false;
  private readonly rows = this.__list.of(MainUpLevRender);

  protected override onEnable(): void {
    super.onEnable();
    // Heard on the stage, since a press beside the window does not reach the window itself.
    this.hear(stage, Events.mouseDown, ({ target }: PointerEvent) => { if (!this.contains(target)) this.close(); });
    const hints = this.data ?? [];
    this.rows.array = hints.map((data, id) => assign(RenderData.request(), { id, data }));
    this.whileShown(() => this.__list.release());
    // Up to three hints get their exact height; from four on the list stays at 3.5 rows, 178.5
    // high. An empty list is given that height too.
    const rows = Math.min(MOST, hints.length || MOST);
    this.__list.height = ROW * rows;
    this.height = this.__imgBg.height = this.__list.height + EDGE;
    const { taskPanel } = Logics.taskLogic;
    // What the list lacks in rows is added to y, so the lower edge stays put: two rows start at
    // 136.5 and are 102 high, 3.5 rows start at 60 and are 178.5 high, and both end at 238.5.
    if (taskPanel) Common.layoutMgr.register(this, { x: 50, y: TOP + ROW * (MOST - rows) }, 'abs', 'rt', 'lt', taskPanel);
  }
}

export class MainUpLevRender extends MainUpLevRenderUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      // Taken out before the dialog closes, because closing releases the list that this row
      // belongs to.
      const { go } = this.dataSource.data as LevelHint;
      Common.dlgMgr.close(MainUpLevDialog);
      go();
    });
  }

  override draw(): void {
    super.draw();
    // A row may be drawn before it has data; its label is empty then.
    this.__btn.label = (this.dataSource.data as LevelHint | undefined)?.desc ?? '';
  }
}

const ABOVE = 150;

/** Tells where the story begins, over the whole screen. */
export class FirstTaskPanel extends FirstTaskPanelUI {
  protected override onEnable(): void {
    super.onEnable();
    // On a slow line the story has begun before this has come.
    if (Logics.npcLogic.isTalking) return this.callLater(this.destroy);
    arrangeSoon();
    // The screen is arranged once with this panel and once more when it has gone.
    this.whileShown(arrangeSoon);
    Common.layoutMgr.register(this, { x: 0, y: ABOVE }, 'abs', 't', 't');
    // The end of the animation takes the panel away first and only then sends the player on,
    // unless automatic tasks are paused.
    this.ani1.once(Events.complete, this, () => {
      this.destroy();
      if (!Logics.autoTaskLogic.isPaused) Logics.autoTaskLogic.autoFindTaskToDoLowLevel();
    });
    this.ani1.play(0, false);
  }
}
