import { assign } from '#engine/assign';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { type BossRow, monstertype } from '#game/actors/actorTables';
import { bossType } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { mapTable } from '#game/map/mapTables';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { Showcase } from '#game/looks/Showcase';
import { can } from '#game/shop/costs';
import { showRewards } from '#game/ui/cell/showRewards';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { showReady } from '#game/ui/buttonLooks';
import { showIcon } from '#game/ui/showIcon';
import { sway } from '#game/ui/sway';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#game/ui/scenery';
import { BossHallViewUI } from '#layouts/fightboss/BossHallViewUI';
import { BossLayerRenderUI } from '#layouts/fightboss/BossLayerRenderUI';
import { BossRenderUI } from '#layouts/fightboss/BossRenderUI';
import { type BaseFightBossLogic, BossEName } from '../BaseFightBossLogic';
import { FightStringTable as T } from '../FightStringTable';
import { BossTips } from './BossTips';
import { ALIVE, AWAY, type Fate } from './fate';
import { showAside } from './showAside';

/** Where the figure stands in the window. */
const FIGURE = { x: 476, y: 404 };
/** Tall ones end below the lines above them; there are three or four. */
const SIZE = 0.88;
const BELOW_STATE = 0.8;
const SWAY = -15;
/** Heights of a boss's name and state, with and without the place between them. */
const LINES = { three: [10, 56], two: [18, 45] } as const;
/** A layer that is still closed steps back. */
const CLOSED = 0.75;

/** Without a colour it is written as notes are. */
interface Note { text: string; color?: string }

export interface LayerEntry {
  layer: number;
  row: BossRow;
  name: string;
  /** One of two lines, or two of one. */
  notes: readonly Note[];
  /** Why it cannot be entered, if it cannot. */
  lock: string | undefined;
  waits: boolean;
  /** An arrow leads there. */
  isAdvised(): boolean;
}
export interface BossEntry {
  row: BossRow;
  /** Whether the boss lives, or when it returns. */
  fate(): Fate;
  /** The boss's map, unless the layer's own name tells it. */
  place: string;
  isAdvised: boolean;
}

/** Beside the row: below it stands how the boss fares. */
const DROP_MARKS = [{ x: 460, y: 14 }, { x: 460, y: 46 }] as const;

/**
 * A family's tab in the boss hall. A feature gives its family, and what is special about it:
 *
 *     export class KRBossView extends BossHallBase { protected readonly family = krBossModule; }
 */
export abstract class BossHallBase extends BossHallViewUI {
  protected abstract readonly family: BaseFightBossLogic;
  private readonly layers = this.__listLayer.of(BossLayerRender, 'selectable');
  protected readonly bosses = this.__listBoss.of(BossRender, 'selectable');
  private showcase: Showcase | undefined;
  private boss: BossRow | undefined;
  private shown = 0;
  /** Who stays in view while all is drawn again. */
  private kept = 0;
  private readonly lineTop = this.__labTime.y;

  constructor(private readonly scene?: UIScene3D) {
    super();
    this.__listLayer.sheet = this.__layerSheet;
    this.__listBoss.sheet = this.__bossSheet;
    this.__listDrop.marksAt = DROP_MARKS;
  }

  protected override onEnable(): void {
    super.onEnable();
    const { aside, help, tries } = this.family.form;
    this.showcase = new Showcase(this.scene, FIGURE.x, FIGURE.y, this.stateLine() === undefined ? SIZE : BELOW_STATE);
    this.layers.selectHandler = (index: number) => this.chooseLayer(this.layers.array[index]);
    this.bosses.selectHandler = (index: number) => this.chooseBoss(this.bosses.array[index]?.row);
    this.whileShown(() => {
      this.showcase?.clear();
      this.layers.release();
      this.bosses.release();
      this.shown = 0;
    });
    this.__btnHelp.visible = help !== undefined;
    if (help) Common.tipsManager.register(this.__btnHelp, CommonTips, help);
    this.whileShown(() => Common.tipsManager.unregister(this.__btnHelp));
    this.onClick(this.__btnAdd, () => tries?.more?.press());
    this.onClick(this.__btnAside, () => aside?.press());
    this.onClick(this.__btnEnter, () => this.boss && this.enter(this.boss));
    for (const id of ['rare_boss_btn', 'shoushi_boss_btn']) Common.hotSpotManager.registerHotspot(id, this.__btnEnter, GuideStringTable.tryIt, 2, this);
    this.listen(BossEName.changed, (fun) => {
      if (fun === this.family.form.fun) this.refresh();
    });
    this.fill(this.firstLayer());
    this.every(1000, this.tick);
    // Who has fallen elsewhere is told only when asked.
    this.family.ask();
  }

  // ---- what families say in their own way

  /** Where its layers lie, in turn. */
  protected placesOf(_layer: number): readonly SceneName[] { return ['dragonCave']; }
  /** The layer in view at first: the highest open one. */
  protected firstLayer(): number { return this.family.openLayers.at(-1) ?? this.layersShown()[0]; }
  protected layersShown(): number[] { return [...this.family.layers.keys()]; }
  protected nameOf(layer: number, _row: BossRow): string { return StringUtils.format(T.LAYER, layer); }
  /** Below a layer's name: why it is closed, or for whom it is meant. */
  protected noteOf(_layer: number, { tag }: BossRow, lock: string | undefined): string { return lock ?? (tag ? StringUtils.format(T.FROM, tag) : ''); }
  /** Below the name of the chosen boss. */
  protected aboutOf({ id }: BossRow): string { return Logics.fightBossLogic.temperOf(bossType(id)); }
  /** Of that line while the layer is open, if it tells what opens it. */
  protected readonly metColor: string | undefined = undefined;
  protected bossesOf(layer: number): readonly BossRow[] { return this.family.layers.get(layer) ?? []; }

  /** Layers with a dot. */
  protected waitingLayers(): readonly number[] { return this.family.waitingLayers(); }

  /** The player has come to another layer. */
  protected onLayer(_bosses: readonly BossRow[]): void { /* Most families know all of theirs. */ }

  /** The player sets out for the boss in view. */
  protected enter({ id }: BossRow): void { this.family.enterMap(id); }

  /** Above the bosses, as it stands this second: what the family tells of all of them. */
  protected stateLine(): string | undefined { return this.family.form.state?.(); }

  /** The boss to whom arrows lead. */
  protected advised(): BossRow | undefined { return undefined; }

  protected fateOf(row: BossRow): Fate {
    const { family } = this;
    if (!family.isAlive(row)) return { text: StringUtils.format(T.RETURNS, family.awayFor(row)), color: AWAY };
    const needs = family.form.needs?.(row);
    return needs ? { text: needs, color: AWAY } : { text: T.ALIVE, color: ALIVE };
  }

  // ----

  private notesOf(layer: number, row: BossRow, lock: string | undefined): readonly Note[] {
    const { form, outgrown } = this.family;
    const asked = lock === outgrown ? [] : (form.layers?.asks?.(layer, row) ?? []).filter(({ condition }) => condition);
    if (!asked.length) return [{ text: this.noteOf(layer, row, lock), color: lock === undefined ? this.metColor : AWAY }];
    const { commonLogic } = Logics;
    return asked.map(({ condition = 0, isCounted }) => {
      const wanted = conditionRows.row(condition);
      const progress = [commonLogic.getVLCompeleteNum(condition), commonLogic.getVLFinishNum(wanted)].map((value) => StringUtils.formatScore(value));
      const words = wanted?.desc.trim() ?? '';
      return { text: isCounted ? StringUtils.format(T.ASKS, words, ...progress) : words, color: commonLogic.isCompeletVL(condition) ? ALIVE : AWAY };
    });
  }

  protected refresh(): void {
    const chosen = this.layers.array[this.layers.selectedIndex]?.layer ?? this.firstLayer();
    this.fill(chosen, this.boss?.id);
  }

  private fill(layer: number, bossId = 0): void {
    const { family } = this;
    const ready = this.waitingLayers();
    const advised = this.advised();
    const advisedLayer = advised && family.layerOf(advised);
    this.layers.array = this.layersShown().map((number) => {
      const [row] = family.layers.get(number)!;
      const lock = family.lockOf(number);
      return {
        layer: number,
        row,
        name: this.nameOf(number, row),
        notes: this.notesOf(number, row, lock),
        lock,
        waits: ready.includes(number),
        isAdvised: () => number === advisedLayer && this.layers.array[this.layers.selectedIndex]?.layer !== number,
      };
    });
    // A single one asks for no choice.
    this.__listLayer.visible = this.__layerSheet.visible = this.layers.array.length > 1;
    this.boss = undefined;
    this.kept = bossId;
    this.layers.chooseAnew(Math.max(0, this.layers.array.findIndex((entry) => entry.layer === layer)), true);
    this.kept = 0;
  }

  private chooseLayer(entry: LayerEntry | undefined): void {
    if (!entry) return;
    const places = this.placesOf(entry.layer);
    this.__scene.skin = `scene/${places[[...this.family.layers.keys()].indexOf(entry.layer) % places.length]}.jpg`;
    const rows = this.bossesOf(entry.layer);
    if (!this.kept) {
      this.bosses.selectedIndex = -1;
      this.onLayer(rows);
    }
    this.bosses.array = rows.map((row) => {
      const map = mapTable.row(row.refreshmap ?? 0)?.name ?? '';
      return { row, fate: () => this.fateOf(row), place: map === entry.name ? '' : map, isAdvised: row === this.advised() };
    });
    const place = this.bosses.array.findIndex(({ row }) => row.id === this.kept);
    this.bosses.chooseAnew(place >= 0 ? place : this.firstBoss(this.bosses.array), true);
  }

  /** The boss in view at first: the greatest that the player can beat, one who lives before one who does not. */
  protected firstBoss(bosses: readonly BossEntry[]): number {
    const { family } = this;
    const living = bosses.findLastIndex(({ row }) => family.canBeat(row) && family.isAlive(row));
    return living >= 0 ? living : Math.max(0, bosses.findLastIndex(({ row }) => family.canBeat(row)));
  }

  private chooseBoss(row: BossRow | undefined): void {
    if (!row) return;
    this.boss = row;
    const type = bossType(row.id);
    const monster = monstertype.row(type);
    const power = this.family.powerOf(row);
    this.__txtName.text = monster ? `${monster.name} · Cấp ${monster.level}` : '';
    this.__labDesc.text = this.aboutOf(row);
    this.__labPower.text = power ? StringUtils.format(T.POWER, digits(power)) : '';
    this.__labPower.color = Logics.fightBossLogic.getColorByFightPower(power);
    showRewards(this.__listDrop, rewardsOf(this.family.dropsOf(row)));
    if (this.shown !== type) this.showcase?.show({ code: 6, id: type });
    this.shown = type;
    this.__btnEnter.disabled = this.closed !== undefined;
    this.tick();
  }

  /** What the chosen layer still asks for: that counts before how its bosses fare. */
  private get closed(): Fate | undefined {
    const layer = this.layers.array[this.layers.selectedIndex];
    // It may ask for more than its card names.
    return layer?.lock === undefined ? undefined : { text: layer.notes.find(({ color }) => color === AWAY)?.text ?? layer.lock, color: AWAY };
  }

  private tick(): void {
    const { form, line } = this.family;
    const fate = this.closed ?? (this.boss ? this.fateOf(this.boss) : { text: '', color: AWAY });
    assign(this.__labTime, fate);
    showReady(this.__btnEnter, fate.color === ALIVE && can(this.family.refusal(this.boss)));
    this.__labLeft.text = form.tries ? line : '';
    // Alone it stands beside the button's middle.
    this.__labTime.y = form.tries ? this.lineTop : this.__btnEnter.y + (this.__btnEnter.height - this.__labTime.height) / 2;
    this.__labState.text = this.stateLine() ?? '';
    showAside(this, this.family);
    this.bosses.refresh();
    this.layers.refresh();
  }
}

export class BossLayerRender extends BossLayerRenderUI<LayerEntry> {
  private readonly plain = this.__labNote.color;
  private readonly top = this.__labName.y;

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(sway(this.__arrow, 'x', SWAY));
  }

  override draw(): void {
    super.draw();
    const { name, notes: [first, second], lock, waits, isAdvised } = this.dataSource;
    this.__arrow.visible = isAdvised();
    this.__labName.text = name;
    this.__labName.y = first.text ? this.top : (this.height - this.__labName.height) / 2;
    assign(this.__labNote, { text: first.text, color: first.color ?? this.plain, wordWrap: !second });
    assign(this.__labMore, { text: second?.text ?? '', color: second?.color ?? this.plain });
    this.__lock.visible = lock !== undefined;
    this.alpha = this.__lock.visible && !this.__imgSelect.visible ? CLOSED : 1;
    this.__tisp.visible = waits;
  }
}

export class BossRender extends BossRenderUI<BossEntry> {
  protected override onEnable(): void {
    super.onEnable();
    Common.tipsManager.register(this.__imgHead, BossTips, () => this.dataSource.row, HOVER_ONLY);
    this.whileShown(() => Common.tipsManager.unregister(this.__imgHead));
    this.whileShown(sway(this.__arrow, 'y', SWAY));
  }

  override draw(): void {
    super.draw();
    const { row, fate, place, isAdvised } = this.dataSource;
    this.__arrow.visible = isAdvised;
    const type = bossType(row.id);
    const monster = monstertype.row(type);
    showIcon(this.__imgHead, 'monsterhead', monster?.rid ?? 0);
    this.__labName.text = monster?.name ?? '';
    this.__labName.color = Logics.fightBossLogic.getColorByFightPower(Logics.fightBossLogic.powerOf(row));
    this.__labPlace.text = place;
    const [nameY, timeY] = place ? LINES.three : LINES.two;
    this.__labName.y = nameY;
    this.__labTime.y = timeY;
    this.__imgBounty.visible = Logics.commonLogic.isShowBountyTaskTag(type);
    assign(this.__labTime, fate());
  }
}
