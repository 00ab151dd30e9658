/*
 * Draws the page of the road and hands its presses to the module, which holds all the amounts,
 * floors and prizes. An update event fills the page anew and sends the climber to his new step,
 * while a growth event lets icons fly to the counter. The climber moves by a timer of the page,
 * and the ranking comes by a request of its own. A prize cell knows only its place and works out
 * its key from the module's current page whenever it draws.
 */
import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { monstertype } from '#game/actors/actorTables';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RankRecord } from '#game/net/FeatureRecords';
import { moneyName, moneyText } from '#game/shop/costs';
import { shortAmount } from '#game/ui/cell/shortAmount';
import { showCentered } from '#game/ui/cell/showRewards';
import { FlyYuanbao } from '#game/ui/fly/FlyYuanbao';
import { pulse } from '#game/ui/prize';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { DaHuangTowerRankRenderUI } from '#layouts/dahuangtower/DaHuangTowerRankRenderUI';
import { DaHuangTowerRenderUI } from '#layouts/dahuangtower/DaHuangTowerRenderUI';
import { DaHuangTowerViewUI } from '#layouts/dahuangtower/DaHuangTowerViewUI';
import { DaHuangTowerStringTable as T } from '../DaHuangTowerStringTable';
import { DaHuangTowerEName, Growing, towerModule as module } from '../DaHuangTowerModule';
import { bigPrizes, DHTowerConst as C, PER_PRIZE, placesOnPage, ROAD_RANKING } from '../road';
import { Climber, TOP_STEP } from './Climber';
import { openPass } from './pass';

const BEST = 3;
const [MET, UNMET, PLAIN] = ['#6bff1b', '#ff3d3d', '#d8ccb4'];
const FRAME_MS = 40;
/** Of the panel that tells of the next floor. */
const NEXT_MIDDLE = 810;
/**
 * Three floors to a prize and five prizes to a page make 15 floors.
 */
const PER_PAGE = PER_PRIZE * placesOnPage.length;

/** What grows by the hour flies from the stairs to where it is counted. */
const growing = { [Growing.exp]: 'fengshenroad/icon_wg_exp_x', [Growing.ingots]: 'fengshenroad/img_djtb_sc2' };
const [STAIRS, COUNTED] = [{ x: 470, y: 290 }, { x: 790, y: 104 }];
const [ICONS, ICON_MS, SPEED] = [6, 80, 100];
/**
 * Gives a random shift between -by and +by.
 */
const spread = (by: number): number => by * (2 * Math.random() - 1);

/** They belong to this page. */
const dialogs = ['DHTowerZhanLingDialog', 'DHTowerLossAwardDialog', 'DHTowerGetZLDialog'] as const;

/**
 * A row of the ranking; `record` is missing as long as nobody is known for that place.
 */
interface Best {
  place: number;
  record?: RankRecord;
}

/** The page of the road. */
export class DaHuangTowerView extends DaHuangTowerViewUI {
  private readonly prizes = this.__list.of(DaHuangTowerRender);
  private readonly best = this.__listRank.of(DaHuangTowerRankRender);
  private readonly climber: Climber;

  constructor(scene?: UIScene3D) {
    super();
    this.climber = new Climber(scene);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnget, () => module.toAwardTime());
    this.onClick(this.__btn, () => module.toFight());
    this.onClick(this.__btnSilverCard, () => DialogUtils.show(F.VIP_CARD));
    this.onClick(this.__btnadd, openPass);
    this.onClick(this.__btnSaved, () => Common.dlgMgr.openByName('dahuangtower', 'DHTowerLossAwardDialog'));
    Common.tipsManager.register(this.__btnTips, CommonTips, StringUtils.format(T.TIP, moneyName()));
    this.__labZLYindingDesc.text = StringUtils.format(T.silverPerHour, moneyName());
    // Two guides point at the same button, each under its own id.
    for (const id of ['dahuangguta_btnenter', 'duplicate_fengshen_btn'])
      Common.hotSpotManager.registerHotspot(id, this.__btn, GuideStringTable.tryIt, 2, this, { rot: 0 });
    // The event tells of other rankings too, so its type is checked before the rows are replaced.
    this.listen(ModuleEvent.rank_info, (type, records) => void (type === ROAD_RANKING && this.showBest(records)));
    this.listen(DaHuangTowerEName.updateView, () => this.climber.climb(this.step));
    this.listen(DaHuangTowerEName.updateView, this.fill);
    this.listen(DaHuangTowerEName.showFlyExp_Yuanbao, this.showGrowth);
    // On opening he is put on his step at once; only later changes make him run.
    this.climber.stand(this.step);
    this.every(FRAME_MS, () => this.climber.tick(FRAME_MS));
    // Undoes what lives outside the page or would go on after it: the tip, the figure, the cells
    // and the dialogs opened from here.
    this.whileShown(() => {
      Common.tipsManager.unregister(this.__btnTips);
      this.climber.clear();
      this.prizes.release();
      this.best.release();
      for (const name of dialogs) Common.dlgMgr.getDialogByName('dahuangtower', name)?.close();
    });
    Logics.rankLogic.requestRankData(ROAD_RANKING, 1, BEST);
    // Until the answer comes, one row stands there with nobody in it.
    this.showBest([]);
    this.keepDrawn(this.fill);
  }

  /** How high the climber stands: the picture shows the floors of one page of prizes. */
  private get step(): number {
    const floors = Math.max(0, Math.min(PER_PAGE, module.difficuty - PER_PAGE * (module.bigPrizePage - 1)));
    return Math.round((TOP_STEP * floors) / PER_PAGE);
  }

  /**
   * The event comes with each change, also when an amount drops to nothing because it was taken;
   * then no icon flies.
   */
  private showGrowth(kind: 1 | 2): void {
    // It was taken.
    if (!(kind === Growing.exp ? module.timeExp : module.timeZuanshi)) return;
    for (let i = 0; i < ICONS; i++) {
      // The icons leave one after the other, 80 ms apart, the last one after 400 ms.
      this.after(ICON_MS * i, () => {
        const icon = FlyYuanbao.request();
        icon.sourceUrl = growing[kind];
        this.addChild(icon);
        icon.pos(STAIRS.x + spread(100), STAIRS.y + spread(100));
        // The point in between lies halfway to the counter, shifted at random by up to 100
        // sideways and 200 in height, so that the icons take different ways.
        icon.flyTo(COUNTED.x, COUNTED.y, (icon.x + COUNTED.x) / 2 + spread(100), (icon.y + COUNTED.y) / 2 + spread(200), SPEED);
      });
    }
  }

  private showBest(records: readonly RankRecord[]): void {
    // No records still give one row, two give two, and more than three are cut to three.
    const places = Math.min(BEST, Math.max(1, records.length));
    // Each place looks for its own `rankNo`, so the order of the records does not matter and a gap
    // shows as nobody.
    this.best.array = listOf(places, (i): Best => ({ place: i + 1, record: records.find(({ rankNo }) => rankNo === i + 1) }));
  }

  private fill(): void {
    this.fillPass();
    this.fillHours();
    this.fillNext();
    // The places stay the same from one filling to the next; what differs is the page and the mask
    // that the cells read from the module as they draw.
    this.prizes.array = [...placesOnPage];
  }

  private fillPass(): void {
    const { battlePassLev: level, dots } = module;
    const [[knb, shards]] = C.ZLLevBonus;
    // Levels 0 to 2 show the second row, level 3 the third and level 4 the last. Thus a player at
    // level 1 sees in advance the 15 percent that level 2 brings.
    const [exp, ingots] = C.ZLLevBonus[Math.max(1, level - 1)];
    const lines = [
      [this.__labZLYuanbao, this.__labZLYuanbaoDesc, knb, 1], [this.__labZLitem, this.__labZLitemDesc, shards, 1],
      [this.__labZLAward, this.__labZLAwardDesc, exp, 2], [this.__labZLYinding, this.__labZLYindingDesc, ingots, 2],
    ] as const;
    // The last number of a line is the level from which its bonus counts: 1 for what lies aside, 2
    // for what grows by the hour. Before that level the line is plain, and without a pass the
    // hourly lines are hidden.
    for (const [value, about, percent, from] of lines) {
      value.text = StringUtils.format(T.bonus, percent);
      value.color = about.color = level >= from ? MET : PLAIN;
      value.visible = about.visible = level > 0 || from === 1;
    }
    this.__btnadd.visible = level < C.ZLMaxLev;
    this.__btnadd.label = level ? T.raise : T.activate;
    this.__imgZLbubble.visible = dots.has('pass');
    // The button shows whenever something lies aside, even without a pass; the bubble needs the
    // pass as well, since only then can it be taken.
    this.__btnSaved.visible = module.saveYuanBao + module.saveSuiPian > 0;
    this.__bubblesaved.visible = dots.has('saved');
  }

  private fillHours(): void {
    const { difficuty: floor, timeExp, timeZuanshi } = module;
    const isTop = module.checkDuplicateMax();
    const told = (at: number): string => {
      const { exp, diamonds } = module.hourOf(at);
      return StringUtils.format(T.perHour, shortAmount(exp), moneyText(diamonds));
    };
    this.__nomax.visible = !isTop;
    this.__labmax.visible = isTop;
    this.__awardDesc.text = isTop ? T.maxed : T.eachHour;
    this.__labmax.text = told(floor);
    this.__labcurr.text = `${T.now} ${told(floor)}`;
    this.__labnext.text = `${StringUtils.format(T.afterNext, floor + 1)} ${told(floor + 1)}`;
    this.__labheld.text = StringUtils.format(T.held, shortAmount(timeExp), moneyText(timeZuanshi));
    this.__labcurr.visible = floor > 0;
    // The line, the bubble and the button follow the same dot, so they agree on whether there is
    // anything to take.
    this.__labheld.visible = module.dots.has('time');
    this.__bubbleget.visible = module.dots.has('time');
    this.__btnget.disabled = !this.__bubbleget.visible;
  }

  private fillNext(): void {
    const { floors, difficuty } = module;
    const isTop = module.checkDuplicateMax();
    const row = floors.row(floors.next);
    const unmet = floors.unmet(floors.next);
    // A condition still lacking goes first and is shown in red. If none is lacking, the floor's
    // first condition is shown in green.
    const condition = unmet ?? conditionRows.row(row?.openparam1 ?? 0);
    this.__labfloor.text = row ? StringUtils.format(T.master, row.name, monstertype.row(row.monstertype1 ?? 0)?.level ?? 0) : '';
    showCentered(this.__itemlist, isTop ? [] : floors.prizes(difficuty + 1), NEXT_MIDDLE);
    this.__desc.innerHTML = condition && !isTop ? StringUtils.format(T.condition, unmet ? UNMET : MET, condition.desc) : '';
    // Only the end of the road disables the button; with a condition unmet it can still be
    // pressed, and the module deals with the fight's refusal.
    this.__btn.disabled = isTop;
    this.__bubble.visible = module.dots.has('next');
  }
}

/** A great prize: `dataSource` is its place on the page. */
export class DaHuangTowerRender extends DaHuangTowerRenderUI<number> {
  private endPulse: (() => void) | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.hear(this, Events.click, () => module.toAwardBigPrize(this.key));
    this.whileShown(() => this.stand());
  }

  /**
   * Place 3 on page 2 gives 23. It is worked out each time, because the page can turn while the
   * cell stays.
   */
  private get key(): number { return 10 * module.bigPrizePage + this.dataSource; }

  override draw(): void {
    super.draw();
    const { key } = this;
    // Behind the last page its prizes stay in view, all of them taken.
    const row = bigPrizes.row(key) ?? bigPrizes.row(key - 10);
    // When the page is past the end of the table, the row comes from the page before, while `key`
    // stays the new one and so counts as taken.
    if (row) {
      const item = Item.fromTypeId(row.itemtype, row.itemnum);
      this.__item.showItem(item, { isShowUpTag: Logics.itemLogic.checkEquip(item) });
    }
    this.__labfloor.text = row ? StringUtils.format(T.floor, row.needfloor) : '';
    this.__imgdesc.visible = module.isBigTaken(key);
    this.__imgready.visible = this.__imgbubble.visible = module.canTakeBig(key);
    // A cell is drawn many times while its prize waits; `??=` keeps the one pulse already running,
    // as a second would overwrite the function that ends the first.
    if (module.canTakeBig(key)) this.endPulse ??= pulse(this.__imgready);
    else this.stand();
  }

  /**
   * Ends the pulse if there is one, and may be called again without harm: both a drawing without a
   * waiting prize and the hiding of the cell come here.
   */
  private stand(): void {
    this.endPulse?.();
    this.endPulse = undefined;
  }
}

export class DaHuangTowerRankRender extends DaHuangTowerRankRenderUI<Best> {
  override draw(): void {
    super.draw();
    const { place, record } = this.dataSource;
    this.__labname.text = record ? Logics.commonLogic.deleteServerPrefix(record.name) : T.nobody;
    // Places count from 1, the colours from 0.
    this.__labname.color = T.climbers[place - 1];
    // In this ranking `dwData1` carries the floor.
    this.__labjie.text = record ? StringUtils.format(T.floor, record.dwData1) : '';
  }
}
