import { assign } from '#engine/assign';
import { Ease } from '#engine/Ease';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { playAt } from '#game/looks/Showcase';
import { MapIdConst } from '#game/map/MapIdConst';
import { isPlayerNear } from '#game/task/isPlayerNear';
import { BattleShowDialogUI } from '#layouts/crossserver3v3ui/BattleShowDialogUI';
import { Crossserver3v3EName, crossserver3v3Module as module } from '../Crossserver3v3Module';
import { starts } from '../rules';
import { camps, Crossserver3v3RoleRender } from './Crossserver3v3RoleRender';

const SLIDE_MS = 1000;
/** The lights in the middle once both camps have come in. */
const CLASH = ['u_kuafu_vs', 'u_kuafu_vs1'];
const STEP_MS = 990;
/** There are pictures up to this. */
const MOST = 5;
const REACH = 5;
/** Without a countdown the battle is on already: his map came late. */
const STAYS_MS = 4000;

/** Both camps before a battle, and the seconds until it begins. Then the player runs to the middle. */
export class BattleShowDialog extends BattleShowDialogUI {
  override _closeOther = false;
  override _need3D = true;
  private counts = false;

  protected override onEnable(): void {
    super.onEnable();
    this.counts = false;
    const [own, other] = camps();
    this.__listLeft.of(Crossserver3v3RoleRender).array = own;
    this.__listRight.of(Crossserver3v3RoleRender).array = other;
    const { x: right } = this.__boxRight;
    this.whileShown(() => assign(this.__boxRight, { x: right }));
    this.__boxLeft.x = -this.width;
    this.__boxRight.x = 2 * this.width;
    this.tween(this.__boxLeft, { x: 0 }, SLIDE_MS, Ease.bounceOut);
    this.tween(this.__boxRight, { x: right }, SLIDE_MS, Ease.bounceOut, () => this.clash());
    this.listen(Crossserver3v3EName.countdown, this.updateTime);
    this.whileShown(() => module.startBattle());
    this.after(STAYS_MS, () => void (this.counts || this.begin()));
    this.updateTime();
  }

  private clash(): void {
    const { __imgCount: middle, _scene3D: scene } = this;
    if (scene) for (const light of CLASH) playAt(scene, light, middle);
  }

  updateTime(): void {
    const left = module.endBattleShow - Common.timMgr.serverTime;
    if (this.counts || left <= 0) return;
    this.counts = true;
    this.count(Math.floor(left / 1000) - 1);
  }

  /** A number falls into its place, then the next one. */
  private count(number: number): void {
    if (number <= 0) return this.begin();
    const { __imgCount: picture } = this;
    picture.visible = number <= MOST;
    if (picture.visible) picture.skin = `crossserver3v3battle/img_sz_djs${number}.png`;
    picture.scale = 10;
    this.tween(picture, { scaleX: 1, scaleY: 1 }, STEP_MS, Ease.strongOut, () => this.count(number - 1));
  }

  private begin(): void {
    const start = starts.find(({ column, row }) => isPlayerNear(column, row, REACH));
    this.close();
    if (start) Logics.mapLogic.autoRunToMpos(MapIdConst.CROSSSERVER3V3, start.to.column, start.to.row);
  }
}
