import { createHmac, randomBytes, randomInt, timingSafeEqual } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

/** Who may log in: signs launch parameters as a publisher does, and hands out the numbers that the game server asks for. */
export class Logins {
  private readonly secret: Buffer;
  private readonly verifyNumbers = new Map<string, number>();

  /** The file keeps the secret: pages that stay open while the host starts anew can log in again. */
  constructor(file: string) {
    this.secret = Buffer.from(readOrMake(file), 'hex');
  }

  sign(account: string, server: string, time: string): string {
    return createHmac('sha256', this.secret).update(JSON.stringify([account, server, time])).digest('hex');
  }

  isSigned(account: string, server: string, time: string, sign: string): boolean {
    const expected = Buffer.from(this.sign(account, server, time));
    const given = Buffer.from(sign);
    return given.length === expected.length && timingSafeEqual(given, expected);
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

function readOrMake(file: string): string {
  try {
    const kept = readFileSync(file, 'utf8');
    if (/^[\da-f]{64}$/.test(kept)) return kept;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT') throw error;
  }
  const secret = randomBytes(32).toString('hex');
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, secret, { mode: 0o600 });
  return secret;
}
