import { beforeAll, expect, test } from 'vitest';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { ModuleEvent } from '#game/ModuleEvent';
import { XByteArray } from '#game/net/XByteArray';
import { TeamUpLogic } from './TeamUpLogic';

const logic = new TeamUpLogic();
beforeAll(() => {
  testGame();
  logic.loginOk();
});

function tells(act: number, ...values: number[]): void {
  const body = new XByteArray();
  body.writeByte(act);
  for (const value of values) body.writeInt64(value);
  body.pos = 0;
  Common.evtMgr.dispatch(ModuleEvent.onTeamUpInfo, body);
}

test('a team for a dungeon gets ready, loses a member, and ends with its captain', () => {
  const member = (id: number) => ({ id, status: 0, name: '', level: 1, prof: 1 });
  logic.onInviteMember('5|x|120|3');
  expect(logic.memberInfo.get(5)).toEqual({ userId: 5, name: 'x', level: 120, teamType: 3 });
  logic.onQueryTeamUpInfo({ captainId: 5, teamType: 3, memberInfos: [member(5), member(6), member(7)] });
  tells(14, 6, 2);
  tells(4, 99, 7);
  expect(logic.teamUpInfo?.memberInfos.map(({ id, status }) => [id, status])).toEqual([[5, 0], [6, 2]]);
  tells(4, 99, 5);
  expect([logic.teamUpInfo, logic.memberInfo.size]).toEqual([null, 0]);
});
