/*
 * Shows for ten seconds what the realm after the current one will bring, then removes itself; the
 * button ends it sooner. Everything is read from realmModule.curLev once, on enabling.
 */
import { realms } from '#game/actors/actorTables';
import { StringUtils } from '#game/utils/StringUtils';
import { RealmOpenViewUI } from '#layouts/realm/RealmOpenViewUI';
import { broughtByNextRealm } from '../brings';
import { realmModule } from '../RealmModule';
import { RealmStringTable } from '../RealmStringTable';
import { RealmOpenRender } from './RealmBreakRender';

const STAYS_S = 10;
const HIGHEST = 11;
const CELLS = 4;

/** Lies over the realm's page after a new realm: what the one after it will bring. It goes by itself. */
export class RealmOpenview extends RealmOpenViewUI {
  private readonly cells = this.__list.of(RealmOpenRender);

  protected override onEnable(): void {
    super.onEnable();
    const { realm = 0 } = realms.row(realmModule.curLev) ?? {};
    // The picture is that of the following realm, capped at the last one: realm 4 gives 5, realm
    // 11 stays at 11, and a level without a row gives 1.
    this.__lev.skin = `realmopen/img_jj_jd${Math.min(HIGHEST, realm + 1)}.png`;
    // When more is brought than there are cells, the last four entries are kept.
    this.cells.array = broughtByNextRealm(realmModule.curLev).slice(-CELLS);
    this.onClick(this.__btnenter, () => this.removeSelf());
    this.countSeen(STAYS_S, (left) => {
      this.__txtTime.text = StringUtils.format(RealmStringTable.time, left);
      if (!left) this.removeSelf();
    });
  }
}
