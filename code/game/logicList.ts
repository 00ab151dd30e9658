import { CommonLogic } from './data/CommonLogic';
import { ItemLogic } from './items/ItemLogic';
import { seam } from './seam';
import type { ForgeLogic, GEquipActLogic, MainScreenLogic, PartLogic, PlayerLogic, ProfileLogic, RechargeLogic, StatusLogic, StoryLogic } from './seams';
import type { BossLogic, ChangeBodyLogic, MapLogic, MessageLogic, WalkLogic } from './seams';

// One line per domain: its member of `Logics` and its class. Sorted by hand only loosely; order has no meaning.
export const logicList = {
  commonLogic: CommonLogic,
  itemLogic: ItemLogic,
  mapLogic: seam<MapLogic>('mapLogic', {}, { frontflag: 0, myCampWarfare: 0 }),
  walkLogic: seam<WalkLogic>('walkLogic'),
  messageLogic: seam<MessageLogic>('messageLogic', {}, { platform: 0 }),
  bossLogic: seam<BossLogic>('bossLogic', { getBossFightbPower: 0 }),
  changeBodyLogic: seam<ChangeBodyLogic>('changeBodyLogic', { hasyuanshenBuff: -1 }),
  playerLogic: seam<PlayerLogic>('playerLogic'),
  rechargeLogic: seam<RechargeLogic>('rechargeLogic', {}, { dailyRecharge2: 0 }),
  partLogic: seam<PartLogic>('partLogic'),
  gEquipActLogic: seam<GEquipActLogic>('gEquipActLogic', { getTypeActLev: 0, getActLev: 0 }, { getPositionType: {}, activationInfoAttr: {} }),
  forgeLogic: seam<ForgeLogic>('forgeLogic', {}, { forgeBless: undefined }),
  statusLogic: seam<StatusLogic>('statusLogic'),
  mainScreenLogic: seam<MainScreenLogic>('mainScreenLogic'),
  profileLogic: seam<ProfileLogic>('profileLogic', {}, { otherPlayerBaseInfo: {} }),
  storyLogic: seam<StoryLogic>('storyLogic', {}, { player: undefined }),
};
