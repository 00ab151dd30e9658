import { Logics } from '#game/Logics';
import { SysHideViewUI } from '#layouts/systemset/SysHideViewUI';
import { hiding } from '../switches';
import { HoverSettings } from './HoverSettings';

/** Who hides all others hides these too: effects, his own guild, his own server, pets. */
const withPeople = [1, 3, 4, 5];

/** Whom and what to hide. */
export class SysHideView extends SysHideViewUI {
  private readonly hover = new HoverSettings(
    this,
    [this.__cb1, this.__cb2, this.__cb3, this.__cb4, this.__cb5, this.__cb6, this.__cb7],
    hiding,
    (index, isTicked) => {
      for (const one of index === 0 ? [0, ...withPeople] : [index]) hiding[one].set(isTicked);
    },
    () => Logics.systemSetLogic.showSelectHidePanel(false),
  );

  get isFocused(): boolean { return this.hover.isFocused; }
}
