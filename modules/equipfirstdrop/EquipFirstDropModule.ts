/*
 * Keeps, for each group of gear, the marks of what was earned and what was claimed, and derives
 * the set in view, the waiting dot and the right to claim from them. The marks change only on the
 * server's word: loginOk asks for them, onMarks replaces a group's marks and onClaimed adds one
 * claim. Both store through put, which also signals the change and passes the counts and won
 * skills on to commonLogic. A claim by the player merely sends a request.
 */
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { skills } from '#game/fight/skills';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import { once } from '#game/net/once';
import { can } from '#game/shop/costs';
import type { RewardNotice } from '#game/ui/notice/CommonRewardsDialog';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import {
  countOf,
  groupOf,
  GROUPS,
  isMarked,
  isWhole,
  mark,
  type Marks,
  type PieceRow,
  pieces,
  sizeOf,
  skillsWon,
  State,
  stateOf,
  taken,
} from '#game/items/firstDrops';
import { EquipFirstDropProxy } from './EquipFirstDropProxy';
import { EquipFirstDropStringTable as T } from './EquipFirstDropStringTable';

const { EQUIPFIRSTDROP } = GameFunNumber;
const NOTICE_SECONDS = 30;
const TOLD_SECONDS = 3;

/** Rewards for gear that the player has had in his hands. */
export class EquipFirstDropModule extends ModuleBase {
  protected override readonly icon = EQUIPFIRSTDROP;
  readonly proxy = new EquipFirstDropProxy(this);
  readonly hub = hub(EQUIPFIRSTDROP, [{ fun: EQUIPFIRSTDROP, name: T.title, page: 'equipfirstdrop.HeavenGiftEquipView', dot: () => this.isWaiting }]);

  private readonly marks = new Map<number, Marks>();
  /**
   * Reads are noted in marksOf and changes in put, by group number.
   */
  private readonly followed = new Followed<number>();

  override loginOk(): void {
    this.proxy.toQueryInfo();
  }

  protected override registerUI(): void {
    this.hub.register('equipfirstdrop.EquipFirstDropDialog');
  }

  /** The set in view: the second one once all of the first is taken. */
  get set(): number {
    // A set has twelve pieces and one reward for the whole, so 12 taken still shows the first set
    // and 13 brings the second.
    return taken(this.marksOf(GROUPS.first)) > 12 ? GROUPS.second : GROUPS.first;
  }

  /** What the player can see of it now. */
  get shown(): PieceRow[] {
    const { set } = this;
    // The skill group is shown beside either set.
    return pieces.rows().filter(({ id }) => groupOf(id) === set || groupOf(id) === GROUPS.skill);
  }

  get isWaiting(): boolean {
    return this.shown.some(({ id }) => this.checkCanGetSingle(id) === State.earned);
  }

  /** How many rewards of a group were taken. */
  taken(group: number): number {
    return taken(this.marksOf(group));
  }

  checkCanGetSingle(id: number): number {
    return stateOf(this.marksOf(groupOf(id)), id);
  }

  /** Claims a reward. It counts as taken when the server says so. */
  toGetEquipFirstDropReward({ id, itemtype, magicid }: PieceRow): void {
    const state = this.checkCanGetSingle(id);
    // Only a skill's row explains a refusal, and only while it is not yet earned; other rows
    // return silently below.
    if (magicid && !can(state === State.before ? T.notYet : undefined, 'tell')) return;
    // Room in the pack is asked for only where a whole-set row gives an item.
    if (state !== State.earned || (itemtype && isWhole(id) && !Logics.itemLogic.checkPackageCount(1, 'tell'))) return;
    once(() => this.proxy.toAwardPrize(id));
  }

  // ---- what the server tells

  onMarks(all: readonly (Marks & { group: number })[]): void {
    for (const { group, earned, claimed } of all) {
      // The first marks of a group are stored without a word; otherwise each login would announce
      // old pieces as new.
      const before = this.marks.get(group);
      this.put(group, { earned, claimed });
      if (before) this.tellNew(group, before.earned);
    }
  }

  /** Each piece that counts for the first time the player reads of. */
  private tellNew(group: number, before: number): void {
    // Counts upwards from the old marks, so that several new pieces read in turn: with 3 earned
    // before, two more are told as 4 and 5, not both as 5.
    let sofar = before;
    for (const { id, showitem } of pieces.rows()) {
      // Left out are other groups, the whole-set row, pieces not earned yet and those already
      // marked before.
      if (groupOf(id) !== group || isWhole(id) || !isMarked(this.marks.get(group)!.earned, id) || isMarked(before, id)) continue;
      sofar = mark(sofar, id);
      Logics.messageLogic.showSystemTips(StringUtils.format(T.counted, itemTypes.row(showitem ?? 0)?.name ?? '', countOf(sofar), sizeOf(group)), TOLD_SECONDS);
    }
  }

  onClaimed(id: number): void {
    const group = groupOf(id);
    // A claim may be answered before any marks are known; it then starts from zero.
    const { earned = 0, claimed = 0 } = this.marks.get(group) ?? {};
    this.put(group, { earned, claimed: mark(claimed, id) });
    const { itemtype, itemnum = 1, magicid } = pieces.row(id) ?? {};
    // The claim of a single piece is stored by now and needs no notice.
    if (!isWhole(id)) return;
    // Row 0 is the monsters' plain hit: nobody learns that.
    const skill = magicid ? skills.row(magicid) : undefined;
    // A row without a skill, or whose skill is not in the table, gets the text for a whole set.
    const str = skill ? StringUtils.format(T.learned, skill.name, MessageUtils.formatString(skill.otherdesc ?? skill.desc)) : T.wholeSet;
    openShared('CommonRewardsDialog', { closeTime: NOTICE_SECONDS, str, awardList: itemtype ? [{ item: itemtype, num: itemnum }] : [] } satisfies RewardNotice);
  }

  /**
   * The getters read through here so that the read is noted; onMarks, tellNew and onClaimed look
   * into the map directly.
   */
  private marksOf(group: number): Marks | undefined {
    this.followed.read(group);
    return this.marks.get(group);
  }

  private put(group: number, marks: Marks): void {
    // Stored before the signal, so that whoever reads on it finds the new marks.
    this.marks.set(group, marks);
    this.followed.changed(group);
    // A new object takes the place of the old one, with the other groups carried over. It counts
    // earned pieces, claimed or not.
    Logics.commonLogic.dropEquipInfo = { ...Logics.commonLogic.dropEquipInfo, [group]: countOf(marks.earned) };
    if (group === GROUPS.skill) Logics.commonLogic.heavenVLEquipSkill = skillsWon(marks);
  }
}

export const equipFirstDropModule = new EquipFirstDropModule();
