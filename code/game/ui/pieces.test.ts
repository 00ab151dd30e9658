/*
 * Builds small interface pieces one at a time on the stage and compares a text of what they draw
 * with a stored file. The tables map a name to a maker, not to a finished piece, so nothing is
 * built until `told` calls it, after the test has set the tables, counts and replaced methods the
 * pieces read. `told` turns each table into lines, and the test joins these in a fixed order into
 * one text. Names and order of entries are therefore part of what is compared: to rename or move
 * one changes the file.
 */
import { expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { pictures } from '#engine/pictures';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { RenderData } from '#game/data/RenderData';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { NotifyBubbleType } from '#game/mainscreen/NotifyBubbleType';
import { NotifyData } from '#game/mainscreen/NotifyData';
import type { Cost } from '#game/shop/costs';
import { CommonButton } from './button/CommonButton';
import { GodAnmSkillRender } from './GodAnmSkillRender';
import { ItemImgRender } from './ItemImgRender';
import { ListEnd } from './ListEnd';
import { PackOpenRender } from './PackOpenRender';
import { SkillIconRender, type SkillCellData } from './SkillIconRender';
import { drawnOn } from './testLooks';
import { testScreens } from './testScreens';
import { DressupHeaderView } from './tips/item/DressupHeaderView';
import { ItemtipsHeaderForSys } from './tips/item/ItemtipsHeaderForSys';

/*
 * What the pieces show that screens have in common, with places and sizes, in each way that a screen may ask for: `pieces.txt`, written anew by
 * `npx vitest run ui/pieces -u`. Cells of items have a list of their own.
 */

const [THING, PURSE] = [970001, 970002];

/** An icon of the main screen. */
const icon = (funID: number, over: Partial<NotifyData> = {}) => (): Sprite => new CommonButton(Object.assign(new NotifyData(funID), { isShow: true }, over));

/**
 * The cast lets one field stand for the whole object, so code that reads another field of it gets
 * undefined here.
 */
const firstOnPhone = { field: 4 } as NotifyData['distribute'];
/**
 * Two entries depend on what the test sets up: `Fun.FULIHALL` is the one number put into
 * `newGameFunNumber`, and `Fun.VIP_CARD` the one for which `isFunctionShowNotOpen` says true.
 * Change them together.
 */
const icons: Readonly<Record<string, () => Sprite>> = {
  plain: icon(Fun.SHOP, { position: { x: 40, y: 50 } }),
  'with a red dot': icon(Fun.SHOP, { bubble: NotifyBubbleType.Notice }),
  new: icon(Fun.SHOP, { bubble: NotifyBubbleType.Juan }),
  'new, seen already': icon(Fun.FULIHALL, { bubble: NotifyBubbleType.Juan }),
  'with a tag': icon(Fun.SHOP, { tag: 'hot', iscross: true }),
  'with digits': icon(Fun.SHOP, { getCustomTag: () => '50%' }),
  'with a countdown': icon(Fun.SHOP, { bottomtext: '01:00' }),
  'with a countdown of its own kind': icon(Fun.SHOP, { bottomtext: '01:00', bottomtextcolor: '#ff0000', bottomtextsize: 18 }),
  'with a countdown on the strip': icon(Fun.CHANCEBUY, { bottomtext: '01:00' }),
  'with words and a hint': icon(Fun.SHOP, { bottomArtText: 'x2', isShowTips: true, bottomtext: '01:00' }),
  'with the icon of another function': icon(Fun.SHOP, { isSmallTexture: true, replacefunID: Fun.FULIHALL }),
  'with an icon by its name': icon(Fun.SHOP, { skinName: 'other' }),
  'of the island': icon(Fun.NEWISLANDCOLLECTION, { skinName: 'other' }),
  'of the week card': icon(Fun.WEEKCARD),
  'of the sponsorship': icon(Fun.QUANMINZANZHU, { effectType: 2 }),
  'not open yet': icon(Fun.VIP_CARD),
};
/**
 * Kept apart because these are made while `stage.onMobile` is true. `Fun.CHANCEBUY` with the same
 * countdown stands in both tables, so the two lines tell what the phone changes.
 */
const phoneIcons: typeof icons = {
  'in its first row': icon(Fun.SHOP, { distribute: firstOnPhone, bottomtext: '01:00' }),
  'of the old pagoda': icon(Fun.BIGOLDPAGODA, { bottomtext: '01:00' }),
  'on the strip': icon(Fun.CHANCEBUY, { bottomtext: '01:00' }),
};

/**
 * One object shared by all skill cells, with just the fields given here. A cell that wrote to it
 * would change the cells made after it.
 */
const skill = { id: 7, rid: 31, skilltype: 1, tag: 2, tagnames: 'names' } as unknown as SkillCellData['skill'];
/**
 * `data` is laid over the shared skill, while `over` goes on the record around it. As `over` comes
 * last, a `data` within it would replace the whole inner object, skill included.
 */
const skillCell = (data: object, over: Partial<RenderData> = {}, Cell = SkillIconRender) => (): Sprite => {
  const cell = new Cell();
  cell.dataSource = assign(new RenderData(), { data: { skill, ...data }, ...over });
  return cell;
};
const skills: typeof icons = {
  plain: skillCell({}),
  locked: skillCell({ isLock: true }),
  'at level 2 of 3': skillCell({ levInfo: '2/3', isShowTag: true }),
  'at level 2 of 30': skillCell({ levInfo: '2/30' }),
  'that may be raised, chosen': skillCell({ isShowWarning: true, isShowFrame: true }),
  'not learned': skillCell({}, { isDisable: true }),
  'of a beast': skillCell({ skillLevel: 4 }, { isDisable: true }, GodAnmSkillRender),
  'of a beast, chosen, that may be raised': skillCell({ isHit: true, isShowWarning: true, skillLev: 5 }, {}, GodAnmSkillRender),
  'of a beast, its level hidden': skillCell({ skillLev: 5 }, { param2: { hideLevelTxt: true, isDisable: true } }, GodAnmSkillRender),
};

/**
 * `use` chooses the method that shows the cost, so one maker serves `showCost` and `showPrice`.
 */
const cost = (num: number, use: (cell: ItemImgRender, cost: Cost) => void) => (): Sprite => {
  const cell = new ItemImgRender();
  use(cell, { item: THING, num });
  return cell;
};
/**
 * The numbers lean on the `countIn` of the test, which tells 30 for `PURSE` and 20 for any other
 * type. So 20 is just enough, 21 is one too few, and the same 21 is covered when `PURSE` pays. In
 * `none` the 1 is never used, as the cell is handed undefined.
 */
const costs: typeof icons = {
  'just enough': cost(20, (cell, one) => cell.showCost(one)),
  'one too few': cost(21, (cell, one) => cell.showCost(one)),
  'the price alone, just enough': cost(20, (cell, one) => cell.showPrice(one)),
  'the price alone, one too few': cost(21, (cell, one) => cell.showPrice(one)),
  'without room for both': cost(21, (cell, one) => {
    // Narrowed before the call, so that `showCost` already runs with a width of 60.
    cell.width = 60;
    cell.showCost(one);
  }),
  'paid from another purse': cost(21, (cell, one) => cell.showCost({ ...one, purse: PURSE })),
  none: cost(1, (cell) => cell.showCost(undefined)),
};

/**
 * `over` is spread last, so a key in it wins even when its value is undefined. That is how 'of
 * nothing' loses the default `param2`.
 */
const choice = (over: Partial<RenderData>) => (): Sprite => {
  const cell = new PackOpenRender();
  cell.dataSource = assign(new RenderData(), { param2: { openType: 1, name: 'Mặc' }, ...over });
  return cell;
};
const choices: typeof icons = { plain: choice({}), 'that calls': choice({ isShowUpTag: true }), 'of nothing': choice({ param2: undefined }) };

/**
 * The callback does nothing, as these marks are only looked at.
 */
const end = (way: 1 | -1, waits: boolean) => (): Sprite => {
  const mark = new ListEnd(way, () => {});
  mark.show(true, waits);
  return mark;
};
const ends: typeof icons = { 'at its head': end(-1, false), 'at its foot, where something waits': end(1, true) };

/** For features that are added: those here have none of them. */
const dress = (star: number, tipsDesc: readonly string[], nextUpStar?: number) => (): Sprite => {
  const head = new DressupHeaderView();
  head.show(Item.fromTypeId(THING, 1), { star, nextUpStar, tipsName: 'Áo Mây', tipsDesc });
  return head;
};
/**
 * Stars and lines of description differ in number each time: 2 stars with 3 lines, 4 with 1, 1
 * with 4. Only the first names a next star.
 */
const heads: typeof icons = {
  'of a dress with two stars': dress(2, ['một', 'hai', 'ba'], 3),
  'of a dress with all stars': dress(4, ['một']),
  'of a dress with one star': dress(1, ['một', 'hai', 'ba', 'bốn']),
  'of what was used': () => {
    const head = new ItemtipsHeaderForSys();
    head.data(assign(Item.fromTypeId(THING, 1), { param1: 1200 }));
    return head;
  },
};

/**
 * Gives one line for each piece, such as `cost none, at x,y WxH: ` and then the drawn parts parted
 * by ` | `. The word gray appears only for a gray piece.
 */
async function told(kind: string, pieces: typeof icons): Promise<string> {
  let lines = '';
  for (const [name, make] of Object.entries(pieces)) {
    const piece = stage.addChild(make());
    // Place and size are read only after this wait, so that what a piece does late is in them too.
    await passAll(200);
    const { x, y, width, height, gray } = piece;
    lines += `${kind} ${name}, at ${x},${y} ${width}x${height}${gray ? ' gray' : ''}: ${[...(piece instanceof CommonButton ? [piece.skin] : []), ...drawnOn(piece)].join(' | ')}\n`;
    // Gone before the next one is added, so that pieces never share the stage.
    piece.destroy();
  }
  return lines;
}

test('pieces that screens share show what they are meant to show', async () => {
  // Has to come before the first piece: a timer already started on the real clock would not follow
  // the fake one.
  vi.useFakeTimers();
  const { fetch } = pictures;
  // Answers each request for a picture with 90 x 270 instead of loading it, so sizes don't hang on
  // real files.
  pictures.fetch = (picture) => picture.know({ w: 90, h: 270 });
  // `PURSE` has no row here; it matters only as a type that `countIn` tells apart.
  testScreens({ itemtype: { [THING]: { id: THING, name: 'Linh Thạch', rid: 12 } } });
  Logics.mainScreenLogic.newGameFunNumber = [Fun.FULIHALL];
  Logics.distributeLogic.isFunctionShowNotOpen = (id) => id === Fun.VIP_CARD;
  vi.spyOn(Common.timMgr, 'openServerDay', 'get').mockReturnValue(3);
  vi.spyOn(Logics.itemLogic, 'countIn').mockImplementation((_, type) => (type === PURSE ? 30 : 20));
  // Each `await` ends before the next call begins, so the tables use the one stage in turn.
  // Started together, their pieces would stand on it at once.
  let lines =
    (await told('icon', icons)) +
    (await told('skill', skills)) +
    (await told('cost', costs)) +
    (await told('choice', choices)) +
    (await told('where a list goes on', ends)) +
    (await told('head', heads));
  stage.onMobile = true;
  lines += await told('icon on a phone', phoneIcons);
  // The stage, the pictures and the clock are put back before the comparison, so a text that
  // differs does not leave them changed.
  stage.onMobile = false;
  pictures.fetch = fetch;
  vi.useRealTimers();
  // Without `await` the test could end before the file is compared.
  await expect(lines).toMatchFileSnapshot('pieces.txt');
});
