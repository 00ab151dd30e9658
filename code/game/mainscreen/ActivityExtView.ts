import { Events, type PointerEvent } from '#engine/Events';
import { frames } from '#engine/frames';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { CommonButton } from '#game/ui/button/CommonButton';
import { TipsBase } from '#game/ui/TipsBase';
import { ViewBase } from '#game/ui/ViewBase';
import { isSameList } from '#game/utils/isSameList';
import { IconField } from './functionTable';
import { isIconSeen } from './IconHostBase';
import type { NotifyData } from './NotifyData';
import { arrangeSoon } from './screenPlan';
import { barsHeight } from './screenSpace';

const COLUMNS = 4;
const PITCH = 85;
const EDGE = 8;
/** It rather covers its own icon than be wider. */
const LEAST_ROWS = 2;
/** The large icons, which bear their names, in this smaller grid. */
const ICON_SCALE = 0.8;
const GAP = 10;
/** The line of text that icons may have below them. */
const TEXT = 25;
/** So far the last row's names hang out of it; the ground lies below them too. */
const NAMES = 18;
/** For thumbs. */
const PHONE_SCALE = 1.25;

/** A collection's button: it knows the collection's record. */
interface CollectionButton extends Sprite {
  readonly notify: NotifyData;
}

/** The panel below a collection's icon, with its functions. One at a time. */
export class ActivityExtView extends ViewBase {
  private static last: ActivityExtView | null = null;
  private button: CollectionButton | null = null;
  private members: readonly NotifyData[] = [];

  /** A collection's button was pressed: opens its panel. As long as there is one, also one that the same press hid, only that goes. */
  static showExtButton(button: CollectionButton, isShow: boolean): void {
    const { last } = ActivityExtView;
    ActivityExtView.last = last ? null : new ActivityExtView();
    if (last) last.destroy();
    else if (isShow) ActivityExtView.last!.show(button);
  }

  /** Whether one is to be seen. */
  static get isOpen(): boolean { return ActivityExtView.last?.onStage === true; }

  /** The next press opens a panel, whatever was open before. */
  static forget(): void {
    ActivityExtView.last?.destroy();
    ActivityExtView.last = null;
  }

  /** Something else has come. */
  static stayOnTop(): void {
    if (ActivityExtView.last?.onStage) ActivityExtView.last.rise();
  }

  constructor() {
    super();
    this.name = 'ActivityExtView';
    const ground = this.addChild(new Image());
    ground.skin = 'commonuncompress/activity-ext-panel-content.png';
    ground.sizeGrid = '4,4,4,4';
    ground.name = 'ground';
  }

  protected override onEnable(): void {
    super.onEnable();
    this.hear(stage, Events.mouseDown, this.closeOutside);
    this.listen(ModuleEvent.DUSTRIBUTE_ICONPOS, this.follow);
    // Who speaks waits meanwhile.
    arrangeSoon();
    this.whileShown(() => frames.callLater(Logics.mainScreenLogic, Logics.mainScreenLogic.makeRoom));
  }

  private show(button: CollectionButton): void {
    this.button = button;
    this.layOut(button, membersOf(button));
    for (const node of this.above) {
      const { parent } = node;
      const place = parent!.getChildIndex(node);
      this.whileShown(() => parent!.setChildIndex(node, place));
    }
    this.rise();
  }

  /** Its button and the layers in which that stands. */
  private get above(): Sprite[] {
    const nodes: Sprite[] = [];
    for (let node: Sprite | null = this.button; node?.parent && node !== Game.uiSprite; node = node.parent) nodes.push(node);
    return nodes;
  }

  /** Icons that came later, those of other rows, hints above the bar and a map's panel would cover it. */
  private rise(): void {
    for (const node of this.above) node.parent!.setChildIndex(node, node.parent!.numChildren - 1);
  }

  /** Functions begin and end while it is open, and at the login they come one after the other. */
  private follow(): void {
    const { button } = this;
    const members = button && membersOf(button);
    if (!members || isSameList(members, this.members)) return;
    if (members.length) this.layOut(button, members);
    else ActivityExtView.forget();
  }

  private layOut(button: CollectionButton, members: readonly NotifyData[]): void {
    const { type } = button.notify;
    this.members = members;
    for (const icon of this.children.filter((child) => child instanceof CommonButton)) icon.destroy();
    const rowPitch = PITCH + (members.some(({ bottomtext }) => bottomtext) ? TEXT : 0);
    const scale = Common.GLOBAL_UI_SCALE;
    const isBelow = type === IconField.activities;
    // What opens downwards ends above the bars.
    const [from, to] = [button.globalToLocal({ x: 0, y: 0 }), button.globalToLocal({ x: stage.width, y: stage.height - (isBelow ? barsHeight() * scale : 0) })];
    const gap = (isBelow ? 60 : 95) / scale;
    const own = stage.onMobile ? PHONE_SCALE : 1;
    // In a season of festivals there are more than four columns of that height hold.
    const room = isBelow ? to.y - button.height / 2 - gap : button.height / 2 - gap - from.y;
    const most = Math.max(LEAST_ROWS, Math.floor((room / own - NAMES + GAP) / (rowPitch + GAP)));
    const perRow = Math.max(COLUMNS, Math.ceil(members.length / most));
    const [edge, wide, high] = [EDGE / 2, PITCH + EDGE, rowPitch + EDGE].map((length) => length / ICON_SCALE);
    members.forEach((member, i) => {
      member.position = { x: (PITCH + EDGE) * (i % perRow) + EDGE, y: (rowPitch + EDGE) * Math.floor(i / perRow) + EDGE };
      const icon = this.addChild(new CommonButton(member));
      icon.scale = ICON_SCALE;
      // Between two of them a thumb would send the role off to where the panel lies.
      if (stage.onMobile) icon.hitArea ??= { x: -edge, y: -edge, width: wide, height: high };
    });
    const columns = Math.min(members.length, perRow);
    const rows = Math.ceil(members.length / perRow);
    this.size(PITCH * columns + GAP * (columns - 1), rowPitch * rows + GAP * (rows - 1));
    (this.getChildByName('ground') as Image).size(this.width, this.height + NAMES);
    this.scale = Math.min(own, (to.x - from.x) / this.width);
    const [width, height] = [this.width * this.scale, this.height * this.scale];
    button.addChild(this);
    // Below the activities at the top, above all others.
    const away = isBelow ? gap + height / 2 : -gap - height / 2;
    const x = within(from.x, button.width / 2, to.x, width) - button.width / 2;
    const y = within(from.y, button.height / 2 + away, to.y, height) - button.height / 2;
    Common.layoutMgr.register(this, { x, y }, 'rel', 'c', 'c', button);
  }

  private closeOutside({ target }: PointerEvent): void {
    if (this.contains(target) && !isOnTip(target)) return;
    this.removeSelf();
    // This press may be the one on its icon, which only closes; the next one opens.
    stage.once(Events.mouseDown, this, this.endHidden);
  }

  private endHidden(): void {
    if (ActivityExtView.last === this) ActivityExtView.forget();
  }
}

/** What a collection holds now, in its order. */
function membersOf({ notify: { funID, type } }: CollectionButton): NotifyData[] {
  return [...(Logics.mainScreenLogic.getOwnerList(funID, type) ?? [])].filter(isIconSeen).sort((a, b) => a.ownerrank - b.ownerrank);
}

/** The middle nearest to the wanted one at which something so large stays between two edges. */
function within(from: number, middle: number, to: number, size: number): number {
  return Math.max(from + size / 2, Math.min(middle, to - size / 2));
}

function isOnTip(node: Sprite | null): boolean {
  for (let at = node; at; at = at.parent) if (at instanceof TipsBase) return true;
  return false;
}
