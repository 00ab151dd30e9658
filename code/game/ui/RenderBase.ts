import { EngineViewBase } from '#engine/EngineViewBase';
import { Events, type PointerEvent } from '#engine/Events';
import { List } from '#engine/List';
import type { Picture } from '#engine/Picture';
import { pictures } from '#engine/pictures';
import { MOUSE, pointer } from '#engine/pointer';
import type { Point, Sprite } from '#engine/Sprite';
import { isSwiped } from '#engine/swipe';
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RenderData } from './RenderData';
import './screenServices';

/** Pixels that the pointer must move before a cell is dragged. */
const DRAG_START = 8;

/** What an icon was loaded for. */
interface IconHolder { rid: number | string; type: string }

/**
 * Base of list cells and free icon cells. A list or screen gives the record and calls `refresh`; the cell draws itself in
 * `draw`, once at the end of the frame and only while it is shown. Its record belongs to whoever gave it.
 */
export class RenderBase<Data = RenderData> extends EngineViewBase {
  /** The list that holds the cell. */
  owner: unknown = null;
  /** Kind of its icon: "item", "skill", "buff" ... */
  _type = 'item';
  #dataSource: Data | undefined;
  #mustDraw = false;
  #pressedAt: Point | null = null;
  #iconId = 0;
  #iconType = '';
  /** Set while an icon is on its way: ends the waiting. */
  #stopWaiting: (() => void) | null = null;

  get dataSource(): Data { return this.#dataSource as Data; }
  set dataSource(value: Data | undefined) { this.#dataSource = value; }

  override get subject(): string { return idsOf(this.#dataSource); }

  override get isPopup(): boolean {
    return super.isPopup && this.onStage;
  }

  /** Cells come and go with what their list holds. */
  override get hasClosed(): boolean { return false; }

  /** Asks for drawing. Lists give the index; a screen calls it after it changed the cell's record. */
  refresh(_index?: number): void {
    this.#mustDraw = true;
    this.callLater(this.#drawNow);
  }

  /** Shows the record. Overrides call the base first. */
  draw(): void {}

  protected override onEnable(): void {
    super.onEnable();
    if (this.#dataSource) this.refresh();
  }

  protected override onDisable(): void {
    super.onDisable();
    this.#dropIcon();
  }

  // ---- drag and drop ----

  /** A cell whose record allows it is dragged as soon as the held pointer has left its place. */
  override onPointer(event: PointerEvent): void {
    super.onPointer(event);
    if (event.type === Events.mouseDown) this.#pressedAt = { x: event.stageX, y: event.stageY };
    if (event.type !== Events.dragMove || !this.#pressedAt) return;
    const [across, down] = [event.stageX - this.#pressedAt.x, event.stageY - this.#pressedAt.y].map(Math.abs);
    if (Math.hypot(across, down) < DRAG_START) return;
    this.#pressedAt = null;
    const record = this.#dataSource as { allowDragDrop?: boolean } | undefined;
    if (!record?.allowDragDrop || !Common.dragDropManager) return;
    // A finger that goes up or down scrolls the list, one that goes sideways turns its pages.
    const scrolls = this.owner instanceof List && Boolean(this.owner.scrollBar?.max);
    if (event.touchId !== MOUSE && (down > across ? scrolls : isSwiped(this))) return;
    pointer.cancelClick(event.touchId);
    Common.dragDropManager.startDrag(this, this, this.dragPicture(), event.stageX, event.stageY, 0, 0, event.touchId);
  }

  /** What goes along with the pointer. */
  protected dragPicture(): Sprite | null {
    return null;
  }

  // ---- icon ----

  /**
   * Shows the icon of an id through `updateIconTxture`, as soon as it has come. Answers whether it is there: until then a cell
   * that showed something else must not go on showing that.
   */
  setIconSkin(iconId: number): boolean {
    const id = Math.trunc(Number(iconId)) || 0;
    this.#dropIcon();
    this.#iconId = id;
    this.#iconType = this._type;
    if (!id) return false;
    // Pages that show cells without the game have no cache.
    const texture = Common.cacheMgr ? Common.cacheMgr.getIconTexture(id, this._type) : pictures.get(`gui/${this._type}/${id}.png`);
    if (texture) this.updateIconTxture(texture);
    else this.#stopWaiting = this.listen(ModuleEvent.item_texture_load_complete, this.#onIconLoaded);
    return Boolean(texture);
  }

  /** Overrides put the picture into their image. */
  updateIconTxture(_texture: Picture): void {}

  #dropIcon(): void {
    this.#stopWaiting?.();
    this.#stopWaiting = null;
    if (this.#iconId) Common.cacheMgr?.clearIconTexture(this.#iconId, this.#iconType);
    this.#iconId = 0;
  }

  readonly #onIconLoaded = ({ rid, type }: IconHolder): void => {
    if (Number(rid) !== this.#iconId || type !== this.#iconType) return;
    this.setIconSkin(this.#iconId);
  };

  #drawNow(): void {
    if (!this.#mustDraw || !this.isPopup) return;
    this.#mustDraw = false;
    this.draw();
  }
}

/** All ids in a record and of what it holds: lists make their records anew for the same things. */
function idsOf(record: unknown): string {
  if (typeof record !== 'object' || !record) return `${record};`;
  return `${Object.entries(record).map(([name, value]) => (/id$/i.test(name) ? value : (value as { id?: unknown } | null | undefined)?.id)).join()};`;
}
