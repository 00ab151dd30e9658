import type { UIScene3D } from '#engine/world/UIScene3D';
import { skinModel } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { playAt, figureOfLook, Showcase } from '#game/looks/Showcase';
import { showSkill } from '#game/looks/ui/showSkill';
import { SuitViewUI } from '#layouts/hxui/SuitViewUI';
import { HXEName } from '../HXEName';
import { hxModule, membersOf } from '../HXModule';
import { HXTabString } from '../HXStringTable';
import { listedSuits, partOf, suits } from '#game/looks/divineLooks';
import { SuitTabRender } from './SuitTabRender';
import { SuitTaskRender } from './SuitTaskRender';

/** Where role and mount stand, and the skill, in the window's pixels; a hundredth of a scene unit is so many of them. */
const ROLE = { x: 462, y: 250 };
const MOUNT = { x: 560, y: 420 };
const SKILL = { x: 735, y: 476 };
const HUNDREDTH = 1.49;

/** Where the button for the skill stands: beside the one for wearing all, and in the middle. */
const [BESIDE, ALONE] = [834, 758];
/** How high the panel behind the list is. */
const SHEET = { most: 563, edges: 20, each: 80 };

/** Suits of looks: what each lacks, how it looks together, and the skill that it brings. */
export class SuitView extends SuitViewUI {
  private readonly suits = this.__tablist.of(SuitTabRender, 'selectable');
  private readonly members = this.__list.of(SuitTaskRender);
  private figures: Showcase[] = [];
  private shown = 0;

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  private get chosen(): number {
    return this.suits.array[Math.max(0, this.suits.selectedIndex)]?.id ?? 0;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.suits.array = listedSuits().map(({ id }) => ({ id }));
    // The place shows below the last one.
    this.__sheet.height = Math.min(SHEET.most, SHEET.edges + SHEET.each * this.suits.array.length);
    this.suits.selectHandler = () => this.fill();
    this.suits.selectedIndex = 0;
    this.whileShown(() => this.clear());
    this.onClick(this.__upstarbtn, () =>
      Common.dlgMgr.openByName('hxui', 'HXSkillPreDialog', { skill: this.chosen, preview: suits.row(this.chosen)?.preview ?? '' }),
    );
    this.onClick(this.__getskill, () => hxModule.activateSuit(this.chosen));
    this.onClick(this.__ural, () => hxModule.wearSuit(this.chosen));
    for (const change of [HXEName.updataSuitUI, HXEName.updataUI, HXEName.updataWaring]) this.listen(change, () => this.callLater(this.fill));
    this.listen(HXEName.showsuitskill, () => { if (this.scene) playAt(this.scene, 'u_jineng_shengji_4', SKILL); });
    this.fill();
  }

  private fill(): void {
    const { chosen: id } = this;
    const row = suits.row(id);
    if (!row || !this.isPopup) return;
    const isLearned = hxModule.skillArr.includes(id);
    this.suits.refresh();
    // Mount, weapon, wings and clothes.
    this.members.array = membersOf(id).sort((a, b) => a - b).map((look) => ({ id: look }));
    const skill = showSkill(this.__skill, id, isLearned, { needDesc: HXTabString.suitNeed });
    this.__skilltxt.text = skill?.name ?? '';
    this.__upstarbtn.visible = Boolean(row.preview) && row.preview !== '0';
    this.__getskill.visible = !isLearned;
    this.__btnwarn.visible = hxModule.dots.has('suits', id);
    this.__ural.visible = hxModule.countInSuit(id, 'maxstar') === 4;
    this.__getskill.x = this.__ural.visible ? BESIDE : ALONE;
    if (this.shown !== id) this.stand(id);
  }

  /** The role in the whole suit, with its mount beside it. */
  private stand(id: number): void {
    this.clear();
    this.shown = id;
    const row = suits.row(id)!;
    // A suit need not have all parts.
    const [mount, weapon, wing, clothes] = [1, 2, 3, 4].map((part) => membersOf(id).find((look) => partOf(look) === part) ?? 0);
    const role = new Showcase(this.scene, ROLE.x - HUNDREDTH * (row.fashionwidth ?? 0), ROLE.y + HUNDREDTH * (row.fashionheight ?? 0), row.fashionscale || 1);
    role.show({ code: 8, id: '', wears: { fashion: skinModel(clothes), wing: skinModel(wing), weapon: skinModel(weapon) } });
    this.figures.push(role);
    if (!mount) return;
    const beside = new Showcase(this.scene, MOUNT.x - HUNDREDTH * (row.ridewidth ?? 0), MOUNT.y + HUNDREDTH * (row.rideheight ?? 0), row.ridescale || 1);
    beside.show(figureOfLook(mount));
    this.figures.push(beside);
  }

  private clear(): void {
    for (const figure of this.figures) figure.clear();
    this.figures = [];
    this.shown = 0;
  }
}
