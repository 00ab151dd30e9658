/*
 * Turns the two strings of a record into a column of buttons and opens the dialog of the one
 * pressed. The strings are parsed once, on awake, so the record must be set before that. The
 * resulting array then gives the buttons, the height and the meaning of a pressed index. A press
 * removes the list first and shows the dialog afterwards, if the functions concerned are open.
 */
import { assign } from '#engine/assign';
import { EngineViewBase } from '#engine/EngineViewBase';
import { Image } from '#engine/Image';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { DialogUtils } from '#game/module/DialogUtils';
import { ACTION, fillActions } from './fillActions';
import { ItemList } from './ItemList';
import type { RenderData } from './RenderData';
import './screenServices';

/** Parameters above this are functions themselves: pages of the opened dialog. */
const FUNCTION_IDS = 1000;

interface Entry {
  id: number;
  parameter: number;
  name: string;
}

/**
 * A pop-up list of functions beside a cell. Its record names them in `param1`, as "id-parameter|id", with their captions in
 * `param2`. Whatever is chosen, the list goes.
 */
export class PackListView extends EngineViewBase {
  declare dataSource: RenderData | undefined;
  readonly _list = new ItemList();
  private entries: Entry[] = [];

  constructor() {
    super();
    this.mouseEnabled = true;
    this.mouseThrough = false;
  }

  protected override onAwake(): void {
    super.onAwake();
    const background = this.addChild(new Image());
    assign(background, { skin: 'common/tips_dk1.png', sizeGrid: '15,15,15,15' });
    this.entries = this.readEntries();
    fillActions(this.addChild(this._list).pos(4, 2), this.entries, (index) => this.choose(index));
    this.size(ACTION.width + 8, ACTION.height * this.entries.length + 5);
    background.size(this.width, this.height);
  }

  override destroy(destroyChildren = true): void {
    if (!this.destroyed) this._list.release();
    super.destroy(destroyChildren);
  }

  private readEntries(): Entry[] {
    const captions = String(this.dataSource?.param2 ?? '').split('|');
    // The index counts the entries as written, before those without a table row are dropped, so
    // captions stay aligned: with "5|9" and "A|B", a missing 5 still leaves 9 with "B".
    return String(this.dataSource?.param1 ?? '').split('|').flatMap((entry, i) => {
      const [id, parameter] = entry.split('-');
      const row = functionTable.row(id);
      return row ? [{ id: row.id, parameter: Number(parameter) || 0, name: captions[i] ?? '' }] : [];
    });
  }

  private choose(index: number): void {
    const entry = this.entries[index];
    if (!entry) return;
    const { id, parameter } = entry;
    const isOpen = (functionId: number): boolean => Logics.distributeLogic.isFunctionOpen(functionId, 'tell');
    // A parameter of 1000 asks only about `id`; 1001 must be open as a function too, and is asked
    // about only once `id` has passed.
    const opens = id > 0 && isOpen(id) && (parameter <= FUNCTION_IDS || isOpen(parameter));
    this.destroy();
    if (opens) DialogUtils.show(id, parameter);
  }
}
