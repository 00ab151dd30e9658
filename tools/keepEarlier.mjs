import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, statSync, utimesSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** So long after a newer build a game may still be open that began with the one before. */
const KEPT_DAYS = 14;
const VERSION = /_v(\d+)\.\w+(\.\w+)?$/;

/**
 * Games that are open go on with the scripts that they began with: brings those of earlier builds over into the newest one.
 * @param {string} earlier
 * @param {string} newest
 */
export function keepEarlier(earlier, newest, nowMs = Date.now()) {
  const page = join(earlier, 'index.html');
  if (!existsSync(page)) return;
  const [, latest = ''] = /_v(\d+)\.js/.exec(readFileSync(page, 'utf8')) ?? [];
  for (const name of readdirSync(earlier, { recursive: true, encoding: 'utf8' })) {
    const version = VERSION.exec(name)?.[1];
    const [from, to] = [join(earlier, name), join(newest, name)];
    if (!version || existsSync(to)) continue;
    // Of scripts with the same name all but the first have a number behind the version.
    const isLatest = version.startsWith(latest);
    // The time of a file that is kept is that at which it was replaced.
    if (!isLatest && statSync(from).mtimeMs < nowMs - KEPT_DAYS * 86_400_000) continue;
    mkdirSync(dirname(to), { recursive: true });
    cpSync(from, to, { preserveTimestamps: true });
    if (isLatest) utimesSync(to, nowMs / 1000, nowMs / 1000);
  }
}
