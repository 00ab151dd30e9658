import { MsgInfoBase } from './MsgInfoBase';
import { skinunreal } from './tables';
import type { XByteArray } from './XByteArray';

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
  /** Models of the worn fashion and weapon. */
  clothesId = 0;
  weaponId = 0;

  private static single: MsgPlayerInfo | undefined;

  constructor() {
    super();
    if (MsgPlayerInfo.single) throw new Error('MsgPlayerInfo is Singleton!');
    MsgPlayerInfo.single = this;
  }

  static override get instance(): MsgPlayerInfo {
    if (this.single) this.single.reset();
    return this.single ?? new MsgPlayerInfo();
  }

  override reset(): void {
    super.reset();
    for (const name of numbers) this[name] = 0;
    this.gangName = '';
  }

  override fromBytes(body: XByteArray): void {
    super.fromBytes(body);
    this.nodeX = body.readUint16();
    this.nodeY = body.readUint16();
    this.name = body.read64String();
    this.maxLife = body.readInt64();
    this.life = body.readInt64();
    this.level = body.readUint16();
    this.idgang = body.readInt64();
    this.gangName = body.read64String();
    this.pkValue = body.readInt32();
    this.wingType = body.readUint16();
    this.godarmsType = body.readUint16();
    this.pkMode = body.readUint8();
    this.qeloDY = body.readInt32();
    const oldNode = body.readUint32();
    this.oldNodeX = Math.floor(oldNode / 1000);
    this.oldNodeY = oldNode % 1000;
    this.clothesTypeId = body.readUint16();
    this.profiletittleid = body.readUint16();
    this.keruntype = body.readUint16();
    const fabao = body.readUint32();
    this.fabaoType = fabao % 100;
    this.fabaoStep = Math.floor(fabao / 100);
    this.touxianStar = body.readUint16();
    this.param1 = body.readInt32();
    this.param2 = body.readInt32();
    this.teamID = body.readInt64();
    this.realmLev = body.readUint16();
    this.yuanshenPart = body.readUint16();
    this.bloodSuckingBeat = body.readUint8();
    this.shenWu = body.readUint16();
    this.headunreal = body.readUint16();
    this.headframeunreal = body.readUint16();
    this.headbubbleunreal = body.readUint16();
    this.shanhaiTitle = body.readUint16();
    this.dwShanHaiKun = body.readUint32();
    this.clothesId = skinunreal.row(this.clothesTypeId)?.rid3d ?? 0;
    this.weaponId = weaponOf(this.godarmsType, this.prof);
  }
}

/** Without a god-arms look each of the two bodies carries its plain weapon. */
function weaponOf(godarmsType: number, profession: number): number {
  if (godarmsType > 0) return skinunreal.row(godarmsType)?.rid3d ?? 100;
  return Math.floor(profession / 10) === 1 ? 100 : 200;
}

const numbers = [
  'idgang', 'pkValue', 'wingType', 'godarmsType', 'pkMode', 'qeloDY', 'oldNodeX', 'oldNodeY', 'clothesTypeId',
  'profiletittleid', 'keruntype', 'fabaoType', 'fabaoStep', 'touxianStar', 'param1', 'param2', 'teamID', 'realmLev',
  'yuanshenPart', 'bloodSuckingBeat', 'shenWu', 'headunreal', 'headframeunreal', 'headbubbleunreal', 'shanhaiTitle',
  'dwShanHaiKun', 'clothesId', 'weaponId',
] as const;
