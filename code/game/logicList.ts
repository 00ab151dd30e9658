import { EffectLogic } from '#game/map/effects/EffectLogic';
import { SimulationLogic } from './actors/simulation/SimulationLogic';
import { CommonLogic } from './data/CommonLogic';
import { EffectFonts } from './floats/EffectFont';
import { Game } from './Game';
import { ItemLogic } from './items/ItemLogic';
import { CreatRoleBridge } from './main/CreatRoleBridge';
import { ErrorLogic } from './main/ErrorLogic';
import { MainLogic } from './main/MainLogic';
import { ProgressLogic } from './main/ProgressLogic';
import { DistributeLogic } from './mainscreen/DistributeLogic';
import { MainScreenLogic } from './mainscreen/MainScreenLogic';
import { MapLogic } from './map/MapLogic';
import { WalkLogic } from './map/WalkLogic';
import { WorldLogic } from './map/WorldLogic';
import { MessageLogic } from './message/MessageLogic';
import { CrossServerLogic } from './net/CrossServerLogic';
import { ChangeNameLogic } from './player/ChangeNameLogic';
import { DaBaoBiLogic } from './player/DaBaoBiLogic';
import { PlayerLogic } from './player/PlayerLogic';
import { RechargeLogic } from './player/RechargeLogic';
import { VipCardLogic } from './player/VipCardLogic';
import { VipLogic } from './player/VipLogic';
import { seam } from './seam';
import type * as Seams from './seams';
import { ConfirmLogic } from './settings/ConfirmLogic';
import { SysClientControlLogic } from './settings/SysClientControlLogic';
import { StatusLogic } from './status/StatusLogic';
import { StatusSimulatorLogic } from './status/StatusSimulatorLogic';
import { StoryLogic } from './story/StoryLogic';

// One line per domain: its member of `Logics` and its class. Sorted by hand only loosely; order has no meaning.
export const logicList = {
  commonLogic: CommonLogic,
  itemLogic: ItemLogic,
  mapLogic: MapLogic,
  walkLogic: WalkLogic,
  worldLogic: WorldLogic,
  messageLogic: MessageLogic,
  bossLogic: seam<Seams.BossLogic>('bossLogic', { getBossFightbPower: 0 }),
  changeBodyLogic: seam<Seams.ChangeBodyLogic>('changeBodyLogic', { hasyuanshenBuff: -1 }),
  playerLogic: PlayerLogic,
  rechargeLogic: RechargeLogic,
  partLogic: seam<Seams.PartLogic>('partLogic'),
  gEquipActLogic: seam<Seams.GEquipActLogic>('gEquipActLogic', { getTypeActLev: 0, getActLev: 0, checkIsUp: false }, { getPositionType: {}, activationInfoAttr: {}, getItemIdInfo: {} }),
  forgeLogic: seam<Seams.ForgeLogic>('forgeLogic', {}, { forgeBless: undefined }),
  statusLogic: StatusLogic,
  mainScreenLogic: MainScreenLogic,
  profileLogic: seam<Seams.ProfileLogic>('profileLogic', {}, { otherPlayerBaseInfo: {}, requestOtherPlayerInfo: (id) => Game.commander.otherAction.requestOtherPlayerInfo(1, id) }),
  storyLogic: StoryLogic,
  systemSetLogic: seam<Seams.SystemSetLogic>('systemSetLogic', {}, { needFightSound: true, needGameSound: true }),
  distributeLogic: DistributeLogic,
  taskLogic: seam<Seams.TaskLogic>('taskLogic', { isTaskFinished: false }, { getAutoTask: { autoTalk() {}, currentStepNPCID: -1, execTaskID: 0 }, isShowTimerbar: false }),
  daBaoBiLogic: DaBaoBiLogic,
  vipCardLogic: VipCardLogic,
  crossServerLogic: CrossServerLogic,
  targetLogic: seam<Seams.TargetLogic>('targetLogic'),
  hookLogic: seam<Seams.HookLogic>('hookLogic', {}, { hookSet: { helper: [], pickInFullScreen: false } }),
  statusSimulatorLogic: StatusSimulatorLogic,
  effectLogic: EffectLogic,
  synthsisLogic: seam<Seams.SynthsisLogic>('synthsisLogic', { getCountBypos: 0, getCountByposInuplevTable: 0 }),
  simulationLogic: SimulationLogic,
  situationsLogic: seam<Seams.SituationsLogic>('situationsLogic', { checkSituationIsComplete: false }, { isInSituation: false }),
  magicLogic: seam<Seams.MagicLogic>('magicLogic', { canMove: true }),
  effectFont: EffectFonts,
  effectFontHanHua: seam<Seams.EffectFontHanHua>('effectFontHanHua'),
  mainLogic: MainLogic,
  creatRoleLogic: CreatRoleBridge,
  confirmLogic: ConfirmLogic,
  skillLogic: seam<Seams.SkillLogic>('skillLogic', {}, { PROF_MAIGC: [], skillsLearned: {}, duplicateMakeOverSkill: {} }),
  changeNameLogic: ChangeNameLogic,
  vipLogic: VipLogic,
  gemLogic: seam<Seams.GemLogic>('gemLogic'),
  npcLogic: seam<Seams.NpcLogic>('npcLogic'),
  rideLogic: seam<Seams.RideLogic>('rideLogic'),
  wingLogic: seam<Seams.SkinLineLogic>('wingLogic'),
  fashionLogic: seam<Seams.SkinLineLogic>('fashionLogic'),
  godArmsLogic: seam<Seams.SkinLineLogic>('godArmsLogic'),
  haloLogic: seam<Seams.SkinLineLogic>('haloLogic'),
  godAnimalLogic: seam<Seams.SkinLineLogic>('godAnimalLogic', {}, { anmAttribute: undefined }),
  hxLuosanLogic: seam<Seams.SkinLineLogic>('hxLuosanLogic'),
  flyswordsoulLogic: seam<Seams.FlyswordsoulLogic>('flyswordsoulLogic'),
  flyswordvillaLogic: seam<Seams.FlyswordvillaLogic>('flyswordvillaLogic', {}, { flyswordvllaMap: [] }),
  flySwordUpLogic: seam<Seams.FlySwordUpLogic>('flySwordUpLogic'),
  fightBossLogic: seam<Seams.FightBossLogic>('fightBossLogic'),
  bossRewardLogic: seam<Seams.BossRewardLogic>('bossRewardLogic'),
  commonduplicateLogic: seam<Seams.CommonduplicateLogic>('commonduplicateLogic'),
  temporalmineLogic: seam<Seams.TemporalmineLogic>('temporalmineLogic'),
  zhuanshengbossLogic: seam<Seams.ZhuanshengbossLogic>('zhuanshengbossLogic'),
  worldbossLogic: seam<Seams.WorldbossLogic>('worldbossLogic'),
  rankLogic: seam<Seams.RankLogic>('rankLogic'),
  teamLogic: seam<Seams.TeamLogic>('teamLogic'),
  teamUpLogic: seam<Seams.TeamUpLogic>('teamUpLogic'),
  crosspackLogic: seam<Seams.CrosspackLogic>('crosspackLogic'),
  consumerGuideLogic: seam<Seams.ConsumerGuideLogic>('consumerGuideLogic'),
  autoFightLogic: seam<Seams.AutoFightLogic>('autoFightLogic', {}, { autoFighting: false }),
  battleLogic: seam<Seams.BattleLogic>('battleLogic'),
  fightersLogic: seam<Seams.FightersLogic>('fightersLogic', { checkFighter: false }),
  petBattleLogic: seam<Seams.PetBattleLogic>('petBattleLogic'),
  trovePaperLogic: seam<Seams.TrovePaperLogic>('trovePaperLogic', { isBox: false }),
  dropitemlogic: seam<Seams.DropItemLogic>('dropitemlogic'),
  buffLogic: seam<Seams.BuffLogic>('buffLogic'),
  errorLogic: ErrorLogic,
  progressLogic: ProgressLogic,
  sysClientControlLogic: SysClientControlLogic,
  chatLogic: seam<Seams.ChatLogic>('chatLogic', { getTtipsCount: 0 }),
  hintMiniLogic: seam<Seams.HintMiniLogic>('hintMiniLogic', {}, { hintViewIsPopup: false }),
  godAnimalBattleLogic: seam<Seams.GodAnimalBattleLogic>('godAnimalBattleLogic'),
  notifyLogic: seam<Seams.NotifyLogic>('notifyLogic', { getModelType: 1 }, { buyedNumMap: {} }),
};
