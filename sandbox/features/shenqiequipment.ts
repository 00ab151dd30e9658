/*
 * Opens revelation gear through gifts, then lets players fuse pieces by chance and enchant what
 * they wear. Gifts are asked for as actions, while fusing and enchanting share one command and are
 * told apart by its act. Both stay locked until all gifts are taken. The player's memory keeps the
 * gifts and the bonus that failures have built up for each recipe, and enchant progress lives in
 * his growth record. Costs are read from the table rows, and each try is paid before its chance is
 * rolled.
 */
import { equipLines } from '#game/items/equipLines';
import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition } from '#game/items/ItemPosition';
import { enchants } from '#game/items/itemTables';
import { rewardsOf } from '#game/items/rewards';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { Commands } from '#game/net/Commands';
import { forgeAction, forgeRequest } from '#game/net/ItemRecords';
import { StringId } from '#game/net/StringId';
import { WORN } from '#game/shop/costs';
import { FORESHOW, giftOf, GIFTS } from '#modules/shenqiequipment/gifts';
import { luckOf, revelations } from '#modules/shenqiequipment/making';
import { RevelationAction } from '#modules/shenqiequipment/ShenQiEquipmentRecords';
import { chance } from '../server/chance';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import { gearOf, growthOf } from '../server/growth';
import type { Player } from '../server/Player';
import { notWorn, packIsFull } from '../server/refusals';
import { asks } from '../server/requests';
import { askedBy } from '../server/tablePrices';
import { protectionStone } from '../tables/revelationuplev';
import { godPrivilegesOf } from './godisland';

interface Revelation {
  /** Gifts that he has taken, by their place. */
  gifts: number[];
  /** What failures have brought for the next try, by recipe. */
  bonus: Record<number, number>;
}
const revelation = (player: Player): Revelation => player.memory('revelation', () => ({ gifts: [], bonus: {} }));
const isOpen = (player: Player): boolean => GIFTS.every((gift) => revelation(player).gifts.includes(gift));
/**
 * The fields are joined by bars and the gifts within the last one by spaces: first and third taken
 * of four ends in "1 0 1 0".
 */
const tellGifts = (player: Player): void =>
  player.answerText(StringId.actInfo, [0, FORESHOW, 0, 0, GIFTS.map((gift) => Number(revelation(player).gifts.includes(gift))).join(' ')].join('|'));
/**
 * Values left out go as 0; the last two are 0 in every answer.
 */
const tell = (player: Player, act: number, ...[data0, data1 = 0, data2 = 0, data3 = 0]: number[]): void =>
  player.send(Commands.MSG_EQUIPFORGE, forgeAction, { act, data0, data1, data2, data3, data4: 0, data5: 0 });

/**
 * What one failure adds to a recipe's bonus: three in a row make 3000. luckOf turns this into the
 * part added to the probability, which counts in ten-thousandths.
 */
const MORE = 1000;
const LOCKED = 'Chưa mở Hệ Thống Thần Khởi';
const SLOTS = Array.from({ length: ItemConst.SHENQI_FULING_MAXNUM }, (_, i) => i + 1);
/** How much an enchant may grow at once: the more, the rarer. */
const growth = [[10, 0.02], [5, 0.1], [2, 0.3]] as const;

/** Revelation gear: its gifts, pieces that rise by chance, and its enchants. */
export const feature: Feature = {
  pictures: { 'shenqiequipment/img_sjsq_gg1.png': { w: 104, h: 40, text: 'Tăng Bậc' } },
  actions: {
    [RevelationAction.query](player) {
      tellGifts(player);
      for (const [recipe, bonus] of Object.entries(revelation(player).bonus)) player.answer(RevelationAction.query, [Number(recipe), bonus]);
    },
    // Any one of the gift's conditions is enough. The whole prize must fit the bag before anything
    // is given, so a gift is never paid in part.
    [RevelationAction.gift](player, [gift]) {
      const { gifts } = revelation(player);
      if (!GIFTS.includes(gift as 1)) return;
      const { conditions, items } = giftOf(gift);
      if (gifts.includes(gift)) return player.tip('Quà này đã nhận');
      if (!conditions.some((id) => isMet(player, id))) return player.tip('Chưa đạt điều kiện nhận quà');
      const prize = rewardsOf(items).map(({ item, num }): [number, number] => [item, num]);
      if (!player.bag.fits(...prize)) return player.tip(player.bag.full(prize[0][0]) ?? packIsFull);
      player.bag.award(...prize);
      gifts.push(gift);
      player.changed();
    },
  },

  commands: {
    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, { act, values }) => {
      // For a fusion the second value asks for protection when it is 1; for an enchant the first
      // value is the position of the gear.
      if (act === Act.EquipForgeAction_GodRevelationEquipSyn) rise(player, values[0], values[1] === 1);
      else if (act === Act.EquipForgeAction_GodRevelationEquipEnchant) enchant(player, values[0]);
    }),
  },

  spoilsOf: 'SHENQIEQUIP',
  fell(_monster, lay, isBoss) {
    if (isBoss) lay(protectionStone, 1);
  },

  cheats: {
    revelation: {
      about: 'nhận đủ bốn quà dự báo Thần Khởi',
      run(player) {
        // A copy, because the gift action pushes into this array and would otherwise change the
        // shared GIFTS.
        revelation(player).gifts = [...GIFTS];
        player.changed();
        tellGifts(player);
      },
    },
  },
};

const withoutSilver = 1014;
/** The first ranks cost none with their privilege. */
export const silverFor = (row: { ranksheet: number }, held: readonly number[]) =>
  row.ranksheet <= 3 && held.includes(withoutSilver) ? [] : askedBy(row, 'needotheritem*needotheritemnum');

/** Tries to make a better piece of two. What fails costs one of them, or the stones that protect both. */
function rise(player: Player, recipe: number, isProtected: boolean): void {
  // Order matters here: the checks cost nothing, then silver and stones are paid, then the chance
  // is rolled, and the pieces go last, since the outcome decides how many are lost.
  const { bag } = player;
  const row = revelations.row(recipe);
  if (!row) return;
  if (!isOpen(player)) return player.tip(LOCKED);
  const { bonus } = revelation(player);
  const held = godPrivilegesOf(player.saved);
  const stores = [ItemPosition.ITEMPOSITION_SHENQIPACK, WORN];
  // Each piece carries its stores, so that counting and paying look both in the revelation pack
  // and among what he wears.
  const pieces = askedBy(row, 'needequip1*needequipnum1 needequip2*needequipnum2').map((piece) => ({ ...piece, stores }));
  const { protectionstoneitem: item = 0, protectionstonenum: num = 0, targetequip } = row;
  // A recipe without a protection stone gives an empty list, and the try then counts as
  // unprotected even if protection was asked for.
  const stones = isProtected && item ? [{ item, num }] : [];
  // The needs for the same item are added up. If both halves of a recipe ask for one of the same
  // piece, he must own 2, where two separate checks would pass with 1.
  if (pieces.some((piece) => bag.count(piece.item, piece) < pieces.filter((one) => one.item === piece.item).reduce((sum, one) => sum + one.num, 0)))
    return player.tip('Không đủ trang bị để ghép');
  if (!bag.pay([...silverFor(row, held), ...stones])) return;
  // A probability of 3000 with luck of 1000 makes 4000 / 10_000, a chance of 0.4.
  const isDone = chance((row.probability + luckOf(bonus[recipe] ?? 0, held)) / 10_000);
  const position = bag.row(targetequip)?.equipposition ?? 0;
  // Has to be read before the pieces are paid, because paying may take the worn one.
  const before = bag.worn(position);
  if (isDone) {
    bag.pay(pieces);
    bag.award([targetequip, 1]);
    // The worn piece has become this one.
    const made = bag.items.findLast(({ type }) => type === targetequip);
    // If he wore something here and the place is now empty, the fusion has used it up, so the new
    // piece goes on instead. A place that was empty before stays empty.
    if (before && !bag.worn(position) && made) bag.wear(made, position);
    delete bonus[recipe];
  } else {
    // The stones were paid before the roll, so a protected failure takes no piece. An unprotected
    // one costs a single piece of the recipe's first kind.
    if (!stones.length) bag.pay([{ ...pieces[0], num: 1 }]);
    bonus[recipe] = (bonus[recipe] ?? 0) + MORE;
  }
  player.changed();
  tell(player, Act.EquipForgeAction_GodRevelationEquipSyn, recipe, Number(isDone), bonus[recipe] ?? 0);
}

/** The try after a slot is full makes it perfect, at a price of its own. */
export const enchantedFor = (row: object, isFull: boolean) => askedBy(row, isFull ? 'perfectneeditem*perfectneednum' : 'needitem*needitemnum');

/** One try: all open slots grow; once the first that is not perfect is full, it becomes so. */
function enchant(player: Player, position: number): void {
  const { first, last } = equipLines.isShenQiEquip;
  // Written as a negated range so that a missing position, which fails every comparison, is turned
  // away too.
  if (!(position >= first && position <= last)) return;
  const { places } = growthOf(player.saved);
  const gear = gearOf(player.saved, player.world);
  const grown = gear.growth(position);
  const worn = gear.worn(position);
  // Table ids join position and slot: position 31 and slot 4 give 3104.
  const rowOf = (slot: number) => enchants.row(100 * position + slot);
  // The first slot not yet perfect sets the price and the rank needed for the whole try. None left
  // means that the piece is finished.
  const current = SLOTS.find((slot) => !grown.shenqiproisMax?.[slot]);
  const row = current && rowOf(current);
  if (!isOpen(player)) return player.tip(LOCKED);
  if (!worn) return player.tip(notWorn);
  if (!row) return player.tip('Phụ Linh đã hoàn mỹ');
  if ((worn.rank ?? 0) < (row.needrank ?? 0)) return player.tip(`Trang Bị đạt Thần ${row.needrank} sẽ mở`);
  // Reads the saved progress afresh at each call, so the answers at the end show the new values
  // and not those from before the try.
  const progressOf = (slot: number): number => places[position]?.shenqipro?.[slot] ?? 0;
  const isFull = (slot: number): boolean => progressOf(slot) >= (rowOf(slot)?.maxprogess ?? 0);
  const isPerfect = isFull(current);
  if (!player.bag.pay(enchantedFor(row, isPerfect))) return;
  const place = (places[position] ??= { param1: 0, param2: 0 });
  // Chosen before anything grows. A perfecting try touches the current slot alone; any other
  // raises all slots that are not full and whose rank the worn piece has reached.
  const raised = isPerfect ? [current] : SLOTS.filter((slot) => !isFull(slot) && (worn?.rank ?? 0) >= (rowOf(slot)?.needrank ?? 0));
  // One roll serves all slots, tried from the rarest on: 10 with 0.02, else 5 with 0.1, else 2
  // with 0.3, else 1. As later rolls need the earlier ones to fail, 5 comes in about 0.098 of
  // tries and 2 in about 0.265.
  const more = growth.find(([, share]) => chance(share))?.[0] ?? 1;
  if (isPerfect) place.shenqiproisMax = { ...place.shenqiproisMax, [current]: 1 };
  else for (const slot of raised) place.shenqipro = { ...place.shenqipro, [slot]: Math.min(rowOf(slot)?.maxprogess ?? 0, progressOf(slot) + more) };
  player.changed();
  // One answer for each slot, sent as a group of three and a place within it: slot 5 is group 2,
  // place 2. The last number holds progress and perfection together: progress 37 goes as 370, or
  // as 371 when just made perfect.
  for (const slot of raised)
    tell(
      player,
      Act.EquipForgeAction_GodRevelationEquipEnchant,
      position,
      Math.ceil(slot / 3),
      ((slot - 1) % 3) + 1,
      10 * progressOf(slot) + Number(isPerfect),
    );
}
