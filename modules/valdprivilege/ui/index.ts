/*
 * Draws the window of the player's privileges with two pages, one for what he holds and one for
 * what monsters dropped for him today. Both read from the privilege module and keep no numbers of
 * their own; they fill when they are enabled and again at each `privilegesChanged`. The page of
 * drops also asks the server whenever it is enabled, so it begins with the sums last known and
 * corrects them as answers arrive.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { privileges } from '#game/items/activationTables';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { moneyName } from '#game/shop/costs';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { digits } from '#game/utils/StringsCommonUtils';
import { ValdAttrViewUI } from '#layouts/valdprivilege/ValdAttrViewUI';
import { ValdContenViewUI } from '#layouts/valdprivilege/ValdContenViewUI';
import { ValdpriAllDialogUI } from '#layouts/valdprivilege/ValdpriAllDialogUI';
import { CULTIVATION, SILVER } from '../drops';
import { privilegesChanged, valdprivilegeModule as module } from '../ValdprivilegeModule';
import { byRank, ValdallRender } from '#game/ui/cell/ValdallRender';

export { ValdprivilegeDialog, ValdprivilegePanel } from './packs';

/** The privileges that the player holds, the best of each kind. */
export class ValdContenView extends ValdContenViewUI {
  private readonly held = this.__list.of<number>(ValdallRender);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(privilegesChanged, this.fill);
    this.onClick(this.__btnHunt, () => DialogUtils.show(GameFunNumber.FIGHTBOSS));
    this.fill();
  }

  private fill(): void {
    const all = module.ziyuanPricilege;
    const { shengDianPrivilegeIDs } = Logics.commonLogic;
    // A privilege gives way when the one named by its `show` is held too: if 1011 named 1012, who
    // holds both would see 1012 alone. Ids without a row and those in `shengDianPrivilegeIDs` are
    // left out as well.
    const isShown = (id: number): boolean => {
      const row = privileges.row(id);
      return row !== undefined && !all.includes(row.show ?? 0) && !shengDianPrivilegeIDs.includes(id);
    };
    // `filter` makes a new array, so sorting it leaves the module's own order as it was.
    this.held.array = all.filter(isShown).sort(byRank);
    this.__list.visible = all.length > 0;
    this.__nopri.visible = this.__btnHunt.visible = !all.length;
  }
}

const today = (sum: number): string => `Hôm nay: ${digits(sum)}`;
/** Nothing before the first drop of the day. */
const line = (what: string, sum: number, cap: number): string => (sum > 0 && cap > 0 ? `${what}: ${digits(sum)}/${digits(cap)}` : '');

/** What monsters have dropped today for them. */
export class ValdAttrView extends ValdAttrViewUI {
  protected override onEnable(): void {
    super.onEnable();
    // Listening begins before the question goes out, so that no answer can come unheard.
    this.listen(privilegesChanged, this.fill);
    module.askDrops();
    this.fill();
  }

  private fill(): void {
    const { daodaoyuanbao, shenzhuangyuanbao, daodaoyinding, daodaoxiuwei } = module;
    this.__name1.text = moneyName(ItemResource.SPECIAL_EMONEY);
    this.__name2.text = moneyName();
    this.__name3.text = moneyName(ItemResource.XIUWEI);
    // The headline adds both sources of KNB, while the lines further down tell them apart, since
    // each has a cap of its own.
    this.__l1.text = today(daodaoyuanbao + shenzhuangyuanbao);
    this.__l2.text = today(daodaoyinding);
    this.__l3.text = today(daodaoxiuwei);
    const [knb, silver, cultivation] = [module.hasYbPrivilege(), module.hasYindPrivilege(), module.hasXWPrivilege()];
    this.__active.visible = !knb;
    this.__active1.visible = !silver;
    this.__active2.visible = !cultivation;
    // With 37 from monsters under privilege 1012 and 9 from gear whose awakenings allow 15, there
    // are two lines, 37 of 200 and 9 of 15. A source without drops or cap gives an empty line,
    // which is filtered out so that no break is left over.
    this.__desc1.innerHTML = [line('Yêu thú rơi', daodaoyuanbao, module.maxyuanbao()), line('Trang bị thức tỉnh', shenzhuangyuanbao, module.juexingmax())]
      .filter(Boolean)
      .join('<br/>');
    // The silver cap is a constant and does not fall to 0 without the privilege, as that of KNB
    // does, so the privilege itself has to be asked for.
    this.__desc2.text = silver ? line('Yêu thú rơi', daodaoyinding, SILVER.cap) : '';
    this.__desc3.text = cultivation ? line('Yêu thú rơi', daodaoxiuwei, CULTIVATION.cap) : '';
  }
}

const PAGES = [{ name: 'Đặc quyền', page: ValdContenView }, { name: 'Rơi hôm nay', page: ValdAttrView }];

export class ValdpriAllDialog extends ValdpriAllDialogUI {
  override _closeOther = false;
  override _isNeedMidNightClose = true;
  private readonly pages = new HubPages(this, PAGES, this.__tabList.of(HubTabRender, 'selectable'));

  protected override onEnable(): void {
    super.onEnable();
    this.pages.open({ page: PAGES[0] });
  }
}
