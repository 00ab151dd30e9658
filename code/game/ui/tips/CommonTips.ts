import { assign } from '#engine/assign';
import { CommonTipsUI } from '#layouts/common/CommonTipsUI';

/** Room between the text and the edge, beside the text's own. */
const EDGE = 5;

/** A text beside what it explains. It is made once and used for all. */
export class CommonTips extends CommonTipsUI {
  override autoDestroyAtClosed = false;
  protected readonly leastHeight: number = 0;

  protected override onAwake(): void {
    super.onAwake();
    const { __labLabel } = this;
    __labLabel.size(280, 100);
    assign(__labLabel, { color: '#ffffff', fontSize: 16, leading: 8, wordWrap: true });
    __labLabel.style.padding = '6,9,6,9';
    __labLabel.pos(EDGE, EDGE);
  }

  protected override onEnable(): void {
    super.onEnable();
    // There is nothing to click, and it may stand under the pointer.
    this.mouseEnabled = false;
  }

  protected override fill(): void {
    const text = this.resolve();
    if (text === '') return this.close();
    const { __labLabel, __bg } = this;
    __labLabel.innerHTML = text;
    const width = Math.ceil(__labLabel.contextWidth) + 2 * EDGE;
    const height = Math.max(this.leastHeight, Math.ceil(__labLabel.contextHeight) + 2 * EDGE);
    __bg.size(width, height);
    this.size(width, height);
    this.syncPosition();
  }

  /** The text of the target's member that the content names, of a function, or the content itself. */
  protected resolve(): string {
    const { _content: content, _target: target } = this;
    // Records are for the tips of items.
    if (content === 'dataSource') return '';
    if (target && typeof content === 'string' && Object.hasOwn(target, content)) return textOf((target as unknown as Record<string, unknown>)[content]);
    return textOf(typeof content === 'function' ? content.call(target) : content);
  }
}

function textOf(value: unknown): string {
  return value === null || value === undefined ? '' : String(value);
}
