import type { ActionAnswer } from '#game/net/ActionAnswer';
import { ACTIVITYID } from './activityKinds';

const { MEIRICHONGZHI, LEIJICHONGZHI, LEIJICHONGZHI2, LIANXUCHONGZHI, HUIMINGLIBAO, LIMITEDTIMEPACKAGE1, LIMITEDTIMEPACKAGE2, PYRAMID1 } = ACTIVITYID;

/** Each stage of a server's opening tells of three activities at once: buying, targets and activeness. */
const stages: Readonly<Record<number, readonly [buy: number, target: number, activeness: number] | undefined>> = {
  2019: [398, 399, 400], 2025: [413, 414, 415], 2026: [416, 417, 418], 3287: [420, 421, 422], 3312: [423, 424, 425],
};

/** From here on the second package of the day is meant. */
const SECOND_PACKAGE = 2500;

/** The texts that some generic answers stand for, or nothing when the answer is of another kind. */
export function stageAnswers(answer: ActionAnswer, isSecondRecharge: boolean): string[] | undefined {
  const { action, param1, param2, param3, param4, param5, param6 } = answer;
  const text = (...values: number[]): string[] => [values.join('|')];
  const stage = stages[action];
  if (stage) return [text(stage[0], param2, 0), text(stage[1], param3, 0), text(stage[2], param6, param4, param5)].flat();
  switch (action) {
    case 3087: return text(MEIRICHONGZHI, param2, param3, param4, param5);
    case 3089: return text(LIANXUCHONGZHI, param2, param3, param4, param5);
    case 3091: return text(HUIMINGLIBAO, param2, param3, param4, param5);
    case 3092: return isSecondRecharge ? text(LEIJICHONGZHI2, param2, param3, param4) : text(LEIJICHONGZHI, param2, param3);
    case 3093: return text(param4 > SECOND_PACKAGE ? LIMITEDTIMEPACKAGE2 : LIMITEDTIMEPACKAGE1, param2, param3, param4);
    case 3313: return param1 === 1 ? text(PYRAMID1, param2, param3, param4) : [];
    default: return undefined;
  }
}
