/*
 * Holds what is known of one other player, read from the server's records and kept current by
 * short status numbers. The module is passed in so that a player can tell which lists he is on.
 */
import { type ValueOf, valuesOf } from '#game/net/record';
import type { XByteArray } from '#game/net/XByteArray';
import type { FriendsModule } from './FriendsModule';
import { friendLooks, friendRecord } from './FriendsRecords';

type Values = ValueOf<typeof friendRecord> & Partial<ValueOf<typeof friendLooks>>;

/**
 * The looks, fight power and `talkJust` are not copied, so a clone starts without them.
 */
const cloned = ['id', 'name', 'level', 'vip', 'profession', 'sex', 'relationListType', 'online', 'time', 'qeloVip'] as const;
/**
 * Players who differ only in their relation count as equal.
 */
const compared = cloned.filter((key) => key !== 'relationListType');

/** A player whom this one knows. */
export class FriendInfo extends valuesOf(friendRecord) {
  fightPower?: number;
  headunreal?: number;
  headframeunreal?: number;
  talkJust = false;

  constructor(private readonly module: Pick<FriendsModule, 'list'>) {
    super(friendRecord.make());
  }

  /** Older servers tell no looks: what is known of them stays. */
  static read(body: XByteArray): Values {
    const values: Values = friendRecord.read(body);
    // 101 becomes 1, a friend.
    values.relationListType %= 100;
    return body.bytesAvailable > 0 ? { ...values, ...friendLooks.read(body) } : values;
  }

  static clone(info: FriendInfo): FriendInfo {
    const copy = new FriendInfo(info.module);
    for (const key of cloned) (copy as Record<typeof key, unknown>)[key] = info[key];
    return copy;
  }

  static isEqual(a: FriendInfo, b: FriendInfo): boolean {
    return compared.every((key) => a[key] === b[key]);
  }

  /** Takes a status word: platform VIP, three digits of level, two of VIP, one for online. */
  updateInfo(status: number): void {
    // 2,045,031 gives platform VIP 2, level 45, VIP 3 and online 1. A level above 999 does not
    // fit.
    this.qeloVip = Math.floor(status / 1_000_000);
    this.level = Math.floor((status % 1_000_000) / 1000);
    this.vip = Math.floor((status % 1000) / 10);
    this.online = status % 10;
  }

  hasRelation(relation: number): boolean {
    return this.id in (this.module.list(relation) ?? {});
  }
}
