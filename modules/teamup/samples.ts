import { MSG_TroopListInfo, troopRecord } from './TeamUpRecords';
import { teamUpModule } from './TeampUpModule';
import { assign } from '#engine/assign';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { UserListInfo, userRecord } from './TeamUpRecords';

const person = (): UserListInfo =>
  assign(new UserListInfo(userRecord.make({ userId: 7, name: 'Diệp Cô Tinh', profAndSex: 1, power: 128_400 })), { autoRefuseLeftTime: 9000 });

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  TeamUpEnterView: sample(() => ({ person: person() })),
  TeamUpInviteView: sample(() => ({ person: person() })),
  TeamUpInviteConformRender: sample(() => ({ type: 0, id: 7, index: 0 })),
  TeamUpInviteSendRender: sample(person),
  TeamUpRender: sample(() => ({ id: 7, myname: 'Diệp Cô Tinh', jingjieTitleLev: 3, isLeader: 1 })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  TeamUpEnterView: { 'he leads': () => ({ person: waiting(teamUpModule.requests) }) },
  TeamUpInviteView: { 'it still holds': () => ({ person: waiting(teamUpModule.invites) }) },
  TeamUpInviteConformDialog: {
    'he has no troop': () => {
      const troopListInfoArr = [21, 22].map((id) => troopRecord.make({ troopId: id, leaderId: id + 10, memberNum: 2, leaderName: 'Diệp Cô Tinh' }));
      assign(teamUpModule, { myTroopCreated: false, troopListInfo: assign(new MSG_TroopListInfo(), { troopListInfoArr }) });
      return 3;
    },
  },
};

function waiting(questions: typeof teamUpModule.requests): UserListInfo {
  const asks = person();
  questions.add(asks);
  return asks;
}
