import { Events } from '#engine/Events';
import type { Point } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { storage } from '#engine/storage';
import { mapTrace, traceChanged } from '#game/dungeon/mapPanels';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { IconRowsBase, PITCH_X, PITCH_Y } from './IconRowsBase';
import type { NotifyData } from './NotifyData';
import { iconScale, isTall, lowestTracker, takenSpace } from './screenSpace';

const EDGE = 8;
/** Icons in a row at most: wide screens keep them together. */
const MOST = 7;
/** More than two rows nobody reads, and a newcomer learns one. */
const ROWS = 2;
const NEWCOMER_LEVEL = 50;
/** A name, or the time below it, may touch so much of what stands below. */
const TOUCH = 22;
const PHONE_ROWS = 4;
/** On low screens the panel of a map needs what is below the first row. */
const isCrowded = (): boolean => mapTrace.isShown && !isTall();
/** Some have the time they still last below their names. */
const TIME = 10;
/** A phone's rows stand closer: the third ends above the skills. */
const rowsOf = () => (stage.onMobile ? { top: 0, pitch: 106 } : { top: EDGE, pitch: (PITCH_Y + TIME) * iconScale() });

/** What is kept from one visit to the next. */
interface Kept {
  scale: number;
  homes: [fun: number, home: string][];
}

/** Rows at the upper edge, from the right. Where something else stands already they have a gap. */
export abstract class TopIconRows extends IconRowsBase {
  /** Where the icons stand, by function. */
  private homes = new Map<number, string>();
  /** They have begun to come: from then on it is kept where they stand. */
  private isKept = false;

  /** `others` choose their places first. */
  constructor(field: number, private readonly others?: TopIconRows) {
    super({ field, anchor: 'rt', x: 0, y: 0, columns: MOST });
    others?.on(Events.change, this, this.updateCommonButton);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(traceChanged, this.updateCommonButton);
    // On another screen they begin in their order again.
    this.listen(ModuleEvent.gameResizeChange, () => this.homes.clear());
  }

  protected override get pitch(): number { return rowsOf().pitch; }

  /** A phone's thumbs and the player's tasks need what is below. */
  protected override get rows(): number {
    const { top, pitch } = rowsOf();
    // Those that come last always have some place.
    const most = Game.player.level < NEWCOMER_LEVEL || isCrowded() ? 1 : ROWS;
    return (stage.onMobile ? PHONE_ROWS : Math.max(1, Math.min(most, Math.floor((lowestTracker() - top) / pitch)))) + (this.others ? 1 : 0);
  }

  protected override arrange(shown: readonly NotifyData[], places: readonly Point[]): void {
    const { areIconsComing } = Logics.distributeLogic;
    if (areIconsComing) {
      this.isKept = true;
      this.homes = this.recall();
      this.more.forget(this.homes);
    }
    const placed = this.withMore(shown, places.length);
    const { record } = this.more;
    // At the top its panel has room.
    const isMore = placed.at(-1) === record && places.length > 0;
    const [icons, homes] = this.atHome(isMore ? placed.slice(0, -1) : placed, isMore ? places.slice(1) : places);
    super.arrange(isMore ? [record, ...icons] : icons, isMore ? [places[0], ...homes] : homes);
    if (this.isKept && !areIconsComing) storage.setJson(this.key, { scale: iconScale(), homes: [...this.homes] } satisfies Kept);
  }

  /** Where he found them the last time. Where they are of another size all places are others. */
  private recall(): Map<number, string> {
    const { scale, homes } = (storage.getJson(this.key) ?? {}) as Partial<Kept>;
    return new Map(scale === iconScale() ? homes : []);
  }

  /** Where the player finds them the next time. */
  private get key(): string { return `icons.${Game.player.id}.${this.plan.field}`; }

  /** Whoever comes or goes, the others stay where the player has learned to find them. */
  private atHome(icons: readonly NotifyData[], places: readonly Point[]): [NotifyData[], Point[]] {
    const { homes } = this;
    const free = new Map(places.map((place) => [`${Math.round(place.x)} ${Math.round(place.y)}`, place]));
    const found = new Map<NotifyData, Point>();
    const settle = (icon: NotifyData, home: string | undefined): void => {
      const place = home === undefined ? undefined : free.get(home);
      if (!place) return;
      found.set(icon, place);
      free.delete(home!);
    };
    for (const icon of icons) settle(icon, homes.get(icon.funID));
    for (const icon of icons) {
      if (found.has(icon)) continue;
      const [home] = free.keys();
      // Who has to leave his place for a while, as on a boss's map, returns to it, unless somebody new has moved in.
      if (!homes.has(icon.funID)) {
        for (const [absent, place] of homes) if (place === home) homes.delete(absent);
        homes.set(icon.funID, home);
      }
      settle(icon, home);
    }
    return [[...found.keys()], [...found.values()]];
  }

  protected override cells(row: number, left: number): Point[] {
    // On phones the second has a single place, for those that choose last.
    if (stage.onMobile && row === 1 && !this.others) return [];
    const scale = iconScale();
    const { top, pitch } = rowsOf();
    const width = PITCH_X * scale;
    const y = top + row * pitch;
    const taken = [...takenSpace(), ...(this.others?.areas ?? [])].filter((part) => part.y < y + pitch - TOUCH && part.y + part.height > y);
    const free: Point[] = [];
    for (let right = Game.scaleWidth - EDGE; right >= width && free.length < Math.min(MOST, left);) {
      const x = right - width;
      const part = taken.find((one) => one.x < right && one.x + one.width > x);
      if (!part) free.unshift({ x: (x - Game.scaleWidth) / scale, y: y / scale });
      // A phone has no room to keep columns.
      right = part && stage.onMobile ? part.x : x;
    }
    return free;
  }
}
