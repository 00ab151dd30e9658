/*
 * A panel with two boxes for sounds: HoverSettings does the work, a tick sets the sound of the
 * same index, and the panel is closed when the pointer leaves.
 */
import { Logics } from '#game/Logics';
import { SysSoundViewUI } from '#layouts/systemset/SysSoundViewUI';
import { sounds } from '../switches';
import { HoverSettings } from './HoverSettings';

/** What to hear. */
export class SysSoundView extends SysSoundViewUI {
  private readonly hover = new HoverSettings(
    this,
    [this.__cb1, this.__cb2],
    sounds,
    (index, isTicked) => sounds[index].set(isTicked),
    () => Logics.systemSetLogic.showSelectSoundPanel(false),
  );

  get isFocused(): boolean { return this.hover.isFocused; }
}
