import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { MagicAct, magicAction, magicEffect, magicInfo } from '#game/net/MagicRecords';
import type { ValueOf } from '#game/net/record';
import { mainCity } from '../maps';
import type { Feature } from '../server/Feature';
import { Fighter } from '../server/Fighter';
import { damageOf, isWithin, mayHurt } from '../server/fighting';
import type { MapRoom } from '../server/MapRoom';
import { Monster } from '../server/Monster';
import { dead, Player } from '../server/Player';
import type { SkillRow } from '../tables/magiceffecttype';

const firstSkills = [101, 102, 103, 104, 105, 110];
const blink = 110;
const healEveryMs = 2000;

/** Skills, death and revival. */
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
      player.setLife(player.strength.life);
      if (kind === 2) player.world.bring(player, player.world.room(mainCity));
    },
  },

  killed(killer, victim) {
    if (victim instanceof Player) {
      victim.setStatus(dead, { value: 1 });
      victim.answer(ActionId.killed, [5, 1]);
    } else if (victim instanceof Monster && killer instanceof Player) killer.gainExp(victim.table.exp);
  },

  tick(world, nowMs) {
    const rest = world.shared('heal', () => ({ untilMs: 0 }));
    if (nowMs < rest.untilMs) return;
    rest.untilMs = nowMs + healEveryMs;
    for (const player of world.players.values()) heal(player, nowMs);
  },
};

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
  for (const victim of targets(player, room, skill, targetId)) {
    const damage = damageOf(player, victim, skill.damage);
    effect.effects.push({ type: 0, roleId: victim.id, data1: damage, data2: 0, skillSegment: 1, buklenumb: 0 });
    victim.hurt(damage, player);
  }
  room.show(player, Commands.MSG_MAGICEFFECT, magicEffect, effect);
}

function targets(player: Player, room: MapRoom, skill: SkillRow, targetId: number): Fighter[] {
  if (!skill.damage) return [];
  const aim = room.actor(targetId);
  if (aim && !(aim instanceof Fighter && mayHurt(player, aim) && isWithin(player, aim, skill.distance + 2))) return [];
  if (!skill.radius) return aim ? [aim] : [];
  return room.fighters(aim ?? player, skill.radius).filter((fighter) => mayHurt(player, fighter)).slice(0, 12);
}

function heal(player: Player, nowMs: number): void {
  const { life } = player.strength;
  if (player.life < life && player.isAlive && nowMs - player.hurtAtMs >= 5000) player.setLife(Math.min(life, player.life + Math.ceil(life / 20)));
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
