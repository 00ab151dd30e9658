// Plain Node: nothing may be installed yet.
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

/**
 * Begins a piece of work that must be done by one process at a time; `mark` is a file that says so. Gives what ends the
 * turn, or nothing while another process is at it. A process that has ended holds no turn, however it ended.
 * @param {string} mark
 * @returns {(() => void) | undefined}
 */
export function takeTurn(mark) {
  mkdirSync(dirname(mark), { recursive: true });
  for (;;) {
    try {
      writeFileSync(mark, String(process.pid), { flag: 'wx' });
      return () => rmSync(mark, { force: true });
    } catch (error) {
      if (error.code !== 'EEXIST') throw error;
    }
    const owner = ownerOf(mark);
    if (owner === undefined) continue;
    if (isRunning(owner)) return undefined;
    rmSync(mark, { force: true });
  }
}

/** Nothing when the turn has ended meanwhile. */
function ownerOf(mark) {
  try {
    return Number(readFileSync(mark, 'utf8'));
  } catch {
    return undefined;
  }
}

function isRunning(pid) {
  try {
    process.kill(pid, 0);
    return true;
  } catch (error) {
    return error.code === 'EPERM';
  }
}
