/*
 * Runs a prize game of closed bottles, kept in one stored record per player, and declares the
 * Valdor bosses beside it. Starting a round spends one bottle item and draws its prizes; opening a
 * position picks a prize not yet handed out and writes it into the packed state number. Both
 * helpers return a refusal text or undefined, which the action handler turns into the tip, the
 * prize list and the answer.
 */
import { assign } from '#engine/assign';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import { BottleAct, BOTTLE, BOTTLES, openedOf, positions, prizeIn, SHOVEL, withPrize } from '#modules/valdboss/bottles';
import { anyOrder } from '../server/chance';
import type { Feature } from '../server/Feature';
import { materialOf } from '../gearLines';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';

const [iron, spirit] = [materialOf('isValdorEquip', 0), materialOf('isValdorEquip', 1)];
/** What a round may hold, "type-amount"; each holds eight of them. */
const prizes = [
  `${iron}-5`,
  `${iron}-15`,
  `${iron}-40`,
  `${spirit}-2`,
  `${spirit}-8`,
  '980000715-20',
  '980000715-60',
  '960000010-5',
  '960000012-1',
  '980000761-5',
];

/** What `monstertype` calls them. */
const VALDOR_SORT = 109;

const fresh = () => ({ isOpen: false, state: 0, prizes: [] as string[] });
const roundOf = (player: Player): ReturnType<typeof fresh> => player.memory('valdBottles', fresh);

/** Valdor's bosses, and rounds of bottles: the first is free, each further one takes a shovel more. */
export const feature: Feature = {
  functions: { VALDBOSS: { name: 'BOSS Valdor', level: 70 } },
  bosses: { [VALDOR_SORT]: {} },
  pictures: {
    'valdbottleview/img_bossdd_p1.png': { w: 120, h: 140, emblem: 'round-potion', tone: 'violet' },
    'valdbottleview/img_bossdd_p2.png': { w: 120, h: 140, emblem: 'bubbling-flask', tone: 'steel' },
  },

  actions: {
    [ActionId.valdBottleMSG]: (player, [act, position]) => {
      // Read before begin runs, since a successful begin replaces the round. When this is true
      // begin has to refuse, and the last answer below shows the unfinished round again.
      const isOn = roundOf(player).isOpen && openedOf(roundOf(player).state) < BOTTLES;
      const refusal = act === BottleAct.FinishTask ? begin(player) : act === BottleAct.OpenTreasureBox ? open(player, position) : undefined;
      if (act === BottleAct.Quit) assign(roundOf(player), fresh());
      if (refusal) player.tip(refusal);
      player.changed();
      const { state, prizes: held } = roundOf(player);
      player.answerText(StringId.valdBottle, held.join('|'));
      player.answer(ActionId.valdBottleMSG, [act, Number(!refusal), act === BottleAct.OpenTreasureBox ? state : 0]);
      // Who cannot begin another round reads how his own stands.
      if (act === BottleAct.FinishTask && isOn) player.answer(ActionId.valdBottleMSG, [BottleAct.OpenTreasureBox, 0, state]);
    },
  },

  cheats: { bottles: { about: 'số Bảo Bình và Xẻng', run: ({ bag }, [amount = 5]) => bag.award([BOTTLE, amount], [SHOVEL, 10 * amount]) } },
};

/** Why no new round begins. */
function begin(player: Player): string | undefined {
  const round = roundOf(player);
  if (round.isOpen && openedOf(round.state) < BOTTLES) return 'Vòng trước chưa mở hết, hãy mở tiếp';
  // The bottle is taken after the other check, so a refused start costs nothing, and the old round
  // is overwritten once the new one is paid for.
  if (!player.bag.take(BOTTLE)) return 'Không đủ Bảo Bình';
  assign(round, { isOpen: true, state: 0, prizes: anyOrder(prizes).slice(0, BOTTLES) });
  return undefined;
}

/** The first bottle of a round is free, the second takes one shovel, the third two. */
export const shovelsAfter = (opened: number): number => opened;

/** Why a bottle stays closed. */
function open(player: Player, position: number): string | undefined {
  const { bag } = player;
  const round = roundOf(player);
  if (!round.isOpen || !positions.includes(position)) return 'Chưa có vòng nào được mở';
  if (prizeIn(round.state, position)) return 'Bình này đã mở';
  // The positions double as prize numbers, counted from 1. If two open bottles show prizes 3 and
  // 5, those two drop out here, so no prize of a round comes twice.
  const left = positions.filter((prize) => !positions.some((at) => prizeIn(round.state, at) === prize));
  const [prize] = anyOrder(left);
  const won = round.prizes[prize - 1].split('-').map(Number) as [number, number];
  // Space is checked before the shovels go, so a full pack costs nothing. With 0 opened the price
  // is 0 and take is skipped; with 2 opened it is 2.
  if (!bag.fits(won)) return packIsFull;
  const price = shovelsAfter(openedOf(round.state));
  if (price && !bag.take(SHOVEL, price)) return 'Không đủ Xẻng';
  round.state = withPrize(round.state, position, prize);
  bag.award(won);
  return undefined;
}
