import { assign } from '#engine/assign';
import type { ValueOf } from './record';
import { luckyList } from './UtilRecords';
import type { XByteArray } from './XByteArray';

type Wire = ValueOf<typeof luckyList>;

/** Part of a list of winners; gather the `infos` until `isFinish`. */
export class LuckyListAction implements Wire {
  type = 0;
  isFinish = 0;
  infos: Wire['infos'] = [];

  static from(body: XByteArray): LuckyListAction {
    return assign(new LuckyListAction(), luckyList.read(body));
  }
}
