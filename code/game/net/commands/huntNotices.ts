import { CoreEName } from '#core/EName';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ItemInfo } from '../ItemRecords';

const notices = () => ({ in: CoreEName.getNext<[item: ItemInfo]>(), out: CoreEName.getNext<[itemId: number]>() });

/** Each treasure hunt has a storage of its own and hears of it under its own names. */
export const huntNotices = new Map([
  [11, notices()],
  [12, { in: ModuleEvent.onqueryholybeastxunbaopacket, out: ModuleEvent.outholybeastxunbaopackageitem }],
  [13, { in: ModuleEvent.onqueryvlxunbaopacket, out: ModuleEvent.outvlxunbaopackageitem }],
  [14, { in: ModuleEvent.onqueryshengshouxianshipacket, out: ModuleEvent.outshengshouxianshipackageitem }],
  [15, { in: ModuleEvent.onquermergexunbaopacket, out: ModuleEvent.outmergexunbaopackageitem }],
  // The hunt of the days of divinity, and the prayer altar.
  [16, notices()],
  [17, notices()],
  [18, { in: ModuleEvent.onLszlPackageItem, out: ModuleEvent.outLszlPackageItem }],
]);

/** The numbers of these storages. */
export const huntStores: ReadonlySet<number> = new Set(huntNotices.keys());
