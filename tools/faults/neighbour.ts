import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { XByteArray } from '#game/net/XByteArray';
import { AuctionAct, buyRequest, Listing, sellRequest, unsaleRequest } from '#modules/auction/AuctionRecords';
import { EmailAct } from '#modules/email/EmailRecords';
import type { PlayerFile, SavedPlayer } from '#sandbox/players/PlayerFile';
import type { Feature } from '#sandbox/server/Feature';
import type { Player } from '#sandbox/server/Player';
import type { World } from '#sandbox/server/World';
import { WARE } from './ware';

const OWN = 'ngoc';

interface Trade { tradeId: number; itemType: number; num: number; ownerId: number }
interface Held { type: number; amount: number; id: number; position: number }
type Letter = Record<'id' | 'isHaveAttach' | 'itemID' | 'itemCount', number> & { isOld?: boolean };

/** How much of her ware has ever been won or bought from a shop. */
const made = (world: World): { sum: number } => world.memory('wares', () => ({ sum: 0 }));
const tradesOf = (world: World): readonly Trade[] => world.memory('auction', () => ({ trades: [] as Trade[] })).trades;
const lettersOf = ({ features }: SavedPlayer): readonly Letter[] => (features.email as { mails: Letter[] } | undefined)?.mails ?? [];
const itemsOf = ({ features }: SavedPlayer): readonly Held[] => (features.bag as { items: Held[] } | undefined)?.items ?? [];

export const ledgerOfWares: Feature = {
  gained(player, type, amount, isOld) { if (type === WARE && !isOld) made(player.world).sum += amount; },
};

/** Another player on the same host, of whom only the host knows: she sells to him, buys of him, and takes back what nobody wants. */
export function trade(world: World, players: PlayerFile, account: string, below: (limit: number) => number): string | undefined {
  const him = players.find(account);
  if (!him) return undefined;
  const her = present(world, players);
  const ask = (command: number, act: number, write: (body: XByteArray) => void): void => {
    const body = new XByteArray();
    body.writeByte(act);
    write(body);
    body.pos = 0;
    world.features.find(({ commands }) => commands?.[command])!.commands![command](her, body, world);
  };
  const item = itemsOf(her.saved).find(({ type, position }) => type === WARE && position === 1);
  const [his, hers] = [him.id, her.id].map((id) => tradesOf(world).filter(({ ownerId }) => ownerId === id));
  const letter = lettersOf(her.saved).find(({ isHaveAttach }) => isHaveAttach);
  const deeds: Record<string, false | undefined | (() => void)> = {
    sells:
      item &&
      (() =>
        ask(Commands.MSG_AUCTIONHOUSE, AuctionAct.sell, (body) =>
          sellRequest.write(body, { item: item.id, price: Listing.leastPrice, count: 1 + below(Math.min(5, item.amount)) }),
        )),
    buys:
      his.length > 0 &&
      (() =>
        ask(Commands.MSG_AUCTIONHOUSE, AuctionAct.buy, (body) => buyRequest.write(body, { type: 1, tradeId: his[0].tradeId, count: 1 + below(his[0].num) }))),
    'takes back':
      hers.length > 3 && (() => ask(Commands.MSG_AUCTIONHOUSE, AuctionAct.unsale, (body) => unsaleRequest.write(body, { type: 1, tradeId: hers[0].tradeId }))),
    'opens a letter': letter && (() => ask(Commands.MSG_EMAIL, EmailAct.award, (body) => int64.write(body, letter.id))),
  };
  const open = Object.entries(deeds).filter(([, deed]) => deed);
  if (!open.length) return undefined;
  const [name, deed] = open[below(open.length)];
  (deed as () => void)();
  return name;
}

function present(world: World, players: PlayerFile): Player {
  const saved = players.find(OWN) ?? players.create(OWN, 'Hàng Xóm', 1);
  const known = world.players.get(saved.id);
  if (known) return known;
  const player = world.personOf(saved);
  const isFirst = !saved.features.bag;
  world.join(player);
  world.happens('login', player, isFirst);
  if (isFirst) for (const cheat of ['level 80', 'recharge 100000', `give ${WARE} 60`]) world.cheat(player, cheat);
  return player;
}

/** Wares that are there, with whoever and wherever they lie, beyond those that have ever come into the world. */
export function surplus(world: World, players: PlayerFile): number {
  const own = players.all().filter(({ account }) => account);
  const held = own
    .flatMap((player) => [
      ...itemsOf(player).map(({ type, amount }) => [type, amount]),
      ...lettersOf(player)
        .filter(({ isOld, isHaveAttach }) => isOld && isHaveAttach)
        .map(({ itemID, itemCount }) => [itemID, itemCount]),
    ])
    .concat(
      tradesOf(world)
        .filter(({ ownerId }) => own.some(({ id }) => id === ownerId))
        .map(({ itemType, num }) => [itemType, num]),
    );
  return held.reduce((sum, [type, amount]) => sum + (type === WARE ? amount : 0), 0) - made(world).sum;
}
