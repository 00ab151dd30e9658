/*
 * Puts sample content into a fresh layout so that it can be judged without real data. The class of
 * each member picks its filler: lists get rows of made-up records, item cells get one record, and
 * texts and digits get a sample chosen by the member's name. The first class that matches wins, so
 * the order of the tests counts.
 */
import { Button } from '#engine/Button';
import { FontClip } from '#engine/FontClip';
import { Image } from '#engine/Image';
import { List } from '#engine/List';
import { RichText } from '#engine/RichText';
import type { Sprite } from '#engine/Sprite';
import { Text } from '#engine/Text';
import type { View } from '#engine/View';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { RenderBase } from '#game/ui/RenderBase';
import { RenderData } from '#game/ui/RenderData';
import type { CatalogueEntry } from '../../tools/layouts/compile';

export type CellClass = new () => Sprite;

/** Fills the members of a layout with believable content, as its screen would; what the layout says itself stays. */
export function fillSample(view: View, { members, shows }: Pick<CatalogueEntry, 'members' | 'shows'>, cellOf: (layout: string) => CellClass | undefined): void {
  // The position among all members goes to showItem as i, so two item cells in a row get different
  // items.
  for (const [i, name] of Object.keys(members).entries()) {
    const member = (view as unknown as Record<string, Sprite | undefined>)[name];
    if (member instanceof List) fillList(member, cellOf(shows[name] ?? ''));
    else if (member instanceof RenderBase) showItem(member, i);
    else if (member instanceof FontClip) member.value ||= sampleNumber(name);
    else if (member instanceof RichText) member.innerHTML ||= member.width < 30 ? 'Thần' : sampleText(name);
    else if (member instanceof Text) member.text = member.text.replace(/^label$/, '') || sampleText(name);
    else if (member instanceof Image) fillImage(member, name);
    else if (member instanceof Button && /btn_gg(aj|yq)/.test(member.skin) && member.width > 90)
      member.label = member.label.replace(/^label$/, '') || 'Xác nhận';
  }
}

/** What covers a cell once all is done, or until it can begin. */
const STAMP = /over$|has_?(get|gain|buy)|imgget|complete|yuanman|lock|mask|noopen/i;

function fillImage(image: Image, name: string): void {
  // Tested first, so an image whose name matches STAMP is hidden and gets no sample skin.
  if (STAMP.test(name)) image.visible = false;
  else if (/head$/i.test(name) && /wpdk/.test(image.skin)) image.skin = 'gui/monsterhead/3.png';
  else if (/bg$/i.test(name)) image.skin ||= 'common/img_ggdk_panel.png';
}

function fillList(list: List, cell: CellClass | undefined): void {
  if (cell) list.itemRender = cell;
  else list.itemRender ??= ItemIconRender;
  // A list that already has rows keeps them, and its selection too.
  if (list.array.length) return;
  // As many as there is room for, and some to scroll.
  const count = list.scrollBar ? 30 : cell && !list.repeatY ? 5 : Math.max(1, list.repeatX || 4) * Math.max(1, list.repeatY || 1);
  // With a scroll bar this makes 30 rows; three columns by two rows without one make 6. An unset
  // column count is taken as 4, an unset row count as 1.
  list.array = Array.from({ length: count }, (_, i) => sampleItem(i));
  if (cell) list.selectedIndex = 0;
}

const icons = [100601003, 100102002, 100803004, 100404001, 2, 3, 100205006, 960000001];

export function sampleItem(i: number): RenderData {
  const record = new RenderData();
  // Each round through the icons adds one: i = 9 gives 100102002 + 1. The ids are not unique, as i
  // = 5 and i = 12 both give 3.
  record.id = icons[i % icons.length] + Math.floor(i / icons.length);
  record.amount = [1, 20, 5, 1, 880, 3][i % 6];
  // Steps of 5 modulo 8 pass through all eight colours before repeating: 2, 7, 4, 1 and so on.
  record.data = { color: (i * 5 + 2) % 8 };
  return record;
}

function showItem(cell: RenderBase, i: number): void {
  cell.dataSource ??= sampleItem(i);
  cell.refresh();
}

/**
 * The first form that matches wins, so order matters: __txtName meets "name" before "txt" and gets
 * the sword's name, not the sentence.
 */
const texts: readonly (readonly [RegExp, string])[] = [
  [/time|remain|cd$/i, '02:14:36'],
  [/price|money|cost|yb|jia/i, '1.280'],
  [/level|lev/i, 'Cấp 286'],
  [/count|num|has|need|times/i, '12/30'],
  [/atk|def|life|fight|power|attr/i, '184.260'],
  [/rank/i, '8'],
  [/player|head|role/i, 'Lạc Vân Hàn'],
  [/name|title/i, 'Thất Tinh Kiếm'],
  [/desc|tips|info|str|txt|text/i, 'Hạ 30 yêu thú ở Thanh Vân Sơn'],
];

function sampleText(name: string): string {
  return texts.find(([form]) => form.test(name))?.[1] ?? 'Thanh Vân Môn';
}

function sampleNumber(name: string): string {
  return /fight|power|zl/i.test(name) ? '1284690' : '28';
}
