/*
 * Draws a skill from its record: icon, lock, optional marks and a short light effect. `draw` finds
 * the skill's row and asks the base class for the icon, which comes back through
 * `updateIconTxture`, at once or later. Marks are made when first needed and then kept, while the
 * light is destroyed on disabling. The tip is registered from several places, because record and
 * stage may come in either order.
 */
import { assign } from '#engine/assign';
import { REG } from '#engine/ClassRegistry';
import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import type { Picture } from '#engine/Picture';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import type { SkillRow } from '#game/fight/skills';
import { SkillUtils } from '#game/fight/SkillUtils';
import { HOVER_ONLY, type TipClass } from '#game/managers/TipsManager';
import { RenderBase } from './RenderBase';
import type { RenderData } from './RenderData';

/** What a screen tells of a skill in its record's `data`; its tip reads further fields (`SkillTipsData`). */
export interface SkillCellData {
  /**
   * Wins over the record's `id` when both are given.
   */
  skill?: SkillRow;
  /** Mostly `SkillTips`. */
  tips?: TipClass;
  /** The tip opens under the pointer only. */
  notClick?: boolean;
  /** "level/top", or "" for none. */
  levInfo?: string;
  isLock?: boolean;
  isShowWarning?: boolean;
  isShowFrame?: boolean;
  isShowTag?: boolean;
  /** Lights the cell up once, in a scene over its window. */
  playEffect?: boolean;
  scene3D?: UIScene3D | null;
}

const FEW = 10;
/** How skills light up when they are raised, by their kind. */
const lights: Readonly<Record<number, string | undefined>> = { 1: 'u_jineng_shengji_4', 3: 'u_jineng_shengji_6' };
/**
 * Used for a kind that has no entry above, such as 2, and when no row is found.
 */
const USUAL_LIGHT = 'u_jineng_shengji_yuan';
const LIGHT_SIZE = 0.6;

/** The cell that shows a skill. */
export class SkillIconRender extends RenderBase {
  override _type = 'skill';
  private readonly frame = this.addChild(new Image());
  readonly __icon = this.addChild(new Image());
  readonly __lock = this.addChild(new Image());
  /** Made by the first record that needs them. */
  private marks: { frame: Image; tag: Image; names: Image; dot: Image; level: Label } | undefined;
  private light: Effect | undefined;

  constructor() {
    super();
    this.size(64, 64);
    this.mouseEnabled = true;
    this.frame.skin = 'common/img_ggdk_skill.png';
    this.__lock.skin = 'common/img_ggqp_suo_s.png';
    this.__lock.size(32, 32).visible = false;
  }

  /**
   * Has to be repeated beside the setter: a class that overrides only one accessor of a pair hides
   * the inherited other one.
   */
  override get dataSource(): RenderData { return super.dataSource; }
  override set dataSource(record: RenderData | undefined) {
    super.dataSource = record;
    this.registerTip();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.registerTip();
  }

  protected override onDisable(): void {
    if (this.data.tips) Common.tipsManager.unregister(this);
    this.light?.destroy();
    this.light = undefined;
    super.onDisable();
  }

  private get data(): SkillCellData {
    return (this.dataSource?.data ?? {}) as SkillCellData;
  }

  private registerTip(): void {
    const { tips, notClick } = this.data;
    // Does nothing off the stage; `onEnable` makes up for a record that was set before the cell
    // was shown.
    if (tips && this.onStage) Common.tipsManager.register(this, tips, 'dataSource', notClick ? HOVER_ONLY : undefined);
  }

  override draw(): void {
    super.draw();
    const { width, height, data } = this;
    this.frame.size(width, height);
    // Cleared before `setIconSkin`, which may fill it at once. If the picture is still loading,
    // the cell stays blank instead of showing the previous skill.
    this.__icon.skin = '';
    this.__lock.visible = Boolean(data.isLock);
    // A golden lock is lost on a golden dragon.
    this.__icon.alpha = data.isLock ? 0.4 : 1;
    this.__lock.pos((width - this.__lock.width) / 2, (height - this.__lock.height) / 2);
    // An undefined flag leaves the present grayness alone; false removes it.
    if (this.dataSource?.isDisable !== undefined) this.gray = this.dataSource.isDisable;
    const { row } = this;
    // Once the marks exist they are redrawn for every record, even one that needs none, or those
    // of the previous skill would stay visible.
    if (this.marks || data.levInfo || data.isShowWarning || data.isShowFrame || data.isShowTag || row?.tagnames) this.drawMarks(data, row);
    this.setIconSkin(row?.rid ?? 0);
    this.registerTip();
    if (data.playEffect) {
      // Cleared in the giver's own data, so that drawing the same record again does not repeat the
      // light.
      data.playEffect = false;
      this.lightUp(data.scene3D);
    }
  }

  private drawMarks({ levInfo = '', isShowWarning = false, isShowFrame = false, isShowTag }: SkillCellData, row: SkillRow | undefined): void {
    const { width, height } = this;
    const { frame, tag, names, dot, level } = (this.marks ??= this.makeMarks());
    frame.visible = isShowFrame;
    frame.pos(-6, -6).size(width + 12, height + 12);
    tag.skin = isShowTag && row?.tag ? `skill/img_jn_lx${row.tag}.png` : '';
    names.skin = row?.tagnames ? `common/${row.tagnames}.png` : '';
    dot.visible = isShowWarning;
    dot.pos(width - 18, -4);
    const [now, top] = levInfo.split('/');
    // "3/5" is shown whole, since its top lies between 2 and 9. "12/100" shows only 12 followed by
    // the level word, and so does a text without a top.
    const isAim = Number(top) > 1 && Number(top) < FEW;
    level.text = !levInfo || isAim ? levInfo : `${now} ${StringTable.FORGE_SELECT_LEVEL}`;
    level.pos(0, height - 20).width = width;
  }

  private makeMarks(): NonNullable<SkillIconRender['marks']> {
    // The marks ignore the pointer, so it reaches the cell beneath them. They are added in the
    // order of drawing, with the level last and thus on top.
    const picture = (skin = ''): Image => assign(this.addChild(new Image()), { skin, mouseEnabled: false });
    const marks = {
      frame: picture('common/img_ggqp_xzk.png'),
      tag: picture(),
      names: picture(),
      dot: picture('commonuncompress/img_ggqp_hd.png'),
      level: this.addChild(new Label()),
    };
    assign(marks.level, { fontSize: 15, weight: 600, align: 'center', stroke: 2, color: '#ffffff', mouseEnabled: false });
    return marks;
  }

  /** At once, whatever its record says next: a page draws all its skills again when one was learned. */
  lightUp(scene3D: SkillCellData['scene3D']): void {
    if (!scene3D || !this.isPopup) return;
    const at = scene3D.pointFrom(this, { x: this.width / 2, y: this.height / 2 });
    // An effect still held from an earlier raise is reloaded instead of adding a second one.
    const light = (this.light ??= new Effect());
    light.reload(lights[this.row?.skilltype ?? 0] ?? USUAL_LIGHT);
    light.scale = LIGHT_SIZE;
    scene3D.addChild3D(light.mesh, at.x, at.y);
  }

  /** The record's skill: given itself, by its id, or by its type. */
  private get row(): SkillRow | undefined {
    const { id = 0 } = this.dataSource ?? {};
    // The number is tried as a skill id first and as a type only if that finds nothing; 0 means no
    // skill.
    return this.data.skill ?? (id ? (SkillUtils.getSkillById(id) ?? SkillUtils.getSkillByType(id)) : undefined);
  }

  override updateIconTxture(texture: Picture): void {
    // A cell 64 wide gets an icon of 49, set in by 7.5 on each side.
    const side = Math.round(this.width * 0.76);
    this.__icon.skin = texture.url;
    this.__icon.size(side, side).pos((this.width - side) / 2, (this.height - side) / 2);
  }
}
// The same class is registered under two names, so a lookup by either finds it.
REG('code/game/modules/skill/ui/SkillIconRender', SkillIconRender);
REG('SkillIconRender', SkillIconRender);
