/*
 * Queues texts and shows them in the order they came; while the field is on the stage the queue
 * runs, and it leaves once a turn finds nothing waiting.
 */
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { StringUtils } from '#game/utils/StringUtils';
import { UserInfoFieldUI } from '#layouts/message/UserInfoFieldUI';
import { newsSize } from './newsSize';

const EACH_MS = 5000;

/** Lines under the screen's upper edge, five seconds each. */
export class UserInfoField extends UserInfoFieldUI {
  private readonly waiting: string[] = [];

  constructor() {
    super();
    Common.layoutMgr.register(this, { x: 0, y: 35 }, 'abs', 't', 't');
  }

  appendText(text: string): void {
    this.waiting.push(text);
    // The text is queued first, as the turn that starts with the stage would otherwise find
    // nothing and take the field off again.
    if (!this.parent) Game.tipsSprite.addChild(this);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.every(EACH_MS, this.showNext);
  }

  private showNext(): void {
    const text = this.waiting.shift();
    if (text === undefined) this.removeSelf();
    else this.__textTips.innerHTML = StringUtils.format(StringTable.COLOR_STRING_STYLE_SIZE, '#E4DBAE', newsSize(), text);
  }
}
