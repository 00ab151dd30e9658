import { listOf } from '#engine/counts';
import { Logics } from '#game/Logics';
import type { Item } from './Item';
import { ItemPosition } from './ItemPosition';

const SLOTS_OF_A_BODY = 16;
/** The first slots of a body hold ordinary gear, which is fused; the others hold its own set. */
const FUSED_SLOTS = 12;
const MOST_GRADES = 5;

/** The four golden bodies: their slots, and how far the gear there is fused. */
export const JinShenEquipUtils = {
  /** The rebirth level at which each body opens. */
  FUN_OPEN_LEVEL: [1, 2, 3, 4] as readonly number[],

  /** The rank of gear that each body fuses. */
  USE_LEVEL_ARR: [20, 30, 40, 50] as readonly number[],

  /** The positions of a body, 0 to 3, whose gear is fused. */
  getTypeSkillEquipArr(body: number): readonly number[] {
    const first = ItemPosition.ITEMPOSITION_DEPUTYBODYEQUIPB + SLOTS_OF_A_BODY * body;
    return listOf(FUSED_SLOTS, (i) => first + i);
  },

  /** Whether a golden body could still use a piece: its place there is empty, or holds less. */
  checkJinShenEquip(item: Item): boolean {
    if (!item.isEquipNormal()) return false;
    const rebirths = Logics.commonLogic.getReinLevel();
    const place = item.equipposition - ItemPosition.ITEMPOSITION_WRISTBANDS;
    return JinShenEquipUtils.FUN_OPEN_LEVEL.some(
      (level, body) => rebirths >= level && (Logics.itemLogic.itemEquip.get(JinShenEquipUtils.getTypeSkillEquipArr(body)[place])?.rank ?? 0) < item.rank,
    );
  },

  /** One "S" for each grade that a number of stars has reached: the first takes one star, the second two more, and so on. */
  getEquipLev(stars: number): string {
    let grade = 0;
    for (let left = stars; grade < MOST_GRADES && left > grade; left -= grade) grade += 1;
    return 'S'.repeat(grade);
  },

  /** The grade that a star belongs to, and how many of its stars there are before it: the star is named from 1. */
  gradeAt(star: number): { grade: number; lit: number } {
    const grade = JinShenEquipUtils.getEquipLev(star - 1).length;
    const before = (grade * (grade + 1)) / 2;
    return { grade: grade + 1, lit: star - 1 - before };
  },

  /** The lowest grade among the pieces worn there; an empty position has none. */
  getMinLevel(positions: readonly number[]): string {
    const { itemEquip } = Logics.itemLogic;
    return JinShenEquipUtils.getEquipLev(Math.min(...positions.map((position) => itemEquip.get(position)?.bless ?? 0)));
  },
};
