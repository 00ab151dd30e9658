import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { duplicates } from '#game/dungeon/dungeonTables';
import { resultStands } from '#game/dungeon/leaveIn';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { showLook } from '#game/ui/buttonLooks';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { XianMengBossDialogUI } from '#layouts/xianmengui/XianMengBossDialogUI';
import { bossPrize, GRADES } from '../BossRecords';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule } from '../XianMengModule';
import { XianmengStringTable as T } from '../XianmengStringTable';

const { boss } = xianMengModule;
const FULL_BAR = 226;
/** The chosen grade stands higher than the others. */
const ROWS = { raised: 130, lowered: 142 };

export class XianMengBossDialog extends XianMengBossDialogUI {
  override _closeOther = false;
  override _staying = true;

  protected override onAwake(): void {
    super.onAwake();
    Common.tipsManager.register(this.__btnTips, CommonTips, T.xianmengbossInfo);
  }

  protected override onEnable(): void {
    super.onEnable();
    // The next boss waits behind what the last one has brought.
    this._toTop = !resultStands();
    this.listen(XianmengEName.onBossInfo, this.update);
    this.onClick(this.__btnGo, () => (Logics.commonLogic.myxianmengInfo ? boss.toFightBoss() : xianMengModule.showPage('all')));
    this.grades.forEach(({ card }, i) => this.onClick(card, () => boss.choose(GRADES[i])));
    this.update();
  }

  private get grades() {
    return [{ card: this.__grade1, picture: this.__img1 }, { card: this.__grade2, picture: this.__img2 }, { card: this.__grade3, picture: this.__img3 }];
  }

  private update(): void {
    const chosen = boss.getDuplicateDifficulty();
    this.grades.forEach(({ card, picture }, i) => {
      const grade = GRADES[i];
      const isChosen = grade === chosen;
      // Pictures of the grades that are not chosen are paler.
      picture.skin = `unpack/${StringUtils.format(T.bossPicture, isChosen ? grade : 11 * grade)}.png`;
      card.y = isChosen ? ROWS.raised : ROWS.lowered;
      if (isChosen) this.__imgSelect.pos(card.x - 4, card.y - 4);
    });
    bossPrize(chosen).forEach(({ item, num }, i) => (i ? this.__item2 : this.__item1).showItem(Item.fromTypeId(item, num)));
    const width = boss.getCurrBossLifeProgress();
    this.__imgLife.width = width;
    this.__txtLife.text = `${Math.floor((100 * width) / FULL_BAR)}%`;
    for (const part of [this.__imgBar, this.__imgLife, this.__txtLife]) part.visible = boss.bossDuplicateID > 0;
    this.__tisp.visible = boss.bossLeftFightTime > 0;
    const isMember = Logics.commonLogic.myxianmengInfo !== undefined;
    this.__txtName.text = isMember ? monstertype.row(duplicates.row(boss.bossDuplicateID)?.monstertype1 ?? 0)?.name ?? '' : T.guildFirst;
    this.__txtLeft.text = isMember ? `${T.bossAttemptsLeft}${boss.bossLeftFightTime}` : '';
    this.__btnGo.label = isMember ? T.fightBoss : T.findGuild;
    if (!isMember) showLook(this.__btnGo, 'gold');
  }
}
