/*
 * Shows one status of the list, taken from its data's param2. Drawing writes the texts that stay
 * and the time; a timer then rewrites the time alone each second.
 */
import type { Picture } from '#engine/Picture';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { MessageUtils } from '#game/utils/MessageUtils';
import { BuffListRenderUI } from '#layouts/buff/BuffListRenderUI';
import { BuffStringTable } from './BuffStringTable';
import { describe, secondsLeft, type StatusLine } from './statusLine';

/** A status in the list: name, what it does, how long it still lasts. */
export class BuffListRender extends BuffListRenderUI {
  override _type = 'buff';

  private get line(): StatusLine | undefined {
    return this.dataSource?.param2 as StatusLine | undefined;
  }

  override draw(): void {
    super.draw();
    const { line } = this;
    if (!line) return;
    this.__txtName.innerHTML = MessageUtils.formatString(line.nick);
    this.__txtDesc.innerHTML = describe(line);
    // A picture named by the id stands here until updateIconTxture is handed another.
    this.__imgHead.skin = `gui/buff/buff-${line.id}.png`;
    this.setIconSkin(line.id);
    this.showTime();
  }

  override updateIconTxture({ url }: Picture): void {
    this.__imgHead.skin = url;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.every(1000, this.showTime);
  }

  private showTime(): void {
    // The timer also runs while the row has no status; that counts as 0 and, like a time that has
    // run out, leaves the field empty.
    const left = this.line ? secondsLeft(this.line) : 0;
    this.__txtTime.innerHTML = left > 0 ? StringUtils.format(BuffStringTable.timeLeft, TimeUtils.timeSecTostring(left)) : '';
  }
}
