/*
 * Adds guards to the wild lands, lets monsters there stun players whose Bá Thể is too low, and
 * pays out tasks for kills. Fallen bosses and guards both pass through count into one lasting
 * record, against which the tasks are checked. Guards are also counted per day, for the number
 * left that the client shows. Blows are counted in memory per monster.
 */
import { assign } from '#engine/assign';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { rewardsOf } from '#game/items/rewards';
import { equipLines } from '#game/items/equipLines';
import { between } from '#game/items/places';
import { ActionId } from '#game/net/ActionId';
import { BossAct } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { dropsNothing, isClaimed, isReached, isWildOpen, killTasks, WILD_SORT, type WildKills } from '#game/boss/wilderness';
import { timesADay } from '../priceList';
import type { Feature } from '../server/Feature';
import { stunned } from '../server/fighting';
import { growthOf } from '../server/growth';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { wildLands } from '../wilderness';
import { tellPlaces } from './growth';

/** Every so many blows stun whoever has too little Bá Thể, and take a share of his life. */
const STUNS_EVERY = 4;
const STUN_MS = 3000;
const SHARE = 0.2;
const GUARD_RETURNS_MS = 30_000;
const overlordPlaces = between(equipLines.isOverlordEquip);
/**
 * Keyed weakly by the monster itself, so a count disappears along with its monster and needs no
 * cleaning up.
 */
const blows = new WeakMap<Monster, number>();
const guards = new Set(wildLands.map(({ guard }) => guard.id));

/**
 * The two kill counts are totals, not daily ones; claimed is a bit mask of the tasks already paid
 * out.
 */
const killsOf = (player: Player): WildKills => player.memory('wilderness', () => ({ bosses: 0, guards: 0, claimed: 0 }));

/** His Bá Thể, from all that features give him. */
const bodyOf = ({ saved, world }: Player): number =>
  world.file.derived(saved, 'bati', () =>
    world.features
      .flatMap(({ strengthens }) => strengthens?.(saved, world) ?? [])
      .reduce((sum, [type, value]) => sum + (type === PropertyEnum.ROLE_PROPERTY_BATI ? value : 0), 0),
  );

function tell(player: Player): void {
  const { bosses, guards: fallen, claimed } = killsOf(player);
  player.answer(ActionId.toQueryKillTask, [bosses, fallen, claimed]);
}

const guardsToday = (player: Player): { fallen: number } => player.daily('wildGuards', () => ({ fallen: 0 }));
/**
 * Kills beyond the daily number still count, so the difference is held at 0 instead of going
 * negative.
 */
const tellGuards = (player: Player): void =>
  player.send(Commands.MSG_FIGHTBOSS, int64, Math.max(0, timesADay.guardsOfWilderness - guardsToday(player).fallen), BossAct.rareDig);

function count(player: Player, what: 'bosses' | 'guards'): void {
  killsOf(player)[what] += 1;
  player.changed();
}

/** Canyon and mountains of the great wilderness: bosses and guards that stun, and tasks of felling them. */
export const feature: Feature = {
  functions: {
    DAHUANG: { name: 'Hẻm Núi Hoang Cổ', level: 120 },
    DAHUANG_LOONG: { name: 'Dãy Núi Long Tức', level: 160, celebrated: true },
  },
  publishes: { bati: bodyOf },
  bosses: {
    [WILD_SORT]: {
      refusal: ({ world }) => (isWildOpen(world.hour) ? undefined : 'Đại Hoang mở từ 9:00 đến 1:00 hôm sau'),
      withholds: ({ bag }, { param }) => dropsNothing(param, overlordPlaces.flatMap((place) => bag.worn(place)?.type ?? [])),
      won: (player) => count(player, 'bosses'),
      asked: tellGuards,
    },
  },

  opened(room) {
    const land = wildLands.find(({ map }) => map === room.id);
    // Copies of a wild land get no guards from here.
    if (!land || room.copy) return;
    for (const { column, row, radius } of room.camps)
      for (let i = 0; i < 2; i++) room.addMonster({ type: land.guard.id, column, row, radius, respawnMs: GUARD_RETURNS_MS });
  },

  struck(attacker, victim) {
    // The land is taken from the attacker's home, and the rule covers any monster there, bosses as
    // well as guards. A victim already dead is left out.
    if (!(attacker instanceof Monster && victim instanceof Player) || !victim.isAlive || !wildLands.some(({ map }) => map === attacker.home.id)) return;
    // A monster without param1 demands 0, which a player with no Bá Thể at all meets. Blows on
    // somebody strong enough end here and don't advance the count.
    if (bodyOf(victim) >= (attacker.table.param1 ?? 0)) return;
    const blow = (blows.get(attacker) ?? 0) + 1;
    blows.set(attacker, blow);
    // Blows 4, 8, 12 and so on go through. The count belongs to the monster, not the victim: after
    // three blows on one player, the fourth stuns whoever receives it.
    if (blow % STUNS_EVERY) return;
    victim.setStatus(stunned, { keepMs: STUN_MS });
    // The share is of the life in his strength, not of what he has left: with 50,000 there, 10,000
    // are taken even if he is nearly dead.
    victim.weaken(SHARE * victim.strength.life);
  },

  killed(killer, victim) {
    // Bosses are counted through won above; here just the guards' type ids pass, so no kill is
    // entered twice.
    if (!(killer instanceof Player && victim instanceof Monster && guards.has(victim.table.id))) return;
    guardsToday(killer).fallen += 1;
    count(killer, 'guards');
    tellGuards(killer);
  },

  actions: {
    [ActionId.toQueryKillTask]: tell,
    [ActionId.toTaskAward]: (player, [id]) => {
      const kills = killsOf(player);
      const task = killTasks.row(id);
      const prize = rewardsOf(task?.item ?? '').map(({ item, num }): [number, number] => [item, num]);
      if (!task || !isReached(task, kills) || isClaimed(task, kills)) return player.tip('Không đạt điều kiện nhận');
      // Tested before the claim is entered, so a full bag doesn't cost him the prize.
      if (!player.bag.fits(...prize)) return player.tip(packIsFull);
      // Adding equals setting the bit only because a claimed task was turned away above: task 3
      // adds 8, so 3 becomes 11. Adding it twice would carry into the bit of task 4.
      kills.claimed += 2 ** id;
      player.changed();
      player.bag.award(...prize);
      tell(player);
    },
  },

  cheats: {
    bati: {
      about: 'số sao của mỗi vị trí Bá Vương: càng nhiều, Điểm Bá Thể càng cao',
      run(player, [star = 10]) {
        for (const place of overlordPlaces) growthOf(player.saved).places[place] = { param1: star, param2: 0 };
        player.changed();
        tellPlaces(player, overlordPlaces);
      },
    },
    wildkills: {
      about: 'số BOSS và Hộ Vệ Đại Hoang đã hạ',
      run(player, [bosses = 1, fallen = 0]) {
        // The claimed mask stays as it is, so tasks already paid out are not reopened by new
        // counts.
        assign(killsOf(player), { bosses, guards: fallen });
        player.changed();
        tell(player);
      },
    },
  },
};
