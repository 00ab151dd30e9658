/*
 * Ties a row of boxes to settings of the same order: a tick is passed on with its index, and a
 * change of the settings is written back to the boxes. The view's own events drive it, so whoever
 * makes one has no more to call.
 */
import { assign } from '#engine/assign';
import type { CheckBox } from '#engine/CheckBox';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ViewBase } from '#game/ui/ViewBase';
import type { Setting } from '../switches';

/** Boxes in a panel that opens over its button and goes with the pointer. */
export class HoverSettings {
  /** The pointer is over the panel. */
  isFocused = false;

  constructor(
    view: ViewBase,
    private readonly boxes: readonly CheckBox[],
    private readonly settings: readonly Setting[],
    tick: (index: number, isTicked: number) => void,
    leave: () => void,
  ) {
    boxes.forEach((box, i) => {
      assign(box, { label: settings[i].name, labelSize: 16 });
      box.on(Events.change, this, (isTicked: boolean) => tick(i, Number(isTicked)));
    });
    view.on(Events.mouseOver, this, () => { this.isFocused = true; });
    view.on(Events.mouseOut, this, () => {
      this.isFocused = false;
      leave();
    });
    // Changes are heard while the view is shown, so the boxes are brought up to date first for
    // what changed in between.
    view.on(Events.shown, this, () => {
      Common.evtMgr.listen(ModuleEvent.settingsChange, this, this.update);
      this.update();
    });
    view.on(Events.hidden, this, () => Common.evtMgr.cancel(ModuleEvent.settingsChange, this, this.update));
  }

  update(): void {
    // Settings are numbers: 0 clears the box and any other value ticks it.
    this.boxes.forEach((box, i) => { box.selected = Boolean(this.settings[i].get()); });
  }
}
