import { assign } from '#engine/assign';
import { sample } from '#game/ui/screenSamples';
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
