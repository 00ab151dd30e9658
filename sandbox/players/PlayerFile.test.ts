/*
 * Checks that saved players survive a broken save, a path that cannot be written and a damaged
 * file. Each test works on real files in a temporary folder and opens a second `PlayerFile` on the
 * same path to see what a next host would find. Fake timers stand in for the save delay only where
 * failed saves are repeated.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { PlayerFile } from './PlayerFile';

const data = mkdtempSync(join(tmpdir(), 'players-'));
afterAll(() => rmSync(data, { recursive: true }));

test('a host that dies while it saves leaves the old players whole', () => {
  const file = join(data, 'crash.json');
  const players = new PlayerFile(file);
  players.create('a', 'Một', 1);
  players.save();
  // What a host leaves behind that ended in the middle of a save.
  writeFileSync(`${file}.part`, readFileSync(file, 'utf8').slice(0, 20));
  expect(new PlayerFile(file).find('a')?.name).toBe('Một');
});

test('players who cannot be saved are saved as soon as it goes, told of once, and nothing piles up meanwhile', () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const complaint = vi.spyOn(console, 'error').mockReturnValue();
  const folder = mkdtempSync(join(data, 'full-'));
  const file = join(folder, 'players.json');
  const players = new PlayerFile(file);
  // A directory in the file's place makes every write fail. It comes after the constructor, which
  // would throw on it, since only a missing file counts as a fresh start.
  mkdirSync(file);
  players.create('a', 'Một', 1);
  // As when money comes in for him.
  expect(() => players.save()).toThrow();
  // Five tries fail, at 1 s to 5 s, yet there is one complaint and no partial file left beside the
  // directory.
  vi.advanceTimersByTime(5000);
  expect([complaint.mock.calls.length, readdirSync(folder)]).toEqual([1, ['players.json']]);
  rmSync(file, { recursive: true });
  vi.advanceTimersByTime(1000);
  expect(new PlayerFile(file).find('a')?.name).toBe('Một');
  complaint.mockRestore();
  vi.useRealTimers();
});

test('the world remembers, and of a damaged file all stand but what is damaged', () => {
  const folder = mkdtempSync(join(data, 'damaged-'));
  const file = join(folder, 'players.json');
  const complaint = vi.spyOn(console, 'error').mockReturnValue();
  // As hosts wrote it before the world had a memory.
  const old = new PlayerFile(join(folder, 'old.json'));
  for (const [account, name] of [['a', 'Một'], ['b', 'Hai'], ['c', 'Ba']]) old.create(account, name, 1);
  old.close();
  writeFileSync(file, JSON.stringify({ openedMs: 5, nextId: 10_004, players: old.all() }, null, 1));
  const players = new PlayerFile(file);
  expect([players.openedMs, players.all()]).toEqual([5, old.all()]);
  players.memory('guilds', () => ({ names: ['Lạc Hồng'] }));
  // `memory` schedules nothing by itself, and `close` writes only while a save is waiting: without
  // this call the guilds would be lost.
  players.saveSoon();
  players.close();
  expect(new PlayerFile(file).memory('guilds', () => ({ names: [] as string[], boss: 1 }))).toEqual({ names: ['Lạc Hồng'], boss: 1 });
  expect(complaint).not.toHaveBeenCalled();

  // A slip of the hand, and a player without a name.
  const text = readFileSync(file, 'utf8');
  // The missing quote breaks the JSON, so it is read line by line and only b is lost; without a
  // name the JSON still parses, but c is no valid player; of the last text nothing can be read.
  for (const [damaged, left] of [[text.replace('"name":"Hai"', '"name":"Hai'), 'ac'], [text.replace('"name":"Ba",', ''), 'ab'], ['{"players":', '']]) {
    writeFileSync(file, damaged);
    const rest = new PlayerFile(file);
    // Made-up players have an empty account and so add nothing to the joined string.
    expect(rest.all().map(({ account }) => account).join('')).toBe(left);
    expect(rest.create('d', 'Bốn', 1).id).toBeGreaterThan(10_000 + left.length);
    const [, aside] = /lies in (\S+)\. /.exec(String(complaint.mock.lastCall))!;
    expect(readFileSync(aside, 'utf8')).toBe(damaged);
    // What could be read is there again at the next start.
    expect(new PlayerFile(file).all().filter(({ account }) => account)).toHaveLength(left.length);
  }
  complaint.mockRestore();
});
