/*
 * Supplies the data with which the tower's screens and rows can be drawn, and named states that
 * first change shared logic and then show the same screen. The states write straight into the
 * module's floors, the team logic, the guild list and the invitations, and none of them undoes
 * what it set. Where a screen needs data of its own, the state returns it.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { teamUpInfo } from '#game/net/FeatureRecords';
import type { DungeonResult } from '#game/dungeon/dungeon';
import type { TeamInvitation } from '#game/team/TeamUpLogic';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { samplePublished } from '#game/ui/sampleRole';
import { tongTianTaiModule as module } from './TongTianTaiModule';
import { INVITED_SECONDS } from './tower';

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

/** The player has passed so many floors, and gone in so often today: alone, and with others. */
const climbed = (cleared: number, ...counts: number[]) => (): void => void assign(module.floors, { cleared, counts });

/** A room for three in which two are. */
function team(captainId: number, isReady: boolean): void {
  // Starting from the record's zero member keeps the fields that are not named here.
  const others = { ...teamUpInfo.fields.memberInfos.zero[0], status: Number(isReady), prof: 2 };
  const memberInfos = [{ ...others, id: Game.player.id, name: 'Mai', level: 1700 }, { ...others, id: 7, name: 'Mộc Thanh Y', level: 1640 }];
  Logics.teamUpLogic.teamUpInfo = teamUpInfo.make({ captainId, teamType: 190_000_003, places: 4, memberInfos });
}

const lost = (): unknown => samples.TongTianTaiFailView();

/** How else they may stand. */
export const states: ScreenStates = {
  TongTianTaiView: {
    'on the fourth floor': climbed(3, 1),
    'he has a team': () => team(7, false),
    'on top': () => climbed(module.floors.count, 1, 1)(),
  },
  TongTianTaiFailView: {
    'he may try again': () => {
      climbed(3, 0, 1)();
      return lost();
    },
    'somebody else leads': () => {
      climbed(3, 0, 1)();
      // Player 7 is captain here, so the view waits for him instead of trying the floor again.
      team(7, true);
      return lost();
    },
  },
  TongTianTaiTeamDialog: {
    'he leads': () => team(Game.player.id, true),
    'another one leads': () => team(7, false),
    'he is ready': () => team(7, true),
  },
  TongTianTaiTeamComDialog: {
    'some have time': () => {
      // Borrows the first guild member for the fields not given below. The list must not be empty,
      // or the destructuring throws.
      const [, one] = Object.entries(Logics.commonLogic.xianmengMember)[0];
      // Later spreads win: a row's own values over the defaults, and those over the borrowed
      // member. The dialog's filter then drops Lan, who has a team, An, who is one level short of
      // 1600, and Diệp Cô Tinh, who is offline; of the other two, 8 with 5000 stands before 7 with
      // 3000.
      const members = [
        { id: 7, name: 'Mai', fightPower: 3000 },
        { id: 8, name: 'Mộc Thanh Y', fightPower: 5000 },
        { id: 9, name: 'Lan', hasTeam: 1 },
        { id: 10, name: 'An', level: 1599 },
        { id: 11, name: 'Diệp Cô Tinh', online: 0 },
      ].map((member) => ({ ...one, online: 1, hasTeam: 0, level: 1600, ...member }));
      samplePublished({ xianmengMember: Object.fromEntries(members.map((member) => [member.id, member])) });
    },
  },
  TongTianTaiTeamRemindDialog: {
    'it still holds': () => {
      const invitation = { userId: 7, name: 'Mộc Thanh Y', level: 1640, teamType: 190_000_001 };
      assign(Logics.teamUpLogic, { memberInfo: new Map([[7, invitation]]) });
      // The end is kept under the invitation object itself, so the key must be the same object
      // that was put into memberInfo, not a copy. It lies 40 seconds after the server's present
      // time.
      module['untilMs'].set(invitation, Common.timMgr.serverTime + 1000 * INVITED_SECONDS);
      return invitation;
    },
  },
};
