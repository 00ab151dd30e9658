import { assign } from '#engine/assign';
import { stage } from '#engine/Stage';
import { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { attackRefusal } from '#game/fight/attackRules';
import { Logics } from '#game/Logics';
import { arrangeSoon, standAs } from '#game/mainscreen/screenPlan';
import { isBossSort, MonsterSort } from '#game/story/MonsterSort';
import { RenderData } from '#game/ui/RenderData';
import { isSameList } from '#game/utils/isSameList';
import { TargetListViewUI } from '#layouts/mainscreen/TargetListViewUI';
import { MainTargetRender } from './MainTargetRender';
import { rowOf } from './targetRows';

const MOST = 12;
const ROW = 57;
/** So many rows show at once; the rest scrolls. */
const ROWS_SEEN = 5;
/** What the panel has above and below its list. */
const EDGES = 46;
const AGAIN_MS = 1000;

/** For thumbs, and yet narrow enough to stand between the player's tasks and his role. */
const PHONE_SCALE = 1.15;

/** Whom the player may want to fight around him: players first, then bosses, then the nearest. */
export class TargetListView extends TargetListViewUI {
  private readonly cells = this.__list.of(MainTargetRender);
  private shown: readonly PlayerBase[] = [];

  constructor() {
    super();
    if (stage.onMobile) this.scale = PHONE_SCALE;
    // On a phone a talk takes its place; it comes back afterwards.
    standAs(this, 'around', {
      when: () => !stage.onMobile || !Logics.npcLogic.isTalking,
      least: this.scaleY * (EDGES + ROW),
      fit: (height) => this.fit(height / this.scaleY),
    });
  }

  protected override onEnable(): void {
    super.onEnable();
    this.shown = [];
    this.onClick(this.__btnClose, () => this.removeSelf());
    this.whileShown(() => this.__list.release());
    this.every(AGAIN_MS, this.fill);
  }

  private fill(): void {
    const around = foesAround();
    this.__labNone.visible = around.length === 0;
    if (isSameList(around, this.shown)) return;
    this.shown = around;
    this.__list.release();
    this.cells.array = around.map((data, id) => assign(RenderData.request(), { id, data }));
    arrangeSoon();
  }

  /** So many rows as there are, and as have room. */
  private fit(height: number): void {
    // There is always room for one, but for a fraction lost in scaling.
    const most = Math.max(1, Math.min(ROWS_SEEN, Math.floor((height - EDGES) / ROW)));
    this.__list.height = ROW * Math.min(most, Math.max(1, this.shown.length));
    this.height = this.__imgBg.height = this.__list.height + EDGES;
  }
}

function foesAround(): PlayerBase[] {
  const { storyLogic } = Logics;
  const { player } = storyLogic;
  if (!player) return [];
  const found: { actor: PlayerBase; order: number }[] = [];
  for (const actor of storyLogic.getAllActor().values()) {
    const isPlayer = actor instanceof PlayerRole;
    if (actor === player || storyLogic.isStatue(actor) || !(isPlayer || actor instanceof NpcMonster) || !actor.alive()) continue;
    const sort = rowOf(actor)?.sort ?? 0;
    // Where a boss died there is nobody to fight.
    if (sort === MonsterSort.tombstone) continue;
    // His own side. Whom only the town or his PK mode spares stays: a press tells him that.
    if (isPlayer && actor.mouseEnabled && attackRefusal(actor) === null) continue;
    const rank = isPlayer ? 0 : isBossSort(sort) ? 1e6 : 2e6;
    found.push({ actor, order: rank + Math.hypot(actor.nodeX - player.nodeX, actor.nodeY - player.nodeY) });
  }
  return found.sort((a, b) => a.order - b.order).slice(0, MOST).map(({ actor }) => actor);
}
