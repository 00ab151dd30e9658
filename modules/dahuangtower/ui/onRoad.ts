import { listOf } from '#engine/counts';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { DungeonResult } from '#game/dungeon/dungeon';
import type { DuplicateRow } from '#game/dungeon/dungeonTables';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { DungeonTraceView } from '#game/dungeon/ui/onMap';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { showSkill } from '#game/looks/ui/showSkill';
import { standAs } from '#game/mainscreen/screenPlan';
import { DialogUtils } from '#game/module/DialogUtils';
import { pulse } from '#game/ui/prize';
import { StringUtils } from '#game/utils/StringUtils';
import { DaHuangTowerExitViewUI } from '#layouts/dahuangtower/DaHuangTowerExitViewUI';
import { DaHuangTowerNextViewUI } from '#layouts/dahuangtower/DaHuangTowerNextViewUI';
import { DaHuangTowerSkillsViewUI } from '#layouts/dahuangtower/DaHuangTowerSkillsViewUI';
import { FIRST_STEPPED, LAST_STEPPED, MAIN, SKILL_PLACES, skillIn, skillTypeAt } from '#game/looks/treasures';
import { DaHuangTowerStringTable as T } from '../DaHuangTowerStringTable';
import { DaHuangTowerEName, towerModule as module } from '../DaHuangTowerModule';
import { bigPrizes, PER_PRIZE, prizeKey } from '../road';

/** So many floors nobody needs advice. */
const FLOORS_ALONE = 3;
/** The place of the skill that is had from the sponsors, and their page; all others come in packs. */
const [SPONSORED, SPONSORS_PAGE] = [4, 2];

/** The treasure's first skills with what each still takes. Whoever has won a few floors is led to the one that he lacks. */
export class DaHuangTowerSkillsView extends DaHuangTowerSkillsViewUI {
  private endPulse: (() => void) | undefined;
  /** The place of the skill that he is led to. */
  private missing = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.call(false));
    this.onClick(this.__btngo, () => {
      const [seller, page] = this.missing === SPONSORED ? [F.QUANMINZANZHU, SPONSORS_PAGE] : [F.FABAO_NORMAL_SKILL, { part: this.missing - FIRST_STEPPED }];
      if (Logics.funnyActLogic.running(seller).length) DialogUtils.show(seller, page);
      else DialogUtils.show(F.FABAO_VALDOR, F.FABAO_VALDOR);
    });
    this.listen(DaHuangTowerEName.updateView, this.fill);
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { commonLogic, distributeLogic } = Logics;
    const known = listOf(SKILL_PLACES, (i) => commonLogic.getFabaoSkillLev(skillTypeAt(i + 1)));
    this.missing = module.difficuty < FLOORS_ALONE ? 0 : 1 + known.findIndex((level, i) => i + 1 >= FIRST_STEPPED && i < LAST_STEPPED && !level);
    this.__all.visible = distributeLogic.isFunctionOpen(F.FABAO_VALDOR);
    [this.__skill1, this.__skill2, this.__skill3, this.__skill4].forEach((cell, i) => {
      const { id, isActive, level, needDesc } = skillIn(FIRST_STEPPED + i, known, commonLogic.fabaoInfo[MAIN]?.level ?? 0, commonLogic.realmlevel);
      showSkill(cell, id, isActive, { skillLev: level, needDesc, isShowFrame: FIRST_STEPPED + i === this.missing });
    });
    this.__btngo.visible = this.missing > 0;
    this.call(module.pausesForSkills);
  }

  private call(isOn: boolean): void {
    if (isOn) return void (this.endPulse ??= pulse(this.__btngo));
    this.endPulse?.();
    this.endPulse = undefined;
  }
}

/** Tells besides how far it is to the next great prize, and which one it is. */
export class DaHuangTowerTracePannel extends DungeonTraceView {
  protected override readonly leadsBack = false;

  constructor() {
    super();
    this.addChild(new DaHuangTowerSkillsView()).pos(16, 232);
  }

  protected override rewardsOf(row: DuplicateRow): readonly Reward[] {
    const prize = bigPrizes.row(prizeKey(Math.ceil(row.difficulty / PER_PRIZE)));
    const own = super.rewardsOf(row);
    // The panel shows three: however much the floor brings, the great prize is among them.
    return prize ? [...own.slice(0, 2), { item: prize.itemtype, num: prize.itemnum }] : own;
  }

  protected override bossOf({ monstertype1 = 0 }: DuplicateRow): number { return monstertype1; }

  protected override more(): string {
    const left = PER_PRIZE - (module.difficuty % PER_PRIZE);
    return left === 1 ? T.prizeNext : StringUtils.format(T.toPrize, left);
  }
}

/** Counts down to the next floor while the world goes on behind it. */
export class DaHuangTowerNextView extends DaHuangTowerNextViewUI<DungeonResult> {
  override _closeOther = false;
  override _isneedEffect = false;
  override isModal = false;
  override isPopupCenter = false;

  protected override onEnable(): void {
    super.onEnable();
    this.mouseThrough = true;
    standAs(this, 'clock');
    const { seconds, then, go } = this.data!;
    leaveIn(this, seconds, { as: 'bar', label: this.__labtips, text: then === 'next' ? T.next : T.allWon, then: go });
  }
}

export class DaHuangTowerExitView extends DaHuangTowerExitViewUI<DungeonResult> {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    const { seconds, go } = this.data!;
    leaveIn(this, seconds, { button: this.__btnConfirm, label: this.__labTime, text: DuplicateStringTable.DUPLICATE_CLOSE_MODEL, then: go });
  }
}
