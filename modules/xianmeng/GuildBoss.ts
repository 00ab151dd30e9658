import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { dungeon } from '#game/dungeon/dungeon';
import { duplicates } from '#game/dungeon/dungeonTables';
import { goFight } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, gives } from '#game/net/FeatureHandler';
import type { ValueOf } from '#game/net/record';
import { BOSS_DUNGEON, BOSS_GATE, BossAct, bossOffset, bossState } from './BossRecords';
import { GuildPart } from './GuildPart';
import { XianmengEName } from './XianmengEName';
import { XianmengStringTable } from './XianmengStringTable';

const FULL_BAR = 226;

/** The guild's own bosses, one after the other; each member fights them by himself, at the grade that he chooses. */
export class GuildBoss extends GuildPart {
  readonly fun = F.XIANMENGBOSS;
  readonly screen = 'xianmeng.XianMengBossDialog';
  override readonly dots = new Dots(this.fun, { fights: () => this.bossLeftFightTime > 0 }, XianmengEName.bubblerefresh);
  readonly stages = dungeon(BOSS_DUNGEON, { asks: [() => this.query()] });

  bossDuplicateID = 0;
  bossLeftFightTime = 0;
  private difficulty = 1;
  private life = 0;

  protected readonly answers: Answers = {
    [Commands.MSG_GANG]: byAct({ [BossAct.query]: gives(bossState, (state) => this._onQueryBossInfo(state)) }),
  };

  override start(): void {
    super.start();
    this.stages.register();
  }

  override query(): void { this.ask(Commands.MSG_GANG, BossAct.query); }

  override left(): void {
    // Where the boss stands in another guild's line is no win.
    this.bossDuplicateID = this.bossLeftFightTime = 0;
    this.changed();
  }

  getDuplicateDifficulty(): number { return this.difficulty; }
  choose(difficulty: number): void {
    this.difficulty = difficulty;
    this.changed();
  }

  /** What is left of the boss's life, as the width of its bar. */
  getCurrBossLifeProgress(): number {
    return this.bossCurrMaxLife ? Math.min(FULL_BAR, (FULL_BAR * this.life) / this.bossCurrMaxLife) : 0;
  }

  toFightBoss(): void {
    if (this.bossLeftFightTime < 1) return Logics.messageLogic.showSystemTips(XianmengStringTable.noBossAttempts);
    if (Logics.mapLogic.isCanFly(true)) goFight([], () => Game.commander.duplicate.toEnter(BOSS_GATE, this.difficulty));
  }

  /** At the player's level, which may rise behind the boss's state. */
  private get bossCurrMaxLife(): number {
    const row = duplicates.row(this.bossDuplicateID);
    return (row && monstertype.row((row.monstertype1 ?? 0) + bossOffset(Game.player.level))?.maxlife) ?? 0;
  }

  private _onQueryBossInfo({ bossDuplicateID, left, difficulty, life }: ValueOf<typeof bossState>): void {
    const hasWon = this.bossDuplicateID > 0 && bossDuplicateID > this.bossDuplicateID;
    // Who has never fought may have no grade there yet.
    this.bossDuplicateID = bossDuplicateID;
    this.bossLeftFightTime = left;
    this.difficulty = difficulty || this.difficulty;
    this.life = life;
    this.changed();
    if (hasWon) Common.dlgMgr.openByName('xianmeng', 'XianMengBossDialog');
  }

  private changed(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(XianmengEName.onBossInfo);
  }
}
