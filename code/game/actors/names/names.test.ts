/*
 * Checks name plates by their parts: where they stand, which are visible, what they say and when
 * they are painted. Most tests set values on a plate, let the test world run so that the deferred
 * layout happens, and then read the parts. Stage, Common and Logics are shared by all tests, so a
 * test that changes the player or the device puts it back at its end.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pictures } from '#engine/pictures';
import { stage } from '#engine/Stage';
import { TestWorld } from '#game/actors/testWorld';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { TaskState } from '#game/task/taskTables';
import { ActName } from './ActName';
import { MonsterName, strengthColor } from './MonsterName';
import { MoshenName } from './MoshenName';
import { NpcName } from './NpcName';
import { PlateDigits } from './PlateDigits';
import { PlateImage } from './PlateImage';
import { PlateText } from './PlateText';
import { PlayerName } from './PlayerName';

let t: TestWorld;
beforeEach(() => {
  t = new TestWorld({
    upmoxiulev: { 3: { id: 3, titlename: 'canh_gioi_3' }, 4: { id: 4, titlename: 'canh_gioi_4' } },
    monstertype: { 60: { id: 60, name: 'Bia mộ', level: 1, rid: 1, sort: 9999, param1: 0 } },
  });
  // With sizes listed beforehand the layout can reckon with these pictures although no image is
  // loaded.
  pictures.know({ 'common/canh_gioi_3.png': { w: 200, h: 40 }, 'common/canh_gioi_4.png': { w: 92, h: 29 } });
});
afterEach(() => t.close());

test('a monster\'s name tells whether the player is strong enough', () => {
  // Needed strength up to the player's own is green, up to one and a half times of it orange, and
  // 15,001 against 10,000 is red.
  expect([10_000, 10_001, 15_000, 15_001].map((needed) => strengthColor(10_000, needed))).toEqual(['#6bff1b', '#fc9010', '#fc9010', '#ff3d3d']);
});

test('the realm stands left of the name, the farther the longer the name is', () => {
  const plate = new PlayerName(new ActName(), 5);
  plate.actorName = 'Diệp Cô Tinh Tuyết';
  plate.realm = 3;
  t.run(20);
  const name = plate.parts.find((part) => part instanceof PlateText)!;
  const realm = plate.parts.find((part) => part instanceof PlateImage)!;
  expect(name.width).toBeGreaterThan(90);
  // The long name lets the first rule for x win: 108 for the wide picture, and one more for each
  // pixel of the name beyond 90. The picture is 40 high, so its rise is held at 8.
  expect([realm.x, realm.y]).toEqual([-(200 - 92) - (name.width - 90), name.y - 8]);
  expect(name.x).toBe((ActName.FIXSIZE - name.width) >> 1);
  // A small picture does not touch a short name, and stands in its line.
  plate.actorName = 'Gió Đêm';
  plate.realm = 4;
  t.run(20);
  // 92 is the width of the picture and 6 the least gap, so its right side ends just before the
  // name. The halves of both heights meet on one line.
  expect([realm.x + 92 + 6, realm.y + 29 / 2]).toEqual([name.x, name.y + name.height / 2]);
});

test('a phone has room for the own name and title; where guild and realm have none, they would take both along', () => {
  // The device is set before the run because the layout reads it only then. The realm is the only
  // picture here, so a visible part without text must be it.
  const lines = (id: number, onMobile: boolean): unknown[] => {
    stage.onMobile = onMobile;
    const plate = new PlayerName(new ActName(), id);
    Object.assign(plate, { roleTitle: 'Kẻ Ru Rồng', faction: 'Mộ Vân', actorName: 'Lan', realm: 4 });
    t.run(20);
    return plate.parts.filter(({ visible }) => visible).map((part) => (part instanceof PlateText ? part.text : 'realm'));
  };
  const own = (Common.playerID = 5);
  // Own plate on a desktop, another's on a phone, own on a phone: only the last is cramped.
  // Sorting makes the order of the parts irrelevant.
  const seen = [lines(own, false), lines(own + 1, true), lines(own, true)].map((list) => list.sort());
  stage.onMobile = false;
  Common.playerID = 0;
  const all = ['Kẻ Ru Rồng', 'Lan', 'Mộ Vân', 'realm'];
  expect(seen).toEqual([all, all, ['Kẻ Ru Rồng', 'Lan']]);
});

test('the picture of a demon god\'s rank goes when he has none', () => {
  const plate = new MoshenName(new ActName(), 5);
  // Rank 0 takes the part off the plate instead of hiding it, and rank 3 brings one back.
  expect([2, 0, 3].map((rank) => {
    plate.title = rank;
    return plate.parts.length;
  })).toEqual([1, 0, 1]);
});

test('what has changed on a plate while it was away is painted when it is back', () => {
  const holder = new ActName();
  const plate = (holder.plate = new PlayerName(holder, 5));
  holder.active = false;
  plate.actorName = 'Lan';
  t.run(20);
  // The brackets reach a member that is not public. A plate without a picture has not been painted
  // yet.
  const painted = (): boolean => holder['quad'].picture !== null;
  const away = painted();
  holder.active = true;
  expect([away, painted()]).toEqual([false, true]);
  holder.destroy();
});

test('a picture that comes late is shown when it comes, of a strip one frame; one that has been replaced meanwhile changes nothing', () => {
  // Load handlers in the order of the requests; calling one lets that picture arrive. Each step
  // uses a new picture name, since a known address is shared and would create no further image.
  const arrivals: (() => void)[] = [];
  vi.stubGlobal('Image', class {
    readonly naturalWidth = 60;
    readonly naturalHeight = 90;
    addEventListener(type: string, run: () => void): void { if (type === 'load') arrivals.push(run); }
  });
  const changed = vi.fn();
  const part = Object.assign(new PlateImage(changed, 'danh_hieu_tre'), { frames: 3, index: 2 });
  const drawn: unknown[][] = [];
  // Gives the size, then the arguments of each drawing without the image, then the number of calls
  // so far. Before the arrival nothing is drawn, so three numbers remain.
  const paint = (): unknown[] => {
    drawn.length = 0;
    part.paint({ drawImage: (_image: unknown, ...place: unknown[]) => void drawn.push(place) } as unknown as CanvasRenderingContext2D);
    return [part.width, part.height, ...drawn, changed.mock.calls.length];
  };
  const before = paint();
  arrivals[0]();
  // Three frames in a strip 90 high are 30 each, so frame 2 is cut out at 60. The arrival has been
  // told once.
  expect([before, paint()]).toEqual([[0, 0, 0], [60, 30, [0, 60, 60, 30, 0, 0, 60, 30], 1]]);
  part.setTexture('danh_hieu_hai');
  part.setTexture('danh_hieu_ba');
  // The second picture was replaced before it came: the size stays 0 and the count stays 1. Only
  // the third raises it to 2, and the fourth finds its part destroyed.
  arrivals[1]();
  expect(paint()).toEqual([0, 0, 1]);
  arrivals[2]();
  expect(paint().at(-1)).toBe(2);
  part.setTexture('danh_hieu_bon');
  part.destroy();
  arrivals[3]();
  expect(changed).toHaveBeenCalledTimes(2);
  // Digits have their place in the name only then, too.
  const digits = Object.assign(new PlateDigits(changed), { value: 25 });
  digits.setSkin('so_tre', '012345');
  arrivals[4]();
  expect([digits.width, changed.mock.calls.length]).toEqual([12, 3]);
  vi.unstubAllGlobals();
});

test('a picture that did not come is asked for again by the next plate, one that has come is not', () => {
  const asked: { come(type: string): void }[] = [];
  // Handlers are kept by event name, so that a test can let the same image either fail or arrive.
  vi.stubGlobal('Image', class {
    private readonly ways: Record<string, () => void> = {};
    constructor() { asked.push(this); }
    addEventListener(type: string, run: () => void): void { this.ways[type] = run; }
    come(type: string): void { this.ways[type](); }
  });
  vi.spyOn(console, 'warn').mockReturnValueOnce();
  const count = (): number => {
    new PlateImage(vi.fn(), 'danh_hieu_mat');
    return asked.length;
  };
  // Two plates share one request. After the error the address is forgotten and the next plate asks
  // a second time; after the load nobody asks again.
  const first = [count(), count()];
  asked[0].come('error');
  const again = count();
  asked[1].come('load');
  expect([...first, again, count()]).toEqual([1, 1, 2, 2]);
  vi.unstubAllGlobals();
});

test('lives of the arena, as many marks as are left', () => {
  const camps = new Map([[5, 1], [9, 1], [6, 2]]);
  Object.assign(Logics.commonLogic, { crossserver3v3Camp: camps, crossserver3v3prepare: false });
  Common.playerID = 9;
  const lit = (plate: PlayerName, lives: number): number[] => {
    plate.crossServer3v3 = lives;
    return plate.parts.filter((part) => part instanceof PlateImage).map((part) => part.index);
  };
  const friend = new PlayerName(new ActName(), 5);
  // Three lives leave the new marks lit, and each smaller number darkens one more from the right.
  expect([3, 2, 1, 0].map((lives) => lit(friend, lives).join(''))).toEqual(['111', '110', '100', '000']);
  expect(friend.labelColor).toBe('#00ff00');
  const foe = new PlayerName(new ActName(), 6);
  Object.assign(Logics.commonLogic, { crossserver3v3prepare: true });
  // During the preparation 0 lives darken nothing. The PK value that follows would make the name
  // green, but while the marks stand it keeps the red of the other camp.
  expect(lit(foe, 0)).toEqual([1, 1, 1]);
  // His record may come again.
  foe.pkValue = 0;
  expect(foe.labelColor).toBe('#ff0000');
  friend.crossServer3v3Remove();
  expect(friend.parts).toHaveLength(0);
  Common.playerID = 0;
});

test('a tombstone counts down to the return of its boss, once a second however often it is shown', () => {
  // A hundred hours, so that the hours need three digits.
  const back = new Date(Common.timMgr.serverTime + 100 * 3_600_000);
  const digits = (n: number): string => String(n).padStart(2, '0');
  // The server counts in its own zone, which is this one here.
  Common.timMgr.serverTimeZone = 0;
  const time = Number(
    `${back.getUTCFullYear()}${digits(back.getUTCMonth() + 1)}${digits(back.getUTCDate())}${digits(back.getUTCHours())}${digits(back.getUTCMinutes())}${digits(back.getUTCSeconds())}`,
  );
  Object.assign(Logics.commonLogic, { killBossTime: { 60: time } });
  const plate = new MonsterName(new ActName(), 5, 60);
  plate.actorName = 'Bia mộ';
  t.run(100);
  const tasks = Common.timMgr.taskCount;
  // Shown three times and hidden twice in between, the plate ends with one timer; one left over
  // from an earlier round would raise the count.
  for (let i = 0; i < 3; i++) {
    plate.onEnable();
    plate.showTime(60);
    if (i < 2) plate.onDisable();
  }
  expect(Common.timMgr.taskCount - tasks).toBe(1);
  const line = plate.parts.filter((part) => part instanceof PlateText).at(-1)!;
  // A second may pass between reckoning the time and reading the line, hence two accepted answers.
  expect(line.text).toMatch(/^Hồi sinh sau: (100:00:00|99:59:5\d)$/);
  t.run(2000);
  expect(line.text).toMatch(/99:59:5\d$/);
  // Out of view for a while.
  plate.onDisable();
  t.run(10_000);
  plate.onEnable();
  t.run(1000);
  expect(line.text).toMatch(/99:59:4\d$/);
  // The server tells another time.
  Object.assign(Logics.commonLogic, { killBossTime: { 60: time - 10_000 } });
  // In the packed number the hours stand at the ten thousands, so 10,000 less is one less in the
  // hours. The event alone must renew the line, with no time passing.
  Common.evtMgr.dispatch(ModuleEvent.bossTimeRefresh);
  expect(line.text).toMatch(/98:59:4\d$/);
  plate.destroy();
  t.run(20);
  expect(Common.timMgr.taskCount).toBe(tasks);
});

test('over an NPC who takes a finished task stands a question mark, over one with a new task an exclamation mark', () => {
  const plate = new NpcName(new ActName(), 7);
  const sign = (mark: number): string[] => {
    plate.mark = mark;
    // Collects only texts that are exactly one of the two signs, so names and other lines do not
    // disturb the result.
    return plate.parts.flatMap((part) => (part instanceof PlateText && /^[?!]$/.test(part.text) ? [part.text] : []));
  };
  const [NEW, NONE] = [4, 0];
  expect([TaskState.accepted, TaskState.finishable, NEW, NONE].map(sign)).toEqual([['?'], ['?'], ['!'], []]);
});

test('who speaks again while his last words stand is heard for the whole time', () => {
  const plate = new NpcName(new ActName(), 7);
  plate.say('Ai đó?', 1000);
  t.run(800);
  plate.say('Lại đây!', 1000);
  // 1600 have passed: the first words would have ended at 1000, the second last until 1800. At
  // 2000 there is silence.
  t.run(800);
  const speaks = [plate.isSpeaking];
  t.run(400);
  expect([...speaks, plate.isSpeaking]).toEqual([true, false]);
  plate.destroy();
});
