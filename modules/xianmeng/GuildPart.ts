import { FeatureHandler } from '#game/net/FeatureHandler';
import type { Dots } from '#game/module/Dots';
import type { ScreenName } from '#game/module/ScreenName';

/**
 * One of the guild's features: its state, and its own acts of `MSG_GANG`. Its entry in the guild's window, the way to its own
 * window, its dot on both and on the guild's icon, its questions at each login and its end with the guild follow from it.
 */
export abstract class GuildPart extends FeatureHandler {
  abstract readonly fun: number;
  /** "xianmeng.XianMengBoxDialog" */
  abstract readonly screen: ScreenName;
  /** Other functions that lead there. */
  readonly ways: readonly number[] = [];
  /** What waits in it only marks the guild's icon as new, and only while nothing else waits. */
  readonly isNews: boolean = false;
  readonly dots?: Dots;

  /** Once, as the guild's script begins: the place for listeners. */
  start(): void { this.dots?.start(); }
  /** A member has come into the game or into the guild, or a new day has begun: the place for questions. */
  query(): void {}
  /** The player is in no guild any more. */
  left(): void {}
}
