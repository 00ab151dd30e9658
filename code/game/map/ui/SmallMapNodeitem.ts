/*
 * Shows one place in the list beside the small map, with a transfer button next to its name.
 * Drawing takes the place from the row's data and gives the button its target; a click ends the
 * automatic fight, takes over the steering and sets out for the person or the node.
 */
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Logics } from '#game/Logics';
import { AutoTransferButton } from '#game/task/AutoTransferButton';
import { AutoTransferInfo, TransferTarget } from '#game/task/AutoTransferInfo';
import { TaskUtils } from '#game/task/TaskUtils';
import { SmallMapNodeUI } from '#layouts/maptop/SmallMapNodeUI';
import { type MapPlace } from './mapPlaces';

const CHOSEN = '#f9da5f';
/** Bright enough to be read on the panel. */
const PLAIN = '#d8ccb4';
/** A row for a thumb. */
const PHONE_ROW = 56;

/** A place in the list beside the small map: a click leads there. */
export class SmallMapNodeitem extends SmallMapNodeUI {
  private readonly fly = this.addChild(new AutoTransferButton(true));

  constructor() {
    super();
    // Half of what the row lacks: a row 30 high gets 13 above and 13 below, which makes 56.
    const lower = stage.onMobile ? (PHONE_ROW - this.height) / 2 : 0;
    this.height = this.__bg.height = this.height + 2 * lower;
    this.__txtName.y += lower;
    this.fly.pos(168, 1 + lower);
    this.on(Events.click, this, this.onGo);
  }

  private get place(): MapPlace { return this.dataSource.data as MapPlace; }

  selected(isChosen: boolean): void {
    this.__txtName.color = isChosen ? CHOSEN : PLAIN;
  }

  override draw(): void {
    super.draw();
    const { name, x, y, mapid, id, isNpc } = this.place;
    this.__txtName.text = name;
    this.fly.info = isNpc ? TaskUtils.createNPCTransInfo(id) : new AutoTransferInfo(x, y, mapid, TransferTarget.task);
  }

  private onGo(): void {
    const { id, isNpc } = this.place;
    // The target comes from the button, so a row must have been drawn before it is clicked.
    const { mapID, nodeX, nodeY } = this.fly.info!;
    Logics.autoFightLogic.stop();
    Logics.driverLogic.take('hand');
    if (isNpc) Logics.npcLogic.mapTalkTo(id);
    else Logics.mapLogic.autoRunToMpos(mapID, nodeX, nodeY);
  }
}
