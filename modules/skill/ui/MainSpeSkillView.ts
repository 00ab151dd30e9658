import { assign } from '#engine/assign';
import { Image } from '#engine/Image';
import { monstertype } from '#game/actors/actorTables';
import { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { foeAtHand } from '#game/fight/playback/companionTarget';
import { LENDING, LENT_MS } from '#game/fight/lentSkill';
import { SkillStringTable } from '#game/fight/SkillStringTable';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { arrangeSoon, standAs } from '#game/mainscreen/screenPlan';
import { SkillSweep } from '#game/mainscreen/SkillSweep';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { coverScreen } from '#game/ui/darken';
import { RenderData } from '#game/ui/RenderData';
import { SkillTips } from '#game/ui/tips/skill/SkillTips';
import type { SkillTipsData } from '#game/ui/tips/skill/SkillTipsItem';
import { StringUtils } from '#game/utils/StringUtils';
import { MainSpeSkillViewUI } from '#layouts/skill/MainSpeSkillViewUI';

/** Where it is lent it casts itself so long after it is ready. */
const CASTS_ITSELF_MS = 7000;
const ANGER = SkillUtils.buildSkillId(2700, 1);
const DIM_MS = 2000;
/** The button and its name, and the box beside it. */
const SEEN = { x: 98, y: 4, width: 128 };
const BOX = 4;
/** A moment after its time it is surely ready. */
const READY_MS = 100;
/** The staff's comfort casts this one, from a level on. */
const STAFF = { skillId: 2059001, level: 2 };
/** What these show in their tip. */
const toldAs: Readonly<Record<number, number | undefined>> = { 2601: 2640 };

/** One special skill at a time, on a large button of the main screen. */
export class MainSpeSkillView extends MainSpeSkillViewUI {
  skillId = 0;
  isAuto = false;
  private readonly sweep = this.__spSkilContent.addChild(new SkillSweep());
  /** When it casts itself, where it does. */
  private castAtMs = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.sweep.size(this.__skill.width, this.__skill.height);
    this.onClick(this.__skill, this.cast);
    for (const event of [ModuleEvent.auto_fight_star, ModuleEvent.auto_fight_end, ModuleEvent.flag_boss, ModuleEvent.flag_normal, ModuleEvent.flag_null])
      this.listen(event, this.refresh);
    this.onClick(this.__box, () => DialogUtils.show(GameFunNumber.SHOUCHONGHAOLI));
    standAs(this, 'skill', {
      when: () => this.isOfUse,
      area: () => {
        const x = this.__box.visible ? BOX : SEEN.x;
        const bottom = this.__labelTime.visible || this.__labGMDesc.visible ? this.height : this.__labelTime.y;
        return { x, y: SEEN.y, width: SEEN.x + SEEN.width - x, height: bottom - SEEN.y };
      },
    });
    const type = SkillUtils.getSkillType(this.skillId);
    const level = SkillUtils.getSkillLevel(this.skillId);
    this.__skill.dataSource = assign(new RenderData(), { id: this.skillId });
    this.__skill.refresh();
    if (this.row) {
      const data = {
        skill: SkillUtils.getSkillByType(toldAs[type] ?? type, level),
        skillLev: level,
        isActive: true,
        hideLevelTxt: true,
        showNeedDesc: false,
      } satisfies SkillTipsData;
      Common.tipsManager.register(this.__skill, SkillTips, assign(new RenderData(), { id: this.skillId, data }), HOVER_ONLY);
    }
    this.__skillname.text = SkillUtils.getSkillById(this.skillId)?.name ?? '';
    this.every(1000, this.refresh);
  }

  private get type(): number { return SkillUtils.getSkillType(this.skillId); }
  private get isLent(): boolean { return (Logics.mapLogic.frontflag & LENDING) !== 0; }
  /** What he has learned, or is lent. */
  private get row() { return Logics.skillLogic.skillsLearned[this.type]?.oskill ?? (this.isLent ? SkillUtils.getSkillById(this.skillId) : undefined); }
  private get isReady(): boolean { return !Logics.magicLogic.isInCD(this.type, false); }
  /** What is lent needs a foe, and some skills a plain one. */
  private get isOfUse(): boolean {
    const target = foeAtHand();
    return !this.isLent || (target !== null && (isPlainMonster(target) || !SkillUtils.isDemonSoulSkill(this.type)));
  }

  refresh(): void {
    const { commonLogic } = Logics;
    const { isLent } = this;
    // The way to the gift of the first recharge, until he has all of it.
    this.__box.visible = isLent && Logics.funnyActLogic.running(GameFunNumber.SHOUCHONGFULI).some((record) => !record.checkAll());
    arrangeSoon();
    this.__labGMDesc.visible = !isLent && this.skillId === STAFF.skillId && commonLogic.gmlev < STAFF.level;
    this.__imgReady.visible = this.isReady;
    if (!this.isReady && !this.sweep.visible) this.coolDown();
    const now = Common.timMgr.serverTime;
    const lentMs = Game.player.createTimeStamp + LENT_MS - now;
    // The last minute stands to its end.
    this.__labelTime.text = StringUtils.format(SkillStringTable.minutesLeft, Math.max(1, Math.floor(lentMs / 60_000)));
    this.__labelTime.visible = isLent && lentMs > 0;
    if (!this.isOfUse || !this.isReady || Logics.autoFightLogic.sparesOthers) this.castAtMs = 0;
    else if (!isLent && this.isAuto) this.cast();
    else if (isLent && !this.castAtMs) this.castAtMs = now + CASTS_ITSELF_MS;
    else if (isLent && now >= this.castAtMs) this.cast();
  }

  private cast(): void {
    if (this.skillId === STAFF.skillId && Logics.commonLogic.gmlev < STAFF.level) {
      this.isAuto = false;
      DialogUtils.show(GameFunNumber.GMPRIVILEGE);
      return;
    }
    const target = foeAtHand();
    const { row } = this;
    const role = Logics.storyLogic.player;
    if (!target || !row || !role || !this.isReady || !Point2DUtils.isInRangeNode(target.nodeX, target.nodeY, role.nodeX, role.nodeY, row.distance ?? 0)) return;
    Logics.magicLogic.useMagic(role.id, row.id, target, target.nodeX, target.nodeY);
    this.coolDown();
    this.__imgReady.visible = false;
    if (this.skillId === ANGER) this.dim();
  }

  /** Darkens it, and lights it up as soon as it is ready again. */
  private coolDown(): void {
    this.sweep.show(this.type);
    const ms = Logics.magicLogic.getCD(this.type);
    if (ms > 0) this.after(ms + READY_MS, this.refresh);
  }

  /** The world steps back behind the greatest blow. */
  private dim(): void {
    const dark = assign(new Image(), { skin: 'common/img_tm2.png', alpha: 0.2, mouseEnabled: false });
    Game.guideSprite.addChild(dark);
    coverScreen(dark);
    const end = this.whileShown(() => dark.destroy());
    this.after(DIM_MS, end);
  }
}

const isPlainMonster = (target: PlayerBase): boolean => target instanceof NpcMonster && !monstertype.row(target.typeId)?.showtube;
