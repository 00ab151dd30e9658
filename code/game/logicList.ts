import { CommonLogic } from './data/CommonLogic';
import { ItemLogic } from './items/ItemLogic';
import { seam } from './seam';
import type { DaBaoBiLogic, DistributeLogic, MapLogic, MessageLogic, SystemSetLogic, TaskLogic, VipCardLogic } from './seams';
import type { ForgeLogic, GEquipActLogic, MainScreenLogic, PartLogic, PlayerLogic, ProfileLogic, RechargeLogic, StatusLogic, StoryLogic } from './seams';

// One line per domain: its member of `Logics` and its class. Sorted by hand only loosely; order has no meaning.
export const logicList = {
  commonLogic: CommonLogic,
  itemLogic: ItemLogic,
  playerLogic: seam<PlayerLogic>('playerLogic'),
  rechargeLogic: seam<RechargeLogic>('rechargeLogic', {}, { dailyRecharge2: 0 }),
  partLogic: seam<PartLogic>('partLogic'),
  gEquipActLogic: seam<GEquipActLogic>('gEquipActLogic', { getTypeActLev: 0, getActLev: 0 }, { getPositionType: {}, activationInfoAttr: {} }),
  forgeLogic: seam<ForgeLogic>('forgeLogic', {}, { forgeBless: undefined }),
  statusLogic: seam<StatusLogic>('statusLogic'),
  mainScreenLogic: seam<MainScreenLogic>('mainScreenLogic'),
  profileLogic: seam<ProfileLogic>('profileLogic'),
  storyLogic: seam<StoryLogic>('storyLogic', {}, { player: undefined }),
  systemSetLogic: seam<SystemSetLogic>('systemSetLogic', {}, { needFightSound: true, needGameSound: true }),
  mapLogic: seam<MapLogic>('mapLogic', { isDuplicate: false }, { mapId: 0, lastMapId: 0 }),
  messageLogic: seam<MessageLogic>('messageLogic'),
  distributeLogic: seam<DistributeLogic>('distributeLogic', { isFunctionOpen: true }),
  taskLogic: seam<TaskLogic>('taskLogic', {}, { getAutoTask: { autoTalk() {} } }),
  daBaoBiLogic: seam<DaBaoBiLogic>('daBaoBiLogic', {}, { curQuota: 0 }),
  vipCardLogic: seam<VipCardLogic>('vipCardLogic', {}, { rmbRecharge: 0 }),
};
