/*
 * Draws the page of the sword's soul: three part cards, the sums they give, the skill and the
 * button that wakes or evolves the soul. The view's fill runs through keepDrawn and reads
 * everything from the shared `soul`, and each card's draw does the same for its own part. Clicks
 * only ask `soul` to raise, evolve or learn; neither class keeps a level or price of its own.
 * Whether the soul is awake decides the texts, the heights and the places of the elements.
 */
import { SkillUtils } from '#game/fight/SkillUtils';
import { attributes } from '#game/data/attributes';
import { gainsOf } from '#game/data/gains';
import { showPower } from '#game/looks/ui/lookParts';
import { showSkill } from '#game/looks/ui/showSkill';
import { can, costs, heldColor, heldFor, heldText } from '#game/shop/costs';
import { Item } from '#game/items/Item';
import { digits, percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { FlySwordSoulViewUI } from '#layouts/flysword/FlySwordSoulViewUI';
import { SoulPartRenderUI } from '#layouts/flysword/SoulPartRenderUI';
import { flySwordModule } from '../FlySwordModule';
import { levelOf, shareOf, soulSkill } from '../soul';

const { soul } = flySwordModule;
const TEXTS = {
  asleep: 'Kiếm Hồn đang ngủ',
  awake: 'Kiếm Hồn đã thức',
  evolved: 'Đại Tiến Hóa tầng %1',
  wake: 'Đánh thức',
  evolve: 'Đại Tiến Hóa',
  level: 'Cấp %1',
  skill: 'Cấp %1',
  unknown: 'Chưa học',
  rule: 'Mỗi lần Đại Tiến Hóa mở thêm 10 cấp cho cả ba phần. Cả ba phải đầy cấp thì kiếm hồn mới tiến hóa tiếp.',
};

/** While the soul sleeps there is less to tell: how high a card is, where it says what it gives. */
const CARD = { awake: 490, asleep: 264 };
const GAIN = { awake: 280, asleep: 222 };
/** Where the page speaks of the skill: below what the parts give, and before they give anything. */
const ABOUT = { below: 206, alone: 20 };
/** It is woken below its parts, as that is all there is to do: both stand in the middle of the page. */
const BUTTON = { awake: [732, 500], asleep: [240, 448] } as const;
/**
 * While the soul sleeps the cards are shorter, so the headline and the parts stand lower.
 */
const HEAD = { awake: 16, asleep: 72 };
const PARTS = { awake: 64, asleep: 124 };

/**
 * One part's card: its level, what the next level adds, and either the price or the reason why it
 * cannot be raised.
 */
class SoulPartRender extends SoulPartRenderUI<{ id: number; name: string; gives: number }> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnUp, () => soul.parts.raise(this.dataSource.id));
  }

  override draw(): void {
    super.draw();
    const { id, name, gives } = this.dataSource;
    const level = soul.level(id);
    const next = soul.parts.next(id);
    const refusal = soul.parts.raiseRefusal(id);
    // True for every refusal given as a text, so also while the soul sleeps or waits for an
    // evolution, not only at the last level.
    const isFull = typeof refusal === 'string';
    // Only the first cost is shown. Without one, `price` is undefined and both the item and the
    // button are hidden.
    const [price] = isFull ? [] : costs(next);
    this.__labName.text = name;
    this.__imgpart.skin = `flyswordsoul/img_part${id}.png`;
    this.__imgpart.gray = !soul.active;
    this.__labLv.text = soul.active ? StringUtils.format(TEXTS.level, level) : '';
    this.__slider.visible = soul.active;
    // Filled within the current ten levels: level 13 after one evolution gives (13 - 10) / 10 =
    // 0.3.
    this.__slider.value = shareOf(level, soul.bigLv);
    this.__sheet.height = soul.active ? CARD.awake : CARD.asleep;
    this.__labAdd.y = soul.active ? GAIN.awake : GAIN.asleep;
    // Only the part's own attribute is compared, between the present level and the next; a level
    // that does not give it counts as 0.
    const [now, then] = [levelOf(id, level), next].map((row) => gainsOf(row).find(([type]) => type === gives)?.[1] ?? 0);
    // A sleeping soul also has a refusal, but its card still tells what the next level would add.
    this.__labAdd.text = isFull && soul.active ? '' : `${attributes.find(({ type }) => type === gives)!.name} +${then - now}`;
    this.__item.visible = this.__btnUp.visible = price !== undefined;
    // While the soul sleeps, the page says so.
    this.__labNum.text = isFull && soul.active ? refusal : '';
    this.__warn.visible = can(refusal);
    // Without a price the text set above has to stay; with one, the held and needed amounts
    // replace it.
    if (!price) return;
    const held = heldFor(price);
    this.__item.showItem(Item.fromTypeId(price.item, 1));
    this.__labNum.innerHTML = `<font color='${heldColor(held, price.num)}'>${held}/${price.num}</font>`;
  }
}

export class FlySwordSoulView extends FlySwordSoulViewUI {
  private readonly parts = this.__parts.of(SoulPartRender);

  protected override onEnable(): void {
    super.onEnable();
    this.__fightpower.align = 'center';
    this.__desc1.text = TEXTS.rule;
    this.onClick(this.__btnActive, () => soul.evolve());
    this.keepDrawn(this.fill);
  }

  /**
   * Sets the whole page anew from the soul's present state, so nothing depends on what an earlier
   * run left.
   */
  private fill(): void {
    const { parts: { total, form }, bigLv, active, skillLv } = soul;
    this.parts.array = [...form.rows.rows()];
    this.__labBig.text = bigLv > 0 ? StringUtils.format(TEXTS.evolved, bigLv) : active ? TEXTS.awake : TEXTS.asleep;
    showPower(this.__fightpower, total.fightPower, this.__gives);
    this.__about.y = total.fightPower > 0 ? ABOUT.below : ABOUT.alone;
    // Comes after the place of the skill's text has been set, since the sheet ends where that text
    // ends.
    this.__sheet.height = this.__about.y + this.__about.height;
    // The sums are coloured only when the soul is awake and no part has a further level.
    const isTop = active && this.parts.array.every(({ id }) => !soul.parts.next(id));
    [this.__labAtk, this.__labDef, this.__labLife].forEach((text, i) => {
      const value = digits([total.atk, total.def, total.life][i]);
      text.innerHTML = isTop ? heldText(true, value) : value;
    });
    [this.__labatkaddpercent, this.__labdefaddpercent, this.__lablifeaddpercent].forEach((text, i) => {
      // The labels run attack, defence, life, while the parts run life, defence, attack: label 0
      // belongs to part 3 and label 2 to part 1.
      const part = 3 - i;
      text.text = `+${percent(levelOf(part, soul.level(part))?.attrpercent ?? 0)}`;
    });
    // An unlearned skill has level 0 and falls back to the row of level 1, so that the page can
    // show what there is to learn.
    const row = soulSkill.row(skillLv) ?? soulSkill.row(1);
    // The price is that of the level after the present one.
    const price = costs(soulSkill.row(skillLv + 1)).map(({ item, num }) => `${item}*${num}`);
    showSkill(this.__skill, row?.skill ?? 0, skillLv > 0, { skillLev: skillLv, needDesc: price, callback: () => soul.learn() });
    this.__warnSkill.visible = can(soul.skillRefusal());
    this.__labSkill.text = [SkillUtils.getSkillById(row?.skill ?? 0)?.name ?? '', skillLv ? StringUtils.format(TEXTS.skill, skillLv) : TEXTS.unknown].join(
      '\n',
    );
    // The button appears only when the soul can be woken or evolve; otherwise the rule text has to
    // explain what is missing.
    this.__btnActive.visible = this.__warnActive.visible = can(soul.evolveRefusal());
    const state = active ? 'awake' : 'asleep';
    const [x, y] = BUTTON[state];
    this.__btnActive.pos(x, y);
    this.__labBig.y = HEAD[state];
    this.__parts.y = PARTS[state];
    this.__btnActive.label = active ? TEXTS.evolve : TEXTS.wake;
  }
}
