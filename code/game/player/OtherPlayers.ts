import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import type { EquipPartInfo } from '#game/items/EquipPartInfo';
import type { Places } from '#game/items/EquipLine';
import { gemTypes } from '#game/items/gemPlaces';
import { type GemInfo, Item } from '#game/items/Item';
import { ItemEquipContainer } from '#game/items/ItemEquipContainer';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { itemTypes } from '#game/items/itemTables';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { EquipPartInfoOther } from '#game/net/EquipPartInfoOther';
import {
  type OtherBaseInfoAction,
  otherEquipInfo,
  type OtherEquips,
  otherGems,
  type OtherJinShenEquips,
  type OtherLooks,
  OtherPlayerAct as Act,
  type OtherPlays,
  otherRings,
} from '#game/net/OtherRecords';
import type { ValueOf } from '#game/net/record';
import type { XByteArray } from '#game/net/XByteArray';

/** So many players are remembered: those asked about last. */
const REMEMBERED = 12;

type Lines = Omit<ValueOf<typeof otherEquipInfo>, 'activations'> & {
  /** The awakening of body gear, by the kind of its place. */
  godEquipActivation: Record<number, { comboType: number; flag: number; attr: number } | undefined>;
};

/** Another player's rare beasts, by their numbers, and the one that walks beside him (0 for none). */
interface OtherBeasts {
  unRealType: number;
  usPelletNum: number;
  kerunPower: number;
  info: Record<number, { star: number; degree: number; skilllev: number }>;
}

/** Another player's magic treasures, by their kinds, and the one that floats beside him. */
interface OtherTreasures {
  unRealType: number;
  step: number;
  pelletnum: number;
  info: Record<number, { type: number; step: number; star: number; skillLevels: readonly number[] }>;
}

/** By place: `info[position]`. */
interface ByPlace<T> {
  info: Record<number, T>;
}

interface Known {
  /** Positions asked for, whose pieces have not been told yet. */
  asked: { first: number; last: number }[];
  parts: ByPlace<EquipPartInfo>;
  lines?: Lines;
  /** Stars of the golden bodies' places. */
  bodies?: ByPlace<number>;
  /** The divine ring's parts. */
  rings?: ByPlace<{ star: number; castLev: number }>;
  /** What each line of a place has grown. */
  plays?: ByPlace<OtherPlays['parts']>;
  /** Grades and looks, by their kind. */
  looks?: Record<number, OtherLooks | undefined>;
  beasts?: OtherBeasts;
  treasures?: OtherTreasures;
}

/** What other players are, wear and have grown: asked for by kind, and each answer told after it is stored. */
export class OtherPlayers extends LogicBase {
  readonly otherPlayerBaseInfo: Record<number, OtherBaseInfoAction | undefined> = {};
  /** Levels and values of the gems in the twelve places of the body. */
  readonly equipGemInfo: Record<number, { gemlev: readonly number[]; gemattr: readonly number[] } | undefined> = {};
  private readonly known = new Map<number, Known>();
  private readonly followed = new Followed<number>();
  /** Of whom more has come since others were told. */
  private readonly fresh = new Set<number>();

  // ---- asking

  /** Who he is; `isCrossServer` asks the server on which he plays. */
  requestOtherPlayerInfo(id: number, isCrossServer = false): void {
    this.ask(Act.base, id, 0, isCrossServer);
  }

  /** Who somebody is that may play elsewhere: both servers are asked, either may know him. */
  requestStranger(id: number): void {
    for (const isCrossServer of [false, true]) this.requestOtherPlayerInfo(id, isCrossServer);
  }

  /** What he wears at these positions. */
  requestOtherEquip(id: number, first: number, isCrossServer = false, last = first): void {
    this.wornBy(id);
    this.of(id).asked.push({ first, last });
    this.ask(Act.worn, id, first, isCrossServer, last);
  }

  /** How far these positions have grown. The enchants of revelation gear come in three parts, each asked for by its number. */
  requestOtherEquipPart(id: number, first: number, isCrossServer = false, last = first): void {
    const isEnchanted = first >= P.ITEMPOSITION_GODREVELATIONEOUIPB && first <= P.ITEMPOSITION_GODREVELATIONEOUIPE;
    for (const play of isEnchanted ? [1, 2, 3] : [0]) this.ask(Act.growth, id, first, isCrossServer, last, play);
  }

  /** The same of somebody on the player's own server. */
  requestWorn(id: number, { first, last }: Places): void { this.requestOtherEquip(id, first, false, last); }
  requestGrown(id: number, { first, last }: Places): void { this.requestOtherEquipPart(id, first, false, last); }

  /** The grade of a kind, 1 to 6, and his looks of it. */
  requestOtherSkin(id: number, kind: number): void { this.ask(Act.looks, id, kind); }
  /** His companions, skills and pellets of the lines. */
  requestOtherLines(id: number): void { this.ask(Act.lines, id); }
  requestOtherTreasures(id: number): void { this.ask(Act.treasures, id); }
  requestOtherBeasts(id: number): void { this.ask(Act.beasts, id); }
  requestOtherGem(id: number): void { this.ask(Act.gems, id); }
  requestOtherDragonRing(id: number): void { this.ask(Act.rings, id); }
  requestOtherJinShen(id: number): void { this.ask(Act.bodies, id); }

  private ask(act: number, id: number, param = 0, isCrossServer = false, param2 = 0, play = 0): void {
    Game.commander.otherAction.requestOtherPlayerInfo(act, id, param, isCrossServer, param2, play);
  }

  /** Nobody answers what was asked on a line that is gone. */
  protected forgetQuestions(): void {
    for (const known of this.known.values()) known.asked = [];
  }

  // ---- what is known

  /** Who reads what is known of a player: totals, pages and tabs that do so follow by themselves. */
  follow(id: number): void {
    this.followed.read(id);
  }

  getotherPlayerequipPart(id: number): ByPlace<EquipPartInfo> { return this.of(id).parts; }
  getequipOhterPlayerequipPart(id: number): Lines | undefined { return this.known.get(id)?.lines; }
  getOhterJinShenEquipInfo(id: number): ByPlace<number> | undefined { return this.known.get(id)?.bodies; }
  getotherPlayerDragonRing(id: number): Known['rings'] { return this.known.get(id)?.rings; }
  getotherPlayerEquipPartPlayInfo(id: number): Known['plays'] { return this.known.get(id)?.plays; }
  getotherPlayerSkin(id: number): Known['looks'] { return this.known.get(id)?.looks; }

  getOtherTreasures(id: number): OtherTreasures | undefined { return this.known.get(id)?.treasures; }
  getOtherBeasts(id: number): OtherBeasts | undefined { return this.known.get(id)?.beasts; }

  /** His record, as the newest one; the oldest is forgotten, but for the player whose statue stands in the city. */
  private of(id: number): Known {
    const known = this.known.get(id) ?? { asked: [], parts: { info: {} } };
    this.known.delete(id);
    this.known.set(id, known);
    for (const old of this.known.keys()) {
      if (this.known.size <= REMEMBERED) break;
      if (old === Logics.commonLogic.factionid) continue;
      this.known.delete(old);
      delete this.otherPlayerBaseInfo[old];
      delete this.equipGemInfo[old];
      delete Logics.itemLogic.otherItemEquip[old];
      this.followed.changed(old);
    }
    return known;
  }

  private wornBy(id: number): ItemEquipContainer {
    this.of(id);
    return (Logics.itemLogic.otherItemEquip[id] ??= new ItemEquipContainer());
  }

  // ---- answers

  onBaseInfo(info: OtherBaseInfoAction): void {
    this.of(info.playerId);
    this.otherPlayerBaseInfo[info.playerId] = info;
    this.followed.changed(info.playerId);
    Common.evtMgr.dispatch(ModuleEvent.otherPlayerInfo, info);
  }

  onLooks(looks: OtherLooks): void {
    (this.of(looks.playerId).looks ??= {})[looks.kind] = looks;
    this.tellSoon(looks.playerId);
  }

  updateOtherPlayerEquipsInfo({ playerId, equips }: OtherEquips): void {
    const worn = this.wornBy(playerId);
    const { asked } = this.of(playerId);
    const answered = asked.findIndex(({ first, last }) => equips.every(({ position }) => position >= first && position <= last));
    if (answered >= 0) {
      const [{ first, last }] = asked.splice(answered, 1);
      // What is told no more was taken off.
      for (const { position } of worn.all)
        if (position >= first && position <= last && !equips.some((piece) => piece.position === position)) worn.delete(position);
    }
    for (const { position, itemTypeId, param } of equips) {
      // A later version of the game has more than this one knows.
      if (!itemTypes.row(itemTypeId)) continue;
      // The whole piece may have come by a packet of its own.
      if (worn.get(position)?.itemTypeId === itemTypeId) continue;
      this.onWornItem(assign(Item.fromTypeId(itemTypeId), { position, ownerid: playerId, amount: 1, bless: param }));
    }
    this.tellSoon(playerId);
  }

  /** One of the pieces that were asked for, whatever packet has brought it. What its place has grown, and the gems there, may have come first. */
  onWornItem(item: Item): void {
    const { ownerid, position } = item;
    const worn = Logics.itemLogic.otherItemEquip[ownerid];
    if (!worn) return;
    item.gems = worn.get(position)?.gems ?? {};
    dress(item, this.of(ownerid).parts.info[position]);
    worn.put(item);
    this.tellSoon(ownerid);
  }

  onequipPartInfo(body: XByteArray): void {
    const id = body.readInt64();
    const worn = this.wornBy(id);
    for (const part of EquipPartInfoOther.fromBytes(body, id)) {
      const item = worn.get(part.part);
      if (item) dress(item, part);
    }
    this.tellSoon(id);
  }

  onequipOhter(body: XByteArray): void {
    const id = body.readInt64();
    const known = this.of(id);
    const { activations, ...lines } = otherEquipInfo.read(body);
    known.lines = { ...lines, godEquipActivation: Object.fromEntries(activations.map((activation) => [activation.comboType, activation])) };
    // Awakenings strengthen the pieces.
    for (const item of Object.values(this.wornBy(id).container)) item.dataChanged();
    this.tellSoon(id);
  }

  onJinShenEquipPartInfo({ playerId, parts }: OtherJinShenEquips): void {
    this.of(playerId).bodies = { info: Object.fromEntries(parts.map(({ part, star }) => [part, star])) };
    this.tellSoon(playerId);
  }

  onEquipPartPlayInfo({ playerId, parts }: OtherPlays): void {
    const { info } = (this.of(playerId).plays ??= { info: {} });
    for (const { part } of parts) info[part] = parts.filter((one) => one.part === part);
    this.tellSoon(playerId);
  }

  onEquipPartGem(body: XByteArray): void {
    const { playerId, places, inlaid } = otherGems.read(body);
    const worn = this.wornBy(playerId);
    this.equipGemInfo[playerId] = { gemlev: places.map(({ level }) => level), gemattr: places.map(({ value }) => value) };
    // A gem that is told no more was taken out.
    places.forEach((_place, i) => {
      const item = worn.get(P.ITEMPOSITION_WRISTBANDS + i);
      if (item) item.gems = {};
    });
    for (const { code, position } of inlaid) {
      const item = worn.get(P.ITEMPOSITION_WRISTBANDS + (Math.floor(position / 100) % 100) - 1);
      if (item) item.gems[position] = gemOf(code);
    }
    this.tellSoon(playerId);
  }

  onDragonRingInfo(body: XByteArray): void {
    const { playerId, parts } = otherRings.read(body);
    const known = this.of(playerId);
    known.rings ??= { info: {} };
    for (const { part, star, castLev } of parts) known.rings.info[part] = { star, castLev };
    this.tellSoon(playerId);
  }

  /** The features of companions read these answers themselves, by their tables. */
  onOtherPlayerInfoKerun(id: number, beasts: OtherBeasts): void {
    this.of(id).beasts = beasts;
    this.tellSoon(id);
  }

  onOtherPlayerInfoDemonSoul(id: number, treasures: OtherTreasures): void {
    this.of(id).treasures = treasures;
    this.tellSoon(id);
  }

  /** Once for all answers that come together. */
  private tellSoon(id: number): void {
    this.fresh.add(id);
    frames.callLater(this, this.tell);
  }

  private tell(): void {
    const fresh = [...this.fresh];
    this.fresh.clear();
    for (const id of fresh) this.followed.changed(id);
    Common.evtMgr.dispatch(ModuleEvent.otherPlayerEquip);
  }
}

/** A piece shows what its place has grown. */
function dress(item: Item, part: EquipPartInfo | undefined): void {
  if (!part) return;
  assign(item, { bless: part.param1, bless2: part.param2, shenqiPro: part.shenqipro, shenqiProisMax: part.shenqiproisMax });
  item.dataChanged();
}

/** Gems above this type have one row for all levels. */
const TAB_GEMS = 103;

function gemOf(code: number): GemInfo {
  const type = Math.floor(code / 10_000);
  const id = type > TAB_GEMS ? 10_000 * type + 1 : code;
  return { oGem: gemTypes.row(id), level: code % 100 };
}
