/*
 * Turns a request to cast into blows, and keeps what goes with them: cooldowns, whirls, PK marks,
 * healing and the learning of skills. A cast is checked for skill, state, reach and cooldown, may
 * move the caster, gathers its victims and ends in strike, which shows the blow before it hurts
 * anyone. Whirls stay in the world's shared state and are carried on by tick through the same
 * strike. Skills are rows in a table under 1000 x type + level, while the player's memory keeps
 * the level for each type.
 */
import { PropertyEnum } from '#game/data/PropertyEnum';
import { BLINK, DASH } from '#game/fight/skills';
import { ItemResource } from '#game/items/ItemResource';
import { pkModeOn } from '#game/map/mapKindTable';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { MagicAct, magicAction, magicEffect, magicInfo } from '#game/net/MagicRecords';
import type { ValueOf } from '#game/net/record';
import { StatusType } from '#game/status/StatusType';
import { chance } from '../server/chance';
import type { Feature } from '../server/Feature';
import { Fighter } from '../server/Fighter';
import { damageOf, guilty, heroBlow, heroStatus, isSinner, isWithin, lendPkMode, mayHurt, pkMode, returnPkMode, setPkMode, stunned } from '../server/fighting';
import type { MapRoom } from '../server/MapRoom';
import { levelsOf } from '../server/levels';
import { Monster } from '../server/Monster';
import { Roamer } from '../server/Roamer';
import { Player } from '../server/Player';
import { attributesOf } from '../server/strengthOf';
import type { World } from '../server/World';
import type { SkillRow } from '../tables/magiceffecttype';

type Cast = ValueOf<typeof magicAction>;
interface Node {
  column: number;
  row: number;
}

/**
 * Known at level 1 from the beginning and without a book, which booksIn takes into account.
 */
const firstSkills = [101, 104, 106, 107, 109, 110, 111, 112, 113];
/** Drags its victims along. */
const pull = 5854;
const beast = 2900;
const treasure = 5000;
/** What treasures and rare beasts add to the blows of those beside the player. */
const beside: Readonly<Record<number, number>> = { [treasure]: PropertyEnum.ROLE_PROPERTY_MAGICWEAPONHRUT, [beast]: PropertyEnum.ROLE_PROPERTY_RAREADMG };
/** Men and women learn the same skills. */
const profession = 1;
const fightingMs = 10_000;
const guiltyMs = 30_000;
const healEveryMs = 2000;
const strikeEveryMs = 500;
/** What the line may take off a cooldown, and nodes that a walking player may be ahead of what is known here. */
const slackMs = 150;
const slackNodes = 3;
/**
 * A cap on the victims of one blow with a radius, however many stand within it.
 */
const mostVictims = 12;
/** So many skills that could be learned at once are left lying, not saved for. */
const LESSONS_KEPT = 3;
/** Whoever learns at all has read a book by each of so many levels. */
const LEVELS_OF_A_BOOK = 4;

/** A skill that goes on striking round its caster. */
interface Whirl {
  player: Player;
  skill: SkillRow;
  /**
   * When the next strike is due, in the world's time.
   */
  nextAtMs: number;
  /**
   * Strikes still to come. The first one falls with the cast and is not among them.
   */
  left: number;
}

/**
 * One state for each world. Cooldowns are kept by player and then by skill type, with weak keys so
 * that they do not hold on to players who are gone.
 */
const battle = (world: World) => world.shared('battle', () => ({ healedMs: 0, whirls: [] as Whirl[], readyAtMs: new WeakMap<Player, Map<number, number>>() }));

/** Skills, whom they hurt, and PK modes. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_MAGIC]: (player, body) => {
      const request = magicAction.read(body);
      if (request.action === MagicAct.use) cast(player, request);
      else if (request.action === MagicAct.learn) learn(player, request.type);
      else if (request.action === MagicAct.query) {
        // Each known skill is sent on its own, and the request goes back last with the player's
        // id.
        for (const [type, level] of Object.entries(skills(player))) tellSkill(player, Number(type), level);
        player.send(Commands.MSG_MAGIC, magicAction, { ...request, roleId: player.id });
      }
    },
  },

  actions: {
    [ActionId.loginOK]: (player) => {
      player.answer(ActionId.changePkMode, [pkMode(player).mode]);
      player.answer(ActionId.toOpenProf, [profession, 0, 1]);
    },
    [ActionId.changePkMode]: (player, [mode]) => {
      // A map that prescribes a mode refuses the change; otherwise just 1 to 5 are accepted, and a
      // missing mode fails both comparisons.
      if (pkModeOn(player.saved.map)) player.tip('Bản đồ này không được đổi chế độ PK');
      else if (mode >= 1 && mode <= 5) setPkMode(player, mode);
    },
  },

  // Returns a complaint if three or more known skills could be learned further right now, or if
  // too few books were read for his level: at level 40 that means fewer than 10. Otherwise it
  // returns nothing.
  idle(player) {
    const known = Object.keys(skills(player)).map(Number);
    if (known.filter((type) => couldLearn(player, type)).length >= LESSONS_KEPT)
      return 'Chiêu nào của ngươi cũng y như hôm qua. Sách kỹ năng mua về để gối đầu à?';
    const books = known.reduce((sum, type) => sum + booksIn(player, type), 0);
    return books < player.level / LEVELS_OF_A_BOOK
      ? 'Chiêu nào của ngươi cũng y như hôm mới học. Mộng thú với BOSS hay đánh rơi sách kỹ năng: nhặt về mà đọc.'
      : undefined;
  },

  // The map's mode is lent on the way in and handed back by returnPkMode on leaving.
  entered(player, room) {
    const mode = pkModeOn(room.id);
    if (mode) lendPkMode(player, mode);
  },
  left: returnPkMode,
  // Of a host that was killed nobody has left a map.
  leave: returnPkMode,

  killed(killer, victim) {
    // Sent for every victim; experience follows only where a player brought down a monster.
    victim.room?.tellAll(victim, (onlooker) => onlooker.answer(ActionId.actorKill, [victim.id], '', killer.id));
    if (victim instanceof Monster && killer instanceof Player) killer.bag.earn(ItemResource.SPECIAL_EXP, victim.table.exp);
  },

  tick(world, nowMs) {
    const state = battle(world);
    // turn strikes if a strike is due and tells whether the whirl goes on, so this filter both
    // runs the whirls and drops those that ended.
    state.whirls = state.whirls.filter((whirl) => turn(whirl, nowMs));
    for (const player of world.players.values()) player.endStatuses();
    // One after the other, not all in the same moment.
    const heals = ({ id }: Player, ms: number): number => Math.floor(ms / healEveryMs + ((id * 0.618) % 1));
    // The player's id shifts his beat within the two seconds: id 1 has a share of 0.618 and is due
    // 764 ms after each full beat, id 2 has 0.236 and is due after 1528 ms. However many beats
    // have passed, one tick heals once.
    for (const player of world.players.values()) if (heals(player, nowMs) > heals(player, state.healedMs)) heal(player, nowMs);
    // Moved on after the loop, so that all players are measured against the same last tick.
    state.healedMs = nowMs;
  },

  cheats: {
    skill: {
      about: 'loại kỹ năng, cấp: học ngay',
      // A type and level without a row would leave a skill in memory that cannot be cast, so they
      // are ignored.
      run: (player, [type, level = 1]) => { if (player.world.rows('magiceffecttype')[1000 * type + level]) teach(player, type, level); },
    },
    speskill: {
      about: 'mã kỹ năng (loại x 1000 + cấp, 0: bỏ), 1 để tự thi triển: đưa lên nút lớn',
      run: (player, [id = 0, isAuto = 0]) => player.answer(ActionId.specialSkill, [id, isAuto]),
    },
    pk: {
      about: 'chế độ PK: 1 hòa bình, 2 thiện ác, 3 Tiên Minh, 4 phe, 5 toàn thể',
      // Goes through the ordinary action, so the map's rule and the range hold here too.
      run: (player, [mode]) => feature.actions![ActionId.changePkMode](player, [mode], 0),
    },
  },
};

function cast(player: Player, request: Cast): void {
  const { room, world } = player;
  const { type, targetId, param1: column, param2: row } = request;
  // Features may lend a skill as a packed id: 5003002 serves type 5003. A lent one goes before
  // what the player learned himself.
  const lent = world.features.flatMap(({ lends }) => lends?.(player) ?? []).find((id) => Math.floor(id / 1000) === type);
  // For a type he does not know the key becomes NaN, no row is found, and the next check ends the
  // cast.
  const skill = world.rows<SkillRow>('magiceffecttype')[lent ?? 1000 * type + skills(player)[type]];
  if (!room || !skill || !player.isAlive || player.hasStatus(stunned)) return;
  const aim = room.actor(targetId);
  // Where the target's id finds nobody, the blow goes to the node that was sent.
  const at = aim ?? { column, row };
  // The reach has three nodes to spare. An actor aimed at must also be a fighter whom this player
  // may hurt, or the whole cast is dropped.
  if (!isWithin(player, at, (skill.distance ?? 0) + slackNodes) || (aim && !(aim instanceof Fighter && mayHurt(player, aim)))) return;
  // Has to be the last check, because it starts the cooldown: a cast refused above costs nothing.
  if (!coolsDown(player, skill)) return;
  player.comesUntilMs = 0;

  // The hero's blow adds the number of the hero to its type, so what is shown depends on who walks
  // beside the player.
  const effect = magicEffect.make({
    type: type === heroBlow ? type + player.statusValue(heroStatus) : type,
    level: skill.level,
    roleId: player.id,
    targetId,
    nodeX: at.column,
    nodeY: at.row,
    flags: 1,
  });
  if (type === DASH || type === BLINK) {
    // In front of whom he aims at, not inside him.
    const to = (type === DASH ? runTo : leapTo)(room, player, at, aim ? 2 : 0);
    // The caster moves before the victims are gathered, so a dash strikes round the place where it
    // ended.
    player.place(to.column, to.row);
    // Column and row in one number: column 45 and row 120 give 45120.
    effect.dwParam = 1000 * to.column + to.row;
  }
  // A whirl goes with its caster, a dash strikes where it ends.
  strike(player, room, skill, effect, victimsOf(player, room, skill, aim as Fighter | undefined, skill.strikes || type === DASH ? player : at));
  // One strike has just been made: a skill with five strikes leaves four, the first of them half a
  // second from now.
  if (skill.strikes) battle(world).whirls.push({ player, skill, nextAtMs: world.nowMs + strikeEveryMs, left: skill.strikes - 1 });
}

/** Tells of the blow first: who dies of it falls when it lands. */
function strike(player: Player, room: MapRoom, skill: SkillRow, effect: ValueOf<typeof magicEffect>, victims: readonly Fighter[]): void {
  // A share of 1: 15% plus the passives in percent. With `criticals` 5 and `glints` 10 a
  // treasure's blow reaches 0.3, any other skill 0.2.
  const criticals = 0.15 + (player.passive('criticals') + (skill.type === treasure ? player.passive('glints') : 0)) / 100;
  const harder = skill.type === beast ? 'rages' : skill.type === treasure ? 'shines' : undefined;
  const rage = harder ? 1 + player.passive(harder) / 100 : 1;
  // What treasure or beast adds comes from one attribute and is raised by the same rage as the
  // skill's damage. Other skills have no entry in `beside` and get 0.
  const more = rage * (attributesOf(player.saved, player.world).get(beside[skill.type ?? 0]) ?? 0);
  // Drawn once for each victim and then both shown and dealt, so the number on the screen is the
  // one that is taken. A negative sign marks a critical blow and is removed by Math.abs.
  const damages = victims.map((victim) => {
    const critical = chance(criticals);
    return damageOf(player, victim, rage * (skill.damage ?? 100) * (critical ? 2 : 1), more) * (critical ? -1 : 1);
  });
  const cells = skill.type === pull ? victims.map((victim, i) => drag(player, room, victim, i)) : [];
  effect.effects = victims.map(({ id }, i) => ({
    type: damages[i] < 0 ? 1 : 0,
    roleId: id,
    data1: Math.abs(damages[i]),
    data2: cells[i] ?? 0,
    skillSegment: 1,
    buklenumb: 0,
  }));
  room.show(player, Commands.MSG_MAGICEFFECT, magicEffect, effect);
  // The duel is noted before the damage, so the PK marks are judged by how the victim stood before
  // this blow.
  victims.forEach((victim, i) => {
    if (skill.stunMs) victim.setStatus(stunned, { keepMs: skill.stunMs });
    if (victim instanceof Player) duel(player, victim);
    victim.hurt(Math.abs(damages[i]), player);
  });
}

/** Puts somebody down beside the caster, each on a cell of his own: 1000 x column + row. */
function drag({ column, row }: Player, room: MapRoom, victim: Fighter, place: number): number {
  // Each place turns 2.4 radians further, and every four places the distance grows by one node:
  // place 0 lies 3 columns to the right in the same row, place 4 is 4 nodes away.
  const angle = place * 2.4;
  const away = 3 + Math.floor(place / 4);
  const [x, y] = [Math.round(column + away * Math.cos(angle)), Math.round(row + away * Math.sin(angle))];
  // If the way is blocked, or the victim is neither a player nor a Roamer, he stays where he is
  // and the 0 says so.
  if (!room.isClear(column, row, x, y) || !(victim instanceof Player || victim instanceof Roamer)) return 0;
  victim.place(x, y);
  return 1000 * x + y;
}

function duel(player: Player, victim: Player): void {
  // Both sides count as fighting for ten seconds from this blow.
  for (const one of [player, victim]) one.prolong(StatusType.fighting, fightingMs);
  // Where teams fight, nobody is innocent.
  if (!isSinner(victim) && player.team === victim.team) player.prolong(guilty, guiltyMs);
}

function turn(whirl: Whirl, nowMs: number): boolean {
  const { player, skill } = whirl;
  const { room } = player;
  // A whirl ends for good when its caster has no room, is dead or is stunned; it does not resume
  // afterwards.
  if (!room || !player.isAlive || player.hasStatus(stunned)) return false;
  if (nowMs < whirl.nextAtMs) return true;
  // Counted on from when the strike was due, not from now, so late ticks do not stretch the
  // rhythm: due at 1000 and struck at 1090, the next is due at 1500.
  whirl.nextAtMs += strikeEveryMs;
  const victims = victimsOf(player, room, skill, undefined, player);
  if (victims.length)
    strike(
      player,
      room,
      skill,
      magicEffect.make({ type: skill.type, level: skill.level, roleId: player.id, nodeX: player.column, nodeY: player.row }),
      victims,
    );
  // A strike that found nobody is used up as well.
  return --whirl.left > 0;
}

/**
 * A skill without damage has no victims, and one without a radius has just the one aimed at, if
 * any. With a radius the circle lies round the given node.
 */
function victimsOf(player: Player, room: MapRoom, { damage, radius }: SkillRow, aim: Fighter | undefined, around: Node): Fighter[] {
  if (!damage) return [];
  if (!radius) return aim ? [aim] : [];
  // Sorted out before the cap is applied, so friends within the radius take none of the 13 places.
  const all = room.fighters(around, radius).filter((fighter) => mayHurt(player, fighter));
  // However many stand there: whom he aims at is among them.
  return all.sort((a, b) => Number(b === aim) - Number(a === aim)).slice(0, mostVictims);
}

/** Whether the skill is ready; from now on it is not. */
function coolsDown(player: Player, { type = 0, cooldownsecs = 0 }: SkillRow): boolean {
  const { readyAtMs } = battle(player.world);
  let own = readyAtMs.get(player);
  if (!own) readyAtMs.set(player, (own = new Map()));
  const { nowMs } = player.world;
  const ready = own.get(type) ?? 0;
  // A cast up to 150 ms early is let through, since the line may have shortened the wait.
  if (nowMs < ready - slackMs) return false;
  // Counted from the later of the two times, so casting early gains nothing: ready at 5000, cast
  // at 4900 and with a cooldown of 1000, it is ready again at 6000. cooldownsecs is added to
  // milliseconds as it stands.
  own.set(type, Math.max(nowMs, ready) + cooldownsecs);
  return true;
}

/** As far towards a node as the way is clear, and so many nodes less. */
function runTo(room: MapRoom, { column, row }: Node, to: Node, short: number): Node {
  const steps = Math.max(Math.abs(to.column - column), Math.abs(to.row - row));
  // Tries from the far end back: 10 steps with 2 short begin at 8/10 of the way. With no step to
  // go the loop is skipped, so nothing is divided by 0, and the caster keeps his node.
  for (let left = Math.max(0, steps - short); left > 0; left--) {
    const at = between({ column, row }, to, left / steps);
    if (room.isClear(column, row, at.column, at.row)) return at;
  }
  return { column, row };
}

/** The node nearest to the aim on which one can stand in the same part of the map. */
function leapTo(room: MapRoom, { column, row }: Node, to: Node, short: number): Node {
  const steps = Math.max(Math.abs(to.column - column), Math.abs(to.row - row));
  // Unlike runTo this does not ask for a clear way, just for a landing node in the caster's own
  // region, so what lies between can be leapt over.
  for (let left = Math.max(0, steps - short); left > 0; left--) {
    const at = between({ column, row }, to, left / steps);
    if (room.region(at.column, at.row) === room.region(column, row)) return at;
  }
  return { column, row };
}

/**
 * The part runs from 0 to 1 and the result is rounded to a node: from 10, 10 towards 20, 15 a part
 * of 0.8 gives 18, 14.
 */
const between = (from: Node, to: Node, part: number): Node => ({
  column: Math.round(from.column + (to.column - from.column) * part), row: Math.round(from.row + (to.row - from.row) * part),
});

function heal(player: Player, nowMs: number): void {
  // Five seconds after the last hurt a living player regains a twentieth of his full life, rounded
  // up and capped at the full: 51 a beat for a life of 1010.
  const { life } = player.strength;
  // Gear that gave life was taken off.
  if (player.life > life) player.setLife(life);
  else if (player.life < life && player.isAlive && nowMs - player.hurtAtMs >= 5000) player.setLife(Math.min(life, player.life + Math.ceil(life / 20)));
}

/**
 * The table is made at first use. teach and unteach change it in place.
 */
function skills(player: Player): Record<number, number> {
  return player.memory('skills', () => Object.fromEntries(firstSkills.map((type) => [type, 1])));
}

function learn(player: Player, type: number): void {
  const level = (skills(player)[type] ?? 0) + 1;
  // Not a mere question: when nothing stands against it, learnRefusal takes the books from the
  // bag. teach therefore has to follow at once, and couldLearn is the one to ask without paying.
  const refusal = learnRefusal(player, type, level);
  if (refusal) player.tip(refusal);
  else teach(player, type, level);
}

/** Whether he could learn a skill's next level now. */
function couldLearn(player: Player, type: number): boolean {
  // The row of the next level. At the top there is none, and the answer is false.
  const row = player.world.rows<SkillRow>('magiceffecttype')[1000 * type + skills(player)[type] + 1];
  return (
    !!row?.needitemtype &&
    Math.floor((row.opentype ?? 0) / 10) <= levelsOf(player.saved).realm &&
    player.bag.owns([{ item: row.needitemtype, num: row.needitemcount ?? 0 }], LESSONS_KEPT)
  );
}

/** What he has read to know a skill as he does. The first ones come by themselves. */
function booksIn(player: Player, type: number): number {
  const rows = player.world.rows<SkillRow>('magiceffecttype');
  // A first skill at level 3 counts the books of levels 2 and 3, any other also that of level 1.
  const from = firstSkills.includes(type) ? 2 : 1;
  return Array.from({ length: Math.max(0, skills(player)[type] - from + 1) }, (_, i) => rows[1000 * type + from + i]?.needitemcount ?? 0).reduce(
    (sum, count) => sum + count,
    0,
  );
}

function learnRefusal({ bag, world, saved }: Player, type: number, level: number): string | undefined {
  const row = world.rows<SkillRow>('magiceffecttype')[1000 * type + level];
  if (!row?.needitemtype) return level > 1 ? 'Kỹ năng đã đạt cấp cao nhất' : 'Không thể học kỹ năng này';
  // The realm needed is opentype without its last digit: 35 asks for realm 3.
  if (Math.floor((row.opentype ?? 0) / 10) > levelsOf(saved).realm) return 'Cảnh giới chưa đủ';
  // Last of the checks, because take removes the books; a level that is refused above costs none.
  return bag.take(row.needitemtype, row.needitemcount ?? 0) ? undefined : `Cần ${row.needitemcount} ${bag.row(row.needitemtype)?.name}`;
}

/**
 * Neither checks nor charges: other features and the cheat call it directly. It sets the level,
 * even a lower one, and tells the player.
 */
export function teach(player: Player, type: number, level: number): void {
  skills(player)[type] = level;
  player.changed();
  tellSkill(player, type, level);
}

/**
 * A skill that is missing gives undefined > 0, which is false.
 */
export const knows = (player: Player, type: number): boolean => skills(player)[type] > 0;

/** He cannot cast it any more. */
export function unteach(player: Player, type: number): void {
  delete skills(player)[type];
  player.changed();
}

function tellSkill(player: Player, type: number, level: number): void {
  // A skill that was not cast yet counts from 0, which makes the rest negative; it is sent as 0.
  const left = (battle(player.world).readyAtMs.get(player)?.get(type) ?? 0) - player.world.nowMs;
  player.send(Commands.MSG_MAGICINFO, magicInfo, { type, level, cooldownsecs: Math.max(0, left) });
}
