/*
 * Shows another player's name, level, power, figure and worn items, with buttons to talk to him,
 * team up or befriend him. Once shown, it listens for news, sends its requests and draws at once
 * from what the logics already hold; each answer then arrives as an event and draws its part
 * again. The page stores only the player's id and reads everything else afresh from the shared
 * logics at each drawing.
 */
import type { UIScene3D } from '#engine/world/UIScene3D';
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
import { digits } from '#game/utils/StringsCommonUtils';
import { RankProfilePropertyViewUI } from '#layouts/rank/RankProfilePropertyViewUI';

/**
 * Where the figure stands and how large, handed to the showcase as it is made.
 */
const FIGURE = { x: 307, y: 356, size: 1.3 };
/** Who has not been told of by then is not there any more. */
const PATIENCE_MS = 3000;

/** Another player as he stands in the world, with all that he wears on his body. */
export class RankProfilePropertyView extends RankProfilePropertyViewUI {
  /** The other player's id. */
  data = 0;
  private readonly showcase: Showcase;

  constructor(scene?: UIScene3D) {
    super();
    this.__fontFight.align = 'center';
    this.showcase = new Showcase(scene, FIGURE.x, FIGURE.y, FIGURE.size);
  }

  protected override onEnable(): void {
    super.onEnable();
    // The listeners and requests below keep this id, while the drawing methods read `data`. The
    // two must agree, so another player needs the page to be enabled again.
    const { data: id } = this;
    this.whileShown(() => this.showcase.clear());
    // The event comes for whichever player was told of, so others are passed over.
    this.listen(ModuleEvent.otherPlayerInfo, ({ playerId }) => { if (playerId === id) this.showPerson(); });
    // Needs no check of the id: `showGear` reads the record of this page's own player, so news of
    // another draws the same again.
    this.listen(ModuleEvent.otherPlayerEquip, this.showGear);
    this.listen(ModuleEvent.friendsChange, this.showWays);
    // Talking needs the base info for the partner; until it is there a click does nothing.
    this.onClick(this.__btnTalk, () => this.may(F.PRIVATECHAT) && this.info && Common.evtMgr.dispatch(ModuleEvent.evt_msg_chat, partnerOf(this.info)));
    this.onClick(this.__btnTeam, () => this.may(F.TEAMUP) && Common.evtMgr.dispatch(ModuleEvent.friendsTeam, id));
    this.onClick(this.__btnFriend, () => this.may(F.FRIENDS) && Common.evtMgr.dispatch(ModuleEvent.friendsAdd, id, this.info?.szName ?? ''));
    const { profileLogic } = Logics;
    // Asked only after the listeners are in place, so that no answer can slip by.
    profileLogic.requestOtherPlayerInfo(id);
    profileLogic.requestWorn(id, { first: P.ITEMPOSITION_WRISTBANDS, last: P.ITEMPOSITION_CLOTH });
    profileLogic.requestWorn(id, { first: P.ITEMPOSITION_RARETREASUREEQUIPB, last: P.ITEMPOSITION_STARSHIELDEQUIP });
    // Tips tell what the places have grown, and of the revelation piece that belongs to each.
    profileLogic.requestWorn(id, { first: P.ITEMPOSITION_GODREVELATIONEOUIPB, last: P.ITEMPOSITION_GODREVELATIONEOUIPE });
    profileLogic.requestGrown(id, { first: P.ITEMPOSITION_WRISTBANDS, last: P.ITEMPOSITION_CLOTH });
    profileLogic.requestGrown(id, { first: P.ITEMPOSITION_GODREVELATIONEOUIPB, last: P.ITEMPOSITION_GODREVELATIONEOUIPE });
    profileLogic.requestOtherGem(id);
    profileLogic.requestOtherLines(id);
    // A player known from before appears without waiting; for an unknown one this empties the
    // fields.
    this.showPerson();
    this.showGear();
    // Looks at the info only when the time is up. An answer that comes later still replaces the
    // notice through `showPerson`.
    this.after(PATIENCE_MS, () => { if (!this.info) this.__txtName.text = 'Không tìm thấy người chơi này'; });
  }

  private get info() { return Logics.profileLogic.otherPlayerBaseInfo[this.data]; }

  private may(fun: number): boolean {
    return Logics.distributeLogic.isFunctionOpen(fun, 'tell');
  }

  private showPerson(): void {
    const { info } = this;
    // Without info each text is emptied, so nothing of an earlier player remains. Level 40 in a
    // gang reads "Cấp 40 · " and the gang's name, without one just "Cấp 40".
    this.__txtName.text = info?.szName ?? '';
    this.__txtLevel.text = info ? `Cấp ${info.level}${info.gangName ? ` · ${info.gangName}` : ''}` : '';
    this.__fontFight.visible = this.__imgfightdi.visible = info !== undefined;
    this.__fontFight.value = info?.fightPower ?? 0;
    [this.__atk, this.__def, this.__life].forEach((text, i) => { text.text = info ? digits([info.atk, info.def, info.life][i]) : ''; });
    this.__imgHead.visible = info !== undefined;
    if (info) {
      showHead(this.__imgHead, { profession: info.prof, headunreal: info.head, headframeunreal: info.headFrame });
      this.showcase.show(roleFigure(info));
    }
    // The buttons depend on the info too, so they appear together with the person.
    this.showWays();
  }

  private showGear(): void {
    // Undefined until gear is told of: each cell is then empty and shows the name of its place.
    const worn = Logics.itemLogic.otherItemEquip[this.data];
    Logics.playerLogic.palyerEquipArr.forEach((position, i) => {
      const item = worn?.get(position);
      // Cells count from 1 and the array from 0. The cast to 1 only satisfies the type of the key;
      // the number runs over all the cells.
      this[`__item${(i + 1) as 1}`].showItem(item);
      this[`__slot${(i + 1) as 1}`].text = item ? '' : StringTable.EQUIP_POSITION_NAME[position];
    });
  }

  /** With whom nobody can speak any more there is nothing to do. */
  private showWays(): void {
    // Oneself may be looked at here too, but gets no buttons. A friend keeps the first two and
    // loses the third.
    const isThere = this.info !== undefined && this.data !== Game.player.id;
    this.__btnTalk.visible = this.__btnTeam.visible = isThere;
    this.__btnFriend.visible = isThere && !(this.data in Logics.commonLogic.friendsInfo);
  }
}
