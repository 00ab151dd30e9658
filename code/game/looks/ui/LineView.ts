import { type Heading, LineGroupRender } from '#game/ui/LineGroupRender';
import { Item } from '#game/items/Item';
import { LineItemRenderUI } from '#layouts/common/LineItemRenderUI';
import { LineSkillRenderUI } from '#layouts/common/LineSkillRenderUI';
import { LineViewUI } from '#layouts/common/LineViewUI';
import type { LineSkill, LineThing, LookLine } from '../LookLine';
import type { Figure } from '../Showcase';
import { type LookGroup, lookPage } from './lookPage';
import { showSkill } from './showSkill';

/** The middle of the figure. */
const MIDDLE = 467;

class LineSkillRender extends LineSkillRenderUI<LineSkill> {
  override draw(): void {
    super.draw();
    const { id, isActive, level = 1, needDesc, note = '', waits = false, learn } = this.dataSource;
    showSkill(this.__skill, id, isActive, { skillLev: level, needDesc, ...(learn && { callback: learn }) });
    this.__note.text = note;
    this.__warn.visible = waits;
  }
}

class LineItemRender extends LineItemRenderUI<LineThing> {
  override draw(): void {
    super.draw();
    const { item, note, waits } = this.dataSource;
    if (item) this.__item.showItem(item);
    else this.__item.dataSource = undefined;
    this.__note.text = note;
    this.__warn.visible = waits;
  }
}

/** The page of a collection that needs none of its own; what it shows stands in its `LookLine`. */
export class LineView extends lookPage(LineViewUI) {
  data!: LookLine;
  protected readonly groupRender = LineGroupRender;
  private readonly skills = this.__skills.of(LineSkillRender);
  private readonly items = this.__items.of(LineItemRender, true);

  protected get collected(): LookLine['collected'] {
    return this.data.collected;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.items.selectHandler = (index: number) => {
      const thing = this.items.array[index];
      this.items.selectedIndex = -1;
      thing?.press();
    };
  }

  protected groups(): LookGroup[] {
    const { data } = this;
    const { collected, name } = data;
    const told = data.groups?.() ?? [{ name, ids: collected.listed().map(({ id }: { id: number }) => id) }];
    return told.map((group) => ({ ids: group.ids, data: { name: group.name, waits: group.ids.some((id) => this.waits(id)) } satisfies Heading }));
  }

  protected figureOf(id: number): Figure {
    return this.data.figureOf(id);
  }

  protected override get growing(): string {
    return this.data.growing ?? super.growing;
  }

  protected override wayTo(id: number): string {
    return (id && this.data.aboutOf?.(id)) || '';
  }

  protected override waits(id: number): boolean {
    return super.waits(id) || (this.data.skillsOf?.(id).some(({ waits }) => waits) ?? false);
  }

  protected override show(): void {
    super.show();
    const { data } = this;
    const { pellets } = data;
    this.__goact.visible = false;
    this.skills.array = [...((this.chosen && data.skillsOf?.(this.chosen)) || [])];
    const things: LineThing[] = (pellets?.items ?? []).map((type, kind) => ({
      item: Item.fromTypeId(type), note: String(pellets!.eaten[kind]), waits: pellets!.waits(kind), press: () => pellets!.eat(kind),
    }));
    things.push(...(data.gear?.() ?? []));
    this.items.array = things;
    this.__items.x = MIDDLE - (54 * things.length - 2) / 2;
  }
}
