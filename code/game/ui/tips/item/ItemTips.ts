import { REG } from '#engine/ClassRegistry';
import type { Image } from '#engine/Image';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { lineAt } from '#game/items/equipLines';
import { suitSkills } from '#game/items/suitPieces';
import { virtualItems } from '#game/items/itemTables';
import type { ItemEquipContainer } from '#game/items/ItemEquipContainer';
import { Logics } from '#game/Logics';
import { namedScreen, type ScreenName } from '#game/module/ScreenName';
import { ModuleEvent } from '#game/ModuleEvent';
import { RenderData } from '#game/ui/RenderData';
import { ItemTipsUI } from '#layouts/item/ItemTipsUI';
import { lightsOf } from './effects';
import { familyOf, said } from './families';
import { headOf, itemName } from './heads';
import { rivalOf } from './rival';
import type { Showing } from './said';
import { GAP, SuitSkillHeaderTips } from './SuitSkillHeaderTips';
import { TipColumn } from './TipColumn';
import { TipHead } from './TipHead';
import { PORTRAIT, portraitOf, TipScene } from './TipScene';
import { TPartAssisterSyn } from './TPartAssisterSyn';

/** From the tip to the edge of the screen, above and below together. */
const MARGIN = 20;
const FOOT = 8;
const LOOK = { width: 378, height: 420 };
const TALLEST = 900;
/** On a phone, where the texts would be too small to read. */
const PHONE_SCALE = 1.3;
/** The band behind the head, and the lower edge of the ground. */
const BAND = 92;
const EDGE = 40;
const EDGE_EX = 16;
const QUIET_MS = 200;

/**
 * The tip of every item: what it is, whether the player can use it and whether it beats his own, which stands beside it.
 * What it says is told by the table of families; it only places that.
 */
export class ItemTips extends ItemTipsUI implements Showing {
  // The next item fills it anew: over a full pack it comes at every cell.
  override autoDestroyAtClosed = false;
  /** Where its grounds lie, one for each quality. */
  protected readonly folder: string = 'itembg';
  /** Stands beside the tip of another piece. */
  isCompareTips = false;
  override get comesBack(): boolean { return !this.isCompareTips; }
  rival: Item | undefined;

  readonly head = this.addChild(new TipHead());
  readonly main = this.addChild(new TipColumn());
  private readonly side = this.addChild(new TipColumn());
  beside: ItemTips | undefined;
  private readonly look = new TipScene();
  private readonly lights = [new TipScene(), new TipScene()];
  private readonly skills = new SuitSkillHeaderTips();
  private readonly next = new TPartAssisterSyn();
  private stopWaiting: (() => void) | undefined;
  private litType = 0;
  /** Whose gear of which line was asked for while this tip is shown. */
  private asked = '';

  protected override onEnable(): void {
    this.asked = '';
    super.onEnable();
    this.listen(ModuleEvent.otherPlayerEquip, this.fill);
    this.onClick(this.head.__btnClose, () => this.close());
  }

  protected override onDisable(): void {
    for (const scene of [this.look, ...this.lights]) scene.close();
    super.onDisable();
  }

  gearOf(item: Item): ItemEquipContainer {
    const { itemEquip, otherItemEquip } = Logics.itemLogic;
    const { ownerid } = item;
    if (!item.isOthers) return itemEquip;
    const line = lineAt(item.equipposition);
    const asked = `${ownerid}-${line?.first}`;
    if (line && this.asked !== asked) {
      this.asked = asked;
      Logics.profileLogic.requestWorn(ownerid, line);
    }
    return otherItemEquip[ownerid] ?? itemEquip;
  }

  protected override fill(): void {
    const item = itemOf(this._target, this._content);
    if (!item) return this.close();
    const { head, main, side, __imgBgEx, __imgFootEx } = this;
    const family = familyOf(item);
    const scale = stage.onMobile ? PHONE_SCALE : 1;
    if (!this.isCompareTips) this.scale = scale;
    const below = this.leadsOn(item) ? this.next.height + GAP : 0;
    const room = Math.min(TALLEST, Math.floor(Game.scaleHeight / scale) - MARGIN) - below;
    this.rival = this.isCompareTips ? undefined : rivalOf(item);
    // A gift is read at leisure, so its tip may cover what lies around.
    head.__btnClose.visible = this._isclick && item.isOptionalGift();
    head.say(item, itemName(item), headOf(item, this, family.isThing));
    main.say(said(family.parts, item, this), room - head.height - FOOT);
    main.y = head.height;
    // Beside another tip there is room for the first column only.
    side.say(this.isCompareTips || isPackOpen() ? new Map() : said(family.side, item, this), room - 2 * FOOT);
    side.pos(main.width, FOOT);
    const hasLook = !this.isCompareTips && family.hasLook && virtualItems.row(item.rid3d) !== undefined;
    const height = main.y + main.height + FOOT;
    const sideHeight = hasLook ? LOOK.height : side.height && side.height + 2 * FOOT;
    this.__imgBand.skin = `${this.folder}/img_tipshead_${item.shownColor}.png`;
    // A pixel more than it has to cover, so that no line shows where the screen scales them.
    layGround(this.__imgBg, this.__imgFoot, BAND - 1, height, EDGE);
    __imgBgEx.visible = __imgFootEx.visible = sideHeight > 0;
    __imgBgEx.x = __imgFootEx.x = head.width;
    layGround(__imgBgEx, __imgFootEx, 0, sideHeight, EDGE_EX);
    this.next.y = height + GAP;
    this.size(head.width + (sideHeight ? LOOK.width : 0), Math.max(height + below, sideHeight));
    this.showLook(item, hasLook);
    this.shine(item);
    this.showSkills(item);
    this.compare();
    this.syncPosition();
  }

  private showLook(item: Item, hasLook = false): void {
    const isPortrait = hasLook && virtualItems.row(item.rid3d)?.ridtype === PORTRAIT;
    this.__imgHead.visible = isPortrait;
    if (isPortrait) {
      this.__imgHead.skin = portraitOf(item);
      this.__imgHead.pos(this.head.width + (LOOK.width - this.__imgHead.width) / 2, (LOOK.height - this.__imgHead.height) / 2);
    }
    if (hasLook && !isPortrait) this.look.showLook(this, item, { x: this.head.width, ...LOOK });
    else this.look.close();
  }

  /** Lights come when the tip has stood for a moment: not while the pointer runs over a full pack. */
  private shine(item: Item): void {
    const { head, side, height, __imgBgEx } = this;
    this.stopWaiting?.();
    // While only its numbers change they go on.
    if (item.itemTypeId !== this.litType) for (const light of this.lights) light.close();
    this.litType = item.itemTypeId;
    this.stopWaiting = this.after(QUIET_MS, () => {
      const lights = lightsOf(item, height, !this.isCompareTips && !isPackOpen());
      this.lights.forEach((scene, i) => {
        const light = lights[i];
        if (!light) scene.close();
        else scene.shine(this, light, light.atSide ? { x: __imgBgEx.x, width: __imgBgEx.width, height: side.height } : { x: 0, width: head.width, height });
      });
    });
  }

  /** Below the tip of a piece that the player wears: what it becomes. Only a tip that stays has a button for the way there. */
  private leadsOn(item: Item): boolean {
    const { next } = this;
    next.removeSelf();
    if (this.isCompareTips || item.isOthers || Logics.itemLogic.itemEquip.get(item.equipposition)?.itemTypeId !== item.itemTypeId) return false;
    next.setTargetItemId(item.itemTypeId);
    if (next.isKnown) this.addChild(next);
    next.__btn.visible = this._isclick;
    return next.parent !== null;
  }

  /** Those that a set brings one after the other. */
  private showSkills(item: Item): void {
    const { skills } = this;
    skills.removeSelf();
    if (this.isCompareTips || isPackOpen() || !suitSkills(item.equipsetid1, undefined).length) return;
    skills.dataSource = item;
    this.addChild(skills);
    skills.pos(this.width + GAP, 0);
    this.size(skills.x + skills.width, Math.max(this.height, skills.height));
  }

  /** The worn piece stands on the right. */
  private compare(): void {
    const { rival } = this;
    if (!rival) {
      this.beside?.removeSelf();
      return;
    }
    const beside = (this.beside ??= new (this.constructor as new () => ItemTips)());
    beside.isCompareTips = true;
    beside._content = rival;
    beside.pos(this.width, 0);
    if (beside.parent) beside.fill();
    else this.addChild(beside);
    this.size(this.width + beside.width, Math.max(this.height, beside.height));
  }

  override syncPosition(): void {
    if (!this.isCompareTips) super.syncPosition();
  }
}
REG('ItemTips', ItemTips);

/** The same tip on other grounds. */
export class ItemTips1 extends ItemTips {
  protected override readonly folder = 'itembg1';
}
REG('ItemTips1', ItemTips1);

/** Shows a ground from `top` to `height`: it was drawn for the tallest tip, and its lower edge stands on a picture of its own. */
function layGround(body: Image, foot: Image, top: number, height: number, edge: number): void {
  const { width } = body;
  body.height = TALLEST;
  body.clipRect = { x: 0, y: top, width, height: Math.max(0, height - top - edge + 1) };
  foot.y = height - foot.height;
  foot.clipRect = { x: 0, y: foot.height - edge, width, height: edge };
}

/** A cell names its record by the content; others give an item, a record, or a function that does. An unknown type has no tip. */
export function itemOf(target: object | null, content: unknown): Item | undefined {
  const named = target && typeof content === 'string' ? (target as Record<string, unknown>)[content] : undefined;
  const given = named ?? (typeof content === 'function' ? content.call(target) : content);
  const item = given instanceof RenderData ? (given.data ?? given) : given;
  const found = item instanceof Item ? item : made(item as { id?: number; item?: unknown } | undefined);
  return found?.name ? found : undefined;
}

/** The pack, or the screen that resolves gear, leaves no room for what stands at the side; awakening needs it. */
function isPackOpen(): boolean {
  const isOpen = (screen: ScreenName): boolean => Common.dlgMgr.getDialogByName(...namedScreen(screen))?.isPopup ?? false;
  if (isOpen('common.RealmEquipActivationDialog') || isOpen('common.ActivationFinishView')) return false;
  return isOpen('package.PackageDialog') || isOpen('resolveequip.ResolveEquipDialog');
}

function made(record: { id?: number; item?: unknown } | undefined): Item | undefined {
  if (record?.id) return Item.fromTypeId(record.id);
  return record?.item instanceof Item ? record.item : undefined;
}
