/*
 * Plays one role through two runs of a host on the same data directory and checks that rewards
 * left untaken in the first arrive as mail in the second. The first run brings events, purchases,
 * counters and a boss score into a state where something is owed, then stops. Date.now is moved
 * forty days on before the second host starts, so that the time has already gone by when it loads.
 * New letters are then matched by title, in the order of two parallel lists.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { PASS_PRICE } from '#modules/zhanling/pass';
import type { Host } from '#sandbox/Host';
import { activities } from '#sandbox/server/activities';
import { eventOf } from '#sandbox/server/events';
import { guilds } from '#sandbox/server/guilds';
import type { Player } from '#sandbox/server/Player';
import { startHost } from '#sandbox/startHost';
import { passProduct } from '#sandbox/tables/sevendaylateron.zhanlingfly';
import { TestClient } from '../play/TestClient';

const { product } = numbers.themedEvents;
const [MARKET, MILESTONES, KILLS, WHEEL, TREES] = [582, 1731, 436, 309, 303];
const KNB = 5;
const monthMs = 40 * 86_400_000;

interface Letters { mails: { id: number; title: string; itemID: number; itemCount: number }[] }

test('what was earned and not taken is not lost where the host was off for weeks', async () => {
  const data = mkdtempSync(join(tmpdir(), 'nights-'));
  // Both runs get the same directory, so the second loads what the first saved. The player belongs
  // to the host returned with it: after the restart only later.there is current.
  const enter = async (): Promise<{ host: Host; there: Player }> => {
    const host = await startHost({ data });
    const { role } = await TestClient.play(host.url, 'Mai');
    return { host, there: host.world.players.get(role.id)! };
  };
  const { host, there } = await enter();
  const { world } = host;
  const cheat = (name: string, ...values: number[]): void => world.features.find(({ cheats }) => cheats?.[name])!.cheats![name].run(there, values, []);

  // Five days in a row, a picture in parts, pages, and one that counts by day and as a whole.
  for (const id of [562, 563, 564, 569]) activities.begin(world, id, 86_400_000);
  for (const [amount, one] of [[12, product + 10], [68, passProduct], [PASS_PRICE.amount, PASS_PRICE.gift]]) world.pay('Mai', amount, one);
  activities.counted(there, KILLS).myvalue = 2;
  activities.counted(there, MILESTONES).myvalue = 2000;
  activities.counted(there, TREES).planted = 3;
  activities.take(there, activities.row(world, MILESTONES, 1)!);
  // The wheel is written as it stands after one spin with 20 KNB waiting, so nothing depends on
  // chance; its letter below must hold [5, 20].
  activities.counted(there, WHEEL).wheel = { spins: 1, waiting: [{ place: 1, bonus: 1, prizes: [{ item: KNB, num: 20 }] }] };
  activities.take(there, activities.row(world, MARKET, 1)!);
  const boss = eventOf(world, GameFunNumber.WORLDBOSS);
  boss.force(2, 30);
  boss.live();
  boss.score(there, 1);
  cheat('passexp', 1000);
  cheat('week', 1000);
  cheat('gods', 10);
  world.memory('godfloors', () => ({ harm: {} as Record<number, number> })).harm[there.id] = 1;
  guilds(world).all[0].members[0].con = 77;
  // Letters from before the stop are passed over by first(), so an earlier one with the same title
  // can't stand for one sent after the restart.
  const known = new Set((there.saved.features.email as Letters | undefined)?.mails.map(({ id }) => id));
  await host.stop();

  // Bound before the spy replaces Date.now; otherwise the mock would call itself without end.
  const now = Date.now.bind(Date);
  const clock = vi.spyOn(Date, 'now').mockImplementation(() => now() + monthMs);
  const later = await enter();
  const { mails } = later.there.saved.features.email as Letters;
  // Item and count of the first new letter with this title, or undefined while there is none,
  // which keeps the wait below polling.
  const first = (title: string) => mails.filter((one) => one.title === title && !known.has(one.id)).map(({ itemID, itemCount }) => [itemID, itemCount])[0];
  const titles = [
    'Kế Hoạch Bốn Ngày',
    'Chiến Lệnh Diệt Yêu',
    'Quà Sơn Hải',
    'Góp Một Trả Hai',
    'Vòng Quay Mùa Màng',
    'Quà Chiến Lệnh EXP chưa nhận',
    'Quà Tầm Bảo Tuần chưa nhận',
    'Đua Thần Tầng',
    'Cùng Nhau Trồng Cây',
    'Năm Ngày Liền',
    'Ghép Tranh',
    'Nạp Ngày, Nạp Lễ Hội',
    'Trang Sách Đường Thi',
  ];
  // Events are looked after a moment later, one after the other.
  await vi.waitFor(() => expect(titles.filter((title) => !first(title))).toEqual([]), 20_000);
  expect(titles.map(first)).toEqual([
    [KNB, 1500],
    [980_000_715, 10],
    [980_000_930, 5],
    [KNB, 150],
    [KNB, 20],
    expect.anything(),
    expect.anything(),
    expect.anything(),
    [980_000_715, 20],
    expect.anything(),
    expect.anything(),
    expect.anything(),
    expect.anything(),
  ]);
  expect(later.host.world.memory('godfloors', () => ({ cleared: 0 })).cleared).toBeLessThan(10);
  expect(guilds(later.host.world).all[0].members[0].con).toBe(0);
  await later.host.stop();
  clock.mockRestore();
  rmSync(data, { recursive: true });
});
