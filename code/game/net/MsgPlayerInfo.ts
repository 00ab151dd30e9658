/*
 * Decodes what the server tells about a player in view into one shared record, and derives the
 * clothes and weapon models from it. A caller takes the record from `instance`, which resets it,
 * and then fills it with `fromBytes`. Kind, id and `prof` are not read here and have to be set
 * apart from that, for instance with `init`; the plain weapon depends on `prof`. Whatever must
 * outlast the next use of `instance` has to be copied.
 */
import { skinModel } from '#game/actors/actorTables';
import { MsgInfoBase } from './MsgInfoBase';
import { longAt, type XByteArray } from './XByteArray';

/** A player in view. */
export class MsgPlayerInfo extends MsgInfoBase {
  idgang = 0;
  gangName = '';
  pkValue = 0;
  wingType = 0;
  godarmsType = 0;
  pkMode = 0;
  qeloDY = 0;
  oldNodeX = 0;
  oldNodeY = 0;
  clothesTypeId = 0;
  profiletittleid = 0;
  keruntype = 0;
  fabaoType = 0;
  fabaoStep = 0;
  touxianStar = 0;
  param1 = 0;
  param2 = 0;
  teamID = 0;
  realmLev = 0;
  yuanshenPart = 0;
  bloodSuckingBeat = 0;
  shenWu = 0;
  headunreal = 0;
  headframeunreal = 0;
  headbubbleunreal = 0;
  shanhaiTitle = 0;
  dwShanHaiKun = 0;

  private static single: MsgPlayerInfo | undefined;

  constructor() {
    super();
    // The first object made registers itself below; a second one would break the rule that all
    // users share one record.
    if (MsgPlayerInfo.single) throw new Error('MsgPlayerInfo is Singleton!');
    MsgPlayerInfo.single = this;
  }

  static override get instance(): MsgPlayerInfo {
    // Each access clears the record, so keep the result in a variable: asking for `instance` again
    // between filling and reading loses the data.
    if (this.single) this.single.reset();
    return this.single ?? new MsgPlayerInfo();
  }

  override reset(): void {
    super.reset();
    // A new field needs its reset here too, or a later use that does not set it shows the value of
    // the player before.
    this.idgang = this.pkValue = this.wingType = this.godarmsType = this.pkMode = this.qeloDY = 0;
    this.oldNodeX = this.oldNodeY = this.clothesTypeId = this.profiletittleid = this.keruntype = this.fabaoType = 0;
    this.fabaoStep = this.touxianStar = this.param1 = this.param2 = this.teamID = this.realmLev = 0;
    this.yuanshenPart = this.bloodSuckingBeat = this.shenWu = this.headunreal = this.headframeunreal = this.headbubbleunreal = 0;
    this.shanhaiTitle = this.dwShanHaiKun = 0;
    this.gangName = '';
  }

  override fromBytes(body: XByteArray): void {
    // The base class reads the direction byte in front of the block, so it has to come first.
    super.fromBytes(body);
    // The whole block is taken at once and read by offset. A field put in or widened moves all
    // offsets behind it and changes the 222.
    const at = body.take(222);
    const { data } = body;
    this.nodeX = data.getUint16(at, true);
    this.nodeY = data.getUint16(at + 2, true);
    // Names fill 64 bytes each: this one runs from 4 to 68, the gang's from 94 to 158.
    this.name = body.nameAt(at + 4);
    this.maxLife = longAt(data, at + 68);
    this.life = longAt(data, at + 76);
    this.level = data.getUint16(at + 84, true);
    this.idgang = longAt(data, at + 86);
    this.gangName = body.nameAt(at + 94);
    this.pkValue = data.getInt32(at + 158, true);
    this.wingType = data.getUint16(at + 162, true);
    this.godarmsType = data.getUint16(at + 164, true);
    this.pkMode = data.getUint8(at + 166);
    this.qeloDY = data.getInt32(at + 167, true);
    // Column and row in one number: 45067 gives 45 and 67.
    const oldNode = data.getUint32(at + 171, true);
    this.oldNodeX = Math.floor(oldNode / 1000);
    this.oldNodeY = oldNode % 1000;
    this.clothesTypeId = data.getUint16(at + 175, true);
    this.profiletittleid = data.getUint16(at + 177, true);
    this.keruntype = data.getUint16(at + 179, true);
    // The last two digits are the type, the rest is the step: 305 gives type 5 and step 3.
    const fabao = data.getUint32(at + 181, true);
    this.fabaoType = fabao % 100;
    this.fabaoStep = Math.floor(fabao / 100);
    this.touxianStar = data.getUint16(at + 185, true);
    this.param1 = data.getInt32(at + 187, true);
    this.param2 = data.getInt32(at + 191, true);
    this.teamID = longAt(data, at + 195);
    this.realmLev = data.getUint16(at + 203, true);
    this.yuanshenPart = data.getUint16(at + 205, true);
    this.bloodSuckingBeat = data.getUint8(at + 207);
    this.shenWu = data.getUint16(at + 208, true);
    this.headunreal = data.getUint16(at + 210, true);
    this.headframeunreal = data.getUint16(at + 212, true);
    this.headbubbleunreal = data.getUint16(at + 214, true);
    this.shanhaiTitle = data.getUint16(at + 216, true);
    this.dwShanHaiKun = data.getUint32(at + 218, true);
  }

  /** Model of the worn fashion. */
  get clothesId(): number { return skinModel(this.clothesTypeId); }

  /** Model of the weapon. Without a god-arms look each of the two bodies carries its plain one. */
  get weaponId(): number {
    // A look for which `skinModel` gives 0 falls back to 100, whatever `prof` is.
    if (this.godarmsType > 0) return skinModel(this.godarmsType) || 100;
    return plainWeapon(this.prof);
  }
}

/**
 * 10 to 19 give 100 and all else gives 200, also a `prof` of 0 that nobody has set.
 */
export const plainWeapon = (profession: number): number => (Math.floor(profession / 10) === 1 ? 100 : 200);
