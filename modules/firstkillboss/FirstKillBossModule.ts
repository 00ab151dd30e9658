/*
 * Keeps what the server tells about beaten bosses and turns it into pages of prizes and dots. A
 * query goes out at login and after a fall that may be a first kill; the text answers fill the two
 * stores, flags and killers, and then tell renews the dots and dispatches the event that the view
 * names. Pages are not stored: groups builds them from the table, the families' layers and both
 * stores, and the dots are counted from the same pages. A claim only sends a message; its prize
 * counts as taken once an answer brings new flags.
 */
import { CoreEName } from '#core/EName';
import { listOf } from '#engine/counts';
import type { Line } from '#game/activity/contentTypes';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import { goal } from '#game/activity/Occasion';
import { configboss } from '#game/actors/actorTables';
import { BossEName } from '#game/boss/BaseFightBossLogic';
import { hasFlag, type Killer, killOf } from '#game/boss/kills';
import type { PrizeBoss, PrizeGroup, PrizeSet } from '#game/boss/ui/KillPrizesBase';
import { Common } from '#game/Common';
import { SystemConst } from '#game/data/SystemConst';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { BossTime } from '#game/net/BossRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { StringUtils } from '#game/utils/StringUtils';
import { familyOf, FirstKillAction, firstKillBosses, type FirstKillRow, firstKills, FirstKillText, funIDArr, GROUP, Prize } from './firstKills';
import { FirstKillBossStringTable as T } from './FirstKillBossStringTable';

const PER_PAGE = 4;
/** Of the line that tells who was first, or that nobody was. */
const [GREEN, PURPLE] = [5, 1];
/** The groups of flags in the server's text. */
const Flags = { killed: 0, first: 1, worship: 2, own: 3 } as const;

export const FirstKillBossEName = { bossinfo: CoreEName.getNext() };

/** Three prizes for each boss of five families: for beating him, for being the server's first, and for bowing to whoever was. */
export class FirstKillBossModule extends ModuleBase {
  /**
   * Indexed by Flags, then by number within the group. Empty until the first flags answer, which
   * is why getMaskInfo has a fallback.
   */
  private flags: readonly (readonly number[])[] = [];
  /**
   * By boss id. A killer id of 0 stands for a boss whom nobody has beaten, so readers test the id
   * and not only whether there is an entry.
   */
  private readonly killers = new Map<number, Killer>();

  override readonly dots = new Dots(GameFunNumber.FIRSTKILLBOSS, { prizes: () => this.waiting() });

  protected override registerEvent(): void {
    this.listen(ModuleEvent.firstkillbossstring, this.onQueryFirstKillInfo);
    this.listen(FightBossNotify.MONSTERINFO, this.onFallen);
    // A change in one of the five families can move the layers that groups shows, though flags and
    // killers stay the same; so this tells without a query.
    this.listen(BossEName.changed, (fun) => void (funIDArr.some((one) => one === fun) && this.tell()));
  }

  override loginOk(): void { this.query(); }
  private query(): void { Game.commander.msgAction.sendNumbers(FirstKillAction.query, []); }

  /** Whether that was a first kill, the server's or the player's own, is asked for. */
  private onFallen(bosses: readonly BossTime[]): void {
    const isNew = ({ killerId, monsterId, refreshTime }: BossTime): boolean => {
      if (!refreshTime || !firstKillBosses().includes(monsterId)) return false;
      // The last blow may be somebody else's: being on the boss's map is enough for the kill to
      // count as possibly the player's.
      const mayBeOwn = killerId === Game.player.id || configboss.row(monsterId)?.refreshmap === Logics.mapLogic.mapId;
      // Asks if no first killer is known, or if the player may have beaten him and has no flag for
      // it yet. A boss already flagged as beaten, with a known killer, asks nothing.
      return !this.killers.get(monsterId)?.id || (mayBeOwn && !this.getMaskInfo(Flags.killed, monsterId));
    };
    if (bosses.some(isNew)) this.soon(this.query);
  }

  /** "…|1|flags…" or "…|2|boss-killer-name|…" */
  private onQueryFirstKillInfo(text: string): void {
    const [, kind, ...fields] = text.split('|');
    if (Number(kind) === FirstKillText.flags) {
      const numbers = fields.map(Number);
      // The values of Flags run from 0 in order, so each group lands at its own index: worship, 2,
      // takes numbers 8 to 11 of the 16.
      this.flags = Object.values(Flags).map((group) => numbers.slice(GROUP * group, GROUP * (group + 1)));
    } else if (Number(kind) === FirstKillText.killers || Number(kind) === FirstKillText.killer) {
      // Killers are merged into the map, unlike the flags, which are replaced whole: an answer may
      // name a single boss and must leave the others alone.
      for (const field of fields) {
        const kill = killOf(field);
        if (kill) this.killers.set(kill.boss, kill.killer);
      }
    }
    this.tell();
  }

  private tell(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(FirstKillBossEName.bossinfo);
  }

  /**
   * The flag's place is the boss's index in firstKillBosses, so that order must agree with the
   * server's.
   */
  getMaskInfo(group: number, boss: number): boolean { return hasFlag(this.flags[group] ?? [], firstKillBosses().indexOf(boss)); }

  /** Bosses of the pages with a prize to take: those of layers far from the player's stand nowhere. */
  private waiting(): number[] {
    const sets = this.groups().flatMap((group) => group.sets);
    return sets.flatMap(({ bosses, lines }) => bosses.filter((boss) => lines(boss).some(({ parts }) => parts.some(isWaiting))).map(({ id }) => id));
  }

  /** The families that are open, each with the bosses of the layers round the player's, and those further down with a prize that he has not taken. */
  groups(): PrizeGroup[] {
    // The index ties a function to its rows: id 203 has family 2, which is funIDArr[1]. Reordering
    // that array would give families the wrong prizes.
    return funIDArr.flatMap((fun, i): PrizeGroup[] => {
      const family = Logics.fightBossLogic.families.get(fun);
      if (!family || !Logics.distributeLogic.isFunctionOpen(fun)) return [];
      const own = firstKills.rows().filter((row) => familyOf(row) === i + 1);
      // Rows are matched to layers by boss id; a row whose boss is in no layer of the family drops
      // out.
      const byLayer = new Map([...family.layers].map(([layer, bosses]) => [layer, own.filter(({ bossid }) => bosses.some(({ id }) => id === bossid))]));
      const inLayer = (layer: number) => byLayer.get(layer)!;
      // Who has come further than the prizes go sees the last of them.
      const layers = [...byLayer.keys()].filter((layer) => inLayer(layer).length);
      // Takes the key order as rising. With prize layers 1 to 5 and 3 as the last open one, top is
      // 2: layers 2, 3 and 4 are shown in full, and layer 1 only where a prize waits. If no layer
      // matches, top is -1 and just the first layer is shown.
      const top = layers.findLastIndex((layer) => layer <= (family.openLayers.at(-1) ?? -1));
      // Math.max matters at the start: with top 0 a bare slice(0, -1) would count from the end and
      // take nearly all layers.
      const past = layers.slice(0, Math.max(0, top - 1)).flatMap(inLayer);
      const rows = [
        ...past.filter((row) => this.lines(row).some(({ parts }) => parts.some(isWaiting))),
        ...layers.slice(Math.max(0, top - 1), top + 2).flatMap(inLayer),
      ];
      // Nine rows make three pages, of 4, 4 and 1; no rows make none.
      const pages = listOf(Math.ceil(rows.length / PER_PAGE), (page) => rows.slice(PER_PAGE * page, PER_PAGE * (page + 1)));
      // The progress note counts the listed rows only, not the whole family.
      return [{
        name: functionTable.row(fun)?.name ?? '', sets: pages.map((page) => this.page(page, (id) => family.enterMap(id))),
        note: StringUtils.format(T.progress, rows.filter(({ bossid }) => this.getMaskInfo(Flags.killed, bossid)).length, rows.length),
      }];
    });
  }

  /**
   * The boss entries are fixed when the page is built, but lines reads flags and killers at each
   * call.
   */
  private page(rows: readonly FirstKillRow[], fight: (id: number) => void): PrizeSet {
    const bosses = rows.map(({ bossid }): PrizeBoss => {
      const killer = this.killers.get(bossid);
      return {
        id: bossid,
        isKilled: this.getMaskInfo(Flags.killed, bossid),
        killer: killer?.id ? StringUtils.format(T.killer, killer.name) : T.nobody,
        killerColor: SystemConst.SYSTEM_COLOR_TEXT[killer?.id ? GREEN : PURPLE],
        go: () => fight(bossid),
      };
    });
    return { bosses, each: true, lines: ({ id }) => this.lines(rows.find(({ bossid }) => bossid === id)!) };
  }

  private lines({ bossid, items = '', items1 = '', items2 = '' }: FirstKillRow): Line[] {
    // 0 covers both an unknown killer and nobody, so the comparisons below need killer > 0.
    const killer = this.killers.get(bossid)?.id ?? 0;
    // Claims count bosses from 1: the boss at index 1 with the prize for beating him is sent as
    // [2, 3].
    const place = firstKillBosses().indexOf(bossid) + 1;
    const line = (words: string, prize: string, kind: number, group: number, isReached: boolean, refusal: string): Line => goal({
      words, prize, need: 1, have: Number(isReached), isTaken: this.getMaskInfo(group, bossid),
      take: () => Game.commander.msgAction.sendNumbers(FirstKillAction.claim, [place, kind]), ...(!isReached && { refusal }),
    });
    // Whoever was first may also take the prize for bowing, since that asks only for some killer.
    return [
      line(T.own, items, Prize.own, Flags.own, this.getMaskInfo(Flags.killed, bossid), T.notYet),
      line(T.first, items1, Prize.first, Flags.first, killer > 0 && killer === Game.player.id, killer ? T.late : T.notYet),
      line(T.worship, items2, Prize.worship, Flags.worship, killer > 0, T.nobodyYet),
    ];
  }
}

export const firstKillBossModule = new FirstKillBossModule();
