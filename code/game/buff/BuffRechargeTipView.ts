/*
 * Shows a picture beside a status and opens the matching feature at a click. Setting the data
 * fills the view for the holy light only, with the player's level against the one needed; for
 * other statuses an event brings the offer. Both ways end in show, which sets picture and click
 * target together.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { rowOf } from '#game/target/targetRows';
import { BuffRechargeTipViewUI } from '#layouts/buff/BuffRechargeTipViewUI';

/** What the prompt is about. */
interface Counter {
  buffId: number;
  /** The player meets the condition that it speaks of. */
  isAchieveShowCondition: boolean;
}

const HOLY_LIGHT = 901;
const picture = (name: string): string => `buffrechargetipview/img_qpts_${name}.png`;
/** The skills of demon souls that help, the first and the next: group and place. */
const SOUL_SKILLS = [[1, 4], [1, 5]] as const;

/** Beside a monster's status: points at what helps against it. */
export class BuffRechargeTipView extends BuffRechargeTipViewUI {
  private counter: Counter | undefined;
  /**
   * What a click opens; null while nothing is offered, so that the click does nothing.
   */
  private open: (() => void) | null = null;

  get data(): Counter | undefined { return this.counter; }
  set data(counter: Counter | undefined) {
    this.counter = counter;
    if (this.isPopup) this.fill();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => this.open?.());
    this.listen(ModuleEvent.onShowHaoLiBuffTip, this.showOffer);
    this.fill();
  }

  private fill(): void {
    // Cleared first, so that an early return leaves neither a picture nor the target of an earlier
    // offer.
    this.open = null;
    this.__imgTip.visible = this.__lblLev.visible = false;
    if (this.counter?.buffId !== HOLY_LIGHT || !this.counter.isAchieveShowCondition || !DialogUtils.leadsSomewhere(GameFunNumber.GODRIDE)) return;
    this.show('sszl', GameFunNumber.GODRIDE);
    const { target } = Logics.targetLogic;
    // Without a target or its row nothing is needed, and the level shows green. A level of 2
    // against 3 reads 2/3 in red, 3 against 3 in green.
    const needed = (target && rowOf(target)?.param2) || 0;
    const own = Logics.commonLogic.getHolyLightLev();
    this.__lblLev.visible = true;
    this.__lblLev.pos(196, 26);
    this.__lblLev.innerHTML = `<span style='color:${needed > own ? '#ff0000' : '#6bff1b'}'>${own}/${needed}${StringTable.LEVEL}</span>`;
  }

  private showOffer(isFirst: boolean, buffId: number): void {
    if (buffId !== this.counter?.buffId) return;
    this.counter = { buffId, isAchieveShowCondition: isFirst };
    this.__lblLev.visible = false;
    if (isFirst) return this.show('sx1', GameFunNumber.SHOUCHONGHAOLI);
    // The first skill that is lacking picks the picture: index 0 gives sx2, index 1 gives sx3.
    // With both owned it is -1, and the offer disappears.
    const missing = SOUL_SKILLS.findIndex(([group, place]) => !Logics.commonLogic.getDemonSoulSkill(group, place));
    if (missing >= 0 && DialogUtils.leadsSomewhere(GameFunNumber.MOHUNDEITYSKILL)) return this.show(`sx${missing + 2}`, GameFunNumber.MOHUNDEITYSKILL);
    this.open = null;
    this.__imgTip.visible = false;
  }

  private show(name: string, funId: number): void {
    this.__imgTip.skin = picture(name);
    this.__imgTip.visible = true;
    this.open = () => void DialogUtils.show(funId);
  }
}
