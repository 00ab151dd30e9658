import { Events } from '#engine/Events';
import { pointer } from '#engine/pointer';
import { monstertype } from '#game/actors/actorTables';
import { bossType } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { packFillsUp } from '#game/mainscreen/PackWatch';
import { placeReminder, Urgency } from '#game/mainscreen/placeReminder';
import { isBound } from '#game/map/stay';
import type { ScreenOf } from '#game/module/ScreenName';
import { ModuleEvent } from '#game/ModuleEvent';
import { isAway, isStorySeen } from '#game/task/presence';
import { BossWatch } from './BossWatch';
import { RemindKind as Kind, type RemindData, type RemindView } from './RemindData';

const FEATURE = 'notify';
/** In nodes. */
const IN_VIEW = 25;
const ACTS_AFTER_MS = 10_000;

interface Look {
  view: ScreenOf<'notify'>;
  urgency?: number;
  isDue?(remind: RemindData): boolean;
  /** Seen long enough it leaves to the others, and comes again while this lasts. */
  comesAgain?(): boolean;
}

/** Gear goes before all others, and never waits for one of them to leave. */
const equipOffer: Look = { view: 'RemindItemUseView', urgency: Urgency.brief, isDue: ({ params }) => isWorthWearing(params as Item) };

/** The kinds that the queue shows itself. */
const looks: Readonly<Record<number, Look | undefined>> = {
  [Kind.demonSoul]: { view: 'RemindRideView' },
  [Kind.demonSoulUp]: { view: 'RemindRideView' },
  [Kind.skill]: { view: 'RemindSkillView' },
  [Kind.equip]: equipOffer,
  [Kind.betterEquip]: equipOffer,
  [Kind.cardEnded]: { view: 'RemindTimeOutView' },
  [Kind.boss]: { view: 'RemindBossView', urgency: Urgency.soon, isDue: isElsewhere },
  [Kind.awakening]: { view: 'RemindRealmEquipActivationView' },
  // For want of room spoils stay on the ground: it doesn't wait until all others were seen. But what lies there comes by mail, an event does not.
  [Kind.packFull]: { view: 'RemindPackageView', urgency: Urgency.help, isDue: packFillsUp, comesAgain: () => Logics.dropitemlogic.lacksRoom },
};

const urgencyOf = ({ remindType }: RemindData): number => looks[remindType]?.urgency ?? 0;

/**
 * Reminders in the corner of the screen: better gear, a full pack, a boss, and one of all others, those of a higher priority first, then the older.
 * What has lost its reason meanwhile never shows.
 */
export class NotifyLogic extends LogicBase {
  /** Goods bought today, by their id. */
  buyedNumMap: Record<number, number> = {};

  private readonly waiting: RemindData[] = [];
  private readonly views: RemindView[] = [];
  private readonly answered = new WeakSet<RemindData>();
  /** Seen long enough they come again, but no longer before the others. */
  private readonly told = new WeakSet<RemindData>();
  readonly bossWatch = new BossWatch();

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.setBossRefreshTime, this, this.onBossTime);
    Common.evtMgr.listen(ModuleEvent.flag_boss, this, this.onBossFight);
  }

  showRemind(remind: RemindData): void {
    if (!looks[remind.remindType]) return;
    const isSame = (other: RemindData): boolean => keyOf(other) === keyOf(remind);
    const view = this.views.find(({ data }) => isSame(data));
    const place = this.waiting.findIndex(isSame);
    const older = view?.data ?? this.waiting[place];
    if (older?.replaceFun && !older.replaceFun(remind)) return;
    // What the player is just pressing stays what it is.
    if (view && !pointer.isPressed(view)) {
      view.data = remind;
      view.fill?.();
    } else if (place >= 0) this.waiting[place] = remind;
    else this.waiting.push(remind);
    if (remind.isNeedAutoCallBack) this.actInTime(remind);
    this.showNext();
  }

  /** The reason for a function's reminder is gone. */
  removeRemind(funId: number): void {
    this.drop(({ mainID }) => mainID === funId);
  }

  /** The reminder of a boss family has gone: the next may come. */
  removeBossRemindView(sort: number): void {
    this.drop((remind) => remind.remindType === Kind.boss && familyOf(remind) === sort);
  }

  /** The reminder that shows for a function. */
  getShowView(funId: number): RemindView | undefined {
    return this.views.find(({ data }) => data.mainID === funId);
  }

  /** A function's reminder shows, or waits for its turn. */
  tellsOf(funId: number): boolean {
    return this.getShowView(funId) !== undefined || this.waiting.some(({ mainID }) => mainID === funId);
  }

  /** Gear is offered, or will be as soon as there is room for it. */
  isRemindEquipViewShow(): boolean {
    return this.views.some(({ data }) => urgencyOf(data) === Urgency.brief) || this.waitingGear.length > 0;
  }

  /** Gear that is offered beside the piece that shows. */
  get waitingGear(): RemindData[] {
    return this.waiting.filter((remind) => urgencyOf(remind) === Urgency.brief && this.isDue(remind));
  }

  /** All of it is put on at once. */
  wearWaitingGear(): void {
    for (const remind of this.waitingGear) {
      this.waiting.splice(this.waiting.indexOf(remind), 1);
      this.answer(remind);
    }
  }

  /** How questions that can be silenced are asked: 1 with a tick for that, 2 always, 3 never. */
  getModelType(): number {
    return 1;
  }

  // ---- for the views

  isDue(remind: RemindData): boolean {
    return (remind.isDue?.() ?? true) && (looks[remind.remindType]?.isDue?.(remind) ?? true);
  }

  /** Does what a reminder offers. `act` is another answer than its own. */
  answer(remind: RemindData, act = remind.callback): void {
    if (this.answered.has(remind)) return;
    this.answered.add(remind);
    if (this.isDue(remind)) act?.call(remind, remind.params);
  }

  /** The player wants none of it. Of gear that he has not put on a bubble tells from now on. */
  refuse(remind: RemindData): void {
    this.answered.add(remind);
    if (looks[remind.remindType] === equipOffer) Common.evtMgr.dispatch(ModuleEvent.equipbubblechange);
  }

  /** From a fight that would be lost by it the player is called to no boss: that waits until he is out. */
  override onMapChanged(): void {
    if (isBound()) for (const view of this.views.filter(({ data }) => data.remindType === Kind.boss)) {
      this.waiting.push(view.data);
      view.removeSelf();
    }
    this.showNext();
  }

  // ---- the queue

  private drop(isMeant: (remind: RemindData) => boolean): void {
    for (let i = this.waiting.length - 1; i >= 0; i--) if (isMeant(this.waiting[i])) this.waiting.splice(i, 1);
    for (const view of this.views.filter(({ data }) => isMeant(data))) view.removeSelf();
  }

  /** For whoever has left the role to itself it is done in time, seen or not: what comes next may be a fight. */
  private actInTime(remind: RemindData): void {
    const act = (): void => {
      if (isAway() && isStorySeen()) this.actNow(remind);
    };
    Logics.progressLogic.afterFirstSteps(() => void Common.timMgr.setTimeout(this, act, ACTS_AFTER_MS));
  }

  private actNow(remind: RemindData): void {
    Logics.driverLogic.byItself(() => this.answer(remind));
    this.drop((one) => one === remind);
  }

  /** Beside a boss no reminder is seen, nor do its seconds pass: what would be done by itself after the fight helps in it. */
  private onBossFight(): void {
    if (!isStorySeen()) return;
    const reminds = [...this.views.map(({ data }) => data), ...this.waiting];
    for (const remind of reminds) if (remind.isNeedAutoCallBack) this.actNow(remind);
  }

  private showNext(): void {
    const { progressLogic } = Logics;
    if (progressLogic.isArriving) return progressLogic.afterFirstSteps(() => this.showNext());
    for (const urgency of [Urgency.brief, Urgency.help, Urgency.soon, 0]) {
      const remind = this.next(urgency);
      if (!remind) continue;
      const name = looks[remind.remindType]!.view;
      Common.moduleMgr.getScreen(FEATURE, name, (View) => View && this.show(urgency, name, View as new () => RemindView));
    }
  }

  /** The script may have taken its time: what comes next is looked for anew. */
  private show(urgency: number, name: string, View: new () => RemindView): void {
    const remind = this.next(urgency);
    if (!remind) return;
    if (looks[remind.remindType]!.view !== name) return this.showNext();
    this.waiting.splice(this.waiting.indexOf(remind), 1);
    const view = new View();
    view.data = remind;
    this.views.push(view);
    // It leaves its place before it is done with.
    if (urgency === Urgency.soon) placeReminder(view, urgency);
    else placeReminder(view, this.told.has(remind) ? 0 : urgency, () => {
      if (looks[view.data.remindType]!.comesAgain?.()) {
        this.told.add(view.data);
        this.waiting.push(view.data);
      } else this.refuse(view.data);
      view.removeSelf();
    });
    view.once(Events.hidden, this, this.onHidden, [view]);
    // Below open windows, which would otherwise be covered on small screens.
    Logics.mainScreenLogic.addViewClean(view);
  }

  /** What is to show now, if there is room for it. */
  private next(urgency: number): RemindData | undefined {
    if (this.views.some(({ data }) => urgencyOf(data) === urgency)) return undefined;
    let first: RemindData | undefined;
    for (const remind of [...this.waiting]) {
      if (urgencyOf(remind) !== urgency || (urgency === Urgency.soon && isBound())) continue;
      if (!this.isDue(remind)) this.waiting.splice(this.waiting.indexOf(remind), 1);
      else if (!first || remind.priority > first.priority) first = remind;
    }
    return first;
  }

  private onHidden(view: RemindView): void {
    this.views.splice(this.views.indexOf(view), 1);
    const { data } = view;
    if (data.isNeedCloseCallBack) this.answer(data);
    view.destroy();
    this.showNext();
    // What can be used at once waits for this place.
    Logics.fastUseLogic.showFastUseView();
  }

  /** The boss is dead until then: nobody needs to go there. */
  private onBossTime(bossId: number, time: number): void {
    if (time > 0) this.drop(({ remindType, params }) => remindType === Kind.boss && params === bossType(bossId));
  }
}

/** Who stands before the boss sees that he is back. */
function isElsewhere({ params }: RemindData): boolean {
  const place = Game.jsons.getMonsterLocation(Number(params));
  const { player } = Logics.storyLogic;
  return !place || !player || place.mapid !== Logics.mapLogic.mapId || Math.hypot(player.nodeX - place.posx, player.nodeY - place.posy) > IN_VIEW;
}

const familyOf = ({ params }: RemindData): number => monstertype.row(Number(params))?.sort ?? 0;

/** One reminder for each: a family of bosses, or a kind's id. */
function keyOf(remind: RemindData): string {
  return remind.remindType === Kind.boss ? `boss ${familyOf(remind)}` : `${remind.remindType} ${remind.mainID}`;
}

/** Still there, and better than what is worn by now. */
function isWorthWearing(item: Item): boolean {
  const { itemLogic } = Logics;
  return itemLogic.findUnworn(item.id) !== undefined && (!item.isUserEquip() || itemLogic.checkIsBatter(item));
}
