import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, tells } from '#game/net/FeatureHandler';
import { int64 } from '#game/net/record';
import { ShanHaiLingJieNotify } from './ShanHaiLingJieNotify';

/** The region bosses of the mountain-sea continent. */
export class ShanHaiLingJie extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_SHANHAILINGJIE]: byAct({ 1: tells(int64, ShanHaiLingJieNotify.TIMESREFRESH) }),
  };
}
