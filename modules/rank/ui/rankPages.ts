import { treasureModel, treasureScale } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { gearOf, type KnownGear, ownGear, progressOf } from '#game/items/gearOf';
import { Logics } from '#game/Logics';
import type { Figure } from '#game/looks/Showcase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RankRecord } from '#game/net/FeatureRecords';
import { numbered } from '#game/ui/numbered';
import { WornCells } from '#game/ui/gear/WornCells';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { RankView } from '#game/ui/rank/RankView';
import { RankWaiGuanGearUI } from '#layouts/rank/RankWaiGuanGearUI';
import { MAIN } from '#game/looks/treasures';
import { gradeFigure } from '#game/looks/gradeFigure';
import { kinds, placesOf, rankedKind } from '#game/looks/grades';

/** A ranking of the server: beside the chosen player stand the ways to his companions and looks. */
export class RankBaseView extends RankView {
  /** The ways stand at its feet. */
  protected override figureSize = 1;

  protected override onEnable(): void {
    super.onEnable();
    for (const [button, window] of [
      [this.__btnSkin, 'RankSkinDialog'],
      [this.__btnMiFa, 'RankMiFaDialog'],
      [this.__btnMiniKerun, 'RankMiniKerunDialog'],
    ] as const) {
      this.onClick(button, () => { if (this.chosen) Common.dlgMgr.openByName('rank', window, this.chosen.idKey); });
    }
  }

  protected override showPerson(): void {
    super.showPerson();
    const id = this.chosen?.idKey ?? 0;
    const who = progressOf(id);
    const has = (...funs: number[]): boolean => id !== Game.player.id && funs.some((fun) => who.opens(fun));
    this.__btnSkin.visible = has(F.WAIGUAN);
    this.__btnMiFa.visible = has(F.FABAO_VALDOR, F.KERUN);
    this.__btnMiniKerun.visible = has(F.MINIKERUN);
  }
}

/** Something of the chosen player that is asked for when he is chosen, and stands there in his place. */
abstract class RankThingView extends RankBaseView {
  private shownOf = 0;
  /** Once for each that is chosen: of who has nothing the server may never tell. */
  private askedOf = 0;

  protected override onEnable(): void {
    this.shownOf = this.askedOf = 0;
    super.onEnable();
    this.listen(ModuleEvent.otherPlayerEquip, () => { if (this.chosen && this.shownOf !== this.chosen.idKey) this.showPerson(); });
  }

  protected abstract ask(playerId: number): void;
  protected abstract thingOf(playerId: number): Figure | undefined;

  protected override knownFigure({ idKey }: RankRecord): Figure | undefined {
    const thing = this.thingOf(idKey);
    if (thing) this.shownOf = idKey;
    return thing;
  }

  protected override showPerson(): void {
    const id = this.chosen?.idKey ?? 0;
    if (id !== this.askedOf && !this.thingOf(id)) {
      this.askedOf = id;
      this.ask(id);
    }
    super.showPerson();
  }
}

/** The ranking of treasures shows that of the chosen player. */
export class RankDemonSoulView extends RankThingView {
  protected override showPerson(): void {
    super.showPerson();
    // It is about companions alone.
    this.__btnMiniKerun.visible = false;
  }

  protected ask(playerId: number): void { Logics.profileLogic.requestOtherTreasures(playerId); }

  protected thingOf(playerId: number): Figure | undefined {
    const told = Logics.profileLogic.getOtherTreasures(playerId);
    if (!told) return undefined;
    const type = told.unRealType || MAIN;
    return { code: 11, id: treasureModel(type, told.step), place: { scaleui: treasureScale(type, told.step) } };
  }
}

const MOUNT = 1;

/** Rankings of mounts, weapons, wings and clothes show the look of the chosen player, between the gear that he wears for it. */
export class RankWaiGuanEquipView extends RankThingView {
  private readonly gear = this.addChild(new RankWaiGuanGearUI()).pos(24, 112);
  private readonly slots = new WornCells(this.gear, { positions: [], cells: numbered<ItemIconRender>(this.gear, '__item'), gear: () => this.whose });
  private whose: KnownGear = gearOf(0);

  private get kind(): number { return rankedKind(this.data.type); }

  protected override onEnable(): void {
    this.slots.positions = placesOf(kinds[this.kind - 1]);
    this.figureSize = this.kind === MOUNT ? 0.55 : 0.8;
    this.whileShown(this.slots.open());
    super.onEnable();
  }

  protected ask(playerId: number): void {
    const places = this.slots.positions;
    Logics.profileLogic.requestOtherSkin(playerId, this.kind);
    Logics.profileLogic.requestWorn(playerId, { first: Math.min(...places), last: Math.max(...places) });
  }

  protected thingOf(playerId: number): Figure | undefined {
    const told = Logics.profileLogic.getotherPlayerSkin(playerId)?.[this.kind];
    return told && gradeFigure(this.kind, told.usStar);
  }

  protected override showPerson(): void {
    const id = this.chosen?.idKey ?? 0;
    // One's own, too, can only be looked at here.
    this.whose = id === Game.player.id ? (Object.create(ownGear) as KnownGear) : gearOf(id);
    super.showPerson();
    this.keepDrawn(this.markGear);
  }

  private markGear(): void {
    this.slots.refresh();
  }
}
