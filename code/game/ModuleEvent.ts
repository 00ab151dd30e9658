import { CoreEName, named } from '#core/EName';
import type { BaseAttribute } from './data/BaseAttribute';
import type { BeastInfo, WornLook } from './data/published';

/** Notifications that cross features, one a line; a member's comment tells what it means where the name does not. */
export const ModuleEvent = {
  realmchange: named<[level: number]>('realm_change'),
  /** A role wears its own looks again after those of the faction's figure. */
  isfactionmode: CoreEName.getNext<[on: boolean, id: number]>(),
  /** The kill times of bosses have been refreshed. */
  bossTimeRefresh: CoreEName.getNext<[]>(),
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
};
