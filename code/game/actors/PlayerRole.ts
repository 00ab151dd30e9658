import type { Object3D, Vector3 } from 'three';
import { EnumActor } from '#core/EnumActor';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { coreOf } from '#game/looks/spirits';
import { ModuleEvent } from '#game/ModuleEvent';
import { WorldEvent } from '#game/WorldEvent';
import { AccompaniedRole, whole } from './AccompaniedRole';
import { ActorParts, type RoleTitle } from './ActorParts';
import { fashiontype, makeovertype, monstertype, skinModel, skinunreal, touxianupstar } from './actorTables';
import { EnumAction } from './EnumAction';
import { isLookedFor } from './isNamedBeside';
import type { Mount, Rider } from './Mount';
import type { ActName } from './names/ActName';
import { PlayerName } from './names/PlayerName';
import type { Weapon } from './Weapon';
import type { Wing } from './Wing';

/** A player stands a little taller than the folk around him. */
export const ROLE_SCALE = 1.1;

/** The player's own name is larger than the others', which are of 14. */
const OWN_NAME = 17;

/** Actions of a rider, and what he would do on foot. */
const onFoot: Readonly<Record<string, string | undefined>> = {
  [EnumAction.ACTION_RRUN]: EnumAction.ACTION_RUN,
  [EnumAction.ACTION_RIDE]: EnumAction.ACTION_STAND,
};

/** Skills that hold the role in their own pose. */
const posing: ReadonlySet<number> = new Set([107, 108]);

/**
 * The figure of a player, in the world or in a panel. It wears wing, weapon and mount and is followed by up to six
 * companions. What it is told to wear is kept, and put on while it has its own model and is really shown.
 */
export class PlayerRole extends AccompaniedRole implements Rider {
  private _sex = 0;
  private _clothesid = 0;
  private _makeOver = false;
  private makeOverId = 0;
  private makeOverKind: number = EnumActor.TYPE_NONE;
  private _curAction = '';
  private loaded = false;
  private riding = false;
  private wasShown = true;
  /** What has fallen of head title and title, by its function. */
  private readonly fallen = new Set<number>();
  /** Guild id. */
  idgang = 0;
  headunreal = 0;
  headframeunreal = 0;
  headbubbleunreal = 0;

  /** How large the wings on its back are. */
  wingSize = 1;
  private _wingRid = 0;
  private _wingTypeId = 0;
  private _weaponRid = 0;
  private _weaponTypeId = 0;
  private _mountRid = 0;
  private _mountTypeId = 0;
  private _addSpeed = 0;
  private _titleEffectId = 0;
  private endTitle: (() => void) | null = null;
  private endFashion: (() => void) | null = null;
  private _bodyEffectId = 0;
  private _abilities_strength = 0;

  private _wing: Wing | null = null;
  private _weapon: Weapon | null = null;
  private _mount: Mount | null = null;
  private _title: RoleTitle | null = null;
  private _touxian: RoleTitle | null = null;

  constructor() {
    super();
    this.linkType = 1;
    this._needRender = true;
    this.scale = ROLE_SCALE;
  }

  get mount(): Mount | null { return this._mount; }
  get weapon(): Weapon | null { return this._weapon; }
  get wing(): Wing | null { return this._wing; }
  get title(): RoleTitle { return (this._title ??= ActorParts.title(this)); }
  get touxian(): RoleTitle { return (this._touxian ??= ActorParts.touxian(this)); }
  get makeOvered(): boolean { return this._makeOver; }

  /** 1 man, 2 woman. */
  get sex(): number { return this._sex || (Number(this.resourceId) % 10 === 2 ? 2 : 1); }

  override get actor2dName(): PlayerName | null { return super.actor2dName as PlayerName | null; }

  override refreshPosbyHeight(): void {
    const plate = this.actor2dName;
    if (plate) plate.isShort = (Logics.storyLogic.isThronged || Boolean(Logics.targetLogic.boss)) && !isLookedFor(this);
    super.refreshPosbyHeight();
  }

  protected override get isNamed(): boolean { return !Logics.targetLogic.boss || isLookedFor(this) || !Logics.targetLogic.isNameBefore(this); }

  protected override makePlate(holder: ActName): PlayerName {
    const plate = new PlayerName(holder, this.id);
    // In a crowd the player finds his role by it.
    if (this.isOwn) plate.fontSize = OWN_NAME;
    return plate;
  }

  protected override get reportsWay(): boolean { return this.isOwn && Logics.storyLogic.player === this; }

  // ---- model ----

  /** A role's model is known by its sex and its clothes. */
  override get getResourceId(): number | string {
    return this._makeOver ? this.makeOverId : 10_000 * this.sex + this._clothesid;
  }

  override get resourceType(): number { return this._makeOver ? this.makeOverKind : EnumActor.TYPE_ROLE; }

  override load(): void {
    this.loaded = true;
    super.load();
  }

  /** Dresses the role: the clothes' model, and the skin whose effects show. A role that stands already changes at once. */
  changeClothes(clothes: number, skin = 0): void {
    const model = whole(clothes);
    const look = whole(skin);
    if (model === this._clothesid && look === this.typeId) return;
    this._clothesid = model;
    this.typeId = look;
    if (this.loaded && !this._makeOver) this.load();
  }

  /** Looks like another role, on foot. */
  copyLook(other: PlayerRole): void {
    this.resourceId = other.resourceId;
    this._sex = other._sex;
    this.changeClothes(other._clothesid, other.typeId);
    this.changeWing(other._wingRid, other._wingTypeId);
    this.changeWeapon(other._weaponRid, other._weaponTypeId);
  }

  /** Turns the role into another figure, or back into itself. */
  makeOver(on: boolean, model = 0, kind: number = EnumActor.TYPE_NPC, scale = ROLE_SCALE): void {
    const becomes = on && model > 0;
    if (becomes === this._makeOver && (!becomes || (model === this.makeOverId && kind === this.makeOverKind))) return;
    this._makeOver = becomes;
    this.makeOverId = becomes ? model : 0;
    this.makeOverKind = becomes ? kind : EnumActor.TYPE_NONE;
    this.scale = becomes ? scale : ROLE_SCALE;
    if (this.loaded) this.load();
  }

  protected override needPreRemove(): void {
    super.needPreRemove();
    this._wing = this.giveBack(this._wing);
    this._weapon = this.giveBack(this._weapon);
    this._mount = this.giveBack(this._mount);
  }

  protected override updateReady(): void {
    super.updateReady();
    if (this.typeId > 0 && !this._makeOver) {
      const row = skinunreal.row(this.typeId);
      if (row) this.playLook({ ...row, effectid: this.ofSex(row.effectid), effectspot: this.ofSex(row.effectspot) });
    }
    if (this._makeOver) {
      const buff = Logics.changeBodyLogic.hasyuanshenBuff(this.id);
      const row = buff === -1 ? undefined : makeovertype.row(10 * coreOf(buff) + 1);
      // A spirit may have taken on another form.
      if (row && monstertype.row(row.shape ?? 0)?.rid === this.makeOverId) {
        this.wear(this.effectPlay.playList(row.effectid, row.effectspot));
        this.scale = row.scale || 1;
      }
    } else if (this._clothesid === 0) {
      this.wear(this.effectPlay.playUntil(this.sex === 1 ? 'b_nan_sz_4_hurt' : 'b_nv_sz_4_hurt', 'hurt'));
    }
    this.wearAll();
  }

  /** Puts on all that it was told to wear. */
  private wearAll(): void {
    this.changeWing(this._wingRid, this._wingTypeId);
    this.changeMount(this._mountRid, this._mountTypeId);
    this.changeWeapon(this._weaponRid, this._weaponTypeId);
    this.updateActor();
    this.changeBodyEffect(this._bodyEffectId, false);
    this.changeTitleEffect(this._titleEffectId);
    this.touxian.updateReady();
    if (this._abilities_strength) this.changeAbilitiesStrength(this._abilities_strength);
    else this.title.updateReady();
  }

  /** Of a list for both sexes, his part or hers; a list without parts is for both. */
  private ofSex(list: string | undefined): string | undefined {
    if (!list?.includes('|')) return list;
    return list.split('|')[this.sex === 1 ? 0 : 1];
  }

  // ---- worn ----

  /** Model 0 takes the wings off. */
  changeWing(model: number, skin = 0): void {
    this._wingRid = whole(model);
    this._wingTypeId = whole(skin);
    if (!this.canShowParts || this._makeOver) return;
    this._wing = this.keep(this._wing, this._wingRid, this._wingTypeId);
    if (this._wing || !this._wingRid) return;
    this._wing = Common.actorManager.requestWing(this._wingRid);
    this._wing.castShadow = this.castShadow;
    this._wing.scale = this.wingSize;
    this._wing.reload(this._wingRid, this, this._wingTypeId);
  }

  /** Model 0 takes the weapon away. */
  changeWeapon(model: number, skin = 0): void {
    this._weaponRid = whole(model);
    this._weaponTypeId = whole(skin);
    if (!this.canShowParts || this._makeOver) return;
    this._weapon = this.keep(this._weapon, this._weaponRid, this._weaponTypeId);
    if (this._weapon || !this._weaponRid) return;
    this._weapon = Common.actorManager.requestWeapon(this._weaponRid);
    this._weapon.castShadow = this.castShadow;
    this._weapon.reload(this._weaponRid, this, this._weaponTypeId);
    this._weapon.scale = this._weapon._scaleNum;
  }

  /** Model 0 dismounts. The speed that the mount adds stays as it was when none is given. */
  changeMount(model: number, skin = 0, addSpeed = -1): void {
    this._mountRid = whole(model);
    this._mountTypeId = whole(skin);
    if (addSpeed !== -1) this._addSpeed = addSpeed;
    this.addSpeed = this._addSpeed;
    if (!this.canShowParts || this._makeOver) return;
    const before = this._mount;
    this._mount = this.keep(before, this._mountRid, this._mountTypeId);
    if (this._mount) return;
    if (before) this.switchTo(this.moving ? EnumAction.ACTION_RUN : EnumAction.ACTION_STAND);
    if (!this._mountRid) return;
    this._mount = Common.actorManager.requestMount(this._mountRid);
    this._mount.castShadow = this.castShadow;
    this._mount.visible = this.realVisible;
    this._mount.reload(this._mountRid, this, this._mountTypeId);
  }

  onUpMountReady(): void {
    this.riding = true;
    this.updateActorMaterial();
    this.applyPosition();
    this.switchTo(this.moving ? EnumAction.ACTION_RUN : EnumAction.ACTION_STAND);
  }

  onDownMountReady(parent: Object3D | null, position: Vector3, rotationY: number): void {
    this.riding = false;
    if (parent) parent.add(this.mesh);
    else this.mesh.removeSelf();
    this.position = position;
    this.rotationY = rotationY;
    this.updateActorMaterial();
  }

  /** The mount under the role, once it carries it. */
  private get carrier(): Mount | null { return this.riding ? this._mount : null; }

  protected override get hasGround(): boolean { return !this.riding; }

  protected override applyVisible(): void {
    super.applyVisible();
    const shown = this.realVisible;
    // The mount stands on the map, not on the role.
    if (this._mount) this._mount.visible = shown;
    const returns = shown && !this.wasShown;
    this.wasShown = shown;
    // What it was told meanwhile was only kept.
    if (returns && this.isReadyOk) this.wearAll();
  }

  // In the saddle the role's own place is the saddle's; the mount stands on the map for both.
  protected override applyPosition(): void {
    const mount = this.carrier;
    if (mount) mount.position = this._lcposV3;
    else super.applyPosition();
  }

  override get rotationY(): number { return this.carrier?.rotationY ?? super.rotationY; }
  override set rotationY(value: number) {
    const mount = this.carrier;
    if (mount) mount.rotationY = value;
    else super.rotationY = value;
  }

  protected override onMoving(): void {
    super.onMoving();
    Logics.storyLogic.changeAllCallerPos(this.id);
    if (this.reportsWay) Logics.execute(WorldEvent.playerMoving, this._lcposV3);
  }

  // ---- effects ----

  /** The head title's star over the head; 0 for none. */
  changeTitleEffect(star: number): void {
    this.removeTitleEffect();
    const level = (this._titleEffectId = whole(star));
    const row = level > 0 ? touxianupstar.row(level) : undefined;
    if (!row || this.titleFall || !this.canShowParts || this._makeOver) return;
    this.endTitle = this.wear(row.effect ? this.effectPlay.playUntil(row.effect, 'head', { x: 0, y: 0.9, z: 0 }) : () => {}, row.effectstreamer);
  }

  /** Head title or title have fallen: until both are back, neither shows. */
  get titleFall(): boolean {
    return this.fallen.size > 0;
  }

  letFall(fun: number, isFallen: boolean): void {
    if (isFallen) this.fallen.add(fun);
    else this.fallen.delete(fun);
    this.changeTitleEffect(this._titleEffectId);
    this.title.updateReady();
  }

  removeTitleEffect(): void {
    this.endTitle?.();
    this.endTitle = null;
    this._titleEffectId = 0;
  }

  /** The effects of the fashion worn. With `check` false they play again though the fashion is the same. */
  changeBodyEffect(fashion: number, check = true): void {
    const id = whole(fashion);
    if (check && id === this._bodyEffectId) return;
    this._bodyEffectId = id;
    this.endFashion?.();
    this.endFashion = null;
    if (!this.canShowParts || this._makeOver) return;
    const his = this.sex === 1;
    // A fashion shows its own effects in place of those of the skin of that number.
    const skin = skinunreal.row(id);
    const spots = (his ? skin?.effectspot1 : skin?.effectspot2)?.split('-') ?? [];
    (his ? skin?.effectid1 : skin?.effectid2)?.split('-').forEach((name, i) => this.effectPlay.remove(name, spots[i] ?? spots[0]));
    const row = id > 0 ? fashiontype.row(id) : undefined;
    if (!row) return;
    const effects = this.effectPlay.playList(his ? row.effectid1 : row.effectid2, his ? row.effectspot1 : row.effectspot2);
    this.endFashion = this.wear(effects, his ? row.effectstreamer1 : row.effectstreamer2);
  }

  changeAbilitiesStrength(value: number): void {
    this._abilities_strength = value;
    const plate = this.actor2dName;
    if (plate) plate.abilitiesStrength = value;
  }

  /** Wears its own looks again after it wore those of the faction's figure. */
  _factionMode(): void {
    const look = Logics.profileLogic.otherPlayerBaseInfo?.[Logics.commonLogic.factionid];
    if (look) {
      const model = (type: number) => skinModel(Math.floor(type / 100));
      if (model(look.wingType)) this.changeWing(this._wingRid, this._wingTypeId);
      if (model(look.godArmType)) this.changeWeapon(this._weaponRid, this._weaponTypeId);
      if (model(look.fashionType)) this.changeBodyEffect(this._bodyEffectId, false);
    }
    Common.evtMgr.dispatch(ModuleEvent.isfactionmode, false, 0);
  }

  // ---- actions ----

  /** In the saddle it sits; on a mount that flies it stands. */
  override actionFilter(action: string): string {
    const mount = this._mount;
    if (!mount?.isReadyOk || !this.riding) return action;
    if (action !== EnumAction.ACTION_STAND && action !== EnumAction.ACTION_RUN) return action;
    if (mount.isFlySword()) return EnumAction.ACTION_STAND;
    return action === EnumAction.ACTION_RUN ? EnumAction.ACTION_RRUN : EnumAction.ACTION_RIDE;
  }

  override switchTo(action: string, direction = -1): void {
    // Only as long as the pose lasts: who goes on after it runs.
    if (this.isPlaySkill4() && this._currentAction?.includes(EnumAction.ACTION_MAGIC)) return;
    if (this._mount) {
      this._mount.switchTo(action, direction);
      if (this.moving) this._mount.matchFeet(this.runSpeed + this.addSpeed);
      super.switchTo(action);
    } else super.switchTo(action, direction);
    const now = this._currentAction ?? '';
    this._curAction = onFoot[now] ?? now;
  }

  /** The action, whether it rides or not. */
  get curAction(): string { return this._curAction; }

  /** A skill holds the role in its own pose: no mounting now. */
  isPlaySkill4(): boolean { return posing.has(this.useMagicId); }

  // ---- life ----

  /** The figure that stands as the city's statue has no life to show. */
  protected override get hidesRed(): boolean {
    return super.hidesRed || (this.isOwn && this.id === Logics.commonLogic.factionid);
  }

  override set castShadow(value: boolean) {
    super.castShadow = value;
    if (this._mount) this._mount.castShadow = value;
  }
  override get castShadow(): boolean { return super.castShadow; }

  override reset(): void {
    this.riding = false;
    this.loaded = false;
    this.fallen.clear();
    this._title?.reset();
    this._touxian?.reset();
    // The next player who gets this figure brings his own looks.
    this._sex = this._clothesid = this.typeId = 0;
    this._makeOver = false;
    this._curAction = '';
    this.idgang = this.headunreal = this.headframeunreal = this.headbubbleunreal = 0;
    this._wingRid = this._weaponRid = this._mountRid = this._titleEffectId = this._bodyEffectId = this._abilities_strength = 0;
    this._addSpeed = 0;
    super.reset();
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this._title?.destroy();
    this._touxian?.destroy();
  }
}
