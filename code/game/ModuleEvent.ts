import { CoreEName, named } from '#core/EName';
import type { Dialog } from '#engine/Dialog';
import type { Picture } from '#engine/Picture';
import type { Sprite } from '#engine/Sprite';
import type { Drawn } from '#game/draws/XunBaoLogic';
import type { NPCNormal } from '#game/actors/NPCNormal';
import type { PlayerBase } from '#game/actors/PlayerBase';
import type { LookGrade } from '#game/data/published';
import type { Item } from '#game/items/Item';
import type { ChatPartner } from '#game/chat/partners';
import type { BossPlace } from '#game/map/ui/SmallMapView';
import type { MagicAction } from '#game/net/MagicAction';
import type { MagicInfo } from '#game/net/MagicInfo';
import type { AttributeChange } from '#game/player/Player';
import type { DialogBase } from '#game/ui/DialogBase';
import type { BaseAttribute } from './data/BaseAttribute';
import type { DeathInfo } from './data/CommonLogic';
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
 * Notifications of the game itself, one a line; a member's comment tells what it means where the name does not. Those with
 * a text of their own are known to other scripts by it.
 */
const shared = {
  /** The page has another size, and the layers fit it. */
  gameResizeChange: named<[]>('gameResizeChange'),
  /** A dialog opens. */
  opendlg: named<[dialog: Dialog]>('opendlg'),
  update3dView: named<[]>('update3dView'),
  /** How a transfer ended (`TransferResult`); the second name tells it again once the map stands, without values where nothing was asked. */
  msgTransferSuccessed: named<[kind: number, result: number]>('msgTransferSuccessed'),
  msgTransferSuccessedChangeMap: named<[kind?: number, result?: number]>('msgTransferSuccessedChangeMap'),
  /** The server has told its time. */
  server_time_init: named<[]>('server_time_init'),
  /** An icon has come. */
  item_texture_load_complete: named<[holder: { rid: number | string; type: string }, texture: Picture]>('item_texture_load_complete'),
  /** A texture of the world has come. */
  effect_load_complete: named<[path: string, texture: unknown]>('effect_load_complete'),
  /** Progress of the data that is read after the files have come, 0 to 1. */
  shaderloading: named<[part: number]>('shaderloading'),
  /** The connection is lost ("Disconnect") or did not come about ("IOError"). */
  systemEVTFatalError: named<[cause: string]>('systemEVTFatalError'),
  lingkun_swallow_ani_complete: named<[npc: NPCNormal]>('lingkun_swallow_ani_complete'),
  auto_fight_star: named<[]>('auto_fight_star'),
  auto_fight_end: named<[]>('auto_fight_end'),
  /** The settings of automatic play have changed, or come from the server. */
  hookSetChange: CoreEName.getNext<[]>(),
  medic_cd_change: named<[]>('medic_cd_change'),
  vip_change: named<[]>('vip_change'),
  /** The role's attributes have changed. */
  player_property_change: named<[functionId?: number]>('player_property_change'),
  player_attribute_change_from_server: named<[roleId: number, changes: readonly AttributeChange[]]>('player_attribute_change_from_server'),
  player_attribute_level_change: named<[before: number, now: number]>('player_attribute_level_change'),
  player_moxiulevel_change: named<[level: number]>('player_moxiulevel_change'),
  player_jungong_change: named<[difference: number]>('player_jungong_change'),
  player_exp_change: named<[gain: number]>('player_exp_change'),
  player_god_anm_change: named<[beast: number]>('player_god_anm_change'),
  /** The own life or the potion's rest has changed. */
  blood_blood_or_cd_change: named<[]>('blood_blood_or_cd_change'),
  /** The dark screen of an idle client has come or gone. */
  onHangUpChange: named<[]>('onHangUpChange'),
  StartAutoHang: named<[]>('StartAutoHang'),
  /** The player's settings, or what a slow device leaves out of the picture. */
  settingsChange: CoreEName.getNext<[]>(),
  player_walking: named<[]>('player_walking'),
  player_move_end: named<[]>('player_move_end'),
  player_jump_star: named<[]>('player_jump_star'),
  player_jump_end: named<[]>('player_jump_end'),
  map_autorun_end: named<[]>('map_autorun_end'),
  curMapBossInfoChanged: named<[bossType: number, info: BossPlace]>('curMapBossInfoChanged'),
  /** A monster has come into view. */
  onMapMonsterInit: named<[]>('onMapMonsterInit'),
  monster_life_change: named<[monster: PlayerBase]>('monster_life_change'),
  /** A function has opened. */
  distribute_open: named<[functionId: number]>('distribute_open'),
  /** The main screen's icons stand elsewhere. */
  DUSTRIBUTE_ICONPOS: named<[]>('DUSTRIBUTE_ICONPOS'),
  currguide_id: named<[spotId: number | string | null]>('currguide_id'),
  ecommon_target_moved: named<[dialog: DialogBase]>('ecommon_target_moved'),
  /** A task was taken, can be handed in, is complete; its record has changed in whatever way. */
  task_accept: named<[info: TaskInfo]>('task_accept'),
  task_finishable: named<[info: TaskInfo]>('task_finishable'),
  task_complete: named<[info: TaskInfo]>('task_complete'),
  task_data_change: named<[info: TaskInfo]>('task_data_change'),
  /** Nothing is left to pick up: the player goes on with his task. */
  auto_task_star: named<[]>('auto_task_star'),
  situations_end: named<[situation: number]>('situations_end'),
  /** The server's counters have come; one has changed. */
  commondata_init: named<[]>('commondata_init'),
  commondata_change: named<[type: number]>('commondata_change'),
  trialhall_queryback: named<[values: unknown[]]>('trialhall_queryback'),
  trialhall_duplicatefinish: named<[]>('trialhall_duplicatefinish'),
  otherPlayerInfoKerun: named<[body: XByteArray]>('otherPlayerInfoKerun'),
  otherPlayerInfoDemonSoul: named<[body: XByteArray]>('otherPlayerInfoDemonSoul'),
  queryothertoinfoganginfo: named<[body: XByteArray]>('queryothertoinfoganginfo'),
  msgLuckyListAction: named<[list: LuckyListAction]>('msgLuckyListAction'),
  magic_info: named<[info: MagicInfo]>('magic_info'),
  magic_action: named<[action: MagicAction]>('magic_action'),
  /** The role has lost a skill: its type is in `param4`. */
  magic_drop: named<[drop: { param4: number }]>('magic_drop'),
  /** A skill was learned, raised, or taken away. */
  SkillListAdd: CoreEName.getNext<[skill: MagicInfo]>(),
  SkillListDrop: CoreEName.getNext<[drop: { param4: number }]>(),
  /** The server has changed whom the player may attack. */
  pkModeChange: CoreEName.getNext<[mode: number]>(),
  /** Somebody has killed somebody, as the server tells it once. */
  actor_kill: named<[killerId: number, killedId: number]>('actor_kill'),
  /** A hit of the own role was booked by the damage meter. */
  DPS_CHANGED: CoreEName.getNext<[casterId: number]>(),
  MONSTERKILLED: named<[]>('MONSTERKILLED'),
  /** The player has killed so many in a row. */
  mutipleskill: named<[count: string]>('mutipleskill'),
  /** The target has changed: to a boss, to anybody else, to nobody. */
  flag_boss: named<[]>('flag_boss'),
  flag_normal: named<[]>('flag_normal'),
  flag_null: named<[]>('flag_null'),
  /** On some maps deaths make the next one harder; their modules answer with the line that tells it. */
  mozunboss_onGetDeathHurtReduce: CoreEName.getNext<[]>(),
  mozunboss_returnDeathHurtReduce: CoreEName.getNext<[text: string]>(),
  kingsglory_onGetDeathHurtReduce: CoreEName.getNext<[]>(),
  kingsglory_returnDeathHurtReduce: CoreEName.getNext<[text: string]>(),
  freeRevivalsChange: CoreEName.getNext<[left: number]>(),
  rebornInTreeBoss: CoreEName.getNext<[]>(),
  actinfostring: named<[text: string]>('actinfostring'),
  /** Activities that many servers share, and their days. */
  kuafuActivityRankTime: named<[text: string]>('kuafuActivityRankTime'),
  /** Midnight: windows of activities close. */
  closedialog: named('closedialog'),
  /** Activities have begun or ended. */
  activity_init_end: named('activity_init_end'),
  /** Events of the day have begun or ended. */
  updateActNoticeView: named('updateActNoticeView'),
  /** The themed event has another kind or day. */
  cqwxacttypechange: named('cqwxacttypechange'),
  dayawardonline: named('dayawardonline'),
  /** The day's award of the privileges was taken, or a new one waits. */
  dayawardchange: named('dayawardchange'),
  onLimitedTimePackage: named<[text: string]>('onLimitedTimePackage'),
  onRotaInfo: named<[value: number]>('onRotaInfo'),
  actinfoaction: named<[answer: ActionAnswer]>('actinfoaction'),
  acttimeopen: named<[text: string]>('acttimeopen'),
  conditionchanged_rein: named<[]>('conditionchanged-rein'),
  player_yuanbao_change: named<[knb: number]>('player_yuanbao_change'),
  player_tongbao_change: named<[shells: number]>('player_tongbao_change'),
  realmchange: named<[level: number]>('realm_change'),
  /** A role wears its own looks again after those of the faction's figure. */
  isfactionmode: CoreEName.getNext<[on: boolean, id: number]>(),
  /** The kill times of bosses have been refreshed. */
  bossTimeRefresh: CoreEName.getNext<[]>(),
  /** The server has told how far a task of collecting gear from bosses is. */
  updateInterLectEquipAchiTask: CoreEName.getNext(),
  commonConditionChange: CoreEName.getNext<[kind: number]>(),
  /** The totals of all functions, and the function whose total was just put in. */
  ATTRIBUTEMAP: CoreEName.getNext<[members: Record<number, BaseAttribute>, funID: number]>(),
  gmLevChange: CoreEName.getNext<[level: number]>(),
  kerunInfo: CoreEName.getNext<[beasts: Record<number, BeastInfo>]>(),
  kerunPower: CoreEName.getNext<[power: number]>(),
  kerunPellet: CoreEName.getNext<[eaten: number]>(),
  updateCommonTitle: CoreEName.getNext<[titles: Record<number, { star: number }>]>(),
  hxupdainfo: CoreEName.getNext<[looks: Record<number, OwnedLook>]>(),
  /** The own role wants to mount (8) or dismount (9). */
  OnRideAction: CoreEName.getNext<[act: number]>(),
  /** The power of all owned looks: mounts, weapons, wings, clothes. */
  huaxinattr: CoreEName.getNext<[powers: readonly number[]]>(),
  /** Another feature asks for the looks anew, raises one, wears one, or puts the ordinary ones back on. */
  toquery_hxupdainfo: CoreEName.getNext<[]>(),
  WaiGuanUpdate: CoreEName.getNext<[grades: LookGrade[]]>(),
  /** Asks for the next level of a divine kind. */
  waiguanUpLevel: CoreEName.getNext<[kind: number]>(),
  waiguanUpStar: CoreEName.getNext<[skin: number]>(),
  waiguanHuanHua: CoreEName.getNext<[skin: number]>(),
  waiguanunrealinfo: CoreEName.getNext<[skin: number]>(),
  hxInitPlay3D: CoreEName.getNext<[]>(),
  touxianInfo: CoreEName.getNext<[info: { degree: number } | undefined]>(),
  yuanshenInfo: CoreEName.getNext<[spirits: Record<number, { degree: number }>]>(),
  dragonRingInfo: CoreEName.getNext<[rings: Record<number, { star: number; castLev: number }>]>(),
  realmbossmaxmap: CoreEName.getNext<[layer: number]>(),
  comrealmbossmaxmap: CoreEName.getNext<[layer: number]>(),
  affifactbossmaxmap: CoreEName.getNext<[layer: number]>(),
  comaffifactbossmaxmap: CoreEName.getNext<[layer: number]>(),
  /** The next map change is the daily task's own. */
  isvlfly: CoreEName.getNext<[on: boolean]>(),
  /** The main screen's icons have been folded away (false) or back. */
  hideMapInfoView: CoreEName.getNext<[visible: boolean]>(),
  /** A double click has ended an auto-run. */
  autorunbreak: CoreEName.getNext(),
  /** False: the daily kill task no longer runs by itself. */
  chessboard_autotask: CoreEName.getNext<[on: boolean]>(),
  openShengjieChallengeBoss: CoreEName.getNext(),
  tarnholtonGetMyCamp: CoreEName.getNext<[camp: number]>(),
  campWarfareGetMyCamp: CoreEName.getNext<[camp: number]>(),
  campWarfareGetMyArea: CoreEName.getNext<[area: number]>(),
  yuanbaobossArea: CoreEName.getNext<[area: number]>(),
  bossQuadArea: CoreEName.getNext<[area: number]>(),
  limitChallengeArea: CoreEName.getNext<[area: number]>(),
  huangchengarea: CoreEName.getNext<[area: number]>(),
  campWarfareState: CoreEName.getNext<[state: number]>(),
  mozunbossxianmengfirstid: CoreEName.getNext<[guildId: number]>(),
  /** The role stands in a gate between the lands of the guilds. */
  totransfermap: CoreEName.getNext<[column: number, row: number]>(),
  tocommonfactionid: CoreEName.getNext<[playerId: number]>(),
  /** The territory's monster and flag where they are the own guild's, else 0. */
  tocommonteambossinfo: CoreEName.getNext<[statue: number | undefined, bind: number | undefined]>(),
  /** The suit that the arena for three lends. */
  crossserver3v3_equipsuit: CoreEName.getNext<[suit: number]>(),
  singleCrossBattleTodayJoin: CoreEName.getNext<[joins: number]>(),
  setBossRefreshTime: CoreEName.getNext<[bossId: number, time: number]>(),
  commonbubblestatuschange: CoreEName.getNext(),
  /** Unread private lines have come or gone. */
  chatTipsCountChange: CoreEName.getNext<[count: number]>(),
  /** The way to the next realm has opened or been gone. */
  realmdujiebubble: CoreEName.getNext(),
  /** There are hints how to grow, or none any more. */
  showmainupbtn: CoreEName.getNext<[on: boolean]>(),
  /** Phones: something waits in the drawer with all functions, or no longer. */
  mobileFunViewRedDot: CoreEName.getNext(),
  /** Phones: the same for the pack. */
  mobilePackageRedDot: CoreEName.getNext(),
  /** The button that hints stand beside has been placed. */
  hintDialogPositionChange: CoreEName.getNext(),
  /** At the top level: what the player's experience reads like now. */
  jingYanTipChange: CoreEName.getNext<[text: string]>(),
  /** So many pieces wait to be resolved that the player is told. */
  equipResolveWarning: CoreEName.getNext<[on: boolean]>(),
  /** A check what can be resolved or composed has ended. */
  evolveredpoint: CoreEName.getNext(),
  /** The realm task views redraw. */
  moxiuwarning: CoreEName.getNext(),
  openFunDataChange: CoreEName.getNext<[isOfLogin?: boolean]>(),
  jinshenequipupstarchange: CoreEName.getNext(),
  /** The gear on the body is another. */
  basemainequipchange: CoreEName.getNext(),
  viplevchange: CoreEName.getNext(),
  legendbossprivilege1change: CoreEName.getNext(),
  ysBossPrivilegeChange: CoreEName.getNext(),
  /** One more privilege was activated. */
  onValdPrivilegeChange: CoreEName.getNext<[]>(),
  /** A privilege of the holy beasts' temple has become active. */
  shengshouTQchange: CoreEName.getNext<[privilege: number]>(),
  /** Mobile: the main screen is bare (false) or whole again. */
  onSwitchCompactMode: CoreEName.getNext<[isWhole: boolean]>(),
  // A tie to another player is wished, by chat, menus and lists.
  friendsAdd: named<[id: number, name?: string]>('friendsAdd'),
  friendsAddheimingdan: named<[id: number]>('friendsAddheimingdan'),
  friendsRemove: named<[id: number]>('friendsRemove'),
  /** What is known of a related player has changed. */
  friendsUpdate: named<[id: number]>('friendsUpdate'),
  /** The friends have changed; with the blacklist when it was that. */
  friendsChange: named<[friends: object, blacklist?: object]>('friendsChange'),
  /** Somebody stands in another list now. */
  friendsTabUpdate: named<[]>('friendsTabUpdate'),
  /** A private line did not reach its reader. */
  chatUserOffline: named<[name: string, text: string]>('chatUserOffline'),
  chatInsertDirecteString: named<[text: string]>('chatInsertDirecteString'),
  /** Puts a link into the chat's input. */
  chatInsertTag: named<[kind: string, id: number, name: string, text?: string, number?: number, prefix?: string]>('chatInsertTag'),
  /** Opens a private chat. */
  evt_msg_chat: named<[partner: ChatPartner]>('evt_msg_chat'),
  /** Asks for `chatTipsCountChange`. */
  toGetChatTipsCount: CoreEName.getNext(),
  /** There is a new line in a private talk; the talk was taken off. */
  privateLine: CoreEName.getNext<[partner: number]>(),
  privateTalkGone: CoreEName.getNext<[partner: number]>(),
  onExitXianMeng: CoreEName.getNext(),
  /** The player has joined a guild or left it, or its name has changed. */
  XianMengName: CoreEName.getNext(),
  /** Asks the guild for its members. */
  queryxianmengmember: CoreEName.getNext(),
  /** Other members of the guild call for help, or the player may help more often. */
  helpChanged: CoreEName.getNext(),
  /** The player goes to win back what was robbed of another's carriage. */
  westernHelpDelete: CoreEName.getNext<[idKey: number]>(),
  /** Invites a friend to the player's troop. */
  friendsTeam: CoreEName.getNext<[id: number]>(),
  // Links of the chat that features follow.
  shanhaigodchange: CoreEName.getNext<[hub: number]>(),
  teamupClickLink: CoreEName.getNext<[troop: number]>(),
  tojoinhelp: CoreEName.getNext<[captain: number, map: number]>(),
  legendarylordlink: CoreEName.getNext<[value: number]>(),
  /** Opens the window of the great wilderness. */
  opendahuangboss: CoreEName.getNext(),
  otherPlayerInfo: named<[info: OtherBaseInfoAction]>('otherPlayerInfo'),
  /** Another player's worn gear is there. */
  otherPlayerEquip: named('otherPlayerEquip'),
  dailyRecharge: CoreEName.getNext(),
  dabaobi_onFirstRecharge: CoreEName.getNext(),
  /** The second page of the skill dialog; it has a tab while somebody keeps it. */
  toopenxinfaview: CoreEName.getNext<[scene: unknown]>(),
  toshowxinfaview: CoreEName.getNext<[page: Sprite]>(),
  /** Which skills can be learned or raised was looked at anew. */
  skillsChecked: CoreEName.getNext<[]>(),
  heavenPowerGift_timeChange: CoreEName.getNext<[isOpen: boolean]>(),
  /** The privilege cards' window asks for the auto-fight helper's page, and gets it. */
  openhelperview: CoreEName.getNext<[scene: unknown]>(),
  showhelperview: CoreEName.getNext<[page: Sprite]>(),
  vipCardInfoChange: CoreEName.getNext(),
  monthandseasoncardinfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  monthzuanshigiftwarng: CoreEName.getNext(),
  platformAction: CoreEName.getNext<[answer: ActionAnswer]>(),
  playerbloodupdate: CoreEName.getNext(),
  playerprofessionupdate: CoreEName.getNext<[profession: number]>(),
  onReincarnationLevUp: CoreEName.getNext(),
  /** Something was made by a recipe. */
  onSynthsis: CoreEName.getNext<[recipe: number, itemType: number, count: number]>(),
  // Answers of the game server.
  onqueryprivilegeinfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  onquerydaodaotodaydrop: CoreEName.getNext<[answer: ActionAnswer]>(),
  expitemusenum: CoreEName.getNext<[answer: ActionAnswer]>(),
  specialelixirmsginfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  limitboxmsginfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  meirishouchongmsginfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  onQueryChanceBuy: CoreEName.getNext<[answer: ActionAnswer]>(),
  expFlashBuy_onQuery: CoreEName.getNext<[answer: ActionAnswer]>(),
  cutequeryinfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  /** A wheel of the beast king stops at a cell, from 1. */
  beastKingturn: CoreEName.getNext<[wheel: number, cell: number]>(),
  /** The server has told where an activity's wheel stops, while its page is open. */
  wheelStops: CoreEName.getNext<[activity: number]>(),
  beastKingInfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  springBZ: CoreEName.getNext<[answer: ActionAnswer]>(),
  onPyramidQuery: CoreEName.getNext<[answer: ActionAnswer]>(),
  actionIdleUserToBusy: CoreEName.getNext<[answer: ActionAnswer]>(),
  promoteTargetInfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  sevenDayGiftTarget_onQuery: CoreEName.getNext<[answer: ActionAnswer]>(),
  sevenDayGiftTask_onQuery: CoreEName.getNext<[answer: ActionAnswer]>(),
  onQuerySevenDayLuxGift: CoreEName.getNext<[answer: ActionAnswer]>(),
  timeLimitTarget_onQuery: CoreEName.getNext<[answer: ActionAnswer]>(),
  onJuBaoDingActMsg: CoreEName.getNext<[answer: ActionAnswer]>(),
  onExpBottleQuery: CoreEName.getNext<[answer: ActionAnswer]>(),
  onbountyboxmsginfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  valdbottleact: CoreEName.getNext<[answer: ActionAnswer]>(),
  smallhelperinfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  onDaHuangKillTask: CoreEName.getNext<[answer: ActionAnswer]>(),
  mijuaninfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  vlqueryinfo: CoreEName.getNext<[answer: ActionAnswer]>(),
  reingift: CoreEName.getNext<[answer: ActionAnswer]>(),
  XianMengBox: CoreEName.getNext<[answer: ActionAnswer]>(),
  XianMengSgin: CoreEName.getNext<[answer: ActionAnswer]>(),
  mixPhone: CoreEName.getNext<[answer: ActionAnswer]>(),
  mixPhoneBind: CoreEName.getNext<[answer: ActionAnswer]>(),
  sanduangiftaward: CoreEName.getNext<[answer: ActionAnswer]>(),
  weiduanaward: CoreEName.getNext<[answer: ActionAnswer]>(),
  oviqvipaction: CoreEName.getNext<[answer: ActionAnswer]>(),
  /** Pack cells were bought, here or elsewhere. */
  showPackageBuyBtn: CoreEName.getNext(),
  /** What the pack's cells say of themselves may have changed. */
  refreshPack: CoreEName.getNext(),
  /** The storage holds something else: the item that came, changed or left. */
  storageChange: CoreEName.getNext<[item: Item]>(),
  equipbubblechange: CoreEName.getNext(),
  specialelixirchange: CoreEName.getNext(),
  fabaospecialelixirchange: CoreEName.getNext(),
  isHistoryLingYuChange: CoreEName.getNext(),
  /** The world level's bonus on experience. */
  wordexpchange: CoreEName.getNext(),
  /** An item has left the player's stores; nothing when it lay in none. */
  recycleItem: CoreEName.getNext<[item: Item | undefined]>(),
  dragonrecycleItem: CoreEName.getNext<[item: Item | undefined]>(),
  /** A round of picking up is over. */
  pickItemEnd: CoreEName.getNext(),
  yuanbaomoney_pickUp: CoreEName.getNext<[itemType: number]>(),
  onBuyPackageQuery: CoreEName.getNext<[answer: ActionAnswer]>(),
  promotemsgstring: CoreEName.getNext<[text: string]>(),
  STRING_TYPE_IDLEUSER: CoreEName.getNext<[text: string]>(),
  onJuBaoDingStrMsg: CoreEName.getNext<[text: string]>(),
  specialelixirstrinfo: CoreEName.getNext<[text: string]>(),
  onbountyboxstrinfo: CoreEName.getNext<[text: string]>(),
  firstkillbossstring: CoreEName.getNext<[text: string]>(),
  XianMengBoxString: CoreEName.getNext<[text: string]>(),
  rechargeGiftLc_onStr: CoreEName.getNext<[text: string]>(),
  firstjinshenAct_onOpen: CoreEName.getNext<[text: string]>(),
  vlxunbaoquerystr: CoreEName.getNext<[text: string]>(),
  divinityactbuymsginfo: CoreEName.getNext<[text: string]>(),
  fengshenroad_msgback: CoreEName.getNext<[text: string]>(),
  valdbottlestr: CoreEName.getNext<[text: string]>(),
  onRankFamedData: CoreEName.getNext<[text: string]>(),
  playeripinfo: CoreEName.getNext<[text: string]>(),
  isHistoryLingYuQuery: CoreEName.getNext<[text: string]>(),
  jinShen_sysclient: CoreEName.getNext<[text: string]>(),
  realmEquip_sysclient: CoreEName.getNext<[text: string]>(),
  /** A spirit beast of the pack is used. */
  useLingShouEquip: CoreEName.getNext<[beast: Item]>(),
  fengShenEquip_queryModel: CoreEName.getNext<[text: string]>(),
  fengShenEquip_queryActive: CoreEName.getNext<[text: string]>(),
  swordarmorboss_systemClient: CoreEName.getNext<[text: string]>(),
  resolveset: CoreEName.getNext<[text: string]>(),
  resolvecbset: CoreEName.getNext<[text: string]>(),
  autoshengshoudian_sysclient: CoreEName.getNext<[text: string]>(),
  ybredpacket_sysclient: CoreEName.getNext<[text: string]>(),
  tongTianTaiTeam: CoreEName.getNext<[text: string]>(),
  onbloodluckylistquan: CoreEName.getNext<[list: LuckyListAction]>(),
  onbloodluckylistme: CoreEName.getNext<[list: LuckyListAction]>(),
  onmozundivinationlucky: CoreEName.getNext<[list: LuckyListAction]>(),
  /** Whether something waits in the event of the boss red packets. */
  bossredpacketactbubble: CoreEName.getNext<[waits: boolean]>(),
  ybredpacketluckyinfo: CoreEName.getNext<[list: LuckyListAction]>(),
  StableProfitlucky: CoreEName.getNext<[list: LuckyListAction]>(),
  bwsunbaoluckiself: CoreEName.getNext<[list: LuckyListAction]>(),
  bwsunbaoluckall: CoreEName.getNext<[list: LuckyListAction]>(),
  onvlxunbaoluckylistme: CoreEName.getNext<[list: LuckyListAction]>(),
  onvlxunbaoluckylistquan: CoreEName.getNext<[list: LuckyListAction]>(),
  onshengshouxianshiluckylistquan: CoreEName.getNext<[list: LuckyListAction]>(),
  onshengshouxianshiluckylistme: CoreEName.getNext<[list: LuckyListAction]>(),
  mergexunbaoluckiself: CoreEName.getNext<[list: LuckyListAction]>(),
  mergexunbaoluckall: CoreEName.getNext<[list: LuckyListAction]>(),
  prayerAltarFLyFinish: CoreEName.getNext<[type: number]>(),
  prayerAltarLuckSelf: CoreEName.getNext<[list: LuckyListAction]>(),
  prayerAltarLuckAll: CoreEName.getNext<[list: LuckyListAction]>(),
  divinityactxunbaoluckiself: CoreEName.getNext<[list: LuckyListAction]>(),
  divinityactxunbaoluckall: CoreEName.getNext<[list: LuckyListAction]>(),
  treeplantdayluckme: CoreEName.getNext<[list: LuckyListAction]>(),
  treeplantdayluckall: CoreEName.getNext<[list: LuckyListAction]>(),
  ShanHaiZhiYueTurn1luckme: CoreEName.getNext<[list: LuckyListAction]>(),
  ShanHaiZhiYueTurn1luckall: CoreEName.getNext<[list: LuckyListAction]>(),
  ShanHaiZhiYueTurn2luckme: CoreEName.getNext<[list: LuckyListAction]>(),
  ShanHaiZhiYueTurn2luckall: CoreEName.getNext<[list: LuckyListAction]>(),
  lszlLuckSelf: CoreEName.getNext<[list: LuckyListAction]>(),
  lszlLuckAll: CoreEName.getNext<[list: LuckyListAction]>(),
  maydayLuckAll: CoreEName.getNext<[list: LuckyListAction]>(),
  realmfinshonecondition: named('realmfinshonecondition'),
  /** The treasure hunt has brought prizes. */
  xunBaoDrawn: CoreEName.getNext<[drawn: readonly Drawn[]]>(),
  // The stores of the hunts: a prize lies there, or no longer.
  onXunBaoItem: CoreEName.getNext<[item: ItemInfo]>(),
  outXunBaoItem: CoreEName.getNext<[itemId: number]>(),
  onqueryholybeastxunbaopacket: CoreEName.getNext<[item: ItemInfo]>(),
  outholybeastxunbaopackageitem: CoreEName.getNext<[itemId: number]>(),
  onqueryvlxunbaopacket: CoreEName.getNext<[item: ItemInfo]>(),
  outvlxunbaopackageitem: CoreEName.getNext<[itemId: number]>(),
  onqueryshengshouxianshipacket: CoreEName.getNext<[item: ItemInfo]>(),
  outshengshouxianshipackageitem: CoreEName.getNext<[itemId: number]>(),
  onquermergexunbaopacket: CoreEName.getNext<[item: ItemInfo]>(),
  outmergexunbaopackageitem: CoreEName.getNext<[itemId: number]>(),
  onLszlPackageItem: CoreEName.getNext<[item: ItemInfo]>(),
  outLszlPackageItem: CoreEName.getNext<[itemId: number]>(),
  trialhall_quickfight: CoreEName.getNext<[type: number, value: number, sweeps: number]>(),
  duplicateSweep: CoreEName.getNext<[type: number, value: number, sweeps: number]>(),
  guplicatquery: CoreEName.getNext<[type: number, progress: number]>(),
  shengjieChallenge_OnFightTimesQuery: CoreEName.getNext<[typeAndTimes: [type: number, times: number]]>(),
  welfareboss: CoreEName.getNext<[award: number, item: number]>(),
  shengjieChallenge_refreshHighYieldToken: CoreEName.getNext<[tokens: boolean[]]>(),
  shengjieChallenge_BuyPrize: CoreEName.getNext<[result: number]>(),
  shengjieChallenge_SpecialData: CoreEName.getNext<[value: number]>(),
  tongTianTaiBossInfo: CoreEName.getNext<[life: number]>(),
  totalawardinfo: CoreEName.getNext<[text: string]>(),
  onTeamUpInfo: CoreEName.getNext<[body: XByteArray]>(),
  /** The team for a dungeon is there or has changed; it has ended; invitations to one have come or gone. */
  onTeamCreatChange: CoreEName.getNext<[team: TeamUpInfo]>(),
  onDissMissTeam: CoreEName.getNext(),
  onInviteMemberTeam: CoreEName.getNext(),
  toqueryrealmboss: CoreEName.getNext<[]>(),
  totalRechargeChange: CoreEName.getNext<[]>(),
  totalRechargeChange_only: CoreEName.getNext<[]>(),
  queryoldmoney: CoreEName.getNext<[]>(),
  supervip: CoreEName.getNext<[highest: number, total: number, month: number, value: number]>(),
  bossTimesInfo: CoreEName.getNext<[sort: number, used: number, bought: number]>(),
  onQueryVersionNotice: CoreEName.getNext<[claimed: number]>(),
  // Activities that were told anew: pages and icons of other features show them.
  putijuexingicontime: CoreEName.getNext<[endTimeMs: number]>(),
  refreshcar: CoreEName.getNext<[]>(),
  refreshShengShouActEntrance: CoreEName.getNext<[]>(),
  ValdPrivilegeWarningChange: CoreEName.getNext<[]>(),
  refreshTZview: CoreEName.getNext<[]>(),
  zmkhviewrefreshView: CoreEName.getNext<[]>(),
  beastKingTarget: CoreEName.getNext<[values: string[]]>(),
  fightbossOpenServerDay: CoreEName.getNext<[day: number]>(),
  raredigbegin: CoreEName.getNext<[value: number]>(),
  onQueryJyCount: CoreEName.getNext<[value: number, left: number]>(),
  bosskillnum: CoreEName.getNext<[first: number, second: number]>(),
  /** A new day: who hunts bosses begins anew. */
  closeBossHall: CoreEName.getNext(),
  noticeFlashBoss: CoreEName.getNext<[body: XByteArray]>(),
  yuanshennum: CoreEName.getNext<[values: number[]]>(),
  onQueryRefreshBoss: CoreEName.getNext<[chances: number]>(),
  swordbosspilao: CoreEName.getNext<[fatigue: number]>(),
  abilitiesboss_rankInfo: CoreEName.getNext<[name: string, score: number, rank: number, playerId: number, index: number]>(),
  onBigDrop: CoreEName.getNext<[body: XByteArray]>(),
  onQueryBossNum: CoreEName.getNext<[count: BossNumbers]>(),
  fourseasonquery: CoreEName.getNext<[sort: number, used: number, bought: number, text: string]>(),
  queryGodEquipActivation: CoreEName.getNext<[byType: Record<number, ComboFlag>]>(),
  godEquipActivationInfo: CoreEName.getNext<[info: privilegeInfo]>(),
  updateGodEquipActivation: CoreEName.getNext<[entry: ComboFlag]>(),
  valdtequaninfo: CoreEName.getNext<[comboType: number, flag: number, slot: number]>(),
  valdYbnum: CoreEName.getNext<[a: number, c: number, b: number]>(),
  queryGodEquipAttr: CoreEName.getNext<[byType: Record<number, ComboDays>]>(),
  updateTypeGodEquipAttr: CoreEName.getNext<[entry: ComboDays]>(),
  TAOZHUANGYUANBAO: CoreEName.getNext<[value: number]>(),
  /** Skills of holy beasts' gear, and pills that the gear of other lines has taken. */
  onqueryholybeastequipskill: CoreEName.getNext<[answer: ForgeAction]>(),
  onupholybeastequipskill: CoreEName.getNext<[answer: ForgeAction]>(),
  onQueryFengShenEquipPill: CoreEName.getNext<[counts: number[]]>(),
  onQueryminikerunEquipPill: CoreEName.getNext<[counts: number[]]>(),
  onReincarnationXiuWei: CoreEName.getNext(),
  /** The role has died: how and when it comes back. */
  showReborn: CoreEName.getNext<[info: DeathInfo]>(),
  showRebornView: CoreEName.getNext<[info: DeathInfo]>(),
  vipInfoChange: CoreEName.getNext(),
  /** More cells: 1 in the pack, 2 in the storage. */
  packageCountChange: CoreEName.getNext<[kind: number]>(),
  /** Just before an opening handler runs. */
  funid: CoreEName.getNext<[functionId: number]>(),
  /** Growth hint of a function. */
  updateHintInfo: CoreEName.getNext<[functionId: number, on: boolean, page?: number, open?: (() => void) | null]>(),
  /** The list of all hints has been opened. */
  hintInfoChange: CoreEName.getNext(),
  /** The hints ask whether the first recharge's gift has been taken; the answer follows. */
  shouChongHaoLiQueryFinish: CoreEName.getNext(),
  shouChongHaoLiFinish: CoreEName.getNext<[isFinished: boolean]>(),
  /** All gifts of the patrons have been bought. */
  qmzzallgiftisbuy: CoreEName.getNext(),
  /** Opens the buy dialog for a cell's record. */
  weekcard_iconBeenClicked: CoreEName.getNext(),
  openshopbuy: CoreEName.getNext<[record: unknown]>(),
  /** Places of a ranking have come, and how many are taken; the player's own place, 0 for none. */
  rank_info: named<[type: number, records: readonly RankRecord[], total: number]>('rank_info'),
  rank_myself: named<[type: number, place: number, score: number]>('rank_myself'),
  /** All purchases of the day have come, by goods id. */
  shopitembuyinfo: CoreEName.getNext<[bought: Readonly<Record<number, number>>]>(),
  /** A bought count changed. */
  refreshshopbuy: CoreEName.getNext<[goodsId: number]>(),
  /** Stops the auto-fight helper. */
  closehelper: CoreEName.getNext(),
  /** The assistant waits in vain: which other field boss is there? */
  askwildbossinfo: CoreEName.getNext<[]>(),
  /** It was switched on or off. */
  helperstatechange: CoreEName.getNext<[]>(),
  bossNumRefresh: CoreEName.getNext(),
  flyBossMap: CoreEName.getNext<[mapId: number, position: unknown]>(),
  /** A rule dialog was hidden. */
  commonrulediatag: CoreEName.getNext(),
  /** The function that opens next, and the one whose award the tasks tell of; nothing when there is none. */
  sendFunOpenInfo: CoreEName.getNext<[entry: { id: number; disid?: number } | undefined]>(),
  sendMainTaskFunOpenInfo: CoreEName.getNext<[entry: { id: number; disid?: number } | undefined]>(),
  /** Another avatar or frame. */
  profileHeadChange: CoreEName.getNext(),
  /** A buff of the role that is no status has come or gone. */
  buffChangeMobile: CoreEName.getNext(),
  /** Opens the choice of PK modes from elsewhere. */
  otherPageOpenMode: CoreEName.getNext(),
  /** Something waits in the direct recharge. */
  onRechargeDirectBubbleChange: CoreEName.getNext<[on: boolean]>(),
  /** The shop that one got the game from wants to be told how good it is. */
  voteAppBubble: CoreEName.getNext<[on: boolean]>(),
  /** The rows beside the role's and the target's statuses have another size. */
  updateTargetView: named<[]>('updateTargetView'),
  /** An offer helps against a monster's status: the first recharge's, or another. */
  onShowHaoLiBuffTip: CoreEName.getNext<[isFirst: boolean, buffId: number]>(),
  /** A demon soul has been won: nobody needs to be reminded of it. */
  demonsoulopen: CoreEName.getNext(),
  /** Closes the confirm box. */
  onCloseMessageboxdlg: CoreEName.getNext(),
  closeBatchBuyDialog: CoreEName.getNext(),
  /** One of two prices was paid: the question about them closes. */
  close_gmprivilegeremind: named<[]>('close_gmprivilegeremind'),
};

/** All notifications that cross features. What a feature has declared answers its own name. */
export const ModuleEvent = Object.setPrototypeOf(shared, ownNames) as typeof shared & Readonly<FeatureEvents>;
