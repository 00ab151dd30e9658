import { ownGear } from '#game/items/SlotStep';
import { broughtBy } from '#game/looks/collection';
import { showPower } from '#game/looks/ui/lookParts';
import { Repeated } from '#game/net/Repeated';
import { ProfileConst } from '#game/player/ProfileConst';
import { costs } from '#game/shop/costs';
import { showLook } from '#game/ui/buttonLooks';
import { digits } from '#game/utils/StringsCommonUtils';
import { RealmXiulianRenderUI } from '#layouts/realmxiulian/RealmXiulianRenderUI';
import { RealmXiuLianViewUI } from '#layouts/realmxiulian/RealmXiuLianViewUI';
import { realmXiulianModule as module } from '../index';
import { realmFor, realmTrainings, trained } from '../trainings';

const waitsFor = (id: number): string | undefined => realmFor(id, ownGear.owner.realm);

/** `press` begins to train by itself, or ends that. */
type Shown = { id: number; isTrained: boolean; press(): void };

/** A training: its stage, what that gives, and what the next try costs. */
export class RealmxiulianRender extends RealmXiulianRenderUI<Shown> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn4, () => this.dataSource.press());
  }

  override draw(): void {
    super.draw();
    this.keepDrawn(this.show);
  }

  private show(): void {
    const { id, isTrained } = this.dataSource;
    const { trainings } = module;
    const { star = 0, process = 0 } = trainings.own(id) ?? {};
    const next = trainings.next(id);
    this.__curwenben.text = `${realmTrainings.rows.row(id)?.name ?? ''} tầng ${star}`;
    this.__attr.text = broughtBy(realmTrainings, id, star || 1).map(ProfileConst.gainText).join('  ');
    this.__attr.color = star ? '#6bff1b' : '#838375';
    this.__progressBar3.value = next ? process / realmTrainings.points!(next) : 1;
    this.__yuanman.visible = !next;
    const closed = next && waitsFor(id);
    if (closed) this.__attr.text = `Cần ${closed}`;
    this.__btn4.visible = next !== undefined && !closed;
    this.__btn4.label = isTrained ? 'Dừng Lại' : 'Tu luyện';
    // Where nothing can be trained yet, one shows what to gather for.
    const listed = trainings.listed();
    const ready = listed.find((row) => trainings.canRaise(row.id));
    this.__warning.visible = ready?.id === id;
    const meant = ready ?? listed.find((row) => trainings.next(row.id) && !waitsFor(row.id));
    showLook(this.__btn4, meant?.id !== id ? 'quiet' : ready ? 'gold' : 'pale');
    this.__imgItem.showCost(closed ? undefined : costs(next)[0]);
  }
}

/** Where the trainings stand, below their sum and without it. */
const LIST = { below: 146, alone: 108 };

/** The realm's third page. */
export class RealmXiuLianView extends RealmXiuLianViewUI {
  private readonly list = this.__list.of(RealmxiulianRender);
  /** What is trained. */
  private chosen = 0;
  /** One try after each answer, until the next stage is reached. */
  private readonly training = new Repeated(this, () => this.chosen, (isFirst) => this.tryOnce(isFirst), () => this.fillList());

  protected override onEnable(): void {
    super.onEnable();
    const { trainings } = module;
    this.fillList();
    this.listen(trained, (id, isNewStage) => {
      if (isNewStage && id === this.chosen) this.training.stop();
      else this.training.came();
    });
    this.hear(trainings.total, 'AttribDirty', () => this.callLater(this.fill));
    this.fill();
  }

  private fillList(): void {
    const running = this.training.isRunning && this.chosen;
    this.list.array = module.trainings.listed().map(({ id }) => ({ id, isTrained: id === running, press: () => this.press(id) }));
  }

  private press(id: number): void {
    const isTrained = this.training.isRunning && this.chosen === id;
    this.training.stop();
    this.chosen = id;
    if (!isTrained) this.training.run();
    this.fillList();
  }

  /** Only the first try tells what is missing. */
  private tryOnce(isFirst: boolean): boolean {
    const { trainings } = module;
    const canGoOn = trainings.canRaise(this.chosen);
    if (isFirst || canGoOn) trainings.raise(this.chosen);
    return canGoOn;
  }

  private fill(): void {
    const { total } = module.trainings;
    // Before the first stage the trainings themselves say what they bring.
    showPower(this.__fontFight, total.fightPower, this.__sum);
    this.__list.y = total.fightPower > 0 ? LIST.below : LIST.alone;
    this.__attrs.text = `Công +${digits(total.atk)}    Thủ +${digits(total.def)}    HP +${digits(total.life)}`;
  }
}
