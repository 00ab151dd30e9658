/*
 * Shows a wheel whose stops come from outside: a press sends a claim or a draw, and a wheelStops
 * event later says that stops wait in the record's `won`. From there turn moves the pointer to the
 * first of them, celebrate takes the prize and opens its dialog, and turn looks for the next. When
 * the page goes over to another wheel or hides, watch settles what is left without turning.
 * Drawing and turning share angleOf and placeOf, so the light falls on the place that was drawn
 * there.
 */
import { assign } from '#engine/assign';
import { Ease } from '#engine/Ease';
import { Events } from '#engine/Events';
import { claim, isReady } from '#game/activity/claim';
import type { Stop, Wheel } from '#game/activity/contentTypes';
import { timeLeft } from '#game/activity/timeLeft';
import { askWinners, luckyHand, takePrize, type WheelRecord, type WheelState } from '#game/activity/wheels';
import { Common } from '#game/Common';
import { canDraw, costOfDraws, draw, type Hunt } from '#game/draws/Hunt';
import { type Winner, winners } from '#game/draws/winners';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Showcase } from '#game/looks/Showcase';
import { ModuleEvent } from '#game/ModuleEvent';
import { closeQuestion, openShared } from '#game/module/screens';
import { can } from '#game/shop/costs';
import { isBetterPiece, showRewards } from '#game/ui/cell/showRewards';
import { glints } from '#game/ui/glints';
import { RenderData } from '#game/ui/RenderData';
import { showInstead } from '#game/ui/showInstead';
import { WheelViewUI } from '#layouts/common/WheelViewUI';
import { LuckyWordsRender } from './LuckyWordsRender';
import { showDraws, placeWinners } from './drawPanel';
import { WheelRecordDialog } from './WheelRecordDialog';

const FULL = 360;
const RADIUS = 146;
/** The best prize stands beside the wheel, where its look can be shown. */
const FIGURE = { x: 96, y: 256, size: 0.75 };
/** A marked place shows for a moment before the prize does. */
const GLOW_MS = 350;
/**
 * Times in milliseconds. A place at 90 degrees is reached 500 + 3 * 90 = 770 ms after the start,
 * so later places take longer.
 */
const SLOW = { windUp: 500, perDegree: 3 };
/**
 * With 0 per degree the second tween falls back to its least time of 1 ms: the pointer winds up
 * for 100 ms and then jumps to its place.
 */
const QUICK = { windUp: 100, perDegree: 0 };

/** The player's choice holds for all wheels, until he closes the game. */
let isQuick = false;

/** A wheel: its pointer turns and stops where the server says. However that ends, each prize is taken once, one spin after the other. */
export class WheelView extends WheelViewUI<WheelState> {
  /**
   * Entry i draws place i of the wheel, so the order here is the order around the circle. A wheel
   * with fewer places leaves the rest hidden.
   */
  private readonly places = [
    { disc: this.__disc1, cell: this.__item1, times: this.__times1, over: this.__over1 },
    { disc: this.__disc2, cell: this.__item2, times: this.__times2, over: this.__over2 },
    { disc: this.__disc3, cell: this.__item3, times: this.__times3, over: this.__over3 },
    { disc: this.__disc4, cell: this.__item4, times: this.__times4, over: this.__over4 },
    { disc: this.__disc5, cell: this.__item5, times: this.__times5, over: this.__over5 },
    { disc: this.__disc6, cell: this.__item6, times: this.__times6, over: this.__over6 },
    { disc: this.__disc7, cell: this.__item7, times: this.__times7, over: this.__over7 },
    { disc: this.__disc8, cell: this.__item8, times: this.__times8, over: this.__over8 },
  ];
  /**
   * Taken once from the needle as it lies in the layout. Places, light and buttons are all laid
   * out from this point.
   */
  private readonly middle = { x: this.__needle.x, y: this.__needle.y };
  private showcase: Showcase | undefined;
  /**
   * The record that this view has marked as open. It lags behind `data` until updateAll runs,
   * which is how watch knows the wheel that was left.
   */
  private watched: WheelRecord | undefined;
  private isTurning = false;

  protected get wheel(): Wheel {
    return this.data.content.wheel!.shows(this.data);
  }

  protected get hunt(): Hunt | undefined {
    return this.data.content.hunt?.(this.data);
  }

  protected override onEnable(): void {
    this.showcase = Showcase.on(this, this.scene3D, FIGURE);
    this.whileShown(() => this.showcase?.clear());
    super.onEnable();
    // A turn that was cut short when the page went away must not block this opening, as turn does
    // nothing while isTurning is set.
    this.isTurning = this.__btn.disabled = this.__btnten.disabled = false;
    this.__light.visible = false;
    this.whileShown(glints(this.__glint, () => (this.isTurning ? [] : this.places.map(({ cell, disc }) => (cell.visible ? cell : disc)))));
    this.__needle.rotation = 0;
    this.__iscont.selected = isQuick;
    this.every(1000, () => {
      this.__time.text = timeLeft(this.data);
      this.__boxTime.visible = this.__time.text !== '';
    });
    this.hear(this.__iscont, Events.change, (isOn: boolean) => { isQuick = isOn; });
    this.onClick(this.__btn, () => this.press(1));
    this.onClick(this.__btnten, () => this.press(10));
    this.onClick(this.__btnRecord, () => openShared('WheelRecordDialog', this.data));
    // The event goes out for any wheel, so the id is compared with that of the one on show.
    this.listen(ModuleEvent.wheelStops, (activity) => { if (activity === this.data.id) this.turn(); });
    this.whileShown(() => {
      this.__list.release();
      this.__listMine.release();
      // Hiding counts as leaving the wheel: stops that still wait are taken now, and the record no
      // longer counts as open.
      this.watch(undefined);
      closeQuestion();
      Common.dlgMgr.close(WheelRecordDialog);
    });
  }

  override updateAll(): void {
    this.watch(this.data);
    this.keepDrawn(this.fill);
  }

  /**
   * In a hunt only the sending is replaced, so the rest of the wheel's own claim still goes
   * through claim. Without a hunt `count` has no effect, and fill hides the button for ten.
   */
  private press(count: number): void {
    const { hunt } = this;
    const next = this.data.content.wheel!.spin(this.data);
    // A wheel for a key asks like a hunt, once it is open.
    if (hunt) claim({ ...next, send: () => draw(hunt, count) });
    else claim(next);
  }

  protected fill(): void {
    const { wheel, hunt, data, places } = this;
    const next = data.content.wheel!.spin(data);
    this.__scene.skin = `scene/${wheel.scene ?? 'fireworks'}.jpg`;
    showInstead(this.__imgWheel, wheel.skin, this.__imgDrum);
    places.forEach((place, i) => this.showPlace(place, wheel, i));
    showRewards(this.__listAward, wheel.prizes ?? []);
    this.__txtPrize.innerHTML = wheel.figure?.words ?? (wheel.prizes ? 'Quà lượt này' : '');
    this.showcase?.keep(wheel.figure?.look);
    this.__txtNote.innerHTML = wheel.note ?? '';
    this.__btnRecord.visible = wheel.record !== undefined;
    this.__iscont.visible = !wheel.isSlow;
    const { progress } = wheel;
    this.__txtStep.visible = this.__bar.visible = progress !== undefined;
    if (progress) {
      this.__txtStep.text = progress.words;
      // The value may run past its target: 7 of 5 would give 1.4 and is held at a full bar.
      this.__bar.value = Math.min(1, progress.value / progress.target);
    }
    this.__btnten.visible = this.__needitem2.visible = hunt !== undefined;
    this.__btn.label = next.label ?? 'Quay';
    this.__tisp.visible = data.canGainCount > 0;
    // With a hunt two buttons share the row, so this one moves left by its width and a gap of 18.
    // Alone it moves by half its width, which centres it: at a width of 120 that is 60 instead of
    // 138.
    this.__btn.x = this.__needitem1.x = this.middle.x - (hunt ? this.__btn.width + 18 : this.__btn.width / 2);
    this.__needitem1.showCost(hunt ? costOfDraws(hunt, 1) : next.price?.[0]);
    if (hunt) this.__needitem2.showCost(costOfDraws(hunt, 10));
    // A wheel for keys may still be closed.
    const pays = (count: number): boolean => hunt !== undefined && can(next.refusal) && canDraw(hunt, count);
    // Without a hunt pays is false for both counts, so the single button depends on the claim
    // alone and can be gold or pale, but not quiet.
    showDraws(this, hunt ? pays(1) : isReady(next) || next.money !== undefined, pays(10));
    this.showWinners(wheel);
  }

  /**
   * A place is an item, a multiplier or missing. A multiplier of 0 shows neither cell nor text,
   * just the disc. The first `taken` places are covered.
   */
  private showPlace({ disc, cell, times, over }: (typeof this.places)[number], { places, angles, taken = 0 }: Wheel, i: number): void {
    const here = places[i];
    disc.visible = here !== undefined;
    over.visible = i < taken;
    times.visible = typeof here === 'number' && here > 0;
    cell.visible = typeof here === 'object';
    if (here === undefined) return;
    const at = this.placeOf(angleOf(places.length, i, angles));
    disc.pos(at.x, at.y);
    over.pos(at.x, at.y);
    // Cells and texts are placed by their corner, so half their size is taken off. The disc is put
    // on the point itself.
    cell.pos(at.x - cell.width / 2, at.y - cell.height / 2);
    times.pos(at.x - times.width / 2, at.y - 14);
    if (typeof here === 'number') times.text = `x${here}`;
    else {
      const item = Item.fromTypeId(here.item, here.num);
      cell.showItem(item, { isShowUpTag: isBetterPiece(item) });
    }
  }

  /**
   * Angles run clockwise from the top: 0 lies straight above the middle, and 90 lies 146 to the
   * right of it at the same height.
   */
  private placeOf(angle: number): { x: number; y: number } {
    const turn = (2 * Math.PI * angle) / FULL;
    return { x: this.middle.x + RADIUS * Math.sin(turn), y: this.middle.y - RADIUS * Math.cos(turn) };
  }

  private showWinners({ lucky, list = luckyHand(this.data), names }: Wheel): void {
    // Places of the list where nobody stands yet have no id.
    const all = list ? winners(list).filter(({ id }) => id) : [];
    const line = (data: Winner): RenderData => assign(new RenderData(), { data, param2: lucky?.(data) });
    // Only the shown rows are cut to `names`; without it all are shown. The player's own rows and
    // the counts below come from the uncut list, so his win stays visible even if it is too far
    // down for the first one.
    this.__list.of(LuckyWordsRender).array = all.slice(0, names).map(line);
    const mine = all.filter(({ id }) => id === Game.player.id);
    this.__listMine.of(LuckyWordsRender).array = mine.map(line);
    placeWinners(this, { all: all.length, own: mine.length });
  }

  /** Wheels of one kind share the page: who leaves one while it turns has won all the same. */
  private watch(record: WheelRecord | undefined): void {
    // Redraws of the same record end here, so winners are asked for once per visit and not at each
    // update.
    const { watched } = this;
    if (watched === record) return;
    // Set before the old stops are settled: a turn still running for the old record then fails its
    // check in `end` and does not take the prize again.
    this.watched = record;
    if (record) {
      record.viewOpen = true;
      askWinners(record);
    }
    if (!watched) return;
    watched.viewOpen = false;
    // What a key has won is shown to him too.
    for (const stop of watched.won) {
      if (watched.content.hunt) this.celebrate(watched, stop);
      else takePrize(watched);
    }
  }

  /** Winds up, then goes on to its place. What comes meanwhile waits. */
  private turn(): void {
    // Kept for the whole turn, because `data` may be another wheel by the time the tweens are
    // over.
    const record = this.data;
    const [stop] = record.won;
    if (!stop || this.isTurning) return;
    const { places, angles, first = 1, isSlow, turns = 1 } = this.wheel;
    // Stops count from `first`, the array from 0: with the default of 1, place 3 is index 2.
    const at = stop.place - first;
    const { __needle: needle, __light: light } = this;
    // A slow wheel overrules the player's choice; fill hides the checkbox for it.
    const { windUp, perDegree } = isQuick && !isSlow ? QUICK : SLOW;
    const end = (): void => {
      this.isTurning = light.visible = false;
      this.__btn.disabled = this.__btnten.disabled = false;
      // Both checks are needed: the page may have left this wheel, or the stop may no longer be
      // the first one waiting. Either way its prize is not taken here.
      if (this.watched === record && record.won[0] === stop) this.celebrate(record, stop);
      // Another wheel may have come into view meanwhile, and stopped.
      this.turn();
    };
    this.isTurning = this.__btn.disabled = this.__btnten.disabled = true;
    // A place that this wheel does not have: the prize is his all the same.
    if (!(at in places)) return end();
    const angle = angleOf(places.length, at, angles);
    this.tween(needle, { rotation: turns * FULL }, windUp, Ease.quadIn, () => {
      // After whole turns 360 and 0 look the same, so nothing jumps. Without this the second tween
      // would run backwards from 360 to the angle.
      needle.rotation = 0;
      this.tween(needle, { rotation: angle }, Math.max(1, perDegree * angle), Ease.quadOut, () => {
        const { x, y } = this.placeOf(angle);
        light.pos(x - light.width / 2, y - light.height / 2);
        light.visible = true;
        this.after(GLOW_MS, end);
      });
    });
  }

  /**
   * Works from the record and not from `data`, since watch calls it for a wheel that is no longer
   * on show.
   */
  private celebrate(record: WheelRecord, stop: Stop): void {
    const { places, first = 1 } = record.content.wheel!.shows(record);
    const { prizes = [] } = stop;
    // Looked up before the prize is taken, so the dialog goes by the wheel as it was until then.
    const here = places[stop.place - first];
    takePrize(record);
    // Each entry is an item and its amount times the bonus: item 501 with 2 pieces and a bonus of
    // 3 becomes "501-6". Without a bonus the amount stays.
    const entries = (list: typeof prizes, times = 1): string[] => list.map(({ item, num }) => `${item}-${num * times}`);
    // The stop's own items come first, then the item on the place. A multiplier place shows the
    // stop's prizes with the bonus in front. If none of these is there, the prize is taken without
    // a dialog.
    if (stop.items?.length) openShared('CommonAwardDialog', stop.items);
    else if (typeof here === 'object') openShared('CommonAwardDialog', entries([here], stop.bonus));
    else if (prizes.length) openShared('TianMingAwardDialog', [String(stop.bonus), ...entries(prizes, stop.bonus)]);
  }
}

/**
 * An angle given by the wheel wins, even 0. Otherwise places are spread evenly: index 2 of 8 lies
 * at 90 degrees.
 */
const angleOf = (count: number, i: number, angles?: readonly number[]): number => angles?.[i] ?? (FULL * i) / count;
