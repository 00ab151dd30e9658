/*
 * Shows one chapter of five stages along a road and lets the player turn pages, claim prizes and
 * open a stage. Everything passes through `turnTo`: enabling the view, the arrows and the module's
 * update event all call it, and it fills the same five cells and the same stones anew. The road is
 * laid again just when the chapter or the number of cleared stages has changed. The cells draw
 * themselves from the shared module by their stage number.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { Clip } from '#engine/Clip';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { once } from '#game/net/once';
import { showRewards } from '#game/ui/cell/showRewards';
import { showIcon } from '#game/ui/showIcon';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#game/ui/scenery';
import { AttackCityInfoRenderUI } from '#layouts/attackcity/AttackCityInfoRenderUI';
import { AttackCityViewUI } from '#layouts/attackcity/AttackCityViewUI';
import { AttackCityEnum, attackCityModule as module } from '../AttackCityModule';
import { AttackCityStringTable as T } from '../AttackCityStringTable';
import { stagesOf } from '../prizes';

/** Where the stages stand on the way: odd chapters, then even ones. */
const ways = [
  [[50, 210], [230, 70], [413, 230], [596, 64], [776, 200]],
  [[50, 110], [230, 250], [413, 72], [596, 254], [776, 130]],
] as const;

/** Where the chapters lead, one after the other. */
const places: readonly SceneName[] = ['meadow', 'bambooMoon', 'terraces', 'cliff', 'desertGate', 'frostLake', 'volcano', 'swordPeak', 'thunder', 'heavenGate'];
/** Stones of the road between two stages: it bends from the middle of one to that of the next. */
const STONES = 7;
/**
 * From the corner of a stage's cell to its middle, where the road begins and ends.
 */
const MIDDLE = { x: 85, y: 58 };
const STONE = { width: 64, height: 44 };
/**
 * Negative, so the road arches upward between two stages, by 18 at its highest.
 */
const BEND = -18;
/**
 * Delay from one stone to the next: the last of the 28 lights up after 27 × 60 = 1620 ms.
 */
const LIGHTS_MS = 60;

/** The chapters, one at a time. */
export class AttackCityView extends AttackCityViewUI {
  private chapter = 1;
  /** The road as it lies there: of which chapter, and how far it was gone. */
  private onRoad = 0;
  /**
   * No count of cleared stages equals -1.
   */
  private reached = -1;
  /**
   * Five stages have four gaps of 7 stones, 28 in all. They join the map before `onEnable` adds
   * the cells, and so lie beneath them.
   */
  private readonly road = listOf(STONES * (ways[0].length - 1), () => this.__map.addChild(new Clip()));
  private readonly stages = ways[0].map(() => new AttackCityInfoRender());

  protected override onEnable(): void {
    super.onEnable();
    for (const cell of this.stages) this.__map.addChild(cell);
    this.onClick(this.__btnL, () => this.turnTo(this.chapter - 1));
    this.onClick(this.__btnR, () => this.turnTo(this.chapter + 1));
    this.onClick(this.__btnAll, () => once(() => module.proxy.toGetAward(this.chapter)));
    // Fresh progress redraws the chapter the player is looking at and does not carry him to
    // another.
    this.listen(AttackCityEnum.updateUI, () => this.turnTo(this.chapter));
    // No chapter has number 0, so the turn below lays and lights the road each time the view is
    // enabled.
    this.onRoad = 0;
    this.turnTo(module.chapter);
    // More may have grown.
    module.proxy.toQueryInfo();
  }

  private turnTo(chapter: number): void {
    // Without this check every update, such as after a claim, would put out the stones and light
    // them one by one again.
    if (this.onRoad !== chapter || this.reached !== module.stages.cleared) this.layRoad(chapter);
    this.chapter = chapter;
    this.__labChapter.text = StringUtils.format(T.chapter, chapter);
    stagesOf(chapter).forEach((stage, i) => {
      // Chapter 1 takes the first way, chapter 2 the second, chapter 3 the first again.
      const [x, y] = ways[(chapter + 1) % 2][i];
      const cell = this.stages[i];
      cell.pos(x, y);
      // The last chapter may be short: with 12 stages, chapter 3 spans 11 to 15 and shows two
      // cells.
      cell.visible = stage <= module.stages.count;
      cell.dataSource = stage;
      // The number may be the same as before while its units have changed, so the cell is told to
      // draw again.
      cell.refresh();
    });
    this.__btnL.disabled = chapter <= 1;
    this.__btnR.disabled = chapter >= module.lastChapter;
    this.__warnRight.visible = this.waitsBehind(chapter);
    const prize = module.getAllPrize(chapter);
    showRewards(this.__listAward, prize);
    this.__btnAll.disabled = !prize.length;
    this.__dotAll.visible = prize.length > 0;
    this.__labGrows.text = StringUtils.format(T.perHour, module.minutes);
    this.__labMost.text = StringUtils.format(T.most, module.most);
  }

  /** The road is lit as far as the player has come, stone by stone. */
  private layRoad(chapter: number): void {
    this.onRoad = chapter;
    this.reached = module.stages.cleared;
    // The scenes repeat after ten chapters: chapter 11 shows the first one.
    this.__scene.skin = `scene/${places[(chapter - 1) % places.length]}.jpg`;
    const way = ways[(chapter + 1) % 2];
    const stages = stagesOf(chapter);
    this.road.forEach((stone, i) => {
      // Stone 8 lies in gap 1, between the second and third stage, at 2/8 of the way.
      const from = Math.floor(i / STONES);
      // Runs from 1/8 to 7/8, so no stone lands on the middle of a stage.
      const part = ((i % STONES) + 1) / (STONES + 1);
      const [[x, y], [toX, toY]] = [way[from], way[from + 1]];
      assign(stone, { skin: 'attackcity/img_gcld_lx1.png', clipY: 2, index: 0, visible: stages[from + 1] <= module.stages.count });
      stone.size(STONE.width, STONE.height);
      // In chapter 1 stone 3 lies halfway between (50, 210) and (230, 70): x = 140 + 85 - 32 =
      // 193, y = 140 + 58 - 22 - 18 = 158.
      stone.pos(x + (toX - x) * part + MIDDLE.x - STONE.width / 2, y + (toY - y) * part + MIDDLE.y - STONE.height / 2 + BEND * Math.sin(Math.PI * part));
      // A gap is lit once the stage it leaves from is cleared. The stones are shared by all
      // chapters, so a late timer must not light them after the player has turned the page.
      if (stages[from] <= this.reached) this.after(LIGHTS_MS * i, () => { if (this.onRoad === chapter) stone.index = 1; });
    });
  }

  /** Whether something waits in a later chapter. */
  private waitsBehind(chapter: number): boolean {
    for (let next = chapter + 1; next <= module.chapter; next++) if (module.getAllPrize(next).length) return true;
    // The next stage lies in the player's current chapter, which is ahead just when he looks at an
    // earlier one.
    return chapter < module.chapter && module.dots.has('next');
  }
}

/** A stage on the way. */
export class AttackCityInfoRender extends AttackCityInfoRenderUI<number> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => Common.dlgMgr.openByName('attackcity', 'AttackCityInfoDialog', this.dataSource));
    this.onClick(this.__btnTake, (event) => {
      // The button sits inside the cell, whose own click would otherwise open the stage's dialog
      // as well.
      event.stopPropagation();
      once(() => module.proxy.toGetSingleAward(this.dataSource));
    });
  }

  override draw(): void {
    super.draw();
    const stage = this.dataSource;
    const { cleared, next } = module.stages;
    // When `next` does not go beyond `cleared`, no stage is marked as waiting.
    const isNext = stage === next && stage > cleared;
    const row = module.stages.row(stage);
    const units = module.unitsAt(stage);
    showIcon(this.__imgHead, 'monsterhead', monstertype.row(row?.monstertype1 ?? 0)?.rid ?? 0);
    this.__imgHead.gray = stage > cleared && !isNext;
    this.__light.visible = isNext;
    this.__labName.text = row?.name ?? '';
    // Where units wait the text stays empty, since the button then tells how many.
    this.__labState.text = units ? '' : stage <= cleared ? T.passed : isNext ? T.next : '';
    this.__btnTake.visible = units > 0;
    this.__btnTake.label = StringUtils.format(T.ready, units);
    this.__tisp.visible = units > 0 || (isNext && module.dots.has('next'));
  }
}
