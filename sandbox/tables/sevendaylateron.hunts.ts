/*
 * Builds the pages where keys are spent on random prizes, plus the wheel on page 309. `hunt` fills
 * in the settings such pages share and passes them to `activity`; the wheel calls `activity`
 * directly because its prizes sit in `items1` and its rows hold just amounts of item 5. Prizes
 * come from `chances`, from `draws` with triples of item, amount and rate, or from the overlord
 * pool. In `chances` the nine items and nine rates match by position and the rates add up to 100,
 * so an item can't be added without its rate.
 */
import { HuntContent } from '#game/activity/hunts';
import { WheelContent } from '#game/activity/wheels';
import { numbers } from '#game/data/numbers';
import type { FunctionKey } from '#game/data/GameFunNumber';
import { firstOf, materialOf } from '../gearLines';
import { silverItem } from './dropitem';
import { drawKeys } from './itemtype.draws';
import { mountainSeaItems } from './itemtype.mountainsea';
import { poolItems, poolRates } from './lordequipshow';
import { activity, draws } from './sevendaylateron';
import { lookStone } from './skinunreal';

/**
 * Id of the sea page itself. The prayer altar takes its id from the same base, ten higher, so
 * pages added here must stay clear of that offset.
 */
const first = numbers.wheels.activity;
/**
 * Each of these keys pays on one page here: `merged` on 466, `spirits` on 660, `mountain` on 661,
 * `sea` on the page after it and `overlord` on 297. Pages 308 and 659 share the literal key
 * 97000003 instead.
 */
const { mountain, sea, merged, spirits, overlord } = drawKeys;

/** A key that is missing costs 500 KNB: on average a draw brings about half as much, and more the deeper the pool is. */
const chances = (depth = 1) => ({
  items: `960000601*${20 * depth},980000715*${100 * depth},950001006*1,950001026*1,950001046*1,980000761*${20 * depth},980000930*${4 * depth},95001005*${4 * depth},970020261*1`,
  condition2: '24,22,13,13,13,9,4,1.7,0.3',
});

/**
 * Without `prizes` a page gets one pool of depth 1, as 466 does; 308 passes the same pool
 * explicitly because `model` comes after it. Page 659 passes four pools, of depth 1, 1.5, 2 and
 * 2.5. Depth multiplies amounts and leaves the rates alone: at 2.5, `20 * depth` gives 50 and `4 *
 * depth` gives 10. Keep depths to steps of a quarter, or those amounts stop being whole numbers.
 */
const hunt = (fun: FunctionKey, id: number, name: string, contenttype: number, desc: string, key: number, prizes: readonly { items: string; condition2: string; condition1?: string }[] = [chances()], model?: string) => (
  activity(fun, id, { name, desc, contenttype, items: String(key), opentype: 1, model }, prizes)
);

/** Draws of events: some give into the pack, others fill a store, and a wheel costs more each time. */
export const rows = {
  ...hunt('TREEPLANTDAY', 308, 'Tầm Bảo Vườn Tiên', HuntContent.tree, 'Đào dưới gốc cây tiên, quà vào thẳng ba lô.', 97000003, [chances()], `4-261-${lookStone(261)}`),
  ...activity('TREEPLANTDAY', 309, {
    name: 'Vòng Quay Mùa Màng', contenttype: WheelContent.steps, condition1: '142', opentype: 1, items1: '980000715*20,960000601*30,980000761*5,950001006*1,950001026*1,950001046*1,95001005*2,970020360*1',
  }, [20, 50, 100, 200, 400].map((knb) => ({ items: `5*${knb}` }))),
  ...hunt('TREEPLANTDAY', 466, 'Kho Báu Rễ Thần', HuntContent.merged, 'Cứ 200 lần chắc chắn có bảo vật quý. Quà nằm trong kho.', merged),
  ...hunt('LSZLACT', 659, 'Vớt Bể Báu', HuntContent.pool, 'Thả lưới xuống bể cổ. Quà nằm trong kho. Bể càng sâu, báu càng quý.', 97000003, [
    { ...chances(), condition1: '102' }, { ...chances(1.5), condition1: '103' }, { ...chances(2), condition1: '105' }, chances(2.5),
  ]),
  ...hunt('SHENGSHOUXIANSHI', 660, 'Động Thánh Thú', HuntContent.beasts, 'Lần theo dấu thánh thú vào động. Quà nằm trong kho.', spirits, [
    draws(
      [950001003, 1, 12], [950001023, 1, 12], [950001043, 1, 12],
      [materialOf('isHolyBeastEquip', 0), 40, 62.9], [lookStone(161), 1, 0.5], [firstOf('isHolyBeastEquip', 1), 1, 0.6],
    ),
  ]),
  ...hunt('SHANHAIZHIYUE', 661, 'Cửa Núi', HuntContent.mountainSea, 'Dò báu trong núi, quà vào thẳng ba lô.', mountain, [
    draws(
      [firstOf('isShanHaiEquip', 3), 1, 0.1], [materialOf('isShanHaiEquip', 0), 1, 17.7], [mountainSeaItems.stones, 5, 22.2],
      [materialOf('isShanHaiEquip', 1), 1, 20], [mountainSeaItems.meal, 1, 20], [silverItem, 500_000, 20],
    ),
  ]),
  ...hunt('SHANHAIZHIYUE', first, 'Cửa Biển', HuntContent.sea, 'Lặn xuống Long Cung. Cứ 20 lần có quà quý, cứ 100 lần có bảo vật hiếm.', sea, [
    draws(...[[4, 1, 0.1], [3, 1, 0.5], [2, 1, 20], [0, 2, 40], [0, 1, 39.4]].map(([series, num, rate]) => [mountainSeaItems.stones + series, num, rate] as const)),
  ]),
  ...hunt('BWTREASURE', 297, 'Kho Bá Vương', HuntContent.overlord, 'Mở kho cũ của bá vương. Quà nằm trong kho.', overlord, poolItems.map((items) => ({ items, condition2: poolRates }))),
};
