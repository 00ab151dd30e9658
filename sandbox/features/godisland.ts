/*
 * Runs two kinds of boss fights: continents that open one after another, and a tower whose layers
 * open by gates and whose wins cost stamina. Refusals decide who may fight, a win moves progress
 * on or takes stamina, and the new state is then sent to the client. Progress and privileges lie
 * in the player's save, stamina in a record for the day. Tokens that continent bosses drop become
 * privileges when they are used.
 */
import { rewardsOf } from '#game/items/rewards';
import { GodIslandAct } from '#game/net/commands/GodIslandBoss';
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { CONTINENT_SORT, DAY_STAMINA, DEW, GodIslandAction, STAMINA_DEW, TOWER_SORT } from '#game/boss/continents';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { bossesOf } from '../server/bosses';
import { chance } from '../server/chance';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { godContinents, towerLayers } from '../continents';
import type { BossRow } from '../tables/configboss';
import { rows as privileges } from '../tables/revelationprivilege';

/** Who does not hold a privilege yet finds its token so often. */
const TOKEN_CHANCE = 0.2;
const tokens = Object.values(privileges);
/**
 * Rows outside these two lists are neither offered as bosses nor flown to.
 */
const own = new Set([...godContinents, ...towerLayers].flatMap(({ bosses }) => bosses.map(({ id }) => id)));

/** How many continents he has reached, and the privileges of revelation gear that he holds. */
const memory = (player: SavedPlayer) => memoryOf(player, 'godcontinents', () => ({ reached: 1, privileges: [] as number[] }));
export const godPrivilegesOf = (player: SavedPlayer): readonly number[] => memory(player).privileges;

const today = (player: Player) => player.daily('godtower', () => ({ used: 0, added: 0 }));
/**
 * Added stamina lies on top of the day's grant, so the rest can exceed DAY_STAMINA.
 */
const staminaOf = (player: Player): number => DAY_STAMINA + today(player).added - today(player).used;

/**
 * Number 305 lies in layer 3; a row without a number falls into layer 0.
 */
const layerOf = ({ number = 0 }: BossRow): number => Math.floor(number / 100);
const isOpen = (player: Player, gates: readonly number[]): boolean => gates.every((gate) => isMet(player, gate));

/** A row as it pays: so many times over, and tokens not every time. */
export const paid = (row: BossRow): BossRow => ({
  ...row, items: rewardsOf(row.items ?? '').filter(({ item }) => !isToken(item)).map(({ item, num }) => `${item}*${num * (row.bomb || 1)}`).join(','),
});
const isToken = (item: number): boolean => tokens.some(({ needitem }) => needitem === item);

/** The continents of the gods, reached one after another, and the tower whose bosses cost stamina. */
export const feature: Feature = {
  functions: {
    GODISLAND: { name: 'Lục Địa Thần', place: 'trials', level: 180, icon: ['heaven-gate', 'violet'] },
    SHENJTOWER: { name: 'Tháp Thần Giới', level: 180 },
  },
  // A row with bomb 3 that pays 2 of an item offers 6 here; a bomb of 0 or none counts as 1.
  bossRows: (world) => Object.values(world.rows<BossRow>('godcontinent')).filter(({ id }) => own.has(id)).map(paid),

  bosses: {
    [CONTINENT_SORT]: {
      refusal: ({ saved }, row) => (layerOf(row) <= memory(saved).reached ? undefined : 'Hãy hạ BOSS đầu của Đại Lục trước'),
      won(player, row) {
        const mine = memory(player.saved);
        // The table row is read again because paid has taken the tokens out of the offered rows.
        const { items = '' } = player.world.rows<BossRow>('godcontinent')[row.id];
        // The first token whose privilege he lacks is the one rolled for, so a win drops one at
        // most.
        const token = tokens.find(({ id, needitem }) => !mine.privileges.includes(id) && rewardsOf(items).some(({ item }) => item === needitem));
        if (token && chance(TOKEN_CHANCE)) player.room?.drop(player, token.needitem, 1, player.id);
        const layer = layerOf(row);
        // With reached at 2, boss 201 opens continent 3, while 202 or 101 changes nothing. At the
        // last continent the count stops.
        if (layer === mine.reached && row.number! % 100 === 1 && layer < godContinents.length) {
          mine.reached += 1;
          player.changed();
          tell(player);
        }
      },
    },
    [TOWER_SORT]: {
      refusal(player, row) {
        const layer = layerOf(row);
        // The highest layer with all its gates met counts, even if a lower one is shut; with none,
        // top is 0. At top 5, layers 4 and 5 can be fought, 3 is too low and 6 is closed.
        const top = towerLayers.findLastIndex(({ gates }) => isOpen(player, gates)) + 1;
        if (layer > top) return 'Tầng này chưa mở';
        return layer < top - 1 ? 'Bạn đã quá mạnh cho tầng này' : undefined;
      },
      // Stamina is compared here but taken in won, so a fight that is not won takes none here.
      spent: (player, { param1 = 0 }) => (staminaOf(player) >= param1 ? undefined : 'Không đủ Thể Lực'),
      won: (player, { param1 = 0 }) => spend(player, param1),
    },
  },

  commands: {
    [Commands.MSG_GODISLANDBOSS]: byAct({
      [GodIslandAct.fight]: asks(int64, fly),
      [GodIslandAct.fightForHelper]: asks(int64, fly),
      [GodIslandAct.leave]: (player) => bossesOf(player.world).leave(player),
      [GodIslandAct.infos]: asks(int64, (player, sort) => {
        const bosses = bossesOf(player.world);
        bosses.tell([player], bosses.rows.filter((row) => bosses.sortOf(row) === sort));
      }),
      [GodIslandAct.power]: tellStamina,
    }),
  },
  actions: { [GodIslandAction.state]: tell },

  uses: {
    // A negative cost makes spend add to the day's stamina instead.
    [STAMINA_DEW]: (player, amount) => spend(player, -DEW * amount),
    ...Object.fromEntries(tokens.map(({ id, needitem }) => [needitem, (player: Player) => {
      // This push looks for no duplicates; it relies on unusable having turned away a second token
      // and a privilege already held.
      memory(player.saved).privileges.push(id);
      player.changed();
      tell(player);
    }])),
  },
  unusable: Object.fromEntries(tokens.map(({ id, needitem }) => [needitem, (player: Player, amount: number) => (
    amount > 1 || godPrivilegesOf(player.saved).includes(id) ? 'Mỗi đặc quyền chỉ cần một lệnh' : undefined
  )])),

  cheats: {
    stamina: { about: 'Thể Lực còn lại để lên Tháp Thần Giới', run: (player, [left = DAY_STAMINA]) => spend(player, staminaOf(player) - left) },
    continents: {
      about: 'số Đại Lục Thần đã tới',
      run(player, [reached = godContinents.length]) {
        // Progress is held between 1 and the number of continents, whatever number is typed.
        memory(player.saved).reached = Math.min(godContinents.length, Math.max(1, reached));
        player.changed();
        tell(player);
      },
    },
  },
};

function fly(player: Player, id: number): void {
  if (own.has(id)) bossesOf(player.world).fly(player, id);
}

/** What is below 0 comes back to him. */
function spend(player: Player, stamina: number): void {
  // Use and additions are summed apart: spending 30 raises used by 30, spending -30 raises added
  // by 30.
  const day = today(player);
  if (stamina > 0) day.used += stamina;
  else day.added -= stamina;
  player.changed();
  tellStamina(player);
}

function tellStamina(player: Player): void {
  player.send(Commands.MSG_GODISLANDBOSS, int64, staminaOf(player), GodIslandAct.power);
}

function tell(player: Player): void {
  const { reached, privileges: held } = memory(player.saved);
  // The first number is the progress; the privilege ids follow it, however many there are.
  player.answer(GodIslandAction.state, [reached, ...held]);
}
