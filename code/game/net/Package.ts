import type { XByteArray } from './XByteArray';

/** A received packet on its way to its command handler. */
export class Package {
  cacheStatus = 0;
  command = 0;
  data: XByteArray | null = null;
  /** It waited in the pause queue and has been handed on since. */
  hasRead = false;

  clear(): void {
    this.command = 0;
    this.data = null;
    this.hasRead = false;
  }
}
