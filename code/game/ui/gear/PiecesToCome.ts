import type { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { type KnownGear, ownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { betterFor } from '#game/items/offerBetterGear';
import { firstPieceOf, isVacant, placeRefusal } from '#game/items/places';
import { Logics } from '#game/Logics';
import { isSourceOpen, sourcesOf } from '#game/module/sources';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { showReady } from '#game/ui/buttonLooks';
import { digits } from '#game/utils/StringsCommonUtils';

/** What the layout piece `GearPage` has for them. */
export type PiecesToComeLayout = Record<'__first' | '__next' | '__power' | '__values', Sprite> & Record<'__firstItem' | '__nextItem', ItemIconRender> &
  Record<'__firstName' | '__firstGains' | '__firstFrom' | '__nextName' | '__nextFrom' | '__txtMore', HTMLDivCustom> & { __btnFirst: Button };

/** Where the first piece ends on the page. */
const FIRST_END = 366;
/** Above the next piece. */
const GAP = 12;
/** Said of a piece that lies in his pack. */
const HELD = 'Đã có sẵn';
/** So many ways to a piece are named. */
const WAYS = 2;

/** The piece that a place begins with. */
export function pieceToBegin(position: number): Item | undefined {
  const type = firstPieceOf(position);
  return itemTypes.row(type) ? Item.fromTypeId(type) : undefined;
}

/** Where a piece can be had: what is open to the player, else what will be. */
export function comesFrom({ itemTypeId }: Item): string {
  const ways = sourcesOf(itemTypeId).filter(({ txt }) => txt);
  const open = ways.filter(isSourceOpen);
  const names = (open.length ? open : ways).slice(0, WAYS).map(({ txt }) => txt);
  return names.length ? `Cách nhận: ${names.join(', ')}` : '';
}

const nameOf = ({ name, color }: Item): string => Logics.itemLogic.colorString(name, color);

/**
 * What a page of gear tells of pieces that the player doesn't have yet. While nothing is worn it shows, in place of zeros, which one to begin
 * with, what that gives and where it comes from; later the next one, below what the gear gives.
 */
export class PiecesToCome {
  private position = 0;

  /** `press`: as on the place itself. */
  constructor(private readonly page: PiecesToComeLayout, press: (position: number) => void) {
    for (const way of [page.__btnFirst, page.__next]) way.on(Events.click, this, () => press(this.position));
  }

  /** `end`: where the text about the gear ends. Answers where the sheet behind it does. */
  show(positions: readonly number[], gear: KnownGear, isStrong: boolean, end: number): number {
    const { __first, __next, __power, __txtMore, __values } = this.page;
    const isBare = !isStrong && !positions.some((position) => gear.piece(position));
    const open = positions.find((position) => isVacant(position, gear));
    this.position = open ?? positions[0];
    const held = open && gear === ownGear ? betterFor(open) : undefined;
    const piece = held ?? (isBare || open ? pieceToBegin(this.position) : undefined);
    const from = piece && (held ? HELD : comesFrom(piece));
    const isFirst = isBare && piece !== undefined;
    __first.visible = isFirst;
    __power.visible = __values.visible = __txtMore.visible = !isFirst;
    __next.y = end + GAP;
    __next.visible = !isFirst && piece !== undefined && gear === ownGear && __next.y + __next.height <= __txtMore.y + __txtMore.height;
    this.page.__btnFirst.label = held ? 'Trang bị' : 'Đi nhận';
    if (isFirst) this.showFirst(piece, from!, gear);
    else if (__next.visible) this.showNext(piece!, from!);
    return isFirst ? FIRST_END : end;
  }

  private showFirst(piece: Item, from: string, gear: KnownGear): void {
    const { __btnFirst, __firstFrom, __firstGains, __firstItem, __firstName } = this.page;
    const { atk = 0, def = 0, life = 0 } = piece.typeData;
    const gains = Object.entries({ Công: atk, Thủ: def, HP: life }).filter(([, value]) => value);
    const closed = placeRefusal(this.position, gear);
    __firstItem.showItem(piece, { param1: -1 });
    __firstName.innerHTML = nameOf(piece);
    __firstGains.text = gains.map(([name, value]) => `${name} +${digits(value)}`).join('   ');
    __firstFrom.innerHTML = gear === ownGear ? (closed ?? from) : 'Chưa trang bị';
    __btnFirst.visible = gear === ownGear;
    showReady(__btnFirst, !closed);
  }

  private showNext(piece: Item, from: string): void {
    const { __nextFrom, __nextItem, __nextName } = this.page;
    __nextItem.showItem(piece, { param1: -1, notClickTips: true });
    __nextName.innerHTML = nameOf(piece);
    __nextFrom.text = from;
  }
}
