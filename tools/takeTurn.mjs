// Plain Node: nothing may be installed yet.
import { mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { uptime } from 'node:os';
import { dirname } from 'node:path';

/** A mark is there for a moment before it says whose it is. */
const WRITTEN_MS = 1000;

/**
 * Begins a piece of work that must be done by one process at a time; `mark` is a file that says so. Gives what ends the
 * turn, or nothing while another process is at it. A process that has ended holds no turn, however it ended. Where no mark
 * can be written, as on a full disk, nobody waits for anybody.
 * @param {string} mark
 * @returns {(() => void) | undefined}
 */
export function takeTurn(mark) {
  try {
    mkdirSync(dirname(mark), { recursive: true });
  } catch {
    return () => {};
  }
  for (;;) {
    try {
      writeFileSync(mark, String(process.pid), { flag: 'wx' });
      return () => rmSync(mark, { force: true });
    } catch (error) {
      if (codeOf(error) !== 'EEXIST') {
        // What was begun of it would hold up the next one.
        if (codeOf(error) === 'ENOSPC') rmSync(mark, { force: true });
        return () => {};
      }
    }
    const held = readMark(mark);
    if (!held) continue;
    if (isHeld(held)) return undefined;
    rmSync(mark, { force: true });
  }
}

/** @param {unknown} error */
const codeOf = (error) => /** @type {NodeJS.ErrnoException} */ (error).code;

/**
 * Nothing when the turn has ended meanwhile.
 * @param {string} mark
 */
function readMark(mark) {
  try {
    return { sinceMs: statSync(mark).mtimeMs, owner: Number(readFileSync(mark, 'utf8')) };
  } catch (error) {
    if (codeOf(error) === 'ENOENT') return undefined;
    throw error;
  }
}

/**
 * Numbers of processes are given anew: after a restart of the machine, or of its container, a dead one's may be another's, or one's own.
 * @param {{ sinceMs: number, owner: number }} mark
 */
function isHeld({ sinceMs, owner }) {
  if (!owner) return Date.now() - sinceMs < WRITTEN_MS;
  if (sinceMs < (owner === process.pid ? performance.timeOrigin : Date.now() - uptime() * 1000)) return false;
  try {
    process.kill(owner, 0);
    return true;
  } catch (error) {
    return codeOf(error) === 'EPERM';
  }
}
