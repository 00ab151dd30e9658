/**
 * What it costs to log in with a full pack: 405 items and 12 worn pieces read, stored and judged, against a plain loop that reads
 * and stores the same records.
 */
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActionAnswer } from '#game/net/ActionAnswer';
import { itemInfo, itemInfoAction } from '#game/net/ItemRecords';
import { XByteArray } from '#game/net/XByteArray';
import { rows as things } from '../../sandbox/tables/itemtype';
import { gearType, rows as gear } from '../../sandbox/tables/itemtype.gear';
import { quickest } from './quickest';

export const name = 'items';

const ROUNDS = 150;
const IN_PACK = 405;
const WORN = 12;
const PER_PACKET = 9;
const ROLE = 10_001;

export function run(): number {
  // The packets are made once, before any clock starts, so no round pays for writing them. Both
  // ways then read the same 417 records.
  const packets = makePackets();
  const [login, plain]: number[][] = [[], []];
  for (let round = 0; round < ROUNDS; round++) {
    // Setting the game up for another login stays off the clock, so only the handling of the
    // packets counts.
    startLogin();
    login.push(time(() => {
      for (const packet of packets) {
        // The packets serve every round and both ways, so each reading has to begin by going back
        // to the first byte.
        packet.pos = 0;
        for (const record of itemInfoAction.read(packet)) Common.evtMgr.dispatch(ItemEvents.ITEM_INFO, record);
      }
      // The closing event and one step of the frame clock belong to the timed work, so what the
      // listeners do on them is paid for as part of the login.
      Common.evtMgr.dispatch(ModuleEvent.expitemusenum, new ActionAnswer());
      frames.step(16);
    }));
    const { itemPack, itemEquip } = Logics.itemLogic;
    // A login that lost items would look quick, so a wrong count ends the run. The check comes
    // after the clock has stopped.
    if (Object.keys(itemPack.container).length !== IN_PACK || itemEquip.count !== WORN)
      throw new Error(`${itemPack.count} items lie in the pack, ${itemEquip.count} are worn`);
    plain.push(time(() => {
      const stored: Record<number, Item> = {};
      for (const packet of packets) {
        packet.pos = 0;
        for (const record of itemInfoAction.read(packet)) stored[record.itemId] = Item.fromAction(record);
      }
      if (Object.keys(stored).length !== IN_PACK + WORN) throw new Error('the plain loop has lost items');
    }));
  }
  if (process.env.BENCH_DETAILS) console.log({ login: quickest(login), plain: quickest(plain) });
  // A ratio of two times from the same run has no unit: 3 means that the login takes three times
  // as long as the plain loop.
  return quickest(login) / quickest(plain);
}

function startLogin(): void {
  testGame({ itemtype: { ...things, ...gear }, virtualitem: {} });
  Object.assign(Game.player, { id: ROLE, level: 400, boughtPackCells: 315 });
  Object.assign(Game, { webParam: { isRemoted: false } });
  Logics.itemLogic.expectAll();
}

/** Half of the pack is gear, some of it better than what is worn, and of all things there are stacks. */
function makePackets(): XByteArray[] {
  const others = Object.keys(things).map(Number).filter((type) => type < 950_000_000 || type > 960_000_000);
  // Goes round twelve neighbouring positions. The worn pieces have i from 405 to 416, which gives
  // the offsets 9, 10, 11, 0 and so on to 8, so no two of them share a place.
  const place = (i: number): number => P.ITEMPOSITION_WRISTBANDS + (i % WORN);
  // Worn pieces come last and pass 30 to gearType. Gear in the pack has an odd i and passes 1 to
  // 35, so i = 31 gives 32 and i = 1 gives 2. The item ids differ in each record, because the
  // containers and the plain loop count by them.
  const records = Array.from({ length: IN_PACK + WORN }, (_, i) => itemInfo.make({
    id: 1, ownerId: ROLE, itemId: ROLE * 1_000_000 + i, amount: 1 + (i % 50),
    type: i >= IN_PACK ? gearType(place(i), 30) : i % 2 ? gearType(place(i), 1 + (i % 35)) : others[i % others.length],
    position: i >= IN_PACK ? place(i) : P.ITEMPOSITION_NORMALPACK,
  }));
  // 417 records in packets of nine make 47, of which the last holds three.
  return Array.from({ length: Math.ceil(records.length / PER_PACKET) }, (_, i) => {
    const packet = new XByteArray();
    itemInfoAction.write(packet, records.slice(i * PER_PACKET, (i + 1) * PER_PACKET));
    return packet;
  });
}

function time(work: () => void): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}
