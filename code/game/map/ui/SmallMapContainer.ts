/*
 * Draws a map's picture scaled into a given area, lays gates, monsters and NPCs over it, and turns
 * clicks into journeys. Setting `mapAssets` builds the marks when the map is another one, and then
 * `fit` computes the scales on which the marks' positions, clicks and the hover text all depend. A
 * click on the ground or on a mark first sends the role off and then, a frame later, offers the
 * transfer button at that spot. While the pointer is over the picture, a frame loop shows the
 * place beneath it.
 */
import { Button } from '#engine/Button';
import { Events, type PointerEvent } from '#engine/Events';
import { frames } from '#engine/frames';
import { Image } from '#engine/Image';
import type { Picture } from '#engine/Picture';
import { pictures } from '#engine/pictures';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { MapAsset } from '#game/map/MapAsset';
import { MapIdConst } from '#game/map/MapIdConst';
import { MapNode } from '#game/map/MapNode';
import { mapTable } from '#game/map/mapTables';
import { PathUtils } from '#game/map/PathUtils';
import { AutoTransferButton } from '#game/task/AutoTransferButton';
import { AutoTransferInfo, TransferTarget } from '#game/task/AutoTransferInfo';
import { TaskUtils } from '#game/task/TaskUtils';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { ViewBase } from '#game/ui/ViewBase';
import { markAt, type MapMark } from './MapMark';
import { placesOf } from './mapPlaces';
import { placeNames } from './placeNames';
import { SmallMapMonster } from './SmallMapMonster';
import { SmallMapNPC } from './SmallMapNPC';

/** A finger means the nearest place where one can stand, so far from it in stage pixels. */
const FINGER = 40;
const MARK = 26;

/** The picture of a map with its marks. A click on either leads there. */
export class SmallMapContainer extends ViewBase {
  /** It shows the map that the player is on. */
  curMap = false;
  /**
   * The area that the picture may fill at most. Only `fit` reads it, so a change takes effect with
   * the next fit.
   */
  acWidth = 700;
  acHeight = 528;

  private readonly _mapImage = this.addChild(new Image());
  private readonly marks = this.addChild(new ViewBase());
  private readonly _btnAutoTransfer = this.addChild(new AutoTransferButton(true));
  private readonly _npcList: (MapMark<SmallMapNPC>)[] = [];
  private readonly others: MapMark[] = [];
  /**
   * Kept so that NPC marks built later, for another map, start with the states last given.
   */
  private _npcStatues: Readonly<Record<number, number>> = {};
  private mapId = 0;
  private assets: MapAsset | null = null;
  private _fullMapWidth = 0;
  private _fullMapHeight = 0;
  /** Pixels of the picture for one of the map. */
  private pictureScaleX = 1;
  private pictureScaleY = 1;
  private picture: Picture | null = null;
  private hoverX = -1;
  private hoverY = -1;

  constructor() {
    super();
    // The layer lies over the picture; clicks between the marks must reach the picture below.
    this.marks.mouseThrough = true;
    this._mapImage.on(Events.click, this, this._onTouch);
    this._mapImage.on(Events.mouseOver, this, this.startHover);
    this._mapImage.on(Events.mouseOut, this, this.endHover);
  }

  get pictureWidth(): number { return this._mapImage.width; }
  get pictureHeight(): number { return this._mapImage.height; }

  set mapAssets(assets: MapAsset) {
    const row = mapTable.row(assets.mapId);
    this.assets = assets;
    if (!row) return;
    this._fullMapWidth = row.width;
    this._fullMapHeight = row.height;
    this.watch(pictures.get(assets.smallMap));
    this._mapImage.skin = assets.smallMap;
    // The same map set again keeps its marks and is only fitted anew.
    if (assets.mapId !== this.mapId) {
      this.mapId = assets.mapId;
      this.buildMarks();
    }
    // Must follow `buildMarks`, since new marks get their positions here.
    this.fit();
  }

  /** Task marks by NPC; those not named have none. */
  setNPCState(states: Readonly<Record<number, number>>): void {
    this._npcStatues = states;
    let isOther = false;
    for (const npc of this._npcList) {
      const { hasSign } = npc;
      npc.state = states[npc.npcId] ?? 0;
      // Names are laid out again only if a sign has come or gone, not for a change from one sign
      // to another.
      isOther ||= npc.hasSign !== hasSign;
    }
    // Names make room for signs.
    if (isOther) this.placeNames();
  }

  playerWalkEnd(): void {
    this._btnAutoTransfer.visible = false;
  }

  /** Text for a place under the pointer; nothing where nobody can go. */
  getTipsData(_target: Sprite, point: { x: number; y: number }): string {
    const node = this.nodeAt(point);
    const { column, row } = node;
    // Column and row are read out before the node is given back.
    MapNode.release(node);
    return this.assets?.maskData?.isWalkable(column, row) ? `(${column},${row})` : '';
  }

  protected override onDisable(): void {
    super.onDisable();
    // The frame loop and the tip must not outlive the time on stage, even if no `mouseOut` comes.
    this.endHover();
  }

  override destroy(destroyChildren = true): void {
    // Takes the listener off the picture, which would otherwise still call `fit` on a destroyed
    // view.
    this.watch(null);
    super.destroy(destroyChildren);
  }

  // ---- marks ----

  private buildMarks(): void {
    this.marks.removeChildren(true);
    this._npcList.length = 0;
    this.others.length = 0;
    const places = placesOf(this.mapId);
    for (const { x, y } of places.transports) {
      const gate = markAt(new Button('maptop/btn_dt_7.png'), x, y);
      gate.size(MARK, MARK);
      gate.pivotX = gate.pivotY = MARK / 2;
      this.addMark(gate, () => this.goTo(gate));
      this.others.push(gate);
    }
    for (const { id, x, y, isGold } of places.monsters) {
      const camp = markAt(new SmallMapMonster(id, isGold), x, y);
      this.addMark(camp, () => this.goTo(camp));
      this.others.push(camp);
    }
    for (const { id, name, x, y } of places.npcs) {
      const npc = markAt(new SmallMapNPC(id, name), x, y);
      npc.state = this._npcStatues[id] ?? 0;
      this.addMark(npc, () => this.talkTo(npc));
      this._npcList.push(npc);
    }
  }

  private addMark(mark: MapMark, run: () => void): void {
    mark.on(Events.click, this, run);
    this.marks.addChild(mark);
  }

  /** The picture tells its own size when it has come. */
  private watch(picture: Picture | null): void {
    this.picture?.off(Events.change, this, this.fit);
    this.picture = picture;
    // A picture that already has its size needs no listener, because the setter calls `fit`
    // anyway.
    if (picture && !picture.hasSize) picture.on(Events.change, this, this.fit);
  }

  /**
   * The picture stands in its own size. Until it has come it is taken to fill the area in the shape of the map, so that
   * marks and clicks need not wait for it.
   */
  private fit(): void {
    const { picture, acWidth, acHeight, _fullMapWidth: mapWidth, _fullMapHeight: mapHeight } = this;
    const { width, height } = picture?.hasSize ? picture : { width: mapWidth, height: mapHeight };
    const room = Math.min(acWidth / width, acHeight / height);
    const scale = picture?.hasSize ? Math.min(1, room) : room;
    this._mapImage.size(Math.round(width * scale), Math.round(height * scale));
    this.size(this.pictureWidth, this.pictureHeight);
    // Taken from the rounded size, so that marks and clicks agree with what is shown. A picture
    // 700 wide for a map of 7000 gives 0.1, which puts a mark at map pixel 1234 on 123.
    this.pictureScaleX = this.pictureWidth / mapWidth;
    this.pictureScaleY = this.pictureHeight / mapHeight;
    for (const mark of [...this._npcList, ...this.others]) {
      mark.pos(Math.floor(mark.mapNode.pixelX * this.pictureScaleX), Math.floor(mark.mapNode.pixelY * this.pictureScaleY));
    }
    this.placeNames();
    // Tells whoever listens that the size may be another one now.
    this.event(Events.change);
  }

  private placeNames(): void {
    // The boxes that names must keep clear of. A gate at x 100 takes 87 to 113; a monster takes
    // the width of its label's text.
    const taken = this.others.map((mark) => {
      const half = (mark instanceof SmallMapMonster ? mark.__label.textWidth : mark.width) / 2;
      return { left: mark.x - half, top: mark.y - mark.pivotY, right: mark.x + half, bottom: mark.y + MARK / 2 };
    });
    const names = placeNames(this._npcList.map(({ pin }) => pin), this, taken);
    // `names` follows the order of `_npcList`, from which the pins were taken.
    this._npcList.forEach((npc, i) => npc.setName(names[i]));
  }

  // ---- clicks ----

  private nodeAt({ x, y }: { x: number; y: number }): MapNode {
    return MapNode.fromPixel(x / this.pictureScaleX, y / this.pictureScaleY);
  }

  private _onTouch({ stageX, stageY }: PointerEvent): void {
    // On this map only clicks on the ground are ignored; the marks still answer.
    if (this.mapId === MapIdConst.FIRST_MAP) return;
    const point = this.globalToLocal({ x: stageX, y: stageY });
    const node = this.nodeAt(point);
    const beside = this.nodeAt(this.globalToLocal({ x: stageX + FINGER, y: stageY }));
    // `FINGER` turned into columns at the present scale: column 50 under the finger and 56 beside
    // it give a reach of 6. Without touch it is 0.
    const reach = stage.onMobile ? beside.column - node.column : 0;
    const place = PathUtils.nearestFree(this.assets?.maskData ?? null, node.column, node.row, reach);
    // Both nodes are given back before the early return below, so that no way out keeps them.
    for (const one of [node, beside]) MapNode.release(one);
    if (!place) {
      Logics.messageLogic.showSystemTips('Không thể đến điểm mục tiêu');
      return;
    }
    if (this.isTooHigh()) return;
    this.run(place.x, place.y);
    this.offerFlight(new AutoTransferInfo(place.x, place.y, this.mapId, TransferTarget.task), point);
  }

  private goTo(mark: MapMark): void {
    if (this.isTooHigh()) return;
    const { column, row } = mark.mapNode;
    this.run(column, row);
    this.offerFlight(new AutoTransferInfo(column, row, this.mapId, TransferTarget.place), mark);
  }

  private talkTo(npc: MapMark<SmallMapNPC>): void {
    if (this.isTooHigh()) return;
    Logics.driverLogic.take('hand');
    Logics.taskLogic.talkToNPC(npc.npcId);
    this.offerFlight(TaskUtils.createNPCTransInfo(npc.npcId), npc);
  }

  private isTooHigh(): boolean {
    // A map without a row counts as level 0. A level equal to the player's is allowed.
    if ((mapTable.row(this.mapId)?.level ?? 0) <= Game.player.level) return false;
    Logics.messageLogic.showSystemTips('Cấp bản đồ quá cao, không thể tới');
    return true;
  }

  private run(column: number, row: number): void {
    Logics.autoFightLogic.stop();
    Logics.driverLogic.take('hand');
    Logics.mapLogic.autoRunToMpos(this.mapId, column, row);
  }

  /** Shows the button for those who would rather fly, with the next frame: the way found now takes the old one off. */
  private offerFlight(info: AutoTransferInfo, { x, y }: { x: number; y: number }): void {
    frames.once(1, this, this.showButton, info, x, y);
  }

  private showButton(info: AutoTransferInfo, x: number, y: number): void {
    const button = this._btnAutoTransfer;
    // A frame has passed since the click, and the view may no longer be open.
    if (!this.isPopup) return;
    button.info = info;
    // Centres the button on the clicked point or mark.
    button.pos(Math.floor(x - button.width / 2), Math.floor(y - button.height / 2));
    button.visible = true;
    this.addChild(button);
  }

  // ---- the place under the pointer ----

  private startHover(): void {
    // Ends an earlier loop first, so that no two run side by side, and resets the remembered
    // position so that the first frame shows a tip.
    this.endHover();
    Common.timMgr.frameLoop(this, this.hover);
  }

  private endHover(): void {
    Common.timMgr.clearFrame(this, this.hover);
    Common.tipsManager.directClose(CommonTips);
    this.hoverX = this.hoverY = -1;
  }

  private hover(): void {
    const { mouseX, mouseY } = stage;
    // With a resting pointer the tip stays; only a move closes it and builds another.
    if (mouseX === this.hoverX && mouseY === this.hoverY) return;
    this.hoverX = mouseX;
    this.hoverY = mouseY;
    Common.tipsManager.directClose(CommonTips);
    // Without a target it stands beside the pointer.
    Common.tipsManager.directShow(CommonTips, null, this.getTipsData(this, this.globalToLocal({ x: mouseX, y: mouseY })));
  }
}
