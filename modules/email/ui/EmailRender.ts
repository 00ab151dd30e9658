/*
 * Draws a row of the mail list from its EmailInfo and writes the player's tick back into it. The
 * tick lives in the mail and not in the row, so a row that is given another mail shows that mail's
 * own state on its next draw.
 */
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { EmailRenderUI } from '#layouts/social/EmailRenderUI';
import type { EmailInfo } from '../EmailInfo';
import { SocialStringTable } from '../SocialStringTable';

const DAY = 86_400;

/** A mail in the list. */
export class EmailRender extends EmailRenderUI<EmailInfo> {
  protected override onAwake(): void {
    super.onAwake();
    // A thumb that misses the box would choose the mail.
    this.__cbSelect.hitArea = { x: -14, y: -26, width: 60, height: 84 };
  }

  protected override onEnable(): void {
    super.onEnable();
    this.hear(this.__cbSelect, Events.change, (isOn: boolean) => { this.dataSource.isSelected = isOn; });
  }

  override draw(): void {
    super.draw();
    const mail = this.dataSource;
    this.__cbSelect.selected = mail.isSelected;
    this.__official.visible = mail.isOfficial;
    this.__imgRead.index = mail.readed ? 1 : 0;
    const { itemID, itemID2, itemID3, itemID4, itemID5, gangCoin, emoney, tuishenScore } = mail;
    // The picture stands for what the mail came with, and its index below tells whether that is
    // still there to take.
    this.__imgAward.visible = [itemID, itemID2, itemID3, itemID4, itemID5, gangCoin, emoney, tuishenScore].some(Boolean);
    this.__imgAward.index = mail.isHaveAttach > 0 ? 0 : 1;
    this.__lblTitle.text = mail.title;
    this.__lblDate.text = TimeUtils.timeTostring(mail.sendTime);
    // deleteTime is in seconds and serverTime in milliseconds, hence the division.
    this.__lblLeft.text = leftText(mail.deleteTime - Common.timMgr.serverTime / 1000);
  }
}

/** How long a mail stays, in days begun. */
export function leftText(seconds: number): string {
  // 86_401 seconds round up to 2 days; 86_400, zero and negative values all give lastDay.
  const days = Math.ceil(seconds / DAY);
  const { daysLeft: more, lastDay: less } = SocialStringTable;
  return days > 1 ? StringUtils.format(more, days) : less;
}
