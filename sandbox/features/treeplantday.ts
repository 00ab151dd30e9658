/*
 * Lets players pay a recipe to plant trees, and opens tiers of gifts by a player's own trees and
 * by everybody's. Both sets of tiers come from one row, read by giftsOf. Claimed tiers are bits in
 * taken1 and taken2 of his deeds. When the planting ends, the tiers of his own trees that he
 * reached but did not claim are mailed to him. The draws are separate rows that go by a daily and
 * a whole count.
 */
import { indexOf } from '#game/activity/activityTables';
import { Plant } from '#game/activity/festivalTrees';
import { FestivalContent } from '#game/activity/festivals';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { DAY_ROWS, TreeContent } from '#modules/treeplantday/contents';
import type { SavedPlayer } from '../players/PlayerFile';
import { activities, byDeeds, type Deeds } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import type { World } from '../server/World';

const planting = 303;

/** The tree-planting days, which never end here: a new week of them begins when one is over. */
export const feature: Feature = {
  functions: { TREEPLANTDAY: { name: 'Lễ Hội Trồng Cây', place: 'festivals', level: 40, icon: ['bonsai-tree', 'leaf'], activitytime: 1 } },
  activities: {
    [TreeContent.draws]: byDeeds({
      // Rows up to DAY_ROWS look at today's count, the later ones at the whole count.
      refuses: ({ world }, row, deeds) =>
        (indexOf(row.id) > DAY_ROWS ? deeds.myvalue : onDay(deeds, world.today)) >= Number(row.condition) ? undefined : 'Chưa đạt điều kiện nhận',
      tells: ({ world }, deeds) => ({ actTimes: deeds.myvalue, todayTimes: onDay(deeds, world.today) }),
    }),
    [FestivalContent.planting]: {
      tells: (player, { planted = 0, taken1 = 0, taken2 = 0 }) => ({
        myPlantingCount: planted,
        serverPlantingCount: plantedByAll(player.world),
        myPlantingFlag: taken1,
        serverAwardFlag: taken2,
      }),
      acts: {
        // The kind decides what which means: a way of planting, or whose trees the gift is for.
        2: (player, _activity, [, which, kind, place]) =>
          kind === Plant.plant ? plant(player, which) : kind === Plant.award ? award(player, which, place) : undefined,
      },
    },
  },
  /** Gifts of his own trees that he has not taken. */
  ended({ saved, world }, activity, { planted = 0, taken1 = 0 }) {
    if (activity !== planting) return;
    // With tiers at 5, 10 and 20 trees, 12 planted and taken1 = 1, only the second tier is mailed.
    const left = giftsOf(world, 1).filter(({ trees }, i) => Number(planted) >= trees && !(Number(taken1) & (1 << i))).flatMap(({ gifts }) => gifts);
    world.mail(saved, left, activities.main(world, planting)!.name!);
  },
};

/** What so many trees bring: a player's own (1), or everybody's (2). */
function giftsOf(world: World, type: number): { trees: number; gifts: readonly Reward[] }[] {
  const row = activities.row(world, planting, 1)!;
  const gifts = activities.gifts(row, type).split('|');
  // In a condition such as 5,10|100,200 the own tiers stand before the bar and the common ones
  // after it. A missing part yields a single tier of 0 trees, which award turns away.
  return (row.condition?.split('|')[type - 1] ?? '').split(',').map((trees, i) => ({ trees: Number(trees), gifts: rewardsOf(gifts[i] ?? '') }));
}

const onDay = ({ days = {} }: Deeds, day: number): number => (days as Record<number, number>)[day] ?? 0;

/** What a player has planted in this week's festival, also while he is away. */
const plantedBy = (player: SavedPlayer, world: World): number => Number(activities.doneBy(player, world, planting)?.planted) || 0;

/**
 * Adds up the saved players, so those who are away count too.
 */
const plantedByAll = (world: World): number => world.file.all().reduce((sum, player) => sum + plantedBy(player, world), 0);

function plant(player: Player, way: number): void {
  const { world } = player;
  const recipe = activities.row(world, planting, 1)?.items?.split('|')[way - 1];
  // Ways count from 1. An unknown way or an unpaid recipe ends here, before a tree is counted.
  if (!recipe || !player.bag.pay(rewardsOf(recipe))) return;
  const deeds = activities.counted(player, planting);
  deeds.planted = (Number(deeds.planted) || 0) + 1;
  // One count for all.
  for (const other of world.players.values()) activities.tell(other, planting);
}

/** The gifts of a player's own trees (1), and of everybody's (2). */
function award(player: Player, type: number, tier: number): void {
  const { world, bag } = player;
  const { trees = 0, gifts = [] } = giftsOf(world, type)[tier - 1] ?? {};
  // A type or tier outside the table falls back to 0 trees and no gifts, and stops here.
  if (!trees || !gifts.length) return;
  const deeds = activities.counted(player, planting);
  const flag = `taken${type}`;
  const taken = Number(deeds[flag]) || 0;
  if (taken & (1 << (tier - 1))) return player.tip('Đã nhận phần này');
  if ((type === 1 ? plantedBy(player.saved, world) : plantedByAll(world)) < trees) return player.tip('Chưa đủ cây');
  deeds[flag] = taken | (1 << (tier - 1));
  for (const { item, num } of gifts) bag.award([item, num]);
  activities.tell(player, planting);
}
