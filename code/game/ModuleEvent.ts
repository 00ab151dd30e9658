import type { EName } from '#core/EName';
import type { Dialog } from '#engine/Dialog';
import type { Picture } from '#engine/Picture';
import type { Sprite } from '#engine/Sprite';
import type { Drawn } from '#game/draws/XunBaoLogic';
import type { NPCNormal } from '#game/actors/NPCNormal';
import type { PlayerBase } from '#game/actors/PlayerBase';
import type { LookGrade } from '#game/data/published';
import type { DeathInfo } from '#game/fight/life';
import type { Item } from '#game/items/Item';
import type { ChatPartner } from '#game/chat/partners';
import type { BossPlace } from '#game/map/ui/SmallMapView';
import type { MagicAction } from '#game/net/MagicAction';
import type { MagicInfo } from '#game/net/MagicInfo';
import type { AttributeChange } from '#game/player/Player';
import type { DialogBase } from '#game/ui/DialogBase';
import type { BaseAttribute } from './data/BaseAttribute';
import type { BeastInfo, OwnedLook } from './data/published';
import { ownNames } from './module/names';
import type { ActionAnswer } from './net/ActionAnswer';
import type { BossNumbers } from './net/BossRecords';
import type { ComboDays, ComboFlag } from './net/commands/GodEquipActivationAction';
import type { RankRecord } from './net/FeatureRecords';
import type { TeamUpInfo } from './net/FeatureRecords';
import type { ForgeAction, ItemInfo } from './net/ItemRecords';
import type { LuckyListAction } from './net/LuckyListAction';
import type { OtherBaseInfoAction } from './net/OtherRecords';
import type { TaskInfo } from './net/TaskInfo';
import type { privilegeInfo } from './net/privilegeInfo';
import type { XByteArray } from './net/XByteArray';

/**
 * Notifications between features that one of them owns. Each declares its own in its own files, so nobody edits a common list;
 * all can hear and raise them, whether the owner's script is there or not:
 *
 *   declare module '#game/ModuleEvent' {
 *     interface FeatureEvents {
 *       emailwaring: EName<[count: number]>;
 *     }
 *   }
 */
export interface FeatureEvents {}

/**
 * Notifications of the game itself, one a line; a member's comment tells what it means where the name does not. Their names are
 * agreed with who writes features and pages elsewhere: one that nothing here raises or hears stays, too.
 */
interface SharedEvents {
  /** The page has another size, and the layers fit it. */
  gameResizeChange: EName<[]>;
  /** A dialog opens. */
  opendlg: EName<[dialog: Dialog]>;
  /** A window as large as a page has come into sight, or the last one has gone. */
  pageseen: EName<[]>;
  update3dView: EName<[]>;
  /** How a transfer ended (`TransferResult`); the second name tells it again once the map stands, without values where nothing was asked. */
  msgTransferSuccessed: EName<[kind: number, result: number]>;
  msgTransferSuccessedChangeMap: EName<[kind?: number, result?: number]>;
  /** The server has told its time. */
  server_time_init: EName<[]>;
  /** An icon has come. */
  item_texture_load_complete: EName<[holder: { rid: number | string; type: string }, texture: Picture]>;
  /** A texture of the world has come. */
  effect_load_complete: EName<[path: string, texture: unknown]>;
  /** Progress of the data that is read after the files have come, 0 to 1. */
  shaderloading: EName<[part: number]>;
  /** The connection is lost ("Disconnect") or did not come about ("IOError"). */
  systemEVTFatalError: EName<[cause: string]>;
  lingkun_swallow_ani_complete: EName<[npc: NPCNormal]>;
  auto_fight_star: EName<[]>;
  auto_fight_end: EName<[]>;
  /** The settings of automatic play have changed, or come from the server. */
  hookSetChange: EName<[]>;
  medic_cd_change: EName<[]>;
  /** Which questions are not asked again today, as the server keeps them. */
  onquerybloodbox: EName<[keys: readonly string[]]>;
  /** A privilege card serves from now on, longer, or no longer. */
  vip_change: EName<[]>;
  /** The role's attributes have changed. */
  player_property_change: EName<[functionId?: number]>;
  player_attribute_change_from_server: EName<[roleId: number, changes: readonly AttributeChange[]]>;
  player_attribute_level_change: EName<[before: number, now: number]>;
  player_moxiulevel_change: EName<[level: number]>;
  player_jungong_change: EName<[difference: number]>;
  player_exp_change: EName<[gain: number]>;
  player_god_anm_change: EName<[beast: number]>;
  /** The own life or the potion's rest has changed. */
  blood_blood_or_cd_change: EName<[]>;
  /** The dark screen of an idle client has come or gone. */
  onHangUpChange: EName<[]>;
  StartAutoHang: EName<[]>;
  /** The player's settings, or what a slow device leaves out of the picture. */
  settingsChange: EName<[]>;
  player_walking: EName<[]>;
  /** The own role has another node: by a step, a jump, a dash, or because the server put it there. */
  player_placed: EName<[]>;
  player_move_end: EName<[]>;
  player_jump_star: EName<[]>;
  player_jump_end: EName<[]>;
  map_autorun_end: EName<[]>;
  curMapBossInfoChanged: EName<[bossType: number, info: BossPlace]>;
  /** A monster has come into view. */
  onMapMonsterInit: EName<[]>;
  monster_life_change: EName<[monster: PlayerBase]>;
  /** A function has opened. */
  distribute_open: EName<[functionId: number]>;
  /** The main screen's icons stand elsewhere. */
  DUSTRIBUTE_ICONPOS: EName<[]>;
  currguide_id: EName<[spotId: number | string | null]>;
  ecommon_target_moved: EName<[dialog: DialogBase]>;
  /** A task was taken, can be handed in, is complete; its record has changed in whatever way. */
  task_accept: EName<[info: TaskInfo]>;
  task_finishable: EName<[info: TaskInfo]>;
  task_complete: EName<[info: TaskInfo]>;
  task_data_change: EName<[info: TaskInfo]>;
  /** Nothing is left to pick up: the player goes on with his task. */
  auto_task_star: EName<[]>;
  situations_end: EName<[situation: number]>;
  /** The server's counters have come; one has changed. */
  commondata_init: EName<[]>;
  commondata_change: EName<[type: number]>;
  trialhall_queryback: EName<[values: unknown[]]>;
  trialhall_duplicatefinish: EName<[]>;
  otherPlayerInfoKerun: EName<[body: XByteArray]>;
  otherPlayerInfoDemonSoul: EName<[body: XByteArray]>;
  queryothertoinfoganginfo: EName<[body: XByteArray]>;
  msgLuckyListAction: EName<[list: LuckyListAction]>;
  magic_info: EName<[info: MagicInfo]>;
  magic_action: EName<[action: MagicAction]>;
  /** The role has lost a skill: its type is in `param4`. */
  magic_drop: EName<[drop: { param4: number }]>;
  /** A skill was learned, raised, or taken away. */
  SkillListAdd: EName<[skill: MagicInfo]>;
  SkillListDrop: EName<[drop: { param4: number }]>;
  /** The server has changed whom the player may attack. */
  pkModeChange: EName<[mode: number]>;
  /** Somebody has killed somebody, as the server tells it once. */
  actor_kill: EName<[killerId: number, killedId: number]>;
  /** A hit of the own role was booked by the damage meter. */
  DPS_CHANGED: EName<[casterId: number]>;
  MONSTERKILLED: EName<[]>;
  /** The player has killed so many in a row. */
  mutipleskill: EName<[count: string]>;
  /** The target has changed: to a boss, to anybody else, to nobody. */
  flag_boss: EName<[]>;
  flag_normal: EName<[]>;
  flag_null: EName<[]>;
  /** On some maps deaths make the next one harder; their modules answer with the line that tells it. */
  mozunboss_onGetDeathHurtReduce: EName<[]>;
  mozunboss_returnDeathHurtReduce: EName<[text: string]>;
  kingsglory_onGetDeathHurtReduce: EName<[]>;
  kingsglory_returnDeathHurtReduce: EName<[text: string]>;
  freeRevivalsChange: EName<[left: number]>;
  rebornInTreeBoss: EName<[]>;
  actinfostring: EName<[text: string]>;
  /** Activities that many servers share, and their days. */
  kuafuActivityRankTime: EName<[text: string]>;
  /** Midnight: windows of activities close. */
  closedialog: EName<[]>;
  /** Activities have begun or ended. */
  activity_init_end: EName<[]>;
  /** Events of the day have begun or ended. */
  updateActNoticeView: EName<[]>;
  /** The themed event has another kind or day. */
  cqwxacttypechange: EName<[]>;
  dayawardonline: EName<[]>;
  /** The day's award of the privileges was taken, or a new one waits. */
  dayawardchange: EName<[]>;
  onLimitedTimePackage: EName<[text: string]>;
  onRotaInfo: EName<[value: number]>;
  actinfoaction: EName<[answer: ActionAnswer]>;
  acttimeopen: EName<[text: string]>;
  conditionchanged_rein: EName<[]>;
  player_yuanbao_change: EName<[knb: number]>;
  player_tongbao_change: EName<[shells: number]>;
  realmchange: EName<[level: number]>;
  /** A role wears its own looks again after those of the faction's figure. */
  isfactionmode: EName<[on: boolean, id: number]>;
  /** The kill times of bosses have been refreshed. */
  bossTimeRefresh: EName<[]>;
  /** The server has told how far a task of collecting gear from bosses is. */
  updateInterLectEquipAchiTask: EName<[]>;
  commonConditionChange: EName<[kind: number]>;
  /** The totals of all functions, and the function whose total was just put in. */
  ATTRIBUTEMAP: EName<[members: Record<number, BaseAttribute>, funID: number]>;
  gmLevChange: EName<[level: number]>;
  kerunInfo: EName<[beasts: Record<number, BeastInfo>]>;
  kerunPower: EName<[power: number]>;
  kerunPellet: EName<[eaten: number]>;
  updateCommonTitle: EName<[titles: Record<number, { star: number }>]>;
  hxupdainfo: EName<[looks: Record<number, OwnedLook>]>;
  /** The own role wants to mount (8) or dismount (9). */
  OnRideAction: EName<[act: number]>;
  /** Another feature asks for the looks anew, raises one, wears one, or puts the ordinary ones back on. */
  toquery_hxupdainfo: EName<[]>;
  WaiGuanUpdate: EName<[grades: LookGrade[]]>;
  /** Asks for the next level of a divine kind. */
  waiguanUpLevel: EName<[kind: number]>;
  waiguanUpStar: EName<[skin: number]>;
  waiguanHuanHua: EName<[skin: number]>;
  waiguanunrealinfo: EName<[skin: number]>;
  hxInitPlay3D: EName<[]>;
  touxianInfo: EName<[info: { degree: number } | undefined]>;
  yuanshenInfo: EName<[spirits: Record<number, { degree: number }>]>;
  dragonRingInfo: EName<[rings: Record<number, { star: number; castLev: number }>]>;
  comrealmbossmaxmap: EName<[layer: number]>;
  comaffifactbossmaxmap: EName<[layer: number]>;
  /** The next map change is the daily task's own. */
  isvlfly: EName<[on: boolean]>;
  /** The main screen's icons have been folded away (false) or back. */
  hideMapInfoView: EName<[visible: boolean]>;
  /** A double click has ended an auto-run. */
  autorunbreak: EName<[]>;
  /** False: the daily kill task no longer runs by itself. */
  chessboard_autotask: EName<[on: boolean]>;
  openShengjieChallengeBoss: EName<[]>;
  mozunbossxianmengfirstid: EName<[guildId: number]>;
  /** The role stands in a gate between the lands of the guilds. */
  totransfermap: EName<[column: number, row: number]>;
  tocommonfactionid: EName<[playerId: number]>;
  /** The territory's monster and flag where they are the own guild's, else 0. */
  tocommonteambossinfo: EName<[statue: number | undefined, bind: number | undefined]>;
  /** The suit that the arena for three lends. */
  crossserver3v3_equipsuit: EName<[suit: number]>;
  singleCrossBattleTodayJoin: EName<[joins: number]>;
  setBossRefreshTime: EName<[bossId: number, time: number]>;
  commonbubblestatuschange: EName<[]>;
  /** Unread private lines have come or gone. */
  chatTipsCountChange: EName<[count: number]>;
  /** The way to the next realm has opened or been gone. */
  realmdujiebubble: EName<[]>;
  /** There are hints how to grow, or none any more. */
  showmainupbtn: EName<[on: boolean]>;
  /** Phones: something waits in the drawer with all functions, or no longer. */
  mobileFunViewRedDot: EName<[]>;
  /** Phones: the same for the pack. */
  mobilePackageRedDot: EName<[]>;
  /** The button that hints stand beside has been placed. */
  hintDialogPositionChange: EName<[]>;
  /** At the top level: what the player's experience reads like now. */
  jingYanTipChange: EName<[text: string]>;
  /** So many pieces wait to be resolved that the player is told. */
  equipResolveWarning: EName<[on: boolean]>;
  /** A check what can be resolved or composed has ended. */
  evolveredpoint: EName<[]>;
  /** The realm task views redraw. */
  moxiuwarning: EName<[]>;
  openFunDataChange: EName<[isOfLogin?: boolean]>;
  jinshenequipupstarchange: EName<[]>;
  /** The gear on the body is another. */
  basemainequipchange: EName<[]>;
  viplevchange: EName<[]>;
  legendbossprivilege1change: EName<[]>;
  ysBossPrivilegeChange: EName<[]>;
  /** One more privilege was activated. */
  onValdPrivilegeChange: EName<[]>;
  /** A privilege of the holy beasts' temple has become active. */
  shengshouTQchange: EName<[privilege: number]>;
  /** Mobile: the main screen is bare (false) or whole again. */
  onSwitchCompactMode: EName<[isWhole: boolean]>;
  // A tie to another player is wished, by chat, menus and lists.
  friendsAdd: EName<[id: number, name?: string]>;
  friendsAddheimingdan: EName<[id: number]>;
  friendsRemove: EName<[id: number]>;
  /** What is known of a related player has changed. */
  friendsUpdate: EName<[id: number]>;
  /** The friends have changed; with the blacklist when it was that. */
  friendsChange: EName<[friends: object, blacklist?: object]>;
  /** Somebody stands in another list now. */
  friendsTabUpdate: EName<[]>;
  /** A private line did not reach its reader. */
  chatUserOffline: EName<[name: string, text: string]>;
  chatInsertDirecteString: EName<[text: string]>;
  /** Puts a link into the chat's input. */
  chatInsertTag: EName<[kind: string, id: number, name: string, text?: string, number?: number, prefix?: string]>;
  /** Opens a private chat. */
  evt_msg_chat: EName<[partner: ChatPartner]>;
  /** Asks for `chatTipsCountChange`. */
  toGetChatTipsCount: EName<[]>;
  /** There is a new line in a private talk; the talk was taken off. */
  privateLine: EName<[partner: number]>;
  privateTalkGone: EName<[partner: number]>;
  onExitXianMeng: EName<[]>;
  /** The player has joined a guild or left it, or its name has changed. */
  XianMengName: EName<[]>;
  /** Asks the guild for its members. */
  queryxianmengmember: EName<[]>;
  /** Other members of the guild call for help, or the player may help more often. */
  helpChanged: EName<[]>;
  /** The player goes to win back what was robbed of another's carriage. */
  westernHelpDelete: EName<[idKey: number]>;
  /** Invites a friend to the player's troop. */
  friendsTeam: EName<[id: number]>;
  // Links of the chat that features follow.
  shanhaigodchange: EName<[hub: number]>;
  teamupClickLink: EName<[troop: number]>;
  tojoinhelp: EName<[captain: number, map: number]>;
  legendarylordlink: EName<[value: number]>;
  /** Opens the window of the great wilderness. */
  opendahuangboss: EName<[]>;
  otherPlayerInfo: EName<[info: OtherBaseInfoAction]>;
  /** Another player's worn gear is there. */
  otherPlayerEquip: EName<[]>;
  dailyRecharge: EName<[]>;
  /** The player has paid for something: what he has bought by now the server tells when asked. */
  paid: EName<[]>;
  dabaobi_onFirstRecharge: EName<[]>;
  /** The second page of the skill dialog; it has a tab while somebody keeps it. */
  toopenxinfaview: EName<[scene: unknown]>;
  toshowxinfaview: EName<[page: Sprite]>;
  /** Which skills can be learned or raised was looked at anew. */
  skillsChecked: EName<[]>;
  heavenPowerGift_timeChange: EName<[isOpen: boolean]>;
  vipCardInfoChange: EName<[]>;
  monthandseasoncardinfo: EName<[answer: ActionAnswer]>;
  monthzuanshigiftwarng: EName<[]>;
  platformAction: EName<[answer: ActionAnswer]>;
  playerbloodupdate: EName<[]>;
  playerprofessionupdate: EName<[profession: number]>;
  onReincarnationLevUp: EName<[]>;
  /** Something was made by a recipe. */
  onSynthsis: EName<[recipe: number, itemType: number, count: number]>;
  // Answers of the game server.
  onqueryprivilegeinfo: EName<[answer: ActionAnswer]>;
  onquerydaodaotodaydrop: EName<[answer: ActionAnswer]>;
  expitemusenum: EName<[answer: ActionAnswer]>;
  specialelixirmsginfo: EName<[answer: ActionAnswer]>;
  limitboxmsginfo: EName<[answer: ActionAnswer]>;
  meirishouchongmsginfo: EName<[answer: ActionAnswer]>;
  onQueryChanceBuy: EName<[answer: ActionAnswer]>;
  expFlashBuy_onQuery: EName<[answer: ActionAnswer]>;
  cutequeryinfo: EName<[answer: ActionAnswer]>;
  /** A wheel of the beast king stops at a cell, from 1. */
  beastKingturn: EName<[wheel: number, cell: number]>;
  /** The server has told where an activity's wheel stops, while its page is open. */
  wheelStops: EName<[activity: number]>;
  beastKingInfo: EName<[answer: ActionAnswer]>;
  springBZ: EName<[answer: ActionAnswer]>;
  onPyramidQuery: EName<[answer: ActionAnswer]>;
  actionIdleUserToBusy: EName<[answer: ActionAnswer]>;
  promoteTargetInfo: EName<[answer: ActionAnswer]>;
  sevenDayGiftTarget_onQuery: EName<[answer: ActionAnswer]>;
  sevenDayGiftTask_onQuery: EName<[answer: ActionAnswer]>;
  onQuerySevenDayLuxGift: EName<[answer: ActionAnswer]>;
  timeLimitTarget_onQuery: EName<[answer: ActionAnswer]>;
  onJuBaoDingActMsg: EName<[answer: ActionAnswer]>;
  onExpBottleQuery: EName<[answer: ActionAnswer]>;
  onbountyboxmsginfo: EName<[answer: ActionAnswer]>;
  valdbottleact: EName<[answer: ActionAnswer]>;
  smallhelperinfo: EName<[answer: ActionAnswer]>;
  onDaHuangKillTask: EName<[answer: ActionAnswer]>;
  mijuaninfo: EName<[answer: ActionAnswer]>;
  vlqueryinfo: EName<[answer: ActionAnswer]>;
  reingift: EName<[answer: ActionAnswer]>;
  XianMengBox: EName<[answer: ActionAnswer]>;
  XianMengSgin: EName<[answer: ActionAnswer]>;
  mixPhone: EName<[answer: ActionAnswer]>;
  mixPhoneBind: EName<[answer: ActionAnswer]>;
  sanduangiftaward: EName<[answer: ActionAnswer]>;
  weiduanaward: EName<[answer: ActionAnswer]>;
  oviqvipaction: EName<[answer: ActionAnswer]>;
  /** Pack cells were bought, here or elsewhere. */
  showPackageBuyBtn: EName<[]>;
  /** What the pack's cells say of themselves may have changed. */
  refreshPack: EName<[]>;
  /** The storage holds something else: the item that came, changed or left. */
  storageChange: EName<[item: Item, isNew?: boolean]>;
  equipbubblechange: EName<[]>;
  specialelixirchange: EName<[]>;
  fabaospecialelixirchange: EName<[]>;
  isHistoryLingYuChange: EName<[]>;
  /** The world level's bonus on experience. */
  wordexpchange: EName<[]>;
  /** An item has left the player's stores; nothing when it lay in none. */
  recycleItem: EName<[item: Item | undefined]>;
  dragonrecycleItem: EName<[item: Item | undefined]>;
  /** A round of picking up is over. */
  pickItemEnd: EName<[]>;
  yuanbaomoney_pickUp: EName<[itemType: number]>;
  onBuyPackageQuery: EName<[answer: ActionAnswer]>;
  promotemsgstring: EName<[text: string]>;
  STRING_TYPE_IDLEUSER: EName<[text: string]>;
  onJuBaoDingStrMsg: EName<[text: string]>;
  specialelixirstrinfo: EName<[text: string]>;
  onbountyboxstrinfo: EName<[text: string]>;
  firstkillbossstring: EName<[text: string]>;
  XianMengBoxString: EName<[text: string]>;
  rechargeGiftLc_onStr: EName<[text: string]>;
  firstjinshenAct_onOpen: EName<[text: string]>;
  vlxunbaoquerystr: EName<[text: string]>;
  divinityactbuymsginfo: EName<[text: string]>;
  fengshenroad_msgback: EName<[text: string]>;
  valdbottlestr: EName<[text: string]>;
  onRankFamedData: EName<[text: string]>;
  playeripinfo: EName<[text: string]>;
  isHistoryLingYuQuery: EName<[text: string]>;
  jinShen_sysclient: EName<[text: string]>;
  realmEquip_sysclient: EName<[text: string]>;
  minikerunopen: EName<[text: string]>;
  /** A spirit beast of the pack is used. */
  useLingShouEquip: EName<[beast: Item]>;
  fengShenEquip_queryModel: EName<[text: string]>;
  fengShenEquip_queryActive: EName<[text: string]>;
  swordarmorboss_systemClient: EName<[text: string]>;
  resolveset: EName<[text: string]>;
  resolvecbset: EName<[text: string]>;
  autoshengshoudian_sysclient: EName<[text: string]>;
  ybredpacket_sysclient: EName<[text: string]>;
  tongTianTaiTeam: EName<[text: string]>;
  onbloodluckylistquan: EName<[list: LuckyListAction]>;
  onbloodluckylistme: EName<[list: LuckyListAction]>;
  onmozundivinationlucky: EName<[list: LuckyListAction]>;
  /** Whether something waits in the event of the boss red packets. */
  bossredpacketactbubble: EName<[waits: boolean]>;
  ybredpacketluckyinfo: EName<[list: LuckyListAction]>;
  StableProfitlucky: EName<[list: LuckyListAction]>;
  bwsunbaoluckiself: EName<[list: LuckyListAction]>;
  bwsunbaoluckall: EName<[list: LuckyListAction]>;
  onvlxunbaoluckylistme: EName<[list: LuckyListAction]>;
  onvlxunbaoluckylistquan: EName<[list: LuckyListAction]>;
  onshengshouxianshiluckylistquan: EName<[list: LuckyListAction]>;
  onshengshouxianshiluckylistme: EName<[list: LuckyListAction]>;
  mergexunbaoluckiself: EName<[list: LuckyListAction]>;
  mergexunbaoluckall: EName<[list: LuckyListAction]>;
  prayerAltarFLyFinish: EName<[type: number]>;
  prayerAltarLuckSelf: EName<[list: LuckyListAction]>;
  prayerAltarLuckAll: EName<[list: LuckyListAction]>;
  divinityactxunbaoluckiself: EName<[list: LuckyListAction]>;
  divinityactxunbaoluckall: EName<[list: LuckyListAction]>;
  treeplantdayluckme: EName<[list: LuckyListAction]>;
  treeplantdayluckall: EName<[list: LuckyListAction]>;
  ShanHaiZhiYueTurn1luckme: EName<[list: LuckyListAction]>;
  ShanHaiZhiYueTurn1luckall: EName<[list: LuckyListAction]>;
  ShanHaiZhiYueTurn2luckme: EName<[list: LuckyListAction]>;
  ShanHaiZhiYueTurn2luckall: EName<[list: LuckyListAction]>;
  lszlLuckSelf: EName<[list: LuckyListAction]>;
  lszlLuckAll: EName<[list: LuckyListAction]>;
  maydayLuckAll: EName<[list: LuckyListAction]>;
  realmfinshonecondition: EName<[]>;
  /** The treasure hunt has brought prizes. */
  xunBaoDrawn: EName<[drawn: readonly Drawn[]]>;
  // The stores of the hunts: a prize lies there, or no longer.
  onqueryholybeastxunbaopacket: EName<[item: ItemInfo]>;
  outholybeastxunbaopackageitem: EName<[itemId: number]>;
  onqueryvlxunbaopacket: EName<[item: ItemInfo]>;
  outvlxunbaopackageitem: EName<[itemId: number]>;
  onqueryshengshouxianshipacket: EName<[item: ItemInfo]>;
  outshengshouxianshipackageitem: EName<[itemId: number]>;
  onquermergexunbaopacket: EName<[item: ItemInfo]>;
  outmergexunbaopackageitem: EName<[itemId: number]>;
  onLszlPackageItem: EName<[item: ItemInfo]>;
  outLszlPackageItem: EName<[itemId: number]>;
  trialhall_quickfight: EName<[type: number, value: number, sweeps: number]>;
  duplicateSweep: EName<[type: number, value: number, sweeps: number]>;
  guplicatquery: EName<[type: number, progress: number]>;
  shengjieChallenge_OnFightTimesQuery: EName<[typeAndTimes: [type: number, times: number]]>;
  welfareboss: EName<[award: number, item: number]>;
  shengjieChallenge_refreshHighYieldToken: EName<[tokens: boolean[]]>;
  shengjieChallenge_BuyPrize: EName<[result: number]>;
  shengjieChallenge_SpecialData: EName<[value: number]>;
  tongTianTaiBossInfo: EName<[life: number]>;
  totalawardinfo: EName<[text: string]>;
  onTeamUpInfo: EName<[body: XByteArray]>;
  /** The team for a dungeon is there or has changed; it has ended; invitations to one have come or gone. */
  onTeamCreatChange: EName<[team: TeamUpInfo]>;
  onDissMissTeam: EName<[]>;
  onInviteMemberTeam: EName<[]>;
  toqueryrealmboss: EName<[]>;
  totalRechargeChange: EName<[]>;
  totalRechargeChange_only: EName<[]>;
  queryoldmoney: EName<[]>;
  supervip: EName<[highest: number, total: number, month: number, value: number]>;
  bossTimesInfo: EName<[sort: number, used: number, bought: number]>;
  onQueryVersionNotice: EName<[claimed: number]>;
  // Activities that were told anew: pages and icons of other features show them.
  putijuexingicontime: EName<[endTimeMs: number]>;
  refreshcar: EName<[]>;
  refreshShengShouActEntrance: EName<[]>;
  ValdPrivilegeWarningChange: EName<[]>;
  refreshTZview: EName<[]>;
  zmkhviewrefreshView: EName<[]>;
  beastKingTarget: EName<[values: string[]]>;
  fightbossOpenServerDay: EName<[day: number]>;
  raredigbegin: EName<[value: number]>;
  onQueryJyCount: EName<[value: number, left: number]>;
  bosskillnum: EName<[first: number, second: number]>;
  /** A new day: who hunts bosses begins anew. */
  closeBossHall: EName<[]>;
  noticeFlashBoss: EName<[body: XByteArray]>;
  yuanshennum: EName<[values: number[]]>;
  onQueryRefreshBoss: EName<[chances: number]>;
  swordbosspilao: EName<[fatigue: number]>;
  abilitiesboss_rankInfo: EName<[name: string, score: number, rank: number, playerId: number, index: number]>;
  onBigDrop: EName<[body: XByteArray]>;
  onQueryBossNum: EName<[count: BossNumbers]>;
  fourseasonquery: EName<[sort: number, used: number, bought: number, text: string]>;
  queryGodEquipActivation: EName<[byType: Record<number, ComboFlag>]>;
  godEquipActivationInfo: EName<[info: privilegeInfo]>;
  updateGodEquipActivation: EName<[entry: ComboFlag]>;
  valdtequaninfo: EName<[comboType: number, flag: number, slot: number]>;
  valdYbnum: EName<[a: number, c: number, b: number]>;
  queryGodEquipAttr: EName<[byType: Record<number, ComboDays>]>;
  updateTypeGodEquipAttr: EName<[entry: ComboDays]>;
  TAOZHUANGYUANBAO: EName<[value: number]>;
  /** Skills of holy beasts' gear, and pills that the gear of other lines has taken. */
  onqueryholybeastequipskill: EName<[answer: ForgeAction]>;
  onupholybeastequipskill: EName<[answer: ForgeAction]>;
  onQueryFengShenEquipPill: EName<[counts: number[]]>;
  onQueryminikerunEquipPill: EName<[counts: number[]]>;
  onReincarnationXiuWei: EName<[]>;
  /** The role has died: how and when it comes back. */
  showReborn: EName<[info: DeathInfo]>;
  showRebornView: EName<[info: DeathInfo]>;
  vipInfoChange: EName<[]>;
  /** More cells: 1 in the pack, 2 in the storage. */
  packageCountChange: EName<[kind: number]>;
  /** Just before an opening handler runs. */
  funid: EName<[functionId: number]>;
  /** Growth hint of a function. */
  updateHintInfo: EName<[functionId: number, on: boolean, page?: number, open?: (() => void) | null]>;
  /** The list of all hints has been opened. */
  hintInfoChange: EName<[]>;
  /** All gifts of the patrons have been bought. */
  qmzzallgiftisbuy: EName<[]>;
  /** Opens the buy dialog for a cell's record. */
  weekcard_iconBeenClicked: EName<[]>;
  openshopbuy: EName<[record: unknown]>;
  /** Places of a ranking have come, and how many are taken; the player's own place, 0 for none. */
  rank_info: EName<[type: number, records: readonly RankRecord[], total: number]>;
  rank_myself: EName<[type: number, place: number, score: number]>;
  /** All purchases of the day have come, by goods id. */
  shopitembuyinfo: EName<[bought: Readonly<Record<number, number>>]>;
  /** A bought count changed. */
  refreshshopbuy: EName<[goodsId: number]>;
  /** Stops the auto-fight helper. */
  closehelper: EName<[]>;
  /** The assistant waits in vain: which other field boss is there? */
  askwildbossinfo: EName<[]>;
  /** It was switched on or off. */
  helperstatechange: EName<[]>;
  bossNumRefresh: EName<[]>;
  flyBossMap: EName<[mapId: number, position: unknown]>;
  /** A rule dialog was hidden. */
  commonrulediatag: EName<[]>;
  /** The function that opens next, and the one whose award the tasks tell of; nothing when there is none. */
  sendFunOpenInfo: EName<[entry: { id: number; disid?: number } | undefined]>;
  sendMainTaskFunOpenInfo: EName<[entry: { id: number; disid?: number } | undefined]>;
  /** Another avatar or frame. */
  profileHeadChange: EName<[]>;
  /** A buff of the role that is no status has come or gone. */
  buffChangeMobile: EName<[]>;
  /** Opens the choice of PK modes from elsewhere. */
  otherPageOpenMode: EName<[]>;
  /** Something waits in the direct recharge. */
  onRechargeDirectBubbleChange: EName<[on: boolean]>;
  /** The shop that one got the game from wants to be told how good it is. */
  voteAppBubble: EName<[on: boolean]>;
  /** The rows beside the role's and the target's statuses have another size. */
  updateTargetView: EName<[]>;
  /** An offer helps against a monster's status: the first recharge's, or another. */
  onShowHaoLiBuffTip: EName<[isFirst: boolean, buffId: number]>;
  /** A demon soul has been won: nobody needs to be reminded of it. */
  demonsoulopen: EName<[]>;
  /** Closes the confirm box. */
  onCloseMessageboxdlg: EName<[]>;
  closeBatchBuyDialog: EName<[]>;
  /** One of two prices was paid: the question about them closes. */
  close_gmprivilegeremind: EName<[]>;
}

/** All notifications that cross features. Each answers its own name; two are known to other scripts by another text. */
export const ModuleEvent = ownNames({ conditionchanged_rein: 'conditionchanged-rein', realmchange: 'realm_change' }) as Readonly<SharedEvents & FeatureEvents>;
