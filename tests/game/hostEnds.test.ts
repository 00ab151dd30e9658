/*
 * Ends a host at awkward moments, starts another on what the first has left, and checks that
 * nobody has lost or gained by it. Each test gets a fresh host with a folder of its own, brings
 * players into fights, trades, teams or losses, notes their state, ends the host and looks again.
 * Most run twice, once for a host that is stopped in order and once for one that is killed. The
 * variable host is replaced on the way, so the helpers look it up on each call, and a Player taken
 * before the end belongs to the old world.
 */
import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, afterEach, beforeEach, expect, test } from 'vitest';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { teamFor } from '#game/dungeon/dungeonTables';
import { ItemPosition } from '#game/items/ItemPosition';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { itemAction, ItemActionId } from '#game/net/ItemRecords';
import { DuplicateRequest } from '#game/net/commands/Duplicate';
import { TeamAction, TeamRequest } from '#game/net/commands/teamActs';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { AuctionAct, buyRequest, sellRequest } from '#modules/auction/AuctionRecords';
import { GodAct } from '#modules/shanhaidup/floors';
import { FIGHTS_A_DAY } from '#modules/singlecross/rules';
import { EscortAct } from '#modules/westernheaven/WesternHeavenRecords';
import { bossTiers } from '#game/activity/rechargeBosses';
import type { Host } from '#sandbox/Host';
import { mainCity } from '#sandbox/maps';
import type { SavedPlayer } from '#sandbox/players/PlayerFile';
import { eventOf } from '#sandbox/server/events';
import { pkMode } from '#sandbox/server/fighting';
import { enter as joinGuild, guildOf, guilds, memberOf } from '#sandbox/server/guilds';
import type { Player } from '#sandbox/server/Player';
import { isRival } from '#sandbox/server/rivals';
import { startHost } from '#sandbox/startHost';
import { CHAPTERS } from '#sandbox/tables/duplicate';
import { DUEL_TICKET } from '#sandbox/tables/itemtype.arenas';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { TestClient } from '../play/TestClient';

const data = mkdtempSync(join(tmpdir(), 'ends-'));
/**
 * The 5 is a type of item like the other two, but belongings() counts the money among the player's
 * attributes and in letters under it as well.
 */
const [DREAM_TICKET, KNB, STONE] = [980_000_207, 5, 980_000_715];
const weapon: number = ItemPosition.ITEMPOSITION_WEAPON;
let host: Host;
/**
 * Counts the tests and names their folders: the first works in '1', the second in '2'. The ends
 * below find the current folder by it.
 */
let runs = 0;

beforeEach(async () => { host = await startHost({ data: join(data, `${(runs += 1)}`) }); });
// Stops whichever host stands by then, usually the successor, as the first one was stopped in the
// test.
afterEach(() => host.stop());
afterAll(() => rmSync(data, { recursive: true }));

/** Both ways in which a host ends; then another one takes its place. */
const ends: Record<string, () => Promise<void>> = {
  async stopped() {
    // The old host must be done with the folder before the new one reads it.
    await host.stop();
    host = await startHost({ data: join(data, `${runs}`) });
  },
  /** What it has written until then is all that is left. */
  async killed() {
    // The copy is made before the old host stops. Whatever it still puts in order while stopping
    // goes to the old folder, and the new host, which starts on the copy, sees nothing of that, as
    // after a sudden death.
    host.state.players.save();
    cpSync(join(data, `${runs}`), join(data, `${runs}-later`), { recursive: true });
    await host.stop();
    host = await startHost({ data: join(data, `${runs}-later`) });
  },
};
const ways = Object.keys(ends);

/**
 * Finds the player in the host of the moment. The role must be in the world; for somebody who is
 * not logged in there would be nothing to find.
 */
const there = ({ role }: TestClient): Player => host.world.players.get(role.id)!;
/**
 * The act goes out as one byte and each value after it as 64 bits, in the order given.
 */
const ask = (client: TestClient, command: number, act: number, ...values: number[]): void => client.write(command, (packet) => {
  packet.writeByte(act);
  for (const value of values) packet.writeInt64(value);
});

/** All that somebody has, in his bags and in letters. */
function belongings({ attributes, features }: SavedPlayer, type: number): number {
  // Both parts may be missing in somebody who has had no bag or letter yet; they then count as
  // empty.
  const { bag, email } = features as { bag?: { items: { type: number; amount: number }[] }; email?: { mails: Record<string, number>[] } };
  // Only letters that still have their attachment count, or what was already taken out would be
  // counted twice, in the letter and in the bag.
  const inLetters = (email?.mails ?? []).filter(({ isHaveAttach }) => isHaveAttach)
    .flatMap((mail) => ['', '2', '3', '4', '5'].map((n) => [mail[`itemID${n}`], mail[`itemCount${n}`]]).concat([[KNB, mail.emoney]]));
  const lying = (bag?.items ?? []).map((item) => [item.type, item.amount]);
  // Two tickets in the bag and one in a letter make 3. For money the sum starts from the player's
  // own balance instead of 0.
  return [...inLetters, ...lying].reduce((sum, [one, amount]) => sum + (one === type ? amount : 0), type === KNB ? attributes[PlayerAttrib.ATTRIB_EMONEY] : 0);
}

interface Fight {
  /**
   * Left out for fights that cost no item; the state compared below then holds undefined in its
   * place.
   */
  ticket?: number;
  /** How often he has fought today. */
  used(player: Player): number;
  /**
   * Brings the player to where the fight can begin. It runs before the state is noted, so its
   * changes do not count as a price.
   */
  before?(player: Player): void;
  /**
   * Only sends the request. Whether the fight has begun is awaited afterwards for all players
   * together.
   */
  begin(client: TestClient): void;
}

/**
 * The day's records of a player, each with what it starts from. They are the live records, so a
 * test may also write into them.
 */
const today = (player: Player) => ({
  duels: player.daily('duels', () => ({ used: 0 })),
  dreams: player.daily('dreams', () => ({ fights: {} as Record<number, number> })),
  bosses: player.daily('welfareboss', () => ({}) as Record<number, { fights: number }>),
  escort: player.daily('escort', () => ({ robberies: 0 })),
  gods: player.daily('godfloors', () => ({ used: 0 })),
});
const firstBoss = bossTiers[0].type;
/**
 * Takes the type first and the client later, so that enter(1) can stand in the table as a
 * beginning.
 */
const enter = (type: number) => (client: TestClient) => ask(client, Commands.MSG_DUPLICATE, DuplicateRequest.enter, type, 1);

const fights: readonly Fight[] = [
  {
    ticket: DUEL_TICKET,
    used: (player) => today(player).duels.used,
    before: (player) => {
      // The fights of the day are used up, so the next one has to be paid with a ticket.
      today(player).duels.used = FIGHTS_A_DAY;
    },
    begin: (client) => client.cheat('duel'),
  },
  { ticket: DREAM_TICKET, used: (player) => today(player).dreams.fights[1], before: (player) => { today(player).dreams.fights[1] = 1; }, begin: enter(1) },
  {
    // Before the first fight there is no record for this boss, which counts as none.
    used: (player) => today(player).bosses[firstBoss]?.fights ?? 0,
    // The event has to run and the player to have recharged before this boss can be fought.
    before(player) { for (const cheat of [`event ${numbers.towers.activity + 30} 60`, 'recharge 1000']) player.world.cheat(player, cheat); },
    begin: enter(firstBoss),
  },
  {
    used: (player) => today(player).escort.robberies,
    before: ({ world }) => {
      // Gives a rival an escort that has just set out and was robbed by nobody, so that there is
      // something to rob. The request below picks the first rival in the same way and so meets the
      // same one.
      world.file.all().find(isRival)!.features.escort = { quality: 0, carriage: { quality: 1, startMs: world.nowMs, isBlessed: false, robbers: [] } };
    },
    begin: (client) => ask(client, Commands.MSG_WesternHeaven, EscortAct.rob, host.world.file.all().find(isRival)!.id),
  },
  { used: (player) => today(player).gods.used, begin: (client) => ask(client, Commands.MSG_SHANHAIDUP, GodAct.enter) },
];

test.each(ways)('the host is %s in the middle of fights: who has paid for one has his price back, and stands where he came from', async (way) => {
  // The accounts are an0, an1 and so on by the index of the fight. Called again after the end, it
  // brings back the same roles in the same order.
  const enterAll = (): Promise<TestClient[]> => Promise.all(fights.map((_, i) => TestClient.play(host.url, `an${i}`)));
  // What must be the same before and after: fights used today, tickets, the room and its copy. The
  // index ties each client to its fight.
  const state = (client: TestClient, i: number): unknown => [
    fights[i].used(there(client)),
    fights[i].ticket && belongings(there(client).saved, fights[i].ticket),
    there(client).room!.id,
    there(client).room!.copy,
  ];
  const clients = await enterAll();
  for (const [i, client] of clients.entries()) {
    there(client).rise(60, 0);
    if (fights[i].ticket) there(client).bag.give(fights[i].ticket);
    fights[i].before?.(there(client));
  }
  // Noted once all are prepared but nobody fights; it is to this that the new host has to return
  // them.
  const before = clients.map(state);
  for (const [i, client] of clients.entries()) fights[i].begin(client);
  // A room with a copy means that the fight has really begun. Ending the host earlier would test
  // nothing for those who were still outside.
  await expect.poll(() => clients.map((client) => Boolean(there(client).room?.copy))).toEqual(fights.map(() => true));
  const paid = clients.map(state);
  // Each fight must have changed something, or its return to the old state would prove nothing.
  for (const i of fights.keys()) expect(paid[i]).not.toEqual(before[i]);
  await ends[way]();
  expect((await enterAll()).map(state)).toEqual(before);
});

test.each(ways)('the host is %s among players who deal with each other: what was drawn, sold and sent is there, and everybody has left', async (way) => {
  const [mai, nam] = await Promise.all(['mai', 'nam'].map((account) => TestClient.play(host.url, account)));
  // These belong to the first host. After its end they are no longer asked; their roles are looked
  // up anew.
  const [seller, buyer] = [there(mai), there(nam)];
  const { world } = host;
  for (const cheat of ['level 60', 'recharge 10000', 'hunt 1', `give ${STONE} 10`]) for (const one of [seller, buyer]) world.cheat(one, cheat);
  joinGuild(world, guilds(world).all[0], mai.role.id);

  // The sale names the item by its own id in the seller's bag, not by its type.
  const goods = (player: Player): number => player.bag.items.find(({ type }) => type === STONE)!.id;
  const sell = (client: TestClient, count: number): void =>
    client.write(Commands.MSG_AUCTIONHOUSE, (packet) => {
      packet.writeByte(AuctionAct.sell);
      sellRequest.write(packet, { item: goods(there(client)), price: 100, count });
    });
  sell(mai, 4);
  // Reads the auction of whichever host stands, so the same function serves before and after the
  // end.
  const listed = (): { tradeId: number; ownerId: number; num: number }[] =>
    host.world
      .memory('auction', () => ({ trades: [] as { tradeId: number; ownerId: number; num: number }[] }))
      .trades.filter(({ ownerId }) => ownerId === mai.role.id);
  await expect.poll(listed).toHaveLength(1);
  const [{ tradeId }] = listed();
  // Three of the four stones on sale are bought, so one remains in the trade. A half sold trade
  // has to survive with the right rest.
  nam.write(Commands.MSG_AUCTIONHOUSE, (packet) => { packet.writeByte(AuctionAct.buy); buyRequest.write(packet, { type: 1, tradeId, count: 3 }); });
  nam.act(ActionId.toDivination, 1, 1);
  // Both requests must have had their effect before the state is noted, or one could arrive in
  // between.
  await expect.poll(() => [listed().map(({ num }) => num), Boolean(buyer.saved.features.hunts)]).toEqual([[1], true]);

  const [war, field] = [GameFunNumber.FACTIONVIE, GameFunNumber.ABATTOIR].map((fun) => eventOf(world, fun));
  war.force(3, 30);
  war.live();
  // With points in the war the seller has something to get when it ends, which is the letter
  // awaited at the end.
  war.score(seller, 50);
  field.force(2, 30);
  field.live();
  field.enter(seller);
  // In the field he is in mode 5. After the return he must be in mode 1, or he would carry the
  // rule of the field into the city.
  expect(pkMode(seller).mode).toBe(5);
  const things = (saved: SavedPlayer): unknown => [belongings(saved, KNB), belongings(saved, STONE), saved.features.hunts];
  // The records go on living after this line; without a copy later changes would slip into what is
  // compared. Letters are counted, so it does not matter whether stones and money lie in the bag
  // or are still in the post.
  const before = [seller, buyer].map(({ saved }) => structuredClone(things(saved)));
  await ends[way]();

  // Taken from the file by id, since nobody has logged in to the new host yet.
  const saved = [mai, nam].map(({ role }) => host.world.file.withId(role.id)!);
  expect([saved.map(things), listed().map(({ num }) => num)]).toEqual([before, [1]]);
  // Nobody has come back yet.
  expect(memberOf(guildOf(host.world, mai.role.id)!, mai.role.id)!.leftMs).toBeGreaterThan(0);
  const back = await TestClient.play(host.url, 'mai');
  expect([pkMode(there(back)).mode, there(back).room!.id]).toEqual([1, mainCity]);
  // The war that he fought in has ended without him.
  const letters = (): string[] => (there(back).saved.features.email as { mails: { title: string }[] }).mails.map(({ title }) => title);
  // The letter may be written a while after the start, hence the longer patience. Its title is put
  // together from the name in the table of functions.
  await expect.poll(letters, { timeout: 5000 }).toContain(`Quà ${host.world.rows<{ name: string }>('distribute')[GameFunNumber.FACTIONVIE].name}`);
});

test.each(ways)('the host is %s while a team is in its dungeon: who comes back is not among strangers', async (way) => {
  const goTogether = async (...accounts: string[]): Promise<TestClient[]> => {
    const [leader, other] = await Promise.all(accounts.map((account) => TestClient.play(host.url, account)));
    // A body that begins with another act gives undefined, which lets the wait go on to the next
    // message instead of ending it.
    const hears = (client: TestClient, act: number): Promise<true> => client.next(Commands.MSG_TEAM, (body) => body.readUint8() === act || undefined);
    ask(leader, Commands.MSG_TEAM, TeamRequest.found, teamFor(CHAPTERS, 1));
    ask(leader, Commands.MSG_TEAM, TeamRequest.invite, other.role.id);
    // The invitation must have reached the other before he can accept it, and his readiness the
    // leader before he enters: each wait keeps the next request from coming too early.
    await hears(other, TeamRequest.invite);
    ask(other, Commands.MSG_TEAM, TeamRequest.accept, leader.role.id);
    ask(other, Commands.MSG_TEAM, TeamAction.TEAM_ACT_READY, 1);
    await hears(leader, TeamAction.TEAM_ACT_READY);
    enter(CHAPTERS)(leader);
    // It must be the very same room for both, not merely two copies of the same dungeon.
    await expect.poll(() => there(leader).room?.copy && there(other).room === there(leader).room).toBe(true);
    return [leader, other];
  };
  await goTogether('mai', 'nam');
  await ends[way]();
  // Another pair enters the same dungeon on the new host before the first leader returns. Were he
  // put back by the room's number, he could land among them.
  const [stranger] = await goTogether('lan', 'ha');
  const mai = await TestClient.play(host.url, 'mai');
  // He stands in the main city, and the strangers are still just two.
  expect([there(mai).room!.id, there(stranger).room!.players.size]).toEqual([mainCity, 2]);
});

test.each(ways)('the host is %s after something has gone that a lost line did not tell: who comes back hears of it', async (way) => {
  const an = await TestClient.play(host.url, 'an');
  const { bag } = there(an);
  // One piece of gear and one stone, so that both something worn and something lying in the bag
  // gets lost. The items are kept, because their ids are needed for what is told later.
  const lost = [gearType(weapon, 1), STONE].map((type) => {
    bag.give(type);
    return bag.items.find((item) => item.type === type)!;
  });
  bag.wear(lost[0], weapon);
  // Taken away on the server directly, and the host ends right after it.
  for (const item of lost) bag.drop(item);
  await ends[way]();
  const back = await TestClient.play(host.url, 'an');
  // The client says that it is ready; what it has missed is told after that.
  back.act(ActionId.loginOK);
  // What is worn has to be taken off first.
  const told = [[ItemActionId.unEquip, lost[0].id, weapon], [ItemActionId.drop, lost[0].id, 0], [ItemActionId.drop, lost[1].id, 0]];
  // The waits follow one another, so the order counts: taking off, dropping the gear, dropping the
  // stone. Messages that do not match are passed over.
  for (const expected of told) {
    await back.next(Commands.MSG_ITEM, (body) => {
      const { id, itemId, data } = itemAction.read(body);
      return expected.join() === [id, itemId, data].join() || undefined;
    });
  }
});

test('where the machine\'s clock was put back meanwhile, the world goes on from the moment of its end', async () => {
  const an = await TestClient.play(host.url, 'An');
  // Seven hours ahead of the machine. For the next host the clock then looks as if it had been put
  // back by as much.
  host.world.skip(7 * 3_600_000);
  const { nowMs } = host.world;
  await ends.stopped();
  expect(host.world.nowMs).toBeGreaterThanOrEqual(nowMs);
  // Not a moment earlier and at most ten minutes later: the world neither falls back to the
  // machine's time nor leaps ahead a second time.
  expect(host.world.nowMs - nowMs).toBeLessThan(600_000);
  expect(host.world.file.withId(an.role.id)).toBeDefined();
});
