import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { FontClip } from '#engine/FontClip';
import { Image } from '#engine/Image';
import type { Picture } from '#engine/Picture';
import { pictures } from '#engine/pictures';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { NotifyBubbleType } from '#game/mainscreen/NotifyBubbleType';
import type { NotifyData } from '#game/mainscreen/NotifyData';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { CommonButtonBottomText } from './CommonButtonBottomText';
import { CommonButtonBottomText1 } from './CommonButtonBottomText1';
import { CommonButtonTips } from './CommonButtonTips';

/** The part of the main screen that holds activities: it knows its buttons by their function. */
interface ActivityHost extends Sprite {
  btns: Readonly<Record<number, { refresh(): void } | undefined>>;
  setCollectBtnRank(notify: NotifyData): void;
}

const ICON = 'icon';
const BUBBLE_ROW = 4;
/** Captions are placed by this point of theirs. */
const CAPTION_PIVOT = { x: 35, y: 10 };
/** Where the sponsorship stands, whatever its host says. */
const SPONSOR_PLACE = { x: 850, y: 200 };
const SPONSOR_PIVOT = { x: 81, y: 40 };
const BANNER = 2;
const WIGGLE_EVERY_MS = 3000;
const WIGGLE_MS = 2000;
const WIGGLE = [6, -1, -6, 0];

/** So much narrower at either side is the picture of the icon behind which others stand. */
const MORE_INSET = 6;

/** Gifts and sales, whose countdown stands a little higher. */
const onStrip: ReadonlySet<number> = new Set([
  Fun.TIPS_BANGREDPACK, Fun.HELPERLIMITBACK, Fun.TIMELIMITTARGET, Fun.HAOLIZHIGOU, Fun.HEAVENPOWERGIFT, Fun.BAOZHUXIANSHI1, Fun.BAOZHUXIANSHI2,
  Fun.EXPFLASHBUY, Fun.SEVENDAYGIFT2, Fun.PROMOTETARGET2, Fun.PUTIJUEXINGBUY, Fun.CHANCEBUY, Fun.HONGMENGBOX,
]);

/**
 * The button of a function on the main screen. It draws its record, anew at each change, and opens the function. Guides,
 * dialogs and hints find it as "distribute_open" and the function's id.
 */
export class CommonButton extends Button {
  private _time1 = -1;
  private _time2 = -1;
  private _bottonTextBg: Image | null = null;
  private _bottomText: CommonButtonBottomText | null = null;
  private _bottomArtText: CommonButtonBottomText1 | null = null;
  private _bottomTips: CommonButtonTips | null = null;
  private _tagImg: Image | null = null;
  private _tagfont: FontClip | null = null;
  private _crossImg: Image | null = null;
  private _bubbleImg: Image | null = null;
  private _movieAnimation: MovieAnimation | null = null;
  /** The icon on loan from the cache. */
  private iconId = 0;

  constructor(private readonly _notifyData: NotifyData) {
    super();
    const { funID } = _notifyData;
    this.stateNum = funID === Fun.WEEKCARD ? 1 : 3;
    if (funID === Fun.WEEKCARD) {
      this.pivotX = 80;
      this.pivotY = -74;
      this.hitArea = { x: 26, y: 67, width: 264, height: 79 };
    } else if (funID < 0) this.pivotX = -MORE_INSET;
    // Hosts write many members one after the other.
    _notifyData.on(Events.change, this, () => this.callLater(this.refresh));
    Common.hotSpotManager.registerHotspot(`distribute_open${funID}`, this, GuideStringTable.pressHere, 2, this, { showBg: true });
  }

  get notify(): NotifyData { return this._notifyData; }

  // ---- life ----

  protected override onAwake(): void {
    super.onAwake();
    for (const event of [Events.mouseOut, Events.mouseOver, Events.mouseUp, Events.mouseDown]) this.on(event, this, this._hover, [event]);
    this.on(Events.click, this, this._onClick);
  }

  protected override onEnable(): void {
    super.onEnable();
    if (this.isWeekCard) Common.evtMgr.listen(ModuleEvent.server_time_init, this, this._checkRefreshWeekCardSkin);
    this.refresh();
  }

  protected override onDisable(): void {
    this._removeMovie();
    Common.evtMgr.cancel(ModuleEvent.server_time_init, this, this._checkRefreshWeekCardSkin);
    this.stopWiggle();
    Common.timMgr.clearTask(this._time1);
    this._time1 = -1;
    this.dropIcon();
    super.onDisable();
  }

  protected override onDestroy(): void {
    this._notifyData.offAllCaller(this);
    super.onDestroy();
  }

  // ---- drawing ----

  refresh(): void {
    if (this.destroyed) return;
    const { _notifyData } = this;
    if (this.isSponsor) this.showSponsor();
    else this.pos(_notifyData.position.x, _notifyData.position.y);
    if (_notifyData.tips) Common.tipsManager.register(this, CommonTips, this.tipText, HOVER_ONLY);
    this._setBottomText();
    this._setBottomArtText();
    this._setMovie();
    this._setBubble();
    this._setGray();
    this._crossImg = this.mark(this._crossImg, _notifyData.iscross && NotifyBubbleType.Cross);
    this._setTag();
    this._setBottomTips();
    this._checkRefreshWeekCardSkin();
    this.gray = Logics.distributeLogic.isFunctionShowNotOpen(_notifyData.funID);
  }

  private readonly tipText = (): string => {
    const { funID, iscollection, replacefunID, tips } = this._notifyData;
    return iscollection && replacefunID !== funID ? '' : tips;
  };

  /** The icon's picture: a small one by its id from the cache, or the large one that the record names. */
  private _setGray(): void {
    const { _notifyData } = this;
    const { isSmallTexture, replacefunID, funID } = _notifyData;
    const isIsland = funID === Fun.NEWISLANDCOLLECTION;
    if (isSmallTexture) return this.setIconSkin(isIsland ? funID : replacefunID);
    this.dropIcon();
    if (stage.onMobile && _notifyData.distribute?.field === BUBBLE_ROW) {
      this.stateNum = 1;
      this.skin = `activityicon/icon-${funID}-mobile.png`;
    } else if (stage.onMobile && funID === Fun.BIGOLDPAGODA) {
      this.stateNum = 1;
      this.skin = `common/icon-${funID}-mobile.png`;
    } else this.skin = isIsland ? `activityicon/icon-${funID}.png` : _notifyData.skin;
  }

  /** Shows the icon of an id as soon as it is there; until then the button keeps its picture. */
  setIconSkin(id: number | string): void {
    const texture = this.getItemTexture(Math.trunc(Number(id)) || 0);
    if (texture) this.updateIconTxture(texture);
  }

  getItemTexture(id: number): Picture | null {
    this.dropIcon();
    if (!id) return null;
    this.iconId = id;
    const texture = Common.cacheMgr.getIconTexture(id, ICON);
    if (!texture) Common.evtMgr.listen(ModuleEvent.item_texture_load_complete, this, this.onIconLoaded);
    return texture;
  }

  updateIconTxture(texture: Picture): void {
    this.skin = texture.url;
  }

  /** Captions stand by the size of the picture, which may come later. */
  protected override skinChanged(): void {
    super.skinChanged();
    // The button's own constructor sets an empty picture.
    if (!this._notifyData) return;
    this._setBottomText();
    this._setBottomArtText();
    this._setBottomTips();
    this.placeBubble();
  }

  private onIconLoaded({ rid, type }: { rid: number | string; type: string }): void {
    if (Number(rid) === this.iconId && type === ICON) this.setIconSkin(this.iconId);
  }

  private dropIcon(): void {
    Common.evtMgr.cancel(ModuleEvent.item_texture_load_complete, this, this.onIconLoaded);
    if (this.iconId) Common.cacheMgr.clearIconTexture(this.iconId, ICON);
    this.iconId = 0;
  }

  /** The picture that captions are placed by, all its states; none before it has come. */
  private get art(): Picture | null {
    const picture = this.skin ? pictures.get(this.skin) : null;
    return picture?.hasSize ? picture : null;
  }

  private _setBottomText(): void {
    const { bottomtext, bottomtextcolor, bottomtextsize, funID, distribute } = this._notifyData;
    if (!bottomtext) {
      this._bottomText?.destroy();
      this._bottonTextBg?.destroy();
      this._bottomText = this._bottonTextBg = null;
      return;
    }
    if (!this._bottonTextBg) {
      this._bottonTextBg = this.addChild(new Image());
      this._bottonTextBg.skin = Game.guiTheme.getTextureUrl('img_ggqp_dk5');
      this._bottonTextBg.size(86, 17);
      // Where the icon has no name of its own this stands below it, and is pressed as that would be.
      this._bottonTextBg.mouseEnabled = true;
    }
    this._bottomText ??= this.addCaption(new CommonButtonBottomText());
    this._bottomText.setStr(bottomtext, bottomtextcolor || '#01FF00', bottomtextsize || 14);
    const { art } = this;
    const caption = this._bottomText;
    // The strip leaves room for dots below the icon's name. A phone's letters are higher.
    const below = stage.onMobile ? 10 : 9;
    if (!art) caption.pos(33, 82);
    else if (stage.onMobile && (distribute?.field === BUBBLE_ROW || funID === Fun.BIGOLDPAGODA)) caption.pos(Math.floor(art.width / 2) - 4, 78);
    else if (onStrip.has(funID)) caption.pos(Math.floor(art.width / 2), Math.floor(art.height / 3) + below - 2);
    else caption.pos(art.width / 2, art.height / 3 + below);
    // Whatever size the icon has, the strip lies behind its text.
    this._bottonTextBg.pos(Math.round(caption.x - this._bottonTextBg.width / 2), caption.y - 8);
  }

  private _setBottomArtText(): void {
    const { bottomArtText } = this._notifyData;
    if (!bottomArtText) {
      this._bottomArtText?.destroy();
      this._bottomArtText = null;
      return;
    }
    this._bottomArtText ??= this.addCaption(new CommonButtonBottomText1());
    this._bottomArtText.setStr(bottomArtText);
    const { art } = this;
    if (art) this._bottomArtText.pos(Math.floor(art.width * 0.02), 70);
  }

  private _setBottomTips(): void {
    if (!this._notifyData.isShowTips) {
      this._bottomTips?.destroy();
      this._bottomTips = null;
      return;
    }
    this._bottomTips ??= this.addCaption(new CommonButtonTips());
    const { art } = this;
    if (art) this._bottomTips.pos(art.width / 2 - 146, (this._bottomText?.height ?? 0) + Math.floor(art.height / 3) + 10);
  }

  private _setMovie(): void {
    const { effectType, movieAnimationPrefix } = this._notifyData;
    if (effectType === 0 || effectType === 1) return;
    if (effectType !== 2) return this._removeMovie();
    if (!movieAnimationPrefix) return;
    if (this._movieAnimation?.effectname !== movieAnimationPrefix) {
      this._removeMovie();
      this._movieAnimation = new MovieAnimation(movieAnimationPrefix, 'common', 11);
      this._movieAnimation.interval = 100;
      this._movieAnimation.pos(-20, -23);
      this._movieAnimation.play(0, true);
    }
    if (this._movieAnimation.parent !== this) this.addChildAt(this._movieAnimation, this._bottomText ? this.getChildIndex(this._bottomText) + 1 : 0);
  }

  private _removeMovie(): void {
    this._movieAnimation?.destroy();
    this._movieAnimation = null;
  }

  /** A red dot while something waits; new functions are marked until they have been opened once. */
  private _setBubble(): void {
    const { bubble, replacefunID } = this._notifyData;
    const isNew = bubble === NotifyBubbleType.Juan && !Logics.mainScreenLogic.newGameFunNumber.includes(replacefunID);
    this._bubbleImg = this.mark(
      this._bubbleImg,
      bubble === NotifyBubbleType.Notice ? 'img_ggqp_hd' : isNew && 'img_tag_new',
      bubble === NotifyBubbleType.Notice ? 'commonuncompress' : 'common',
    );
    this.placeBubble();
  }

  /** In the icon's corner, once that is there. */
  private placeBubble(): void {
    const { art, _bubbleImg } = this;
    if (_bubbleImg) _bubbleImg.visible = art !== null;
    if (art) _bubbleImg?.pos(art.width - 28, 0);
  }

  private _setTag(): void {
    const { tag } = this._notifyData;
    const digits = tag ? '' : this._notifyData.getCustomTag();
    this._tagImg = this.mark(this._tagImg, tag && NotifyBubbleType.Tag + tag);
    if (this._tagImg) this.setChildIndex(this._tagImg, 0);
    if (!digits) {
      this._tagfont?.destroy();
      this._tagfont = null;
      return;
    }
    if (!this._tagfont) {
      this._tagfont = this.addChildAt(new FontClip(), 0);
      this._tagfont.skin = Game.guiTheme.getTextureUrl('img_ggsz_n9');
      this._tagfont.sheet = '0123456789.%+-';
      this._tagfont.pos(24, 20);
    }
    this._tagfont.value = digits;
  }

  /** The week card looks another way in the first days of a server. */
  private _checkRefreshWeekCardSkin(): void {
    const day = Common.timMgr.openServerDay;
    if (this.isWeekCard && day > 1) this.setIconSkin(day <= 3 ? Fun.WEEKCARD + 1 : Fun.WEEKCARD);
  }

  /** A small picture that exists only while it is shown. */
  private mark(image: Image | null, texture: string | false | null, atlas = 'common'): Image | null {
    if (!texture) {
      image?.destroy();
      return null;
    }
    const shown = image ?? this.addChild(new Image());
    shown.skin = Game.guiTheme.getTextureUrl(texture, atlas);
    return shown;
  }

  private addCaption<T extends Sprite>(caption: T): T {
    caption.pivotX = CAPTION_PIVOT.x;
    caption.pivotY = CAPTION_PIVOT.y;
    return this.addChild(caption);
  }

  // ---- pointer ----

  /** The animation rises a little under the pointer. */
  private _hover(event: string): void {
    const { funID, replacefunID } = this._notifyData;
    if (!this._movieAnimation || funID !== replacefunID) return;
    this._movieAnimation.y = event === Events.mouseOver || event === Events.mouseUp ? -25 : -23;
  }

  private _onClick(): void {
    const { _notifyData } = this;
    const { funID, replacefunID, isShow, iscollection, bubble } = _notifyData;
    if (!isShow) return;
    console.debug(`commonbutton click:${replacefunID}`);
    if (!replacefunID) return;
    if (iscollection && replacefunID === funID) {
      if (isActivityHost(this.parent)) this.parent.setCollectBtnRank(_notifyData);
      Logics.mainScreenLogic.showExtButton(this, true);
      return;
    }
    if (bubble !== NotifyBubbleType.Notice) this.noteSeen();
    this._setBubble();
    DialogUtils.openDialogBySystmeId(replacefunID);
    if (replacefunID !== Fun.WEEKCARD && replacefunID !== Fun.VIP_CARD) return;
    const card = Logics.mainScreenLogic.getRegisterNotifyData(Fun.WEEKCARD);
    if (card) card.isShow = false;
    Common.evtMgr.dispatch(ModuleEvent.weekcard_iconBeenClicked);
  }

  /** The player has opened this function from its button: it is no longer new. */
  private noteSeen(): void {
    const { mainScreenLogic } = Logics;
    const { funID, replacefunID, owner } = this._notifyData;
    const seen = mainScreenLogic.newGameFunNumber;
    if (seen.includes(funID) && seen.includes(replacefunID)) return;
    for (const id of [funID, replacefunID]) if (!seen.includes(id)) seen.push(id);
    if (owner) {
      if (!seen.includes(owner)) seen.push(owner);
      // Button, panel, the collection's button, host.
      const host = this.parent?.parent?.parent ?? null;
      if (isActivityHost(host)) host.btns[owner]?.refresh();
    }
    mainScreenLogic.saveNewGameFunNumber();
  }

  // ---- the two with ways of their own ----

  private get isWeekCard(): boolean { return this._notifyData.funID === Fun.WEEKCARD; }
  /** As a banner that moves it has a place of its own; as an icon, and with its like, it stands among the others. */
  private get isSponsor(): boolean { return this._notifyData.funID === Fun.QUANMINZANZHU && this._notifyData.effectType === BANNER && !this._notifyData.owner; }

  private showSponsor(): void {
    this.standAsSponsor();
    // Its feature may tell only after the button has come that it moves.
    if (!this.onStage || this._time1 !== -1) return;
    this._time1 = Common.timMgr.setInterval(this, this.wiggle, WIGGLE_EVERY_MS);
    this._notifyData.position = SPONSOR_PLACE;
  }

  private standAsSponsor(): void {
    this.pivotX = SPONSOR_PIVOT.x;
    this.pivotY = SPONSOR_PIVOT.y;
    this.pos(SPONSOR_PLACE.x, SPONSOR_PLACE.y);
  }

  private wiggle(): void {
    this.stopWiggle();
    this._time2 = Common.timMgr.setTimeout(this, this.stopWiggle, WIGGLE_MS);
    const swing = (step: number): void => {
      this.standAsSponsor();
      Tween.to(this, { rotation: WIGGLE[step % WIGGLE.length] }, 80, null, () => swing(step + 1));
    };
    swing(0);
  }

  private stopWiggle(): void {
    Common.timMgr.clearTask(this._time2);
    this._time2 = -1;
    Tween.clearAll(this);
    this.rotation = 0;
  }
}

function isActivityHost(node: Sprite | null): node is ActivityHost {
  return node !== null && 'setCollectBtnRank' in node;
}
