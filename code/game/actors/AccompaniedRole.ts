/*
 * Fetches companion actors from the actor manager's pools for a role, moves and shades them with
 * it, and hands them back. Each `change…` method first stores the request, then lets `company`
 * decide between keeping, releasing and fetching, and, except for the pet, then fills in the name
 * plate. Because requests outlive the companions, `updateActor` and the `again…` methods can
 * replay them once the role's model stands or a visibility flag flips. Moves and shadow changes
 * are passed on to whichever companions are present. `reset` gives them back and clears the stored
 * ids before the role's own reset runs.
 */
import { Common } from '#game/Common';
import { SystemConst } from '#game/data/SystemConst';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { bloodBeasts } from '#game/looks/bloodBeasts';
import type { Actor } from './Actor';
import { demongodskill, treasures, monstertype, rareanimalstype } from './actorTables';
import type { BloodSuck } from './BloodSuck';
import type { DemonSoul } from './DemonSoul';
import type { Follower } from './Follower';
import type { GodAnm } from './GodAnm';
import type { Moshen } from './Moshen';
import type { Pet } from './Pet';
import { PlayerBase } from './PlayerBase';
import type { WuHun } from './WuHun';

/** How companions are called: owner, name. */
const companionName = (owner: string, name: string): string => (owner ? `${name} của ${owner}` : name);

/** The drinking beast of a level is called like what brings it. */
const drinkerName = (level: number): string => itemTypes.row(bloodBeasts.row(level)?.needitem ?? 0)?.name ?? '';

/** A whole number; nothing counts as 0. */
export const whole = (value: number | string | null | undefined): number => Math.trunc(Number(value)) || 0;

/**
 * A role with up to six companions that walk beside it. What was asked for is kept: the companions come while the role has
 * its own model and is really shown.
 */
export abstract class AccompaniedRole extends PlayerBase {
  /**
   * The last request for each companion, written even while nothing can be fetched. An id of 0
   * asks for none.
   */
  private _petRid = 0;
  private _demonSoulType = 1;
  private _demonSoulRid = 0;
  private _demonSoulOwner = '';
  private _demonSoulName = '';
  private _demonSoulDegree = 0;
  private _demonSoulColor = 0;
  private _demonVisible = true;
  private _demonScale = 0;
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

  /**
   * Held by this role from the fetch until `giveBack`; null while there is none. A released actor
   * may be handed to another role, so no field may go on pointing at it.
   */
  private _pet: Pet | null = null;
  private _godAnim: GodAnm | null = null;
  private _moshen: Moshen | null = null;
  private _demonSoul: DemonSoul | null = null;
  private _wuHun: WuHun | null = null;
  private _bloodKR: BloodSuck | null = null;

  get pet(): Pet | null { return this._pet; }
  get godAnim(): GodAnm | null { return this._godAnim; }
  get moshen(): Moshen | null { return this._moshen; }
  get demonsoul(): DemonSoul | null { return this._demonSoul; }
  get bloodKR(): BloodSuck | null { return this._bloodKR; }

  /**
   * While this is true, `changeWuHun` records its request and leaves the present companion as it
   * is.
   */
  abstract get makeOvered(): boolean;

  /**
   * `isReadyOk` turns false at each `load` and true again once the new model is set up. In
   * between, requests are stored but nothing is fetched.
   */
  protected get canShowParts(): boolean { return this.isReadyOk && this.realVisible; }

  /** Leaves a part to the next who needs one like it. */
  protected giveBack(part: Actor | null): null {
    // The null result lets a caller release the part and clear its field in one assignment.
    if (part) Common.actorManager.release(part);
    return null;
  }

  /** The part that is there, when it looks as it should; any other goes back. */
  protected keep<P extends Actor>(part: P | null, model: number, skin = part?.typeId): P | null {
    // Without `skin` the part's own `typeId` is compared with itself, so the model alone decides.
    // The match is strict: a `resourceId` held as the text '12' does not equal 12, and that part
    // would go back.
    return part?.resourceId === model && part.typeId === skin ? part : this.giveBack(part);
  }

  /** Tied to how the old model stood. Pet, god beast and demon god simply walk on. */
  protected override needPreRemove(): void {
    // `Actor.load` calls this on every load, even when the model stays the same. The stored ids
    // are left alone, which is what lets `updateActor` fetch the demon soul and the `bloodKR`
    // again.
    super.needPreRemove();
    this._demonSoul = this.giveBack(this._demonSoul);
    this._wuHun = this.giveBack(this._wuHun);
    this._bloodKR = this.giveBack(this._bloodKR);
  }

  protected _removeActor(): void {
    this.needPreRemove();
    this._pet = this.giveBack(this._pet);
    this._godAnim = this.giveBack(this._godAnim);
    this._moshen = this.giveBack(this._moshen);
  }

  /**
   * The companion that should walk along: the one that does, or another that `call` fetches and starts. One that may not be
   * seen goes at once; apart from that nothing changes while the role itself is not shown.
   */
  private company<C extends Follower>(now: C | null, model: number, hidden: boolean, call: () => C): C | null {
    // Tested before `canShowParts`, so a flag or a story ban takes the companion away even while
    // the role is loading or unseen.
    if (hidden) return this.giveBack(now);
    if (!this.canShowParts) return now;
    const kept = this.keep(now, model);
    // With id 0, `keep` has already released a companion of another model, and the method ends
    // here without a fetch.
    if (kept || model <= 0) return kept;
    const one = call();
    // The `castShadow` setter reaches the companions present at that moment; one that comes later
    // has to take the role's value here.
    one.castShadow = this.castShadow;
    return one;
  }

  changePet(model: number): void {
    const id = (this._petRid = whole(model));
    this._pet = this.company(this._pet, id, false, () => {
      const pet = Common.actorManager.requestPet(id);
      pet.reload(id, this);
      return pet;
    });
  }

  changeGodAnm(model: number, owner = '', name = '', degree: string | number = 1): void {
    const id = (this._godAnmRid = whole(model));
    this._godAnmOwner = owner;
    this._godAnmName = name;
    this._godAnmDegree = degree;
    this._godAnim = this.company(this._godAnim, id, !this._godanmVisible || Logics.storyLogic.iscannotKerun(), () => {
      const beast = Common.actorManager.requestGodAnm(id);
      // Two lookups: the beast's row names a monster, and that monster's row holds the scale. A
      // missing row or a scale of 0 gives 1.
      beast.scale = monstertype.row(rareanimalstype.row(id)?.monsterid ?? 0)?.scale || 1;
      beast.reload(id, this);
      return beast;
    });
    // Done on every call, not just after a fetch, so a new owner or name shows on a beast that was
    // kept.
    const plate = this._godAnim?.actor2dName;
    if (plate) plate.actorName = companionName(owner, name || rareanimalstype.row(id)?.name || '');
  }

  changeBloodKR(type: number, model: number, owner = '', name = ''): void {
    this._bloodKRType = whole(type);
    const id = (this._bloodKRRid = whole(model));
    this._bloodKROwner = owner;
    this._bloodKRName = name;
    this._bloodKR = this.company(this._bloodKR, id, !this._bloodKRVisible || Logics.storyLogic.iscannotBloosKR(), () => {
      const beast = Common.actorManager.requestBloodSuck(id);
      beast.reload(this._bloodKRType, id, this);
      return beast;
    });
    const plate = this._bloodKR?.actor2dName;
    if (plate) plate.actorName = companionName(owner, name || drinkerName(id));
  }

  changeMoshen(model: number, name = '', skillLevel = 0): void {
    const id = (this._moshenid = whole(model));
    this._moshenName = name;
    this._moshenSkilllev = skillLevel;
    this._moshen = this.company(this._moshen, id, Logics.storyLogic.iscannotMoShen(), () => {
      const god = Common.actorManager.requestMoshen(id);
      god.reload(id, this);
      if (god.actor2dName) god.actor2dName.actorName = name;
      return god;
    });
    const plate = this._moshen?.actor2dName;
    const row = demongodskill.row(skillLevel);
    // Hundreds of the needed level, rounded down: `needlev` 250 gives title 2. Without a row for
    // the skill level the title stays as it was.
    if (plate && row) plate.title = Math.floor(row.needlev / 100);
  }

  changeWuHun(model: number, name = ''): void {
    const id = (this._wuHunRid = whole(model));
    this._wuHunName = name;
    // Must follow the two assignments above, or the request would be lost.
    if (this.makeOvered) return;
    this._wuHun = this.company(this._wuHun, id, false, () => {
      const soul = Common.actorManager.requestWuHun(id);
      // Both ends count: 1001 and 6001 are doubled, 6002 is not.
      soul.scale = id >= 1001 && id <= 6001 ? 2 : 1;
      soul.reload(id, this);
      return soul;
    });
    const plate = this._wuHun?.actor2dName;
    if (!plate) return;
    plate.fontSize = 14;
    plate.actorName = name;
  }

  changeDemonSoul(type: number, model: number, owner = '', name = '', degree = 0, title = 0, _extra?: unknown): void {
    this._demonSoulType = whole(type);
    const id = (this._demonSoulRid = whole(model));
    this._demonSoulOwner = owner;
    this._demonSoulName = name;
    this._demonSoulDegree = degree;
    // The last two digits of the id pick the row: 2305 reads row 5.
    const treasure = treasures.row(id % 100);
    // An entry for the exact id wins over the treasure's row. With `??` a colour of 0 counts as
    // given and stops the search.
    this._demonSoulColor = Logics.commonLogic.rid3dInfo?.[id]?.color ?? treasure?.color ?? 0;
    this._demonSoul = this.company(this._demonSoul, id, !this._demonVisible || Logics.storyLogic.iscannotDemonSoul(), () => {
      const soul = Common.actorManager.requestDemonSoul(id);
      // With `||` a 0 falls through: `_demonScale` 0 and a treasure scale of 1.5 give 1.5.
      soul.scale = this._demonScale || treasure?.scale || 1;
      soul.reload(this._demonSoulType, id, this);
      return soul;
    });
    const plate = this._demonSoul?.actor2dName;
    if (!plate) return;
    plate.fontSize = 14;
    plate.actorName = name || (treasure?.name ?? '');
    // A colour number without an entry in the table falls back to entry 0.
    plate.labelColor = SystemConst.SYSTEM_COLORS_STRING[this._demonSoulColor] ?? SystemConst.SYSTEM_COLORS_STRING[0];
    plate.title = title;
  }

  // As they were last asked for; the plate of the demon soul then has its colour for a title.
  private againDemonSoul(): void {
    this.changeDemonSoul(this._demonSoulType, this._demonSoulRid, this._demonSoulOwner, this._demonSoulName, this._demonSoulDegree, this._demonSoulColor);
  }

  private againGodAnm(): void {
    this.changeGodAnm(this._godAnmRid, this._godAnmOwner, this._godAnmName, this._godAnmDegree);
  }

  private againBloodKR(): void {
    this.changeBloodKR(this._bloodKRType, this._bloodKRRid, this._bloodKROwner, this._bloodKRName);
  }

  private againMoshen(): void {
    this.changeMoshen(this._moshenid, this._moshenName, this._moshenSkilllev);
  }

  /** Shows the companions again. */
  updateActor(): void {
    this.againDemonSoul();
    this.changePet(this._petRid);
    this.againMoshen();
    this.againGodAnm();
    this.againBloodKR();
    // Runs last, so that it meets the companions the calls above have just brought.
    Logics.storyLogic.hidePets(this);
  }

  /** Whether the god beast may be seen. It comes and goes at once. */
  get godanmVisible(): boolean { return this._godanmVisible; }
  set godanmVisible(value: boolean) {
    // An unchanged value stops here and spares the replay. Turning the flag on while the role
    // cannot show parts fetches nothing yet; a later `updateActor` does.
    if (value === this._godanmVisible) return;
    this._godanmVisible = value;
    this.againGodAnm();
  }

  get demonVisible(): boolean { return this._demonVisible; }
  set demonVisible(value: boolean) {
    if (value === this._demonVisible) return;
    this._demonVisible = value;
    this.againDemonSoul();
  }

  /** How large the treasure floats, also one that comes later; 0: as its kind does. */
  get demonScale(): number { return this._demonScale; }
  set demonScale(value: number) {
    this._demonScale = value;
    if (this._demonSoul) this._demonSoul.scale = value;
  }

  get bloodKRVisible(): boolean { return this._bloodKRVisible; }
  set bloodKRVisible(value: boolean) {
    if (value === this._bloodKRVisible) return;
    this._bloodKRVisible = value;
    this.againBloodKR();
  }

  protected override onMoving(): void {
    super.onMoving();
    // After the inherited step, so companions are placed once the role's own move is done.
    this.bringAlong();
  }

  private bringAlong(): void {
    this._pet?.changePosition();
    this._godAnim?.changePosition();
    this._moshen?.changePosition();
    this._demonSoul?.changePosition();
    this._wuHun?.changePosition();
    this._bloodKR?.changePosition();
  }

  /**
   * The getter is repeated because an accessor that defines only a setter would hide the inherited
   * getter, and reads would give undefined.
   */
  override get localPositionX(): number { return super.localPositionX; }
  override set localPositionX(value: number) {
    // The new coordinate has to be stored first, since the companions are repositioned right after
    // it.
    super.localPositionX = value;
    this.bringAlong();
  }

  override get localPositionZ(): number { return super.localPositionZ; }
  override set localPositionZ(value: number) {
    super.localPositionZ = value;
    this.bringAlong();
  }

  override set castShadow(value: boolean) {
    super.castShadow = value;
    for (const one of this.companions) if (one) one.castShadow = value;
  }
  override get castShadow(): boolean { return super.castShadow; }

  /** All that walk beside it; null for those that do not. */
  get companions(): readonly (Follower | null)[] {
    // A new array on each read: a snapshot that does not follow later changes.
    return [this._pet, this._godAnim, this._moshen, this._demonSoul, this._wuHun, this._bloodKR];
  }

  override reset(): void {
    this._removeActor();
    // The next player who gets this figure brings his own companions.
    this._petRid = this._demonSoulRid = this._godAnmRid = this._bloodKRRid = this._moshenid = this._wuHunRid = 0;
    // The fields are written directly; the setters would replay requests in the middle of the
    // reset.
    this._demonVisible = this._godanmVisible = this._bloodKRVisible = true;
    this._demonScale = 0;
    super.reset();
  }
}
