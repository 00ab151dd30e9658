import type { Step } from '#game/activity/contentTypes';
import type { Table } from '#game/data/table';
import { Game } from '#game/Game';

/** What the launch parameter `publisher` can tell: addresses of his pages, and what stands before the names of his accounts. */
type PublisherFact = 'member' | 'portal' | 'download' | 'group' | 'follow' | 'contact' | 'accountPrefix';

export const publisher = (fact: PublisherFact): string => String(Game.webParam.publisher[fact] ?? '');

/** The row of a table for the channel by which the player has come. */
export const forChannel = <Row>(table: Table<Row>): Row | undefined => table.row(Game.webParam.channelKey);

const ALWAYS = { startTime: 0, endTime: Infinity };

/** When something of a channel is there: never on a server that many share. */
export const stands = (isThere = true, times = ALWAYS): typeof ALWAYS | undefined => (isThere && !Game.webParam.isRemoted ? times : undefined);

/** A button that leads to a page of the publisher. There is none without an address. */
export const pageStep = (label: string, address: string): Step => ({ label, isGone: !address, isQuiet: true, send: () => Game.gotoURL(address) });

/** The same from a column of a table: "words|address". */
export function linkStep(column = ''): Step {
  const [label, address = ''] = column.split('|');
  return pageStep(label, address);
}
