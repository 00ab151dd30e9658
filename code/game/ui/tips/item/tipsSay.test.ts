import { expect, test, vi } from 'vitest';
import { listOf } from '#engine/counts';
import { FontClip } from '#engine/FontClip';
import { Image } from '#engine/Image';
import { RichText } from '#engine/RichText';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Text } from '#engine/Text';
import { View } from '#engine/View';
import { Common } from '#game/Common';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { EquipPartInfo } from '#game/items/EquipPartInfo';
import { lineAt } from '#game/items/equipLines';
import { getGemId } from '#game/items/gemPlaces';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { ItemEquipContainer } from '#game/items/ItemEquipContainer';
import { itemTypes } from '#game/items/itemTables';
import { between } from '#game/items/places';
import { recipes } from '#game/items/recipes';
import { chestInfo } from '#game/items/weakestWorn';
import { Logics } from '#game/Logics';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { samplePack } from '#game/ui/sampleRole';
import { testScreens } from '#game/ui/testScreens';
import { hostTables, tipSamples } from '../../../../../layouts/page/tipSamples';
import { familySamples } from '../../../../../sandbox/familySamples';
import { rows as pills } from '../../../../../sandbox/tables/itemtype.pills';
import { lightsOf, shining } from './effects';
import { ItemTips } from './ItemTips';
import { lineSkillParts } from './parts/lineSkills';
import { pillKindOf } from './pills';
import { tone } from './said';

/*
 * What the cell and the tip of each family say stands in `tips.txt`: of the player's own piece where much has grown, then what another player's one says otherwise. What
 * is not reached yet stands in brackets, what is red behind "!". `npx vitest run tipsSay -u` writes the list anew: read there whether you meant each change.
 */

const OTHER = 9;
/** From the type of a piece to that of the next place. */
const A_PLACE = 100_000;
const { PLAYER_EQUIP_NUM: PLACES } = ItemConst;

const signs: Readonly<Record<string, string | undefined>> = { [tone.off]: '($1)', [tone.bad]: '!$1' };

const plain = (markup: string): string =>
  markup
    .replaceAll(/<font color='(#\w+)'>(.*?)<\/font>/g, (_, colour: string, words: string) => (signs[colour] ?? '$1').replace('$1', () => words))
    .replaceAll('<br/>', ' / ')
    .replaceAll(/<[^>]*>/g, '')
    .trim();

function wordsOf(node: Sprite): string {
  if (node instanceof ItemIconRender) {
    const { name = '', amount = 0 } = (node.dataSource?.data ?? {}) as Partial<Item>;
    return amount ? `${name} x${amount}` : name;
  }
  if (node instanceof RichText) return plain(node.innerHTML);
  return node instanceof Text ? node.text : node instanceof FontClip ? node.value : '';
}

/** A line for each part. */
function linesOf(view: Sprite): string[] {
  const own: string[] = [];
  const parts: string[] = [];
  const visit = (node: Sprite): void => {
    for (const child of node.children) {
      if (!child.visible) continue;
      const words = wordsOf(child);
      // A thing's picture says what it is.
      if (words && words.replace(/^!/, '') !== own.at(-1)) own.push(words);
      if (child instanceof ItemIconRender) continue;
      if (child instanceof View) parts.push(...linesOf(child));
      else visit(child);
    }
  };
  visit(view);
  return [...(own.length ? [own.join(' · ')] : []), ...parts];
}

const lightOf = (item: Item, height: number): string =>
  lightsOf(item, height, true).map(({ name, ...fit }) => [name, ...Object.entries(fit).flat()].join(' ')).join(' · ');

/** The next item fills it anew: of the one before nothing may stay. */
let usedAgain: ItemTips | undefined;

/** The skill of a line that was cast throughout: no family of those here shows it, those that are added may. */
function castSkillOf(item: Item): string[] {
  const { text = '' } = (item.isGodWeaponEquip() && lineSkillParts.TPartGodEquipSuitSkill2(item, { gearOf: () => Logics.itemLogic.itemEquip })) || {};
  return text ? [plain(text)] : [];
}

function told(item: Item): string[] {
  const tip = new ItemTips();
  tip.show(null, true, item);
  const said = linesOf(tip);
  const lights = lightOf(item, tip.height);
  usedAgain ??= new ItemTips();
  usedAgain.show(null, true, item);
  // Drawn once more, both have the cells of a second row.
  const [whole, again] = [tip, usedAgain].map((one) => {
    one.update(item);
    return linesOf(one);
  });
  const stays = again.filter((line) => !whole.includes(line));
  tip.destroy();
  usedAgain.close();
  return [...said, ...castSkillOf(item), ...(lights ? [`shines: ${lights}`] : []), ...stays.map((line) => `shown after another one: ${line}`)];
}

/** The other places of its line hold pieces of the same set meanwhile, and all have grown alike. */
function withAllOfItsLine<Result>(item: Item, run: () => Result): Result {
  const { itemTypeId, position } = item;
  const { container } = Logics.itemLogic.itemEquip;
  const typeAt = (place: number): number => itemTypeId + A_PLACE * (place - position);
  const added = between(lineAt(position)!).filter((place) => !(place in container) && itemTypes.row(typeAt(place)));
  for (const place of added) container[place] = Object.assign(Item.fromTypeId(typeAt(place)), { ownerid: 7, position: place, bless2: 2 });
  const { bless2 } = item;
  item.bless2 = 2;
  const result = run();
  item.bless2 = bless2;
  for (const place of added) delete container[place];
  return result;
}

/** What stands on its cell: levels, grades, tags. */
function markedWith(item: Item): string {
  const cell = new ItemIconRender();
  stage.addChild(cell);
  cell.showItem(item);
  pass(20);
  const marks = cell.children.flatMap((child) => {
    if (!child.visible || child === cell.icon) return [];
    return child instanceof Image ? (/([^/]*?)(\.\w+)?$/.exec(child.skin)![1] || []) : wordsOf(child) || [];
  });
  cell.destroy();
  return marks.join(' · ');
}

const titleOf = (line: string): string => line.split(' · ')[0];

test('the tip of each family says what it is meant to say', async () => {
  // No second goes by.
  vi.useFakeTimers();
  testScreens(hostTables());
  Game.player.id = 7;
  // What can be made of a piece stands below it.
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  const samples = tipSamples();
  const { itemLogic, profileLogic } = Logics;
  const theirs = (itemLogic.otherItemEquip[OTHER] = new ItemEquipContainer());
  const lines = Object.keys(familySamples).flatMap((_family, i) => {
    const item = samples[i];
    if (!item.isEquip) {
      const alone = told(item);
      samplePack(Item.fromTypeId(item.itemTypeId, 2));
      const held = told(item).filter((line) => !alone.includes(line.replace(' · Đang có 2', '')));
      samplePack();
      return [item.name, `  cell: ${markedWith(item)}`, ...alone.map((line) => `  ${line}`), ...held.map((line) => `  while he holds two: ${line}`)];
    }
    const { position } = item;
    Object.assign(item, { ownerid: 7, gems: { [getGemId(1, 1, 1)]: { level: 3, oGem: { name: 'Ngọc', atk: 10 } } } });
    itemLogic.itemEquip.container[position] = item;
    const own = told(item);
    const other = Object.assign(Item.fromTypeId(item.itemTypeId), {
      ownerid: OTHER,
      position,
      gems: { [getGemId(1, 1, 2)]: { level: 1, oGem: { name: 'Ngọc', atk: 5 } } },
      bless: 6,
      bless2: 1,
      shenqiPro: { 1: 7 },
    });
    theirs.container[position] = other;
    profileLogic.getotherPlayerequipPart(OTHER).info[position] = Object.assign(new EquipPartInfo(position), { param1: 8, param2: 3 });
    profileLogic.equipGemInfo[OTHER] = { gemlev: listOf(PLACES, (i) => 2 + i), gemattr: listOf(PLACES, (i) => 45 + i) };
    const others = told(other);
    const whole = withAllOfItsLine(item, () => told(item));
    const silent = own.slice(1).map(titleOf).filter((title) => !others.some((line) => titleOf(line) === title));
    return [
      item.name,
      `  cell: ${markedWith(item)}`,
      ...own.map((line) => `  ${line}`),
      ...whole.filter((line) => !own.includes(line)).map((line) => `  with all of its line: ${line}`),
      ...others.filter((line) => !own.includes(line)).map((line) => `  another player's: ${line}`),
      ...silent.map((title) => `  another player's tells nothing of: ${title}`),
    ];
  });
  const sword = (more: object): Item => Object.assign(Item.fromTypeId(familySamples.BASEEQUIP_PART_TYPE.type), more);
  const now = Common.timMgr.serverTime;
  const marked: Readonly<Record<string, Item>> = {
    'bound, for some days': sword({ flag: 2, time: now + 302_400_500 }),
    'its time is over': sword({ time: 1 }),
    'with lines of its own': sword({
      randompropertyList: [
        { type: PropertyEnum.PROPERTY_ATK, value: 310 },
        { type: PropertyEnum.PROPERTY_LIFE, value: 4200 },
      ],
    }),
  };
  for (const [name, item] of Object.entries(marked)) lines.push(name, `  cell: ${markedWith(item)}`, ...told(item).map((line) => `  ${line}`));
  // The worn piece is one of those that the next one is made of.
  const { needitem1 = 0 } = recipes
    .rows()
    .find(({ needcount1 = 0, needitem1 = 0 }) => needcount1 > 1 && chestInfo.row(itemTypes.row(needitem1)?.equipposition ?? 0)?.type === 1)!;
  lines.push('one of several that make the next', ...told(Object.assign(wear(needitem1), { ownerid: 7 })).map((line) => `  ${line}`));
  // Whoever eats them reads how many he has eaten.
  for (const id of Object.keys(pills)) {
    const item = Item.fromTypeId(Number(id));
    if (pillKindOf(item)) lines.push(`pill ${id}`, ...told(item).map((line) => `  ${line}`));
  }
  lines.push(
    'lights in a low tip | in a high one',
    ...new Set(shining.ids().map((id) => `  ${[500, 900].map((height) => lightOf(Item.fromTypeId(id), height)).join(' | ')}`)),
  );
  vi.useRealTimers();
  await expect(`${lines.join('\n')}\n`).toMatchFileSnapshot('tips.txt');
});
