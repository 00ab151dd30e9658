/*
 * Draws item cells in many named states and checks the text that describes them. Setup fills one
 * shared map with functions that each bring a cell into a state, then draws them all once so that
 * loading is over before anything is compared. Both tests walk that map: one holds new cells
 * against the stored snapshot, the other leads a single pooled cell through the states and holds
 * it against new ones. Timers are faked, so the tests move time on themselves.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass, passAll } from '#engine/testTime';
import { Common } from '#game/Common';
import { RenderData } from '#game/data/RenderData';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemPosition } from '#game/items/ItemPosition';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { looksOf } from '#game/ui/testLooks';
import { testScreens } from '#game/ui/testScreens';
import { hostTables, tipSamples } from '../../../../layouts/page/tipSamples';
import { familySamples } from '../../../../sandbox/familySamples';
import { cellParts, type PartName } from './cellParts';
import { effectOf } from './frameEffects';

/*
 * All that stands on a cell, part by part with its place and size, for each family of items and for whatever a screen may ask of it: `cells.txt`, written anew by
 * `npx vitest run cellsShow -u`.
 */

type Show = (cell: ItemIconRender) => void;
/**
 * The key leads its line in the snapshot, and insertion order is the order of the lines. A second
 * state under the same name would replace the first without a word.
 */
const states = new Map<string, Show>();

/**
 * A part that was never made and one that is hidden or off the stage both give no entry. That lets
 * a reused cell, which keeps parts from earlier states, read the same as a new one.
 */
function partsOf(cell: ItemIconRender): string[] {
  // The cast goes round the declared type, so the compiler won't notice if `partIfMade` is
  // renamed.
  const made = cell as unknown as { partIfMade(name: PartName): Sprite | undefined };
  const parts = (Object.keys(cellParts) as PartName[]).flatMap((name) => {
    const node = made.partIfMade(name);
    const looks = node?.visible && node.onStage && looksOf(node);
    return looks ? [`${name}: ${looks}${node.numChildren ? `, with ${node.numChildren}` : ''}`] : [];
  });
  const { data } = cell.dataSource ?? {};
  // Asked of the item, not read from the cell's nodes; without an `Item` there is no such entry.
  const light = data instanceof Item && effectOf(data);
  return [`${cell.width}x${cell.height}`, ...parts, ...(light ? [`${light} runs round it`] : [])];
}

/**
 * The cell must be on the stage first, because `partsOf` skips nodes that are not. It stays there
 * afterwards, and the callers clear the stage.
 */
function shown(show: Show, cell = new ItemIconRender()): string[] {
  stage.addChild(cell);
  show(cell);
  pass(20);
  return partsOf(cell);
}

/**
 * `more` is assigned last and so wins: with no item the id starts as undefined, and `{ id: 4 }`
 * then sets it. Flags have to be on the cell before the refresh.
 */
const record = (data: Item | undefined, more: Partial<RenderData> = {}, flags: Partial<ItemIconRender> = {}): Show => (cell) => {
  cell.dataSource = Object.assign(new RenderData(), { id: data?.itemTypeId, data, ...more });
  Object.assign(cell, flags);
  cell.refresh();
};

beforeAll(async () => {
  vi.useFakeTimers();
  testScreens(hostTables());
  const { container } = Logics.itemLogic.itemEquip;
  const families = tipSamples();
  for (const [i, family] of Object.keys(familySamples).entries()) {
    // Pairs by index, so `tipSamples` must keep the key order of `familySamples`.
    const item = families[i];
    const { equipposition } = item;
    if (item.isEquip) {
      // The first family at a place stays the worn one. Drawing starts after this loop, so
      // `wornWith` finds the neighbours of a piece whatever their order here.
      container[equipposition] ??= item;
      states.set(`${family}, worn`, record(item));
      // Being at its own place lets body gear pass `isOnBody`, so a bless of 13 reads "+13". This
      // copy is not the object in the container, which keeps `__imgGod` off.
      const grown = Object.assign(Item.fromTypeId(item.itemTypeId), { position: equipposition, ownerid: 9, bless: 13, bless2: 7 });
      states.set(`${family}, another player's`, record(grown));
    }
    states.set(
      `${family}, in the pack`,
      record(Object.assign(Item.fromTypeId(item.itemTypeId), { position: ItemPosition.ITEMPOSITION_NORMALPACK, amount: 3 })),
    );
  }
  // A new item each time, so the fields set for one state don't reach another.
  const sword = (more: object = {}): Item => Object.assign(Item.fromTypeId(familySamples.BASEEQUIP_PART_TYPE.type), more);
  const realm = Item.fromTypeId(familySamples.REALMEQUIP_PART_TYPE.type);
  const records: Readonly<Record<string, Partial<RenderData>>> = {
    'its amount': { amount: 120_000 },
    'held of needed': { numberTxt: '3/5', numberTxtColor: '#ff0000' },
    'a number as a text': { numberTxt: '250000' },
    'one, told': { amount: 1, needAlwaysShowAmount: true },
    disabled: { isDisable: true },
    'better than the worn one': { isShowUpTag: true },
    locked: { packageLock: true },
    'a tag': { tag: 'common/x.png' },
    'a tag, kept away': { tag: 'common/x.png', notShowImgSkin: true },
    'a quality that is needed': { param2: { needque: 1 } },
  };
  for (const [name, more] of Object.entries(records)) states.set(`a sword, ${name}`, record(sword(), more));
  states.set('realm gear without its tag', record(realm, { hidImgTag: true }));
  for (const flag of [1, 2]) states.set(`a sword, bound by ${flag}`, record(sword({ flag }), { isShowBind: true }));
  for (const bless of [1, 6]) states.set(`golden body at ${bless}`, record(sword({ position: ItemPosition.ITEMPOSITION_DEPUTYBODYEQUIPB, bless })));
  states.set('needed to awaken', record(sword({ param0: 1 })));
  states.set('needed to awaken, without tags', record(sword({ param0: 1 }), { hidImgTag: true }));
  const timed = Object.values(Game.jsons.itemtype as Readonly<Record<number, { id: number; duration?: number; flag?: number }>>).filter(
    ({ duration }) => duration,
  );
  // A kind that the table lacks adds no states. The item is made at each drawing, so its time
  // counts from that moment and not from the setup.
  for (const kind of [timed.find(({ flag }) => flag !== 128), timed.find(({ flag }) => flag === 128)])
    for (const [name, ms] of Object.entries({ 'over since now': 0, 'for two seconds': 2000, 'for a day': 86_400_000 }))
      if (kind)
        states.set(`timed thing ${kind.id}, ${name}`, (cell) =>
          record(Object.assign(Item.fromTypeId(kind.id), { time: Common.timMgr.serverTime + ms, amount: 3 }))(cell),
        );
  for (const id of [-1, 0, 4, 5]) states.set(`thing ${id}`, record(undefined, { id, amount: 5 }));
  const pellet = Item.fromTypeId(familySamples.KERUN_PELLET_ITEM_PART_TYPE.type);
  states.set('a pellet with a red dot', record(pellet, { bubble: true }));
  states.set('a pellet with a dot of the cell', record(pellet, {}, { bubble: true }));
  const flags: Readonly<Record<string, Partial<ItemIconRender>>> = {
    large: { _isBig: true }, small: { _isSmall: true }, 'of which the frame is seen': { hideItem: true },
    'without its grade': { _hideLevelImg: true }, chosen: { isSelect: true },
  };
  for (const [name, more] of Object.entries(flags)) states.set(`a sword, ${name}`, record(sword(), {}, more));
  states.set('empty, without a frame', (cell) => {
    record(undefined, { id: 0 })(cell);
    cell.hideDefaultBg(true);
  });
  states.set(
    'a key in the pack',
    record(Object.assign(Item.fromTypeId(SPECIALITEM.PACKAGE_YAOSHI), { amount: 2, position: ItemPosition.ITEMPOSITION_NORMALPACK }), { showUsePoint: true }),
  );
  // Their pictures come once, for all.
  for (const show of states.values()) shown(show);
  await passAll(1000);
  stage.removeChildren(true);
  // Vitest runs a function returned from `beforeAll` once the tests are done.
  return () => vi.useRealTimers();
});

test('each cell shows what it is meant to show, where it is meant to be', async () => {
  const lines = [...states].map(([name, show]) => `${name}: ${shown(show).join(' | ')}\n`);
  stage.removeChildren(true);
  await expect(lines.join('')).toMatchFileSnapshot('cells.txt');
});

test('a cell that has shown something else before shows the same as a new one', () => {
  const cell = ItemIconRender.request();
  // Twice: what one has put away another one may need again.
  for (const [name, show] of [...states, ...states]) {
    expect(shown(show, cell), name).toEqual(shown(show));
    ItemIconRender.release(cell);
    // The pool has to hand back this very cell, since the next turn goes on drawing it.
    expect(ItemIconRender.request(), name).toBe(cell);
  }
  stage.removeChildren(true);
});
