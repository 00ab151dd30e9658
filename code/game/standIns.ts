import { Logics } from './Logics';
import { seam } from './seam';
import type * as Seams from './seams';

// Stands where a later part of the game will. Building one needs no change here: its line in `logicList` takes over.
export const standIns = {
  bossLogic: seam<Seams.BossLogic>('bossLogic', { getBossFightbPower: 0 }),
  changeBodyLogic: seam<Seams.ChangeBodyLogic>('changeBodyLogic', { hasyuanshenBuff: -1 }),
  systemSetLogic: seam<Seams.SystemSetLogic>('systemSetLogic', {}, {
    needFightSound: true, needGameSound: true, isHangUp: false, needShowSkillEff: false, showFriendsMess: false, showFriendsLev: 50,
    hideFriendsMess: (isOn) => void (Logics.systemSetLogic.showFriendsMess = isOn), hideFriendsLev: (level) => void (Logics.systemSetLogic.showFriendsLev = level),
  }),
  taskLogic: seam<Seams.TaskLogic>('taskLogic', { isTaskFinished: false }, { getAutoTask: { autoTalk() {}, currentStepNPCID: -1, execTaskID: 0 }, isShowTimerbar: false }),
  hookLogic: seam<Seams.HookLogic>('hookLogic', { checkMapItem: true }, { hookSet: { helper: [], pickInFullScreen: false, autoExtraction: 0, selectedResolve: 0 }, pickRange: 30, hookRange: 20, SKILL_LIST: [[], [101, 104, 106, 107, 109]], SPECIALSKILLS: {} }),
  synthsisLogic: seam<Seams.SynthsisLogic>('synthsisLogic', { getCountBypos: 0, getCountByposInuplevTable: 0 }, { synNeeditem1Map: {} }),
  situationsLogic: seam<Seams.SituationsLogic>('situationsLogic', { checkSituationIsComplete: false }, { isInSituation: false }),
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
  autoFightLogic: seam<Seams.AutoFightLogic>('autoFightLogic', {}, { autoFighting: false, autoFighttarget: 0, autoFightPosition: null }),
  petBattleLogic: seam<Seams.PetBattleLogic>('petBattleLogic'),
  trovePaperLogic: seam<Seams.TrovePaperLogic>('trovePaperLogic', { isBox: false }),
  godAnimalBattleLogic: seam<Seams.GodAnimalBattleLogic>('godAnimalBattleLogic'),
  dpsLogic: seam<Seams.DpsLogic>('dpsLogic'),
};
