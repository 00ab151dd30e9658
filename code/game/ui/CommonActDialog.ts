import { assign } from '#engine/assign';
import { Image } from '#engine/Image';
import type { Rectangle, Sprite } from '#engine/Sprite';
import type { ActHub } from '#game/activity/actHub';
import { closedWords } from '#game/activity/activityRules';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { MissingPage, PageHost, type PageSource } from '#game/module/PageHost';
import { ModuleEvent } from '#game/ModuleEvent';
import { isSameList } from '#game/utils/isSameList';
import { CommonContentPanel } from './CommonContentPanel';
import { DialogBase } from './DialogBase';
import type { DialogFrame } from './DialogFrame';
import { fillWithPlace } from './fillWithPlace';
import type { ItemList } from './ItemList';
import { ifThere } from './showInstead';
import { OpenactTableRender1 } from './OpenactTableRender1';

const INFO_PLACE = [302, 118] as const;
/** Pages stand below the banner of their activity, or in its place. */
const BELOW_INFO = [300, 250] as const;
const WITHOUT_INFO = [300, 116] as const;
/** Of the window's frame. */
const RIM = 24;
/** From below the window's head on, behind tabs and pages. */
const GROUND = { y: 38, alpha: 0.8 };
/** What the window is narrower by where no tabs stand beside the page. */
const COLUMN = 276;
/** Right above the window's frame; the banner stands above the page. */
const PAGE_DEPTH = 1;
const INFO_DEPTH = 2;

/** What stands above the page, by the `infotype` of the activity. */
const infoPanels: Readonly<Record<number, PageSource | undefined>> = { 1: 'activity.ActivitiesInfoPanel', 2: 'activity.ActivitiesInfoPanel1' };

/**
 * Base of the activity hubs: a tab for each running activity of a function; the chosen one shows the page of its content and
 * above it a banner. Tabs come and go with their activities, and midnight closes the window. Opened with an activity's number
 * it begins there, with `{ part }` at that tab of the page itself.
 */
export class CommonActDialog<Data = unknown> extends DialogBase<Data> {
  override _need3D = true;
  override _closeOther = false;
  override autoDestroyAtClosed = true;

  readonly hub: ActHub | undefined;
  declare readonly __list: ItemList;
  declare readonly __frame?: DialogFrame;
  /** Behind the tabs. */
  declare readonly __column?: Sprite;
  // Activities of one kind share a page, with what it is just playing.
  private readonly pages = new PageHost(this, () => this._scene3D, (page) => this.placePage(page), true);
  private readonly infos = new PageHost(this, undefined, (info) => this.placeInfo(info));
  private shown: CommonActivityMainData | undefined;
  /** Of the page that it begins with, until that stands there: others begin as they do. */
  private askedPart: number | undefined;
  private readonly ground = new Image();

  get _funID(): number {
    return this.hub?.fun ?? 0;
  }

  /** The activity in view. */
  get activity(): CommonActivityMainData | undefined {
    return this.shown;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.shown = undefined;
    if (this.__frame) this.__frame.title = functionTable.row(this._funID)?.name ?? '';
    // Above the frame's own ground, below all else.
    this.__frame?.addChildAt(this.ground, 1);
    this.tabList.selectHandler = (index: number) => this.onTabChanged(index);
    this.listen(ModuleEvent.closedialog, () => this.close());
    this.listen(ModuleEvent.update3dView, this.update3dView);
    this.listen(ModuleEvent.activity_init_end, this.refreshTabs);
    this.begin();
  }

  reOpen(): void {
    this.begin();
  }

  override get seenArea(): Rectangle { return this.__frame ?? super.seenArea; }

  /** In the middle stands what is seen of it. */
  override center(): void {
    super.center();
    if (this.isPopupCenter && this.__column) this.x -= (this.scaleX * this.__frame!.x) / 2;
  }

  /** A feature's own state has changed: the page in view draws itself anew. */
  updateInfo(): void {
    const { page } = this.pages;
    if (page instanceof CommonContentPanel) page.dataChange();
  }

  update3dView(): void {
    this._scene3D?.updateViewport(this.width, this.height);
  }

  private get tabList(): ItemList<CommonActivityMainData> {
    const list = this.__list as unknown as ItemList<CommonActivityMainData>;
    if (list.itemRender) return list;
    const tabs = list.of<CommonActivityMainData>(this.hub?.cell ?? OpenactTableRender1, 'selectable');
    tabs.waits = ({ canGainCount }) => canGainCount > 0;
    return tabs;
  }

  private tabs(): CommonActivityMainData[] {
    const running = Logics.funnyActLogic.running(this._funID);
    return this.hub?.tabs?.(running) ?? running;
  }

  /** Whoever asks for an activity that does not run is told, and sees the others. */
  private begin(): void {
    const tabs = this.tabs();
    const asked = Number(this.data);
    this.askedPart = (this.data as { part?: number } | null | undefined)?.part;
    const record = (this.hub?.byPlace ? tabs[asked] : undefined) ?? tabs.find(({ id }) => id === asked);
    if (!tabs.length || (asked && !record)) this.tellNothing();
    this.fill(tabs, asked ? record : undefined);
  }

  private fill(tabs: CommonActivityMainData[], asked: CommonActivityMainData | undefined): void {
    if (!tabs.length) return this.close();
    const { tabList } = this;
    this.showColumn(tabs.length > 1);
    tabList.array = tabs;
    const place = asked ? tabs.indexOf(asked) : -1;
    // Not asked for any, it begins where something waits.
    tabList.chooseAnew(place >= 0 ? place : Math.max(tabs.findIndex(({ canGainCount }) => canGainCount > 0), 0));
  }

  /** A single activity needs no tabs: the window begins at its page. */
  private showColumn(isShown: boolean): void {
    const { __column: column, __frame: frame } = this;
    if (!column || !frame || column.visible === isShown) return;
    column.visible = this.__list.visible = isShown;
    frame.x = isShown ? 0 : COLUMN;
    frame.width = this.width - frame.x;
    this.center();
  }

  /** An activity has begun or ended while the window stands. */
  private refreshTabs(): void {
    const tabs = this.tabs();
    if (isSameList(tabs, this.tabList.array)) return;
    if (!tabs.length) this.tellNothing();
    this.fill(tabs, tabs.find(({ id }) => id === this.shown?.id));
  }

  private tellNothing(): void {
    Logics.messageLogic.showSystemTips(closedWords(this._funID, StringTable.noActivity));
  }

  private onTabChanged(index: number): void {
    const record = this.tabList.array[index];
    if (!record || record === this.shown) return;
    this.shown = record;
    this.showGround(record);
    const { page, data } = record.page;
    // A shared page reads what it shows as it appears.
    if (data !== record) this.pages.page?.removeSelf();
    this.pages.open(page, data);
    const info = infoPanels[record.infotype];
    if (info) this.infos.open(info, record);
    else this.infos.close();
  }

  /** Behind its pages lies the place where an event happens. */
  private showGround(record: CommonActivityMainData): void {
    const { ground, __frame: frame } = this;
    if (!frame) return;
    const { y, alpha } = GROUND;
    const x = RIM / 2;
    const skin = ifThere(record.content.skins?.(record).ground) || `activity-infopanel-${record.fun}/ground${record.pictureId}.jpg`;
    fillWithPlace(ground, skin, { x, y, width: frame.width - RIM, height: frame.height - y - RIM / 2 });
    assign(ground, { alpha, mouseEnabled: false });
  }

  private placePage(page: Sprite): void {
    const { panels = {} } = this.hub ?? {};
    const usual = this.shown?.infotype ? BELOW_INFO : WITHOUT_INFO;
    const [x, y] = panels[this.shown?.contenttype ?? 0] ?? panels.else ?? usual;
    if (page instanceof CommonContentPanel) {
      assign(page, { scene3D: this._scene3D, part: this.askedPart });
      this.askedPart = undefined;
    }
    // A tall page moves up rather than out of the window.
    const { __frame } = this;
    const bottom = __frame ? __frame.y + __frame.height - RIM : this.height;
    this.addChildAt(page.pos(x, Math.min(y, Math.max(WITHOUT_INFO[1], bottom - page.height))), PAGE_DEPTH);
  }

  private placeInfo(info: Sprite): void {
    // The page below it tells that it has not come.
    if (info instanceof MissingPage) return;
    const [x, y] = this.hub?.info ?? INFO_PLACE;
    this.addChildAt(info.pos(x, y), INFO_DEPTH);
  }
}
