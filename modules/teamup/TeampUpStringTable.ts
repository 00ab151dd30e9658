/*
 * Holds the texts about troops that the player reads, with `%1` and `%2` as places to be filled
 * in. Refusals are looked up by the server's code, so a code without an entry, such as 2, gives
 * undefined and `tip` stays silent.
 */
import { Refused } from './TeamUpRecords';

/**
 * `ROLES` is indexed by `Number(leads)`, so the member must stay at 0 and the leader at 1. The 5
 * in `LEADER` and `ERRORS` is written out and has to follow `MOST_MEMBERS`.
 */
export const TeampUpStringTable = {
  DECLINED: 'Đối phương đã từ chối',
  ERRORS: {
    [Refused.busy]: 'Đối phương đã có đội',
    [Refused.full]: 'Đội đã đủ 5 người',
    [Refused.offline]: 'Đối phương không online',
    [Refused.late]: 'Đã quá thời gian trả lời',
  } as Readonly<Record<number, string>>,
  NO_ROOM: 'Đội kia đã đủ người, bạn chưa thể vào',
  LEADS: 'Bạn đã là đội trưởng',
  KICKED: 'Bạn đã bị mời khỏi đội',
  IN_TROOP: 'Bạn đã có đội, hãy rời đội trước',
  /** Behind a member's name over his head. */
  MARK: '%1 [%2]',
  /** Member, leader. */
  ROLES: ['Đội viên', 'Đội trưởng'],
  INVITE: 'Mời',
  FOUND: 'Lập đội',
  LEAVE: 'Rời đội',
  APPLY: 'Xin vào',
  LEADER: 'Đội của %1 (%2/5)',
  PLACES: ['Bạn Bè', 'Tiên Minh', 'Gần Đây', 'Đội Ngũ'],
  NOBODY: [
    'Bạn chưa có bạn bè',
    'Bạn chưa vào Tiên Minh',
    'Quanh đây không có ai chưa vào đội',
    'Chưa có đội nào, hãy tự lập một đội',
    'Chưa có ai xin vào đội',
  ],
  makeLeader: 'Trao đội trưởng',
  removeMember: 'Mời rời đội',
  ASKS: '%1 muốn vào đội của bạn',
  INVITES: '%1 mời bạn vào đội',
  REFUSE: 'Từ chối',
  REFUSE_LEFT: 'Từ chối (%1)',
  POWER: 'Lực chiến %1',
  LEVEL: 'Cấp %1',
  AWAY: 'Không online',
  REQUESTS: 'Đơn xin vào (%1)',
  /** Into the chat of all, before the link that leads to the troop. */
  CALL: 'Đội ta còn chỗ, đạo hữu nào muốn cùng đi?',
  CALLED: 'Đã gọi mọi người, ai muốn đi cùng sẽ xin vào đội',
};
