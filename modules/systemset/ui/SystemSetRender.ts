/*
 * Draws one setting and writes the player's choice back to it; the setting itself keeps the value.
 */
import { Events } from '#engine/Events';
import { SystemSetRenderUI } from '#layouts/systemset/SystemSetRenderUI';
import type { Setting } from '../switches';

/** A setting: its box, or a button that goes through the choices. */
export class SystemSetRender extends SystemSetRenderUI<Setting> {
  constructor() {
    super();
    // The setting is looked up at the time of the event, so a cell that gets another one needs no
    // new listener.
    this.__checkBox.on(Events.change, this, (isTicked: boolean) => this.dataSource.set(Number(isTicked)));
    this.__btnChoice.on(Events.click, this, () => {
      const { choices = [], get, set } = this.dataSource;
      // After the last choice comes the first: of three, (2 + 1) % 3 is 0.
      set((get() + 1) % choices.length);
    });
  }

  override draw(): void {
    super.draw();
    const { name, choices, get } = this.dataSource;
    this.__lblDesc.text = name;
    this.__checkBox.visible = !choices;
    this.__btnChoice.visible = choices !== undefined;
    if (choices) this.__btnChoice.label = choices[get()];
    else this.__checkBox.selected = Boolean(get());
  }
}
