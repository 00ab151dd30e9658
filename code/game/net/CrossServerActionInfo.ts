import type { XByteArray } from './XByteArray';

/** Requests for one server, in the order in which they were made. */
export class CrossServerActionInfo {
  bins: XByteArray[] = [];
  url = '';
  port = 0;
  /** When the own server was last asked for the host. */
  askedAtMs = 0;
}
