import { createHmac, randomBytes, randomInt, timingSafeEqual } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

const KEY_BYTES = 32;

/** How somebody has come into the game, for which the publisher's signature vouches. */
export interface Launch {
  /** The key of the channel; 0 for the host's own. */
  channel: number;
  client: 'page' | 'desktop' | 'phone';
}
export const usualLaunch: Launch = { channel: 0, client: 'page' };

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

  /** Channel and client stand before the signature, and are signed too. */
  sign(account: string, server: string, time: string, launch = usualLaunch): string {
    const { channel, client } = launch;
    const way = channel || client !== usualLaunch.client ? [`${channel}-${client}`] : [];
    return [...way, createHmac('sha256', this.secret).update(JSON.stringify([account, server, time, ...way])).digest('hex')].join('.');
  }

  isSigned(account: string, server: string, time: string, sign: string): boolean {
    const isSigned = isSame(sign, this.sign(account, server, time, launchIn(sign)));
    if (isSigned) this.signs.set(account, { server, sign });
    return isSigned;
  }

  /** Stands in the address of a service whose form holds no signature: it lets the account in there, and nowhere else. */
  keyOf(account: string, service: string): string {
    return createHmac('sha256', this.secret).update(JSON.stringify([service, account])).digest('hex');
  }

  isKeyOf(account: string, service: string, key: string): boolean {
    return isSame(key, this.keyOf(account, service));
  }

  /** How an account has come into the game the last time. */
  launchOf(account: string): Launch {
    return launchIn(this.signs.get(account)?.sign ?? '');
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

function isSame(given: string, expected: string): boolean {
  const [one, other] = [Buffer.from(given), Buffer.from(expected)];
  return one.length === other.length && timingSafeEqual(one, other);
}

function launchIn(sign: string): Launch {
  const [, channel, client] = /^(\d+)-(page|desktop|phone)\./.exec(sign) ?? [];
  return client ? { channel: Number(channel), client: client as Launch['client'] } : usualLaunch;
}
