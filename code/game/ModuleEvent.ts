import { CoreEName, named } from '#core/EName';
import type { BaseAttribute } from './data/BaseAttribute';
import type { BeastInfo, WornLook } from './data/published';

/** Notifications that cross features, one a line; a member's comment tells what it means where the name does not. */
export const ModuleEvent = {
  realmchange: named<[level: number]>('realm_change'),
  commonConditionChange: CoreEName.getNext<[kind: number]>(),
  ATTRIBUTEMAP: CoreEName.getNext<[members: Record<number, BaseAttribute>]>(),
  gmLevChange: CoreEName.getNext<[level: number]>(),
  kerunInfo: CoreEName.getNext<[beasts: Record<number, BeastInfo>]>(),
  kerunPower: CoreEName.getNext<[power: number]>(),
  kerunPellet: CoreEName.getNext<[eaten: number]>(),
  updateCommonTitle: CoreEName.getNext<[titles: Record<number, { star: number }>]>(),
  hxupdainfo: CoreEName.getNext<[looks: Record<number, WornLook>]>(),
  touxianInfo: CoreEName.getNext<[info: { degree: number } | undefined]>(),
  yuanshenInfo: CoreEName.getNext<[spirits: Record<number, { degree: number }>]>(),
  dragonRingInfo: CoreEName.getNext<[rings: Record<number, { star: number; castLev: number }>]>(),
  realmbossmaxmap: CoreEName.getNext<[layer: number]>(),
  comrealmbossmaxmap: CoreEName.getNext<[layer: number]>(),
  affifactbossmaxmap: CoreEName.getNext<[layer: number]>(),
  comaffifactbossmaxmap: CoreEName.getNext<[layer: number]>(),
  /** The next map change is the daily task's own. */
  isvlfly: CoreEName.getNext<[on: boolean]>(),
  mozunbossxianmengfirstid: CoreEName.getNext<[guildId: number]>(),
  tocommonfactionid: CoreEName.getNext<[playerId: number]>(),
  setBossRefreshTime: CoreEName.getNext<[bossId: number, time: number]>(),
  commonbubblestatuschange: CoreEName.getNext(),
  /** The realm task views redraw. */
  moxiuwarning: CoreEName.getNext(),
  openFunDataChange: CoreEName.getNext(),
  dailyRecharge: CoreEName.getNext(),
  dabaobi_onFirstRecharge: CoreEName.getNext(),
  vipCardInfoChange: CoreEName.getNext(),
  monthandseasoncardinfo: CoreEName.getNext<[record: { param1: number; param2: number; param3: number; param4: number }]>(),
  monthzuanshigiftwarng: CoreEName.getNext(),
  platformAction: CoreEName.getNext<[record: unknown]>(),
  playerbloodupdate: CoreEName.getNext(),
  playerprofessionupdate: CoreEName.getNext<[profession: number]>(),
  onReincarnationLevUp: CoreEName.getNext(),
  /** Just before an opening handler runs. */
  funid: CoreEName.getNext<[functionId: number]>(),
  /** Growth hint of a function. */
  updateHintInfo: CoreEName.getNext<[functionId: number, on: boolean]>(),
  /** Opens the buy dialog for a cell's record. */
  openshopbuy: CoreEName.getNext<[record: unknown]>(),
  /** A bought count changed. */
  refreshshopbuy: CoreEName.getNext<[goodsId: number]>(),
  /** Stops the auto-fight helper. */
  closehelper: CoreEName.getNext(),
  /** False: the player took control of the daily kill task. */
  chessboard_autotask: CoreEName.getNext<[on: boolean]>(),
  bossNumRefresh: CoreEName.getNext(),
  flyBossMap: CoreEName.getNext<[mapId: number, position: unknown]>(),
  /** A rule dialog was hidden. */
  commonrulediatag: CoreEName.getNext(),
  /** Closes the confirm box. */
  onCloseMessageboxdlg: CoreEName.getNext(),
  closeBatchBuyDialog: CoreEName.getNext(),
};
