import { Logics } from '#game/Logics';
import { num, table, text } from '#game/data/table';

/** What each of the season's passes grants, by the pass's type. `desc` may hold the markup of messages; `item` stands beside it. */
export const powers = table('shanhaipower', { id: num, name: text, desc: text, item: num });

/** A power works once the first high reward of its pass has been taken. */
export function isGranted(pass: number): boolean {
  const { isOpen = false, mask = 0 } = Logics.commonLogic.shanhaiZhanLingInfos[pass] ?? {};
  return isOpen && (mask & 1) !== 0;
}
