import { CoreEName, type EName } from '#core/EName';
import type { XianmengMemberInfo } from '#game/net/XianmengMemberListInfo';
import type { XianmengInfo } from './XianmengRecords';

export const XianmengEName = {
  /** The guild, its members or the list of guilds have changed: what is open draws itself anew. */
  refresh: CoreEName.getNext(),
  /** The publisher does not accept a notice: it goes back into its field. */
  noticeRefused: CoreEName.getNext<[notice: string]>(),
  /** A page of the guild's events has come. */
  events: CoreEName.getNext(),
  /** The player's guild, 0 for none. */
  bangQuery: CoreEName.getNext<[guildId: number]>(),
  redpackChange: CoreEName.getNext(),
  onBossInfo: CoreEName.getNext(),
  /** `gone`: a piece that somebody has got. */
  onWareHouseItemCountChange: CoreEName.getNext<[gone?: number]>(),
  onGetGiveInfo: CoreEName.getNext(),
  onGetGiveLog: CoreEName.getNext(),
  onGetGiveSuccess: CoreEName.getNext(),
  /** The warehouse has closed, and what stands before it. */
  wareHouseDisableCloseOther: CoreEName.getNext(),
  marketChange: CoreEName.getNext(),
  signChange: CoreEName.getNext(),
  boxChange: CoreEName.getNext(),
  /** What waits in the guild was counted anew. */
  bubblerefresh: CoreEName.getNext<[]>(),
};

declare module '#game/ModuleEvent' {
  interface FeatureEvents {
    /** The player's guild has changed; nothing when he has none any more. */
    MyXianMengInfo: EName<[guild: XianmengInfo | null]>;
    MyXianMengMember: EName<[members: Readonly<Record<number, XianmengMemberInfo>>]>;
    updateMember: EName<[]>;
    /** How many members bear the leader's name has changed. */
    onXianmengSameNameNum: EName<[]>;
    /** The prize for guilds that have joined the strongest: something about it has changed. */
    XianmengMergePrizeChange: EName<[]>;
    /** Opens the founding of a guild, and the list of guilds. */
    evt_msg_open_xianmengceat: EName<[]>;
    evt_msg_open_xianmengjoin: EName<[]>;
    /** Asks whether the guilds' boss event runs; the answer comes within the call. */
    togetmozunbossopen: EName<[]>;
    /** The same for what members have done there today. */
    xianmengWarehouseToGetMzBossFinished: EName<[]>;
    xianmengWarehouseOnReturnMzBossFinished: EName<[isOver: boolean]>;
    returnmozunbossopen: EName<[isOpen: boolean]>;
  }
}
