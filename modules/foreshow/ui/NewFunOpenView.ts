/*
 * Shows the queue of newly opened functions as one card that moves on by itself, by the close
 * button, or once the award is taken. A claim changes nothing here at once: the answer updates the
 * module's mask, `funinfo` calls `fill`, and `newest` then skips the taken entry. When the queue
 * is empty the card removes itself.
 */
import { Button } from '#engine/Button';
import { Ease } from '#engine/Ease';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { functionTable } from '#game/mainscreen/functionTable';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { NewFunOpenViewUI } from '#layouts/foreshow/NewFunOpenViewUI';
import { FunOpenEName } from '../FunOpenEName';
import { funOpenModule, type Preview } from '../FunOpenModule';
import { nameOf, previewPicture, showAward } from './FunOpenRender';

const STAYS_S = 10;
/** While others wait. */
const STAYS_BRIEFLY_S = 4;
const FLIGHT_MS = 1000;
const FLIGHT_SCALE = 1.2;

/** Functions that have just opened, one after the other, each with its award. */
export class NewFunOpenView extends NewFunOpenViewUI {
  private entry: Preview | undefined;

  constructor() {
    super();
    placeReminder(this);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__closeBtn, this.next);
    this.onClick(this.__btnAward, () => { if (this.entry) funOpenModule.claim(this.entry); });
    this.listen(FunOpenEName.funinfo, this.fill);
    this.fill();
  }

  private next(): void {
    funOpenModule.passNewest();
    this.fill();
  }

  private fill(): void {
    const before = this.entry;
    const entry = funOpenModule.newest;
    // `funinfo` also comes for other reasons; leaving early keeps the running countdown. With no
    // entry at all it must go on, so that the card is removed.
    if (entry === before && entry) return;
    // The icon flies only for an award that was taken, not for a card that was closed or timed
    // out.
    if (before && funOpenModule.hasAward(before.id)) move(before.disid!);
    this.entry = entry;
    if (!entry) return void this.removeSelf();
    // With others waiting the card moves on when 6 of the 10 seconds are left, otherwise at 0. The
    // queue's length is read on each call, so a later arrival shortens the stay.
    this.countSeen(STAYS_S, (left) => { if (STAYS_S - left >= (funOpenModule.fresh.length > 1 ? STAYS_BRIEFLY_S : STAYS_S)) this.next(); });
    this.__imgHead.skin = previewPicture(entry);
    this.__labName.text = nameOf(entry);
    showAward(this.__item, entry);
  }
}

/** A copy of a function's icon flies to its button on the main screen, if it has one there. */
function move(funId: number): void {
  // A function with an `ascription` uses that id for both the button and the picture.
  const id = functionTable.row(funId)?.ascription || funId;
  const target = Common.hotSpotManager.getHotSpotTargetById(`distribute_open${id}`)?.target;
  if (!target?.onStage) return;
  const icon = new Button();
  icon.stateNum = 3;
  icon.skin = `activityicon/icon-${id}.png`;
  icon.mouseEnabled = false;
  icon.scale = FLIGHT_SCALE;
  stage.addChild(icon.pos((stage.width - icon.width) / 2, (stage.height - icon.height) / 2));
  const { x, y } = target.localToGlobal({ x: 0, y: 0 });
  // Shrinks from 1.2 to normal size on the way, and the copy is destroyed on arrival.
  Tween.to(icon, { x, y, scaleX: 1, scaleY: 1 }, FLIGHT_MS, Ease.strongOut, () => icon.destroy());
}
