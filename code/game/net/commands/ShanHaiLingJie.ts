import { Common } from '#game/Common';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { ShanHaiLingJieNotify } from './ShanHaiLingJieNotify';
import type { XByteArray } from '../XByteArray';

/** The region bosses of the mountain-sea continent. */
export class ShanHaiLingJie extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_SHANHAILINGJIE];

  execute(_command: number, body: XByteArray): void {
    if (body.readUint8() === 1) Common.evtMgr.dispatch(ShanHaiLingJieNotify.TIMESREFRESH, body.readInt64());
  }
}
