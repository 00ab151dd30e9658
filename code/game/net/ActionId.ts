import { actionRequests } from './actionRequests';
import { ownAnswers } from './agreement';
import { Commands } from './Commands';

/** What the server sends under MSG_ACTION without having been asked. */
const unasked = {
  /** An actor left the view; `userID` tells which. */
  leaveView: 13,
  /** `userID` goes back to column, row; direction. */
  kickback: 200,
  /** `userID` jumps: landing column and row, then those it takes off from. */
  jumpTo: 201,
  /** The own role died: seconds that the way back is shut, deaths in a row, seconds after those at which it returns by itself (0: as the map says). */
  killed: 202,
  /** A text or number over `userID`: display kind, value. */
  specialHurt: 203,
  /** `userID` hits: target, damage kind, damage. */
  monsterAttack: 204,
  /** VIP level, progress, mask of the awards taken. */
  vipInfo: 205,
  /** Free revivals left. */
  freeDeathTimes: 206,
  /** Card kind, end time. */
  vipCard: 207,
  monthAndSeasonCard: 208,
  /** The own place in a ranking: type, place, score, one more value. */
  myRank: 209,
  /** Opening and merge time (YYMMDDhhmm, 0 for never), then the server's time zone: minutes east, minutes west. */
  serverTimes: 210,
  idleUserToBusy: 212,
  /** `userID` has killed somebody. */
  actorKill: 213,
  /** A skill that is lent on the large button, 0 for none; 1 when it is cast whenever it can be. */
  specialSkill: 214,
  /** What gates ask for: realm level, rebirth stars, GM level; then the world's level and the tribulations survived. */
  levels: 215,
  /** The role has lost a skill: the fourth value is its type. */
  skillLost: 216,
  /** When the fight ends that the role is in: YYYYMMDDhhmmss. */
  fightEnds: 217,
} as const;

type Ids = typeof unasked & { readonly [K in keyof typeof actionRequests]: number };

/** The action ids of MSG_ACTION by name. Those of the activity requests are 0: their rows tell them. */
export const ActionId: Ids = {
  ...unasked,
  ...(Object.fromEntries(Object.entries(actionRequests).map(([name, request]) => [name, request.id])) as { [K in keyof typeof actionRequests]: number }),
};

/** Requests that are answered under another number. */
const answers = new Map<number, number>([
  [ActionId.expFlashBuy_awardFree, ActionId.toQueryExpFlashBuy],
  [ActionId.expFlashBuy_toBuy, ActionId.toQueryExpFlashBuy],
  [ActionId.toAwardExp, ActionId.toQueryExpBottle],
  [ActionId.toGainMonthCard, ActionId.monthAndSeasonCard],
  [ActionId.toGetAwardCuteAnimal, ActionId.toQueryCuteAnimalInfo],
  [ActionId.toGetHelperAward, ActionId.toQueryHelperInfo],
  [ActionId.toTaskAward, ActionId.toQueryKillTask],
  [ActionId.toVipAward, ActionId.vipInfo],
  [ActionId.toGetVersionAward, ActionId.versionSign],
]);
/** The same of a feature's own requests, beside their numbers: `answeredAs(ShopAction.buy, ShopAction.query)`. */
export const answeredAs = (request: number, answer: number): void => void answers.set(request, answer);
/** The number that an answer comes under. */
export const answerOf = (request: number): number => answers.get(request) ?? request;
export const isAnswerOf = (answer: number, request: number): boolean => answer === request || answer === answerOf(request);

ownAnswers(Commands.MSG_ACTION, {
  // The map's row tells others when the dead return by themselves.
  [ActionId.killed]: 2,
  // What was bought shows in what each offer says of itself.
  [ActionId.queryBought]: 0,
  // How long a fight lasts no other server tells.
  [ActionId.fightEnds]: 0,
});
