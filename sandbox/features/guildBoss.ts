import { assign } from '#engine/assign';
import { Commands } from '#game/net/Commands';
import { stageOf, stepId } from '#game/dungeon/dungeonTables';
import { MapIdConst } from '#game/map/MapIdConst';
import { BOSS_DUNGEON, BOSS_GATE, BossAct, bossOffset, bossPrize, bossState, GRADES } from '#modules/xianmeng/BossRecords';
import type { DungeonRules } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import { guildOf, guildRefusal, serve } from '../server/guilds';
import type { Player } from '../server/Player';
import { byAct } from '../server/requests';
import { settle } from '../server/stakes';
import type { StepRow } from '../tables/duplicate';
import { guildBossCount, guildBossType } from '../tables/monstertype.guild';
import { giveBox } from './guildBoxes';

const fightsADay = 3;
/** How hard the boss fights at each grade. */
const hardness = [1, 1.6, 2.4];
const service = { exp: 60, merit: 30 };

/** Where a player stands in the line; the wounds of a boss that has not fallen stay: the share of life that he lacks, since he grows with the player. */
const line = (player: Player) => player.memory('guildboss', () => ({ stage: 1, difficulty: 1, hurt: 0 }));
const today = (player: Player) => player.daily('guildboss', () => ({ fights: 0 }));
const typeFor = (player: Player): number => guildBossType(line(player).stage) + bossOffset(player.level);
const isStage = (type: number, stage: number): boolean => type >= guildBossType(stage) && type < guildBossType(stage + 1);
const lifeOf = (player: Player): number => player.world.rows<{ life: number }>('monstertype')[typeFor(player)].life;

const rules: DungeonRules = {
  seconds: 300,
  first(player, difficulty) {
    if (GRADES.some((grade) => grade === difficulty)) line(player).difficulty = difficulty;
    const row = player.world.rows<StepRow>('duplicate')[stepId(BOSS_DUNGEON, line(player).stage)];
    return { ...row, monstertype1: typeFor(player) };
  },
  refusal(player) {
    return guildRefusal(player) ?? (today(player).fights >= fightsADay ? 'Hôm nay đã hết lượt' : undefined);
  },
  pays(player) {
    today(player).fights += 1;
    player.changed();
    tell(player);
    return true;
  },
  placed(monster, player) {
    const { difficulty, hurt } = line(player);
    monster.harden(hardness[difficulty - 1]);
    monster.life = Math.max(1, Math.round(monster.life * (1 - hurt)));
  },
  won(player, { id }) {
    const mine = line(player);
    assign(mine, { stage: Math.min(guildBossCount, stageOf(id) + 1), hurt: 0 });
    player.changed();
    const guild = guildOf(player.world, player.id);
    if (guild) serve(player.world, guild, player.id, service.exp * mine.difficulty, service.merit * mine.difficulty);
    giveBox(player, Math.min(3, mine.difficulty));
    return bossPrize(mine.difficulty);
  },
  progress: (player) => ({ values: [line(player).stage - 1] }),
};

/** The guild's bosses: a line that each member goes down by himself. */
export const feature: Feature = {
  functions: { XIANMENGBOSS: { name: 'BOSS Tiên Minh', level: 40, icon: ['spiked-dragon-head', 'violet'] } },
  daily: { XIANMENGBOSS: { desc: 'Khiêu chiến BOSS cùng Tiên Minh', exp: 20, times: 2, done: (player) => today(player).fights } },
  pictures: Object.fromEntries((['sun-cloud', 'moon', 'horned-skull'] as const).flatMap((emblem, i) => [i + 1, 11 * (i + 1)].map((n) => [
    `unpack/img_xmboss_${n}.png`, { w: 160, h: 170, emblem, tone: n > 10 ? 'steel' : (['gold', 'violet', 'red'] as const)[i] },
  ]))),
  dungeons: { [BOSS_GATE]: rules, [BOSS_DUNGEON]: rules },
  commands: { [Commands.MSG_GANG]: byAct({ [BossAct.query]: tell }) },

  /** Who leaves, or has lost the line, has wounded it all the same: that is what he has paid for. */
  left(player, room) {
    if (Math.floor(room.id / 100) !== MapIdConst.XIANMENGBOSSMAP) return;
    // The level may have grown during the fight: then it is not the type that he would meet now.
    const boss = room.monsters.find(({ isAlive, table }) => isAlive && isStage(table.id, line(player).stage));
    if (!boss) return;
    line(player).hurt = 1 - boss.life / boss.table.life;
    settle(room, player.id);
    player.changed();
    tell(player);
  },
};

function tell(player: Player): void {
  const { stage, difficulty, hurt } = line(player);
  player.send(Commands.MSG_GANG, bossState, {
    bossDuplicateID: stepId(BOSS_DUNGEON, stage), left: fightsADay - today(player).fights, difficulty, life: Math.round(lifeOf(player) * (1 - hurt)),
  }, BossAct.query);
}
