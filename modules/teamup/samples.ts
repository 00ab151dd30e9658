/*
 * Poses the troop's screens with invented people, so that they can be shown without a server's
 * answer. `samples` holds the usual data for opening each one, and `states` the variations. A
 * variation returns other opening data, writes into the shared `teamUpModule` or the published
 * tables, or does both. Questions go through the real `Asked`, so their time runs down while they
 * are shown.
 */
import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { samplePublished } from '#game/ui/sampleRole';
import { teamUpModule } from './TeampUpModule';
import { MSG_TroopListInfo, MSG_UserListInfo, troopRecord, UserListInfo, userRecord } from './TeamUpRecords';

/**
 * Makes a new object on each call, since callers change the id, name or time of what they get.
 */
const person = (): UserListInfo =>
  assign(new UserListInfo(userRecord.make({ userId: 7, name: 'Diệp Cô Tinh', profAndSex: 1, power: 128_400 })), { autoRefuseLeftTime: 9000 });

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  TeamUpEnterView: sample(() => ({ person: person() })),
  TeamUpInviteView: sample(() => ({ person: person() })),
  TeamUpInviteConformRender: sample(() => ({ type: 0, id: 7 })),
  TeamUpInviteSendRender: sample(person),
  TeamUpRender: sample(() => ({ id: 7, myname: 'Diệp Cô Tinh', jingjieTitleLev: 3, isLeader: 1 })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  // Nobody else waits yet: of the usual one only the server knows since when he does.
  TeamUpInviteSendRender: { 'he has asked just now': () => waiting(teamUpModule.requests, 12) },
  TeamUpEnterView: { 'he leads': () => ({ person: waiting(teamUpModule.requests) }) },
  TeamUpInviteView: { 'it still holds': () => ({ person: waiting(teamUpModule.invites) }) },
  TeamUpDialog: {
    'he has no troop': () => void assign(teamUpModule, { myTroopCreated: false, myTroopListInfo: new MSG_UserListInfo() }),
    'he leads': () => {
      // The player comes first and gets `isLeader` 1, player 7 gets 0; so `IamLeader` becomes
      // true.
      const userListInfoArr = [Game.player.id, 7].map((userId, i) => new UserListInfo(userRecord.make({ userId, name: 'Mai', isLeader: i ? 0 : 1 })));
      // `leaderId` has to be the member marked as leader above: the module's `troopId` finds the
      // troop by him, and gives 21 here.
      const troopListInfoArr = [troopRecord.make({ troopId: 21, leaderId: Game.player.id })];
      // Written past `onMembers`, which would otherwise derive `myTroopCreated` from the members,
      // so the flag is set by hand.
      assign(teamUpModule, {
        myTroopCreated: true,
        myTroopListInfo: assign(new MSG_UserListInfo(), { userListInfoArr }),
        troopListInfo: assign(new MSG_TroopListInfo(), { troopListInfoArr }),
      });
    },
  },
  TeamUpInviteConformDialog: {
    'for a fight in the arena': () => ({ has: (id: number) => id === 8, invite() {} }),
    'he has no troop': () => {
      const troopListInfoArr = [21, 22].map((id) => troopRecord.make({ troopId: id, leaderId: id + 10, memberNum: 2, leaderName: 'Diệp Cô Tinh' }));
      assign(teamUpModule, { myTroopCreated: false, troopListInfo: assign(new MSG_TroopListInfo(), { troopListInfoArr }) });
      // The number returned agrees with the index in `PLACES` of the list just posed: 3 for
      // troops, and below 2 for those near and 1 for the guild.
      return 3;
    },
    'there is no troop': () => {
      assign(teamUpModule, { troopListInfo: new MSG_TroopListInfo() });
      return 3;
    },
    'nobody is near': () => {
      assign(teamUpModule, { nearUserListInfo: new MSG_UserListInfo() });
      return 2;
    },
    'somebody near has no realm yet': () => {
      const near = assign(person(), { userId: 9, name: 'Lan', power: 99_000, jingjieTitleLev: 0 });
      assign(teamUpModule, { nearUserListInfo: assign(new MSG_UserListInfo(), { userListInfoArr: [near] }) });
      return 2;
    },
    'his guildmates are away': () => {
      // Builds new entries instead of changing the members in place; `online` comes after the
      // spread, so it wins over the member's own value.
      const members = Object.entries(Logics.commonLogic.xianmengMember).map(([id, member]) => [id, { ...member, online: 0 }]);
      samplePublished({ xianmengMember: Object.fromEntries(members) });
      return 1;
    },
    'he has no guild': () => {
      samplePublished({ xianmengMember: {} });
      return 1;
    },
    'he has no friends': () => samplePublished({ friendsInfo: {} }),
    'a friend is online': () => {
      // One friend is away and one is there, so both kinds of row appear together.
      const friend = (name: string, level: number, online: number): object => ({ name, level, online, sex: 2 });
      samplePublished({ friendsInfo: { 7: friend('Lan', 61, 0), 8: friend('Mai', 62, 1) } as never });
    },
  },
  TeamUpInviteSendDialog: {
    'somebody asks': () =>
      void assign(teamUpModule, { queryListInfo: assign(new MSG_UserListInfo(), { userListInfoArr: [waiting(teamUpModule.requests, 12)] }) }),
  },
};

/** Of several who wait each has his own time. */
function waiting(questions: typeof teamUpModule.requests, userId = 7): UserListInfo {
  // The id must be set before `add`, which files the question under it. `add` then replaces the
  // 9000 of `person` with the full ten seconds and starts the ticks.
  const asks = assign(person(), { userId });
  questions.add(asks);
  return asks;
}
