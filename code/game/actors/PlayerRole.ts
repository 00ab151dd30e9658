import type { Object3D, Vector3 } from 'three';
import { EnumActor } from '#core/EnumActor';
import { Common } from '#game/Common';
import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition } from '#game/items/ItemPosition';
import { SystemConst } from '#game/data/SystemConst';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActorParts, type RoleTitle } from './ActorParts';
import type { BloodSuck } from './BloodSuck';
import type { DemonSoul } from './DemonSoul';
import { EnumAction } from './EnumAction';
import type { Follower } from './Follower';
import type { GodAnm } from './GodAnm';
import type { Mount, Rider } from './Mount';
import type { Moshen } from './Moshen';
import type { ActName } from './names/ActName';
import { PlayerName } from './names/PlayerName';
import type { Pet } from './Pet';
import { PlayerBase } from './PlayerBase';
import { demongodskill, fashiontype, magicweapontype, makeovertype, monstertype, rareanimalstype, skinunreal, touxianupstar } from './actorTables';
import type { Weapon } from './Weapon';
import type { Wing } from './Wing';
import type { WuHun } from './WuHun';

/** A player stands a little taller than the folk around him. */
export const ROLE_SCALE = 1.1;

/** Skills that hold the role in their own pose. */
const posing: ReadonlySet<number> = new Set([107, 108]);

/** First of the statuses that turn a role into a primordial spirit. */
const FIRST_SPIRIT_BUFF = 781;

/** How companions are called: owner, name. */
const companionName = (owner: string, name: string): string => (owner ? `${name} của ${owner}` : name);

const whole = (value: number | string | null | undefined): number => Math.trunc(Number(value)) || 0;

/**
 * The figure of a player, in the world or in a panel. It wears wing, weapon and mount and is followed by up to six
 * companions. What it is told to wear is kept, and put on while it has its own model and is really shown.
 */
export class PlayerRole extends PlayerBase implements Rider {
  private _sex = 0;
  private _clothesid = 0;
  private _makeOver = false;
  private makeOverId = 0;
  private makeOverKind: number = EnumActor.TYPE_NONE;
  private _curAction = '';
  private loaded = false;
  private riding = false;
  /** The head title has fallen: neither it nor the title shows. */
  titleFall = false;
  /** Guild id. */
  idgang = 0;
  headunreal = 0;
  headframeunreal = 0;
  headbubbleunreal = 0;

  private _wingRid = 0;
  private _wingTypeId = 0;
  private _weaponRid = 0;
  private _weaponTypeId = 0;
  private _mountRid = 0;
  private _mountTypeId = 0;
  private _addSpeed = 0;
  private _petRid = 0;
  private _demonSoulType = 1;
  private _demonSoulRid = 0;
  private _demonSoulOwner = '';
  private _demonSoulName = '';
  private _demonSoulDegree = 0;
  private _demonSoulColor = 0;
  private _demonVisible = true;
  private _godAnmRid = 0;
  private _godAnmOwner = '';
  private _godAnmName = '';
  private _godAnmDegree = '' as string | number;
  private _godanmVisible = true;
  private _bloodKRType = 0;
  private _bloodKRRid = 0;
  private _bloodKROwner = '';
  private _bloodKRName = '';
  private _bloodKRVisible = true;
  private _moshenid = 0;
  private _moshenName = '';
  private _moshenSkilllev = 0;
  private _wuHunRid = 0;
  private _wuHunName = '';
  private _titleEffectId = 0;
  private _bodyEffectId = 0;
  private _abilities_strength = 0;

  private _wing: Wing | null = null;
  private _weapon: Weapon | null = null;
  private _mount: Mount | null = null;
  private _pet: Pet | null = null;
  private _godAnim: GodAnm | null = null;
  private _moshen: Moshen | null = null;
  private _demonSoul: DemonSoul | null = null;
  private _wuHun: WuHun | null = null;
  private _bloodKR: BloodSuck | null = null;
  private _title: RoleTitle | null = null;
  private _touxian: RoleTitle | null = null;

  constructor() {
    super();
    this.linkType = 1;
    this._needRender = true;
    this.scale = ROLE_SCALE;
  }

  get pet(): Pet | null { return this._pet; }
  get godAnim(): GodAnm | null { return this._godAnim; }
  get moshen(): Moshen | null { return this._moshen; }
  get demonsoul(): DemonSoul | null { return this._demonSoul; }
  get wuHun(): WuHun | null { return this._wuHun; }
  get bloodKR(): BloodSuck | null { return this._bloodKR; }
  get mount(): Mount | null { return this._mount; }
  get weapon(): Weapon | null { return this._weapon; }
  get wing(): Wing | null { return this._wing; }
  get title(): RoleTitle { return (this._title ??= ActorParts.title(this)); }
  get touxian(): RoleTitle { return (this._touxian ??= ActorParts.touxian(this)); }
  get makeOvered(): boolean { return this._makeOver; }

  /** 1 man, 2 woman. */
  get sex(): number { return this._sex || (Number(this.resourceId) % 10 === 2 ? 2 : 1); }

  override get actor2dName(): PlayerName | null { return super.actor2dName as PlayerName | null; }

  protected override makePlate(holder: ActName): PlayerName {
    return new PlayerName(holder, this.id);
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

  /** Turns the role into another figure, or back into itself. */
  makeOver(on: boolean, model = 0, kind: number = EnumActor.TYPE_NPC): void {
    const becomes = on && model > 0;
    if (becomes === this._makeOver && (!becomes || (model === this.makeOverId && kind === this.makeOverKind))) return;
    this._makeOver = becomes;
    this.makeOverId = becomes ? model : 0;
    this.makeOverKind = becomes ? kind : EnumActor.TYPE_NONE;
    if (!becomes) this.scale = ROLE_SCALE;
    if (this.loaded) this.load();
  }

  /** Hung on the old model, or tied to how it stood. Pet, god beast and demon god simply walk on. */
  protected override needPreRemove(): void {
    super.needPreRemove();
    this._wing = this.giveBack(this._wing);
    this._demonSoul = this.giveBack(this._demonSoul);
    this._wuHun = this.giveBack(this._wuHun);
    this._weapon = this.giveBack(this._weapon);
    this._mount = this.giveBack(this._mount);
    this._bloodKR = this.giveBack(this._bloodKR);
  }

  protected _removeActor(): void {
    this.needPreRemove();
    this._pet = this.giveBack(this._pet);
    this._godAnim = this.giveBack(this._godAnim);
    this._moshen = this.giveBack(this._moshen);
  }

  private giveBack(part: Wing | Weapon | Mount | Follower | null): null {
    if (part) Common.actorManager.release(part);
    return null;
  }

  protected override updateReady(): void {
    super.updateReady();
    if (this.typeId > 0 && !this._makeOver) {
      const row = skinunreal.row(this.typeId);
      if (row?.effectspot) this.effectPlay.playList(this.ofSex(row.effectid), this.ofSex(row.effectspot));
      if (row?.effectstreamer) this.effectStreamer.playStreamer(row.effectstreamer);
    }
    if (this._makeOver) {
      const buff = Logics.changeBodyLogic.hasyuanshenBuff(this.id);
      if (buff !== -1) {
        const index = (buff - FIRST_SPIRIT_BUFF) * ItemConst.YUANSHEN_EQUIP + ItemPosition.ITEMPOSITION_YUANSHENEQUIP1_SPE;
        const row = makeovertype.row(10 * index + 1);
        if (!row) return;
        this.effectPlay.playList(row.effectid, row.effectspot);
        this.scale = row.scale || 1;
      }
    } else if (this._clothesid === 0) {
      this.effectPlay.play(this.sex === 1 ? 'b_nan_sz_4_hurt' : 'b_nv_sz_4_hurt', 'hurt');
    }
    if (this._wingRid) this.changeWing(this._wingRid, this._wingTypeId);
    if (this._demonSoulRid) this.applyDemonSoul();
    if (this._mountRid) this.changeMount(this._mountRid, this._mountTypeId);
    if (this._weaponRid) this.changeWeapon(this._weaponRid, this._weaponTypeId);
    if (this._petRid) this.changePet(this._petRid);
    if (this._moshenid) this.changeMoshen(this._moshenid, this._moshenName, this._moshenSkilllev);
    if (this._godAnmRid) this.changeGodAnm(this._godAnmRid, this._godAnmOwner, this._godAnmName, this._godAnmDegree);
    if (this._bodyEffectId) this.changeBodyEffect(this._bodyEffectId, false);
    if (this._titleEffectId) this.changeTitleEffect(this._titleEffectId);
    if (this._bloodKRRid) this.changeBloodKR(this._bloodKRType, this._bloodKRRid, this._bloodKROwner, this._bloodKRName);
    this.touxian.updateReady();
    if (this._abilities_strength) this.changeAbilitiesStrength(this._abilities_strength);
    else this.title.updateReady();
    if (this.moving) this.switchTo(EnumAction.ACTION_RUN);
  }

  /** Of a list for both sexes, his part or hers; a list without parts is for both. */
  private ofSex(list: string | undefined): string | undefined {
    if (!list?.includes('|')) return list;
    return list.split('|')[this.sex === 1 ? 0 : 1];
  }

  // ---- worn ----

  private get canShowParts(): boolean { return this.isReadyOk && this.realVisible; }

  /** Model 0 takes the wings off. */
  changeWing(model: number, skin = 0): void {
    this._wingRid = whole(model);
    this._wingTypeId = whole(skin);
    if (!this.canShowParts || this._makeOver) return;
    if (this._wing) {
      if (this._wing.resourceId === this._wingRid && this._wing.typeId === this._wingTypeId) return;
      this._wing = this.giveBack(this._wing);
    }
    if (!this._wingRid) return;
    this._wing = Common.actorManager.requestWing(this._wingRid);
    this._wing.castShadow = this.castShadow;
    this._wing.reload(this._wingRid, this, this._wingTypeId);
  }

  /** Model 0 takes the weapon away. */
  changeWeapon(model: number, skin = 0): void {
    this._weaponRid = whole(model);
    this._weaponTypeId = whole(skin);
    if (!this.canShowParts || this._makeOver) return;
    if (this._weapon) {
      if (this._weapon.resourceId === this._weaponRid && this._weapon.typeId === this._weaponTypeId) return;
      this._weapon = this.giveBack(this._weapon);
    }
    if (!this._weaponRid) return;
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
    if (this._mount) {
      if (this._mount.resourceId === this._mountRid && this._mount.typeId === this._mountTypeId) return;
      this._mount = this.giveBack(this._mount);
      this.switchTo(this.moving ? EnumAction.ACTION_RUN : EnumAction.ACTION_STAND);
    }
    if (!this._mountRid) return;
    this._mount = Common.actorManager.requestMount(this._mountRid);
    this._mount.castShadow = this.castShadow;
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

  // ---- companions ----

  changePet(model: number): void {
    this._petRid = whole(model);
    if (!this.canShowParts) return;
    if (this._pet) {
      if (this._pet.resourceId === this._petRid) return;
      this._pet = this.giveBack(this._pet);
    }
    if (this._petRid <= 0) return;
    this._pet = Common.actorManager.requestPet(this._petRid);
    this._pet.castShadow = this.castShadow;
    this._pet.reload(this._petRid, this);
  }

  changeGodAnm(model: number, owner = '', name = '', degree: string | number = 1): void {
    this._godAnmRid = whole(model);
    this._godAnmOwner = owner;
    this._godAnmName = name;
    this._godAnmDegree = degree;
    if (!this._godanmVisible || Logics.storyLogic.iscannotKerun()) {
      this._godAnim = this.giveBack(this._godAnim);
      return;
    }
    if (!this.canShowParts) return;
    if (this._godAnim && this._godAnim.resourceId !== this._godAnmRid) this._godAnim = this.giveBack(this._godAnim);
    if (!this._godAnim) {
      if (this._godAnmRid <= 0) return;
      this._godAnim = Common.actorManager.requestGodAnm(this._godAnmRid);
      this._godAnim.castShadow = this.castShadow;
      this._godAnim.scale = monstertype.row(rareanimalstype.row(this._godAnmRid)?.monsterid ?? 0)?.scale || 1;
      this._godAnim.reload(this._godAnmRid, this);
    }
    const plate = this._godAnim.actor2dName;
    if (plate) plate.actorName = companionName(owner, name);
  }

  changeBloodKR(type: number, model: number, owner = '', name = ''): void {
    this._bloodKRType = whole(type);
    this._bloodKRRid = whole(model);
    this._bloodKROwner = owner;
    this._bloodKRName = name;
    if (!this._bloodKRVisible || Logics.storyLogic.iscannotBloosKR()) {
      this._bloodKR = this.giveBack(this._bloodKR);
      return;
    }
    if (!this.canShowParts) return;
    if (this._bloodKR && this._bloodKR.resourceId !== this._bloodKRRid) this._bloodKR = this.giveBack(this._bloodKR);
    if (!this._bloodKR) {
      if (this._bloodKRRid <= 0) return;
      this._bloodKR = Common.actorManager.requestBloodSuck(this._bloodKRRid);
      this._bloodKR.castShadow = this.castShadow;
      this._bloodKR.reload(this._bloodKRType, this._bloodKRRid, this);
    }
    const plate = this._bloodKR.actor2dName;
    if (plate) plate.actorName = companionName(owner, name);
  }

  changeMoshen(model: number, name = '', skillLevel = 0): void {
    this._moshenid = whole(model);
    this._moshenName = name;
    this._moshenSkilllev = skillLevel;
    if (Logics.storyLogic.iscannotMoShen()) {
      this._moshen = this.giveBack(this._moshen);
      return;
    }
    if (!this.canShowParts) return;
    if (this._moshen && this._moshen.resourceId !== this._moshenid) this._moshen = this.giveBack(this._moshen);
    const isNew = !this._moshen;
    if (!this._moshen) {
      if (this._moshenid <= 0) return;
      this._moshen = Common.actorManager.requestMoshen(this._moshenid);
      this._moshen.castShadow = this.castShadow;
      this._moshen.reload(this._moshenid, this);
    }
    const plate = this._moshen.actor2dName;
    if (!plate) return;
    if (isNew) plate.actorName = name;
    const row = demongodskill.row(skillLevel);
    if (row) plate.title = Math.floor(row.needlev / 100);
  }

  changeWuHun(model: number, name = ''): void {
    this._wuHunRid = whole(model);
    this._wuHunName = name;
    if (!this.canShowParts || this._makeOver) return;
    if (this._wuHun && this._wuHun.resourceId !== this._wuHunRid) this._wuHun = this.giveBack(this._wuHun);
    if (!this._wuHun) {
      if (!this._wuHunRid) return;
      this._wuHun = Common.actorManager.requestWuHun(this._wuHunRid);
      this._wuHun.castShadow = this.castShadow;
      this._wuHun.scale = this._wuHunRid >= 1001 && this._wuHunRid <= 6001 ? 2 : 1;
      this._wuHun.reload(this._wuHunRid, this);
    }
    const plate = this._wuHun.actor2dName;
    if (!plate) return;
    plate.fontSize = 14;
    plate.actorName = name;
  }

  changeDemonSoul(type: number, model: number, owner = '', name = '', degree = 0, title = 0, _extra?: unknown): void {
    this._demonSoulType = whole(type);
    this._demonSoulRid = whole(model);
    this._demonSoulOwner = owner;
    this._demonSoulName = name;
    this._demonSoulDegree = degree;
    this._demonSoulColor = Logics.commonLogic.rid3dInfo?.[this._demonSoulRid]?.color ?? 0;
    if (!this._demonVisible || Logics.storyLogic.iscannotDemonSoul()) {
      this._demonSoul = this.giveBack(this._demonSoul);
      return;
    }
    if (!this.canShowParts) return;
    if (this._demonSoul && this._demonSoul.resourceId !== this._demonSoulRid) this._demonSoul = this.giveBack(this._demonSoul);
    if (!this._demonSoul) {
      if (!this._demonSoulRid) return;
      this._demonSoul = Common.actorManager.requestDemonSoul(this._demonSoulRid);
      this._demonSoul.castShadow = this.castShadow;
      this._demonSoul.scale = magicweapontype.row(this._demonSoulRid % 100)?.scale || 1;
      this._demonSoul.reload(this._demonSoulType, this._demonSoulRid, this);
    }
    const plate = this._demonSoul.actor2dName;
    if (!plate) return;
    plate.fontSize = 14;
    plate.actorName = name;
    plate.labelColor = SystemConst.SYSTEM_COLORS_STRING[this._demonSoulColor] ?? SystemConst.SYSTEM_COLORS_STRING[0];
    plate.title = title;
  }

  private applyDemonSoul(): void {
    this.changeDemonSoul(this._demonSoulType, this._demonSoulRid, this._demonSoulOwner, this._demonSoulName, this._demonSoulDegree, this._demonSoulColor);
  }

  /** Shows the companions again as they were last asked for. */
  updateActor(): void {
    this.applyDemonSoul();
    this.changePet(this._petRid);
    this.changeMoshen(this._moshenid, this._moshenName, this._moshenSkilllev);
    this.changeGodAnm(this._godAnmRid, this._godAnmOwner, this._godAnmName, this._godAnmDegree);
    this.changeBloodKR(this._bloodKRType, this._bloodKRRid, this._bloodKROwner, this._bloodKRName);
  }

  /** Whether the god beast may be seen. It comes and goes at once. */
  get godanmVisible(): boolean { return this._godanmVisible; }
  set godanmVisible(value: boolean) {
    if (value === this._godanmVisible) return;
    this._godanmVisible = value;
    this.changeGodAnm(this._godAnmRid, this._godAnmOwner, this._godAnmName, this._godAnmDegree);
  }

  get demonVisible(): boolean { return this._demonVisible; }
  set demonVisible(value: boolean) {
    if (value === this._demonVisible) return;
    this._demonVisible = value;
    this.applyDemonSoul();
  }

  get bloodKRVisible(): boolean { return this._bloodKRVisible; }
  set bloodKRVisible(value: boolean) {
    if (value === this._bloodKRVisible) return;
    this._bloodKRVisible = value;
    this.changeBloodKR(this._bloodKRType, this._bloodKRRid, this._bloodKROwner, this._bloodKRName);
  }

  private get companions(): readonly (Follower | null)[] {
    return [this._pet, this._godAnim, this._moshen, this._demonSoul, this._wuHun, this._bloodKR];
  }

  protected override onMoving(): void {
    super.onMoving();
    this.bringAlong();
    Logics.storyLogic.changeAllCallerPos(this.id);
    if (this.reportsWay) Logics.execute(WorldEvent.playerMoving, this._lcposV3);
  }

  private bringAlong(): void {
    this._pet?.changePosition();
    this._godAnim?.changePosition();
    this._moshen?.changePosition();
    this._demonSoul?.changePosition();
    this._wuHun?.changePosition();
    this._bloodKR?.changePosition();
  }

  override get localPositionX(): number { return super.localPositionX; }
  override set localPositionX(value: number) {
    super.localPositionX = value;
    this.bringAlong();
  }

  override get localPositionZ(): number { return super.localPositionZ; }
  override set localPositionZ(value: number) {
    super.localPositionZ = value;
    this.bringAlong();
  }

  // ---- effects ----

  /** The head title's star over the head; 0 for none. */
  changeTitleEffect(star: number): void {
    const level = whole(star);
    if (level !== this._titleEffectId) this.removeTitleEffect();
    this._titleEffectId = level;
    if (this.titleFall || !this.canShowParts || this._makeOver) return;
    const row = touxianupstar.row(level);
    if (row?.effectstreamer) this.effectStreamer.reset();
    if (level <= 0 || !row) return;
    if (row.effect) this.effectPlay.playAuto(row.effect, 'head', { x: 0, y: 0.9, z: 0 });
    if (row.effectstreamer) this.effectStreamer.playStreamer(row.effectstreamer);
  }

  removeTitleEffect(): void {
    const row = touxianupstar.row(this._titleEffectId);
    if (row?.effect) this.effectPlay.remove(row.effect, 'head');
    if (row?.effectstreamer) this.effectStreamer.reset();
    this._titleEffectId = 0;
  }

  /** The effects of the fashion worn. With `check` false they play again though the fashion is the same. */
  changeBodyEffect(fashion: number, check = true): void {
    const id = whole(fashion);
    if (check && id === this._bodyEffectId) return;
    this._bodyEffectId = id;
    if (!this.canShowParts || this._makeOver) return;
    const his = this.sex === 1;
    const skin = skinunreal.row(id);
    if (skin) {
      const names = (his ? skin.effectid1 : skin.effectid2)?.split('-') ?? [];
      const spots = (his ? skin.effectspot1 : skin.effectspot2)?.split('-') ?? [];
      names.forEach((name, i) => this.effectPlay.remove(name, spots[i] ?? spots[0]));
      if (his ? skin.effectstreamer1 : skin.effectstreamer2) this.effectStreamer.reset();
    }
    const row = id > 0 ? fashiontype.row(id) : undefined;
    if (!row) return;
    this.effectPlay.playList(his ? row.effectid1 : row.effectid2, his ? row.effectspot1 : row.effectspot2);
    const streamer = his ? row.effectstreamer1 : row.effectstreamer2;
    if (streamer) this.effectStreamer.playStreamer(streamer);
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
      const model = (type: number): number => skinunreal.row(Math.floor(type / 100))?.rid3d ?? 0;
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
    if (this.isPlaySkill4()) return;
    if (this._mount) {
      this._mount.switchTo(action, direction);
      if (this.moving) this._mount.matchFeet(this.runSpeed + this.addSpeed);
      super.switchTo(action);
    } else super.switchTo(action, direction);
    const now = this._currentAction ?? '';
    this._curAction = now === EnumAction.ACTION_RRUN ? EnumAction.ACTION_RUN : now === EnumAction.ACTION_RIDE ? EnumAction.ACTION_STAND : now;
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
    for (const one of this.companions) if (one) one.castShadow = value;
    if (this._mount) this._mount.castShadow = value;
  }
  override get castShadow(): boolean { return super.castShadow; }

  override reset(): void {
    this._removeActor();
    this.riding = false;
    this.loaded = false;
    this.titleFall = false;
    this._title?.reset();
    this._touxian?.reset();
    // The next player who gets this figure brings his own looks.
    this._sex = this._clothesid = this.typeId = 0;
    this._makeOver = false;
    this._curAction = '';
    this.idgang = this.headunreal = this.headframeunreal = this.headbubbleunreal = 0;
    this._wingRid = this._weaponRid = this._mountRid = this._petRid = this._demonSoulRid = this._godAnmRid = 0;
    this._bloodKRRid = this._moshenid = this._wuHunRid = this._titleEffectId = this._bodyEffectId = this._abilities_strength = 0;
    this._addSpeed = 0;
    this._demonVisible = this._godanmVisible = this._bloodKRVisible = true;
    super.reset();
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this._title?.destroy();
    this._touxian?.destroy();
  }
}
