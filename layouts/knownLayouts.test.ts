/*
 * Compares the layouts with the tables of knownLayouts. The first two tests need only the
 * catalogue written by the layout build; the other three load the inline layouts through
 * allLayouts, read their uiView trees with nodes, or create them and look at the result.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { getClass } from '#engine/ClassRegistry';
import type { Button } from '#engine/Button';
import { List } from '#engine/List';
import type { SceneNode, SceneRecord } from '#engine/SceneRecord';
import type { View } from '#engine/View';
import { allLayouts } from '#layouts/all';
import { inlineLayouts, knownLayouts, memberKinds, servedBy, withoutUse } from './knownLayouts';
import type { CatalogueEntry } from '../tools/layouts/compile';

/**
 * Read while the module loads, so without a built catalogue no test here runs.
 */
const built = JSON.parse(readFileSync(new URL('./.made/catalogue.json', import.meta.url), 'utf8')) as CatalogueEntry[];

test('layouts bear the names that others look for, and extend what their screens need', () => {
  const faults = built.flatMap(({ folder, name, base, source }) => {
    const known = Object.entries(knownLayouts[folder] ?? {}).flatMap(([expected, names]) => names.split(' ').map((other) => ({ expected, other })));
    // The search ignores case so that a wrong case is found and then reported: with FooBar in the
    // table, a built Foobar fails the exact comparison below. A name that the table lacks passes.
    const found = known.find(({ other }) => other.toLowerCase() === name.toLowerCase());
    return !found || (found.other === name && found.expected === base) ? [] : [`${source}: ${base} ${name} should be ${found.expected} ${found.other}`];
  });
  expect(faults).toEqual([]);
});

test('each known layout is built, or it is told what serves in its place or why there is none', () => {
  const keys = built.map(({ folder, name }) => `${folder}.${name}`);
  const known = Object.entries(knownLayouts).flatMap(([folder, bases]) => Object.values(bases).flatMap((names) => names.split(' ').map((name) => `${folder}.${name}`)));
  // In servedBy the keys are the layouts that serve and the values those they stand in for. A name
  // told in both tables appears twice here and fails the comparison, as does one that is built
  // after all.
  const told = [servedBy, withoutUse].flatMap((names) => Object.values(names).join(' ').split(' '));
  expect(told.toSorted()).toEqual(known.filter((key) => !keys.includes(key)).toSorted());
  // A layout can serve for others only if it is itself built.
  expect(Object.keys(servedBy).filter((key) => !keys.includes(key))).toEqual([]);
});

test.each(Object.entries(inlineLayouts))('%s has its size and members as soon as it is made', async (key, { size, binding, members }) => {
  const Layout = await inline[key]();
  expect(getClass(`ui.modules.${key}UI`)).toBe(Layout);
  const { uiView } = Layout;
  expect(uiView.props.runtime).toBe(binding);
  const expected = Object.entries(members).flatMap(([kind, names]) => names.split(' ').map((name) => [name, memberKinds[kind as keyof typeof memberKinds]]));
  // Compares both ways: a member too many fails like one too few. A node with a runtime is written
  // as its type, a space and the runtime, so memberKinds must use the same form.
  expect(Object.fromEntries(nodes(uiView).filter(({ props }) => props.var).map(({ type, props }) => [props.var, props.runtime ? `${type} ${String(props.runtime)}` : type]))).toEqual(Object.fromEntries(expected));
  const view = new Layout();
  expect([view.width, view.height]).toEqual(size);
  // The members must exist right after the constructor, with no loading in between.
  for (const [name] of expected) expect(view, name).toHaveProperty(name);
});

test('marks of inline layouts show until their screens decide, but for two; lists mark the chosen cell of twelve', async () => {
  const hidden: unknown[] = [];
  const marked: string[] = [];
  for (const key of Object.keys(inlineLayouts)) {
    const all = nodes((await inline[key]()).uiView);
    // Only an explicit false counts; a node without the property shows. The names gather in the
    // order of inlineLayouts, which the expected pair below follows.
    hidden.push(...all.filter(({ props }) => props.visible === false).map(({ props }) => props.var));
    if (all.some(({ props }) => props.name === 'selectBox')) marked.push(key);
  }
  expect(hidden).toEqual(['__imgWarn', '__imageup']);
  expect(marked).toHaveLength(12);
});

test('a list marks its chosen cell alone: by a picture, or a tab by its button', async () => {
  for (const [key, marked] of [
    ['shanhaigodequipui.ShanHaiGodEquipRender', ({ __imgSelected }: Members) => __imgSelected.visible],
    ['vip.VipTabRender', ({ __sFontFight }: Members) => __sFontFight.visible],
    ['corekractiveui.CoreKrActiveTabRender', ({ __btn }: Members) => __btn.selected],
  ] as const) {
    const list = new List();
    list.itemRender = await inline[key]();
    list.array = [1, 2, 3];
    // A function, because the cells must be read anew after the selection changes.
    const chosen = (): unknown[] => list.shownCells.map((cell) => marked(cell as unknown as Members));
    expect(chosen(), key).toEqual([false, false, false]);
    list.selectedIndex = 1;
    expect(chosen(), key).toEqual([false, true, false]);
  }
});

type Members = Record<string, Button>;

const inline = allLayouts as unknown as Record<string, () => Promise<(new () => View) & { uiView: SceneRecord }>>;

/**
 * Lists a tree depth first without its root: a root holding a, which holds b, and then c gives a,
 * b, c. A node without children ends the descent.
 */
function nodes({ child = [] }: Pick<SceneNode, 'child'>): SceneNode[] {
  return child.flatMap((node) => [node, ...nodes(node)]);
}
