/*
 * Builds one dungeon for each ladder, keyed by the number of its event, and ties it to its dialog,
 * its refusals and its texts. A fight starts at toFight, which hands the stage and two checks to
 * the dungeon; the dungeon asks refusalOf whether the stage may be entered. After a win the
 * dungeon leads on to the next stage, whose demand nextText has told. Progress is read from the
 * dungeon's cleared count.
 */
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { type Dungeon, dungeon } from '#game/dungeon/dungeon';
import { fightChecks } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import type { ScreenOf } from '#game/module/ScreenName';
import { heldColor, heldText, type Refusal } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { FaBaoDuplicateStringtable as T } from './FaBaoDuplicateStringtable';
import { ladderTypes } from './ladders';

/**
 * Every key of ladderTypes needs an entry here, or its event would be registered with a dialog
 * that does not exist.
 */
const dialogs: Readonly<Record<number, ScreenOf<'fabaoduplicate'>>> = {
  [F.FABAO_DUPLICATE]: 'FaBaoDuplicateDialog',
  [F.KERUN_DUPLICATE]: 'KerunDuplicateDialog',
  [F.ZODIAC_DUPLICATE]: 'ZodiacDuplicateDialog',
};
const SECONDS = 10;

/** Ladders of stages: one follows the other, as long as the event runs and the player is strong enough. */
export class FaBaoDuplicateModule extends ModuleBase {
  readonly ladders: ReadonlyMap<number, Dungeon> = new Map(
    Object.entries(ladderTypes).map(([key, type]) => {
      // Object.entries gives keys as text, but the map is asked with numbers.
      const fun = Number(key);
      // The functions inside use ladder before it is assigned; that works as long as dungeon does
      // not call them while it is being built.
      const ladder: Dungeon = dungeon(type, {
        asks: ['toQueryExpDuplicateMax'],
        won: { seconds: SECONDS, then: 'next', text: (id) => this.nextText(ladder, ladder.stageOf(id) + 1) },
        refusal: (stage) => this.refusalOf(fun, stage),
      });
      return [fun, ladder];
    }),
  );

  protected override registerUI(): void {
    for (const [fun, ladder] of this.ladders) {
      DialogUtils.register(fun, `fabaoduplicate.${dialogs[fun]}`);
      ladder.register();
    }
  }

  protected override newDay(): void {
    for (const ladder of this.ladders.values()) ladder.query();
  }

  /** What a stage asks for: the power, or what else the player lacks. */
  needOf(ladder: Dungeon, stage: number): string {
    const { openparam1 = 0 } = ladder.row(stage) ?? {};
    const unmet = stage > ladder.cleared ? ladder.unmet(stage) : undefined;
    // Anything lacking other than the stage's own power condition is told first, in its own words.
    // Cleared stages skip this and show the power.
    if (unmet && unmet.id !== openparam1) return heldText(false, unmet.desc);
    const power = conditionRows.row(openparam1)?.param1 ?? 0;
    // The power fills %1 and the colour %2; 3000 is written 3.000.
    return StringUtils.format(T.needsPower, power.toLocaleString('vi'), heldColor(Game.player.fightPower, power));
  }

  /**
   * The number must be a key of ladders, as a missing one is not caught.
   */
  toFight(fun: number, stage: number): void {
    this.ladders.get(fun)!.fight(stage, [fightChecks.alive, () => (Logics.mapLogic.isCanFly() ? undefined : T.inDunplecateChangeMapError)]);
  }

  /** Why a stage cannot be entered. */
  private refusalOf(fun: number, stage: number): Refusal | undefined {
    const ladder = this.ladders.get(fun)!;
    if (!Logics.funnyActLogic.running(fun).length) return T.over;
    // Asked before the lock, so that the step after the last stage reads as the end and not as
    // locked.
    if (!ladder.row(stage)) return T.maxDuplicate;
    // After a win the server's new count may still be on its way.
    if (stage > ladder.cleared + 1 && !Logics.commonduplicateLogic.isWon) return T.stageLocked;
    // With 3 cleared, stages 1 to 3 are done, 4 can be entered and 5 is locked unless a win is
    // still being counted.
    if (stage <= ladder.cleared) return T.stageDone;
    return ladder.isMet(stage) ? undefined : T.duplicateCondition;
  }

  private nextText(ladder: Dungeon, stage: number): string {
    if (!ladder.row(stage)) return T.maxDuplicate;
    return StringUtils.format(T.next, this.needOf(ladder, stage));
  }
}

export const ladderModule = new FaBaoDuplicateModule();
