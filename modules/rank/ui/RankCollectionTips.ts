/*
 * Draws a tip that tells how much of a collection is owned, as a grid of names for each group
 * under a heading with its count. The content is a function, called anew at each fill, which first
 * destroys the groups of the fill before. Every new group sizes itself while it is built, so the
 * tip can then add up heights, choose one or two columns and fit its background round them.
 */
import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { nameOf } from '#game/looks/ui/LookRender';
import { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { RankCollectionGroupUI } from '#layouts/rank/RankCollectionGroupUI';
import { RankCollectionTipsUI } from '#layouts/rank/RankCollectionTipsUI';
import type { CollectionTip, Member } from '../collections';

/** The room of a member, of a heading, and of a group for three in a line. */
const [WIDTH, HEIGHT, HEAD, GROUP] = [110, 20, 36, 340];
/** Round the groups. */
const [EDGE, TOP] = [10, 44];
/** What else stands above and below them. */
const ROUND = 37;

/**
 * Two owned of five gives 2/5, with only the 2 coloured.
 */
const count = (members: readonly Member[]): string => `<font color='#6bff1b'>${members.filter(({ isOwned }) => isOwned).length}</font>/${members.length}`;

/**
 * Has its final size once constructed, as the tip reads `height` right after. Seven members in
 * three columns take three rows: 3 * 20 + 36 = 96 high and 3 * 110 + 10 = 340 wide, which is
 * GROUP.
 */
class RankCollectionGroup extends RankCollectionGroupUI {
  constructor({ colour, members, name }: CollectionTip['groups'][number], columns: number) {
    super();
    this.__name.innerHTML = `${colour ? Logics.itemLogic.colorString(name, colour) : name} ${count(members)}`;
    members.forEach(({ name: called, colour: type, isOwned }, i) => {
      const text = this.addChild(new HTMLDivCustom());
      text.size(WIDTH - 4, HEIGHT);
      assign(text, { fontSize: 14, overflow: 'shrink' });
      text.innerHTML = nameOf({ name: called, type }, isOwned);
      // Rows fill from left to right: the fifth member, i = 4, of three columns stands at x = 6 +
      // 110 and y = 30 + 20.
      text.pos(6 + WIDTH * (i % columns), HEAD - 6 + HEIGHT * Math.floor(i / columns));
    });
    this.size(columns * WIDTH + EDGE, HEIGHT * Math.ceil(members.length / columns) + HEAD);
    this.__line.pos(0, this.height - 2);
    this.__line.width = this.width;
  }
}

/** How much of a collection another player has, in total and by groups: which ones, too. */
export class RankCollectionTips extends RankCollectionTipsUI {
  private groups: RankCollectionGroup[] = [];

  protected override onEnable(): void {
    super.onEnable();
    this.mouseEnabled = false;
  }

  protected override fill(): void {
    for (const group of this.groups) group.destroy();
    this.groups = [];
    // Records are for the tips of items.
    if (typeof this._content !== 'function') return this.close();
    const { columns, folds, groups, name } = (this._content as () => CollectionTip)();
    this.__name.innerHTML = `${name}: ${count(groups.flatMap(({ members }) => members))}`;
    this.groups = groups.map((group) => this.addChild(new RankCollectionGroup(group, columns)));
    const whole = this.groups.reduce((sum, { height }) => sum + height, 0);
    // Two columns need both the leave of the content and enough height: in a view 640 high, groups
    // of 283 or more together fold.
    const sides = folds && whole + ROUND >= Game.viewHeight / 2 ? 2 : 1;
    // The next free y of each column. Groups take the columns in turn, so with two of them the
    // third group goes below the first.
    const ends = Array<number>(sides).fill(TOP);
    this.groups.forEach((group, i) => {
      group.pos(EDGE + GROUP * (i % sides), ends[i % sides]);
      ends[i % sides] += group.height;
      // The last group of each column has no line below it: of five groups in two columns the
      // first three keep theirs.
      group.__line.visible = i < this.groups.length - sides;
    });
    // Three members in a line make 20 + 330 = 350 in one column; two columns make 20 + 680 = 700.
    const width = 2 * EDGE + (sides > 1 ? 2 * GROUP : columns * WIDTH);
    this.size(width, Math.max(...ends) + EDGE);
    this.__bg.size(width, this.height);
    this.__name.width = width - 24;
    this.syncPosition();
  }
}
