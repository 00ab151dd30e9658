import { EngineViewBase } from '#engine/EngineViewBase';
import { Image } from '#engine/Image';
import { RenderData } from '#game/data/RenderData';
import { maybeNum, num, table } from '#game/data/table';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ItemList } from './ItemList';
import { PackOpenRender } from './PackOpenRender';
import './screenServices';

const functions = table('distribute', { id: num, owner: maybeNum });

const WIDTH = 136;
const ROW = 50;
/** Parameters above this are functions themselves: pages of the opened dialog. */
const FUNCTION_IDS = 1000;

/**
 * A pop-up list of functions beside a cell. Its record names them in `param1`, as "id-parameter|id", with their captions in
 * `param2`. Whatever is chosen, the list goes.
 */
export class PackListView extends EngineViewBase {
  declare dataSource: RenderData | undefined;
  readonly _list = new ItemList();

  constructor() {
    super();
    this.mouseEnabled = true;
    this.mouseThrough = false;
  }

  protected override onAwake(): void {
    super.onAwake();
    const background = this.addChild(new Image());
    Object.assign(background, { skin: 'common/tips_dk1.png', sizeGrid: '15,15,15,15' });
    const list = this.addChild(this._list);
    list.pos(4, 2).width = WIDTH;
    Object.assign(list, { repeatX: 1, selectEnable: true, itemRender: PackOpenRender, selectHandler: (index: number) => this.choose(index) });
    list.array = this.makeRecords();
    this.size(WIDTH + 8, ROW * list.length + 5);
    background.size(this.width, this.height);
  }

  override destroy(destroyChildren = true): void {
    if (!this.destroyed) this._list.release();
    super.destroy(destroyChildren);
  }

  private makeRecords(): RenderData[] {
    const captions = String(this.dataSource?.param2 ?? '').split('|');
    return String(this.dataSource?.param1 ?? '').split('|').flatMap((entry, i) => {
      const [id, parameter] = entry.split('-');
      const row = functions.row(id);
      if (!row) return [];
      const record = RenderData.request();
      record.param0 = Number(parameter) || 0;
      record.param1 = row.id;
      record.param2 = { openType: i + 1, name: captions[i] ?? '' };
      return [record];
    });
  }

  private choose(index: number): void {
    const record = this._list.getItem(index);
    if (!record) return;
    const id = Number(record.param1);
    const parameter = Number(record.param0);
    const isOpen = (functionId: number): boolean => Logics.distributeLogic.isFunctionOpen(functionId, true);
    const opens = id > 0 && isOpen(id) && (parameter <= FUNCTION_IDS || isOpen(parameter));
    this.destroy();
    if (opens) DialogUtils.openDialogBySystmeId(id, parameter, false);
  }
}
