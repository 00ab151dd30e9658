/*
 * Builds the page of a line of looks from the data and functions of a `LookLine`. `linePage` puts
 * a layout under the general page from `lookPage` and overrides its hooks, mostly asking the line
 * first and falling back on the general answer. `show` draws the chosen look and fills the two
 * lists of cells, skills and things, whose renders stand at the top. It runs again on every
 * change, and compares skill levels with those of its last run to light up what has grown.
 * `LineView` is the plain form, which takes its line as `data`.
 */
import { listOf } from '#engine/counts';
import { frames } from '#engine/frames';
import type { Image } from '#engine/Image';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Repeated } from '#game/net/Repeated';
import { FAINT } from '#game/ui/ItemIconRender';
import type { ItemList } from '#game/ui/ItemList';
import { type Heading, LineGroupRender } from '#game/ui/LineGroupRender';
import type { TreeList } from '#game/ui/TreeList';
import { LineItemRenderUI } from '#layouts/common/LineItemRenderUI';
import { LineSkillRenderUI } from '#layouts/common/LineSkillRenderUI';
import { LineViewUI } from '#layouts/common/LineViewUI';
import type { LineSkill, LineThing, LookLine } from '../LookLine';
import type { Figure } from '../Showcase';
import { type LookGroup, lookPage } from './lookPage';
import { type Column, type LookLayout, tellSkills } from './lookParts';
import { type LookEntry, rowOf } from './LookRender';
import { showSkill } from './showSkill';

/** The middle of the figure. */
const MIDDLE = 467;

/**
 * A cell for one skill. With a `show` in its data a press goes there, and the cell's own answer to
 * clicks is turned off by `notClick`.
 */
class LineSkillRender extends LineSkillRenderUI<LineSkill> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__skill, () => this.dataSource?.show?.());
  }

  override draw(): void {
    super.draw();
    const { id, isActive, level, needDesc, note = '', waits = false, lit, learn, show } = this.dataSource;
    // The optional keys are left out when there is nothing to say, not passed as undefined:
    // `showSkill` works out a level from the id, and a key holding undefined could override it in
    // a spread.
    showSkill(this.__skill, id, isActive, {
      ...(level !== undefined && { skillLev: level }),
      needDesc,
      notClick: show !== undefined,
      ...(learn && { callback: learn }),
      ...(lit && { playEffect: true, scene3D: lit }),
    });
    // Once is enough.
    this.dataSource.lit = undefined;
    this.__note.text = note;
    this.__warn.visible = waits;
  }
}

/**
 * A cell for one pellet or piece of gear. A sample is grey and faint; both are set back for the
 * others, as a cell may be given new data.
 */
class LineItemRender extends LineItemRenderUI<LineThing> {
  override draw(): void {
    super.draw();
    const { item, isSample = false, note, waits } = this.dataSource;
    this.__item.showItem(item);
    this.__item.gray = isSample;
    this.__item.alpha = isSample ? FAINT : 1;
    this.__note.text = note;
    this.__warn.visible = waits;
  }
}

/** What the layout piece `LinePage` has. */
type LineLayout = LookLayout & Record<'__skills' | '__items', ItemList> & { __scene?: Image };

/**
 * The page of a line, on its own layout (the piece `LinePage`) or on that of `LineView`. What it shows stands in its `LookLine`.
 */
export function linePage<Look extends LineLayout>(Layout: abstract new () => Look) {
  // `line` may be read from `onEnable` on, but not in the field initialisers: `LineView` gets its
  // `data` only after it has been constructed.
  abstract class LinePage extends lookPage(Layout as abstract new () => LineLayout) {
    protected abstract readonly line: LookLine;
    /** The second button goes on with this by itself, one request after each answer; else it wears. */
    protected readonly raising: Repeated | undefined;
    protected readonly groupRender: NonNullable<TreeList['groupRender']> = LineGroupRender;
    private readonly skills = this.__skills.of(LineSkillRender);
    private readonly items = this.__items.of(LineItemRender, 'selectable');
    private isRidden = false;
    /**
     * What the last drawing showed. No look has the id 0, so the first drawing finds another look
     * chosen and lights nothing.
     */
    private before: { chosen: number; levels: readonly number[] } = { chosen: 0, levels: [] };

    protected get collected(): LookLine['collected'] {
      return this.line.collected;
    }

    protected override onEnable(): void {
      super.onEnable();
      if (this.__scene && this.line.scene) this.__scene.skin = `scene/${this.line.scene}.jpg`;
      this.onClick(this.__goact, () => {
        this.isRidden = !this.isRidden;
        this.keepDrawn(this.show);
      });
      // The index is looked up at the time of the press, in the array that the latest `show` has
      // set.
      this.items.pressHandler = (index: number) => this.items.array[index].press();
      const { spins } = this.line;
      // What follows is for lines whose figure turns by itself. Anything that all lines need has
      // to be set up above this.
      if (!spins) return;
      const turn = (): void => this.showcase?.turn(spins);
      frames.loop(this, turn);
      this.whileShown(() => frames.clear(this, turn));
    }

    protected override get first(): number {
      return this.line.list?.first?.() ?? super.first;
    }

    /** For `raising`: `next` asks once for what is chosen; whoever turns to another one ends it. */
    protected oneByOne(next: (tell: boolean) => boolean, telling = 1): Repeated {
      return new Repeated(this, () => this.chosen, next, () => this.keepDrawn(this.show), telling);
    }

    /**
     * With `raising` the button is a switch: a press starts the run, the next one stops it. The
     * page is redrawn either way.
     */
    protected override wear(): void {
      const { raising } = this;
      if (!raising) return super.wear();
      if (raising.isRunning) raising.stop();
      else raising.run();
      this.keepDrawn(this.show);
    }

    /**
     * A line without groups of its own gets a single one, under its name, with all that the
     * collection lists. A heading waits as soon as one look in its group does.
     */
    protected groups(): LookGroup[] {
      const { line } = this;
      const { collected, name } = line;
      const told = line.list?.groups?.() ?? [{ name, ids: collected.listed().map(({ id }: { id: number }) => id) }];
      return told.map((group) => ({ ids: group.ids, data: { name: group.name, waits: group.ids.some((id) => this.waits(id)) } satisfies Heading }));
    }

    /**
     * While riding is switched on, a look that `ridden` has nothing for still shows its plain
     * figure.
     */
    protected figureOf(id: number): Figure | undefined {
      return (this.isRidden && this.line.ridden?.of(id)) || this.line.figureOf?.(id);
    }

    protected override get tellsWear(): boolean {
      return this.line.tellsWear ?? false;
    }

    protected override get growing(): string {
      return this.line.stars?.growing ?? super.growing;
    }

    /**
     * With `lights`, stars fill a row that starts over: of 5 lights, star 7 lights two and star 10
     * none, and at the top the row is empty. With `beginWithTwo`, stars up to 2 show two places:
     * star 1 of 4 gives 2 and 0. From star 3 on the general rule holds.
     */
    protected override starsOf(top: number, star: number): number[] {
      const { beginWithTwo, lights } = this.line.stars ?? {};
      if (lights) return star >= top ? [] : listOf(lights, (i) => (star % lights > i ? 1 : 0));
      if (!beginWithTwo || star > 2) return super.starsOf(top, star);
      // Legends have both from the start.
      return top > 4 && !star ? [] : [1, 2].map((place) => (place <= star ? 2 : 0));
    }

    protected override wayTo(id: number): string {
      return (id && this.line.aboutOf?.(id)) || '';
    }

    protected override inList(id: number): Pick<LookEntry, 'isLit' | 'note' | 'head'> {
      const { headOf, isLit, noteOf } = this.line.list ?? {};
      return { isLit: isLit?.(id), note: noteOf?.(id), head: headOf?.(id) };
    }

    /**
     * An answer from the line is final, even false. Only when it gives none do the general rule
     * and the chosen look's waiting skills count.
     */
    protected override waits(id: number): boolean {
      return this.line.waits?.(id) ?? (super.waits(id) || (this.line.skillsOf?.(id).some(({ waits }) => waits) ?? false));
    }

    protected override get column(): Column {
      return { ...super.column, top: [this.__actdesc, this.__skills] };
    }

    /** What the same one could not do before, or not so well, lights up. */
    private lightUp(skills: readonly LineSkill[]): LineSkill[] {
      // `before` is taken out here because it is replaced two lines down. Skills are compared by
      // place, so `skillsOf` has to keep their order. Inactive ones count as 0: from levels 1, 0
      // to 1, 1 the second lights up. A skill added at the end has nothing to compare with and
      // stays unlit.
      const { before, chosen, scene } = this;
      const levels = skills.map(({ id, isActive, level = SkillUtils.getSkillLevel(id), grown = level }) => (isActive ? grown : 0));
      this.before = { chosen, levels };
      // Lit skills are copies, so the mark never gets into the line's own objects.
      return skills.map((skill, i) => (scene && before.chosen === chosen && levels[i] > before.levels[i] ? { ...skill, lit: scene } : skill));
    }

    protected override show(): void {
      const { chosen, line } = this;
      // This has to come before the general `show`, so that the figure is drawn with the right
      // setting, and before `lightUp`, which overwrites the look chosen last.
      if (line.ridden?.once && chosen !== this.before.chosen) this.isRidden = false;
      super.show();
      // What bears the line's own name has it in the window's title or tab.
      this.__name.visible = rowOf(line.collected, chosen)?.name !== line.name;
      // A line that names `spins` has no buttons for turning, even when it names 0 and the figure
      // stands still.
      if (line.spins !== undefined) this.__liftbtn.visible = this.__rightbtn.visible = false;
      this.__goact.visible = Boolean(chosen && line.ridden?.of(chosen));
      this.__goact.label = this.isRidden ? 'Xem riêng' : 'Cưỡi thử';
      const skills = (chosen && line.skillsOf?.(chosen)) || [];
      // What another player's next level takes is nobody else's business.
      this.skills.array = this.lightUp(line.collected.isTheirs ? skills.map((skill) => ({ ...skill, needDesc: '' })) : skills);
      tellSkills(this, this.__skills, skills.map(({ id }) => id));
      // Pellets belong to the whole line and are there even when nothing is chosen; gear needs a
      // chosen look.
      const things = [...(line.pellets?.things() ?? []), ...((chosen && line.gear?.(chosen)) || [])];
      this.items.array = things;
      // Things stand 54 apart, and the last one needs no gap of 2 after it. Three of them take
      // 160, so the list begins at 467 - 80 = 387.
      this.__items.x = MIDDLE - (54 * things.length - 2) / 2;
    }
  }
  return LinePage as abstract new (scene?: UIScene3D) => Look & LinePage;
}

/** The page of a collection that needs none of its own. */
export class LineView extends linePage(LineViewUI) {
  data!: LookLine;

  /**
   * Read anew each time, so a changed `data` counts from the next drawing on.
   */
  protected get line(): LookLine {
    return this.data;
  }
}
