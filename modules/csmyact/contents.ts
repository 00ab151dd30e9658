import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { content, ONCE } from '#game/activity/contentTypes';
import { mask, num } from '#game/activity/words';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';

/** Content types of the days against the demons. Their window has a place for this one. */
export const CsmyContent = { signIn: 95 } as const;

/** The big prize is asked for as if it were the eighth day. */
export const BIG_PRIZE = 8;
const DAYS_FIRST = 'Vui lòng nhận Quà Điểm Danh Ngày trước!';

export interface SignIn {
  /** Days on which the player was there. */
  signDays: number;
  bigTaken: number;
  bigAwardCanGain(): boolean;
  bigAwardHasGain(): boolean;
}

function bigRefusal(record: CommonActivityMainData & SignIn): string | undefined {
  if (!record.bigAwardCanGain()) return StringTable.cannotClaimYet;
  return record.rewards().every((row) => row.checkHasGain()) ? undefined : DAYS_FIRST;
}

/** A gift for each day on which one signs in, and a big prize after the last. */
content<SignIn>(CsmyContent.signIn, {
  state: (record) => ({
    signDays: 0, bigTaken: 0,
    bigAwardCanGain: () => record.signDays >= record.rewards().length && !record.bigTaken,
    bigAwardHasGain: () => record.bigTaken > 0,
  }),
  read: [num('signDays'), mask(), num('bigTaken')],
  panel: 'csmyact.CsmyActSignView',
  row: {
    limit: ONCE,
    skins: ({ index }) => ({ title: `csmysign/img_csmy_day${index}.png` }),
    reached: ({ index, maindata }) => maindata.signDays >= index,
    offer: (row) => ({ send: () => row.askById() }),
  },
  steps: (record) => [{
    label: 'Nhận', cells: 1, isGone: record.bigAwardHasGain(),
    refusal: bigRefusal(record),
    send: () => Game.commander.msgAction.toGainCommonActWithId(record.actionid, record.id, BIG_PRIZE),
  }],
});
