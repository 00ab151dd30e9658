import type { Image } from '#engine/Image';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { skills } from '#game/fight/skills';
import { ownGear } from '#game/items/gearOf';
import { ItemEvents } from '#game/items/ItemEvents';
import { itemTypes } from '#game/items/itemTables';
import { openLights } from '#game/items/lineTables';
import { placeName } from '#game/items/places';
import { suits } from '#game/items/suits';
import { Logics } from '#game/Logics';
import { growing } from '#game/looks/growing';
import { gearPage } from '#game/ui/gear/gearPage';
import { numbered } from '#game/ui/numbered';
import type { GearStoreOpening } from '#game/ui/gear/GearStoreDialog';
import { raisePage } from '#game/ui/gear/raisePage';
import { showStars } from '#game/ui/gear/raising';
import { closeStore, toggleBeside } from '#game/ui/toggleBeside';
import { MessageUtils } from '#game/utils/MessageUtils';
import { percent } from '#game/utils/StringsCommonUtils';
import { PutiEquipOpenLightViewUI } from '#layouts/putiequip/PutiEquipOpenLightViewUI';
import { PutiEquipUpLevViewUI } from '#layouts/putiequip/PutiEquipUpLevViewUI';
import { PutiEquipViewUI } from '#layouts/putiequip/PutiEquipViewUI';
import { module } from '../index';

/** Before the first light, how the place is called. */
const lightName = (level: number, position: number): string => openLights.row(100 * position + level)?.colorname ?? placeName(position);
/** Offers the first awakening of these places that he has an item for. */
const awake = (positions: readonly number[]): void => {
  const item = positions.map((position) => module.getJuexinItem(position)).find(Boolean);
  if (item) Common.evtMgr.dispatch(ItemEvents.USE_PUTIEQUIPJUEXINGITEM, item);
};
/** By how much a light strengthens the piece itself, and the next one more. */
const lightShare = (position: number): string => {
  const [now, next] = [0, 1].map((above) => openLights.row(100 * position + module.steps.putiLight!.level(position) + above)?.baseadd);
  return growing('Thuộc tính Trang Bị này', now, next, percent)[0] ?? '';
};

/** The skill that a piece has by its set, and that of the next one. */
const setSkill = (position: number): string => {
  const { targetequip = 0 }: { targetequip?: number } = module.steps.up!.next(position) ?? {};
  const [now, next] = [ownGear.worn(position)?.id ?? 0, targetequip].map((type) =>
    MessageUtils.formatString(skills.row(suits.row(itemTypes.row(type)?.equipsetid1 ?? 0)?.magic1_1 ?? 0)?.desc));
  return [now, next && next !== now ? `<font color='#6bff1b'>${next}</font>` : ''].filter(Boolean).join('<br/>');
};

/** Ranks of golden and better pieces go up in tens. */
const [GOLD, TEN] = [5, 10];

export class PutiEquipUpLevView extends raisePage(PutiEquipUpLevViewUI, module, 'up', { about: setSkill }) {
  protected override showPlace(position: number): void {
    const { color = 0, rank = 0 } = ownGear.worn(position) ?? {};
    const lit = rank && (rank % TEN || TEN);
    const isTop = !module.steps.up!.next(position);
    // Where nothing comes after it, no star is left to light.
    showStars(this, color >= GOLD, isTop, { grade: isTop ? lit : TEN, lit });
  }
}

/** The figure of a light by its number of marks: where each stands, and its picture. */
const figures: readonly (readonly [x: number, y: number, picture: number][])[] = [
  [[675, 459, 8]],
  [[255, 324, 5], [1111, 324, 6]],
  [[319, 403, 5], [687, 474, 8], [1027, 403, 6]],
  [[255, 324, 5], [409, 428, 7], [887, 441, 8], [1111, 324, 6]],
  [[409, 251, 1], [399, 428, 5], [687, 474, 8], [961, 428, 6], [923, 233, 2]],
  [[464, 238, 1], [255, 324, 5], [399, 428, 7], [961, 428, 8], [1111, 324, 6], [923, 233, 2]],
  [[409, 251, 1], [255, 324, 3], [399, 428, 5], [675, 459, 7], [961, 428, 8], [1111, 324, 4], [923, 233, 2]],
  [[464, 238, 1], [283, 294, 3], [293, 387, 5], [489, 448, 7], [821, 451, 8], [1067, 381, 6], [1083, 291, 4], [923, 233, 2]],
];
/** The figure's middle, there and on the page, and how much narrower and lower it is here. */
const [FROM, TO, SMALLER] = [{ x: 683, y: 350 }, { x: 273, y: 288 }, { x: 0.27, y: 0.9 }];

export class PutiEquipOpenLightView extends raisePage(PutiEquipOpenLightViewUI, module, 'putiLight', { called: lightName, about: lightShare }) {
  protected override showPlace(position: number): void {
    this.tellLights(position);
    const { color = 1, rank = 0 } = (ownGear.piece(position) && openLights.row(100 * position + module.steps.putiLight!.level(position))) || {};
    const figure = figures[Math.min(color, figures.length) - 1] ?? figures[0];
    numbered<Image>(this, '__fontStar').forEach((mark, i) => {
      mark.visible = i < figure.length;
      if (!mark.visible) return;
      const [x, y, picture] = figure[i];
      mark.skin = `putiopenlight/img_ptzbkg_fw${picture}.png`;
      mark.pos(TO.x + (x - FROM.x) * SMALLER.x - mark.width / 2, TO.y + (y - FROM.y) * SMALLER.y - mark.height / 2);
      mark.gray = rank <= i;
      mark.alpha = mark.gray ? 0.5 : 1;
    });
  }

  /**
   * The light and the place, in the colour of the light; before the first one the place alone, in that of its piece. What a light adds by
   * itself stands apart from the share by which it strengthens the piece.
   */
  private tellLights(position: number): void {
    const piece = ownGear.piece(position);
    if (!piece) return;
    const { equippositionname: place = '' } = piece.typeData;
    const level = module.steps.putiLight!.level(position);
    const [now, next] = [0, 1].map((above) => openLights.row(100 * position + level + above));
    const named = ({ colorname, color = 0 }: NonNullable<typeof now>): string => Logics.forgeLogic.colorString1(`${colorname}·${place}`, color);
    this.__txtNow.innerHTML = now ? named(now) : Logics.forgeLogic.colorString1(place, piece.color);
    this.__txtNext.innerHTML = next ? named(next) : '';
    this.tellGains(now ?? {}, next);
  }
}

export class PutiEquipView extends gearPage(PutiEquipViewUI, module, {
  ways: {
    __btnAwake: {
      press: awake,
      waits: () => module.dots.has('awake'),
      refusal: () => (module.dots.has('awake') ? undefined : 'Chưa có vật phẩm thức tỉnh phù hợp'),
    },
    __btnOpenLight: { page: PutiEquipOpenLightView, step: 'putiLight', sub: F.PUTIEQUIPOPENLIGHT },
    __btnUp: { page: PutiEquipUpLevView, step: 'up', sub: F.PUTIEQUIPUPLEV },
  },
  own: ['__btnpack', '__packDot'],
  waits: (position) => module.getJuexinItem(position) !== undefined,
  actions: (position) => (module.getJuexinItem(position) ? [{ name: 'Thức Tỉnh', dot: true, run: () => awake([position]) }] : []),
}) {
  protected override onEnable(): void {
    super.onEnable();
    const store: GearStoreOpening = { line: 'isPutiEquip', more: { name: 'Ghép Nhanh', press: () => module.makeAll(), waits: () => module.canMake } };
    this.onClick(this.__btnpack, () => toggleBeside(this, 'common', 'GearStoreDialog', store));
    this.whileShown(closeStore);
    this.keepDrawn(() => { this.__packDot.visible = module.dots.has('wear') || module.canMake; });
  }
}
