import type { PointerEvent } from '#engine/Events';
import type { Picture } from '#engine/Picture';
import { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Logics } from '#game/Logics';
import { clickActor } from '#game/story/actorClick';
import { showHead } from '#game/ui/head/showHead';
import { MainTargetRenderUI } from '#layouts/mainscreen/MainTargetRenderUI';
import { attackPlayer } from './attack';
import { rowOf } from './targetRows';

/** For thumbs the button reaches as high as its row, from the end of usual names to its edge. */
const REACH = { x: -16, y: -6, width: 61, height: 55 };

/** Somebody whom the player may want to fight. */
export class MainTargetRender extends MainTargetRenderUI {
  override _type = 'monsterhead';
  /** Actors are used again for others: this one was meant. */
  private targetId = 0;

  constructor() {
    super();
    this.__btn.hitArea = REACH;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, this.press);
  }

  override draw(): void {
    super.draw();
    const actor = this.dataSource.data as PlayerBase | undefined;
    if (!actor) return;
    this.targetId = actor.id;
    const row = rowOf(actor);
    if (actor instanceof PlayerRole) {
      showHead(this.__imgHead, { profession: actor.sex, headunreal: actor.headunreal, headframeunreal: actor.headframeunreal });
      this.setIconSkin(0);
    } else {
      showHead(this.__imgHead, { profession: 0 });
      this.__imgHead.skin = '';
      this.setIconSkin(row?.rid ?? 0);
    }
    this.__labname.text = actor.actor2dName?.actorName || row?.name || '';
    this.__labLev.text = `Lv.${actor.level || row?.level || 0}`;
  }

  override updateIconTxture({ url }: Picture): void {
    this.__imgHead.skin = url;
  }

  /** A press beside the button chooses a player, and leaves a monster alone: whoever reads the list, or meant what has just stood there, begins no fight. */
  private press({ target }: PointerEvent): void {
    const actor = Logics.storyLogic.getActorById(this.targetId);
    const isAttack = target === this.__btn;
    if (actor instanceof PlayerRole) {
      if (isAttack) attackPlayer(actor);
      else Logics.battleLogic.setTargetEnemy(actor);
    } else if (isAttack && actor instanceof NpcMonster) {
      clickActor(actor);
      if (!Logics.fightersLogic.checkFighter(actor)) Logics.autoFightLogic.stop();
    }
  }
}
