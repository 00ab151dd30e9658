import type { Actor } from '#game/actors/Actor';
import { NpcMonster } from '#game/actors/NpcMonster';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { serverOf } from '#game/player/serverOf';

/** Whom the player does not want to see: the options, and what follows from them for each actor and his companions. */
export abstract class HideOptions extends LogicBase {
  /** The own role, from the first map on. */
  player: PlayerRole | null = null;

  private _hideMonster = false;
  private _hideOtherPlayer = false;
  private _hideFriends = false;
  private _hideXianmengplayer = false;
  private _hideCounterylayer = false;
  private _hideOtherPet = false;
  /** So many players are in view that one would not find one's own role among their companions. */
  isCrowded = false;
  private _hideOtherXianmeng = false;

  /** Friends, guildmates and who goes with the player may stay. */
  hideManager(hide: boolean, friendsToo = hide): void {
    this._hideOtherPlayer = hide;
    this._hideFriends = friendsToo;
    this.applyHiding();
  }
  hideMonterManager(hide: boolean): void { this._hideMonster = hide; this.applyHiding(); }
  hideSameXianmeng(hide: boolean): void { this._hideXianmengplayer = hide; this.applyHiding(); }
  hideOtherXianmeng(hide: boolean): void { this._hideOtherXianmeng = hide; this.applyHiding(); }
  hideCountery(hide: boolean): void { this._hideCounterylayer = hide; this.applyHiding(); }
  hideOtherPet(hide: boolean): void { this._hideOtherPet = hide; this.applyHiding(); }

  protected get hidesPets(): boolean { return this._hideOtherPet || this.isCrowded; }

  /** An option has changed: looks at everybody anew. */
  protected abstract applyHiding(): void;

  protected _isShowActor(actor: Actor): boolean {
    if (!(actor instanceof PlayerRole) || actor === this.player || Logics.mapLogic.isShowAllMap()) return true;
    const ownGuild = Logics.commonLogic.myxianmengInfo?.id ?? 0;
    const isGuildmate = ownGuild !== 0 && actor.idgang === ownGuild;
    if (this._hideOtherPlayer && (this._hideFriends || !(isGuildmate || isClose(actor.id)))) return false;
    if (isGuildmate ? this._hideXianmengplayer : this._hideOtherXianmeng) return false;
    return !(this._hideCounterylayer && serverOf(actor.id) === serverOf(Common.playerID));
  }

  /** Hidden monsters keep their names and life bars: one still fights them. */
  protected _isNeedHideMesh(actor: Actor): boolean {
    return this._hideMonster && actor instanceof NpcMonster && !Logics.mapLogic.isFightBossMap() && !Logics.mapLogic.isShowAllMap();
  }

  protected _updateFollow(role: PlayerRole, show: boolean): void {
    const shown = show && this._isShowActor(role) && !this._isNeedHideMesh(role);
    for (const follower of role.companions) if (follower) follower.visible = shown;
  }

  protected _updatePet(role: PlayerRole): void {
    const shown = role === this.player || (this._isShowActor(role) && !this._isNeedHideMesh(role) && !this.hidesPets);
    for (const follower of [role.pet, role.godAnim]) if (follower) follower.visible = shown;
  }

  // Where camps meet, nobody brings companions.
  iscannotKerun(): boolean { return this.isWithoutCompanions; }
  iscannotMoShen(): boolean { return this.isWithoutCompanions; }
  iscannotDemonSoul(): boolean { return this.isWithoutCompanions; }
  iscannotBloosKR(): boolean { return this.isWithoutCompanions; }

  private get isWithoutCompanions(): boolean {
    const { mapLogic } = Logics;
    return mapLogic.isinDunmereMap() || mapLogic.isTarnholtMap() || mapLogic.isinCampWarfareMap();
  }
}

const isClose = (id: number): boolean => id in Logics.commonLogic.friendsInfo || Logics.teamLogic.isMate(id);
