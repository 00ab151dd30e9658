import { Vector3 } from 'three';
import { assign } from '#engine/assign';
import type { MapItem } from '#game/actors/MapItem';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { yuanbaoEffet } from '#game/map/effects/yuanbaoEffet';
import { StatusType } from '#game/status/StatusType';
import { FlyYuanbao } from '#game/ui/fly/FlyYuanbao';
import { ItemConst } from './ItemConst';
import { ItemStringTable } from './ItemStringTable';
import { itemTypes } from './itemTables';
import { CELLS_TO_PICK, hasRoomFor, isNear, isWanted, nextToPick, takesCell } from './pickRules';
import { SPECIALITEM } from './SPECIALITEM';

/** A full pack is told again after so long. */
const FULL_TOLD_MS = 60_000;
/** What was asked for is not asked for again so soon. */
const ASKED_MS = 2000;
/** What the role has asked for so often in vain it leaves alone. */
const MOST_ASKED = 3;
/** Nodes from which the role reaches what lies on the ground. */
const REACH = 2;
/** So often the role looks about while something of the player's lies there. */
const LOOK_MS = 300;
const FLIGHT_MS = 500;
const FLIGHT_HEIGHT = 6;
const DIAMONDS = '5001';
/** Gains of diamonds rise over the world under this kind. */
const SILVER = 4;
const [COINS_AT_ONCE, MOST_COINS, COIN_FLIGHT_MS, COINS_REST_MS] = [5, 30, 750, 5000];

/** What lies on the ground: which of it is the player's, walking there, and picking it up. */
export class DropItemLogic extends LogicBase {
  /** An automatic round stops after so many. */
  static readonly PICKNUM = 36;

  /** When things were asked for lately, by id. */
  private readonly asked = new Map<number, number>();
  /** How often they were asked for. */
  private readonly times = new Map<number, number>();
  private fullToldAt = -Infinity;
  private looks = -1;
  /** The player has sent the role to pick things up: the last that it went for, by which way, and all before it. */
  private round: { id: number; x: number; y: number; tried: Set<number> } | null = null;
  private coins = 0;
  private coinsTask = -1;

  override onMapChanged(): void {
    this.asked.clear();
    this.times.clear();
    this.round = null;
  }

  // ---- Questions

  /** Whether it may be picked up now: near enough, wanted, and there is room for it. */
  checkItemCanToPick(item: MapItem, range: number, isAuto = true): boolean {
    return isWanted(item, range, isAuto) && hasRoomFor(item);
  }

  checkItemCanToPickInPickRange(item: MapItem, range: number, isAuto = true): boolean {
    return isWanted(item, range, isAuto);
  }

  /** The player's things within the assistant's reach, whether there is room for them or not. */
  allMapItemPickCount(): number {
    return this.own().filter((item) => isWanted(item, Logics.hookLogic.pickRange, false)).length;
  }

  /** Something is left that could be picked up. */
  isAllMapItemPick(): boolean {
    return this.own().some((item) => this.checkItemCanToPick(item, Logics.hookLogic.pickRange, false));
  }

  /** Something of the player's own lies there for want of room. */
  get lacksRoom(): boolean { return this.own().some((item) => !hasRoomFor(item)); }

  /** How many things of the player's own lie there for which his pack has room. */
  get takeable(): number { return this.own().filter((item) => hasRoomFor(item)).length; }

  /** What the server has refused the role takes only where the player sends it there. */
  private own(): MapItem[] {
    return [...Logics.storyLogic.getAllMapItem().values()].filter(({ id, isSelfItem }) => isSelfItem && (this.times.get(id) ?? 0) < MOST_ASKED);
  }

  /** The server has told the player something: where a thing has just been asked for in vain, why. */
  onTip(): void {
    const now = Common.timMgr.serverTime;
    for (const [id, at] of this.asked) if (now - at < ASKED_MS) this.times.set(id, MOST_ASKED);
  }

  /** Something of the player's has come to lie there: he hears at once when his pack is too full for it, unless he reads what a window answers. */
  onSpoils(item: MapItem): void {
    if (this.looks === -1) this.looks = Common.timMgr.setInterval(this, this.look, LOOK_MS);
    const now = Common.timMgr.serverTime;
    if (hasRoomFor(item) || Common.dlgMgr.isOpenDlg() || now - this.fullToldAt < FULL_TOLD_MS) return;
    this.fullToldAt = now;
    hasRoomFor(item, 'tell');
  }

  // ---- Picking up

  /** Picks something up, or walks there first. `range` 0: from wherever the role stands. */
  pickUpMapItem(item: MapItem, range = -1, tell = false): void {
    const refusal = refusalOf(item);
    if (refusal !== undefined) {
      if (tell) Logics.messageLogic.showMouseTips(refusal);
      return;
    }
    const { mapLogic, storyLogic, walkLogic } = Logics;
    if ((range === 0 || isNear(item, REACH)) && !mapLogic.isHuangChengMap()) {
      this.pickUpnow(item.id, range);
      return;
    }
    const { id, nodeX, nodeY, mapX, mapY } = item;
    storyLogic.player?.rangeTrigger(this, this.pickUpnow, REACH, nodeX, nodeY, id);
    walkLogic.runPlayerTo(mapX, mapY);
  }

  /** The player's own press: the role takes it, or what lies nearest, then all else of the player's around until it is sent elsewhere. */
  takeByHand(pressed?: MapItem): void {
    const tried = (!pressed && this.round?.tried) || new Set<number>();
    const item = pressed ?? nearest(this.own().filter((one) => !tried.has(one.id) && this.checkItemCanToPick(one, Logics.hookLogic.pickRange, false)));
    this.round = null;
    if (!item) return;
    this.pickUpMapItem(item, -1, true);
    if (refusalOf(item) !== undefined) return;
    const { lastFindX: x, lastFindY: y } = Logics.walkLogic;
    this.round = { id: item.id, x, y, tried: tried.add(item.id) };
  }

  /** While something of the player's lies there. A role that fights by itself also picks up by itself. */
  private look(): void {
    const { autoFightLogic, hookLogic, mapLogic, statusLogic } = Logics;
    const own = this.own();
    if (!own.length) {
      Common.timMgr.clearTask(this.looks);
      this.looks = -1;
    }
    if (!own.length || autoFightLogic.autoFighting || statusLogic.hasStatus(Game.player.id, StatusType.dead)) this.round = null;
    else if (this.round) this.goOn(this.round);
    // What the role passes it takes along; in the royal city it would have to step up to it.
    else if (hookLogic.hookSet.autoPickUpMask && !mapLogic.isHuangChengMap()) {
      for (const item of own) if (this.checkItemCanToPick(item, REACH, true)) this.pickUpMapItem(item);
    }
  }

  private goOn({ id, x, y }: { id: number; x: number; y: number }): void {
    const { storyLogic: { player }, walkLogic } = Logics;
    if (walkLogic.lastFindX !== x || walkLogic.lastFindY !== y || player?.useMagicId) this.round = null;
    else if (!player?.moving && !this.isAwaited(id)) this.takeByHand();
  }

  /** It was asked for, and still lies there. */
  private isAwaited(id: number): boolean {
    return Logics.storyLogic.getAllMapItem().has(id) && Common.timMgr.serverTime - (this.asked.get(id) ?? -Infinity) < ASKED_MS;
  }

  /**
   * One round. By hand the nearest thing is picked up. An automatic round takes all at once with `range` 0, else it goes for the
   * next; it is true while there is something to go for.
   */
  pickUpAllMapItem(range: number, isAuto = false): boolean {
    const candidates = this.own().filter((item) => this.checkItemCanToPick(item, range, isAuto));
    if (isAuto && range === 0) {
      for (const item of candidates.slice(0, DropItemLogic.PICKNUM + 1)) this.pickUpMapItem(item, 0);
      if (candidates.length > DropItemLogic.PICKNUM) return true;
    } else {
      const item = isAuto ? nextToPick(candidates) : nearest(candidates);
      if (item) this.pickUpMapItem(item, range);
      if (item && isAuto) return true;
    }
    Common.evtMgr.dispatch(ModuleEvent.pickItemEnd);
    return isAuto && candidates.length > 0;
  }

  pickUpnow(id: number, range = -1): void {
    const now = Common.timMgr.serverTime;
    for (const [one, at] of this.asked) if (now - at >= ASKED_MS) this.asked.delete(one);
    if (this.asked.has(id)) return;
    this.asked.set(id, now);
    this.times.set(id, (this.times.get(id) ?? 0) + 1);
    Common.timMgr.setTimeout(this, () => this.pickUp(id), range === 0 ? 100 : 1);
  }

  pickUp(id: number): void {
    const lies = (): MapItem | undefined => Logics.storyLogic.getAllMapItem().get(id);
    const item = lies();
    if (!item) return;
    if (!Logics.hookLogic.hookSet.pickInFullScreen) return this._pickEnd(item);
    Common.timMgr.setTimeout(this, () => {
      // It may have gone meanwhile, and its figure stand for something else.
      const still = lies();
      if (still) this.showMapItemFly(still);
    }, FLIGHT_MS);
  }

  /** Asks the server for it. */
  private _pickEnd(item: MapItem): void {
    const { id, typeId, itemType, amount, isSimulate } = item;
    const { crosspackLogic } = Logics;
    const isMoney = typeId === ItemConst.MONSTERTYPE_ZUANSHI || typeId === ItemConst.MONSTERTYPE_YUANBAO;
    if (isSimulate) crosspackLogic.pickUpSimulateDropItem(id, !isMoney && takesCell(item));
    else {
      if (Game.webParam.isRemoted) crosspackLogic.pickUpSimulateDropItem(id);
      Game.commander.msgAction.pickupMap(id);
    }
    if (itemType >= SPECIALITEM.YBREDPACKETSTART && itemType <= SPECIALITEM.YBREDPACKETEND) Common.evtMgr.dispatch(ModuleEvent.yuanbaomoney_pickUp, itemType);
    if (typeId !== ItemConst.MONSTERTYPE_ZUANSHI) return;
    const scale = Common.GLOBAL_UI_SCALE;
    const [x, y] = isSimulate ? [(Game.viewWidth * 2) / 3, Game.viewHeight / 2 + 40] : [Game.viewWidth - 600, Game.viewHeight - 500];
    Logics.mainScreenLogic.addEffectFontVir(SILVER, `+${amount}`, x / scale, y / scale);
  }

  // ---- What is seen of it

  /** A copy flies to the role while the thing itself is asked for. */
  showMapItemFly(item: MapItem): void {
    const { player } = Logics.storyLogic;
    const figure = item.itemType === ItemConst.MONSTERTYPE_ZUANSHI ? DIAMONDS : itemTypes.row(item.itemType)?.groundicon;
    if (item.mesh && player && figure) {
      const copy = Common.actorManager.requestMapItem(Number(figure));
      assign(copy, { owner: player.id, isFly: true });
      copy.load();
      copy.position = item.position;
      copy.showDropEff = true;
      Common.scene3D.addChild(copy.mesh);
      const over = new Vector3().addVectors(item.position, player.position).multiplyScalar(0.5).setY(FLIGHT_HEIGHT);
      copy.moveStopHandler = () => Common.timMgr.setTimeout(this, () => Common.actorManager.release(copy), FLIGHT_MS);
      copy.flyTo(player.position, FLIGHT_MS, over);
    }
    this._pickEnd(item);
  }

  /** Diamonds burst from a point of the screen and fly into their purse. */
  showZhuanShiFly(x: number, y: number): void {
    if (Logics.mapLogic.changeMaping) return;
    this.showCoins(() => {
      const coin = FlyYuanbao.request();
      coin.sourceUrl = 'img_ggqt1_zs';
      Game.uiSprite.addChild(coin);
      coin.pos(x, y);
      const [targetX, targetY] = [270, 10];
      coin.flyTo(targetX, targetY, (x + targetX) / 2, (y + targetY) / 2, ((targetX - x) ** 2 + (targetY - y) ** 2) / COIN_FLIGHT_MS);
    });
  }

  showyuanbaoFly(x: number, y: number): void {
    this.showCoins(() => {
      const ingot = yuanbaoEffet.request();
      Game.uiSprite.addChild(ingot);
      ingot.pos(x, y);
      ingot.flyTo(156, 10, COIN_FLIGHT_MS);
    });
  }

  private showCoins(startOne: () => void): void {
    if (this.coins >= MOST_COINS) return;
    const timers = Common.timMgr;
    this.coins += COINS_AT_ONCE;
    timers.clearTask(this.coinsTask);
    this.coinsTask = timers.setTimeout(this, () => { this.coins = 0; }, COINS_REST_MS);
    for (let i = 1; i <= COINS_AT_ONCE; i++) timers.setTimeout(this, startOne, 50 * i);
  }
}

/** Why the player cannot have it, or nothing when he can. */
function refusalOf(item: MapItem): string | undefined {
  if (!item.isSelfItem) return ItemStringTable.belongsToOther;
  return takesCell(item) && !Logics.itemLogic.checkPackageCount(CELLS_TO_PICK) && !hasRoomFor(item) ? ItemStringTable.packNeedsRoom : undefined;
}

function nearest(items: readonly MapItem[]): MapItem | undefined {
  const { player } = Logics.storyLogic;
  if (!player) return undefined;
  const away = ({ nodeX, nodeY }: MapItem): number => Math.hypot(nodeX - player.nodeX, nodeY - player.nodeY);
  return items.reduce<MapItem | undefined>((best, item) => (best && away(best) <= away(item) ? best : item), undefined);
}
