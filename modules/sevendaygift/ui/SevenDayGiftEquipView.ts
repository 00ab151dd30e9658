/*
 * Shows the two big prizes for targets side by side, each with its figure, rewards and the days
 * still wanting. Enabling sets up clicks and figures once, while the drawing step fills texts and
 * marks from the module's masks. The index in the list of widgets plus one is the turn, and that
 * number links row, figure and checks.
 */
import type { UIScene3D } from '#engine/world/UIScene3D';
import { skinunreal } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { rewardsOf } from '#game/items/rewards';
import { figureOfLook, Showcase } from '#game/looks/Showcase';
import { centerItems } from '#game/ui/centerItems';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { SevenDayGiftEquipViewUI } from '#layouts/sevendaygift/SevenDayGiftEquipViewUI';
import { module } from '../SevenDayGiftModule';
import { SevenDayGiftStringTable as T } from '../SevenDayGiftStringTable';
import { daysOf, turnRow } from '#game/activity/firstWeek';

/** Where the figures stand, in the window's scene. */
const FIGURES = [{ x: 263, y: 275 }, { x: 749, y: 275 }];
const SIZE = 0.9;

/** The big prizes for the targets of several days, and which of them are still missing. */
export class SevenDayGiftEquipView extends SevenDayGiftEquipViewUI {
  private readonly turns = [
    { name: this.__labName1, items: this.__listAward1, missing: this.__labMissing1, take: this.__btn1, dot: this.__bubble1, over: this.__over1 },
    { name: this.__labName2, items: this.__listAward2, missing: this.__labMissing2, take: this.__btn2, dot: this.__bubble2, over: this.__over2 },
  ];

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.turns.forEach(({ take }, i) => {
      // The claim takes no turn and is always for the present one; this fits because only that
      // turn's button is shown.
      this.onClick(take, () => module.target_awardBigPrize());
      const look = turnRow(i + 1)?.look;
      // A turn without a look keeps its button but gets no figure.
      if (!look) return;
      const showcase = new Showcase(this.scene, FIGURES[i].x, FIGURES[i].y, SIZE);
      showcase.show(figureOfLook(look));
      this.whileShown(() => showcase.clear());
    });
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const today = Common.timMgr.openServerDay;
    this.turns.forEach(({ name, items, missing, take, dot, over }, i) => {
      const turn = i + 1;
      const row = turnRow(turn);
      const hasIt = module.target_checkBigPrizeHasAward(turn);
      // The module's check speaks of the present turn alone, so the turn must be compared too, or
      // both buttons would light up.
      const canTake = turn === module.target_curTurn && module.target_checkBigPrizeCanAward();
      const open = daysOf(turn).filter((day) => !module.target_checkNormalHasAward(day));
      // A target can be taken only on its own day, so an open one before today is lost. On day 3
      // with only day 1 taken, open is 2 and 3, lost is 2, and the text names day 2 alone.
      const lost = open.filter((day) => day < today);
      name.text = skinunreal.row(row?.look ?? 0)?.name ?? '';
      showRewards(items, rewardsOf(row?.items ?? ''));
      centerItems(items, missing.x + missing.width / 2);
      missing.text = hasIt
        ? ''
        : open.length
          ? StringUtils.format(lost.length ? T.lost : T.missing, (lost.length ? lost : open).map((day) => T.dayStr[day]).join(', '))
          : T.complete;
      take.visible = dot.visible = canTake;
      over.visible = hasIt;
    });
  }
}
