import type { Actor } from '#game/actors/Actor';
import type { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import type { MapAsset } from '#game/map/MapAsset';
import { nodePoint } from '#game/map/nodePoint';

/** Effects farther away than this many scene units are not drawn. */
const VIEW_DISTANCE = 20;
const CHECK_MS = 1000;

/** `typeId` of effects with a rule of their own. */
const OVER_DIALOGS = 2;
const EVERYWHERE = 4;

/** Effects that stand at fixed places of a map. They hang in the scene only while the role is near. */
export class MapBaseEffect {
  protected readonly _allMapEffect: Effect[] = [];
  protected _mapAsset: MapAsset | null = null;
  private _delayId = -1;

  constructor(protected _player: Actor | null) {}

  changeMap(asset: MapAsset): void {
    this.reset();
    this._mapAsset = asset;
    // A role that has come through the air is not near anything yet, and may stand still once it is down.
    Common.timMgr.clearTask(this._delayId);
    this._delayId = -1;
    this.playerMoving();
  }

  reset(): void {
    for (const effect of this._allMapEffect) Common.actorManager.release(effect);
    this._allMapEffect.length = 0;
  }

  addEffectInMap(effect: Effect): void {
    this._allMapEffect.push(effect);
    this._checkEffectViewDistence(effect);
  }

  removeEffectInMap(effect: Effect): void {
    const at = this._allMapEffect.indexOf(effect);
    if (at >= 0) this._allMapEffect.splice(at, 1);
    effect.destroy();
  }

  /** Steps come many a second; the effects are looked at once. */
  playerMoving(): void {
    if (this._delayId === -1) this._delayId = Common.timMgr.setTimeout(this, this.delayCheckDistence, CHECK_MS);
  }

  delayCheckDistence(): void {
    this._delayId = -1;
    for (let i = this._allMapEffect.length - 1; i >= 0; i--) this._checkEffectViewDistence(this._allMapEffect[i]);
  }

  /** Puts an effect of the pools on a node. */
  protected show(name: string, column: number, row: number, type = 0): void {
    const effect = Common.actorManager.requestEffect(name);
    effect.typeId = type;
    effect.reload(name);
    effect.position = nodePoint(column, row);
    this.addEffectInMap(effect);
  }

  private _checkEffectViewDistence(effect: Effect): void {
    const { mesh, typeId } = effect;
    if (!mesh) return;
    if (typeId === OVER_DIALOGS && !mesh.parent) Common.screendlg3D.addChild3D(mesh);
    const isNear = !!this._player && effect.position.distanceTo(this._player.position) < VIEW_DISTANCE;
    if (typeId === EVERYWHERE || isNear) {
      if (!mesh.parent) Common.scene3D.addChild(mesh);
    } else mesh.removeSelf();
  }
}
