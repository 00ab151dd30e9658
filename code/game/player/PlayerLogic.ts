import { numbersFrom } from '#engine/counts';
import { storage } from '#engine/storage';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { StringTable } from '#game/data/StringTable';
import { EEfectFontType } from '#game/floats/EEfectFontType';
import { Game } from '#game/Game';
import { floatGain } from '#game/items/floatGain';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { report } from '#game/main/report';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { onSign } from '#game/net/once';
import { moneyText } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { levels } from './levels';
import type { AttributeChange } from './Player';
import { attributeChange, PlayerAttrib as Key, roleNumbers } from './PlayerAttrib';
import { PlayerLevelAttribute } from './PlayerLevelAttribute';
import { RealName } from './RealName';
import { Tribulation } from './Tribulation';

/** Chat lines of what the player gains and spends. */
const GAINS_CHANNEL = 2012;
/** Money comes in bursts; each kind is announced once for all of a burst. */
const MONEY_DELAY_MS = 200;
const SETTLE_MS = 3000;
const LEVEL_UP_EFFECT = 'b_shengji';
/** The page keeps how strong he was. */
const powerKey = (): string => `power.${Game.player.id}`;

/** A currency of the role, and how a gain of it floats. */
interface Currency {
  field: 'baseemoney' | 'emoney2' | 'tongbao' | 'gangCon' | 'blackDiamond';
  item: number;
  /** The server tells of it only on purpose: even an unchanged amount has its line. */
  always?: true;
  floats?(gain: number): void;
}

const moneyKeys = new Set<number>([Key.ATTRIB_MONEY, Key.ATTRIB_MONEY2, Key.ATTRIB_EMONEY, Key.ATTRIB_EMONEY2]);

/** Turns what the server changes on roles into what the player sees and what other features listen to. */
export class PlayerLogic extends LogicBase {
  readonly playerLevelAttribute = new PlayerLevelAttribute();
  readonly realName = new RealName();
  /** The level that cannot be passed. */
  maxPlayerLev = 0;
  currprof = 0;
  /** When the profession may change again, YYYYMMDDhhmmss. */
  nextSwitcTime = 0;
  hasTwoProf = 0;

  /** The level that everybody knows of. */
  private toldLevel = 0;
  /** The server has been asked to open the second profession since the last login. It may have to refuse. */
  private hasAskedSecond = false;
  private readonly tribulation = new Tribulation();
  private readonly pendingMoney = new Set<string>();
  private moneyTask = -1;
  /** Looks whether a login's records are all there. Until then, and before the login too, nothing counts as gained or lost. */
  private settling = -1;
  private isSettled = false;
  private readonly followed = new Followed<'settling'>();
  /** Attack, defence and life of a level gained, for the next notice of combat power. */
  private levelUpDeltas: number[] = [];
  private valdorPositions: readonly number[] | undefined;

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.player_attribute_change_from_server, this, this.onAttributes);
    Common.evtMgr.listen(ModuleEvent.player_god_anm_change, this, this.showBeast);
  }

  override loginOk(): void {
    Common.timMgr.setTimeout(this, this.keepPresentState, 1);
    Common.timMgr.clearTask(this.settling);
    this.settling = Common.timMgr.setInterval(this, this.settle, SETTLE_MS);
    this.isSettled = false;
    this.followed.changed('settling');
    this.maxPlayerLev = levels.rows().at(-1)?.level ?? 0;
    this.realName.check();
    this.hasAskedSecond = false;
    // The player may have risen while the line was lost.
    const { level } = Game.player;
    if (this.toldLevel && this.toldLevel !== level) this.onLevel(this.toldLevel, level, false);
    this.toldLevel = level;
    // So may his money have changed: he paid in another window, or sold something.
    if (!this._isLoginOk) return;
    roleNumbers.allChanged();
    for (const key of [...moneyKeys, Key.ATTRIB_TONGBAO]) this.announce(key);
  }

  /** The own role's actor in the world; none outside a map. */
  get player(): typeof Logics.storyLogic.player {
    return Logics.storyLogic.player;
  }

  /** The rare beast that the player has chosen walks beside him. */
  private showBeast(beast: number): void {
    Logics.skinLogic.wear('look', 'beast', beast ? { model: beast, skin: 0 } : undefined);
  }

  // ---- Changes of roles

  private onAttributes(roleId: number, changes: readonly AttributeChange[]): void {
    if (roleId === Game.player?.id) this.onOwnChanges(changes);
    else this.onOthersChanges(roleId, changes);
  }

  private onOwnChanges(changes: readonly AttributeChange[]): void {
    const { player } = Game;
    const before = player.oldPlayer;
    const levelBefore = before.level;
    for (let i = changes.length - 1; i >= 0; i--) {
      this.announce(changes[i].key);
      this.react(changes[i].key);
    }
    before.update(player);
    if (changes.some(({ key }) => key === Key.ATTRIB_LEV)) this.onLevel(levelBefore, player.level, changes.length === 1);
  }

  private onOthersChanges(roleId: number, changes: readonly AttributeChange[]): void {
    const { storyLogic } = Logics;
    for (let i = changes.length - 1; i >= 0; i--) {
      const { key, value } = changes[i];
      if (key === Key.ATTRIB_LIFE) storyLogic.updateActorLife(1, roleId, value);
      else if (key === Key.ATTRIB_MAXLIFE) storyLogic.updateActorLife(2, roleId, value);
      else if (key === Key.ATTRIB_LEV) storyLogic.updateActorLevel(roleId, value);
    }
  }

  /** Raises the notification of an attribute. What the player has on the screen needs none: it follows the record itself (`keepDrawn`). */
  private announce(key: number): void {
    const name = attributeChange(key);
    if (!moneyKeys.has(key)) {
      Common.evtMgr.dispatch(name);
      return;
    }
    this.pendingMoney.add(name);
    if (this.moneyTask === -1) this.moneyTask = Common.timMgr.setTimeout(this, this.announceMoney, MONEY_DELAY_MS);
  }

  private announceMoney(): void {
    const names = [...this.pendingMoney];
    this.pendingMoney.clear();
    this.moneyTask = -1;
    for (const name of names) Common.evtMgr.dispatch(name);
  }

  /** What else a change brings: the light of a new level, the line and the flight of a gain, more cells. */
  private react(key: number): void {
    const { itemLogic, systemSetLogic } = Logics;
    const { player } = Game;
    switch (key) {
      case Key.ATTRIB_LEV:
        this.player?.effectPlay.playAuto(LEVEL_UP_EFFECT, 'root');
        break;
      case Key.ATTRIB_LIFE:
        Common.evtMgr.dispatch(ModuleEvent.blood_blood_or_cd_change);
        systemSetLogic.onSelfCurLifeChange();
        break;
      case Key.ATTRIB_EMONEY2:
        this.tellMoney(silver);
        break;
      case Key.ATTRIB_TONGBAO:
        if (this.tellMoney(shells)) Common.evtMgr.dispatch(ModuleEvent.player_tongbao_change, player.tongbao);
        break;
      case Key.ATTRIB_JUNGONG:
        Common.evtMgr.dispatch(ModuleEvent.player_jungong_change, this.tellMoney(merit));
        break;
      case Key.ATTRIB_EMONEY:
      case Key.ATTRIB_PAYAMOUNT:
        if (this.tellMoney(knb)) Common.evtMgr.dispatch(ModuleEvent.player_yuanbao_change, player.baseemoney);
        break;
      case Key.ATTRIB_PACKAGECOUNT:
        itemLogic.onUpdatePackageCount(1);
        break;
      case Key.ATTRIB_STORAGECOUNT:
        itemLogic.onUpdatePackageCount(2);
        break;
      case Key.USERATTRIB_BLACKDIAMOND:
        this.tellMoney(diamonds);
        break;
    }
  }

  /** Writes a gain or loss into the chat log and lets a gain float. */
  private tellMoney({ field, item, always, floats }: Currency): number {
    const { player } = Game;
    const difference = player[field] - player.oldPlayer[field];
    if (difference === 0 && !always) return 0;
    const line = difference > 0 ? StringTable.gained : StringTable.spent;
    Logics.messageLogic.vItemConsumeShow(GAINS_CHANNEL, 0, StringUtils.format(line, moneyText(Math.abs(difference), item)));
    if (difference > 0) floats?.(difference);
    else if (difference < 0) onSign();
    // Told: a second entry of the same list has nothing to add.
    player.oldPlayer[field] = player[field];
    return difference;
  }

  private onLevel(before: number, now: number, alone: boolean): void {
    this.toldLevel = now;
    const [from, to] = [levels.row(before), levels.row(now)];
    if (now > before && from && to) {
      for (const column of ['atk', 'def', 'life'] as const) this.levelUpDeltas.push((to[column] ?? 0) - (from[column] ?? 0));
    }
    Common.evtMgr.dispatch(ModuleEvent.player_attribute_level_change, before, now);
    Common.evtMgr.dispatch(ModuleEvent.commonConditionChange, 1);
    this.playerLevelAttribute.dataChanged();
    if (!alone) return;
    Logics.mainLogic.trackUpLev();
    report('levelUp', Game.player.onLineTime, Logics.mapLogic.mapId, Game.player.posX, Game.player.posY);
  }

  /** What the lines bring at a login is no gain. While a map loads, their records wait. */
  private settle(): void {
    // What features have grown counts when their scripts are there.
    if (Game.server?.paused || !Logics.distributeLogic.hasLoaded || Common.moduleMgr.isLoading()) return;
    Common.timMgr.clearTask(this.settling);
    this.isSettled = true;
    this.followed.changed('settling');
    this.keepPresentState();
    this.rememberPower();
    Common.evtMgr.dispatch(ModuleEvent.player_property_change);
    // Until now conditions have counted what he had last.
    Common.evtMgr.dispatch(ModuleEvent.commonConditionChange, 9);
  }

  /** For his plate. Until all is there that makes him strong it is what he had last, if he has played on this device: nothing is gained by loading. */
  get shownPower(): number | undefined {
    const { fightPower } = Game.player;
    this.followed.read('settling');
    if (this.isSettled) return fightPower;
    const last = Number(storage.get(powerKey()));
    return last ? Math.max(fightPower, last) : undefined;
  }

  private rememberPower(): void { storage.set(powerKey(), String(Math.floor(Game.player.fightPower))); }

  private keepPresentState(): void {
    const { player } = Game;
    const { oldPlayer } = player;
    oldPlayer.update(player);
    oldPlayer.lastAtk = player.atk;
    oldPlayer.lastDef = player.def;
    oldPlayer.lastLife = player.life;
    oldPlayer.lastFightPower = player.fightPower;
  }

  // ---- Combat power and life

  /** Shows the role's new combat power when it has changed by enough to matter. */
  updateCombatPower(): void {
    const { player } = Game;
    const last = player.oldPlayer;
    const before = last.lastFightPower;
    const now = player.fightPower;
    const deltas = this.levelUpDeltas.length
      ? this.levelUpDeltas.slice(0, 3)
      : [player.atk - last.lastAtk, player.def - last.lastDef, player.life - last.lastLife];
    this.levelUpDeltas = [];
    last.lastAtk = player.atk;
    last.lastDef = player.def;
    last.lastLife = player.life;
    last.lastFightPower = now;
    if (!this.isSettled) return;
    this.rememberPower();
    if (isNoticeable(before, now)) Logics.messageLogic.showCombatPower(now, before, deltas);
  }

  /** The role was healed. */
  recoverBlood(gain: number): void {
    if (!this.player) return;
    const { x, y } = Common.mapCamera.projectToScreen(this.player.position);
    Logics.effectFont.show(`+${gain}`, x, y, EEfectFontType.BLESS1, 1);
  }

  /** The next of the six lightning strikes that a breakthrough of the realm must stand. */
  showLeidian(): void {
    this.tribulation.start();
  }

  // ---- Profession

  switchProf(profession: number, nextTime: number, hasTwo: number): void {
    if (profession !== this.currprof) {
      // The first one is no change: the keys are as the player arranged them.
      if (this.currprof) this.rewriteHotkeys();
      this.currprof = profession;
    }
    this.nextSwitcTime = nextTime;
    this.hasTwoProf = hasTwo;
    if (hasTwo === 0 && !this.hasAskedSecond) {
      this.hasAskedSecond = true;
      Game.commander.msgAction.toOpenProf();
    }
    Common.evtMgr.dispatch(ModuleEvent.playerbloodupdate);
    Common.evtMgr.dispatch(ModuleEvent.playerprofessionupdate, profession);
  }

  toSwitchProf(): void {
    Game.commander.msgAction.toOpenProf();
  }

  private rewriteHotkeys(): void {
    const { skillLogic } = Logics;
    skillLogic.PROF_MAIGC.forEach((type, slot) => {
      const learned = skillLogic.skillsLearned[type];
      const row = learned && skillLogic.getSkillInfo(learned).oskill;
      if (row) skillLogic.saveHotkeySkillToServer(row.id, slot);
    });
  }

  // ---- The places of the equipment pages

  get valdorEquipArr(): readonly number[] {
    return (this.valdorPositions ??= [
      ...numbersFrom(P.ITEMPOSITION_PRIMITIVEEQUIPB, P.ITEMPOSITION_PRIMITIVEEQUIPE),
      ...numbersFrom(P.ITEMPOSITION_GODBEASTSTAMPEQUIPB, P.ITEMPOSITION_GODBEASTSTAMPEQUIPE),
    ]);
  }

  /** The eighteen of the attribute page. */
  get palyerEquipArr(): number[] {
    return [
      ...numbersFrom(P.ITEMPOSITION_WRISTBANDS, P.ITEMPOSITION_CLOTH),
      ...numbersFrom(P.ITEMPOSITION_DAILYSPEAREQUIP, P.ITEMPOSITION_STARSHIELDEQUIP),
      ...numbersFrom(P.ITEMPOSITION_RARETREASUREEQUIPB, P.ITEMPOSITION_RARETREASUREEQUIPE),
    ];
  }

  // ---- Identity

  checkIDCard(text: string): boolean {
    return this.realName.isIdCard(text);
  }

  awardReal(): void {
    this.realName.claim();
  }

  removeRealView(): void {
    this.realName.close();
  }
}

/** Small changes come all the time: a rise counts from 0.05 %, a fall from 0.25 %, very strong roles sooner. */
export function isNoticeable(before: number, now: number): boolean {
  if (before === 0 || now === before) return false;
  return now > before ? now - before >= Math.min(0.0005 * before, 500) : before - now >= Math.min(0.0025 * before, 50_000);
}

const knb: Currency = {
  field: 'baseemoney', item: ItemResource.SPECIAL_EMONEY,
  floats(gain) {
    if (!Logics.commonLogic.isShowFlyYuanBao) return;
    if (gain > 20) openShared('FlyYuanbaoDialog', gain);
    else if (gain === 10 || gain === 20) floatGain(ItemResource.SPECIAL_EMONEY, gain);
  },
};
const silver: Currency = {
  field: 'emoney2', item: ItemResource.SPECIAL_EMONEY2,
  floats(gain) {
    if (gain === 2000 && Logics.mapLogic.isInSlayTheDragonMap()) floatGain(ItemResource.SPECIAL_EMONEY2, gain);
    if (gain >= 20_000) openShared('FlyZuanshiDialog', gain);
  },
};
const shells: Currency = {
  field: 'tongbao', item: ItemResource.SPECIAL_TONGBAO,
  floats: (gain) => floatGain(ItemResource.SPECIAL_TONGBAO, gain),
};
const merit: Currency = { field: 'gangCon', item: ItemResource.SPECIAL_JUNGONG, always: true };
const diamonds: Currency = {
  field: 'blackDiamond', item: ItemResource.SPECIAL_BLACKDIAMOND, always: true,
  floats: (gain) => Logics.effectFont.show(`+${gain}`, Game.viewWidth / 2 + 70, Game.viewHeight - 300, EEfectFontType.BLACKDIAMOND, 0),
};
