import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { equipLines } from '#game/items/equipLines';
import { isAtTop, isFilled } from '#game/items/gates';
import { ownGear } from '#game/items/gearOf';
import { Logics } from '#game/Logics';
import { InfoView } from '#game/mainscreen/InfoView';
import { mapTable } from '#game/map/mapTables';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { OtherPlayers } from './OtherPlayers';

const GUILD_MODE = 3;
/** The only one that the auto-fight helper works in. */
const HELPER_MODE = 2;

/** The role as its plate on the main screen shows it, and what is known of other players. The character panel builds on it. */
export class ProfileLogic extends OtherPlayers {
  /** Buffs that are no statuses: elixirs, red packets, the platform's. */
  readonly buffs = new Set<number>();
  infoView: InfoView | null = null;

  override loginOk(): void {
    this.forgetQuestions();
    if (this.infoView) return;
    this.infoView = new InfoView();
    Logics.mainScreenLogic.addView(this.infoView);
  }

  /** Shows a buff that is no status (1), or no longer (0). */
  updateBuff(type: number, state: number): void {
    if (state) this.buffs.add(type);
    else this.buffs.delete(type);
    Common.evtMgr.dispatch(ModuleEvent.buffChangeMobile);
  }

  hasBuff(type: number): boolean {
    return this.buffs.has(type);
  }

  // ---- fire gear leads to thunder gear

  onEquipAllFireEquip(): boolean {
    return isFilled(ownGear, equipLines.isFireEquip);
  }

  isMaxAllFireEquip(): boolean {
    return isAtTop(ownGear, equipLines.isFireEquip);
  }

  // ---- PK mode

  /** Asks for another PK mode, from 1, within the map's rules. `needNotfy` false refuses in silence, `ignoreModeNotify` changes in silence. */
  changePkMode(mode: number, needNotfy = true, ignoreModeNotify = false): void {
    const map = mapTable.row(Logics.mapLogic.mapId);
    if (!map) return;
    const { commonLogic, driverLogic, messageLogic } = Logics;
    const refuse = (text: string): void => void (needNotfy && messageLogic.showSystemTips(text));
    if (map.pkmode && map.pkmode !== mode) return refuse(StringTable.PKMODE_FORBIT);
    if (map.allowpkmode && !String(map.allowpkmode).split(',').map(Number).includes(mode)) return refuse(StringTable.PKMODE_CHANGE_ERROR);
    if (Game.player.pkMode === mode) return;
    if (mode === GUILD_MODE && !commonLogic.myxianmengInfo) return messageLogic.showSystemTips(StringTable.PKBANGPAI);
    if (driverLogic.driver === 'assistant' && mode !== HELPER_MODE) return;
    Game.commander.msgAction.changePkMode(mode);
    if (!ignoreModeNotify)
      messageLogic.showSystemTips(StringUtils.format(StringTable.PKMODE_STRING, StringTable.PKMODE_NAME[mode - 1], StringTable.PKMODE_ABOUT[mode - 1]));
  }
}
