import { assign } from '#engine/assign';
import { stage } from '#engine/Stage';
import { type BossRow, monstertype } from '#game/actors/actorTables';
import { bossType } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { arrangeSoon, standAs } from '#game/mainscreen/screenPlan';
import { mapTable } from '#game/map/mapTables';
import { sway } from '#game/ui/sway';
import { suitThumb, THUMB } from '#game/ui/thumbRow';
import { BossTraceRenderUI } from '#layouts/fightboss/BossTraceRenderUI';
import { BossTraceViewUI } from '#layouts/fightboss/BossTraceViewUI';
import { type BaseFightBossLogic, BossEName } from '../BaseFightBossLogic';
import { BossTips } from './BossTips';
import { AWAY, UNWANTED } from './fate';
import { showAside } from './showAside';

/** Up to this level an arrow leads on to the hall where nobody is left to fight and nothing to pick up. */
const KNOWS_THE_WAY = 800;
const SWAY = -10;
/** On phones: below the panel's title, a line of text, between its parts, and at its foot. */
const [HEAD, LINE, GAP, PHONE_FOOT] = [46, 28, 6, 8];
/** Where what stands below the title ends at the right. */
const END = 264;
/** So many bosses are in view at once, each so high with its gap. */
const [IN_VIEW, ROW] = [3, 42];

/** Beside the names; longer words are written smaller. */
const WAY = { label: 'Đi', end: 254, least: 60, ends: 28, size: 15, small: 13 };
/** Where the time begins that is left until a boss is back, and words in its place. */
const [TIME, WORDS] = [188, 130];
/** Where names begin: without and behind the swords of who attacks first. */
const [NAME, BEHIND_SWORDS] = [8, 28];
const BOUNTY = 34;

interface Line {
  row: BossRow;
  family: BaseFightBossLogic;
}

/** The panel on the maps of a boss family. */
export class BossTraceView extends BossTraceViewUI {
  family: BaseFightBossLogic | undefined;
  private readonly bosses = this.__list.of(BossTraceRender);
  private cut = 0;

  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'trace', { area: () => ({ x: 0, y: 0, width: this.width, height: this.__note.visible ? this.__note.y + this.__note.height : this.height }) });
    this.placeMarks();
    this.whileShown(() => this.bosses.release());
    this.whileShown(sway(this.__btnHall, 'x', SWAY));
    this.onClick(this.__btnAdd, () => this.family?.form.tries?.more?.press());
    this.onClick(this.__btnAside, () => this.family?.form.aside?.press());
    this.onClick(this.__btnHall, () => this.family?.open());
    this.onClick(this.__btnSeek, () => Logics.teamLogic.seekHelp());
    this.listen(BossEName.changed, this.fill);
    this.fill();
    this.every(1000, this.tick);
  }

  private fill(): void {
    const { family } = this;
    if (!family) return;
    const { mapId } = Logics.mapLogic;
    const rows = family.tracedOn(mapId);
    // Those of a land that has closed at midnight still stand here, and on the way out those of the map that the player leaves.
    if (rows.length) this.bosses.array = rows.map((row) => ({ row, family }));
    if (rows.length || !this.bosses.array.length) this.__labName.text = mapTable.row(mapId)?.name ?? '';
    this.tick();
  }

  private tick(): void {
    const { family } = this;
    if (!family) return;
    this.__labLeft.text = family.line;
    showAside(this, family);
    this.placeAside();
    const note = family.form.panel?.note?.() ?? '';
    this.__labNote.text = note;
    if (this.__note.visible !== (note !== '')) arrangeSoon();
    this.__note.visible = note !== '';
    this.fitPhone();
    this.fitRows();
    this.__btnHall.visible = Game.player.level < KNOWS_THE_WAY && !Logics.dropitemlogic.isAllMapItemPick() && !this.hasFoe();
    this.bosses.refresh();
  }

  /** The line of tries reaches to the first of the buttons at its right. */
  private placeAside(): void {
    const { __btnAdd, __btnAside, __labLeft } = this;
    __btnAside.x = (__btnAdd.visible ? __btnAdd.x - GAP : END) - __btnAside.width;
    __labLeft.width = ([__btnAside, __btnAdd].find(({ visible }) => visible)?.x ?? END) - GAP - __labLeft.x;
  }

  /** Where fewer live the panel ends higher. */
  private fitRows(): void {
    const cut = ROW * (IN_VIEW - Math.min(IN_VIEW, Math.max(1, this.bosses.array.length)));
    if (stage.onMobile || cut === this.cut) return;
    const { __btnSeek, __ground, __list, __note } = this;
    const by = this.cut - cut;
    this.cut = cut;
    for (const part of [__list, __ground]) part.height += by;
    for (const part of [__btnSeek, __note]) part.y += by;
    this.height += by;
    this.placeMarks();
    arrangeSoon();
  }

  /** For thumbs the panel has higher rows, and so fewer: what stands above them, and the note below, each take the place of one. */
  private fitPhone(): void {
    if (!stage.onMobile) return;
    const { __btnAdd, __btnAside, __btnSeek, __ground, __labLeft, __list, __note } = this;
    const isPressed = __btnAdd.visible || __btnAside.visible;
    const head = isPressed ? THUMB : LINE;
    for (const button of [__btnAdd, __btnAside]) assign(button, { y: HEAD, height: THUMB });
    __labLeft.y = HEAD + (head - __labLeft.height) / 2;
    __list.y = HEAD + head + GAP;
    __list.height = (3 - Number(isPressed) - Number(__note.visible)) * (THUMB + GAP) - GAP;
    __btnSeek.height = THUMB;
    __btnSeek.y = __list.y + __list.height + PHONE_FOOT;
    this.height = __ground.height = __btnSeek.y + THUMB + PHONE_FOOT;
    __note.y = this.height + GAP;
    this.placeMarks();
  }

  /** Names and buttons reach to both ends of the list: what leads on stands left and right of the call for help. */
  private placeMarks(): void {
    const y = this.__btnSeek.y + this.__btnSeek.height / 2 - this.__list.y;
    this.bosses.marksAt = [{ x: 28, y }, { x: 232, y }];
  }

  /** Somebody on this map lives whom the player may beat. */
  private hasFoe(): boolean {
    return this.bosses.array.some(({ row, family }) => family.isAlive(row) && Logics.fightBossLogic.reach(family.powerOf(row)) < 2);
  }
}

export class BossTraceRender extends BossTraceRenderUI<Line> {
  constructor() {
    super();
    suitThumb(this);
  }

  protected override onEnable(): void {
    super.onEnable();
    Common.tipsManager.register(this.__labName, BossTips, () => this.dataSource.row);
    this.whileShown(() => Common.tipsManager.unregister(this.__labName));
    this.onClick(this.__btn, () => this.dataSource.family.goTo(this.dataSource.row));
    this.onClick(this.__labTime, () => { if (this.isAwaited || this.isSpared) this.dataSource.family.goTo(this.dataSource.row); });
  }

  override draw(): void {
    super.draw();
    const { row, family } = this.dataSource;
    const { mark, way = WAY.label } = family.form.panel ?? {};
    const isAlive = family.isAlive(row);
    const marked = mark?.(row);
    this.__labName.text = `${monstertype.row(bossType(row.id))?.name ?? ''}${marked ? ` ${marked}` : ''}`;
    this.__labName.color = family.colorOf(row);
    this.__imgSword.visible = Logics.fightBossLogic.strikesFirst(bossType(row.id));
    this.__imgBounty.visible = Logics.commonLogic.isShowBountyTaskTag(bossType(row.id));
    this.__btn.visible = isAlive && !this.isSpared;
    assign(this.__labTime, {
      text: this.isSpared ? (family.form.needs?.(row) ?? '') : isAlive ? '' : family.awayFor(row),
      color: this.isSpared ? UNWANTED : AWAY,
      underline: this.isAwaited,
    });
    this.arrange(way);
  }

  /** The name has the room that the way to the boss, or the time until it is back, leaves. */
  private arrange(label: string): void {
    const width = Math.max(WAY.least, Math.ceil(WAY.ends + 6.5 * label.length));
    assign(this.__btn, { label, width, x: WAY.end - width, labelSize: label === WAY.label ? WAY.size : WAY.small });
    const end = this.__btn.visible ? this.__btn.x : this.isSpared ? WORDS : TIME;
    assign(this.__labTime, { x: end, width: WAY.end - end });
    this.__imgBounty.x = end - BOUNTY;
    this.__labName.x = this.__imgSword.visible ? BEHIND_SWORDS : NAME;
    this.__labName.width = (this.__imgBounty.visible ? this.__imgBounty.x : end - 2) - this.__labName.x;
  }

  /** The boss leaves the player nothing: that stands there in place of the way. */
  private get isSpared(): boolean { return this.dataSource.family.leavesNothing(this.dataSource.row); }

  private get isAwaited(): boolean { return this.dataSource.family.isAwaited(this.dataSource.row); }
}
