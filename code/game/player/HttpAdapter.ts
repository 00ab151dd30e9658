import { type HandlerLike, runHandler } from '#engine/Handler';
import { postForm } from '#engine/Http';
import { StringTable } from '#game/data/StringTable';
import { num, table, text } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

const serverCodes = table('mixkey', { id: num, key: text });
const LENGTHS = [6, 8, 16, 20, 22, 32];
const TAKEN = 0;

/** Redeems gift codes: those of the game at its server, all others at the publisher's service. The player reads what it says, and when it does not answer. */
export class HttpAdapter {
  /** Runs with the service's answer, whatever it says; without one when the game server was asked. */
  successHandler: HandlerLike = null;
  /** Runs when nobody was asked, or nobody answered. */
  errorHandler: HandlerLike = null;

  static isValidCDKey(code: string): boolean {
    return LENGTHS.includes(code.length) && /^[a-z0-9]+$/i.test(code);
  }

  /** One of the two handlers always runs. Tells whether the code has done its work: the player may want to try it again else. */
  async getGift(_kind: number, code: string): Promise<boolean> {
    if (!Logics.itemLogic.checkPackageCount(1, 'tell')) return this.fail('full pack');
    const own = serverCodes.rows().find(({ key }) => key === code);
    if (own) {
      Game.commander.msgAction.useCDKey(own.id);
      runHandler(this.successHandler);
      return true;
    }
    const { cdkey, accountId, server, platform, sign } = Game.webParam;
    let answer: string;
    try {
      if (!cdkey) throw new Error('the launch parameters name no "cdkey"');
      answer = await postForm(cdkey, { username: accountId, server, platform, cdkey: code, sign });
    } catch (error) {
      console.warn('the gift-code service gave no answer', error);
      Logics.messageLogic.showSystemTips(StringTable.GIFTCODE_NO_ANSWER);
      return this.fail(error);
    }
    // It need not say more than that it has answered.
    const result = resultOf(answer);
    const isTaken = !result || result.errno === TAKEN;
    if (!isTaken) console.warn(`the gift-code service refuses the code: errno ${result.errno}`);
    const words = result?.error || (isTaken ? '' : StringTable.GIFTCODE_REFUSED);
    if (words) Logics.messageLogic.showSystemTips(words);
    runHandler(this.successHandler, answer);
    return isTaken;
  }

  private fail(reason: unknown): false {
    runHandler(this.errorHandler, reason);
    return false;
  }
}

/** The service may write before its result, which is the last record that begins with `errno`. */
function resultOf(answer: string): { errno: number; error: string } | undefined {
  const start = [...answer.matchAll(/\{\s*"errno"/g)].at(-1)?.index;
  if (start === undefined) return undefined;
  try {
    const { errno, error } = JSON.parse(answer.slice(start)) as { errno: unknown; error?: unknown };
    return { errno: Number(errno), error: typeof error === 'string' ? error : '' };
  } catch {
    return undefined;
  }
}
