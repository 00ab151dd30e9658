/*
 * Builds and arranges the plate over a role. Setters keep a value, create the picture or text for
 * it when it is first needed, and mostly ask for a later layout; reckonHeigth then stacks the
 * parts from top to bottom and puts realm and VIP tag beside the name. The layout has the last
 * word on the visibility of titles, guild, realm and VIP tag, since it also weighs crowds, phones
 * and maps. The colour of the name has several sources, the arena, the camps and the PK state, and
 * the methods that set it give way to each other by map and by the lives shown.
 */
import { stage } from '#engine/Stage';
import { moxiutitlelevel, realms } from '#game/actors/actorTables';
import { MARKS_OWNERS } from '#game/boss/ownerMark';
import { Common } from '#game/Common';
import { SystemConst } from '#game/data/SystemConst';
import { Logics } from '#game/Logics';
import { StatusType } from '#game/status/StatusType';
import { ActName } from './ActName';
import { ActorName } from './ActorName';
import { ActorNameEnum, CAMPWARFARE_CAMP } from './ActorNameEnum';
import { DNMName } from './DNMName';
import { PlateDigits } from './PlateDigits';
import { PlateImage } from './PlateImage';
import { PlateText } from './PlateText';

const W = ActName.FIXSIZE;
const GREEN = '#00ff00';
const RED = '#ff0000';

/** A publisher whose realm pictures are its own. */
const QELO = 1008;

/** From the realm's picture to the name, at least. */
const REALM_GAP = 6;

/** Strength picture by the value it starts at. */
const strengths: readonly (readonly [from: number, picture: number])[] = [[200, 3], [150, 2], [100, 1]];

/** The plate of a role: its name between guild, realm, titles and the marks of camps and arenas. */
export class PlayerName extends ActorName {
  /** Two who stand together, or fight, both have their name. */
  readonly rises = 40;
  /**
   * Null until the plate needs the part, and again once it is dropped. The layout therefore checks
   * each of these before it reserves room.
   */
  private _campWarfareQi: PlateImage | null = null;
  private _img_abilitiesboss_strength: PlateImage | null = null;
  private _attributionTag: PlateImage | null = null;
  private _bg: PlateImage | null = null;
  private _head: PlateImage | null = null;
  /**
   * 0 is no head's number, so the first boss number sets a picture.
   */
  private _headrid = 0;
  private _bloodValue: PlateDigits | null = null;
  /**
   * Empty outside the arena. Its length also tells updatePk whether the colour belongs to the
   * arena.
   */
  private lives: PlateImage[] = [];
  private _crossServer3v3Life = 0;
  private _titleTag: PlateImage | null = null;
  private _moxiuTitle = 0;
  private _textFaction: PlateText | null = null;
  private _textTitle: PlateText | null = null;
  private _moxiulevel = 0;
  private _realm: PlateImage | null = null;
  private _shanhaiTitle: PlateImage | null = null;
  private _viptag: PlateImage | null = null;
  private _vipLev = 0;
  private _dnmName: DNMName | null = null;
  private _pkValue = 0;
  private _isFoe = false;
  private _pkstate: number = ActorNameEnum.COLOR_STATE_VALUE_NONE;
  private _campWarfare = 0;
  private _campWarfareJiFen = 0;

  private _isShort = false;

  /** The name alone: in a crowd guilds and ranks would cover the names of others, in a fight with a boss the boss. */
  get isShort(): boolean { return this._isShort; }
  /**
   * Nothing is removed here: the layout hides the other parts and can show them again with the
   * values they kept.
   */
  set isShort(value: boolean) {
    if (value === this._isShort) return;
    this._isShort = value;
    this.layoutLater();
  }

  /**
   * Without the test for 0, a plate with id 0 would count as the player's own while playerID is
   * still 0.
   */
  private get isOwn(): boolean { return this.id !== 0 && this.id === Common.playerID; }

  /** On phones the player's panel and the first icons stand close to his role: between them is room for his name and the title that he wears. */
  private get isCramped(): boolean { return this.isOwn && stage.onMobile; }

  /**
   * The plate's layoutLater goes along as the callback: a picture may have no size until it
   * arrives, and its place must then be reckoned again.
   */
  private image(name: string, atlas = 'common'): PlateImage {
    return this.addPart(new PlateImage(this.layoutLater, name, atlas));
  }

  /** Number of a blood boss, with its head. */
  set bloodboss(value: number) {
    this._bg ??= this.image('img_zjmdt_txd');
    if (!this._bloodValue) {
      this._bloodValue = this.addPart(new PlateDigits(this.layoutLater));
      this._bloodValue.setSkin('common/img_sz_zh20.png');
      this._bloodValue.spaceX = 0;
      this._bloodValue.x = 72;
    }
    this._head ??= this.addPart(new PlateImage(this.layoutLater));
    this._bloodValue.value = value;
    // 99 gives head 1, 100 gives head 2 and 250 gives head 3; negative values stay at head 1. The
    // picture is changed only when the head differs.
    const head = this._getnumber(value);
    if (head !== this._headrid) this._updateMonsterHead(head);
    this.layoutLater();
  }

  /** One head for each hundred. */
  private _getnumber(value: number): number { return Math.max(1, Math.floor(value / 100) + 1); }

  private _updateMonsterHead(head: number): void {
    this._headrid = head;
    this._head?.setTexture(String(head), 'gui/monsterhead');
  }

  /** Guild. */
  set faction(text: string) {
    // The line is counted once, when the part is made, and not with each new text.
    if (!this._textFaction) {
      this._textFaction = this.addPart(new PlateText('#FFFFFF', 14));
      this._line += 1;
    }
    if (text === this._textFaction.text) return;
    this._textFaction.text = text;
    this.layoutLater();
  }
  get faction(): string { return this._textFaction?.text ?? ''; }

  /** The title that is worn, above all else. */
  set roleTitle(text: string) {
    // An empty title creates no part. If there is one already it stays, and the layout hides it
    // without giving it any height.
    if (!text && !this._textTitle) return;
    this._textTitle ??= this.addPart(new PlateText('#ffd873', 16));
    this._textTitle.text = text;
    this.layoutLater();
  }

  set viplev(level: number) {
    // An existing tag gets its new picture here; a missing one is created below with the right
    // picture from the start. Level 0 hides the tag but keeps it for the next level.
    if (level !== this._vipLev) {
      this._vipLev = level;
      if (level) this._viptag?.setTexture(`rank-vip-tag${level}`);
    }
    if (level) this._viptag ??= this.image(`rank-vip-tag${level}`);
    if (this._viptag) this._viptag.visible = level > 0;
    this.layoutLater();
  }
  get viplev(): number { return this._vipLev; }

  set realm(level: number) {
    // Realm and Shanhai title exclude each other: this setter does nothing on Shanhai maps,
    // setShanHaiTitle does nothing elsewhere, and whichever applies drops the picture of the
    // other.
    if (Logics.mapLogic.isInshanhai()) return;
    this._shanhaiTitle = this.drop(this._shanhaiTitle);
    this._moxiulevel = level;
    const qelo = Logics.messageLogic.platform === QELO;
    const picture = qelo ? `qeloplat-${level}` : realms.row(level)?.titlename;
    if (level && picture) {
      this._realm ??= this.addPart(new PlateImage(this.layoutLater));
      this._realm.setTexture(picture);
      this._realm.scale = qelo ? 0.15 : 1;
    }
    if (this._realm) this._realm.visible = level > 0;
    this.layoutLater();
  }
  get realm(): number { return this._moxiulevel; }

  /**
   * One bit of the map's flags. A map without flags counts as 0 and marks nobody.
   */
  private get marksOwners(): boolean { return Boolean((Logics.mapLogic.frontflag ?? 0) & MARKS_OWNERS); }

  /** The role is the owner of a boss here. */
  set attributionTag(on: boolean) {
    // Being the owner is not enough, the map must mark owners too. In all other cases the tag is
    // dropped, so that it takes no height in the layout.
    if (on && this.marksOwners) this._attributionTag ??= this.image('img_zjmjdt_dlgs');
    else this._attributionTag = this.drop(this._attributionTag);
    this.layoutLater();
  }

  set titleLev(level: number) {
    // The table is read and the picture set only when the level changes, so the same level sent
    // again costs no more than a layout.
    if (level !== this._moxiuTitle) {
      this._moxiuTitle = level;
      const picture = moxiutitlelevel.row(level)?.img;
      if (level && picture) {
        this._titleTag ??= this.addPart(new PlateImage(this.layoutLater));
        this._titleTag.setTexture(picture);
      }
    }
    if (this._titleTag) this._titleTag.visible = level > 0;
    this.layoutLater();
  }
  get titleLev(): number { return this._moxiuTitle; }

  setDnmView(life: number, equip: number): void {
    this._dnmName ??= this.addPart(new DNMName(this.layoutLater));
    this._dnmName.updateLife(life);
    this._dnmName.updateEquip(equip);
    this.labelColor = this.isOwn ? SystemConst.SYSTEM_COLOR_GREEN_STRING : SystemConst.SYSTEM_COLOR_RED_STRING;
  }

  /** Lives left in the arena of three against three. */
  get crossServer3v3Life(): number { return this._crossServer3v3Life; }

  set crossServer3v3(lives: number) {
    this._crossServer3v3Life = lives;
    // All three marks are made at once and start on frame 1, the lit one. Later calls only switch
    // their frames.
    if (!this.lives.length) {
      for (let i = 0; i < 3; i++) {
        const mark = this.image('clip_kf3v3_sm');
        mark.frames = 2;
        mark.index = 1;
        this.lives.push(mark);
      }
    }
    const common = Logics.commonLogic;
    // Other values leave the marks as they are: 3 keeps a new row fully lit, and 0 during the
    // preparation does not yet mean that all is lost. With 2 the frames become 1, 1, 0.
    const known = lives === 1 || lives === 2 || (lives === 0 && !common.crossserver3v3prepare);
    if (known) this.lives.forEach((mark, i) => { mark.index = i < lives ? 1 : 0; });
    const camps = common.crossserver3v3Camp;
    this.labelColor = camps?.get(this.id) === camps?.get(Common.playerID) ? GREEN : RED;
  }

  /** The arena is over. */
  crossServer3v3Remove(): void {
    // The splice empties the list while it hands out the marks. That also gives the colour back to
    // updatePk, which leaves it alone as long as there are marks.
    for (const mark of this.lives.splice(0)) this.drop(mark);
    this.labelColor = this.pkColor;
  }

  get campWarfare(): number { return this._campWarfare; }
  get campWarfareJiFen(): number { return this._campWarfareJiFen; }

  /** Ten times the points, and the camp as last digit. */
  set campWarfareJiFen(value: number) {
    this._campWarfareJiFen = value;
    this.updateCamp();
  }

  /** Flag and colour tell friend from foe, by the camp that the player himself is known to fight for. */
  updateCamp(): void {
    // 1203 stands for 120 points and the last digit 3. The value is stored, so this can run again
    // without a new one when the player's own camp has changed.
    const value = this._campWarfareJiFen;
    const camp = value % 10;
    const here = Logics.mapLogic.isinCampWarfareMap();
    if (here && (camp === CAMPWARFARE_CAMP.t || camp === CAMPWARFARE_CAMP.ztz)) {
      this._campWarfare = camp;
      this.labelColor = camp === Logics.commonLogic.myCamp ? GREEN : RED;
      this._campWarfareQi ??= this.addPart(new PlateImage(this.layoutLater));
      this._campWarfareQi.setTexture(camp === CAMPWARFARE_CAMP.t ? 'img_jjzt_t' : 'img_jjzt_ztz');
    } else {
      // The digit 0 names no camp: there is no flag then, and the colour only tells the player
      // himself from the others.
      if (here && camp === 0) {
        this._campWarfare = value;
        this.labelColor = this.isOwn ? GREEN : RED;
      }
      this._campWarfareQi = this.drop(this._campWarfareQi);
    }
    this.layoutLater();
  }

  /** The role is on another side, on a map where sides fight. */
  set isFoe(value: boolean) {
    if (value === this._isFoe) return;
    this._isFoe = value;
    this.updatePk();
  }

  get pkValue(): number { return this._pkValue; }
  set pkValue(value: number) {
    this._pkValue = value;
    this.updatePk();
  }

  /** The name's colour tells whom one may attack: by the sides of a map, by the PK value, and by the mark of a blow against somebody innocent. */
  updatePk(): void {
    const value = this._pkValue;
    const map = Logics.mapLogic;
    // On these maps the sides decide the colour, and a PK value that arrives there must not paint
    // over it. The value itself has been stored by then.
    if (map.isinCampWarfareMap() || map.isinCrossServerCampMap()) return;
    // The order matters: a value high enough for red is also above 0 and would otherwise end as
    // yellow. The state is kept up to date in the arena too, so that crossServer3v3Remove can go
    // back to the right colour.
    if (value >= ActorNameEnum.TO_RED_PKVALUE) this._pkstate = ActorNameEnum.COLOR_STATE_VALUE_RED;
    else if (value > 0 || Logics.statusLogic.hasStatus(this.id, StatusType.pk)) this._pkstate = ActorNameEnum.COLOR_STATE_VALUE_YELLOW;
    else this._pkstate = ActorNameEnum.COLOR_STATE_VALUE_NONE;
    // Each blow renews the mark. In the arena of three against three the colour tells the camp.
    if (!this.lives.length && this.labelColor !== this.pkColor) this.labelColor = this.pkColor;
  }

  get pkstate(): number { return this._pkstate; }

  /**
   * Being a foe outweighs the PK state: a foe with a PK value of 0 is red all the same.
   */
  private get pkColor(): string { return this._isFoe ? RED : this._getColorStrByColorState(this._pkstate); }

  _getColorStrByColorState(state: number): string {
    switch (state) {
      case ActorNameEnum.COLOR_STATE_VALUE_RED: return RED;
      case ActorNameEnum.COLOR_STATE_VALUE_YELLOW: return SystemConst.SYSTEM_COLORS_STRING[14];
      case ActorNameEnum.COLOR_STATE_VALUE_BLUE: return SystemConst.SYSTEM_COLORS_STRING[2];
      default: return GREEN;
    }
  }

  set abilitiesStrength(value: number) {
    // The first match wins, so the table must stay sorted from high to low. 170 misses 200, meets
    // 150 and gets picture 2; below 100 nothing matches and the picture is dropped.
    const picture = strengths.find(([from]) => value >= from)?.[1];
    if (picture) {
      this._img_abilitiesboss_strength ??= this.addPart(new PlateImage(this.layoutLater));
      this._img_abilitiesboss_strength.setTexture(`img_dhboss_pl${picture}`, 'commonuncompress');
    } else this._img_abilitiesboss_strength = this.drop(this._img_abilitiesboss_strength);
    this.layoutLater();
  }

  setShanHaiTitle(level: number): void {
    if (!Logics.mapLogic.isInshanhai()) return;
    this._realm = this.drop(this._realm);
    if (level > 0) {
      this._shanhaiTitle ??= this.addPart(new PlateImage(this.layoutLater));
      this._shanhaiTitle.setTexture(`img_shjd_text_${level}`);
      this._shanhaiTitle.scale = 0.5;
    } else this._shanhaiTitle = this.drop(this._shanhaiTitle);
    this.layoutLater();
  }

  /**
   * Walks down the plate with h as the height used so far, each part taking its place at h and
   * then adding its own share. The name must be placed before the realm, the Shanhai title and the
   * VIP tag, as they take their places from it.
   */
  override reckonHeigth(): void {
    super.reckonHeigth();
    const map = Logics.mapLogic;
    const inCamps = map.isinCampWarfareMap();
    const dunmere = map.isinDunmereMap();
    const { _realm: realm, _textFaction: guild, _nameLabel: name } = this;
    let h = 0;
    // A missing part takes no room. One whose picture has not arrived already takes its full
    // share, so the lines below do not jump when it comes; only its x waits for the width. With a
    // camp flag and an owner's tag alone, the flag stands at 5, the tag at 30 - 5 = 25, and h ends
    // at 100.
    const centred = (image: PlateImage | null, y: number, grow: number): void => {
      if (!image) return;
      if (image.hasTexture) image.x = (W - image.width) >> 1;
      image.y = y;
      h += grow;
    };
    if (inCamps) centred(this._campWarfareQi, h + 5, 30);
    if (map.isAbilitiesBossMap()) centred(this._img_abilitiesboss_strength, h + 5, 50);
    centred(this._attributionTag, h - 5, 70);
    // The three belong together and have fixed heights, while h only makes room for what follows.
    if (this._bg && this._head && this._bloodValue) {
      this._bg.y = this._head.y = -10;
      this._bloodValue.y = 15;
      h += 45;
    }
    if (this.lives.length) {
      // The left edge of the second mark; the first stands 30 before it and the third 30 after it.
      const middle = (W - 24) >> 1;
      this.lives.forEach((mark, i) => {
        mark.x = middle + (i - 1) * 30;
        mark.y = h;
      });
      h += 17;
    }
    // isWhole asks for a plate that is not shortened; hasRoom also asks that it is not the
    // player's own plate on a phone. The worn title needs only the first, guild and realm need
    // both.
    const isWhole = !this._isShort;
    const hasRoom = isWhole && !this.isCramped;
    if (this._titleTag) {
      this._titleTag.visible = hasRoom && !inCamps && this._moxiuTitle > 0;
      if (hasRoom) centred(this._titleTag, h + 5, 45);
    }
    const title = this._textTitle;
    // Visibility is settled before the height is added, so an empty or hidden title leaves no gap
    // above the name.
    if (title) title.visible = isWhole && title.text !== '';
    if (title?.visible) {
      title.x = (W - title.width) >> 1;
      title.y = h;
      h += title.height;
    }
    if (guild) {
      guild.x = (W - guild.width) >> 1;
      guild.y = h;
      guild.visible = hasRoom && !dunmere;
      if (hasRoom) h += guild.height;
      this.raise(guild);
    }
    if (name) {
      name.x = (W - name.width) >> 1;
      name.y = h + 5;
      h += name.height + 20;
      this.raise(name);
    }
    const nameY = name?.y ?? 0;
    const nameX = name?.x ?? W / 2;
    const nameWidth = name?.width ?? 0;
    this._dnmName?.layout(nameY + (name?.height ?? 0));
    if (!this._dnmName && inCamps) {
      this.raise(guild);
      this.raise(this._campWarfareQi);
    }
    if (this.marksOwners) this.raise(this._attributionTag);
    // The farther left of two places wins. A picture 200 wide beside a name 120 wide gives -(200 -
    // 92) - 30 = -138; for a small one the gap of 6 before the name decides. Width 0 means that
    // the picture is not there yet, and x waits for the next layout. In height it is centred on
    // the name, but rises at most 8 above it: 40 beside 20 would give -10 and becomes -8.
    if (realm) {
      const width = realm.width;
      if (Logics.messageLogic.platform === QELO) realm.x = 45;
      else if (width) realm.x = Math.min(-(width - 92) - Math.max(nameWidth - 90, 0), nameX - REALM_GAP - width);
      // A low picture stands in the middle of the line.
      realm.y = nameY + Math.max(-8, Math.round(((name?.height ?? 0) - realm.height) / 2));
      realm.visible = hasRoom && !dunmere && this._moxiulevel > 0;
      this.raise(realm);
    }
    if (this._shanhaiTitle) {
      this._shanhaiTitle.visible = isWhole;
      // The extra 60 under the halving moves it 30 to the left of the centre.
      this._shanhaiTitle.x = (W - this._shanhaiTitle.width - 60) >> 1;
      this._shanhaiTitle.y = nameY - 4;
      this.raise(this._shanhaiTitle);
    }
    this.raise(this._bg);
    this.raise(this._head);
    this.raise(this._bloodValue);
    // This must come before the test below, which reads the visibility to decide whether the tag
    // needs a place.
    if (this._viptag) this._viptag.visible = isWhole && this._vipLev > 0;
    if (this._viptag?.visible) {
      this._viptag.x = nameX - this._viptag.width - 35;
      this._viptag.y = nameY + 3;
    }
    this.validHeight = h;
  }
}
