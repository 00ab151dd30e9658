/*
 * Finds the classes whose objects are used again, spoils the fields of one object of each, clears
 * it with reset, and compares it with a fresh one. Classes come from two sources: exports of
 * source files that declare a reset, and classes for which a pool was made while those files
 * loaded. What still differs must match the list of fields that are set anew at each use, so both
 * a forgotten field and an outdated entry show.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import type * as pools from '#core/CommonPool';
import { EngineViewBase } from '#engine/EngineViewBase';
import { FontClip } from '#engine/FontClip';
import { Image } from '#engine/Image';
import { Text } from '#engine/Text';
import { Actor } from '#game/actors/Actor';
import { testScreens } from '#game/ui/testScreens';

// Records, cells and effects live in pools: who gets one next must find nothing of the one before. Of figures `figuresAgain.test.ts` tells.

type Fields = Record<string, unknown>;
interface Kind {
  new (): Fields & { reset(): void };
  release?(one: object): void;
}

/** Whatever pools are made for, also where no other file knows of it. */
const pooled = vi.hoisted(() => new Set<unknown>());
vi.mock('#core/CommonPool', async (original) => {
  const { CommonPool } = await original<typeof pools>();
  return {
    CommonPool: class<T extends InstanceType<Kind> & { cacheStatus: number }> extends CommonPool<T> {
      constructor(cls: new () => T, ...sizes: number[]) {
        super(cls, ...sizes);
        pooled.add(cls);
      }
    },
  };
});

/** What is put there each time that one is used. */
const setAnew: Readonly<Record<string, string | undefined>> = {
  EffectFont: '_mobileScale _fontType _fangAn _right _len _size _basePointX _basePointY loss sinceMs',
  ExpEffect: 'steps', GodAnimalMaigcLink: 'grown', ItemIconRender: 'isMarked isOffering _isInOutTime _range', MagicAssault: 'way',
  PooledPicture: 'isPlaying', PopupSprite: 'markup hasLinks baseY risen task', RenderData: 'iconType', Request: 'extension resourceId resourceType name',
  Task: 'id delay last interval times', YuanShenSkillEffect: 'steps', yuanbaoEffet: 'steps',
};

/** All that live in a pool, and clear up after themselves. */
async function kinds(): Promise<Kind[]> {
  const root = new URL('../../', import.meta.url).pathname;
  const found = new Set<Kind>();
  for (const folder of ['core', 'code/game'])
    for (const file of readdirSync(root + folder, { recursive: true, encoding: 'utf8' })) {
      const path = `${root}${folder}/${file}`;
      // The text is searched before the import, so files without a reset are not loaded from here.
      if (!file.endsWith('.ts') || /test\w*\.ts$/i.test(file) || !/\breset\(\): void/.test(readFileSync(path, 'utf8'))) continue;
      for (const one of Object.values((await import(/* @vite-ignore */ path)) as object) as unknown[]) {
        // Exports that are no functions, and arrow functions, have no prototype and fall out at
        // the next check.
        const { prototype } = (typeof one === 'function' ? one : {}) as { prototype?: Fields };
        // Figures are left out here, whether Actor itself or what extends it.
        if (typeof prototype?.reset === 'function' && one !== Actor && !(prototype instanceof Actor)) found.add(one as Kind);
      }
    }
  // This comes after the loop because its imports are what makes the pools; it adds classes that
  // are not exported.
  for (const one of pooled as Set<Kind>) if (typeof one.prototype.reset === 'function') found.add(one);
  return [...found].filter((Kind) => {
    const one = new Kind();
    // A reset alone does not make a class one of a pool; its objects must also carry one of these
    // marks.
    return 'cacheStatus' in one || 'needReset' in one;
  });
}

const ON_LOAN = 1;
/**
 * The pool's own bookkeeping changes by design while an object is lent and given back, so it is
 * not compared.
 */
const isOfPool = /^(cacheStatus|inLink\w*|nextLink|needReset|linkType|use)$/;
/** Nothing, however it is written. */
const plain = (value: unknown): unknown => value || undefined;
/**
 * Gives a value that differs: 0 becomes 1, false becomes true, undefined becomes a text. Objects
 * and null come back unchanged.
 */
const otherThan = (value: unknown): unknown => {
  if (typeof value === 'number') return value + 1;
  return typeof value === 'boolean' ? !value : typeof value === 'string' || value === undefined ? `${value}x` : value;
};

test('what is used again is as new', async () => {
  testScreens();
  for (const level of ['warn', 'log'] as const) vi.spyOn(console, level).mockReturnValue();
  // Fields that the engine's own parts bring along are taken out, so only what a class adds is
  // checked.
  const ofEngine = new Set([EngineViewBase, FontClip, Image, Text].flatMap((Part) => Object.keys(new Part())));
  const all = await kinds();
  const left = all.flatMap((Kind) => {
    const [one, fresh] = [new Kind(), new Kind()];
    const own = Object.keys(one).filter((name) => !isOfPool.test(name) && !ofEngine.has(name));
    for (const name of own) one[name] = otherThan(one[name]);
    // The object must look lent before it is given back through release; this field is not among
    // those spoiled above.
    if ('cacheStatus' in one) one.cacheStatus = ON_LOAN;
    Kind.release?.(one);
    one.reset();
    // 0, false, an empty text and undefined all count as nothing here. Fields that hold an object,
    // null or a function in the fresh one are not compared.
    const names = own.filter((name) => plain(one[name]) !== plain(fresh[name]) && !['object', 'function'].includes(typeof fresh[name])).join(' ');
    // The names are compared as one text, so the entries in the list must stand in the order in
    // which the class creates its fields. A listed field that reset does clear is reported as
    // well.
    return names === (setAnew[Kind.name] ?? '') ? [] : [`${Kind.name}: ${names}`];
  });
  // The count guards against a search that finds hardly any classes and so has nothing to complain
  // of.
  expect([left, all.length > 15]).toEqual([[], true]);
});
