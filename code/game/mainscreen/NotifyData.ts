import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import type { FunctionRow } from './functionTable';
import { NotifyBubbleType } from './NotifyBubbleType';

interface Shown {
  /** The function that is opened and whose icon is drawn; another one when that stands in its place. */
  replacefunID: number;
  isShow: boolean;
  isOpen: boolean;
  /** The icon gathers several functions. */
  iscollection: boolean;
  /** The collection that the function belongs to. */
  owner: number;
  /** Order inside the collection. */
  ownerrank: number;
  bubble: number;
  /** What its dot tells of only could be bought: that is said here alone, not by the icon behind which it stands. */
  isOffer: boolean;
  position: { x: number; y: number };
  row: number;
  col: number;
  tips: string;
  bottomtext: string;
  bottomtextcolor: string;
  bottomtextsize: number;
  bottomArtText: string;
  isShowTips: boolean;
  isSmallTexture: boolean;
  skin: string;
  distribute: FunctionRow | null;
  tag: string | null;
  /** 2 plays the named animation, above that none; 0 and 1 leave it as it is. */
  effectType: number;
  movieAnimationPrefix: string;
  iscross: boolean;
  type: number;
}

const fresh: Readonly<Shown> = {
  replacefunID: 0,
  isShow: false,
  isOpen: false,
  iscollection: false,
  owner: 0,
  ownerrank: 0,
  bubble: NotifyBubbleType.None,
  isOffer: false,
  position: { x: 0, y: 0 },
  row: 0,
  col: 0,
  tips: '', bottomtext: '', bottomtextcolor: '#01FF00', bottomtextsize: 14, bottomArtText: '', isShowTips: false, isSmallTexture: false, skin: '',
  distribute: null, tag: null, effectType: 0, movieAnimationPrefix: '', iscross: false, type: 0,
};

const Observed = EventDispatcher as new () => EventDispatcher & Shown;

/** The icon of a function on the main screen. Raises "change" when a member changes, and "visible" when it comes or goes. */
export class NotifyData extends Observed {
  static readonly VISIBLE = 'visible';

  constructor(readonly funID: number) {
    super();
    shownOf.set(this, { ...fresh, replacefunID: funID, skin: iconPath(`icon-${funID}`) });
  }

  /** Another icon than the function's own, by its name. */
  get skinName(): string { return this.skin.slice(this.skin.lastIndexOf('/') + 1, -4); }
  set skinName(name: string) { this.skin = iconPath(name); }

  /** A tag in digits, for activities that have one. */
  getCustomTag(): string {
    return '';
  }
}

const iconPath = (name: string): string => `activityicon/${name}.png`;

const shownOf = new WeakMap<NotifyData, Shown>();

for (const name of Object.keys(fresh) as (keyof Shown)[]) {
  Object.defineProperty(NotifyData.prototype, name, {
    get(this: NotifyData) { return shownOf.get(this)![name]; },
    set(this: NotifyData, value: never) {
      const shown = shownOf.get(this)!;
      if (shown[name] === value) return;
      shown[name] = value;
      if (name === 'isShow') this.event(NotifyData.VISIBLE, value);
      this.event(Events.change);
    },
  });
}
