/*
 * Reminds the player of one look and leads him to it. The name and icon are read once, as it is
 * enabled, so `look` has to be set before that. It removes itself when closed, after its button is
 * pressed, and as soon as an update finds the look owned.
 */
import { skinunreal } from '#game/actors/actorTables';
import { Item } from '#game/items/Item';
import { nameOf } from '#game/looks/ui/LookRender';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { HXActivateTipViewUI } from '#layouts/hxui/HXActivateTipViewUI';
import { HXEName } from '../HXEName';
import { hxModule } from '../HXModule';

/** A look can be activated now: the button leads to it. */
export class HXActivateTipView extends HXActivateTipViewUI {
  look = 0;

  constructor() {
    super();
    placeReminder(this);
  }

  protected override onEnable(): void {
    super.onEnable();
    const row = skinunreal.row(this.look);
    this.__name.innerHTML = nameOf(row);
    if (row?.suiticon) this.__icon.showItem(Item.fromTypeId(row.suiticon, 1));
    // Ownership is looked up afresh at the event, so a look activated elsewhere ends the reminder
    // too.
    this.listen(HXEName.updataUI, () => { if (hxModule.looks.own(this.look)) this.removeSelf(); });
    this.onClick(this.__close, () => this.removeSelf());
    this.onClick(this.__btn, () => {
      hxModule.open(this.look);
      this.removeSelf();
    });
  }
}
