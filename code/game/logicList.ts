import { seam } from './seam';
import type { ChangeBodyLogic } from './seams';
import type { CommonLogic } from './seams';
import type { ProfileLogic } from './seams';
import type { StoryLogic } from './seams';
import type { MapLogic } from './seams';
import type { MessageLogic } from './seams';
import type { BossLogic } from './seams';
import type { StatusLogic } from './seams';
import type { WalkLogic } from './seams';

// One line per domain: its member of `Logics` and its class. Sorted by hand only loosely; order has no meaning.
export const logicList = {
  mapLogic: seam<MapLogic>('mapLogic'),
  messageLogic: seam<MessageLogic>('messageLogic'),
  bossLogic: seam<BossLogic>('bossLogic', { getBossFightbPower: 0 }),
  storyLogic: seam<StoryLogic>('storyLogic'),
  changeBodyLogic: seam<ChangeBodyLogic>('changeBodyLogic', { hasyuanshenBuff: -1 }),
  commonLogic: seam<CommonLogic>('commonLogic'),
  profileLogic: seam<ProfileLogic>('profileLogic'),
  statusLogic: seam<StatusLogic>('statusLogic', { hasStatus: false }),
  walkLogic: seam<WalkLogic>('walkLogic'),
};
