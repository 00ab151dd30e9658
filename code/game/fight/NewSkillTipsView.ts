/*
 * Shows new skills one at a time through a queue that all views share. A view is filled in and
 * starts its timer once it is on the stage, not when it is queued. When its time is over it leaves
 * the queue, passes slot and type on, destroys itself and puts the next one up.
 */
import { assign } from '#engine/assign';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import type { MagicInfo } from '#game/net/MagicInfo';
import { RenderData } from '#game/ui/RenderData';
import { MessageUtils } from '#game/utils/MessageUtils';
import { NewSkillTipsViewUI } from '#layouts/skill/NewSkillTipsViewUI';

const STAYS_MS = 3000;

/** Announces a new skill; then its icon flies to its key. Skills learned at once follow one another. */
export class NewSkillTipsView extends NewSkillTipsViewUI {
  /**
   * The first entry is the one on the stage, so it must stay in until it leaves.
   */
  private static readonly waiting: NewSkillTipsView[] = [];

  private info: MagicInfo | null = null;
  private slot = 0;

  static show(info: MagicInfo, slot: number): void {
    const view = new NewSkillTipsView();
    view.info = info;
    view.slot = slot;
    // A length of 1 means that nobody was before it; otherwise `leave` of the one ahead adds it.
    if (NewSkillTipsView.waiting.push(view) === 1) stage.addChild(view);
  }

  protected override onEnable(): void {
    super.onEnable();
    const row = this.info?.oskill;
    this.__skill.dataSource = assign(new RenderData(), { id: row?.id ?? 0, data: { type: row?.type, skill: row } });
    this.__skill.refresh();
    this.__name.text = row?.name ?? '';
    const key = stage.onMobile ? '' : `<br/>Phím ${StringTable.SKILL_STRING[this.slot]}`;
    this.__desc.innerHTML = MessageUtils.formatString(row?.otherdesc) + key;
    this.scale = Common.GLOBAL_UI_SCALE;
    Common.layoutMgr.arrangeOnce(this, { x: 0, y: -180 }, 'abs', 'c', 'c');
    // Windows lie below it.
    this.mouseEnabled = false;
    this.after(STAYS_MS, this.leave);
  }

  private leave(): void {
    const { waiting } = NewSkillTipsView;
    if (waiting[0] !== this) return;
    waiting.shift();
    if (this.info) Logics.skillLogic.showLearnedProfessionSkillPanel(this.slot, this.info.type);
    this.destroy();
    // Its 3000 ms begin here: of three queued together, the last goes after about 9000.
    if (waiting[0]) stage.addChild(waiting[0]);
  }
}
