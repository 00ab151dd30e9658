import { powerIn } from '../powerIn';
import { fragmentItem, heirloomFacts, starItemOf, treasureFacts, treasureItems } from '../treasures';
import { type ItemRow, plain } from './itemtype';
import { rows as treasureStars } from './magicweaponstar';
import type { Rows } from './Tables';

/** Up to this step a pill raises the main treasure. */
const PILL_STEP = 5;

/** What magic treasures are won, raised and taught with. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(treasureItems.level, 'Pháp Bảo Tinh', 4, '208', 'Dùng để nâng cấp Pháp Bảo.'),
  plain(treasureItems.lesson, 'Khẩu Quyết Pháp Bảo', 5, '105', 'Dùng để học kỹ năng Pháp Bảo.'),
  plain(treasureItems.damage, 'Linh Quang Quyển', 5, '105', 'Dùng để học đòn đánh của Pháp Bảo.'),
  { ...plain(treasureItems.pill, 'Thăng Bảo Đan', 6, '112', 'Uống vào, Pháp Bảo tăng 3 cấp. Chỉ hợp đến bậc 5.'), sort: 2, sort1: 6, topequip: PILL_STEP },
  ...treasureFacts.flatMap(([name, color], i) => (i ? [{ ...plain(starItemOf(i + 1), `Mảnh ${name}`, color, '209', `Dùng để kích hoạt và tăng sao ${name}.`), combateff: powerIn(treasureStars[1000 * (i + 1) + 1]) }] : [])),
  ...heirloomFacts.flatMap(([name, parts], i) => parts.split(' ').map((part, n) => ({
    ...plain(fragmentItem(i + 1, n + 1), `${part} ${name}`, 5, '201', `Thắp sáng một mảnh của ${name}.`), atk: 900, def: 900, param1: 100 * (i + 1) + n + 1,
  }))),
].map((row) => [row.id, row]));
