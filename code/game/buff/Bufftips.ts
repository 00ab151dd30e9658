/*
 * Writes name, effect and remaining time of a status into a tip. Each second the text is made
 * anew, and the status is looked up again through the content that the tip was registered with.
 */
import { CommonTips } from '#game/ui/tips/CommonTips';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { BuffStringTable } from './BuffStringTable';
import { describe, secondsLeft, type StatusLine } from './statusLine';

const { name: NAME, text: TEXT, timeLeft: LEFT } = BuffStringTable;

/** What a status does, and how long it still lasts. */
export class Bufftips extends CommonTips {
  protected override readonly leastHeight = 90;

  protected override onAwake(): void {
    super.onAwake();
    this.__labLabel.fontSize = 14;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.every(1000, this.fill);
  }

  protected override resolve(): string {
    const line = this.lineOf();
    if (!line) return '';
    const left = secondsLeft(line);
    const texts = [StringUtils.format(NAME, MessageUtils.formatString(line.nick)), StringUtils.format(TEXT, describe(line))];
    // A status without time left gets no time line at all.
    if (left > 0) texts.push(StringUtils.format(LEFT, TimeUtils.timeSecTostring(left)));
    return texts.filter(Boolean).join('<br/>');
  }

  /** The content is a member of the target, a function, or the status itself. */
  private lineOf(): StatusLine | undefined {
    const { _content: content, _target: target } = this;
    // The name is looked up on the target at each fill, so the tip follows an icon whose line has
    // been replaced meanwhile.
    if (typeof content === 'string') return (target as unknown as Record<string, StatusLine | undefined>)?.[content];
    return (typeof content === 'function' ? content.call(target) : content) as StatusLine | undefined;
  }
}
