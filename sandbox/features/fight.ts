import { ItemPosition } from '#game/items/ItemPosition';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { MagicAct, magicAction, magicEffect, magicInfo } from '#game/net/MagicRecords';
import type { ServerPeer } from '#game/net/ServerPeer';
import type { ValueOf } from '#game/net/record';
import { ActorKind, itemInView } from '#game/net/WorldRecords';
import { mainCity } from '../maps';
import type { Actor } from '../server/Actor';
import type { Feature } from '../server/Feature';
import type { MapRoom } from '../server/MapRoom';
import type { Monster } from '../server/Monster';
import type { Player } from '../server/Player';
import type { World } from '../server/World';
import { gearType, rankFor } from '../tables/itemtype.gear';
import type { LevelRow } from '../tables/levupexp';
import type { SkillRow } from '../tables/magiceffecttype';
import type { MonsterRow } from '../tables/monstertype';

const dead = 201;
const firstSkills = [101, 102, 103, 104, 105, 110];
const blink = 110;
/** Monster types that stand for things on the ground. */
const droppedItem = 21;
const dropsMs = 60_000;
const monsterReach = 3;
const monsterRestMs = 1500;
/** How far from home a monster follows whoever hurt it. */
const leash = 25;
const healEveryMs = 2000;

interface Chase {
  foe: Player;
  strikesAtMs: number;
}

const battle = (world: World) => world.shared('fight', () => ({ chases: new Map<Monster, Chase>(), drops: new Map<number, Drop>(), hurtAtMs: new WeakMap<Player, number>(), healedAtMs: 0 }));

/** Skills, monsters that strike back, death and revival, and what the dead leave behind. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_MAGIC]: (player, body) => {
      const request = magicAction.read(body);
      if (request.action === MagicAct.use) cast(player, request);
      else if (request.action === MagicAct.learn) learn(player, request.type);
      else if (request.action === MagicAct.query) {
        for (const [type, level] of Object.entries(skills(player))) tellSkill(player, Number(type), level);
        player.send(Commands.MSG_MAGIC, magicAction, { ...request, roleId: player.id });
      }
    },
  },

  actions: {
    [ActionId.quickReborn]: (player, [kind]) => {
      if (!player.hasStatus(dead)) return;
      player.setStatus(dead);
      player.setAttributes({ [PlayerAttrib.ATTRIB_LIFE]: strength(player).life });
      const city = player.world.rooms.get(mainCity)!;
      if (kind === 2) player.world.move(player, mainCity, city.facts.spawn.column, city.facts.spawn.row);
    },
    [ActionId.pickupMap]: (player, [id]) => {
      const { drops } = battle(player.world);
      const drop = drops.get(id);
      if (!drop || drop.room !== player.room || (drop.owner !== player.id && Date.now() < drop.freeAtMs)) return;
      drop.room?.remove(drop);
      drops.delete(id);
      player.bag.give(drop.type, drop.amount);
    },
  },

  tick(world, nowMs) {
    const { chases, drops, healedAtMs } = battle(world);
    for (const [monster, chase] of chases) if (!pursue(monster, chase, nowMs)) chases.delete(monster);
    for (const [id, drop] of drops) {
      if (nowMs < drop.freeAtMs + dropsMs) continue;
      drop.room?.remove(drop);
      drops.delete(id);
    }
    if (nowMs - healedAtMs < healEveryMs) return;
    battle(world).healedAtMs = nowMs;
    for (const player of world.players.values()) heal(player, nowMs);
  },
};

/** Attack, defence and life of a role: from its level and from what it wears. */
function strength(player: Player): { atk: number; def: number; life: number } {
  const level = player.world.rows<LevelRow>('levupexp')[player.level];
  const sum = { atk: level?.atk ?? 1, def: level?.def ?? 0, life: level?.life ?? 1000 };
  for (const { type, position } of player.bag.items) {
    const row = position > ItemPosition.ITEMPOSITION_XIANMENG_EXCHANGE ? player.bag.row(type) : undefined;
    sum.atk += row?.atk ?? 0;
    sum.def += row?.def ?? 0;
    sum.life += row?.life ?? 0;
  }
  return sum;
}

function cast(player: Player, { type, targetId, param1, param2 }: ValueOf<typeof magicAction>): void {
  const { room, world } = player;
  const level = skills(player)[type];
  const skill = world.rows<SkillRow>('magiceffecttype')[1000 * type + level];
  if (!room || !skill || player.hasStatus(dead)) return;
  const effect = magicEffect.make({ type, level, roleId: player.id, targetId, nodeX: param1, nodeY: param2, flags: 1 });
  if (type === blink) {
    if (!isWithin(player, { column: param1, row: param2 }, skill.distance + 1) || !room.region(param1, param2)) return;
    player.place(param1, param2);
    effect.dwParam = 1000 * param1 + param2;
  }
  const nowMs = Date.now();
  for (const monster of targets(player, room, skill, targetId)) {
    const { atk } = strength(player);
    const { def } = world.rows<MonsterRow>('monstertype')[monster.facts.type];
    const damage = Math.max(1, Math.round(((atk * skill.damage) / 100 - def / 2) * (0.9 + Math.random() * 0.2)));
    effect.effects.push({ type: 0, roleId: monster.id, data1: damage, data2: 0, skillSegment: 1, buklenumb: 0 });
    const isDead = monster.hurt(damage, nowMs);
    if (isDead) reward(player, monster, world);
    else battle(world).chases.set(monster, { foe: player, strikesAtMs: nowMs + monsterRestMs });
  }
  room.show(player, Commands.MSG_MAGICEFFECT, magicEffect, effect);
}

function targets(player: Player, room: MapRoom, skill: SkillRow, targetId: number): Monster[] {
  if (!skill.damage) return [];
  const aim = player.world.monsters.get(targetId);
  if (aim && (aim.room !== room || !aim.isAlive || !isWithin(player, aim, skill.distance + 2))) return [];
  if (!skill.radius) return aim ? [aim] : [];
  const center = aim ?? player;
  return [...player.world.monsters.values()].filter((monster) => monster.room === room && monster.isAlive && isWithin(center, monster, skill.radius)).slice(0, 12);
}

function reward(player: Player, monster: Monster, world: World): void {
  const { chases, drops } = battle(world);
  chases.delete(monster);
  const row = world.rows<MonsterRow>('monstertype')[monster.facts.type];
  player.gainExp(row.exp);
  const isBoss = row.sort === 3;
  if (!isBoss && Math.random() > 0.4) return;
  const place = ItemPosition.ITEMPOSITION_WRISTBANDS + Math.floor(Math.random() * 12);
  const drop = new Drop(world.newActorId(), monster, gearType(place, rankFor(row.level) + (isBoss ? 1 : 0)), 1, player.id);
  drops.set(drop.id, drop);
}

function pursue(monster: Monster, chase: Chase, nowMs: number): boolean {
  const { foe } = chase;
  const { facts } = monster;
  if (!monster.isAlive || foe.room !== monster.room || foe.hasStatus(dead) || !isWithin(monster, facts, facts.radius + leash)) return false;
  monster.stay(nowMs + monsterRestMs);
  if (nowMs < chase.strikesAtMs) return true;
  chase.strikesAtMs = nowMs + monsterRestMs;
  if (isWithin(monster, foe, monsterReach)) strike(monster, foe, nowMs);
  else monster.approach(foe.column, foe.row, nowMs);
  return true;
}

function strike(monster: Monster, foe: Player, nowMs: number): void {
  const { atk } = foe.world.rows<MonsterRow>('monstertype')[monster.facts.type];
  const damage = Math.max(1, Math.round(atk - strength(foe).def / 2));
  const life = Math.max(0, foe.attribute(PlayerAttrib.ATTRIB_LIFE) - damage);
  battle(foe.world).hurtAtMs.set(foe, nowMs);
  for (const onlooker of [foe, ...(foe.room?.onlookers(foe) ?? [])]) onlooker.answer(ActionId.monsterAttack, [foe.id, 0, damage], '', monster.id);
  foe.setAttributes({ [PlayerAttrib.ATTRIB_LIFE]: life });
  if (life > 0) return;
  foe.setStatus(dead, { value: 1 });
  foe.answer(ActionId.killed, [5, 1]);
}

function heal(player: Player, nowMs: number): void {
  const { life } = strength(player);
  const now = player.attribute(PlayerAttrib.ATTRIB_LIFE);
  if (now >= life || player.hasStatus(dead) || nowMs - (battle(player.world).hurtAtMs.get(player) ?? 0) < 5000) return;
  player.setAttributes({ [PlayerAttrib.ATTRIB_LIFE]: Math.min(life, now + Math.ceil(life / 20)) });
}

const skills = (player: Player): Record<number, number> => player.memory('skills', () => Object.fromEntries(firstSkills.map((type) => [type, 1])));

function learn(player: Player, type: number): void {
  const level = (skills(player)[type] ?? 0) + 1;
  const row = player.world.rows<SkillRow>('magiceffecttype')[1000 * type + level];
  if (!row || !player.bag.take(row.needitemtype, row.needitemcount)) return;
  skills(player)[type] = level;
  tellSkill(player, type, level);
}

function tellSkill(player: Player, type: number, level: number): void {
  player.send(Commands.MSG_MAGICINFO, magicInfo, { type, level, cooldownsecs: 0 });
}

const isWithin = (a: { column: number; row: number }, b: { column: number; row: number }, nodes: number): boolean => Math.hypot(a.column - b.column, a.row - b.row) <= nodes;

/** Something on the ground; for a while only its owner may take it. */
class Drop implements Actor {
  room: MapRoom | undefined;
  readonly column: number;
  readonly row: number;
  readonly steps = 0;
  readonly freeAtMs = Date.now() + 20_000;

  constructor(
    readonly id: number,
    { room, column, row }: Actor,
    readonly type: number,
    readonly amount: number,
    readonly owner: number,
  ) {
    this.column = column;
    this.row = row;
    room?.add(this);
  }

  introduce(peer: ServerPeer): void {
    const { id, column, row, type, amount, owner } = this;
    peer.send(Commands.MSG_PLAYER, itemInView, itemInView.make({ kind: ActorKind.monster, id, prof: droppedItem, nodeX: column, nodeY: row, itemtype: type, amount, itemOwner: owner, owner }));
  }
}
