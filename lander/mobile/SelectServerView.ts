/*
 * Lists servers by tab and writes the chosen server's id to Mobile. Changing the tab runs
 * updateServer, which rebuilds the rows from Mobile's lists; pressing a server stores its id and
 * hides the view, and the change event tells the owner to redraw. Rows do not follow the lists by
 * themselves, so updateServer has to be called after new ones arrive, and while the view is
 * visible.
 */
import { Events } from '#engine/Events';
import { List } from '#engine/List';
import { SelectServerViewUI } from '#layouts/mobile/SelectServerViewUI';
import { ServerNameRenderUI } from '#layouts/mobile/ServerNameRenderUI';
import { ServerSelectRenderUI } from '#layouts/mobile/ServerSelectRenderUI';
import { serverStatus } from './EnterView';
import { Mobile, type ServerData } from './Mobile';
import { MobileStringTable } from './MobileStringTable';

const LEAST_ROWS = 20;

type Row = ServerData | null;

/** Servers in three tabs: recent, new, all. Raises change when it closes. */
export class SelectServerView extends SelectServerViewUI {
  private readonly list1 = new List<number>();
  private readonly list2 = new List<Row>();

  protected override onAwake(): void {
    super.onAwake();
    this.tabs.addChild(this.list1).size(this.tabs.width, this.tabs.height);
    this.rows.addChild(this.list2).size(this.rows.width, this.rows.height);
    this.list1.repeatX = 3;
    this.list2.repeatX = 1;
    this.list1.spaceX = 12;
    this.list2.spaceY = 8;
    this.list2.vScrollBarSkin = '';
    this.close.on(Events.click, this, this.hide);
    this.list1.itemRender = ServerNameRender;
    this.list1.selectEnable = true;
    this.list1.array = [0, 1, 2];
    this.list1.selectedIndex = 0;
    this.list1.selectHandler = () => this.updateServer();
    this.list2.itemRender = ServerSelectRender;
    this.list2.selectEnable = true;
    this.list2.pressHandler = (index: number) => this.choose(this.list2.array[index]);
  }

  /** Opens the list. Who has played nowhere yet sees the new servers, or all. */
  open(): void {
    this.visible = true;
    const tab = this.list1.selectedIndex;
    // With no history and one new server among three, tab 0 gives way to tab 1; with no new one,
    // to tab 2. If all are empty, the tab stays.
    if (!serversOf(tab).length) this.list1.selectedIndex = [1, 2].find((other) => serversOf(other).length) ?? tab;
  }

  updateServer(): void {
    if (!this.visible) return;
    const tab = Math.max(0, this.list1.selectedIndex);
    this.title.text = MobileStringTable.server[tab];
    // serversOf returns a fresh array, so the padding never reaches Mobile's lists: 3 servers get
    // 17 nulls, 25 get none.
    const rows: Row[] = serversOf(tab);
    while (rows.length < LEAST_ROWS) rows.push(null);
    this.list2.array = rows;
    // Another tab may be shorter than what was scrolled.
    this.list2.scrollTo(0);
  }

  private choose(server: Row): void {
    // Pressing a padding row leaves the list open and the choice unchanged.
    if (!server) return;
    Mobile.Inst().selectServerID = server.ServerId;
    this.hide();
  }

  /**
   * The close button comes here too, and the earlier choice then stands. The flag drops before the
   * event because MobileView reads it to bring its frame back.
   */
  private hide(): void {
    this.visible = false;
    this.event(Events.change);
  }
}

/** The rows of a tab, before it is filled up with empty ones. */
function serversOf(tab: number): ServerData[] {
  const { serverAll, serverAllById, serverHistory } = Mobile.Inst();
  // A server in the history that is missing from the full list has no entry by id and is dropped.
  if (tab === 0) return serverHistory.map(({ server_id }) => serverAllById[server_id]).filter(Boolean);
  return tab === 1 ? serverAll.filter(({ IsNew }) => IsNew) : [...serverAll];
}

class ServerNameRender extends ServerNameRenderUI {
  set dataSource(tab: number) {
    this.button.label = MobileStringTable.tabs[tab];
  }

  selected(chosen: boolean): void {
    this.button.selected = chosen;
  }
}

class ServerSelectRender extends ServerSelectRenderUI {
  protected override onAwake(): void {
    super.onAwake();
    this.mouseEnabled = true;
  }

  /**
   * Null is a padding row: its name is blank and its status picture hidden.
   */
  set dataSource(row: Row) {
    this.server.text = row?.ServerName ?? '';
    this.status.visible = row !== null;
    this.status.skin = serverStatus(row ?? undefined);
  }
}
