/*
 * Lists the reminders and grows or shrinks with their number. fill asks for them all again, sizes
 * the list and the background, then gives each row a record with its place and its tip; the row
 * class turns that into a label, a link and a coloured count. Item, boss and condition events lead
 * to the same fill after a short wait.
 */
import { assign } from '#engine/assign';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemEvents } from '#game/items/ItemEvents';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { TaskStringtable as T } from '#game/task/TaskStringtable';
import { reminders, type TaskLine, type Tip } from '#game/task/trackerLines';
import { RenderData } from '#game/ui/RenderData';
import { suitThumb, THUMB } from '#game/ui/thumbRow';
import { StringUtils } from '#game/utils/StringUtils';
import { OtherTipsTaskChildRenderUI } from '#layouts/task/OtherTipsTaskChildRenderUI';
import { OtherTipsTaskRenderUI } from '#layouts/task/OtherTipsTaskRenderUI';

const row = (): number => (stage.onMobile ? THUMB : 28);
const EDGE = 10;
const BURST_MS = 100;
const [SOME, NONE] = ['#6bff1b', '#ff3d3d'];
const RARE_BEASTS = 3;
/** From this kind on bosses are counted, not tries. */
const BOSSES = 4;

/** Bosses, tickets and boxes that wait for the player. */
export class OtherTipsTaskRender extends OtherTipsTaskRenderUI<TaskLine> {
  private readonly rows = this.__list.of(OtherTipsTaskChildRender);
  private pending = -1;

  protected override onEnable(): void {
    super.onEnable();
    const soon = () => {
      // A new event drops the waiting fill and starts the wait again, so a burst ends in one fill,
      // 100 ms after its last event.
      Common.timMgr.clearTask(this.pending);
      this.pending = Common.timMgr.setTimeout(this, this.fill, BURST_MS);
    };
    for (const name of [ModuleEvent.bossNumRefresh, ModuleEvent.commonConditionChange, ItemEvents.ITEM_COUNT_CHANGE]) this.listen(name, soon);
    this.whileShown(() => {
      // Without this a waiting fill could still run after the line is hidden.
      Common.timMgr.clearTask(this.pending);
      this.__list.release();
    });
    this.fill();
  }

  private fill(): void {
    this.__list.release();
    const all = reminders();
    // Off the phone, three reminders at 28 make a list of 84 and a line of 94; none leaves a line
    // of 10.
    this.__list.height = row() * all.length;
    this.height = this.__imgbg.height = this.__list.height + EDGE;
    this.rows.array = all.map((data, id) => assign(RenderData.request(), { id, data }));
  }
}

/** One of them: how much is left, and the way there. */
export class OtherTipsTaskChildRender extends OtherTipsTaskChildRenderUI {
  constructor() {
    super();
    suitThumb(this);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__labelUrl, () => {
      const { kind, funID } = this.tip;
      if (kind === RARE_BEASTS && Common.moduleMgr.isKnown('fightboss')) Common.dlgMgr.openByName('fightboss', 'FightBossMainDialog', funID);
      else if (funID) DialogUtils.show(funID || GameFunNumber.FIGHTBOSS);
    });
  }

  private get tip(): Tip & { kind: number } { return this.dataSource.data as Tip & { kind: number }; }

  override draw(): void {
    super.draw();
    const { kind, url, count } = this.tip;
    const { TIPS_TASK_TYPE } = T;
    this.__textType.text = TIPS_TASK_TYPE[kind] ?? '';
    this.__labelUrl.innerHTML = url;
    // From kind 4 on a count of 0 gets the word for done, while 0 tries keep the word for times.
    const unit = kind < BOSSES ? T.times : count ? T.monsters : T.done;
    // Numbers of bosses stand below each other.
    const number = kind >= BOSSES && (count ?? 0) < 10 ? `${count}&nbsp;&nbsp;` : count;
    // An undefined count leaves the place blank, unlike 0, which is written in red. Kind 4 with 5
    // left gives green, the 5 with two spaces, and the unit for monsters.
    this.__textTime.innerHTML = count === undefined ? '' : StringUtils.format(T.title, count > 0 ? SOME : NONE, number, unit);
  }
}
