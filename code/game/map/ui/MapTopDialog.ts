/*
 * Wraps a `SmallMapView` in a window and feeds it. While open it stands in
 * `Logics.mapLogic.smallMap`, through which the map, the path and the player's moves can be handed
 * to it. What nobody reports, such as task states, mates and bosses in view, it reads itself twice
 * a second. During a change of map the inner view stays hidden until `onMapChanged`.
 */
import { Events } from '#engine/Events';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { MapAsset } from '#game/map/MapAsset';
import type { MapNode } from '#game/map/MapNode';
import type { SmallMap } from '#game/map/MapTravel';
import { ModuleEvent } from '#game/ModuleEvent';
import { isBossSort } from '#game/story/MonsterSort';
import { MapTopDialogUI } from '#layouts/maptop/MapTopDialogUI';
import { type BossPlace, SmallMapView } from './SmallMapView';

const LOOK_MS = 500;

/** The window of the current map. */
export class MapTopDialog extends MapTopDialogUI implements SmallMap {
  private _smallMapView: SmallMapView | null = null;
  /** Types of the bosses in view. */
  private readonly bosses = new Set<number>();

  /**
   * Made at the first use, so that any of the setters below may be the first to need it.
   */
  get smallMapView(): SmallMapView {
    if (!this._smallMapView) {
      this._smallMapView = new SmallMapView();
      this._smallMapView.pos(22, this.__imgTitlebg.y + this.__imgTitlebg.height + 8);
    }
    return this._smallMapView;
  }

  protected override onAwake(): void {
    super.onAwake();
    this.smallMapView.isCurMap = true;
    this.on(Events.click, this, this.onAnyClick);
  }

  protected override onEnable(): void {
    super.onEnable();
    Logics.mapLogic.smallMap = this;
    this.listen(ModuleEvent.curMapBossInfoChanged, this.onBoss);
    // The next map is shown as soon as it is there.
    this.smallMapView.visible = !Logics.mapLogic.changeMaping;
    // During a change the inner view stays hidden, and `onMapChanged` takes that as the sign to
    // show the new map instead of closing the window.
    if (this.smallMapView.visible) this.showMap();
    this.every(LOOK_MS, this.lookAround);
    this.lookAround();
  }

  private showMap(): void {
    this.smallMapView.visible = true;
    this.mapAssets = Logics.mapLogic.mapAsset;
    const role = Logics.storyLogic.player;
    // Without a role the map still shows, only without position and path.
    if (!role) return;
    this.setPlayerPosition(role.pixelX, role.pixelY);
    this.smallMapView.path = role.wayAhead;
  }

  protected override onDisable(): void {
    // Clears the entry only while it is still its own, so that another small map registered since
    // then keeps its place.
    if (Logics.mapLogic.smallMap === this) Logics.mapLogic.smallMap = null;
    super.onDisable();
  }

  set mapAssets(assets: MapAsset) {
    // Off the stage the assets are dropped; `showMap` fetches them again when the window opens.
    if (!this.onStage) return;
    const view = this.smallMapView;
    if (view.parent !== this) this.addChild(view);
    view.mapAssets = assets;
    view.setMapName(assets.mapId);
  }

  setPlayerPosition(pixelX: number, pixelY: number): void { this.smallMapView.setPlayerPosition(pixelX, pixelY); }
  playerMoving(info: { position: unknown }): void { this.smallMapView.playerMoving(info); }
  playerMoveEnd(): void { this.smallMapView.playerWalkEnd(); }
  onPathFound(path: readonly MapNode[]): void { this.smallMapView.path = path; }
  setMapName(mapId: number): void { this.smallMapView.setMapName(mapId); }
  setTeammatesPos(mates: readonly { mapID: number; posX: number; posY: number }[]): void { this.smallMapView.setTeammatesPos(mates); }

  onMapChanged(): void {
    this.smallMapView.onMapChanged();
    // Opened on the way it was meant for the map that is there now.
    if (this.smallMapView.visible) Common.dlgMgr.close(this);
    else this.showMap();
  }

  private lookAround(): void {
    // Tasks go on while the player looks at the map.
    this.smallMapView.setNPCState(Logics.storyLogic._npcState ?? {});
    this.showMates();
    this.showBosses();
  }

  /** The troop, as far as it is in view. */
  private showMates(): void {
    const { commonLogic, mapLogic, storyLogic } = Logics;
    // The player himself and mates without an actor here yield an empty list, which `flatMap`
    // drops.
    const mates = Object.keys(commonLogic.myTroopInfoMap).flatMap((id) => (Number(id) === Game.player.id ? [] : (storyLogic.getActorById(Number(id)) ?? [])));
    this.setTeammatesPos(mates.map(({ mapX, mapY }) => ({ mapID: mapLogic.mapAsset.mapId, posX: mapX, posY: mapY })));
  }

  /** The same for bosses: where they are, and no longer where they have died. */
  private showBosses(): void {
    // Begins with the types seen last time and strikes out those still alive. With 5 and 7 before
    // and only 7 now, 5 remains and its mark is removed.
    const gone = new Set(this.bosses);
    this.bosses.clear();
    for (const { typeId, aliving, mapX, mapY } of Logics.storyLogic.getAllMonsterInMap().values()) {
      if (!aliving || !isBossSort(monstertype.row(typeId)?.sort ?? 0)) continue;
      this.onBoss(typeId, { alive: true, position: { x: mapX, y: mapY } });
      this.bosses.add(typeId);
      gone.delete(typeId);
    }
    for (const typeId of gone) this.smallMapView.removeBossPos(typeId);
  }

  /**
   * Serves both the event and `showBosses`. Only the latter notes the type in `bosses`, so a boss
   * known from the event alone is not removed by looking around.
   */
  private onBoss(bossType: number, info: BossPlace): void {
    if (info.alive) this.smallMapView.setBossPos(bossType, info);
    else this.smallMapView.removeBossPos(bossType);
  }

  private onAnyClick(): void {
    Logics.driverLogic.leave('hunt', 'hand');
  }
}
