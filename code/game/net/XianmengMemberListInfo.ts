import { assign } from '#engine/assign';
import { gangMembers } from './OtherRecords';
import type { ValueOf } from './record';
import type { XByteArray } from './XByteArray';

export type XianmengMemberInfo = ValueOf<typeof gangMembers>['memberlist'][number];

export const GANGMEMBER_ACT_ADD = 1;
export const GANGMEMBER_ACT_UPDATE = 2;

/** Members of the guild that are new or have changed, in the order in which they came. */
export class XianmengMemberListInfo {
  action = 0;
  memberlist: XianmengMemberInfo[] = [];

  static fromBytes(body: XByteArray): XianmengMemberListInfo {
    return assign(new XianmengMemberListInfo(), gangMembers.read(body));
  }
}
