import { listOf } from '#engine/counts';
import { skinunreal } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { attributeName } from '#game/data/attributeNames';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { SystemConst } from '#game/data/SystemConst';
import { skills } from '#game/fight/skills';
import { lookStars } from '#game/items/itemLookups';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { growing } from '#game/looks/growing';
import type { LineSkill, LookLine } from '#game/looks/LookLine';
import { figureOfLook, inSaddle } from '#game/looks/Showcase';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { can } from '#game/shop/costs';
import { percent } from '#game/utils/StringsCommonUtils';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { divineLooks, type HXInfo, partOf } from '#game/looks/divineLooks';
import { gradeAt, gradesWith, kinds, lookOf } from '#game/looks/grades';

const { DIVINITYONE, DIVINITYTWO, DIVINITYONE_STAR, DIVINITYTWO_STAR } = GameFunNumber;
const [WEAPON, MOUNT] = [5, 6];
const NOT_HERE = 'Chỉ Ảo Hóa được trong Đất Không Mộng';
const MOST_LEVELS = 10;
/** That of a look whose own one does not exist. */
const USUAL_SKILL = 5_951_001;

/** Divine weapon and mount: their levels, the looks that are collected for them, and the change on the way into the divine land. */
export class DivinityModule extends ModuleBase {
  /** What is asked here others send: grades and looks have features of their own. */
  readonly levels = new Collected({ ...gradesWith(() => 0), grows: 'levels' }, { raise: (kind) => Common.evtMgr.dispatch(ModuleEvent.waiguanUpLevel, kind) });
  readonly skins = new Collected(divineLooks, {
    raise: (look) => Common.evtMgr.dispatch(ModuleEvent.waiguanUpStar, look),
    wear: (look) => { if (can(Logics.mapLogic.isDivinityMap() ? undefined : NOT_HERE, 'tell')) Common.evtMgr.dispatch(ModuleEvent.waiguanHuanHua, look); },
  });
  /** The pages that stand in the window of revelation gear (`opens.ts`), and their dots. */
  readonly lines = { [MOUNT]: this.linesOf(MOUNT), [WEAPON]: this.linesOf(WEAPON) };
  /** The looks have changed for the divine land. */
  private _stayInMap = false;
  /** The player has come into the divine land, and what he wears there is not known yet. */
  private isPlain = false;

  protected override registerEvent(): void {
    this.listen(ModuleEvent.WaiGuanUpdate, this.takeLevels);
    this.listen(ModuleEvent.hxupdainfo, this.takeSkins);
    // Without revelation gear nobody sees the pages that they call to.
    const isThere = (): boolean => Logics.commonLogic.isShenQiMaskOpen;
    for (const [kind, levels, skins] of [[MOUNT, DIVINITYONE, DIVINITYONE_STAR], [WEAPON, DIVINITYTWO, DIVINITYTWO_STAR]] as const) {
      new Dots(levels, { raise: () => isThere() && this.levels.canRaise(kind) }).start();
      new Dots(skins, { raise: () => isThere() && this.lines[kind].skins.list!.groups!()[0].ids.some((look) => this.skins.canRaise(look)) }).start();
    }
  }

  override loginOk(): void {
    this.takeLevels();
    this.takeSkins();
    this.onMapChanged();
  }

  override onMapChanged(): void {
    const isDivine = Logics.mapLogic.isDivinityMap();
    if (isDivine === this._stayInMap) return;
    this._stayInMap = this.isPlain = isDivine;
    Common.evtMgr.dispatch(ModuleEvent.hxInitPlay3D);
    if (!isDivine) return Logics.rideLogic.downMount();
    this.dress();
    this.mount();
  }

  /** Without a collected look the one of the level is worn. */
  private dress(): void {
    const { waiGuanHxInfo, waiGuanUpInfo } = Logics.commonLogic;
    if (!this.isPlain || !waiGuanUpInfo.length || !Object.keys(waiGuanHxInfo).length) return;
    this.isPlain = false;
    for (const kind of [WEAPON, MOUNT]) {
      const own = this.levels.own(kind);
      const look = own ? lookOf(kind, own.star) : 0;
      const worn = this.skins.worn(kind);
      if (look && look !== worn && !skinunreal.row(worn)?.maxstar) Common.evtMgr.dispatch(ModuleEvent.waiguanHuanHua, look);
    }
  }

  /** Whatever has kept the player on foot is over, or has thrown him off. */
  override onStatusChanged({ roleID }: StatusChangedInfo): void {
    if (roleID === Game.player.id) this.mount();
  }

  /** In the divine land everybody rides who can. */
  private mount(): void {
    const { carrier, hasMount } = Logics.rideLogic;
    if (this._stayInMap && !carrier && hasMount) Logics.rideLogic.upMount();
  }

  private takeLevels(): void {
    this.levels.clear();
    Logics.commonLogic.waiGuanUpInfo.forEach(({ isActivite, star }, i) => {
      if (isActivite && i + 1 >= WEAPON) this.levels.put(i + 1, { type: i + 1, star, process: 0, pellet1: 0, pellet2: 0, skill: 0 });
    });
    this.dress();
    this.mount();
  }

  private takeSkins(): void {
    this.skins.clear();
    for (const [look, own] of Object.entries(Logics.commonLogic.waiGuanHxInfo)) if (partOf(Number(look)) >= WEAPON) this.skins.put(Number(look), own as HXInfo);
    this.dress();
    this.mount();
  }

  private linesOf(kind: number): Record<'levels' | 'skins', LookLine> {
    const { name } = kinds[kind - 1];
    const ids = (): number[] => this.skins.listed().map(({ id }) => id).filter((id) => partOf(id) === kind);
    const scene = kind === MOUNT ? 'heavenGate' : 'altar';
    const levels: LookLine = {
      name, scene, stars: { growing: 'Thăng Cấp' }, collected: this.levels, list: { groups: () => [{ name, ids: [kind] }] },
      figureOf: () => figureOfLook(lookOf(kind, this.levels.own(kind)?.star ?? 0)), aboutOf: () => this.about(kind),
    };
    const skins: LookLine = {
      name,
      scene,
      collected: this.skins,
      list: { groups: () => [{ name, ids: ids() }], headOf: (look) => `divinityUpdlg/head_${look}.png` },
      figureOf: figureOfLook,
      aboutOf: (look) => this.aboutSkin(look),
      skillsOf: (look) => this.skillsOf(look),
      // One rides what one has.
      ridden: kind === MOUNT ? { of: (look) => (this.skins.own(look) ? inSaddle(look) : undefined), once: true } : undefined,
    };
    return { levels, skins };
  }

  private about(kind: number): string {
    const star = this.levels.own(kind)?.star;
    if (star === undefined) return 'Chưa kích hoạt';
    const left = this.needStar(kind);
    return [`Cấp ${star}`, ...(left ? [`Còn ${left} cấp nữa đổi hình`] : [])].join('<br/>');
  }

  /** Levels until the look of a kind changes; 0 when it does not in the next ten. */
  needStar(kind: number): number {
    const star = this.levels.own(kind)?.star ?? 0;
    for (let more = 1; more <= MOST_LEVELS; more++)
      if (gradeAt(kind, star + more)?.unreal !== gradeAt(kind, star)?.unreal) return gradeAt(kind, star + more) ? more : 0;
    return 0;
  }

  /** What a look brings besides attack, defence and life. */
  private aboutSkin(look: number): string {
    const own = this.skins.own(look);
    const now = own && lookStars.row(100 * look + own.star);
    const next = this.skins.next(look) as typeof now;
    const kind = now?.attrtype4 || next?.attrtype4;
    const line = (name: string, has?: number, comes?: number): string => growing(name, has, comes, percent)[0] ?? `${name} +${percent(0)}`;
    return [
      ...(kind ? [line(attributeName(kind), now?.attrvalue4, next?.attrvalue4)] : []),
      ...['Công', 'Thủ', 'HP'].map((name) => line(name, now?.allattrdd, next?.allattrdd)),
    ].join('<br/>');
  }

  /** The skill that a look has at its star, and what it still needs. */
  private skillsOf(look: number): LineSkill[] {
    const own = this.skins.own(look);
    const told = lookStars.row(100 * look + (own?.star ?? 0))?.skill1 ?? 0;
    const id = skills.row(told) ? told : USUAL_SKILL;
    const next = listOf(this.skins.top(look) + 1, (star) => star).find((star) => lookStars.row(100 * look + star)?.skill1 === id + 1);
    const red = (words: string): string => `<font color='${SystemConst.SYSTEM_COLOR_RED_STRING}'>${words}</font>`;
    if (!own) return [{ id, isActive: false, note: 'Chưa có', needDesc: red(`Cần kích hoạt ${skinunreal.row(look)?.name}`) }];
    return [{ id, isActive: true, note: '', needDesc: next === undefined ? '' : `Cấp sau cần ${red(`${next} Sao`)}` }];
  }
}

export const divinityModule = new DivinityModule();
