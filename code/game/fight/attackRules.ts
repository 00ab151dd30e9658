/*
 * Decides whether the own role may strike a fighter and, if not, what the player is told.
 * attackRefusal sorts out who cannot be a target, sends monsters to their own rules and then lets
 * the map choose: 3v3, the kings' map, camp war and duels each judge in their own way, and
 * elsewhere PK mode, side and troop count. In each chain the first rule that applies gives the
 * answer, so their order also settles which warning is shown. Nothing is stored here; the state is
 * read from Logics at each call.
 */
import { monstertype, simulator } from '#game/actors/actorTables';
import { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { SimulatorMonster } from '#game/actors/SimulatorMonster';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { pkModeOn } from '#game/map/mapKindTable';
import { mapTable } from '#game/map/mapTables';
import { StatusType } from '#game/status/StatusType';
import { MonsterSort } from '#game/story/MonsterSort';

/** Why somebody may not be attacked: an entry of `ATTACK_WARNING`, a text, or nothing that is told. */
type Refusal = number | string | null;
/**
 * Compare answers with this and do not test them for truth: null is falsy too, but refuses.
 */
const allowed = undefined;
type Answer = Refusal | typeof allowed;

/** Kinds of monsters that stand beside the fight. */
const peaceful: readonly number[] = [59, 68];
const GUIDE_MONSTER = 1003;
/** Parts of the kings' map: each asks for others to fall first. */
const OWN_TOWER = 32500;
const ENEMY_TOWER = 32502;
/** What the walk grid says of safe ground. */
const Ground = { kingsOne: 6, kingsTwo: 7, wilderness: 9 } as const;
/**
 * A single bit of the map's type, so other bits may be set beside it: 1025 & 1024 is still 1024.
 */
const TEAM_MAY_FIGHT = 1024;
const Warning = { peace: 2, protected: 3, innocent: 5, invulnerable: 12, ownTowers: 16, enemyTowers: 17 } as const;

/** Why the own role may not attack a fighter now, or undefined when it may. */
export function attackRefusal(fighter: PlayerBase | null | undefined): Answer {
  const { mapLogic, storyLogic, commonLogic } = Logics;
  if (!fighter?.aliving || fighter === storyLogic.player || !fighter.mouseEnabled) return null;
  // Comes before the maps, so a monster on the 3v3 map is not asked for lives or a side.
  if (fighter instanceof NpcMonster) return monsterRefusal(fighter);
  if (mapLogic.mapId === MapIdConst.CROSSSERVER3V3) {
    const camps = commonLogic.crossserver3v3Camp;
    const lives = fighter instanceof PlayerRole ? fighter.actor2dName?.crossServer3v3Life : 0;
    // Whoever is no PlayerRole has 0 lives here and is refused. Two ids that are both missing from
    // the camps compare equal and are refused as well.
    return lives && camps.get(fighter.id) !== camps.get(Game.player.id) ? allowed : null;
  }
  if (mapLogic.mapId === MapIdConst.KINGSGLORY) return kingsRefusal(fighter);
  if (mapLogic.isinCampWarfareMap()) return campRefusal(fighter);
  if (mapLogic.isDuelMap()) return allowed;
  return playerRefusal(fighter as PlayerRole);
}

/** Whom a map of guilds, camps or duels sets against the player. Elsewhere nobody is a foe before he strikes. */
export function isFoe(role: PlayerRole): boolean {
  const { mapLogic, storyLogic } = Logics;
  if (role === storyLogic.player) return false;
  // Without the question to pkModeOn, mode 3 would make a foe of any stranger from another guild,
  // on any map.
  return mapLogic.isDuelMap() || (pkModeOn(mapLogic.mapId) !== undefined && playerRefusal(role) === allowed);
}

function monsterRefusal(monster: NpcMonster): Answer {
  const { commonLogic, mapLogic, statusLogic, storyLogic } = Logics;
  const { id, typeId } = monster;
  // A typeId of 0 or undefined must not get as far as the comparison, where it could equal a field
  // that is itself unset.
  if (typeId && (typeId === commonLogic.factiomonsterInfo || typeId === commonLogic.factionFlagInfo)) return null;
  if (statusLogic.hasStatus(id, StatusType.untouchable)) return Warning.invulnerable;
  // Level 0 alone refuses; without the status the level is undefined and the checks go on.
  if (statusLogic.getStatus(id, StatusType.guarded)?.level === 0) return null;
  // Follows the two status checks, so an untouchable tower answers with 12 and not with the
  // warning about its guards.
  if (mapLogic.mapId === MapIdConst.KINGSGLORY) return kingsRefusal(monster);
  const { MAPID_ACTIVITY_WILDERNESSBOSSB: first, MAPID_ACTIVITY_WILDERNESSBOSSE: last } = MapIdConst;
  // Both ends belong to the range, so the ids of these maps have to lie between them.
  if (mapLogic.mapId >= first && mapLogic.mapId <= last && standsOn(monster, Ground.wilderness)) return StringTable.kingsgloryTargetInSaveArea;
  if (monster instanceof SimulatorMonster) {
    const group = simulator.row(monster.simulatorID);
    if (!group || group.isfriend) return Warning.protected;
  }
  // Finds companions by the id under which they were created, whoever their owner is.
  if (storyLogic.getCallMonsterById(id)) return Warning.protected;
  const row = monstertype.row(typeId);
  if (!row || row.sort === MonsterSort.tombstone || row.id === GUIDE_MONSTER) return null;
  return peaceful.includes(row.sort) ? Warning.protected : allowed;
}

/**
 * Serves players and the monsters of this map alike. Lives are kept by tower number, and 0 or a
 * missing entry means fallen: with 3 and 4 standing, both guarded towers are refused.
 */
function kingsRefusal(fighter: PlayerBase): Answer {
  const { commonLogic, statusLogic } = Logics;
  const { kingsgloryLifeChange: towers } = commonLogic;
  if (fighter.typeId === OWN_TOWER && (towers[1] || towers[2] || towers[3])) return Warning.ownTowers;
  if (fighter.typeId === ENEMY_TOWER && (towers[4] || towers[5] || towers[6])) return Warning.enemyTowers;
  const camp = statusLogic.getStatus(fighter.id, StatusType.camp)?.value;
  const ownCamp = statusLogic.getStatus(Game.player.id, StatusType.camp)?.value;
  if (camp === undefined || ownCamp === undefined) return null;
  if (camp === ownCamp) return Warning.protected;
  // Ground protects its own camp alone: one of camp 1 is safe on 6 but not on 7.
  const isSafe = (camp === 1 && standsOn(fighter, Ground.kingsOne)) || (camp === 2 && standsOn(fighter, Ground.kingsTwo));
  return isSafe ? StringTable.kingsgloryTargetInSaveArea : allowed;
}

function campRefusal(fighter: PlayerBase): Answer {
  // The last digit is the camp: 121 gives 1, 122 gives 2. Whoever is no PlayerRole has camp 0.
  const camp = (fighter instanceof PlayerRole ? (fighter.actor2dName?.campWarfare ?? 0) : 0) % 10;
  // Equal camps are spared, except 0, which means none: two without a camp may fight.
  if (camp === Logics.commonLogic.myCamp) return camp === 0 ? allowed : null;
  return camp > 0 && Logics.mapLogic.campAt(fighter.nodeX, fighter.nodeY) === camp ? null : allowed;
}

function playerRefusal(role: PlayerRole): Answer {
  const { commonLogic, mapLogic, statusLogic } = Logics;
  const refusal = modeRefusal(role);
  // The mode speaks first: in peace even a troop mate gets the warning, not the silent null.
  if (refusal !== allowed) return refusal;
  if (mapLogic.isInWeaponBossMap() || mapLogic.isFourseasonComBossMap()) {
    const side = statusLogic.getStatus(role.id, StatusType.side);
    // Without `side &&`, two roles that both lack the status would compare equal and pass for
    // allies.
    if (side && side.value === statusLogic.getStatus(Game.player.id, StatusType.side)?.value) return null;
  }
  const isTeam = commonLogic.myTroopInfoMap[role.id] !== undefined;
  // A map without a row has type 0, so troop mates are spared there.
  return isTeam && !((mapTable.row(mapLogic.mapId)?.type ?? 0) & TEAM_MAY_FIGHT) ? null : allowed;
}

/** What the own PK mode says: 1 peace, 2 sinners only, 3 not the own guild, 4 by camps where a guild leads. */
function modeRefusal(role: PlayerRole): Answer {
  const { commonLogic, mapLogic } = Logics;
  const ownGuild = commonLogic.myxianmengInfo?.id ?? 0;
  switch (Game.player.pkMode) {
    case 1: return Warning.peace;
    case 2: return role.actor2dName?.pkstate ? allowed : Warning.innocent;
    // Two roles without a guild both have 0; `ownGuild &&` keeps them from counting as guild
    // mates.
    case 3: return ownGuild && role.idgang === ownGuild ? null : allowed;
    case 4: {
      if (mapLogic.mapId !== MapIdConst.ZHANMENGBOSS_MAP) return allowed;
      const leading = commonLogic.mozunBossFirstXianmengID;
      // Needs two different guilds, one of them leading. While nobody leads, `leading` is 0 and
      // all are refused.
      const isOpen = ownGuild && role.idgang && role.idgang !== ownGuild && leading && (leading === ownGuild || leading === role.idgang);
      return isOpen ? allowed : null;
    }
    default: return allowed;
  }
}

/**
 * Where the map has no mask the result is false, so nobody is on safe ground there.
 */
const standsOn = ({ nodeX, nodeY }: PlayerBase, ground: number): boolean => Logics.mapLogic.mapAsset.maskData?.getMask(nodeX, nodeY) === ground;
