import { createHmac, randomBytes, randomInt, timingSafeEqual } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

const KEY_BYTES = 32;

/** Who may log in: signs launch parameters as a publisher does, and hands out the numbers that the game server asks for. */
export class Logins {
  private readonly secret: Buffer;
  private readonly verifyNumbers = new Map<string, number>();
  /** The page that each account plays on, by the code that a page draws for itself. */
  private readonly pages = new Map<string, string>();

  /** The signature of each account's last login. */
  private readonly signs = new Map<string, { server: string; sign: string }>();

  /** `keyFile`: keeps the key, so that open pages find back into the game after the host was started anew. */
  constructor(keyFile: string) {
    const kept = existsSync(keyFile) ? readFileSync(keyFile) : null;
    this.secret = kept?.length === KEY_BYTES ? kept : randomBytes(KEY_BYTES);
    if (this.secret === kept) return;
    mkdirSync(dirname(keyFile), { recursive: true });
    writeFileSync(keyFile, this.secret, { mode: 0o600 });
  }

  sign(account: string, server: string, time: string): string {
    return createHmac('sha256', this.secret).update(JSON.stringify([account, server, time])).digest('hex');
  }

  isSigned(account: string, server: string, time: string, sign: string): boolean {
    const expected = Buffer.from(this.sign(account, server, time));
    const given = Buffer.from(sign);
    const isSigned = given.length === expected.length && timingSafeEqual(given, expected);
    if (isSigned) this.signs.set(account, { server, sign });
    return isSigned;
  }

  /** Whether an account has logged in with this signature. Some services do not learn its time. */
  isKnown(account: string, server: string, sign: string): boolean {
    const last = this.signs.get(account);
    return last?.server === server && last.sign === sign;
  }

  /**
   * A page that is opened takes the account over. The one before may not come back by itself: two open pages would take
   * the connection from each other for ever.
   */
  mayPlay(account: string, page: string, isReturning: boolean): boolean {
    if (isReturning && (this.pages.get(account) ?? page) !== page) return false;
    this.pages.set(account, page);
    return true;
  }

  /** A new number for an account's next connection to the game server. */
  admit(account: string): number {
    const verify = randomInt(1, 2 ** 31);
    this.verifyNumbers.set(account, verify);
    return verify;
  }

  isAdmitted(account: string, verify: number): boolean {
    return this.verifyNumbers.get(account) === verify;
  }
}
