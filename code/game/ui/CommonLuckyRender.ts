import { assign } from '#engine/assign';
import { StringTable } from '#game/data/StringTable';
import { SystemConst } from '#game/data/SystemConst';
import { ItemResource } from '#game/items/ItemResource';
import { itemTypes, virtualItems } from '#game/items/itemTables';
import { escapeMarkup } from '#game/utils/escapeMarkup';
import { StringUtils } from '#game/utils/StringUtils';
import { HTMLDivCustom } from './HTMLDivCustom';
import { RenderBase } from './RenderBase';

interface Winner { data1: number; data2: number; name: string }

/** Winner, colour, item name; and winner, item name already coloured. */
const WON = "<span style='color:#f0d596'>%1</span> nhận được <span style='color:%2'>%3</span>";
const WON_COLOURFUL = "<span style='color:#f0d596'>%1</span> nhận được %2";

/** Lists that tell amounts call two things by numbers of their own: bags of silver, and black diamonds. */
const called: Readonly<Record<number, number | undefined>> = { [ItemResource.SPECIAL_EMONEY2]: 980_000_201, 81: ItemResource.SPECIAL_BLACKDIAMOND };

/** One of a lucky draw's winners. Long names need two lines. */
export class CommonLuckyRender extends RenderBase {
  readonly __lblDesc = this.addChild(new HTMLDivCustom({ fontSize: 13, stroke: 1, strokeColor: '#000000' }));

  constructor(width = 240, height = 40) {
    super();
    this.size(width, height);
    assign(this.__lblDesc, { width, height, wordWrap: true });
  }

  override draw(): void {
    super.draw();
    this.__lblDesc.innerHTML = this.words();
  }

  /** What the line says, as markup; nothing of what has no name. */
  protected words(): string {
    const { data1, data2, name } = (this.dataSource?.data ?? {}) as Partial<Winner>;
    const tellsAmounts = this.dataSource?.param1 === true;
    const type = (tellsAmounts && called[data1 ?? 0]) || data1;
    const row = type === undefined ? undefined : (virtualItems.row(type) ?? itemTypes.row(type));
    if (!row) return '';
    const won = tellsAmounts ? `${row.name}*${data2}` : row.name;
    const winner = escapeMarkup(name ?? '');
    const color = row.color ?? 0;
    return color === SystemConst.COLOUR_TYPE
      ? StringUtils.format(WON_COLOURFUL, winner, colourful(won))
      : StringUtils.format(WON, winner, color ? SystemConst.SYSTEM_COLORS_STRING[color] : '#e2e2e2', won);
  }
}

/** Each letter in the next of the seven colours. */
function colourful(name: string): string {
  const colors = SystemConst.SYSTEM_COLOUR_STRING;
  return [...name]
    .map((letter, i) => StringUtils.format(StringTable.COLOR_STRING_STYLE, colors[i % colors.length], letter === ' ' ? '&nbsp;' : letter))
    .join('');
}
