import { CommonLogic } from './data/CommonLogic';
import { ItemLogic } from './items/ItemLogic';
import { CreatRoleBridge } from './main/CreatRoleBridge';
import { ErrorLogic } from './main/ErrorLogic';
import { MainLogic } from './main/MainLogic';
import { ProgressLogic } from './main/ProgressLogic';
import { CrossServerLogic } from './net/CrossServerLogic';
import { seam } from './seam';
import type * as Seams from './seams';

// One line per domain: its member of `Logics` and its class. Sorted by hand only loosely; order has no meaning.
export const logicList = {
  commonLogic: CommonLogic,
  itemLogic: ItemLogic,
  mapLogic: seam<Seams.MapLogic>('mapLogic', { isDuplicate: false }, { mapId: 0, lastMapId: 0 }),
  walkLogic: seam<Seams.WalkLogic>('walkLogic'),
  messageLogic: seam<Seams.MessageLogic>('messageLogic', {}, { platform: 0 }),
  bossLogic: seam<Seams.BossLogic>('bossLogic', { getBossFightbPower: 0 }),
  changeBodyLogic: seam<Seams.ChangeBodyLogic>('changeBodyLogic', { hasyuanshenBuff: -1 }),
  playerLogic: seam<Seams.PlayerLogic>('playerLogic'),
  rechargeLogic: seam<Seams.RechargeLogic>('rechargeLogic', {}, { dailyRecharge2: 0 }),
  partLogic: seam<Seams.PartLogic>('partLogic'),
  gEquipActLogic: seam<Seams.GEquipActLogic>('gEquipActLogic', { getTypeActLev: 0, getActLev: 0 }, { getPositionType: {}, activationInfoAttr: {} }),
  forgeLogic: seam<Seams.ForgeLogic>('forgeLogic', {}, { forgeBless: undefined }),
  statusLogic: seam<Seams.StatusLogic>('statusLogic'),
  mainScreenLogic: seam<Seams.MainScreenLogic>('mainScreenLogic'),
  profileLogic: seam<Seams.ProfileLogic>('profileLogic', {}, { otherPlayerBaseInfo: {} }),
  storyLogic: seam<Seams.StoryLogic>('storyLogic', {}, { player: undefined }),
  systemSetLogic: seam<Seams.SystemSetLogic>('systemSetLogic', {}, { needFightSound: true, needGameSound: true }),
  distributeLogic: seam<Seams.DistributeLogic>('distributeLogic', { isFunctionOpen: true }),
  taskLogic: seam<Seams.TaskLogic>('taskLogic', {}, { getAutoTask: { autoTalk() {} } }),
  daBaoBiLogic: seam<Seams.DaBaoBiLogic>('daBaoBiLogic', {}, { curQuota: 0 }),
  vipCardLogic: seam<Seams.VipCardLogic>('vipCardLogic', {}, { rmbRecharge: 0 }),
  crossServerLogic: CrossServerLogic,
  magicLogic: seam<Seams.MagicLogic>('magicLogic'),
  effectFont: seam<Seams.EffectFont>('effectFont'),
  effectFontHanHua: seam<Seams.EffectFontHanHua>('effectFontHanHua'),
  mainLogic: MainLogic,
  creatRoleLogic: CreatRoleBridge,
  confirmLogic: seam<Seams.ConfirmLogic>('confirmLogic'),
  skillLogic: seam<Seams.SkillLogic>('skillLogic'),
  changeNameLogic: seam<Seams.ChangeNameLogic>('changeNameLogic'),
  vipLogic: seam<Seams.VipLogic>('vipLogic'),
  gemLogic: seam<Seams.GemLogic>('gemLogic'),
  npcLogic: seam<Seams.NpcLogic>('npcLogic'),
  rideLogic: seam<Seams.RideLogic>('rideLogic'),
  wingLogic: seam<Seams.SkinLineLogic>('wingLogic'),
  fashionLogic: seam<Seams.SkinLineLogic>('fashionLogic'),
  godArmsLogic: seam<Seams.SkinLineLogic>('godArmsLogic'),
  haloLogic: seam<Seams.SkinLineLogic>('haloLogic'),
  godAnimalLogic: seam<Seams.SkinLineLogic>('godAnimalLogic'),
  hxLuosanLogic: seam<Seams.SkinLineLogic>('hxLuosanLogic'),
  flyswordsoulLogic: seam<Seams.FlyswordsoulLogic>('flyswordsoulLogic'),
  flyswordvillaLogic: seam<Seams.FlyswordvillaLogic>('flyswordvillaLogic'),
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
  progressLogic: ProgressLogic,
  errorLogic: ErrorLogic,
  autoFightLogic: seam<Seams.AutoFightLogic>('autoFightLogic'),
};
