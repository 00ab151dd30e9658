import { assign } from '#engine/assign';
import { postForm } from '#engine/Http';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MessageUtils } from '#game/utils/MessageUtils';
import { type ChatLine, SendFlag } from './ChatLine';
import { getEmotionPattern } from './emotions';
import { hasLink, placeLink, withLinks } from './links';

/** Readers do not wait longer for the word filter's service. */
const FILTER_MS = 3000;
const FORBIDDEN = 'Lời nhắn này không được phép gửi';
/** The service has failed since it last answered. That is told once, not for each line. */
let isAway = false;

/** The game's own words, with the markup of tables and all links. */
export function announcedWords(text: string): string {
  return MessageUtils.formatString(withLinks(text, (words) => words));
}

/**
 * What a player wrote, as others may see it: emotions and links, no other markup, and no dirty words. Gives a promise where a
 * service filters, and nothing when that has forbidden the line.
 */
export function playerWords(line: ChatLine): string | Promise<string | null> {
  const { text, sendFlag, senderId } = line;
  const placed = sendFlag & SendFlag.linked ? placeLink(text) : text;
  if (sendFlag & SendFlag.filtered) return shown(placed, (words) => words);
  const local = (words: string): string => Game.wordFilter.filter(words);
  const { filter } = Game.webParam;
  // A link must come through whole: the words around it are filtered here.
  if (!filter || hasLink(placed)) return shown(placed, local);
  return filteredBy(filter, placed, senderId === Game.player?.id)
    // The service is down: nobody's words may vanish for that.
    .catch((error: unknown) => {
      if (!isAway) console.warn('the word filter\'s service gave no answer: the game filters by its own words', error);
      isAway = true;
      return local(placed);
    })
    .then((words) => {
      if (words === null) return null;
      // Shown again, it is not filtered again.
      assign(line, { text: words, sendFlag: SendFlag.filtered });
      return shown(words, (same) => same);
    });
}

function shown(text: string, filter: (words: string) => string): string {
  return withLinks(text, (words) => getEmotionPattern(filter(words).replaceAll('<', '&lt;').replaceAll('>', '&gt;')));
}

async function filteredBy(service: string, word: string, isOwn: boolean): Promise<string | null> {
  const answer = JSON.parse(await postForm(service, { word, type: 2 }, FILTER_MS)) as {
    ret?: unknown;
    msg?: unknown;
    text_result_list_?: { result_text_?: unknown }[];
  };
  if (typeof answer.ret === 'number' && answer.ret !== 0) {
    isAway = false;
    // Without a word of the service's only the writer is told: nobody else misses the line.
    const reason = answer.msg ? String(answer.msg) : isOwn && FORBIDDEN;
    if (reason) Logics.messageLogic.showSystemTips(reason);
    return null;
  }
  const text = answer.text_result_list_?.[0]?.result_text_;
  if (typeof text !== 'string') throw new TypeError('the word filter answered without a text');
  isAway = false;
  return text;
}
