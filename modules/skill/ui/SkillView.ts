/*
 * Shows the skills of the profession in numbered places beside the details of one of them, and
 * sends the request to learn or raise it. The method fill rebuilds the places from the skill logic
 * and keeps their types in order; update then draws the skill at the selected index, so fill has
 * to run first. A click on a place changes the index and redraws the details, while events about
 * learned skills or a new profession run both steps. Nothing is raised here in advance: the view
 * follows when the skill logic reports the change.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { stage } from '#engine/Stage';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { realmName } from '#game/actors/actorTables';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { buttonSlots } from '#game/fight/phoneKeys';
import { skills, type SkillRow } from '#game/fight/skills';
import { SkillStringTable as T } from '#game/fight/SkillStringTable';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { once } from '#game/net/once';
import { heldAmount, heldColor } from '#game/shop/costs';
import { ChoiceMenu } from '#game/ui/ChoiceMenu';
import { RenderData } from '#game/ui/RenderData';
import type { SkillCellData } from '#game/ui/SkillIconRender';
import { SkillTips } from '#game/ui/tips/skill/SkillTips';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { SkillViewUI } from '#layouts/skill/SkillViewUI';

/**
 * Places 1 to 18 of the layout hold the list; __skill19 is the large cell of the details.
 */
const PLACES = 18;
/** The key of the plain attack, which stays where it is. */
const ATTACK = 7;
/**
 * How far the selection frame starts to the left of a cell and above it: a cell at 100, 50 puts it
 * at 87, 37.
 */
const FRAME = 13;
/** Where one cost stands, and the first of two. */
const [ALONE, FIRST] = [820, 775];
const GIFT_FROM_LEVEL = 5;
const UNLEARNED = '#777777';

/** All skills of the profession: what each level does, and learning and raising them. */
export class SkillView extends SkillViewUI {
  /**
   * The cast is for the compiler, which needs a literal to resolve the field names; at run time n
   * is i + 1, so index 0 stands for __skill1 and __name1. Each record is made once here and
   * refilled by fill.
   */
  private readonly places = listOf(PLACES, (i) => {
    const n = (i + 1) as 1;
    return { cell: this[`__skill${n}`], name: this[`__name${n}`], dot: this[`__skillWarning${n}`], record: new RenderData() };
  });
  private readonly big = new RenderData();
  /**
   * Skill types in the order of the places: types[i] belongs to places[i], and selected is an
   * index into both.
   */
  private types: readonly number[] = [];
  private selected = 0;
  /** The player has looked at another skill since he last raised one. */
  private isChosen = false;

  constructor(private readonly scene: UIScene3D | null = null) {
    super();
    this.__skill19.mouseEnabled = false;
    this.__skill19.dataSource = this.big;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.places.forEach(({ cell, name }, i) => {
      for (const part of [cell, name]) this.onClick(part, () => this.select(i));
    });
    this.onClick(this.__learnLevelBtn, this.learn);
    this.onClick(this.__btnMove, this.offerButtons);
    this.onClick(this.__btnHeavenPowerGift, () => DialogUtils.show(GameFunNumber.HEAVENPOWERGIFT));
    this.listen(ModuleEvent.heavenPowerGift_timeChange, this.update);
    this.listen(ModuleEvent.playerprofessionupdate, this.updateProf);
    this.listen(ModuleEvent.skillsChecked, () => this.onUpdateMagic());
    this.listen(ModuleEvent.SkillListAdd, ({ type }) => this.onUpdateMagic(type));
    this.fill();
    // findIndex gives -1 when no skill can be learned or raised, and Math.max turns that into the
    // first place.
    this.selected = Math.max(0, this.types.findIndex(canGrow));
    this.update();
  }

  /** A skill has been learned or raised: it lights up, and what it does now is shown, unless he is at the next one already. */
  onUpdateMagic(type = 0): void {
    // A type that has no place gives -1: no cell lights up then, and the selection stays where it
    // is.
    const index = this.types.indexOf(type);
    this.fill(index);
    if (index >= 0 && !this.isChosen) this.selected = index;
    this.update();
  }

  /** The player has changed his profession. */
  updateProf(): void {
    this.fill();
    this.update();
  }

  private fill(lit = -1): void {
    const { skillLogic } = Logics;
    this.types = skillLogic.ownTypes.slice(0, PLACES);
    this.places.forEach(({ cell, name, dot, record }, i) => {
      // Past the end of types this is undefined, which leaves the place without a row: its cell
      // and dot are hidden and its name is emptied.
      const type = this.types[i];
      const learned = skillLogic.skillsLearned[type]?.oskill;
      const row = learned ?? (type ? SkillUtils.getSkillByType(type) : undefined);
      const isLock = row !== undefined && realmOf(row) > Logics.commonLogic.realmlevel;
      record.id = type;
      // Marks a skill whose realm is reached but which is not learned yet; one of a higher realm
      // gets the lock instead.
      record.isDisable = row !== undefined && !learned && !isLock;
      record.data =
        row &&
        ({
          skill: row,
          isActive: learned !== undefined,
          tips: SkillTips,
          notClick: true,
          isLock,
          isShowTag: true,
          levInfo: learned ? `${row.level}/${SkillUtils.getSkillMaxLevel(row.id)}` : '',
          scene3D: this.scene,
          playEffect: i === lit,
        } satisfies SkillCellData & { isActive: boolean });
      cell.dataSource = record;
      cell.visible = row !== undefined;
      cell.refresh();
      name.text = row?.name ?? '';
      dot.visible = row !== undefined && canGrow(type);
    });
  }

  private select(index: number): void {
    // Reads back the row that fill stored. An empty place has none, and choosing it does nothing.
    const row = (this.places[index].record.data as SkillCellData | undefined)?.skill;
    if (!row) return;
    if (realmOf(row) > Logics.commonLogic.realmlevel) {
      Logics.messageLogic.showSystemTips(StringUtils.format(T.needsRealm, realmName(realmOf(row))));
      return;
    }
    this.selected = index;
    this.isChosen = true;
    this.update();
  }

  /** Shows the chosen skill. */
  private update(): void {
    const type = this.types[this.selected];
    const { skillsLearned } = Logics.skillLogic;
    const learned = skillsLearned[type];
    const row = learned?.oskill ?? SkillUtils.getSkillByType(type);
    if (!row) return;
    const place = this.places[this.selected].cell;
    this.__selected.pos(place.x - FRAME, place.y - FRAME);
    assign(this.big, { id: type, isDisable: !learned, data: { skill: row } });
    this.__skill19.refresh();
    this.__txtSkillName.text = row.name;
    this.__txtSkillLev.text = StringUtils.format(T.level, row.level);
    // 12500 shows as 12, and anything under 1000 leaves the text empty.
    this.__txtSkillTime.text = (row.cooldownsecs ?? 0) >= 1000 ? StringUtils.format(T.coolDown, Math.floor(row.cooldownsecs! / 1000)) : '';
    // Offered on a phone alone, and not for a skill whose slot is -1 or that of the plain attack.
    this.__btnMove.visible = stage.onMobile && ![-1, ATTACK].includes(Logics.skillLogic.slotOf(type));
    this.showLevels(type, learned?.level ?? 0);
    // For a skill not yet learned the next step is the shown row itself; for one learned at level
    // 4 it is the row of level 5. Without such a row the max mark appears, and the button and both
    // cost boxes are hidden.
    const next = learned ? SkillUtils.getSkillByType(type, learned.level + 1) : row;
    this.__imgMax.visible = !next;
    this.__learnLevelBtn.visible = this.__boxItem.visible = next !== undefined;
    this.__boxItem1.visible = Boolean(next?.needitemtype1);
    this.__btnHeavenPowerGift.visible = next !== undefined && Logics.commonLogic.skillViewHeavenPowerGiftOpen && (row.level ?? 0) >= GIFT_FROM_LEVEL;
    if (!next) return;
    this.__learnLevelBtn.label = learned ? T.raise : T.learn;
    this.__imgWarning.visible = canGrow(type);
    this.__boxItem.x = next.needitemtype1 ? FIRST : ALONE;
    this.showCost(this.__item, this.__txtNums, next.needitemtype, next.needitemcount);
    if (next.needitemtype1) this.showCost(this.__item1, this.__txtNums1, next.needitemtype1, next.needitemcount1);
  }

  /** What every level does; the panel begins at the learned one. */
  private showLevels(type: number, learned: number): void {
    // The text is set twice: first just the levels below the learned one, to measure how far to
    // scroll, then all of them. Learned level 3 measures levels 1 and 2, so the panel opens at
    // level 3; at 0 or 1 it opens at the top. This counts on the list starting at level 1 without
    // gaps.
    const levels = levelsOf(type, learned);
    // The line that the next heading stands in is not above it.
    this.__desc.innerHTML = levels.slice(0, Math.max(0, learned - 1)).join('').replace(/<br>$/, '');
    const above = learned > 1 ? this.__desc.contextHeight : 0;
    this.__desc.innerHTML = levels.join('');
    // The text must have its full height before the panel is refreshed, and the scrolling comes
    // last, when the panel can reach that far.
    this.__desc.height = this.__desc.contextHeight;
    this.__panelDes.refresh();
    this.__panelDes.scrollTo(0, above);
  }

  private showCost(cell: SkillViewUI['__item'], label: SkillViewUI['__txtNums'], type = 0, count = 0): void {
    const have = heldAmount(type);
    cell.showItem(Item.fromTypeId(type));
    label.text = `${have}/${count}`;
    label.color = heldColor(have, count);
  }

  /** A phone has fewer buttons than there are keys: the player says which skills lie under his thumb. */
  private offerButtons(): void {
    const { skillLogic } = Logics;
    const type = this.types[this.selected];
    const keys = skillLogic.getHotkeySkillsId();
    // Leaves out the button the skill lies on already, since moving it there would change nothing.
    const others = buttonSlots(keys).filter((slot) => slot !== ATTACK && slot !== skillLogic.slotOf(type));
    ChoiceMenu.below(this.__btnMove, this, others.map((slot) => ({
      name: SkillUtils.getSkillById(keys[slot])?.name ?? T.FREE_BUTTON, run: () => skillLogic.moveSkill(type, slot),
    })));
  }

  private learn(): void {
    const type = this.types[this.selected];
    const { skillLogic } = Logics;
    const can = skillLogic.skillsLearned[type] ? skillLogic.checkCanUpLevByType(type, true) : skillLogic.checkCanLearned(type, true);
    if (!can) return;
    // Lets onUpdateMagic select the raised skill when the news of it comes. If the player picks
    // another place before that, select sets the flag again and his choice stays.
    this.isChosen = false;
    once(() => Game.commander.magic.learnSkill(type), Commands.MSG_MAGICINFO);
  }
}

/**
 * An opentype of 35 gives realm 3, and a row without one gives realm 0.
 */
const realmOf = ({ opentype = 0 }: SkillRow): number => Math.floor(opentype / 10);

/**
 * Serves learned and unlearned skills alike, so either check is enough; it decides the dots, the
 * warning on the details and the first selection.
 */
function canGrow(type: number): boolean {
  const { skillLogic } = Logics;
  return skillLogic.checkCanUpLevByType(type) || skillLogic.checkCanLearned(type);
}

/** Those to come are grey. */
function levelsOf(type: number, learned: number): string[] {
  // Sorted by level because showLevels cuts this list by position; a row without a level counts as
  // 0.
  const rows = [...skills.rows()].filter((row) => row.type === type).sort((a, b) => (a.level ?? 0) - (b.level ?? 0));
  return rows.map(({ level = 0, otherdesc }) => {
    const text = MessageUtils.formatString(otherdesc);
    // With level 3 learned, the text of level 3 keeps its colour and that of level 4 turns grey;
    // the heading stays as it is.
    return `${StringUtils.format(T.effectOfLevel, level)}<br>${level > learned ? `<font color='${UNLEARNED}'>${text}</font>` : text}<br><br>`;
  });
}
