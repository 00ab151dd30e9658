import { num, table } from '#game/data/table';
import { Game } from '#game/Game';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { JOIN, JoinMode, POST_CAPS, type XianmengInfo } from './XianmengRecords';
import { XianmengStringTable as T } from './XianmengStringTable';

/** What has not come by then does not come: of guilds and events that there are not the server says nothing. */
export const ANSWER_MS = 1000;

/** What each level of a guild asks for, and how many members it holds. */
export const guildLevels = table('ganglev', { id: num, member: num, needexp: num });
const NO_NEXT_LEVEL = 999_999;

export const memberCap = ({ level }: Pick<XianmengInfo, 'level'>): number => guildLevels.row(level)?.member ?? 0;
export const needExp = ({ level }: Pick<XianmengInfo, 'level'>): number => guildLevels.row(level + 1)?.needexp ?? NO_NEXT_LEVEL;
export const isFull = (guild: XianmengInfo): boolean => guild.member >= (memberCap(guild) || Infinity);
export const isClosed = ({ join }: Pick<XianmengInfo, 'join'>): boolean => Math.floor(join / JOIN) === JoinMode.closed;
export const levelToJoin = ({ join }: Pick<XianmengInfo, 'join'>): number => join % JOIN;

/** The lowest post that may do it; others are refused by the server too. */
const lowestPost = { rename: 1, merge: 1, clean: 1, notice: 2, settings: 2, give: 2, recruit: 3 } as const;
export const guildMay = (act: keyof typeof lowestPost, post: number): boolean => post > 0 && post <= lowestPost[act];

const DIGITS = /[0-9\u2460-\u2468\u2474-\u247C\u2488-\u2491]/;
const SIGNS = /[;$\-_.+!*(),/?:=&<>"#%{}|\\^~[\]'@\s]/;
const LEAST_LETTERS = 4;
const MOST_LETTERS = 12;

/** Why a guild cannot be called so. */
export function nameRefusal(name: string, words = Game.wordFilter): string | undefined {
  if (DIGITS.test(name) || words.checkDirtyWord(name) || SIGNS.test(name)) return T.wrongLetters;
  const length = StringUtils.getStringLength(name);
  return length < LEAST_LETTERS || length > MOST_LETTERS ? T.nameLength : undefined;
}

/** What a notice is written with: the letters of all languages, digits and common signs. */
const UNUSUAL = /[^\p{L}\p{M}\p{Nd}\s@~!#%&=<>,;:'"/\-—|*.?[\]()+{}，。！？；：、【】（）『』《》“”‘’]/gu;
const MOST_UNUSUAL = 2;
const LONGEST_NOTICE = 260;

export function noticeRefusal(notice: string, words = Game.wordFilter): string | undefined {
  const unusual = notice.match(UNUSUAL)?.length ?? 0;
  if (words.checkHTTPString(notice) || words.hasDirtyWord(notice) || unusual > MOST_UNUSUAL || words.checkSpecialWord(notice)) return T.wrongLetters;
  return notice.length > LONGEST_NOTICE ? T.noticeTooLong : undefined;
}

/** Why a guild does not take the player. */
export function joinRefusal(guild: XianmengInfo): string | undefined {
  const { level, fightPower } = Game.player;
  if (isFull(guild)) return T.guildFull;
  if (isClosed(guild)) return T.guildClosed;
  if (level < levelToJoin(guild)) return StringUtils.format(T.guildNeedsLevel, levelToJoin(guild));
  return fightPower < guild.needFightPower ? StringUtils.format(T.guildNeedsPower, digits(guild.needFightPower)) : undefined;
}

/** Whether so many holders leave no room in a post. The lead is handed over, so it needs none. */
export const isPostFull = (post: number, holders: number): boolean => post !== 1 && POST_CAPS[post] > 0 && holders >= POST_CAPS[post];

/** The server's first day on which guilds may merge. */
export const FIRST_MERGES = 4;
