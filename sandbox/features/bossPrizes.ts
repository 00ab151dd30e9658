/*
 * Remembers which bosses each player has won and who felled each boss first on the server, and
 * pays prizes for both. A fall writes these two records; claims read them, check them and add to
 * the player's lists of what was taken. Bounties and first kills keep separate lists but go
 * through the same payment step. After a claim the client is sent the whole state again, whether
 * or not a prize was given.
 */
import { flagsOf, type Killer } from '#game/boss/kills';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { StringId } from '#game/net/StringId';
import { FirstKillAction, firstKillBosses, firstKills, FirstKillText, GROUP, Prize } from '#modules/firstkillboss/firstKills';
import { bossOf, chapters, OfferAction, offered, OfferKind, rebirthsFor, stageBosses } from '#modules/rewardboss/offers';
import { bossesOf, winnerOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import type { World } from '../server/World';

const STARS = 10;
const notYet = 'Chưa đạt điều kiện!';
const takenBefore = 'Đã nhận Quà';

/**
 * The lists grow in place: claims hand one of them on to be appended to, so callers must pass the
 * stored list and not a copy.
 */
interface Prizes {
  /** Bosses whose spoils were ever his, by their rows. */
  killed: number[];
  /**
   * Numbers of the stage and chapter bounties taken, counted from 1 as the client sends them.
   */
  stages: number[];
  chapters: number[];
  /** Bosses whose prize was taken, by its kind. */
  first: Record<number, number[]>;
}
const prizesOf = (player: Player): Prizes =>
  player.memory('bossPrizes', () => ({ killed: [], stages: [], chapters: [], first: { [Prize.first]: [], [Prize.worship]: [], [Prize.own]: [] } }));
/** Who was the first on this server. */
const firstsOf = (world: World): Record<number, Killer | undefined> => world.memory('firstKills', () => ({ byBoss: {} as Record<number, Killer> })).byBoss;

/** Prizes for bosses that have fallen: bounties in twos and threes, and first kills. */
export const feature: Feature = {
  functions: {
    REWARDBOSSMAIN: { name: 'Thưởng BOSS', place: 'activities', level: 40, icon: ['crown', 'red'] },
    REWARDBOSS: { name: 'BOSS Treo Thưởng', level: 40 },
    BOSS_REWARD: { name: 'Thưởng Diệt BOSS', place: 'gifts', level: 40, icon: ['crown', 'gold'] },
    FIRSTKILLBOSS: { name: 'Diệt Đầu BOSS', level: 40 },
  },

  killed(killer, victim) {
    const row = victim instanceof Monster ? bossesOf(victim.world).rowOf(victim) : undefined;
    // The spoils go to whom winnerOf names, who need not be the one that struck last. Only a
    // player can be recorded; a victim without a boss row ends here too.
    const owner = row && winnerOf(victim as Monster, killer);
    if (!(owner instanceof Player)) return;
    const { world } = owner;
    const { killed } = prizesOf(owner);
    const isNew = !killed.includes(row!.id);
    if (isNew) {
      killed.push(row!.id);
      owner.changed();
    }
    // The server's record is written once per boss and never overwritten here, so a later winner
    // cannot replace the first.
    const isFirst = !firstsOf(world)[row!.id];
    if (isFirst) {
      firstsOf(world)[row!.id] = { id: owner.id, name: owner.name };
      world.changed();
    }
    // A first kill changes the killers' names that everybody sees, so all players are told. A kill
    // that is new only to its owner concerns him alone, and a repeated one changes nothing to
    // tell.
    for (const player of isFirst ? world.players.values() : isNew ? [owner] : []) tellOffers(player);
  },

  actions: {
    [OfferAction.query]: tellOffers,
    [OfferAction.claim]: (player, [kind, number]) => {
      const prizes = prizesOf(player);
      // A kind other than stage is treated as a chapter. Chapters lie in a list from 0, so number
      // 1 reads entry 0; a number without rows ends the claim silently.
      const rows = kind === OfferKind.stage ? stageBosses(number) : chapters()[number - 1];
      if (!rows?.length) return;
      // Enough rebirths replace the kills of a stage: where rebirthsFor gives 2, a rebirth of 20
      // is enough. Chapters have no such way round and need every boss in the killed list.
      const isReborn = kind === OfferKind.stage && levelsOf(player.saved).rebirth >= STARS * rebirthsFor(rows[0]);
      take(
        player,
        kind === OfferKind.stage ? prizes.stages : prizes.chapters,
        number,
        isReborn || rows.every((row) => prizes.killed.includes(bossOf(row))),
        rewardsOf(rows[0].items ?? ''),
      );
      tellOffers(player);
    },
    [FirstKillAction.query]: tellFirsts,
    [FirstKillAction.claim]: (player, [place, kind]) => {
      // The client counts places from 1 in the list of first-kill bosses, while the lists of taken
      // prizes keep the boss id itself.
      const boss = firstKillBosses()[place - 1];
      const row = firstKills.rows().find(({ bossid }) => bossid === boss);
      const prizes = prizesOf(player);
      if (!row || !prizes.first[kind]) return;
      const first = firstsOf(player.world)[boss];
      // A player's own prize needs his own kill, and the first prize needs his id in the server's
      // record. The remaining kind is open to everybody as soon as anyone has felled the boss.
      const isReached = kind === Prize.own ? prizes.killed.includes(boss) : kind === Prize.first ? first?.id === player.id : first !== undefined;
      take(player, prizes.first[kind], boss, isReached, rewardsOf((kind === Prize.own ? row.items : kind === Prize.first ? row.items1 : row.items2) ?? ''));
      tellFirsts(player);
    },
  },

  cheats: {
    kills: {
      about: 'đã hạ mọi BOSS treo thưởng',
      run(player) {
        // The set keeps a boss that was already felled from being listed twice.
        prizesOf(player).killed = [...new Set([...prizesOf(player).killed, ...offered().map(bossOf)])];
        tellOffers(player);
      },
    },
  },
};

/** Gives a prize once, or tells why not. */
function take(player: Player, taken: number[], id: number, isReached: boolean, rewards: readonly Reward[]): void {
  // The refusals come before any change, so a full pack leaves the prize to be claimed later. The
  // id is noted before the award, which makes a second claim end at the first test.
  const entries = rewards.map(({ item, num }): [number, number] => [item, num]);
  if (taken.includes(id)) return player.tip(takenBefore);
  if (!isReached) return player.tip(notYet);
  if (!player.bag.fits(...entries)) return player.tip(packIsFull);
  taken.push(id);
  player.changed();
  player.bag.award(...entries);
}

function tellOffers(player: Player): void {
  const { killed, stages, chapters: taken } = prizesOf(player);
  const all = offered().map(bossOf);
  // Bosses are flagged by their position among the offers, not by id. Kills of bosses that are not
  // on offer are left out.
  const places = all.flatMap((boss, i) => (killed.includes(boss) ? [i] : []));
  // Claims are numbered from 1 but flags from 0, so stage 1 becomes flag 0.
  const fromOne = (numbers: readonly number[], count: number): number[] => flagsOf(numbers.map((number) => number - 1), count);
  player.answerText(StringId.bossReward, [...flagsOf(places, 3), ...fromOne(stages, 2), ...fromOne(taken, 1)].join('|'));
  player.answerText(StringId.bossRewardKillers, all.map((boss, i) => killerText(player.world, i + 1, boss)).join('|'));
}

function tellFirsts(player: Player): void {
  const all = firstKillBosses();
  const { first, killed } = prizesOf(player);
  // Four groups follow one another: killed, first, worship and own. The killed list also holds
  // bosses without a first-kill prize; indexOf gives -1 for them, and the filter drops these
  // before they become flags.
  const flags = [killed, first[Prize.first], first[Prize.worship], first[Prize.own]].flatMap((bosses) =>
    flagsOf(
      bosses.map((boss) => all.indexOf(boss)).filter((place) => place >= 0),
      GROUP,
    ),
  );
  player.answerText(StringId.firstKillBoss, ['', FirstKillText.flags, ...flags].join('|'));
  player.answerText(StringId.firstKillBoss, ['', FirstKillText.killers, ...all.map((boss) => killerText(player.world, boss, boss))].join('|'));
}

/**
 * A boss that nobody has felled yet still fills its place: number 5 reads "5-0-", with no name at
 * the end.
 */
function killerText(world: World, number: number, boss: number): string {
  const { id = 0, name = '' } = firstsOf(world)[boss] ?? {};
  return `${number}-${id}-${name}`;
}
