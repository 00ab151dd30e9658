import type { DungeonResult } from '#game/dungeon/dungeon';
import type { TeamInvitation } from '#game/team/TeamUpLogic';
import { sample } from '#game/ui/screenSamples';

export const samples = {
  TongTianTaiRender: sample(() => 1),
  TongTianTaiTeamRender: sample(() => 0),
  TongTianTaiTeamComRender: sample(() => ({
    id: 1,
    name: 'Mai',
    online: 1,
    hasTeam: 0,
    level: 1600,
    fightPower: 1,
    realm: 1,
    profession: 1,
    headunreal: 0,
    headframeunreal: 0,
  })),
  TongTianTaiFailView: sample((): DungeonResult => ({ id: 1_900_101, rewards: [], usedSeconds: 50, times: 1, seconds: 10, then: 'again', go() {} })),
  TongTianTaiTeamRemindDialog: sample((): TeamInvitation => ({ userId: 1, name: 'Mai', level: 60, teamType: 190_000_001 })),
};
