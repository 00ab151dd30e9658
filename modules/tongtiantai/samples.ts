import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { teamUpInfo } from '#game/net/FeatureRecords';
import type { DungeonResult } from '#game/dungeon/dungeon';
import type { TeamInvitation } from '#game/team/TeamUpLogic';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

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

/** How else they may stand. */
export const states: ScreenStates = {
  TongTianTaiTeamDialog: {
    'he leads': () => found(Game.player.id),
    'another one leads': () => found(7),
  },
}

function found(captainId: number): void {
  const members = [Game.player.id, 7].map((id) => ({
    ...teamUpInfo.fields.memberInfos.zero[0],
    id,
    name: 'Mai',
    level: 1600,
    status: Number(id !== Game.player.id),
  }));
  Logics.teamUpLogic.teamUpInfo = teamUpInfo.make({ captainId, teamType: 190_000_003, memberInfos: members });
};
