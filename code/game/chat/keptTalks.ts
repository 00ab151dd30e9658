import { visit } from '#engine/storage';
import { Game } from '#game/Game';
import { chatLine } from '#game/net/ChatRecords';
import type { ChatLine } from './ChatLine';
import type { ChatPartner } from './partners';

/** A private line as it came, by the server's time. */
interface KeptLine {
  line: ChatLine;
  sendTime: number;
  isUndelivered: boolean;
}

export interface KeptTalk {
  partner: ChatPartner;
  unread: number;
  /** The player has written to him. */
  isAnswered: boolean;
  lines: readonly KeptLine[];
}

const { message, ...values } = chatLine.zero;
const aLine: KeptLine = { line: { ...values, text: message, needMarqueeText: true }, sendTime: 0, isUndelivered: false };
const aTalk: KeptTalk = {
  partner: {
    id: 0, name: '', profession: 0, bangName: '', level: 0, moXiuTitleLev: 0, fightPower: 0, headunreal: 0, headframeunreal: 0, headbubbleunreal: 0,
  },
  unread: 0,
  isAnswered: false,
  lines: [],
};

/** Roles of several servers may have one id. */
const key = (): string => `talks:${Game.webParam.server}:${Game.player.id}`;

/** The role's private talks for the next time that the page is loaded anew: phones do so by themselves. */
export const keepTalks = (talks: readonly KeptTalk[]): void => visit.setJson(key(), talks);

/** Those that were kept. What is not in their form is as if it had never been: the page's memory is open to anybody. */
export function keptTalks(): KeptTalk[] {
  const kept = visit.getJson(key());
  const talks = Array.isArray(kept) ? kept.filter((talk) => isLike(talk, aTalk)) : [];
  return talks.map((talk) => ({ ...talk, lines: talk.lines.filter((one) => isLike(one, aLine)) }));
}

/** Whether a value has all members of a sample, each of its kind. */
function isLike<T extends object>(value: unknown, sample: T): value is T {
  if (typeof value !== 'object' || value === null || Array.isArray(value) !== Array.isArray(sample)) return false;
  return Object.entries(sample).every(([name, one]) => {
    const own: unknown = Reflect.get(value, name);
    return typeof one === 'object' ? isLike(own, one as object) : typeof own === typeof one;
  });
}
