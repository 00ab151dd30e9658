/*
 * Shows the looks of one part in groups, and for the chosen one its stars, skills, veins, price
 * and the way to get it. `lookPage` supplies the frame; the overrides here tell it what to list,
 * how to draw the stars and what a look is worth. `data` opens the page either by part or by look,
 * and `part` and `first` tell the two apart. `show` lets the base fill the page and then alters
 * it. The looks themselves are held by `hxModule`, which the page asks anew at each showing.
 */
import { listOf } from '#engine/counts';
import { skinunreal } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { skills } from '#game/fight/skills';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { broughtBy } from '#game/looks/collection';
import { type Figure, figureOfLook, playOver } from '#game/looks/Showcase';
import { type LookGroup, lookPage, wearLabels } from '#game/looks/ui/lookPage';
import { attributesOf, type Column, tellSkills } from '#game/looks/ui/lookParts';
import { DialogUtils } from '#game/module/DialogUtils';
import { costs, heldColor, heldFor } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { HuaXinViewUI } from '#layouts/hxui/HuaXinViewUI';
import type { SceneName } from '#game/ui/scenery';
import { HXEName } from '../HXEName';
import { hxModule } from '../HXModule';
import { HXTabString } from '../HXStringTable';
import { partOf, skillsOf, veinsOf } from '#game/looks/divineLooks';
import { type HxGroup, HxGroupRender } from './HxGroupRender';
import { HxSkillRender } from './HxSkillRender';
import { LingMaiRender } from './LingMaiRender';

/** The groups from the top. */
const GROUPS = [2, 3, 1];
const RANKED = 3;
/**
 * Numbers up to this are parts, larger ones are looks: `data` 3 is a part, `data` 102 a look.
 */
const MOST_PARTS = 4;
const [MOUNTS, WEAPONS] = [1, 2];
/** Behind each part. */
const scenes: readonly SceneName[] = ['terraces', 'swordTomb', 'moonPalace', 'peachGarden'];
/** What has more stars shows so many at a time, each round in another colour. */
const ROUND = 9;
const COLOURS = 3;
/** How large the light is on the skill that a star brings. */
const SKILL_LIGHT = 0.5;

/** The looks of one part of the figure. */
export class HuaXinView extends lookPage(HuaXinViewUI) {
  /** The part, or a look of it that is to be seen first. */
  data = 1;
  protected readonly collected = hxModule.looks;
  protected override readonly changes = [HXEName.updataUI, HXEName.updataWaring];
  protected readonly groupRender = HxGroupRender;

  private readonly skills = this.__skilllist.of(HxSkillRender);
  private readonly veins = this.__veins.of(LingMaiRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    this.__scene.skin = `scene/${scenes[this.part - 1]}.jpg`;
    this.onClick(this.__goact, this.go);
    this.veins.pressHandler = (index: number) => Common.dlgMgr.openByName('hxui', 'LingMaiDialog', this.veins.array[index].id);
    this.listen(HXEName.upstareffect, (look, star) => {
      // Other looks may grow while this page is open, and star 0 is the activation, which lights
      // no star.
      if (look !== this.chosen || !star) return;
      // Star 9 lights place 8, star 10 begins the next round at place 0.
      this.shine((star - 1) % ROUND);
      // `findIndex` gives -1 where no shown skill needs exactly this star, hence the check for a
      // missing cell below.
      const skill = this.skills.getCell(this.skills.array.findIndex(({ id }) => skills.row(id)?.needlevel === star)) as HxSkillRender | null;
      if (skill && this.scene) playOver(this.scene, 'u_jineng_shengji_4', skill.__skill, SKILL_LIGHT);
    });
  }

  protected override show(): void {
    // Comes first, so that the base does not write over the name, label and buttons changed below.
    super.show();
    const { chosen: look } = this;
    const own = hxModule.looks.own(look);
    const ids = skillsOf(look);
    // Those that it has, and the first that is still to come.
    const known = own ? ids.filter((id) => own.star >= (skills.row(id)?.needlevel ?? 0)).length : 0;
    // With skills that need stars 1, 3 and 5, a look at star 3 knows two, and `slice(0, 3)` adds
    // the third. Counting is enough because the ids are taken to stand in the order of the stars
    // they need.
    const shown = ids.slice(0, known + 1);
    this.skills.array = shown.map((id) => ({ id, star: own?.star ?? -1 }));
    tellSkills(this, this.skills, shown);
    this.veins.array = veinsOf(look).map((id) => ({ id }));
    this.veins.visible = this.veins.array.length > 0;
    if (own && hxModule.looks.top(look) > ROUND) this.__name.innerHTML += ` ${StringUtils.format(HXTabString.star, own.star)}`;
    const [price] = costs(hxModule.looks.next(look));
    if (price)
      this.__upstardesc.innerHTML = StringUtils.format(
        HXTabString.cost,
        heldColor(heldFor(price), price.num),
        itemTypes.row(price.item)?.name ?? '',
        price.num,
        heldFor(price),
      );
    // A mount is exchanged for another, never given up.
    if (partOf(look) === MOUNTS && hxModule.looks.isWorn(look)) this.__ural.label = wearLabels.stays;
    // Weapons hang as they are seen best.
    if (partOf(look) === WEAPONS) this.__liftbtn.visible = this.__rightbtn.visible = false;
  }

  protected override get column(): Column {
    return { ...super.column, top: [this.__actdesc, this.__goact, this.__skilllist] };
  }

  protected override starsOf(top: number, star: number): number[] {
    if (!hxModule.looks.own(this.chosen)) return [];
    const round = Math.ceil(star / ROUND);
    // Star 12 of 15 is round 2 with 12 - 9 = 3: three places get colour 2, the other six 0. Star 9
    // still belongs to round 1 and fills it. At star 0 the round is 0, and so the places are 0 as
    // well.
    return listOf(Math.min(top, ROUND), (i) => (star - ROUND * (round - 1) > i ? Math.min(round, COLOURS) : 0));
  }

  /** Looks of the figure are weighed by a measure of their own. */
  protected override get power(): number {
    const own = hxModule.looks.own(this.chosen);
    const [atk, def, life] = attributesOf(own ? broughtBy(hxModule.looks.form, this.chosen, own.star) : []);
    // An attack of 180, a defence of 50 and a life of 1800 make 360 + 100 + 360 = 820.
    return 2 * atk + 2 * def + Math.floor(0.2 * life);
  }

  private get part(): number {
    return this.data > MOST_PARTS ? partOf(this.data) : this.data;
  }

  protected groups(): LookGroup[] {
    const { part } = this;
    const listed = hxModule.looks.listed().filter(({ id }) => partOf(id) === part);
    return GROUPS.flatMap((group) => {
      const rows = listed.filter(({ color }) => color === group);
      // `filter` made a new array, so sorting in place does not disturb the list it came from. A
      // missing rank counts as 0 and so stands before the positive ones.
      if (group === RANKED) rows.sort((a, b) => (a.rank ?? 0) - (b.rank ?? 0));
      const ids = rows.map(({ id }) => id);
      // A group without looks is left out, heading and all.
      return ids.length ? [{ data: { part, group, ids } satisfies HxGroup, ids }] : [];
    });
  }

  protected figureOf(look: number): Figure {
    return figureOfLook(look);
  }

  protected override get first(): number {
    return this.data > MOST_PARTS ? this.data : super.first;
  }

  protected override waits(look: number): boolean {
    return hxModule.waits(look);
  }

  protected override wayTo(look: number): string {
    return skinunreal.row(look)?.way ?? '';
  }

  protected override wear(): void {
    hxModule.wear(this.chosen);
  }

  private go(): void {
    // '12|3' opens function 12 with 3, '12' opens it with null, and without a link the tip appears
    // instead.
    const [fun, parameter] = (skinunreal.row(this.chosen)?.linktype ?? '').split('|');
    if (fun) DialogUtils.show(Number(fun), parameter ? Number(parameter) : null);
    else Logics.messageLogic.showSystemTips(HXTabString.noWay);
  }
}
