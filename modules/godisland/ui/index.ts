import type { BossRow } from '#game/actors/actorTables';
import { monstertype } from '#game/actors/actorTables';
import { BossEName } from '#game/boss/BaseFightBossLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { conditionRows } from '#game/data/conditions';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { GodIslandDialogUI } from '#layouts/godislandui/GodIslandDialogUI';
import { GodIslandPriDialogUI } from '#layouts/godislandui/GodIslandPriDialogUI';
import { GodIslandRenderUI } from '#layouts/godislandui/GodIslandRenderUI';
import { ValdallRender } from '#modules/valdprivilege/ui/ValdallRender';
import { revelationPrivileges } from '../continents';
import { GodIslandEName, godIslandModule as module } from '../GodIslandModule';
import { concat, GodIslandStringTable as T } from '../GodIslandStringTable';

const [ENOUGH, LACKS] = ['#6bff1b', '#ff3d3d'];
/** The second page begins with the last continent of the first. */
const SECOND = 4;
const ON_PAGE = 5;
const places = ['cloudSea', 'lotusPond', 'cliff', 'bambooMoon', 'frostLake', 'thunder', 'soulRiver', 'summit', 'moonPalace'];

/** Continents that the player has reached, and the tower beside them. */
export class GodIslandDialog extends GodIslandDialogUI {
  override _isNeedMidNightClose = true;
  private readonly continents = this.__list.of(GodIslandRender);
  private first = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.continents.release());
    this.onClick(this.__btnLeft, () => this.turn(0));
    this.onClick(this.__btnRight, () => this.turn(SECOND));
    this.onClick(this.__btnPri, () => void Common.dlgMgr.openByName('godisland', 'GodIslandPriDialog'));
    this.onClick(this.__tower, () => void DialogUtils.openDialogBySystmeId(GameFunNumber.SHENJTOWER, null, false));
    this.listen(GodIslandEName.refreshviewui, () => this.turn(this.first));
    this.listen(BossEName.changed, () => this.turn(this.first));
    this.keepDrawn(this.showStamina);
    this.turn(module.curMapIndex > SECOND ? SECOND : 0);
  }

  private showStamina(): void {
    const { shenJTowerTili: left } = Logics.commonLogic;
    this.__labCon1.innerHTML = concat(3, left > 0 ? ENOUGH : LACKS, left);
  }

  private turn(first: number): void {
    this.first = first;
    this.__btnLeft.visible = first > 0;
    this.__btnRight.visible = first === 0 && module.curMapIndex > SECOND;
    this.continents.array = Array.from({ length: ON_PAGE }, (_, i) => first + i).filter((continent) => continent <= module.curMapIndex && module.bossInfo(continent).length);
  }
}

export class GodIslandRender extends GodIslandRenderUI<number> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      const bosses = module.bossInfo(this.dataSource);
      module.enterMap((bosses.find((row) => module.isAlive(row)) ?? bosses[0]).id);
    });
  }

  override draw(): void {
    super.draw();
    const bosses = module.bossInfo(this.dataSource);
    const [first] = bosses;
    const { commonLogic } = Logics;
    const flying = monstertype.row(first.id)?.param1 ?? 0;
    this.__imgPlace.skin = `scene/${places[this.dataSource]}.jpg`;
    this.__labName.text = T.islandNamse[this.dataSource];
    this.__labCon.innerHTML = gatesOf(first).join('<br/>');
    this.__labFly.innerHTML = concat(1, commonLogic.divinityDownLevel() > flying ? ENOUGH : LACKS, flying);
    this.__labLive.text = StringUtils.format(T.living, bosses.filter((row) => module.isAlive(row)).length, bosses.length);
    this.__btn.gray = module.lockOf(this.dataSource + 1) !== undefined;
    this.__tisp.visible = module.waitingLayers().includes(this.dataSource + 1);
  }
}

/** What a continent asks for, and how far the player is with it. */
function gatesOf({ unlockid1, unlockid2 }: BossRow): string[] {
  const { commonLogic } = Logics;
  return [unlockid1, unlockid2].flatMap((id) => {
    const row = conditionRows.row(id ?? 0);
    return row ? [concat(0, commonLogic.isCompeletVL(row.id) ? ENOUGH : LACKS, row.desc, StringUtils.formatScore(commonLogic.getVLCompeleteNum(row.id)), StringUtils.formatScore(commonLogic.getVLFinishNum(row)))] : [];
  });
}

/** Privileges of revelation gear. */
export class GodIslandPriDialog extends GodIslandPriDialogUI {
  override _closeOther = false;
  private readonly held = this.__list.of<number>(GodIslandPriContentRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.held.release());
    this.listen(GodIslandEName.refreshviewui, this.fill);
    this.fill();
  }

  private fill(): void {
    const rankOf = (id: number): number => revelationPrivileges.row(id)?.rank ?? 0;
    this.held.array = module.ziyuanPricilege.toSorted((a, b) => rankOf(a) - rankOf(b));
    this.__nopri.visible = !module.ziyuanPricilege.length;
  }
}

export class GodIslandPriContentRender extends ValdallRender {
  protected override rowOf(id: number) { return revelationPrivileges.row(id); }
}
