/*
 * Shows the moon spirits of the chosen place and raises them. SlotCells keeps the chosen place and
 * its piece; fill draws the five spirits for it from the growth steps, and mark refreshes the
 * cells. Both are drawn through keepDrawn, so a press on a button only starts the raise and
 * changes no text itself. The last line of the page tells how many spirits are at their top and
 * what they bring together.
 */
import type { Button } from '#engine/Button';
import { listOf } from '#engine/counts';
import type { Sprite } from '#engine/Sprite';
import { EquipBaseStringTable as T } from '#game/items/EquipBaseStringTable';
import { ownGear } from '#game/items/gearOf';
import type { GrowthStepName } from '#game/items/growthSteps';
import { colourFor, fullSpirits, moonSpirits, SPIRITS, TOGETHER } from '#game/items/lines/isMoZunEquip';
import { Logics } from '#game/Logics';
import { ProfileConst } from '#game/player/ProfileConst';
import { costs } from '#game/shop/costs';
import { goBack, type SubPage } from '#game/ui/gear/ways';
import { numbered } from '#game/ui/numbered';
import { SlotCells } from '#game/ui/gear/SlotCells';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import type { ItemImgRender } from '#game/ui/ItemImgRender';
import { StringUtils } from '#game/utils/StringUtils';
import { MoZunXQViewUI } from '#layouts/mozunequip/MoZunXQViewUI';
import { module } from '../index';

const { format } = StringUtils;
const [ON, OFF] = ['#6bff1b', '#838375'];
/**
 * Index i holds the step of spirit i + 1. Names, prices and buttons are matched to it by the same
 * index, so the order must stay.
 */
const steps = listOf(SPIRITS, (i) => module.steps[`moonSpirit${i + 1}` as GrowthStepName]!);
const { gemLevel: level, gemLevelText: levelWithValue, gemNotSet: closed } = T;
const { gemsAtTop: count, notActive, active, effect: nameAndValue } = T;

/**
 * The defaults let a missing row through: it is read as attribute 0 with the value 0.
 */
const gainText = ({ attrtype = 0, attr = 0 }: { attrtype?: number; attr?: number } = {}): string => ProfileConst.gainText([attrtype, attr]);

/** The moon spirits in the pieces of the demon lord. */
export class MoZunXQView extends MoZunXQViewUI implements SubPage {
  data?: SubPage['data'];
  private readonly slots = new SlotCells({
    positions: module.positions,
    cells: numbered<ItemIconRender>(this, '__item'),
    texts: numbered<HTMLDivCustom>(this, '__lev'),
    // An empty place gets no count, rather than 0 of all.
    label: (position) => (ownGear.worn(position) ? `${fullSpirits(ownGear, position)}/${SPIRITS}` : ''),
    select: this.__selectBox,
    // One spirit that can be raised is enough to mark the whole place.
    waits: (position) => steps.some((step) => step.can(position)),
    chosen: () => this.keepDrawn(this.fill),
  });

  protected override onEnable(): void {
    super.onEnable();
    // Opened without a slot, or with one that is no number, the page starts at 0.
    this.whileShown(this.slots.open(Number(this.data?.slot) || 0));
    this.keepDrawn(this.mark);
    this.onClick(this.__btnExit, () => goBack(this));
    // The place is read at the press, not when the button is set up, so the raise goes to the
    // place then chosen.
    numbered<Button>(this, '__btn').forEach((button, i) => this.onClick(button, () => steps[i].raise(this.slots.position)));
  }

  private mark(): void {
    this.slots.refresh();
  }

  private fill(): void {
    const { piece, position } = this.slots;
    this.__txtName.innerHTML = piece ? Logics.forgeLogic.colorString(piece) : 'Chưa trang bị';
    const [names, values, prices, buttons, dots] = [
      numbered<HTMLDivCustom>(this, '__name'),
      numbered<HTMLDivCustom>(this, '__value'),
      numbered<ItemImgRender>(this, '__cost'),
      numbered<Button>(this, '__btn'),
      numbered<Sprite>(this, '__dot'),
    ];
    steps.forEach((step, i) => {
      const [now, next] = [step.level(position), step.next(position)];
      // Without a piece the colour counts as 0. The piece needs at least the colour that belongs
      // to the spirit, and a higher one will do as well.
      const isOpen = (piece?.color ?? 0) >= colourFor(i + 1);
      names[i].text = `Nguyệt Linh ${i + 1}`;
      // Three cases: an open spirit with a level shows that level and its gain, an open one
      // without shows level 0, and a closed one names the colour that would open it.
      values[i].innerHTML = isOpen
        ? now
          ? format(levelWithValue, now, gainText(step.row(position)))
          : format(level, 0)
        : format(closed, T.colours[colourFor(i + 1)]);
      prices[i].showCost(isOpen ? costs(next)[0] : undefined);
      // At the top level there is no next row, so the button goes although the spirit is open.
      buttons[i].visible = isOpen && next !== undefined;
      // From level 0 the press activates the spirit; from any other it raises it.
      buttons[i].label = now ? T.raise : T.activate;
      dots[i].visible = step.can(position);
    });
    const full = piece ? fullSpirits(ownGear, position) : 0;
    // The shared gain is shown in every case, but it counts as active only when all are full: with
    // 4 of 5 the line stays in the OFF colour.
    const isWhole = full === SPIRITS;
    const colour = isWhole ? ON : OFF;
    this.__txtAll.innerHTML = `${format(count, full, colour)}<br/>${format(nameAndValue, 'Nguyệt Linh Hợp Nhất', gainText(moonSpirits.row(TOGETHER)))} ${format(isWhole ? active : notActive, colour)}`;
  }
}
