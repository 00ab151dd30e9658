/*
 * Draws one guild as a row: its number, name, level, boss, members against the cap, and power. The
 * join button passes the guild's id to the guild module, and a mark shows when the guild is the
 * player's own.
 */
import { StringUtils } from '#game/utils/StringUtils';
import { XianmengJoinRenderUI } from '#layouts/xianmengui/XianmengJoinRenderUI';
import { memberCap } from '../rules';
import { xianMengModule as guild } from '../XianMengModule';
import type { XianmengInfo } from '../XianmengRecords';

interface Listed {
  info: XianmengInfo;
  no: number;
  /** Only to look at. */
  show: boolean;
}

export class XianmengJoinRender extends XianmengJoinRenderUI<Listed> {
  protected override onEnable(): void {
    super.onEnable();
    // The id is read at the press, not when the row is enabled, so a row that has been given
    // another guild since joins that one.
    this.onClick(this.__btnJoin, () => guild.joinXianmeng(this.dataSource.info.id));
  }

  override draw(): void {
    super.draw();
    const { info, no, show } = this.dataSource;
    this.__txtNo.text = no;
    this.__txtName.text = info.name;
    this.__txtLevel.text = info.level;
    this.__txtBoss.text = info.bossname;
    this.__txtMember.text = `${info.member}/${memberCap(info)}`;
    this.__txtPower.text = StringUtils.formatScore(info.fightPower);
    this.__btnJoin.visible = !show;
    this.__imgMine.visible = info.id === guild.myXianmengId;
  }
}
