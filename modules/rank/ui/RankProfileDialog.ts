import { partnerOf } from '#game/chat/partners';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { Showcase } from '#game/looks/Showcase';
import { ModuleEvent } from '#game/ModuleEvent';
import { showHead } from '#game/ui/head/showHead';
import { roleFigure } from '#game/ui/rank/RankView';
import { RankProfileDialogUI } from '#layouts/rank/RankProfileDialogUI';

const FIGURE = { x: 300, y: 366, size: 1.25 };

/** Another player as he stands in the world, with all that he wears. It opens with his id. */
export class RankProfileDialog extends RankProfileDialogUI<number> {
  override _closeOther = false;
  override _need3D = true;
  private showcase: Showcase | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.__fontFight.align = 'center';
    if (this._scene3D) this._scene3D.mouseEnabled = false;
    this.showcase = new Showcase(this._scene3D, FIGURE.x, FIGURE.y, FIGURE.size);
    this.whileShown(() => this.showcase?.clear());
    this.listen(ModuleEvent.otherPlayerInfo, ({ playerId }) => { if (playerId === this.data) this.showPerson(); });
    this.listen(ModuleEvent.otherPlayerEquip, this.showGear);
    this.listen(ModuleEvent.friendsChange, this.showWays);
    this.onClick(this.__btnTalk, () => this.may(F.PRIVATECHAT) && this.info && Common.evtMgr.dispatch(ModuleEvent.evt_msg_chat, partnerOf(this.info)));
    this.onClick(this.__btnTeam, () => this.may(F.TEAMUP) && Common.evtMgr.dispatch(ModuleEvent.friendsTeam, this.id));
    this.onClick(this.__btnFriend, () => this.may(F.FRIENDS) && Common.evtMgr.dispatch(ModuleEvent.friendsAdd, this.id, this.info?.szName ?? ''));
    this.reOpen();
  }

  /** Opened again, for somebody else. */
  reOpen(): void {
    const { profileLogic } = Logics;
    profileLogic.requestOtherPlayerInfo(this.id);
    profileLogic.requestOtherEquip(this.id, P.ITEMPOSITION_WRISTBANDS, false, P.ITEMPOSITION_CLOTH);
    profileLogic.requestOtherEquip(this.id, P.ITEMPOSITION_RARETREASUREEQUIPB, false, P.ITEMPOSITION_STARSHIELDEQUIP);
    // Tips tell what the places have grown.
    profileLogic.requestOtherEquipPart(this.id, P.ITEMPOSITION_WRISTBANDS, false, P.ITEMPOSITION_CLOTH);
    profileLogic.requestOtherGem(this.id);
    profileLogic.requestOtherLines(this.id);
    this.showcase?.clear();
    this.showPerson();
    this.showGear();
    this.showWays();
  }

  private get id(): number { return this.data ?? 0; }
  private get info() { return Logics.profileLogic.otherPlayerBaseInfo[this.id]; }

  private may(fun: number): boolean {
    return Logics.distributeLogic.isFunctionOpen(fun, true);
  }

  private showPerson(): void {
    const { info } = this;
    this.__txtName.text = info?.szName ?? '';
    this.__txtLevel.text = info ? `Cấp ${info.level}${info.gangName ? ` · ${info.gangName}` : ''}` : '';
    this.__fontFight.value = info?.fightPower ?? 0;
    [this.__atk, this.__def, this.__life].forEach((text, i) => { text.text = String([info?.atk, info?.def, info?.life][i] ?? ''); });
    showHead(this.__imgHead, { profession: info?.prof ?? 1, headunreal: info?.head, headframeunreal: info?.headFrame });
    if (info) this.showcase?.show(roleFigure(info));
  }

  private showGear(): void {
    const worn = Logics.itemLogic.otherItemEquip[this.id];
    Logics.playerLogic.palyerEquipArr.forEach((position, i) => {
      const item = worn?.get(position);
      this[`__item${(i + 1) as 1}`].showItem(item);
      this[`__slot${(i + 1) as 1}`].text = item ? '' : StringTable.EQUIP_POSITION_NAME[position];
    });
  }

  private showWays(): void {
    const isOwn = this.id === Game.player.id;
    this.__btnTalk.visible = this.__btnTeam.visible = !isOwn;
    this.__btnFriend.visible = !isOwn && !(this.id in Logics.commonLogic.friendsInfo);
  }
}
