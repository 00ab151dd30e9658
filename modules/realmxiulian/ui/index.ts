import { ownGear } from '#game/items/SlotStep';
import { broughtBy } from '#game/looks/collection';
import { showPower } from '#game/looks/ui/lookParts';
import { ProfileConst } from '#game/player/ProfileConst';
import { costs } from '#game/shop/costs';
import { showLook } from '#game/ui/buttonLooks';
import { digits } from '#game/utils/StringsCommonUtils';
import { RealmXiulianRenderUI } from '#layouts/realmxiulian/RealmXiulianRenderUI';
import { RealmXiuLianViewUI } from '#layouts/realmxiulian/RealmXiuLianViewUI';
import { realmXiulianModule as module } from '../index';
import { realmFor, realmTrainings } from '../trainings';

const waitsFor = (id: number): string | undefined => realmFor(id, ownGear.owner.realm);

/** A training: its stage, what that gives, and what the next try costs. */
export class RealmxiulianRender extends RealmXiulianRenderUI<{ id: number }> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn4, () => module.trainings.raise(this.dataSource.id));
  }

  override draw(): void {
    super.draw();
    this.keepDrawn(this.show);
  }

  private show(): void {
    const { id } = this.dataSource;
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
    this.__btn4.label = 'Tu luyện';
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

  protected override onEnable(): void {
    super.onEnable();
    const { trainings } = module;
    this.list.array = trainings.listed().map(({ id }) => ({ id }));
    this.hear(trainings.total, 'AttribDirty', () => this.callLater(this.fill));
    this.fill();
  }

  private fill(): void {
    const { total } = module.trainings;
    // Before the first stage the trainings themselves say what they bring.
    showPower(this.__fontFight, total.fightPower, this.__sum);
    this.__list.y = total.fightPower > 0 ? LIST.below : LIST.alone;
    this.__attrs.text = `Công +${digits(total.atk)}    Thủ +${digits(total.def)}    HP +${digits(total.life)}`;
  }
}
