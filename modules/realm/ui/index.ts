import { realmName, realms } from '#game/actors/actorTables';
import { leaveIn } from '#game/dungeon/leaveIn';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { StringUtils } from '#game/utils/StringUtils';
import { RealmBigBreakDialogUI } from '#layouts/realm/RealmBigBreakDialogUI';
import { RealmSmallBreakDialogUI } from '#layouts/realm/RealmSmallBreakDialogUI';
import { broughtBy } from '../brings';
import { realmModule } from '../RealmModule';
import { RealmStringTable as T } from '../RealmStringTable';

export { ReamlView1 } from './ReamlView1';

/** The player's realm, and what other features have to do with it. */
export class RealmDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = realmModule.hub;
}

const SECONDS = 10;
/** Early, middle and late. */
const stages = ['qq', 'zq', 'hq'];
const realmPicture = (level: number): string => `realmbreak/img_sjcg_jd${realms.row(level)?.realm ?? 0}.png`;

/** The next stage of a realm is reached; opened with the new level. */
export class RealmSmallBreakDialog extends RealmSmallBreakDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const stage = (this.data + 2) % 3;
    this.__lev1.skin = `realmbreak/img_sjcg_${stages.at(stage - 1)}.png`;
    this.__lev2.skin = `realmbreak/img_sjcg_${stages[stage]}.png`;
    this.__type1.skin = this.__type2.skin = realmPicture(this.data);
    leaveIn(this, SECONDS, { button: this.__btnok, label: this.__labeltime, text: T.time });
  }
}

/** A new realm is reached. However it closes, the player leaves the map of the tribulation. */
export class RealmBigBreakDialog extends RealmBigBreakDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.__type.skin = realmPicture(this.data);
    const news = broughtBy(this.data).map(({ desc }) => desc);
    const name = realmName(this.data);
    this.__reached.innerHTML = news.length ? `${StringUtils.format(T.realmReached, name)}:<br/>${news.join('<br/>')}` : name;
    leaveIn(this, SECONDS, { button: this.__btnok, label: this.__labeltime, text: T.time });
    this.whileShown(() => { if (Logics.mapLogic.mapId === MapIdConst.REALMDUJIEMAP) Game.commander.duplicate.toExit(); });
  }
}
