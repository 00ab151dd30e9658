import { HuntContent } from '#game/activity/hunts';
import { WheelContent } from '#game/activity/wheels';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { huntStores } from '#game/net/commands/huntNotices';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { ItemAct, itemInfo, itemPackAction, resolveRequest, StorageAct, storageRequest } from '#game/net/ItemRecords';
import { StringId } from '#game/net/StringId';
import type { ValueOf } from '#game/net/record';
import { luckyList } from '#game/net/UtilRecords';
import { activities, type Served } from '../server/activities';
import { isPill } from '../server/Bag';
import { anyBelow } from '../server/chance';
import type { Feature } from '../server/Feature';
import { meltedOf } from '../server/melting';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import type { World } from '../server/World';

interface Prize {
  item: number;
  num: number;
  rate: number;
}

/** A draw as the server knows it. */
export interface Pot {
  key: number;
  /** KNB and EXP of a missing key. */
  knb: number;
  exp: number;
  prizes: readonly Prize[];
  store?: number;
  /** After so many draws the rarest prize is sure. */
  period?: number;
  lists?: readonly [own: number, all: number];
}

interface Kept {
  id: number;
  type: number;
  amount: number;
}

const space = 150;
const perPacket = 9;
const rareColor = 7;
const knbItem = ItemResource.SPECIAL_EMONEY;
const standing = { store: 11, key: 97000001, lists: [0, 104] } as const;

/** What points of the standing hunt buy: item, amount, points. */
const mall: readonly (readonly [item: number, amount: number, points: number])[] = [
  [980000715, 20, 5], [960000601, 30, 5], [980000761, 3, 10], [960000052, 2, 15], [950001007, 1, 20], [950001027, 1, 20], [950001047, 1, 20], [95001005, 1, 30], [95001006, 1, 60],
  [97000003, 1, 40], [95004001, 1, 50], [95002004, 1, 80], [970020161, 1, 500],
];

/** What a request of an event's hunt is for: so many draws, or a list of winners (0 the own one, 1 everybody's). */
type Wish = { draws: number } | { list: number };
/** The requests of a hunt, by their act. */
type Wishes = Readonly<Record<number, (sub: number, value: number) => Wish>>;

const byTree: Wishes = { 5: (sub, value) => (sub === 2 ? { draws: value } : { list: value - 1 }) };
const byMerged: Wishes = { 6: (_, list) => ({ list: list - 1 }), 7: (_, draws) => ({ draws }) };

/** Treasure hunts: the one that is always there, and those of events. */
export const feature: Feature = {
  functions: { XUNBAO: { name: 'Tầm Bảo', place: 'activities', level: 12, icon: ['locked-chest', 'gold'] } },

  actions: {
    [ActionId.toDivination]: (player, [act, count]) => {
      if (act !== 1) return;
      const prizes = Object.values(player.world.rows<{ item: number; num?: number; rate?: string }>('xunbaopool')).map(({ item, num = 1, rate }) => ({ item, num, rate: Number(rate) }));
      const won = drawFrom(player, { ...standing, knb: 20, exp: 999, prizes }, count, 0);
      if (!won) return;
      points(player).score += count;
      player.world.happens('drew', player, count, GameFunNumber.XUNBAO);
      player.answerText(StringId.divination, ['0', '0', ...won.flatMap((prize) => [prize.item, prizes.indexOf(prize) + 1]), '0'].join(' '));
    },
    [ActionId.queryDivinationShop]: (player, [kind, goods, count]) => {
      if (kind === 2) exchange(player, goods, count);
      player.answerText(StringId.divinationShop, [points(player).score, ...mall.map(([item, amount, need], i) => `${i + 1},${item}*${amount},${need},`)].join('|'));
    },
    [ActionId.loginOK]: (player) => tellWinners(player, standing.lists[1]),
  },

  activities: {
    // A wheel holds its prize until the player takes it, also when his line was lost meanwhile.
    [WheelContent.steps]: {
      asks: {
        1(player, activity) {
          activities.tell(player, activity);
          if (wheelOf(player, activity).cell) activities.tell(player, activity, 2);
        },
        2: spin,
        3(player, activity) {
          const wheel = wheelOf(player, activity);
          const prize = rewardsOf(activities.main(player.world, activity)?.items1 ?? '')[wheel.cell - 1];
          wheel.cell = 0;
          if (prize) {
            player.bag.award([prize.item, prize.num]);
            celebrate(player, [{ ...prize, rate: 0 }], [0, wheelList(player, activity)]);
          }
          activities.tell(player, activity);
        },
        4: (player, activity) => tellWinners(player, wheelList(player, activity)),
      },
      tells: (player, _deeds, activity) => ({ awardIndex: wheelOf(player, activity).spins + 1, oneRotateItemIndex: wheelOf(player, activity).cell }),
    },
    [HuntContent.tree]: served({ lists: [124, 125], period: 100, exp: 999 }, byTree),
    [HuntContent.mountainSea]: served({ lists: [130, 131], period: 100, exp: 999 }, byTree),
    [HuntContent.beasts]: served({ lists: [113, 112], store: 14, period: 100, exp: 999 }, { 5: (sub, list) => (sub === 5 ? { list } : { draws: sub === 4 ? 10 : 1 }) }, { 1: 3, 10: 4 }),
    [HuntContent.merged]: served({ lists: [115, 116], store: 15, period: 200, exp: 2999 }, byMerged),
    [HuntContent.overlord]: served({ lists: [108, 109], store: 12, period: 100, exp: 999 }, byMerged),
    [HuntContent.pool]: served({ lists: [134, 135], store: 18, period: 100, exp: 999 }, byMerged),
  },

  commands: {
    [Commands.MSG_PACKAGE]: (player, body) => {
      const { act, npc, kind, itemId } = storageRequest.read(body);
      if (!huntStores.has(kind)) return;
      const held = storeOf(player, kind);
      if (act === StorageAct.query) return tellStore(player, kind, held.items, npc);
      const item = held.items.find(({ id }) => id === itemId);
      if (act !== StorageAct.checkOut || !item) return;
      if (!player.bag.give(item.type, item.amount)) return player.tip(packIsFull);
      drop(player, kind, item, npc);
    },
    [Commands.MSG_ITEM]: (player, body) => {
      if (body.readByte() !== ItemAct.resolve) return;
      body.pos = 0;
      const { kind, ids } = resolveRequest.read(body);
      if (!huntStores.has(kind)) return;
      for (const item of storeOf(player, kind).items.filter(({ id }) => ids.includes(id))) {
        const gained = meltedOf(player, item.type, item.amount);
        if (!gained.length) continue;
        drop(player, kind, item);
        player.bag.award(...gained);
      }
    },
  },

  cheats: {
    hunt: { about: 'số chìa khóa tầm bảo', run: (player, [count = 10]) => { for (const key of [standing.key, 97000003]) player.bag.give(key, count); } },
  },
};

/** Everybody who was lucky at a wheel. */
const wheelList = ({ world }: Player, activity: number): number => Number(activities.main(world, activity)?.condition1);

/** Spins made, and where the last one stopped while its prize waits. */
const wheelOf = (player: Player, activity: number) => {
  const deeds = activities.counted(player, activity);
  return (deeds.wheel ??= { spins: 0, cell: 0 }) as { spins: number; cell: number };
};

function spin(player: Player, activity: number): void {
  const { world, bag } = player;
  const wheel = wheelOf(player, activity);
  const row = activities.row(world, activity, wheel.spins + 1);
  const cells = rewardsOf(activities.main(world, activity)?.items1 ?? '').length;
  if (!wheel.cell) {
    if (!row) return player.tip('Đã hết lượt quay');
    if (!bag.pay(rewardsOf(row.items ?? ''))) return;
    wheel.spins++;
    world.happens('drew', player, 1, activities.main(world, activity)!.fun);
    wheel.cell = 1 + anyBelow(cells);
  }
  activities.tell(player, activity, 2);
}

/** A hunt of an event. `kinds`: how it answers to one draw and to ten, where that is not told with its counter. */
function served(pot: Omit<Pot, 'key' | 'knb' | 'prizes'> & { lists: readonly [own: number, all: number] }, wishes: Wishes, kinds?: Readonly<Record<number, number>>): Served {
  const { lists } = pot;
  const acts = Object.entries(wishes).map(([act, wishOf]) => [act, (player: Player, activity: number, [, sub, value]: readonly number[]) => {
    const wish = wishOf(sub, value);
    if ('list' in wish) return wish.list ? tellWinners(player, lists[1]) : tellWinners(player, lists[0], `${lists[0]} ${player.id}`);
    const { world } = player;
    const [row] = activities.rewards(world, activity);
    const rates = (row.condition2 ?? '').split(',').map(Number);
    const prizes = rewardsOf(row.items ?? '').map((prize, i) => ({ ...prize, rate: rates[i] }));
    const deeds = activities.counted(player, activity);
    const drawn = Number(deeds.drawn) || 0;
    const won = drawFrom(player, { ...pot, key: Number(activities.main(world, activity)?.items), knb: 500, prizes }, wish.draws, drawn);
    if (!won) return;
    deeds.drawn = drawn + wish.draws;
    deeds.prizes = won.map(({ item, num }) => `${item}-${num}`);
    world.happens('drew', player, wish.draws, activities.main(world, activity)!.fun);
    if (kinds) activities.tell(player, activity);
    activities.tell(player, activity, kinds?.[wish.draws] ?? 2);
  }]);
  return { acts: Object.fromEntries(acts), tells: (_player, { drawn = 0 }) => ({ paramsInfo: kinds ? [1, drawn] : [drawn], num: drawn, count: drawn, turnTimes: drawn, poollev: 1 }) };
}

/** Draws so many times. Who lacks room, keys or KNB reads why not, and pays nothing. */
export function drawFrom(player: Player, pot: Pot, count: number, drawn: number): Prize[] | undefined {
  const { bag } = player;
  const { key, knb, exp, prizes, store, period = 0 } = pot;
  if (count !== 1 && count !== 10) return undefined;
  const { open, used } = bag.cells();
  const room = store ? space - storeOf(player, store).items.filter(({ type }) => !isPill(type)).length : open - used;
  if (room < count) return void player.tip(store ? 'Kho Tầm Bảo không đủ chỗ' : packIsFull);
  const keys = Math.min(count, bag.count(key));
  const missing = count - keys;
  if (!bag.pay([...(keys ? [{ item: key, num: keys }] : []), ...(missing ? [{ item: knbItem, num: missing * knb }] : [])])) return undefined;
  if (missing) player.gainExp(missing * exp);
  const rarest = prizes.reduce((rare, prize) => (prize.rate < rare.rate ? prize : rare));
  const won = Array.from({ length: count }, (_, i) => (period && (drawn + i + 1) % period === 0 ? rarest : pick(prizes)));
  for (const { item, num } of won) {
    if (store && bag.row(item)) keep(player, store, item, num);
    else bag.award([item, num]);
  }
  celebrate(player, won.filter((prize) => prize === rarest || (bag.row(prize.item)?.color ?? 0) >= rareColor), pot.lists);
  return won;
}

function pick(prizes: readonly Prize[]): Prize {
  let at = Math.random() * prizes.reduce((sum, { rate }) => sum + rate, 0);
  return prizes.find(({ rate }) => (at -= rate) < 0) ?? prizes[0];
}

// ---- stores

const storeOf = (player: Player, kind: number): { items: Kept[]; nextId: number } =>
  (player.memory<Record<number, { items: Kept[]; nextId: number }>>('hunts', () => ({}))[kind] ??= { items: [], nextId: 1 });

function keep(player: Player, kind: number, type: number, amount: number): void {
  const held = storeOf(player, kind);
  // Apart from the ids of the pack.
  const item = { id: player.id * 1_000_000 + kind * 50_000 + (held.nextId++ % 50_000), type, amount };
  held.items.push(item);
  player.changed();
  tellStore(player, kind, [item]);
}

function drop(player: Player, kind: number, item: Kept, npc = 0): void {
  const held = storeOf(player, kind);
  held.items.splice(held.items.indexOf(item), 1);
  player.changed();
  player.send(Commands.MSG_PACKAGE, itemPackAction, { id: 2, npc, kind, itemId: item.id, items: [] });
}

function tellStore(player: Player, kind: number, items: readonly Kept[], npc = 0): void {
  for (let i = 0; i < items.length; i += perPacket) {
    const part = items.slice(i, i + perPacket).map(({ id, type, amount }) => itemInfo.make({ id: 1, ownerId: player.id, itemId: id, type, amount, position: kind }));
    player.send(Commands.MSG_PACKAGE, itemPackAction, { id: 1, npc, kind, itemId: 0, items: part });
  }
}

// ---- who was lucky

type Winner = ValueOf<typeof luckyList>['infos'][number];

/** The last winners of each list; the own ones by player. */
const winnersOf = (world: World, list: string): Winner[] => world.shared(`winners ${list}`, () => []);

function celebrate(player: Player, won: readonly Prize[], lists: Pot['lists']): void {
  if (!won.length || !lists) return;
  const { world, id, name } = player;
  const [own, all] = lists;
  const entries = won.map(({ item, num }) => ({ id, name, data1: item, data2: num, data3: 0 }));
  for (const list of [`${own} ${id}`, `${all}`]) {
    const winners = winnersOf(world, list);
    winners.push(...entries);
    winners.splice(0, winners.length - perPacket);
  }
  tellWinners(player, own, `${own} ${id}`);
  for (const other of world.players.values()) tellWinners(other, all);
}

export function tellWinners(player: Player, type: number, list = `${type}`): void {
  player.send(Commands.MSG_LUCKYLIST, luckyList, { type, isFinish: 1, infos: winnersOf(player.world, list) });
}

// ---- points

const points = (player: Player) => player.memory('huntPoints', () => ({ score: 0 }));

function exchange(player: Player, goods: number, count: number): void {
  const [item, amount, need] = mall[goods - 1] ?? [];
  const mine = points(player);
  if (!item || !Number.isInteger(count) || count < 1 || count > 999) return;
  if (mine.score < need * count) return player.tip('Không đủ điểm Tầm Bảo');
  if (!player.bag.give(item, amount * count)) return player.tip(packIsFull);
  mine.score -= need * count;
  player.changed();
}
