import { assign } from '#engine/assign';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { Actor } from './Actor';
import { monstermodle, monstertype, rareanimalstype, skinModel, skinunreal, title } from './actorTables';
import { BloodSuck } from './BloodSuck';
import { DemonSoul } from './DemonSoul';
import { Effect } from './Effect';
import { EnumAction } from './EnumAction';
import { GodAnm } from './GodAnm';
import { Moshen, MOSHEN_SCALE } from './Moshen';
import { Mount } from './Mount';
import { NpcMonster } from './NpcMonster';
import { PlayerRole } from './PlayerRole';
import { Weapon } from './Weapon';
import { Wing } from './Wing';

interface Point3 {
  x: number;
  y: number;
  z: number;
}

/** How a skin's row places it in panels. */
export interface SkinPlace {
  widthui?: number;
  heightui?: number;
  rotationx?: number;
  rotationy?: number;
  rotationz?: number;
  scaleui?: number;
}

/** A row that tells a look: its model, and how it stands in panels. */
export interface ShownLook extends SkinPlace {
  id: number;
  rid3d: number;
}

/** What a code shows, and the figure of the box that it uses. */
const figures = {
  1: '_effect', 2: '_mount', 3: '_weapon', 4: '_wing', 5: '_player', 6: '_monster', 7: '', 8: '_player', 9: '_weapon',
  10: '_moshenSoul', 11: '_demonSoul', 12: '_kerun', 14: '_bloodKR', 16: '_player',
} as const;

/** This soul hangs lower than the others. */
const LOW_SOUL = 107;
/** How large wings are on a back in a panel: spread, they would hide the gear that lies on both sides. */
const WORN_WINGS = 0.65;
/** Demon gods and souls begin their show when they have had time to load. */
const ACTION_MS = 500;

/**
 * Shows one figure in a panel: a mount, wings, a weapon, a fashion, a whole role, a monster, a companion or an effect.
 *
 * Set `scene3D`, a fresh `pos` (it is shifted by what the look needs) and what else differs, then call `updateContent`.
 * Call `dispose` when the panel is hidden.
 */
export class DisplayObject3DBox {
  scene3D: UIScene3D | null = null;
  /** Where the figure stands in the panel's scene. */
  pos: Point3 | null = null;
  /** A screen point instead, when there is no `pos`. */
  point: { x: number; y: number } | null = null;
  /** 0: as the look has it; the same holds for the turns, in degrees. */
  scaleui = 0;
  rotationX = 0;
  rotationY = 0;
  rotationZ = 0;
  /** Weapons and fashions with the effects of their skin. */
  isNeedEffect = false;
  /** Mounts and wings without theirs. */
  isPlain = false;
  isPauseAction = false;
  /** Looks of other tables than `skinunreal`: the row itself. They have no effects. */
  look: ShownLook | undefined;
  /** How it stands, in place of what its row says. */
  own: SkinPlace | undefined;
  /** Of a whole role (8): the looks that shine on it. */
  shining: { fashion?: number; wing?: number; weapon?: number } = {};
  /** The look of the mount under a role; 0: it stands on its feet. */
  mount = 0;
  infoType = 0;
  /** The code shown last. */
  type = 0;

  private acting = -1;
  private _effect: Effect | null = null;
  private _mount: Mount | null = null;
  private _moshenSoul: Moshen | null = null;
  private _demonSoul: DemonSoul | null = null;
  private _kerun: GodAnm | null = null;
  private _bloodKR: BloodSuck | null = null;
  private _wing: Wing | null = null;
  private _player: PlayerRole | null = null;
  private _weapon: Weapon | null = null;
  private _monster: NpcMonster | null = null;

  /**
   * Shows what a code and an id stand for: 1 effect, 2 mount, 3 and 9 weapon, 4 wings, 5 fashion on the own role,
   * 6 monster, 7 title, 8 whole role, 10 demon god, 11 demon soul, 12 god beast, 14 blood beast, 16 the own role as it
   * stands in the world. `play`: a mount makes its entrance.
   */
  updateContent(
    code: number, id: string | number = '', fashion = 0, wing = 0, weapon = 0, profession = Game.player?.profession ?? 1, play = false,
  ): void {
    if (!this.scene3D) return;
    this.type = code;
    this.remove(figures[code as keyof typeof figures] ?? '');
    switch (code) {
      case 1: return this.showEffect(String(id));
      case 2: return this.showMount(Number(id), play);
      case 3:
      case 9: return this.showWeapon(Number(id));
      case 4: return this.showWing(Number(id));
      case 5: return this.showFashion(Number(id));
      case 6: return this.showMonster(Number(id));
      case 7: return this.showEffect(title.row(id)?.rid);
      case 8: return this.showRole(profession, fashion, wing, weapon);
      case 10: return this.showMoshen(Number(id));
      case 11: return this.showDemonSoul(Number(id));
      case 12: return this.showRareBeast(Number(id));
      case 14: return this.showBloodBeast(Number(id));
      case 16: return this.showOwnRole();
    }
  }

  private rowOf(skin: number): ShownLook | undefined {
    const row = this.look ?? skinunreal.row(skin);
    return row && this.own ? { ...row, ...this.own } : row;
  }

  /** The figure in view. */
  get shown(): Actor | null {
    const name = figures[this.type as keyof typeof figures];
    return name ? (this as unknown as Record<string, Actor | null>)[name] : null;
  }

  /** Takes everything off the panel for good. */
  dispose(): void {
    this.remove('');
    this.scene3D = null;
  }

  /** All figures but the one that the next look uses again. */
  private remove(kept: string): void {
    const held = this as unknown as Record<string, Actor | null>;
    for (const name of new Set(Object.values(figures))) {
      const actor = name && name !== kept ? held[name] : null;
      if (!actor) continue;
      this.scene3D?.removeChild3D(actor.mesh);
      actor.destroy();
      held[name] = null;
    }
  }

  // ---- looks ----

  private showEffect(name: string | undefined): void {
    if (!name) return;
    const effect = (this._effect ??= new Effect());
    effect.reload(name);
    if (this.pos) effect.position = this.pos;
    effect.rotationY = this.rotationY;
    effect.scale = this.scaleui || 1;
    this.scene3D!.addChild3D(effect.mesh);
  }

  private showMount(skin: number, play: boolean): void {
    const row = this.rowOf(skin);
    if (!row) return;
    const mount = (this._mount ??= new Mount());
    mount.reload(row.rid3d, null, this.isPlain || this.look ? 0 : skin);
    this.placeSkin(mount, row, 0);
    if (play) mount.playAction(EnumAction.ACTION_APPEAR, true);
  }

  private showWing(skin: number): void {
    const row = this.rowOf(skin);
    if (!row) return;
    const wing = (this._wing ??= new Wing());
    wing.castShadow = false;
    wing.reload(row.rid3d, null, this.isPlain || this.look ? 0 : skin);
    this.placeSkin(wing, row, 90);
  }

  private placeSkin(actor: Actor, row: SkinPlace, upright: number): void {
    this.scene3D!.addChild3D(actor.mesh);
    this.shift(row);
    actor.position = this.place();
    actor.rotation = {
      x: this.rotationX || row.rotationx || 0,
      y: this.rotationY || row.rotationy || 0,
      z: this.rotationZ || row.rotationz || upright,
    };
    actor.scale = this.scaleui || row.scaleui || 1;
  }

  private showFashion(skin: number): void {
    const player = this.role();
    player.resourceId = Logics.storyLogic.player?.resourceId ?? Game.player?.profession ?? 1;
    const row = this.rowOf(skin);
    if (!row) return;
    player.changeWeapon(0);
    player.changeWing(0);
    player.changeClothes(row.rid3d, this.isNeedEffect ? row.id : 0);
    player.load();
    player.scale = this.scaleui || row.scaleui || 1;
    this.shift(row);
    this.stand(player);
  }

  private showWeapon(id: number): void {
    const row = this.rowOf(id);
    const weapon = (this._weapon ??= new Weapon());
    if (row) weapon.reload(row.rid3d, null, this.isNeedEffect && !this.look ? id : 0);
    else weapon.reload(id);
    this.scene3D!.addChild3D(weapon.mesh);
    if (this.pos) {
      if (row) this.shift(row);
      else this.pos.y -= 1;
      weapon.position = this.pos;
    }
    const lean = row ? -30 : 0;
    weapon.rotation = { x: this.rotationX || lean, y: this.rotationY || row?.rotationy || 0, z: this.rotationZ || lean };
    weapon.scale = this.scaleui || (row ? row.scaleui || 1 : 1);
    weapon.playAction(EnumAction.ACTION_IDLE, true);
    weapon.pauseAction = this.isPauseAction;
  }

  private showMonster(id: number): void {
    const row = monstertype.row(id);
    if (!row) return;
    const monster = (this._monster ??= new NpcMonster());
    monster.resourceId = Number(row.rid);
    monster.load();
    monster.typeId = row.id;
    this.scene3D!.addChild3D(monster.mesh);
    if (this.own) this.shift(this.own);
    monster.position = this.place();
    monster.scale = this.scaleui || this.own?.scaleui || row.uiscale || 0;
    monster.rotationX = this.rotationX;
    monster.rotationY = this.rotationY;
  }

  private showRole(profession: number, fashion: number, wing: number, weapon: number): void {
    const player = this.role();
    player.resourceId = profession;
    // The figure may have shown somebody else before: what this one does not wear comes off.
    const { shining } = this;
    player.changeClothes(fashion, shining.fashion);
    player.changeWing(wing, shining.wing);
    player.changeWeapon(weapon, shining.weapon);
    player.load();
    player.scale = this.scaleui || 1;
    this.stand(player);
  }

  private showOwnRole(): void {
    const own = Logics.storyLogic.player;
    if (!own) return;
    const player = this.role();
    player.copyLook(own);
    player.load();
    player.scale = this.scaleui || 1;
    this.stand(player);
  }

  private role(): PlayerRole {
    return (this._player ??= assign(new PlayerRole(), { wingSize: WORN_WINGS }));
  }

  private stand(role: PlayerRole): void {
    role.changeMount(0);
    role.position = this.place();
    role.rotation = { x: this.rotationX, y: this.rotationY, z: this.rotationZ };
    this.scene3D!.addChild3D(role.mesh);
    if (this.mount) role.changeMount(skinModel(this.mount), this.mount);
  }

  private showMoshen(resource: number): void {
    const moshen = (this._moshenSoul ??= new Moshen());
    moshen.resourceId = resource;
    moshen.load();
    this.lean(moshen);
    // The panel may have resized the one before.
    moshen.scale = MOSHEN_SCALE;
    this.actLater();
  }

  private showDemonSoul(resource: number): void {
    const soul = (this._demonSoul ??= new DemonSoul());
    soul.resourceId = resource;
    soul.load();
    if (resource === LOW_SOUL && this.pos) this.pos.y += 1;
    if (this.own) this.shift(this.own);
    this.lean(soul);
    soul.scale = this.scaleui || this.own?.scaleui || 1;
    this.actLater();
  }

  private showRareBeast(id: number): void {
    const row = rareanimalstype.row(id);
    const { scaleui2, movex = 0, movey = 0, uirotation = 0 } = (!this.look && row && monstermodle.row(row.monsterid)) || {};
    if (!this.look && (!row || !monstermodle.row(row.monsterid))) return;
    const beast = (this._kerun ??= new GodAnm());
    beast.reload(this.look?.rid3d ?? id);
    if (this.pos) this.pos = { ...this.pos, x: this.pos.x + movex, y: this.pos.y + movey };
    this.lean(beast);
    beast.rotationY = this.rotationY || uirotation;
    beast.scale = this.scaleui || this.look?.scaleui || scaleui2 || 1;
  }

  private showBloodBeast(resource: number): void {
    const beast = (this._bloodKR ??= new BloodSuck());
    beast.resourceId = resource;
    beast.typeId = this.infoType;
    beast.load();
    this.lean(beast);
    beast.scale = this.scaleui || 1;
  }

  private lean(actor: Actor): void {
    actor.rotationX = this.rotationX;
    actor.position = this.place();
    this.scene3D!.addChild3D(actor.mesh);
  }

  private actLater(): void {
    Common.timMgr.clearTask(this.acting);
    this.acting = Common.timMgr.setTimeout(this, this.act, ACTION_MS);
  }

  /** The panel may show something else by now, or nothing. */
  private act(): void {
    if (this._moshenSoul) this._moshenSoul.playAction(EnumAction.ACTION_APPEAR, true);
    if (this._demonSoul) this._demonSoul.playAction(EnumAction.ACTION_FSTAND);
  }

  // ---- place ----

  /** Looks are hundredths of a unit off the middle; the shift stays in `pos`. */
  private shift(row: SkinPlace): void {
    if (!this.pos) return;
    this.pos.x -= (row.widthui ?? 0) / 100;
    this.pos.y -= (row.heightui ?? 0) / 100;
  }

  private place(): Point3 {
    if (this.pos) return this.pos;
    if (this.point) return Common.screen3D.unprojectXZFromScreen(this.point.x, this.point.y);
    return { x: 0, y: 0, z: 0 };
  }
}
