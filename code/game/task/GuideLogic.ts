import { LogicBase } from '#game/LogicBase';

/** Decides which of the newcomer's guides points where. */
export class GuideLogic extends LogicBase {
  currGuide: { id: number } | null = null;
  /** After so long a guided button presses itself. */
  autoTime = 5000;
  checkAllGuide(): void {}
}
