/*
 * Draws one member's row and puts into words how long he has been away. The place of the
 * contribution and the visibility of the online column depend on the viewer's post, not on the
 * member's. The panel reads `conX` as well, so its heading and the rows move together.
 */
import { realmName } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import type { XianmengMemberInfo } from '#game/net/XianmengMemberListInfo';
import { TimeUtils } from '#game/utils/TimeUtils';
import { XianmengMemberRenderUI } from '#layouts/xianmengui/XianmengMemberRenderUI';
import { xianMengModule as guild } from '../XianMengModule';
import { Post } from '../XianmengRecords';
import { XianmengStringTable as T } from '../XianmengStringTable';

const { XIANMENG_POST } = T;
const HOUR_MS = 3_600_000;
const HERE = '#6bff1b';
const AWAY = '#838375';

export class XianmengMemberRender extends XianmengMemberRenderUI<XianmengMemberInfo> {
  /** Only the leader sees who was there when; for others the contribution takes that column's place. */
  static get conX(): number { return guild.myPost === Post.leader ? 686 : 764; }

  override draw(): void {
    super.draw();
    const { name, post, level, realm, currCon, online, lastlogouttime } = this.dataSource;
    this.__txtName.text = name;
    // Posts count from 1, the names from 0. A post without a name leaves the field blank.
    this.__txtPost.innerHTML = XIANMENG_POST[post - 1] ?? '';
    this.__txtLevel.text = level;
    this.__txtRealm.text = realmName(realm);
    this.__txtCon.text = currCon;
    this.__txtCon.x = XianmengMemberRender.conX;
    this.__txtOnline.visible = guild.myPost === Post.leader;
    // The logout time is parsed just for those who are away.
    this.__txtOnline.text = online ? T.online : lastOnline(Common.timMgr.serverTime - TimeUtils.millSecondByTimeString(lastlogouttime, 'YYYYMMDDhhmmss'));
    this.__txtOnline.color = online ? HERE : AWAY;
  }
}

/** "5 giờ trước", then days, then months. */
export function lastOnline(awayMs: number): string {
  // Begun hours are dropped, and a logout time ahead of the server's clock gives 0 instead of a
  // negative number.
  const hours = Math.max(0, Math.floor(awayMs / HOUR_MS));
  if (hours < 24) return `${hours}${T.hoursAgo}`;
  const days = Math.floor(hours / 24);
  // A month counts as 30 days: 1500 hours are 62 full days, shown as 2 months.
  return days < 30 ? `${days}${T.daysAgo}` : `${Math.floor(days / 30)}${T.monthsAgo}`;
}
