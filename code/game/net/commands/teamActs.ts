/** `TEAM_ACT_READY`: a member says whether he comes into the dungeon. The client asks for the same by the same numbers. */
export const TeamAction = { TEAM_ACT_LEAVE: 4, TEAM_ACT_DISSMISS: 6, TEAM_ACT_READY: 14, TEAM_ACT_QUERYSELFTEAM: 18 } as const;

export const MSGSEEKHELP = {
  MSGSEEKHELP_QueryList: 1,
  MSGSEEKHELP_SeekHelp: 2,
  MSGSEEKHELP_AddHelp: 3,
  MSGSEEKHELP_UpdateHelp: 4,
  MSGSEEKHELP_DeleteHelp: 5,
  MSGSEEKHELP_JoinHelp: 6,
  MSGSEEKHELP_Dissolution: 7,
  MSGSEEKHELP_QueryHelpNum: 8,
} as const;

export const JOINSEEKHELPRESULT = {
  JOINSEEKHELPRESULT_Sucess: 1,
  JOINSEEKHELPRESULT_NotOnline: 2,
  JOINSEEKHELPRESULT_NoSeekHelp: 3,
  JOINSEEKHELPRESULT_Full: 4,
  JOINSEEKHELPRESULT_NotExist: 5,
  JOINSEEKHELPRESULT_NostSameGang: 6,
  JOINSEEKHELPRESULT_InTeam: 7,
} as const;

export const WESTERNHEAVENPROXY = { MXUANTIANGONGMGR_Help: 7 } as const;

/** Acts of MSG_TEAM that only client and server know. An invitation is a text: id, name, level and kind of team, "|" between. */
export const TeamRequest = { accept: 1, invite: 2, found: 3, kick: 5 } as const;

/** An invitation waits so long for its answer. */
export const INVITE_MS = 40_000;
