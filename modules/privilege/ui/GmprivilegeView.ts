import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { MessageUtils } from '#game/utils/MessageUtils';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { GmprivilegeViewUI } from '#layouts/privilege/GmprivilegeViewUI';
import { PrivilegeContentRenderUI } from '#layouts/privilege/PrivilegeContentRenderUI';
import { PrivilegeItemRenderUI } from '#layouts/privilege/PrivilegeItemRenderUI';
import { PrivilegeTabRenderUI } from '#layouts/privilege/PrivilegeTabRenderUI';
import { type GmLevel, gmLevels } from '../gmLevels';
import { PrivilegeEName } from '../PrivilegeEName';
import { privilegeModule } from '../PrivilegeModule';
import { PrivilegeStringTable } from '../PrivilegeStringTable';

const { NEWCONTENT, skintagname } = PrivilegeStringTable;
const { format } = StringUtils;
const CAPTION = '#f7cd91';
const [ENOUGH, SHORT] = ['#6bff1b', '#ff3d3d'];
const FLOAT_MS = 800;
const FLOAT = 8;
/** Where the button for items stands: alone, and beside the one for KNB. */
const [ALONE, BESIDE] = [698, 787];

/** The GM levels: what each brings, and what the next one costs. */
export class GmprivilegeView extends GmprivilegeViewUI {
  private readonly levels = this.__list.of<number>(PrivilegeTabRender, true);
  private readonly lines = this.__listtask.of<Line>(PrivilegeContentRender);
  private readonly awards = [this.__item1, this.__item2, this.__item3, this.__item4, this.__item5].map((place) => place.addChild(new PrivilegeItemRender()));

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnactive, () => privilegeModule.raise());
    this.onClick(this.__yuanbaoactive, () => privilegeModule.buy());
    this.listen(PrivilegeEName.updateInfo, this.fill);
    this.listen(PrivilegeEName.statuschange, (floats) => (floats ? this.float() : this.rest()));
    this.levels.selectHandler = () => this.show();
    this.whileShown(() => {
      this.rest();
      this.levels.selectedIndex = -1;
    });
    this.fill();
    this.keepDrawn(this.show);
    this.float();
  }

  /** Begins with the level to be raised next. */
  private fill(): void {
    const { gmLev, maxGmLev } = privilegeModule;
    this.levels.array = [...gmLevels.ids()];
    this.levels.selectedIndex = Math.min(gmLev, maxGmLev - 1);
    this.levels.scrollTo(Math.max(0, this.levels.selectedIndex));
    this.show();
  }

  private show(): void {
    const row = gmLevels.row(this.levels.selectedIndex + 1);
    if (!row) return;
    const { id, des, tag, awards } = row;
    const tags = tag.split('-').map(Number);
    this.lines.array = des.split('~').map((text, i) => ({ text, tag: tags[i] || 0, isFirst: i === 0 }));
    this.__priname.skin = `gmprivilege/img_gmtq_title10${id}.png`;
    this.__priawardname.skin = `gmprivilege/img_gmtq_title20${id}.png`;
    const items = awards.split(',').map((pair) => pair.split('*').map(Number));
    this.awards.forEach((cell, i) => cell.show(i, ...((items[i] ?? []) as [number?, number?])));
    const { gmLev } = privilegeModule;
    const isNext = id === gmLev + 1;
    this.__price.visible = isNext;
    this.__hasactive.visible = !isNext;
    if (isNext) this.showPrice(row);
    else this.__hasactive.skin = `gmprivilege/img_ggmz_${id <= gmLev ? 'dqgm' : 'syjgm'}.png`;
  }

  private showPrice(row: GmLevel): void {
    const hasKnb = privilegeModule.hasKnb(row);
    const isSold = privilegeModule.isSold(row);
    this.__imgItem.showItem(Item.fromTypeId(row.needitem, row.needitemnum));
    this.__yyy.innerHTML = format(NEWCONTENT[0], CAPTION);
    this.__btnactive.label = NEWCONTENT[1];
    this.__canwarning.visible = privilegeModule.hasItems(row);
    this.__yuanbaobox.visible = isSold;
    this.__yuanbaoactive.visible = this.__yuanbaowarning.visible = isSold && hasKnb;
    this.__btnactive.x = isSold && hasKnb ? BESIDE : ALONE;
    this.__descvalue.text = '';
    this.__th.innerHTML = format(NEWCONTENT[2], CAPTION);
    this.__tehui.innerHTML = format(NEWCONTENT[3], hasKnb ? ENOUGH : SHORT, StringUtils.formatScore(Game.player.baseemoney), digits(row.originalprice ?? 0));
  }

  private float(): void {
    for (const cell of this.awards) {
      const move = (y: number): void => void Tween.to(cell, { y }, FLOAT_MS, null, () => move(y ? 0 : FLOAT));
      Tween.clearAll(cell);
      move(cell.y < FLOAT ? FLOAT : 0);
    }
  }

  private rest(): void {
    for (const cell of this.awards) Tween.clearAll(cell);
  }
}

class PrivilegeTabRender extends PrivilegeTabRenderUI<number> {
  override draw(): void {
    super.draw();
    const level = this.dataSource;
    const { gmLev } = privilegeModule;
    this.__btn.label = `GM${level}`;
    this.__btn.gray = level > gmLev;
    this.__imgtag.visible = level <= gmLev;
    this.__tisp.visible = level === gmLev + 1 && privilegeModule.checkGm();
  }
}

interface Line {
  text: string;
  tag: number;
  isFirst: boolean;
}

/** A privilege; a light runs round the first one. */
class PrivilegeContentRender extends PrivilegeContentRenderUI<Line> {
  private light: Sprite | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.glow(false));
  }

  override draw(): void {
    super.draw();
    const { text, tag, isFirst } = this.dataSource;
    this.__str1.innerHTML = MessageUtils.formatString(text);
    this.__tag.visible = tag > 0;
    if (tag) this.__tag.skin = skintagname[tag] ?? '';
    this.glow(isFirst);
  }

  private glow(isOn: boolean): void {
    if (isOn === Boolean(this.light)) return;
    this.light?.destroy();
    this.light = undefined;
    if (!isOn) return;
    const light = new MovieAnimation('rw_', 'task', 16);
    light.interval = 85;
    light.mouseEnabled = false;
    light.scaleX = 1.2;
    light.scaleY = 0.7;
    this.light = this.addChildAt(light.pos(-20, -10), this.getChildIndex(this.__str1) + 1);
    light.play(0, true);
  }
}

class PrivilegeItemRender extends PrivilegeItemRenderUI {
  protected override onEnable(): void {
    super.onEnable();
    this.hear(this.__item, Events.mouseOver, () => Common.evtMgr.dispatch(PrivilegeEName.statuschange, false));
    this.hear(this.__item, Events.mouseOut, () => Common.evtMgr.dispatch(PrivilegeEName.statuschange, true));
  }

  /** The first two stand out. */
  show(place: number, type?: number, amount = 1): void {
    this.visible = Boolean(type);
    if (!type) return;
    const item = Item.fromTypeId(type, amount);
    this.__item.showItem(item, { isShowUpTag: Logics.itemLogic.checkEquip(item) });
    this.__imglight.visible = place < 2;
    this.__di.visible = place >= 2;
  }
}
