import { ActHallLogic } from './activity/ActHallLogic';
import { FunnyActLogic } from './activity/FunnyActLogic';
import { EffectLogic } from '#game/map/effects/EffectLogic';
import { SimulationLogic } from './actors/simulation/SimulationLogic';
import { ChatLogic } from './chat/ChatLogic';
import { CommonLogic } from './data/CommonLogic';
import { EffectFonts } from './floats/EffectFont';
import { BodyAwakening, RealmAwakening } from './items/Awakening';
import { ConsumerGuideLogic } from './items/ConsumerGuideLogic';
import { CrossSeverPackLogic } from './items/CrossSeverPackLogic';
import { DropItemLogic } from './items/DropItemLogic';
import { ExchangeLogic } from './items/ExchangeLogic';
import { FastUseLogic } from './items/FastUseLogic';
import { ForgeLogic } from './items/ForgeLogic';
import { ItemActionLogic } from './items/ItemActionLogic';
import { ItemInfoLogic } from './items/ItemInfoLogic';
import { ItemLogic } from './items/ItemLogic';
import { ItemStorageLogic } from './items/ItemStorageLogic';
import { PartLogic } from './items/PartLogic';
import { SynthsisLogic } from './items/SynthsisLogic';
import { CreatRoleBridge } from './main/CreatRoleBridge';
import { ErrorLogic } from './main/ErrorLogic';
import { MainLogic } from './main/MainLogic';
import { ProgressLogic } from './main/ProgressLogic';
import { AutoFightLogic } from './fight/AutoFightLogic';
import { BattleLogic } from './fight/BattleLogic';
import { BloodKRBattleLogic, GodAnimalBattleLogic, KerunBattleLogic } from './fight/CompanionBattleLogic';
import { DeathLogic } from './fight/DeathLogic';
import { DpsLogic } from './fight/DpsLogic';
import { FightersLogic } from './fight/FightersLogic';
import { HookLogic } from './fight/HookLogic';
import { MagicLogic } from './fight/MagicLogic';
import { MagicTypeLogic } from './fight/MagicTypeLogic';
import { EffectFontHanHua } from './fight/RisingText';
import { SkillLogic } from './fight/SkillLogic';
import { RideLogic } from './looks/RideLogic';
import { SkinLogic } from './looks/SkinLogic';
import { SummonLogic } from './fight/SummonLogic';
import { DistributeLogic } from './mainscreen/DistributeLogic';
import { MainScreenLogic } from './mainscreen/MainScreenLogic';
import { MapLogic } from './map/MapLogic';
import { WalkLogic } from './map/WalkLogic';
import { WorldLogic } from './map/WorldLogic';
import { MessageLogic } from './message/MessageLogic';
import { TeamLogic } from './team/TeamLogic';
import { TeamUpLogic } from './team/TeamUpLogic';
import { TurnplateLogic } from './activity/TurnplateLogic';
import { XunBaoLogic } from './draws/XunBaoLogic';
import { DotLogic } from './module/DotLogic';
import { FightBossLogic } from './boss/FightBossLogic';
import { CommonStepDuplicateLogic } from './dungeon/CommonStepDuplicateLogic';
import { CrossServerLogic } from './net/CrossServerLogic';
import { ChangeNameLogic } from './player/ChangeNameLogic';
import { DaBaoBiLogic } from './player/DaBaoBiLogic';
import { NewcomerLogic } from './player/NewcomerLogic';
import { PlayerLogic } from './player/PlayerLogic';
import { RechargeLogic } from './player/RechargeLogic';
import { VipCardLogic } from './player/VipCardLogic';
import { VipLogic } from './player/VipLogic';
import { BuffLogic } from './buff/BuffLogic';
import { ProfileLogic } from './player/ProfileLogic';
import { ChangeBodyLogic } from './looks/ChangeBodyLogic';
import { TargetLogic } from './target/TargetLogic';
import { HintMiniLogic } from './mainscreen/hints/HintMiniLogic';
import { NotifyLogic } from './remind/NotifyLogic';
import { ConfirmLogic } from './settings/ConfirmLogic';
import { SysClientControlLogic } from './settings/SysClientControlLogic';
import { SystemSetLogic } from './settings/SystemSetLogic';
import { RankLogic } from './rank/RankLogic';
import { ShopLogic } from './shop/ShopLogic';
import { StatusLogic } from './status/StatusLogic';
import { StatusSimulatorLogic } from './status/StatusSimulatorLogic';
import { StoryLogic } from './story/StoryLogic';
import { AutoTaskLogic } from './task/AutoTaskLogic';
import { DriverLogic } from './task/DriverLogic';
import { GuideLogic } from './task/GuideLogic';
import { NpcLogic } from './task/NpcLogic';
import { SituationsLogic } from './task/SituationsLogic';
import { TaskLogic } from './task/TaskLogic';

// One line per domain: its member of `Logics` and its class. Order has no meaning.
export const logicList = {
  commonLogic: CommonLogic,
  funnyActLogic: FunnyActLogic,
  actHallLogic: ActHallLogic,
  changeBodyLogic: ChangeBodyLogic,
  itemLogic: ItemLogic,
  itemInfoLogic: ItemInfoLogic,
  itemActionLogic: ItemActionLogic,
  itemStorageLogic: ItemStorageLogic,
  fastUseLogic: FastUseLogic,
  dropitemlogic: DropItemLogic,
  crosspackLogic: CrossSeverPackLogic,
  consumerGuideLogic: ConsumerGuideLogic,
  exchangeLogic: ExchangeLogic,
  partLogic: PartLogic,
  forgeLogic: ForgeLogic,
  synthsisLogic: SynthsisLogic,
  gEquipActLogic: BodyAwakening,
  reamlEquipActivationLogic: RealmAwakening,
  mapLogic: MapLogic,
  walkLogic: WalkLogic,
  worldLogic: WorldLogic,
  messageLogic: MessageLogic,
  chatLogic: ChatLogic,
  playerLogic: PlayerLogic,
  newcomerLogic: NewcomerLogic,
  rechargeLogic: RechargeLogic,
  statusLogic: StatusLogic,
  mainScreenLogic: MainScreenLogic,
  storyLogic: StoryLogic,
  distributeLogic: DistributeLogic,
  daBaoBiLogic: DaBaoBiLogic,
  vipCardLogic: VipCardLogic,
  crossServerLogic: CrossServerLogic,
  statusSimulatorLogic: StatusSimulatorLogic,
  effectLogic: EffectLogic,
  simulationLogic: SimulationLogic,
  effectFont: EffectFonts,
  mainLogic: MainLogic,
  creatRoleLogic: CreatRoleBridge,
  confirmLogic: ConfirmLogic,
  systemSetLogic: SystemSetLogic,
  changeNameLogic: ChangeNameLogic,
  vipLogic: VipLogic,
  errorLogic: ErrorLogic,
  progressLogic: ProgressLogic,
  sysClientControlLogic: SysClientControlLogic,
  skillLogic: SkillLogic,
  magicLogic: MagicLogic,
  magicTypeLogic: MagicTypeLogic,
  fightersLogic: FightersLogic,
  battleLogic: BattleLogic,
  deathLogic: DeathLogic,
  dpsLogic: DpsLogic,
  autoFightLogic: AutoFightLogic,
  commonduplicateLogic: CommonStepDuplicateLogic,
  fightBossLogic: FightBossLogic,
  hookLogic: HookLogic,
  godAnimalBattleLogic: GodAnimalBattleLogic,
  kerunBattleLogic: KerunBattleLogic,
  bloodKRBattleLogic: BloodKRBattleLogic,
  summonLogic: SummonLogic,
  effectFontHanHua: EffectFontHanHua,
  notifyLogic: NotifyLogic,
  hintMiniLogic: HintMiniLogic,
  targetLogic: TargetLogic,
  buffLogic: BuffLogic,
  profileLogic: ProfileLogic,
  shopLogic: ShopLogic,
  rankLogic: RankLogic,
  dotLogic: DotLogic,
  teamLogic: TeamLogic,
  teamUpLogic: TeamUpLogic,
  xunBaoLogic: XunBaoLogic,
  turnplateLogic: TurnplateLogic,
  taskLogic: TaskLogic,
  npcLogic: NpcLogic,
  autoTaskLogic: AutoTaskLogic,
  driverLogic: DriverLogic,
  situationsLogic: SituationsLogic,
  guideLogic: GuideLogic,
  rideLogic: RideLogic,
  skinLogic: SkinLogic,
};
