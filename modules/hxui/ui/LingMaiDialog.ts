import type { Clip } from '#engine/Clip';
import { playOver } from '#game/looks/Showcase';
import { heldColor } from '#game/shop/costs';
import { showCost } from '#game/ui/cell/showCost';
import { StringUtils } from '#game/utils/StringUtils';
import { LingMaiDialogUI } from '#layouts/hxui/LingMaiDialogUI';
import { HXEName } from '../HXEName';
import { hxModule } from '../HXModule';
import { HXTabString, shuXingNames } from '../HXStringTable';
import { veins, veinsOf, veinTop } from '#game/looks/divineLooks';
import { levelOf, LingMaiRender, veinName } from './LingMaiRender';
import { showVeinSkill } from './veinSkill';

const PIPS = 10;
/** The present level's name beside the next one's, and alone. */
const BESIDE_X = 452;
const ALONE_X = 555;
/** Between a new level and the next request, so that each is seen. */
const PAUSE_MS = 250;
/** The skill's light goes round its cell. */
const GLOW = 0.65;

/** The four spirit veins of a look. It is opened with one of them (10 x look + vein). */
export class LingMaiDialog extends LingMaiDialogUI<number> {
  override _need3D = true;
  override _closeOther = false;
  private readonly cells = this.__veins.of(LingMaiRender, 'selectable');
  private chosen = 0;
  /** Raises one level after the other until something is missing. */
  private runs = false;
  private endPause = (): void => {};

  private get look(): number {
    return Math.floor(this.data / 10);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.run(false);
    this.cells.array = veinsOf(this.look).map((id) => ({ id }));
    this.cells.selectHandler = (index: number) => this.choose(this.cells.array[index].id);
    this.cells.chooseAnew(this.cells.array.findIndex(({ id }) => id === this.data));
    this.onClick(this.__btnExit, () => this.close());
    this.onClick(this.__btnRun, () => {
      this.runs = !this.runs;
      this.step(true);
    });
    this.listen(HXEName.updataWaring, this.fill);
    this.listen(HXEName.setEffLingMai, () => {
      this.fill();
      const cell = this.cells.getCell(this.cells.selectedIndex) as LingMaiRender | null;
      if (cell && this._scene3D) playOver(this._scene3D, 'u_lingmaijuexing_jihuo', cell.__imgItem);
      this.endPause();
      this.endPause = this.after(PAUSE_MS, () => this.step(false));
    });
    this.fill();
  }

  /** While the window opens, nothing in it has its place yet. */
  override onOpened(look?: number): void {
    super.onOpened(look);
    if (!this._scene3D) return;
    const light = playOver(this._scene3D, 'u_lingmaijuexing_faguang', this.__skill, GLOW);
    this.whileShown(() => light.destroy());
  }

  private choose(id: number): void {
    if (id !== this.chosen) this.run(false);
    this.chosen = id;
    this.fill();
  }

  /** The next level, as long as nothing is missing: only the first press tells what. */
  private step(tell: boolean): void {
    // Who stops and begins anew in a pause asks once.
    this.endPause();
    this.run(this.runs && hxModule.raiseVein(this.chosen, tell));
  }

  private run(isOn: boolean): void {
    this.runs = isOn;
    this.__btnRun.label = isOn ? HXTabString.veinStop : HXTabString.veinFast;
  }

  private fill(): void {
    const { chosen: id, look } = this;
    const row = veins.row(id);
    if (!row) return;
    this.cells.refresh();
    const level = levelOf(id);
    const isTop = level >= veinTop(row);
    const title = (at: number): string => `${veinName(id)} ${StringUtils.format(HXTabString.star, at)}`;
    this.__name1.text = title(level);
    this.__nameNext.text = title(level + 1);
    for (const part of [this.__nameNext, this.__imgArrow, this.__txtAtkAft, this.__needItem, this.__needText, this.__btnRun]) part.visible = !isTop;
    this.__imgMax.visible = isTop;
    this.__name1.x = isTop ? ALONE_X : BESIDE_X;
    this.__imgWarn2.visible = hxModule.dots.has('veins', id);
    const values = [row.atk, row.def, row.life].flatMap((value, i) => (value ? [{ name: shuXingNames[i], value }] : []));
    this.__lab1.innerHTML = values.map(({ name }) => `${name}:`).join('<br/>');
    this.__txtAtk.innerHTML = values.map(({ value }) => value * level).join('<br/>');
    this.__txtAtkAft.innerHTML = values.map(({ value }) => `${value * (level + 1)} (${value})`).join('<br/>');
    for (let i = 1; i <= PIPS; i++) (this[`__clip${i}` as '__clip1'] as Clip).index = level > 0 && (level % PIPS === 0 || level % PIPS >= i) ? 1 : 0;
    showCost(this.__needItem, this.__needText, { item: row.needitem, num: row.needitemnum });
    this.fillSkill(look);
  }

  private fillSkill(look: number): void {
    const { level, desc } = showVeinSkill(this.__skill, look);
    this.__skillLev.text = `Lv.${level}`;
    this.__skillDesc.innerHTML = desc;
    const all = this.cells.array.flatMap(({ id }) => {
      const row = veins.row(id);
      return row ? [{ id, level: levelOf(id), step: row.suitstar, target: (level + 1) * row.suitstar }] : [];
    });
    this.__needs.innerHTML = all
      .map(
        (vein) =>
          `<font color='${heldColor(vein.level, vein.target)}'>${StringUtils.format(HXTabString.veinNeed, veinName(vein.id), vein.level, vein.target)}</font>`,
      )
      .join('<br/>');
    // How far the four have come from this level of the skill to the next.
    const done = all.reduce((sum, vein) => sum + Math.min(vein.step, Math.max(0, vein.level - level * vein.step)), 0);
    const whole = all.reduce((sum, { step }) => sum + step, 0);
    this.__progressBar1.value = whole ? done / whole : 0;
    this.__labProcess.text = `${done}/${whole}`;
  }
}
