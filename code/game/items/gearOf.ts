/*
 * Answers questions about a player's gear through one interface, so that code reckoning growth,
 * skills or awakening need not know whose gear it is. For the player himself `gearOf` hands out
 * the one `ownGear`, which reads the logics directly; for anybody else it builds a new object over
 * what `profileLogic` holds, with `progressOf` telling how far he has come. Values are read when
 * asked for, not copied, so an object made before an answer arrives shows what is told later. What
 * is missing until then mostly reads as 0 or undefined.
 */
import type { GoldenBodies } from '#game/data/published';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { spiritAt } from '#game/looks/spirits';
import { viewer } from '#game/mainscreen/openingRules';
import type { Progress } from '#game/player/progress';
import { STARS_OF_A_REBIRTH } from '#game/player/rebirths';
import type { Gear } from './growthSteps';
import type { Item } from './Item';
import { ItemPosition as P } from './ItemPosition';

/** Somebody's gear as a player's client knows it. */
export interface KnownGear extends Gear {
  piece(position: number): Item | undefined;
  /** Skills and pills of another player's lines, once they are told. */
  readonly lines?: ReturnType<typeof Logics.profileLogic.getequipOhterPlayerequipPart>;
}

/**
 * One object shared by all places without a record, so nobody may write to it.
 */
const none = { param1: 0, param2: 0 };

type BodyLevels = Pick<GoldenBodies, 'qLevel' | 'bLevel' | 'zLevel' | 'xLevel'>;
/**
 * Body 0 reads `qLevel` and body 3 `xLevel`; unknown bodies, or an index past the four, give 0.
 */
const levelOf = (bodies: BodyLevels | undefined, body: number): number => (bodies && [bodies.qLevel, bodies.bLevel, bodies.zLevel, bodies.xLevel][body]) || 0;

/** The player's own gear. */
export const ownGear: KnownGear = {
  growth: (position) => Logics.partLogic.getEquipPart(position) ?? none,
  piece: (position) => Logics.itemLogic.itemEquip.get(position),
  worn: (position) => Logics.itemLogic.itemEquip.typeAt(position),
  owner: viewer,
  get armoryLevel() { return Logics.commonLogic.wukuLevel; },
  get realmMagic() { return Logics.commonLogic.realmEquipMagic; },
  bodyLevel: (body) => levelOf(Logics.commonLogic.jinShenInfo, body),
  meets: (condition) => Logics.commonLogic.isCompeletVL(condition),
  spirits: {
    degree: (core) => Logics.commonLogic.yuanshenInfo[core]?.degree ?? 0,
    get isOut() { return Logics.changeBodyLogic.hasyuanshenBuff() > 0; },
  },
  get miniBeastPills() { return Logics.commonLogic.minikerunEquipPill; },
  get miniBeastPages() { return Logics.commonLogic.minikerunPageOpen; },
  isActivated: (position) => Logics.commonLogic.ringWraithsLock[position - P.ITEMPOSITION_RINGWRAITHSEQUIP_BEGIN] ?? false,
  // No fallback here: undefined has a meaning of its own, that the place is not held closed.
  opensOn: (position) => Logics.commonLogic.bodhiPlaces[position - P.ITEMPOSITION_PUTI_BEGIN],
  awakening(position) {
    const { gEquipActLogic } = Logics;
    const kind = gEquipActLogic.getPositionType[position];
    // The level belongs to the place, but what has gathered is kept by kind, so places of one kind
    // show the same sum.
    return kind ? { kind, level: gEquipActLogic.getTypeActLev(position), gathered: gEquipActLogic.activationInfoAttr[kind]?.sum ?? 0 } : undefined;
  },
  counted: (type) => Logics.commonLogic.getDataByType(type),
};

/**
 * Anybody's gear: of another player what has been asked for and told (`profileLogic.requestOtherEquip` and its kin). `shown`: a piece
 * of that player's that need not be worn.
 */
export function gearOf(playerId: number, shown?: Item): KnownGear {
  // Callers compare with `ownGear` by identity (`GearSkills.in`), so this must be the same object
  // and not a copy. `shown` plays no part here.
  if (playerId === Game.player.id) return ownGear;
  const { itemLogic, profileLogic } = Logics;
  const piece = (position: number): Item | undefined => {
    profileLogic.follow(playerId);
    return itemLogic.otherItemEquip[playerId]?.get(position);
  };
  const lines = (): KnownGear['lines'] => {
    profileLogic.follow(playerId);
    return profileLogic.getequipOhterPlayerequipPart(playerId);
  };
  // Nothing here uses `this`: an object laid over it, as `withPiece` does, changes `worn` alone,
  // while `piece` and `awakening` still go by the real pieces.
  return {
    piece,
    growth(position) {
      profileLogic.follow(playerId);
      return profileLogic.getotherPlayerequipPart(playerId).info[position] ?? none;
    },
    bodyLevel: (body) => levelOf(lines(), body),
    worn: (position) => piece(position)?.typeData,
    get lines() { return lines(); },
    owner: progressOf(playerId),
    get realmMagic() { return lines()?.realmSkillLev; },
    spirits: { degree: (core) => lines()?.yuanshenInfo[spiritAt(core)] ?? 0, isOut: false },
    get miniBeastPills() { return lines()?.minikerunpellet; },
    awakening(position) {
      const { gEquipActLogic } = Logics;
      // With `shown`, the record comes from that piece whatever is worn; the position then decides
      // the kind alone.
      const [kind, item] = [gEquipActLogic.getPositionType[position], shown ?? piece(position)];
      const record = item && gEquipActLogic.recordOf(item);
      return kind && record ? { kind, level: gEquipActLogic.getActLev(record), gathered: record.attr ?? 0 } : undefined;
    },
  };
}

/** How far another player has come, by what is told of him. What he has done is not: functions that wait for a task count as open. */
export function progressOf(playerId: number): Progress {
  const info = () => {
    Logics.profileLogic.follow(playerId);
    return Logics.profileLogic.otherPlayerBaseInfo[playerId];
  };
  const who: Progress = {
    get level() { return info()?.level ?? 0; },
    get realm() { return info()?.moXiuLev ?? 0; },
    // The number counts stars, so whole rebirths are left after dividing and rounding down. The
    // key must begin the text or follow a `|`, and without it the result is 0.
    get rebirth() { return Math.floor(Number(/(?:^|\|)reincarnat:(\d+)/.exec(info()?.more ?? '')?.[1] ?? 0) / STARS_OF_A_REBIRTH); },
    gmLevel: 0,
    get serverDay() { return viewer.serverDay; },
    isRevealed: false,
    isLordEarly: false,
    hasDone: () => true,
    // Passes the object itself, so the check reads the level and rebirth of that moment.
    opens: (fun) => Logics.distributeLogic.isOpenTo(who, fun),
  };
  return who;
}
