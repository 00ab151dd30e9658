/*
 * Checks drawn figures and the names behind them from end to end. The first test makes each listed
 * figure in two forms, the small file and glTF, flattens both models into named number lists and
 * compares those; a mocked Loader.load answers requests for clip files by making them on the spot.
 * The other tests compare finished files for uniqueness, look names in the tables against the
 * model list, and words read out of Vietnamese names.
 */
import type { Mesh } from 'three';
import { expect, test, vi } from 'vitest';
import { Loader } from '#engine/Loader';
import type { Track } from '#engine/world/Clip';
import { readFigure } from '#engine/world/files/figureFile';
import type { Model } from '#engine/world/Model';
import { modelOf } from '../../figures';
import { skinRows } from '../../skins';
import { rows as heirlooms } from '../../tables/inheritedtreasurestype';
import { rows as steps } from '../../tables/magicweaponbasetype';
import { rows as treasures } from '../../tables/magicweapontype';
import { rows as collected } from '../../tables/skinunreal';
import { rows as divine } from '../../tables/skinunreal.divine';
import { rows as graded } from '../../tables/skinunreal.grades';
import type { Rows } from '../../tables/Tables';
import { readName } from '../words';
import { make, readGltf } from './makeFigure';

/** All numbers of a figure, by what they are for. */
function numbersOf({ source, animations }: Model): Record<string, ArrayLike<number>> {
  // Keys are built from node, attribute, clip and track names, so two models can be compared
  // whatever order their parts come in.
  const numbers: Record<string, ArrayLike<number>> = {};
  source.traverse((node) => {
    // The parent is part of the key, so a bone that hangs from another parent shows up as a
    // missing key; the root reads "in undefined".
    numbers[`${node.name} in ${node.parent?.name}`] = node.matrix.elements;
    const { geometry } = node as Mesh;
    if (!geometry) return;
    numbers.index = geometry.index!.array;
    for (const [name, attribute] of Object.entries(geometry.attributes)) {
      // getComponent turns normalized integers back into fractions, so packed and plain attributes
      // compare by value. With an itemSize of 3, i = 7 reads component 1 of vertex 2.
      numbers[name] = Array.from({ length: attribute.count * attribute.itemSize }, (_, i) =>
        attribute.getComponent(Math.floor(i / attribute.itemSize), i % attribute.itemSize),
      );
    }
  });
  const add = (clip: string, track: Track): void => {
    numbers[`${clip} ${track.name} at`] = track.times;
    numbers[`${clip} ${track.name}`] = track.values;
  };
  for (const { name, tracks, userData, duration } of animations) {
    // A missing speed counts as 0 and a missing loop as looping, so leaving out a default is no
    // difference.
    numbers[name] = [duration, Number(userData.speed) || 0, userData.loop === false ? 0 : 1];
    for (const track of tracks) add(name, track);
  }
  return numbers;
}

test.each([
  { actor: 'role', id: '2/400' },
  { actor: 'npc', id: '7', type: 'child' },
  { actor: 'npc', id: '101', type: 'elder' },
  { actor: 'monster', id: '20001', type: 'kun' },
  { actor: 'weapon', id: '200' },
])('the small file of $actor $id $type holds what the glTF does', async (order) => {
  const load = vi.spyOn(Loader, 'load').mockImplementation((url, _kind, done) => {
    // The id keeps its slashes: "res/actors/clips/more/2.lh" gives the actor "clips" and the id
    // "more/2", which makeFile understands.
    const [, actor, id] = /actors\/(\w+)\/(.+)\.lh/.exec(url)!;
    void make({ actor, id }).then((bytes) => done(bytes!.slice().buffer));
    return () => undefined;
  });
  const model = await readFigure((await make(order))!.slice().buffer as ArrayBuffer);
  const whole = await readGltf((await make({ ...order, form: 'gltf' }))!);
  // Of clips that many share some come later.
  await vi.waitFor(() => expect(model.animations).toHaveLength(whole.animations.length), { timeout: 20_000 });
  load.mockRestore();
  const [small, large] = [numbersOf(model), numbersOf(whole)];
  // Must come before the loop, which looks up each key of the large model in the small one.
  expect(Object.keys(small).sort()).toEqual(Object.keys(large).sort());
  for (const [name, numbers] of Object.entries(large)) {
    // The largest distance between two numbers at the same place. A list that is too short yields
    // NaN, which fails the test below as well.
    const most = Array.from(numbers).reduce((far, number, i) => Math.max(far, Math.abs(number - small[name][i])), 0);
    // The name is compared along with the rest so that a failure tells which list differs.
    expect([name, small[name].length, most < 0.01]).toEqual([name, numbers.length, true]);
  }
});

test('each heirloom, magic treasure and step of the main one has a figure of its own', async () => {
  // A Set, since several rows may share a model; heirlooms are numbered one above their row's key,
  // so key 4 asks for model 5.
  const models = new Set([
    ...Object.keys(heirlooms).map((id) => 1 + Number(id)),
    ...[...Object.values(treasures), ...Object.values(steps)].map(({ rid3d }) => rid3d),
  ]);
  const figures = await Promise.all([...models].map((id) => make({ actor: 'demonsoul', id: String(id), ...modelOf('demonsoul', String(id)) })));
  // As base64 text, files are compared by content; a Set of byte arrays would compare identity and
  // find no duplicates.
  expect(new Set(figures.map((file) => Buffer.from(file!).toString('base64'))).size).toBe(models.size);
});

test('every look has a model of its own, which is called like it', () => {
  // Gives a line of text for each row whose model has another name, so the comparison with an
  // empty list prints the offenders.
  const called = (actor: string, rows: Rows<{ rid3d?: number; name?: string }>): string[] =>
    Object.values(rows).flatMap(({ rid3d, name }) =>
      modelOf(actor, actor === 'role' ? `2/${rid3d}` : String(rid3d)).name === name ? [] : `${actor} ${rid3d}: ${name}`,
    );
  // Rows without a fetterid count as kind 0, which is not asked for below. Where tables share a
  // key, the later one wins.
  const ofKind = (...kinds: number[]): Rows<{ rid3d?: number; name?: string }> =>
    Object.fromEntries(Object.entries({ ...collected, ...graded, ...divine }).filter(([, { fetterid = 0 }]) => kinds.includes(fetterid)));
  expect([
    ...called('mount', ofKind(1, 6)), ...called('weapon', { ...ofKind(2, 5), ...skinRows('godArms'), ...skinRows('hxShenbin') }),
    ...called('wing', { ...ofKind(3), ...skinRows('wing'), ...skinRows('hxWing') }),
    ...called('role', { ...ofKind(4), ...skinRows('fashion'), ...skinRows('hxZhanjia') }),
  ]).toEqual([]);
});

test.each([
  ['Liệt Diễm Đao', { element: 'fire', weapon: 'saber', tone: 'red' }],
  ['Băng Tinh Dực', { element: 'frost', tone: 'ice' }],
  ['Bạch Hổ Chiến Giáp', { beast: 'tiger', tone: 'ice' }],
  ['Hổ Gác Mộng', { beast: 'tiger', element: 'cloud' }],
  ['Tử Dương Bào', { element: 'sun', tone: 'violet' }],
])('%s says what it is', (name, told) => expect(readName(name)).toMatchObject(told));
