/*
 * Sets up three DIVINITYACT activities that feed one another: goals for the number of summons, the
 * hunt in which they are made, and a chain of three packs. Only the goals carry divinityAction as
 * their actionid. The hunt has a single row, built by draws() from triples of item, amount and
 * chance.
 */
import { FestivalContent } from '#game/activity/festivals';
import { HuntContent } from '#game/activity/hunts';
import { RechargeContent } from '#game/activity/recharges';
import { numbers } from '#game/data/numbers';
import { firstOf, materialOf } from '../gearLines';
import { silverItem } from './dropitem';
import { drawKeys } from './itemtype.draws';
import { protectionStone } from './revelationuplev';
import { activity, draws } from './sevendaylateron';

/**
 * The packs at 5, 15 and 40 take product + 4, product + 5 and product + 6, written out by hand, so
 * a new pack needs a free number of its own.
 */
const { activity: first, action, product } = numbers.festivals;
/**
 * Stands four times in the hunt, as 1, 2, 5 and 10 pieces with chances 5, 15, 10 and 2, so among
 * these a draw of two pieces is the likeliest. It is the material at place 0 of its line; place 1
 * is a separate draw.
 */
const crystal = materialOf('isShenQiEquip', 0);
/** The summons of this one are asked for and told in a way of their own. */
export const divinityAction = action + 1;

/** The days of divinity. */
export const rows = {
  ...activity('DIVINITYACT', 618, { actionid: divinityAction, name: 'Thưởng Thần Tính', desc: 'Mỗi lượt tầm bảo thần tính được tính một lần.', contenttype: FestivalContent.summons, infotype: 1, opentype: 1 }, (
    [1, 10, 30, 80].map((condition, i) => ({ condition: String(condition), items: ['980000715*20', '980000761*10', '980000930*4', '980000930*12,980000761*30'][i], desc: `Tầm bảo ${condition} lần` }))
  )),
  // With the look, the chances are those that the hunt tells.
  ...activity('DIVINITYACT', first + 20, { name: 'Tầm Bảo Thần Tính', desc: 'Dâng hương dò báu. Quà nằm trong kho.', contenttype: HuntContent.divinity, items: String(drawKeys.spirits), opentype: 1 }, [
    draws(
      [firstOf('isShenQiEquip', 3), 1, 0.2], [crystal, 1, 5], [crystal, 2, 15], [crystal, 5, 10], [crystal, 10, 2], [protectionStone, 1, 2], [materialOf('isShenQiEquip', 1), 1, 1],
      [firstOf('isShenQiEquip', 2), 1, 5], [firstOf('isShenQiEquip', 1), 1, 10], [silverItem, 500_000, 9], [silverItem, 1_000_000, 10], [silverItem, 2_000_000, 10],
      [firstOf('isJinShenSpecialEquip', 1), 1, 20], [firstOf('isJinShenSpecialEquip', 2), 1, 1],
    ),
  ]),
  ...activity('DIVINITYACT', first + 21, { name: 'Quà Thần Tính', desc: 'Mua gói này mới thấy gói sau.', contenttype: RechargeContent.dated, infotype: 2, opentype: 1 }, [
    { items: '980000761*10', condition: '5', condition1: String(product + 4), desc: 'Hương Trầm' }, { items: '980000930*5', condition: '15', condition1: String(product + 5), desc: 'Hương Kỳ Nam', viewType: 1 },
    { items: '980000930*15,980000299*5', condition: '40', condition1: String(product + 6), desc: 'Hương Long Diên', viewType: 2 },
  ]),
};
