import type { HallEvent } from '#game/activity/ActHallLogic';
import { ActHallConst, ActHallStringTable as T } from '#game/activity/actHallTexts';
import { twoDigits } from '#game/utils/twoDigits';
import { StringUtils } from '#game/utils/StringUtils';
import { ActHallIconViewUI } from '#layouts/acthall/ActHallIconViewUI';
import { placeOf } from './eventPlaces';

const HOUR = 60;
const DAY = 1440;

export const hallIcon = ({ config }: HallEvent): string => `res/gui/acthallicon/${ActHallConst.iconPrefix}${config.uisuffix}.png`;

/** Whether it does not come again today. */
export const isOver = ({ isOpen, openOverTime }: Pick<HallEvent, 'isOpen' | 'openOverTime'>): boolean => !isOpen && openOverTime <= 0;

/** An event of the day: grey until it opens, with the time until then or until it ends. */
export class ActHallIconView extends ActHallIconViewUI<HallEvent> {
  private updates = -1;

  protected override onEnable(): void {
    super.onEnable();
    this.updates = -1;
    this.every(1000, this.update);
  }

  override draw(): void {
    super.draw();
    this.__scene.skin = placeOf(this.dataSource);
    this.__icon.skin = hallIcon(this.dataSource);
    this.__name.text = this.dataSource.config.name;
    this.updates = -1;
    this.update();
  }

  /** What opens much later is told again only now and then. */
  update(): void {
    const event = this.dataSource as HallEvent | undefined;
    if (!event) return;
    this.updates += 1;
    const isSoon = event.openOverTime <= HOUR * ActHallConst.ICON_FRESH_OUT;
    // What is still to come today keeps some colour, and all words can be read.
    this.__scene.gray = !event.isOpen;
    this.__icon.gray = isOver(event);
    if (!event.isOpen && !isSoon && this.updates % ActHallConst.ICON_FRESH_OUT_ONCE !== 0) return;
    if (event.isOpen || isSoon) this.updates = -1;
    this.__time.text = timeText(event);
  }
}

/** Minutes that have begun count whole. */
export function timeText({ isOpen, openOverTime, endOverTime }: Pick<HallEvent, 'isOpen' | 'openOverTime' | 'endOverTime'>): string {
  if (isOver({ isOpen, openOverTime })) return T.overToday;
  const minutes = Math.ceil((isOpen ? endOverTime : openOverTime) / 60);
  const clock = (within: number): [string, string] => [twoDigits(Math.floor(within / HOUR)), twoDigits(within % HOUR)];
  return isOpen
    ? StringUtils.format(T.endsIn, ...clock(minutes))
    : StringUtils.format(minutes < DAY ? T.opensInHours : T.opensInDays, twoDigits(Math.floor(minutes / DAY)), ...clock(minutes % DAY));
}
