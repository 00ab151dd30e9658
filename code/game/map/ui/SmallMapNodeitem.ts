import { Events } from '#engine/Events';
import { Logics } from '#game/Logics';
import { useOrTell } from '#game/mainscreen/useOrTell';
import { AutoTransferButton } from '#game/task/AutoTransferButton';
import { AutoTransferInfo, TransferTarget } from '#game/task/AutoTransferInfo';
import { SmallMapNodeUI } from '#layouts/maptop/SmallMapNodeUI';
import { PathUtils } from '../PathUtils';
import { MapPlaces, type MapPlace } from './mapPlaces';

const CHOSEN = '#f9da5f';
const PLAIN = '#6c7b84';
const BEFORE_NPC = 4;

/** A place in the list beside the small map: a click leads there. */
export class SmallMapNodeitem extends SmallMapNodeUI {
  private readonly fly = this.addChild(new AutoTransferButton(true));

  constructor() {
    super();
    this.fly.pos(168, 1);
    this.on(Events.click, this, this.onGo);
  }

  private get place(): MapPlace { return this.dataSource.data as MapPlace; }

  selected(isChosen: boolean): void {
    this.__txtName.color = isChosen ? CHOSEN : PLAIN;
  }

  override draw(): void {
    super.draw();
    const { name, x, y, mapid, id, dir = 0 } = this.place;
    this.__txtName.text = name;
    const isNpc = this.dataSource.id === MapPlaces.npcs;
    const to = isNpc ? PathUtils.getFaceTowardPoint(x, y, Math.round(dir / 45), BEFORE_NPC) : { x, y };
    const info = new AutoTransferInfo(to.x, to.y);
    info.mapID = mapid;
    info.type = isNpc ? TransferTarget.npc : TransferTarget.task;
    info.data = isNpc ? id : 0;
    this.fly.info = info;
  }

  private onGo(): void {
    const { x, y, mapid, id } = this.place;
    Logics.autoFightLogic.stop();
    if (this.dataSource.id === MapPlaces.npcs) useOrTell(Logics.npcLogic, (npcs) => npcs.mapTalkTo(id));
    else Logics.mapLogic.autoRunToMpos(mapid, x, y);
  }
}
