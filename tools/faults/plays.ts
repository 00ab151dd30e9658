/*
 * Holds the deeds of a page's player by name, each a function that draws its choices from the
 * `Random` it is given. A deed looks at the page's state when it is called, collects what can be
 * acted on now, and mostly does nothing if that is empty. Gear, looks, recipes and dungeons come
 * from the lists in `families`, so their deeds work on whatever those return. The deeds act
 * through the game's own logics and modules, or press buttons found by `read`.
 */
import { Button } from '#engine/Button';
import { NpcMonster } from '#game/actors/NpcMonster';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { lineOf } from '#game/items/growthSteps';
import { Logics } from '#game/Logics';
import { apkBuyDirect } from '#game/main/payment';
import { mapTable } from '#game/map/mapTables';
import { MapNode } from '#game/map/MapNode';
import { leaveStay } from '#game/map/stay';
import { emailModule } from '#modules/email/EmailModule';
import { fightbossModule } from '#modules/fightboss/FightbossModules';
import { resolveEquipModule } from '#modules/resolveequip/ResolveEquipModule';
import { shengJieModule } from '#modules/shengjiechallenge/ShengJieChallengeModule';
import { collections, dungeons, recipeBooks, steps } from './families';
import { press, read } from './reading';

/*
 * What a player does in the game, at random: he walks, fights, wins, makes and raises. New members of the
 * game's families are played with by themselves.
 */

export type Random = (below: number) => number;

const renameItem = 980001500;
/** Cards for a time, pills that bring experience. */
const usable: readonly number[] = [980001071, 980001072, 980001073, 960000010];

/**
 * The list must have an entry, since there is nothing to draw from an empty one; callers check the
 * length first.
 */
export const oneOf = <T>(list: readonly T[], random: Random): T => list[random(list.length)];
/**
 * Keeps each entry with a chance of one in three, so the result can be empty or the whole list.
 */
const some = <T>(list: readonly T[], random: Random): T[] => list.filter(() => random(3) === 0);
export const inPack = (): Item[] => Object.values(Logics.itemLogic.itemPack.container);

export const deeds: Record<string, (random: Random) => void> = {
  walk(random) {
    const { player } = Logics.storyLogic;
    if (!player) return;
    // `random(21) - 10` runs from -10 to 10: from column 50 he heads for one between 40 and 60.
    const node = MapNode.fromNode(player.nodeX + random(21) - 10, player.nodeY + random(21) - 10);
    Logics.mapLogic.onMapClick(node.mapX, node.mapY, player.position);
    // Released only after the click has used its coordinates, as a released node may be handed out
    // again.
    MapNode.release(node);
  },
  'change map'(random) {
    // Maps without a way in are left out, so the first entry of `transport` below is there.
    const maps = mapTable.ids().filter((id) => mapTable.row(id)!.transport?.length);
    const map = maps[random(maps.length)];
    const gate = mapTable.row(map)!.transport![0];
    Logics.mapLogic.requestTransfer(map, gate.x, gate.y);
  },
  /** His first steps are on their way to the server when it has moved him already. */
  'fly a little and walk on'(random) {
    const { player } = Logics.storyLogic;
    if (!player) return;
    // The target lies at most 3 nodes away on each axis, on the map where he already stands.
    Logics.mapLogic.requestTransfer(Logics.mapLogic.mapId, player.nodeX + random(7) - 3, player.nodeY + random(7) - 3);
    deeds.walk(random);
  },
  'take mail'(random) {
    const mails = emailModule.getEmailInfoPart().filter(({ isHaveAttach }) => isHaveAttach);
    if (mails.length) emailModule.awardEmailPrize(mails[random(mails.length)].id);
  },
  'buy cells'() {
    Game.commander.msgAction.sendQueryBuyPakage(2, 1);
  },
  'VIP award'(random) {
    const levels = Logics.vipLogic.vipInfo().filter(({ id }) => Logics.vipLogic.checkIsHasAward(id));
    if (levels.length) Logics.vipLogic.toVipAward(levels[random(levels.length)].id);
  },
  'use item'(random) {
    // Only the listed types are used, and not whatever else the pack holds.
    const items = Object.values(Logics.itemLogic.itemPack.container).filter(({ itemTypeId }) => usable.includes(itemTypeId));
    if (items.length) Logics.itemLogic.useItem(oneOf(items, random));
  },
  'card reward'(random) { Logics.vipCardLogic.toGainVipCardReward(1 + random(3)); },
  // The promise is not awaited, so the deed returns while the payment may still be under way.
  pay(random) { void apkBuyDirect([300, 901, 902][random(3)], 'KNB', 10); },
  fight() { Logics.autoFightLogic.star(); },
  'pick up'() { Logics.dropitemlogic.pickUpAllMapItem(-1); },
  'wear better gear'(random) {
    const better = inPack().filter((item) => Logics.itemLogic.checkEquip(item));
    if (better.length) Logics.itemLogic.useItem(oneOf(better, random));
  },
  melt(random) { resolveEquipModule.melt(some(resolveEquipModule.items(), random)); },
  store(random) {
    const { itemPack, itemStorage } = Logics.itemLogic;
    // The same call moves an item either way; which container it is taken from is a matter of
    // chance.
    const from = Object.values((random(2) ? itemPack : itemStorage).container);
    if (from.length) Logics.itemLogic.putItemInStroage(oneOf(from, random));
  },
  'raise gear'(random) {
    // What he wears is strengthened at the forge, once that is open.
    const known = steps.filter(({ step }) => lineOf(step) !== 'isPlayerEquip' || Logics.forgeLogic.forgeBless);
    // Steps are spread into pairs with their waiting positions, so each position has the same
    // chance: a step with three of them is drawn three times as often as a step with one.
    const ready = known.flatMap((step) => step.waiting().map((position) => ({ step, position })));
    if (!ready.length) return;
    const { step, position } = oneOf(ready, random);
    step.raise(position);
  },
  'raise a look'(random) {
    const ready = collections().flatMap((collected) => collected.ready().map((id) => ({ collected, id })));
    if (!ready.length) return;
    const { collected, id } = oneOf(ready, random);
    collected.raise(id);
  },
  'wear a look'(random) {
    // Collections whose `wearing(0)` gives nothing are passed over. The keys of `owned` are
    // strings, and `wear` gets them back as numbers.
    const owned = collections().flatMap((collected) => (collected.wearing(0) ? Object.keys(collected.owned).map((id) => ({ collected, id: Number(id) })) : []));
    if (!owned.length) return;
    const { collected, id } = oneOf(owned, random);
    collected.wear(id);
  },
  make(random) {
    // Flattens books, groups and entries to the rows that can be made at least once now, each kept
    // with its book, which is needed to make it.
    const ready = recipeBooks().flatMap((book) =>
      book.groups
        .flatMap(({ entries }) => entries.flatMap(({ rows }) => rows))
        .filter((row) => book.times(row) > 0)
        .map((row) => ({ book, row })),
    );
    if (!ready.length) return;
    const { book, row } = oneOf(ready, random);
    // If a row can be made 4 times, this asks for 1 to 4.
    book.make(row, 1 + random(book.times(row)));
  },
  'go into a dungeon'(random) {
    // Dungeons with a count of zero are dropped, so the draw from 1 to `count` below has a range.
    const open = dungeons().filter(({ count }) => count);
    if (open.length) {
      const dungeon = oneOf(open, random);
      // Two times in three he takes the next stage, otherwise one from 1 to `count`, which may be
      // one he has not reached or has long cleared.
      dungeon.enter(random(3) ? dungeon.next : 1 + random(dungeon.count));
    }
  },
  'leave the dungeon'() { Game.commander.duplicate.toExit(); },
  'press the way out'() { leaveStay(); },
  /** At a boss's tombstone, or for a further fight in a dungeon. */
  'use a ticket'(random) {
    // A tombstone in range comes first; only without one is the dungeon fight tried, and then only
    // if its module is there.
    const stone = Logics.fightersLogic.getTombstoneInRange(fightbossModule.maxTombDistance);
    if (stone instanceof NpcMonster) fightbossModule.useBossRefreshTicket(fightbossModule.refreshBossNeed, Number(stone.param), stone.id);
    else if (Common.moduleMgr.hasModule('shengjiechallenge')) shengJieModule.toFight(1 + random(4), 1 + random(3), random(2) > 0, 1 + random(3));
  },
  'answer a question'(random) {
    // Takes the dialog shown last among those whose class name fits, since several can be open at
    // once.
    const question = Common.dlgMgr['shown'].findLast(({ constructor: { name } }) => /Box|Question|Buy/.test(name));
    // `read` leaves out what is hidden or has no text, so only visible buttons with a label count
    // as answers.
    const answers = question ? read(question).filter(([, on]) => on instanceof Button) : [];
    if (answers.length) press(oneOf(answers, random)[1]);
  },
  // The space is taken out, so a draw of 4711 gives the name Lan4711.
  rename(random) { Logics.changeNameLogic.changeName(`Lan ${random(1e6)}`.replace(' ', ''), renameItem); },
};
