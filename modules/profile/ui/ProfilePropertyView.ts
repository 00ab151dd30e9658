/*
 * Shows the player's figure, worn gear, strength and ways to related functions on one page.
 * Opening it first prepares the slots and listeners, then fills everything once; later events
 * renew only the part they concern, put off with callLater except for the head. The slots share
 * one menu and the list of positions: openSlot gives a cell its record and handlers, and fillSlots
 * keeps writing the worn pieces into that record. What is set up on opening is given back through
 * whileShown.
 */
import { assign } from '#engine/assign';
import { Events, type PointerEvent } from '#engine/Events';
import { stage } from '#engine/Stage';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { CellMenus } from '#game/items/packActions';
import { slotTip } from '#game/items/slotTip';
import { bestWorn } from '#game/items/wearing';
import { Logics } from '#game/Logics';
import { bloodBeasts } from '#game/looks/bloodBeasts';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { ownRole, Showcase } from '#game/looks/Showcase';
import { expProgress } from '#game/mainscreen/expProgress';
import { DialogUtils } from '#game/module/DialogUtils';
import { sourcesOf } from '#game/module/sources';
import { ModuleEvent } from '#game/ModuleEvent';
import { ProfileStringTable } from '#game/player/ProfileStringTable';
import { CellMenu } from '#game/ui/CellMenu';
import { showHead } from '#game/ui/head/showHead';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { RenderData } from '#game/ui/RenderData';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { toggleBeside } from '#game/ui/toggleBeside';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ProfilePropertyViewUI } from '#layouts/profle/ProfilePropertyViewUI';
import { pageIcons } from '#game/player/profileHub';
import { ProfileIconRender } from './ProfileIconRender';
import { attributeLines, ProfileTextRender } from './ProfileTextRender';

/** The attributes beside attack, defence and life. */
const shownAttributes = [
  A.ROLE_PROPERTY_CRIT,
  A.ROLE_PROPERTY_TOUGH,
  A.ROLE_PROPERTY_PARRY,
  A.ROLE_PROPERTY_BREAK,
  A.ROLE_PROPERTY_HEAVYBLOW,
  A.ROLE_PROPERTY_SACRED,
];
const VALUE_COLOR = '#a6deff';
/**
 * At this level a worn piece no longer offers the awakening menu.
 */
const TOP_AWAKENING = 4;
/** The middle of the figure in the window, its size, and how far it turns with the pointer. */
const FIGURE = { x: 307, y: 356, size: 1.3, degreesPerPixel: 0.6 };

/** The first page of the panel: the player as others see him, what he wears and how strong he is. */
export class ProfilePropertyView extends ProfilePropertyViewUI {
  private readonly positions = Logics.playerLogic.palyerEquipArr;
  /**
   * Cell and position belong together by index: the first position uses __item1 and __slot1. The
   * layout must have a numbered pair for each position, and the cast to 1 only satisfies the type
   * checker.
   */
  private readonly slots = this.positions.map((_, i) => this[`__item${(i + 1) as 1}`]);
  private readonly lines = this.__list.of(ProfileTextRender);
  private readonly icons = this.__listicon.of(ProfileIconRender);
  private readonly menu = new CellMenu(this);

  constructor(private readonly scene?: UIScene3D) {
    super();
    this.__fontFight.align = 'center';
  }

  protected override onEnable(): void {
    super.onEnable();
    this.showFigure();
    // This has to come before fillSlots, which writes into the record that openSlot puts on the
    // cell.
    this.slots.forEach((cell, i) => this.openSlot(cell, this.positions[i]));
    this.whileShown(this.menu.watch());
    // The count of items matters too, since a piece arriving in the pack can turn on a slot's
    // upgrade mark.
    for (const reason of [ItemEvents.ITEM_EQUIP, ItemEvents.ITEM_UN_EQUIP, ItemEvents.EQUIP_UPDATE, ItemEvents.ITEM_COUNT_CHANGE])
      this.listen(reason, () => this.callLater(this.fillSlots));
    for (const reason of [ModuleEvent.player_property_change, ModuleEvent.player_exp_change, ModuleEvent.player_attribute_level_change])
      this.listen(reason, () => this.callLater(this.showProperty));
    this.listen(ModuleEvent.updateHintInfo, () => this.callLater(this.showWays));
    this.listen(ModuleEvent.profileHeadChange, this.showHead);
    this.onClick(this.__chileView, () => toggleBeside(this, 'profile', 'ProfileAttrDialog'));
    this.onClick(this.__btnPack, () => toggleBeside(this, 'package', 'PackageDialog'));
    this.onClick(this.__btnLevel, () => DialogUtils.show(F.PROFILE_LEVEL));
    // One listener serves the whole list and looks for the shown cell that contains the target; a
    // click between the icons finds none and does nothing.
    this.hear(this.__listicon, Events.click, ({ target }: PointerEvent) => {
      const cell = this.icons.shownCells.find((shown) => shown.contains(target)) as ProfileIconRender | undefined;
      if (cell) DialogUtils.show(cell.dataSource);
    });
    for (const way of [this.__BtnMiniKerun, this.__itemMiniKerun]) this.onClick(way, () => DialogUtils.show(F.MINIKERUN));
    this.whileShown(() => {
      this.lines.release();
      this.icons.release();
    });
    this.fillSlots();
    this.showHead();
    this.showProperty();
    this.showWays();
  }

  // ---- the figure

  private showFigure(): void {
    const showcase = new Showcase(this.scene, FIGURE.x, FIGURE.y, FIGURE.size);
    showcase.show(ownRole);
    let lastX = 0;
    // The start is noted on the press, so that the figure does not jump by the distance from the
    // last drag.
    this.hear(this.__figure, Events.mouseDown, ({ stageX }: PointerEvent) => { lastX = stageX; });
    this.hear(this.__figure, Events.dragMove, ({ stageX }: PointerEvent) => {
      // Turns by the step since the last event, not since the press: 10 pixels give 6 degrees.
      showcase.turn((stageX - lastX) * FIGURE.degreesPerPixel);
      lastX = stageX;
    });
    this.whileShown(() => showcase.clear());
  }

  // ---- what is worn

  private openSlot(cell: ItemIconRender, position: number): void {
    // The cell and this method share the one record for as long as the page is shown, so the
    // handlers below see what fillSlots last wrote.
    const record = (cell.dataSource = assign(RenderData.request(), { position, notClickTips: true }));
    cell.owner = {
      // Takes a source that is not this very cell, holds an item, and whose item belongs at this
      // position.
      acceptDrag: (source: ItemIconRender) => source !== cell && source.dataSource?.data instanceof Item && source.dataSource.data.equipposition === position,
      acceptDrop: (source: ItemIconRender) => {
        // The cast relies on acceptDrag having agreed to the source before.
        const item = source.dataSource.data as Item;
        if (Logics.itemLogic.checkEquipItem(item, 'tell')) Logics.itemLogic.useItem(item, Game.player.id);
      },
    };
    this.onClick(cell, () => this._onTouch(cell, position));
    this.hear(cell, Events.doubleClick, () => {
      // The clicks of a double click may have opened the menu for the piece that is now coming
      // off.
      this.menu.close();
      if (record.data) Logics.itemLogic.unEquip(position);
    });
    this.whileShown(() => {
      Common.tipsManager.unregister(cell);
      // The cell lets go of the record before it is released, so that it does not keep one that
      // may be handed out again.
      cell.dataSource = undefined;
      RenderData.release(record);
    });
  }

  /** All slots at once: a piece that comes may be better than one, and a worn one made into another. */
  private fillSlots(): void {
    if (!this.isPopup) return;
    const { itemLogic, synthsisLogic } = Logics;
    // Gathers the positions for which the pack has a piece that passes checkEquip. The pack is
    // gone through once here instead of once for each slot.
    const better = new Set(
      Object.values(itemLogic.itemPack.getItemPack(1).container)
        .filter((item) => this.positions.includes(item.equipposition) && itemLogic.checkEquip(item))
        .map((item) => item.equipposition),
    );
    this.slots.forEach((cell, i) => {
      const position = this.positions[i];
      const worn = itemLogic.itemEquip.get(position);
      // The mark has two reasons: something better in the pack, or a worn piece that can be
      // composed into another.
      const isShowUpTag = better.has(position) || (worn !== undefined && synthsisLogic.checkEquipCanBeComposed(worn.itemTypeId) > 0);
      // An empty slot gets id 0 and cannot be dragged from.
      assign(cell.dataSource, { data: worn, id: worn?.itemTypeId ?? 0, param1: worn ? 1 : -1, allowDragDrop: worn !== undefined, isShowUpTag });
      // Only an empty slot gets this tip. Away from phones it is limited to hovering, since a
      // click there leads to where the piece comes from.
      if (!worn) Common.tipsManager.register(cell, CommonTips, slotTip(position), stage.onMobile ? undefined : HOVER_ONLY);
      cell.refresh();
      this[`__slot${(i + 1) as 1}`].text = worn ? '' : StringTable.EQUIP_POSITION_NAME[position];
    });
    // The mini beast is worn gear as well, so it changes on the same occasions.
    this.showMiniBeast();
  }

  /**
   * On a phone a worn piece opens its menu and an empty slot does nothing here. Elsewhere an empty
   * slot leads to the sources of its piece, or says that there are none, and a worn one opens
   * composing or awakening according to its position.
   */
  private _onTouch(cell: ItemIconRender, position: number): void {
    const { consumerGuideLogic, gEquipActLogic, messageLogic, synthsisLogic } = Logics;
    const worn = cell.dataSource.data as Item | undefined;
    this.menu.close();
    if (stage.onMobile) {
      if (worn) this.menu.open(cell, CellMenus.worn);
    } else if (!worn) {
      const first = StringTable.EQUIP_RESOURCE[position];
      if (sourcesOf(first).length) consumerGuideLogic.openItemResourceGuide(first);
      else messageLogic.showSystemTips('Trang bị này chưa có nơi nhận');
    } else if (position >= P.ITEMPOSITION_RARETREASUREEQUIPB && position <= P.ITEMPOSITION_STARSHIELDEQUIP) {
      // A piece in this range that cannot be composed opens nothing; it does not fall through to
      // awakening.
      if (synthsisLogic.checkEquipCanBeComposed(worn.itemTypeId) > 0) this.menu.open(cell, CellMenus.compose);
    } else if (gEquipActLogic.getTypeActLev(position) !== TOP_AWAKENING) this.menu.open(cell, CellMenus.awaken);
  }

  // ---- who and how strong

  private showHead(): void {
    const { headUnreal, headFrameUnreal } = Logics.commonLogic;
    // The bare name is the imported function, not this method, so the call does not repeat itself.
    showHead(this.__imgHead, { profession: Game.player.profession, headunreal: headUnreal, headframeunreal: headFrameUnreal });
  }

  showProperty(): void {
    if (!this.isPopup) return;
    const { player } = Game;
    const { xianmengName } = Logics.commonLogic;
    this.__txtName.text = player.playerName;
    this.__txtLevel.text = `${StringUtils.format(ProfileStringTable.atLevel, player.level)}${xianmengName ? ` · ${xianmengName}` : ''}`;
    this.__fontFight.value = Math.floor(player.fightPower);
    // The order must match the labels' prefixes, which are picked by index: attack, defence, life.
    [[this.__label_attack, player.atk], [this.__label_defense, player.def], [this.__label_life, player.life]].forEach(([label, value], i) => {
      (label as typeof this.__label_attack).text = `${ProfileStringTable.TAB_LAB_PREFIX[i]}${digits(value as number)}`;
    });
    this.lines.array = attributeLines(shownAttributes, VALUE_COLOR);
    const { share, text } = expProgress(player.level, player.exp);
    // The share can pass 1 when more experience is held than the level takes; the bar stops at
    // full while the text is left as it is.
    this.__progExp.value = Math.min(1, share);
    this.__txtExp.text = text;
  }

  // ---- ways to what grows

  private showWays(): void {
    if (!this.isPopup) return;
    const { distributeLogic, dotLogic } = Logics;
    // An icon needs both: the function open to the player, and a feature registered to show for
    // it.
    this.icons.array = pageIcons.filter((fun) => distributeLogic.isFunctionOpen(fun) && Common.moduleMgr.featuresOf(fun).length > 0);
    this.__levelWarning.visible = dotLogic.waits(F.PROFILE_LEVEL);
    this.__miniKerunWarning.visible = distributeLogic.isFunctionOpen(F.MINIKERUN) && dotLogic.waits(F.MINIKERUN);
    // Without beast data the level counts as 0; if the table then gives no item, the cell is
    // hidden.
    const beast = bloodBeasts.row(Logics.commonLogic.bloodSuckingBeastInfo?.lev ?? 0)?.needitem;
    this.__bloodItem.visible = beast !== undefined;
    if (beast) this.__bloodItem.showItem(Item.fromTypeId(beast));
  }

  /** The best of the mini beasts' special pieces, else of the ordinary ones; or the way to get one. */
  private showMiniBeast(): void {
    const isOpen = Logics.distributeLogic.isFunctionOpen(F.MINIKERUN) && Common.moduleMgr.featuresOf(F.MINIKERUN).length > 0;
    // The ordinary range is searched only when nothing special is worn.
    const best =
      bestWorn(P.ITEMPOSITION_MINIKERUN2_SPE1, P.ITEMPOSITION_MINIKERUN_END) ?? bestWorn(P.ITEMPOSITION_MINIKERUN1_NORMAL1, P.ITEMPOSITION_MINIKERUN1_NORMAL6);
    // While the function is open, either the piece or the button is shown, never both; while it is
    // closed, neither is.
    this.__itemMiniKerun.visible = isOpen && best !== undefined;
    this.__BtnMiniKerun.visible = isOpen && !best;
    // The cell's own click tip is turned off because a click on it opens the mini beast function.
    if (best) this.__itemMiniKerun.showItem(best, { notClickTips: true });
  }
}
