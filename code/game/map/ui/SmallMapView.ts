/*
 * Lays out a map's picture and puts the player, his way, team mates and bosses over it, with a
 * list of places at the side. Setting the map's assets stores its full size, hands the assets to
 * the container and builds the list; each of these steps ends in one layout that sets the offsets.
 * All marks go through the same conversion from map pixels to view pixels, which needs those
 * offsets and the picture's size. The player's place and way are kept in map pixels, so they can
 * be drawn again whenever the layout changes.
 */
import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { Graphics } from '#engine/Graphics';
import { Image } from '#engine/Image';
import type { Picture } from '#engine/Picture';
import { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import type { MapAsset } from '#game/map/MapAsset';
import { MapIdConst } from '#game/map/MapIdConst';
import { MapNode } from '#game/map/MapNode';
import { mapTable } from '#game/map/mapTables';
import { TransferResult } from '#game/map/TransferKind';
import { ModuleEvent } from '#game/ModuleEvent';
import { fillTree } from '#game/ui/fillTree';
import { TreeList } from '#game/ui/TreeList';
import { SmallMapViewUI } from '#layouts/maptop/SmallMapViewUI';
import { placesOf } from './mapPlaces';
import { SmallMapContainer } from './SmallMapContainer';
import { SmallMapNodeitem } from './SmallMapNodeitem';
import { SmallMaptreeRender } from './SmallMaptreeRender';

/** The picture's area, and how much lower than its reference corner it stands. */
const EDGE = 6;
const LOWER = 50;
/** Without a list the picture has so much more room. */
const LIST_ROOM = 150;

const PATH_COLOR = '#23CFFD';
const PATH_WIDTH = 3;
const ME = 25;

/** Where a boss of the map is. */
export interface BossPlace {
  alive: boolean;
  /** Map position. */
  position: { x: number; y: number };
}

/** Larger than the mark of the player's camp, which he mostly stands on. */
const BOSS = 30;

/**
 * One boss's mark. It keeps its type while it is off the view, so that the same boss finds it
 * again.
 */
class BossActor extends Button {
  info: BossPlace | null = null;
  bossType = 0;

  constructor() {
    super('maptop/btn_dt_4.png');
    this.size(BOSS, BOSS).mouseEnabled = false;
  }
}

interface Place {
  x: number;
  y: number;
}

/** The map in its window: picture, marks, where the player and his friends are, the way ahead, and a list of places. */
export class SmallMapView extends SmallMapViewUI {
  private readonly _acWidth = 700;
  private readonly _acHeight = 528;
  private _mapAssets: MapAsset | null = null;
  private _fullMapWidth = 0;
  private _fullMapHeight = 0;
  private _offsetX = 0;
  private _offsetY = 0;
  private _mapId = 0;
  /**
   * Key of the title picture; 0 stands for a map without one, and nothing is requested then.
   */
  private _mapRid = 0;
  private isCurrent = false;
  /** The player's place, in pixels of the map. */
  private playerAt: Place = { x: 0, y: 0 };
  /** The way ahead, in pixels of the map. */
  private _path: Place[] = [];
  private readonly _smallMapContainer = this.addChild(new SmallMapContainer());
  private readonly _pathLine = this.addChild(new Sprite());
  private readonly _actor = this.addChild(new Image());
  private readonly _teamMates: Image[] = [];
  private readonly _bossPosis: BossActor[] = [];
  private _treeList: TreeList | null = null;
  private _treeListBg: Image | null = null;

  constructor() {
    super();
    this._pathLine.mouseEnabled = false;
    this._actor.skin = 'maptop/map-smallmap-player.png';
    this._actor.size(ME, ME);
    this._actor.mouseEnabled = false;
    this._actor.visible = false;
    // The picture's size can change after the map was set, and then offsets, player and way have
    // to follow.
    this._smallMapContainer.on(Events.change, this, this.place);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.msgTransferSuccessed, this.onTransfer);
    // Assets set before the view was on stage have built no list yet, so it is made up for here.
    this._setTreeList();
    if (this._mapId) this.showTitle();
  }

  protected override onDisable(): void {
    super.onDisable();
    this.path = [];
    // A hidden mark is left alone by the layout; the next position given for the current map shows
    // it again.
    this._actor.visible = false;
  }

  override destroy(destroyChildren = true): void {
    if (!this.destroyed) {
      // Title and list are let go before the base class destroys the view, and only the first
      // time.
      this.dropTitle();
      this.dropList();
    }
    super.destroy(destroyChildren);
  }

  // ---- the map ----

  /** It shows the map that the player is on. */
  set isCurMap(value: boolean) {
    this.isCurrent = value;
    this._smallMapContainer.curMap = value;
  }

  set mapAssets(assets: MapAsset) {
    this._mapAssets = assets;
    const row = mapTable.row(assets.mapId);
    if (!row) return;
    this._fullMapWidth = row.width;
    this._fullMapHeight = row.height;
    // The layout below reads the picture's size from the container, so the container gets the
    // assets first.
    this._smallMapContainer.mapAssets = assets;
    this.place();
    this._setTreeList();
    // The marks belong to the former map. `splice(0)` empties the array and gives the loop its own
    // copy to destroy.
    for (const boss of this._bossPosis.splice(0)) boss.destroy();
  }

  /** Puts the picture in the middle of its area; all that lies over it goes along. */
  private place(): void {
    // With the list there is room for 700: a picture of 500 x 400 gets the offsets 6 + 100 = 106
    // and 6 + 64 = 70, and stands at y 120. Without the list the room is 850, and x becomes 6 +
    // 175 = 181.
    const { pictureWidth, pictureHeight } = this._smallMapContainer;
    const room = this._acWidth + (this._treeList ? 0 : LIST_ROOM);
    this.__imgFrame.width = room + 2 * EDGE;
    this.__mapName.x = (this.__imgFrame.width - this.__mapName.width) / 2;
    // Without a size only the frame and the name can be placed.
    if (!pictureWidth) return;
    this._offsetX = EDGE + ((room - pictureWidth) >> 1);
    this._offsetY = EDGE + ((this._acHeight - pictureHeight) >> 1);
    this._smallMapContainer.pos(this._offsetX, this._offsetY + LOWER);
    // Before the path is drawn, because the line starts at the player's mark.
    if (this._actor.visible) this.setPlayerPosition(this.playerAt.x, this.playerAt.y);
    this.drawPath();
  }

  /** Where a map pixel shows in this view. */
  private pointOf(pixelX: number, pixelY: number): Place {
    const { pictureWidth, pictureHeight } = this._smallMapContainer;
    // Scales by picture size over full size, then adds the offsets. On a map of 1280 x 640 shown
    // 700 x 350, pixel 640, 320 gives x = 6 + 350 = 356 and y = 95 + 50 + 175 = 320.
    return {
      x: this._offsetX + (pixelX * pictureWidth) / this._fullMapWidth,
      y: this._offsetY + LOWER + (pixelY * pictureHeight) / this._fullMapHeight,
    };
  }

  setMapName(mapId: number): void {
    if (mapId === this._mapId) return;
    // Must come before the key changes, as the former picture is given back by the former key.
    this.dropTitle();
    this._mapId = mapId;
    this._mapRid = mapTable.row(mapId)?.maptitle ?? 0;
    if (this.onStage) this.showTitle();
  }

  private showTitle(): void {
    this.__mapName.visible = this._mapId !== MapIdConst.ZHANMENGBOSS_MAP;
    // `hasTitle` keeps a view that is enabled again from requesting the same picture twice.
    if (!this.__mapName.visible || this.hasTitle || !this._mapRid) return;
    this.hasTitle = true;
    const picture = Common.cacheMgr.getIconTexture(this._mapRid, 'maptitle');
    this.__mapName.skin = picture?.url ?? '';
    // Not at hand yet: the skin stays empty until the loaded picture is announced.
    if (!picture) this.listen(ModuleEvent.item_texture_load_complete, this.onTitle);
  }

  private hasTitle = false;

  /**
   * Other pictures are announced by the same event, so both key and type must match. The key may
   * come as text, hence the conversion.
   */
  private onTitle({ rid, type }: { rid: number | string; type: string }, picture: Picture): void {
    if (Number(rid) === this._mapRid && type === 'maptitle') this.__mapName.skin = picture.url;
  }

  /**
   * Gives the picture back only if it was requested, and just once.
   */
  private dropTitle(): void {
    if (this.hasTitle) Common.cacheMgr.clearIconTexture(this._mapRid, 'maptitle');
    this.hasTitle = false;
  }

  // ---- the list ----

  private _setTreeList(): void {
    // Needs both stage and assets. Enabling the view and setting the assets each call this, so
    // whichever comes second builds the list.
    if (!this.onStage || !this._mapAssets) return;
    this.dropList();
    const { npcs, transports, monsters } = placesOf(this._mapAssets.mapId);
    const groups = [
      { data: { name: 'Nhân vật' }, items: npcs },
      { data: { name: 'Cổng dịch chuyển' }, items: transports },
      { data: { name: 'Quái vật' }, items: monsters },
    ].filter(({ items }) => items.length > 0);
    // Groups without places are gone by now; if none is left there is no panel either, and the
    // picture gets the wider room.
    if (groups.length) {
      const back = this.addChild(new Image());
      back.skin = 'common/img_ggdk_panel.png';
      back.size(226, 540);
      back.pos(720, LOWER);
      const list = this.addChild(new TreeList());
      list.size(215, 510);
      list.pos(727, LOWER + 14);
      list.list.spaceY = 4;
      list.vScrollBarSkin = 'common/img_ggqp_gdt_1.png';
      list.groupRender = SmallMaptreeRender;
      list.itemRender = SmallMapNodeitem;
      list.keepsHeading = true;
      fillTree(list, groups);
      this._treeListBg = back;
      this._treeList = list;
    }
    // Runs with or without a list, since the room for the picture depends on it.
    this.place();
  }

  private dropList(): void {
    this._treeList?.destroy();
    this._treeListBg?.destroy();
    // The layout takes a null list as more room, so the fields must not keep the destroyed ones.
    // Callers lay out afterwards.
    this._treeList = this._treeListBg = null;
  }

  // ---- the player and his way ----

  /** Pixels of the map. */
  setPlayerPosition(pixelX: number, pixelY: number): void {
    // Without a picture size there is no scale to place the mark by.
    if (!this.onStage || !this.isCurrent || !this._smallMapContainer.pictureWidth) return;
    this.playerAt = { x: pixelX, y: pixelY };
    const { x, y } = this.pointOf(pixelX, pixelY);
    // The player's place lies 14 to the right of the mark's left edge and 21 below its top, not in
    // its middle.
    this._actor.pos(Math.floor(x - 14), Math.floor(y - 21));
    this._actor.visible = true;
  }

  playerMoving({ position }: { position: unknown }): void {
    const node = MapNode.from3dPoint(position as { x: number; z: number });
    this.setPlayerPosition(node.pixelX, node.pixelY);
    // The node is given back after each step, so its pixels are used before this and it is not
    // kept.
    MapNode.release(node);
  }

  /** The nodes are lent for the call only. */
  set path(nodes: readonly { pixelX: number; pixelY: number }[]) {
    this._path = nodes.map(({ pixelX, pixelY }) => ({ x: pixelX, y: pixelY }));
    this.drawPath();
  }

  /** Two dashes on each leg. */
  private drawPath(): void {
    const pen = Graphics.of(this._pathLine);
    if (pen.commands.length) pen.clear();
    // A way of fewer than two points leaves the line empty, which is how setting an empty path
    // wipes it.
    if (!this.onStage || !this.isCurrent || this._path.length < 2) return;
    const points = this._path.map(({ x, y }) => this.pointOf(x, y));
    // The line begins at the middle of the mark's lower edge, 12.5 to the right and 25 down from
    // its corner.
    if (this._actor.visible) points[0] = { x: this._actor.x + ME / 2, y: this._actor.y + ME };
    for (let i = 1; i < points.length; i++) {
      const from = points[i - 1];
      const stepX = (points[i].x - from.x) / 4;
      const stepY = (points[i].y - from.y) / 4;
      // A leg from 0 to 40 has steps of 10: dashes run from 0 to 10 and from 20 to 30, and the
      // last quarter stays open before the next leg.
      for (const quarter of [0, 2]) {
        const x = from.x + stepX * quarter;
        const y = from.y + stepY * quarter;
        pen.drawLine(x, y, x + stepX, y + stepY, PATH_COLOR, PATH_WIDTH);
      }
    }
  }

  playerWalkEnd(): void {
    this.path = [];
    this._smallMapContainer.playerWalkEnd();
  }

  onMapChanged(): void {
    this.path = [];
  }

  private onTransfer(_kind: number, result: number): void {
    // A transfer that did not succeed leaves the player on his way, so the line stays.
    if (result === TransferResult.done) this.path = [];
  }

  setNPCState(states: Readonly<Record<number, number>>): void {
    this._smallMapContainer.setNPCState(states);
  }

  // ---- friends and bosses ----

  /** Team mates by map and map position; those on other maps do not show. */
  setTeammatesPos(mates: readonly { mapID: number; posX: number; posY: number }[]): void {
    // Marks are matched to mates by index and used again. A troop that shrinks leaves the surplus
    // ones in the array.
    while (this._teamMates.length < mates.length) {
      const icon = this.addChild(new Image());
      icon.skin = 'maptop/map-smallmap-teammate.png';
      icon.mouseEnabled = false;
      this._teamMates.push(icon);
    }
    this._teamMates.forEach((icon, i) => {
      const mate = mates[i];
      icon.visible = mate?.mapID === this._mapAssets?.mapId;
      if (icon.visible) this.putOn(icon, mate.posX, mate.posY);
    });
  }

  setBossPos(bossType: number, info: BossPlace): void {
    if (!this._mapAssets) return;
    // The boss's own mark comes first, then one that is off the view, and only then a new one. In
    // another order a boss already shown could get a second mark.
    let boss = this._bossPosis.find((mark) => mark.bossType === bossType) ?? this._bossPosis.find((mark) => !mark.parent);
    if (!boss) {
      boss = new BossActor();
      this._bossPosis.push(boss);
    }
    boss.info = info;
    boss.bossType = bossType;
    // The player's own place stays to be seen.
    if (boss.parent !== this) this.addChildAt(boss, this.getChildIndex(this._actor));
    this.putOn(boss, info.position.x, info.position.y);
  }

  removeBossPos(bossType: number): void {
    // Only taken off the view: it stays in the array for the next boss.
    this._bossPosis.find((mark) => mark.bossType === bossType)?.removeSelf();
  }

  /**
   * Puts the icon's middle on the node: a boss mark of 30 x 30 starts 15 left of the point and 15
   * above it. The icon needs its size before this.
   */
  private putOn(icon: Sprite, mapX: number, mapY: number): void {
    const node = MapNode.fromMapXY(mapX, mapY);
    const { x, y } = this.pointOf(node.pixelX, node.pixelY);
    MapNode.release(node);
    icon.pos(Math.floor(x - icon.width / 2), Math.floor(y - icon.height / 2));
  }
}
