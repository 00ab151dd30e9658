import { CoreEName } from '#core/EName';
import { configboss, monstertype } from '#game/actors/actorTables';
import type { Line } from '#game/activity/contentTypes';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import { goal, Occasion } from '#game/activity/Occasion';
import { bossType } from '#game/boss/bossReturn';
import { type Killer, hasFlag, killOf } from '#game/boss/kills';
import type { PrizeBoss, PrizeGroup } from '#game/boss/ui/KillPrizesBase';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { SystemConst } from '#game/data/SystemConst';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { StringUtils } from '#game/utils/StringUtils';
import { bossOf, chapters, floorOf, OfferAction, offerBosses, offered, OfferKind, type OfferRow, rebirthsFor, riskOf, stageBosses, stagesOf } from './offers';
import { RewardBossMainStringTable as T } from './RewardBossMainStringTable';

const { BOSS_REWARD, REWARDBOSS } = GameFunNumber;
const STARS = 10;
const riskColours = [5, 3, 6] as const;

export const RewardBossEName = { rewardboss_refresh: CoreEName.getNext() };

/** A prize for bosses that fell. */
interface Prize {
  words: string;
  rows: readonly OfferRow[];
  /** It is due, whoever of them lives. */
  isMet?: boolean;
  isTaken: boolean;
  /** What the server is asked for: kind and number. */
  claims: readonly [kind: number, number: number];
}

/** Bounty bosses: prizes for each two of a floor, and for chapters of three. */
export class RewardBossModule extends ModuleBase {
  private kills: readonly number[] = [];
  /** Stages and chapters whose prize was taken. */
  private stages: readonly number[] = [];
  private chapters = 0;
  private readonly killers = new Map<number, Killer>();

  override readonly dots = new Dots(REWARDBOSS, { prizes: () => stagesOf(offered()).filter((stage) => this.stageLine(stage).parts.some(isWaiting)) });

  /** The chapters have a window and an icon of their own, until the last one was taken. */
  override readonly occasions = [new Occasion({
    fun: BOSS_REWARD, name: 'Thưởng Diệt BOSS',
    window: () => (chapters().every((_, chapter) => hasFlag([this.chapters], chapter)) ? undefined : { startTime: 0, endTime: Infinity }),
    lines: () => chapters().map((_, chapter) => this.chapterLine(chapter)),
  })];

  protected override registerUI(): void {
    DialogUtils.register(BOSS_REWARD, 'rewardboss.BossRewardDialog');
  }

  protected override registerEvent(): void {
    // The game's own handler hands its texts over.
    Logics.bossRewardLogic = this;
  }

  override loginOk(): void { Game.commander.msgAction.sendNumbers(OfferAction.query, []); }

  // ---- what the server tells

  /** "kills|kills|kills|stages|stages|chapters" */
  onBossInfo(text: string): void {
    const flags = text.split('|').map(Number);
    this.kills = flags.slice(0, 3);
    this.stages = flags.slice(3, 5);
    this.chapters = flags[5];
    this.tell();
  }

  /** Who was first, by the boss's place from 1. */
  onBossIdInfo(text: string): void {
    for (const entry of text.split('|')) {
      const kill = killOf(entry);
      if (kill) this.killers.set(kill.boss - 1, kill.killer);
    }
    this.tell();
  }

  private tell(): void {
    this.dots.dataChanged();
    this.occasions[0].dataChanged();
    Common.evtMgr.dispatch(RewardBossEName.rewardboss_refresh);
  }

  // ---- the pages

  floors(): PrizeGroup[] {
    return offerBosses
      .rows()
      .filter(({ id }) => id % 1000 === 0)
      .map((floor) => {
        const rows = offered().filter((row) => floorOf(row) === floor.id / 1000);
        return {
          name: floor.name ?? '',
          note: StringUtils.format(T.progress, rows.filter((row) => this.isKilled(row)).length, rows.length),
          sets: stagesOf(rows).map((stage) => ({
            bosses: stageBosses(stage).map((row) => ({ ...this.prizeBoss(row), note: this.lockOf(row) })),
            lines: () => [this.stageLine(stage)],
          })),
        };
      });
  }

  chapterGroups(): PrizeGroup[] {
    return chapters().map((rows, chapter) => ({
      name: StringUtils.format(T.chapter, chapter + 1),
      note: StringUtils.format(T.progress, rows.filter((row) => this.isKilled(row)).length, rows.length),
      sets: [{ bosses: rows.map((row) => ({ ...this.prizeBoss(row), note: this.dangerOf(row) })), lines: () => [this.chapterLine(chapter)] }],
    }));
  }

  private isKilled(row: OfferRow): boolean { return hasFlag(this.kills, offered().indexOf(row)); }

  private prizeBoss(row: OfferRow): PrizeBoss {
    const killer = this.killers.get(offered().indexOf(row));
    return {
      id: bossOf(row), isKilled: this.isKilled(row), killer: killer?.id ? StringUtils.format(T.killedBy, killer.name) : T.nobody,
      go: () => Logics.fightBossLogic.goTo(bossOf(row)),
    };
  }

  /** What the player must reach before he may go there. */
  private lockOf(row: OfferRow): PrizeBoss['note'] {
    const text = Logics.fightBossLogic.refusal(configboss.row(bossOf(row)));
    return text ? { text, color: SystemConst.SYSTEM_COLOR_RED_STRING } : undefined;
  }

  private dangerOf(row: OfferRow): PrizeBoss['note'] {
    const level = monstertype.row(bossType(bossOf(row)))?.level ?? 0;
    const risk = riskOf(level, Game.player.level);
    return { text: StringUtils.format(T.risk, level, T.risks[risk]), color: SystemConst.SYSTEM_COLOR_TEXT[riskColours[risk]] };
  }

  /** Its bosses, or a rebirth. */
  private stageLine(stage: number): Line {
    const rows = stageBosses(stage);
    const rebirths = rebirthsFor(rows[0]);
    const isReborn = Logics.commonLogic.reincarnationLevel >= STARS * rebirths;
    const isReached = isReborn || rows.every((row) => this.isKilled(row));
    return this.line({
      words: StringUtils.format(isReached ? T.stage : T.closedStage, rebirths),
      rows,
      isMet: isReborn,
      isTaken: hasFlag(this.stages, stage - 1),
      claims: [OfferKind.stage, stage],
    });
  }

  private chapterLine(chapter: number): Line {
    return this.line({
      words: T.allThree, rows: chapters()[chapter], isTaken: hasFlag([this.chapters], chapter), claims: [OfferKind.chapter, chapter + 1],
    });
  }

  private line({ words, rows, isMet, isTaken, claims }: Prize): Line {
    const have = isMet ? rows.length : rows.filter((row) => this.isKilled(row)).length;
    return goal({
      words, have, need: rows.length, prize: rows[0].items ?? '', isTaken, take: () => Game.commander.msgAction.sendNumbers(OfferAction.claim, claims),
      ...(have < rows.length && { refusal: T.notYet }),
    });
  }
}

export const rewardBossModule = new RewardBossModule();
