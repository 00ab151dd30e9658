/*
 * Makes the pages of another player's beasts, treasures and looks from one factory, which joins a
 * layout to a source of collections. When a page opens, the source gives the collection for the
 * owner, and the page then asks for its contents and for the gear worn with it. Answers come as
 * the gear event, on which the page chooses the piece to show first, once only. Drawing itself
 * stays with the line page below it.
 */
import type { Button } from '#engine/Button';
import { Common } from '#game/Common';
import { gearOf, type KnownGear, ownGear } from '#game/items/gearOf';
import { Logics } from '#game/Logics';
import type { LookLine } from '#game/looks/LookLine';
import type { Figure } from '#game/looks/Showcase';
import { linePage } from '#game/looks/ui/LineView';
import { ModuleEvent } from '#game/ModuleEvent';
import { numbered } from '#game/ui/numbered';
import { WornCells } from '#game/ui/gear/WornCells';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { RankKerunViewUI } from '#layouts/rank/RankKerunViewUI';
import { RankWaiGuanUpViewUI } from '#layouts/rank/RankWaiGuanUpViewUI';
import { beastsOf, looksOf, type TheirCollection, treasuresOf } from '../collections';
import { RankCollectionTips } from './RankCollectionTips';

/** Whose collection a page shows, and of looks the kind. */
export interface CollectionOpening {
  owner: number;
  kind?: number;
}

/**
 * Either layout is typed as this one, so the shared page may use only what RankKerunViewUI
 * declares.
 */
type Layout = InstanceType<ReturnType<typeof linePage<RankKerunViewUI>>>;

/** The page of another player's collection: the chosen one, what he wears for it, and a button that tells how much of it he has. */
function collectionPage<Look extends RankKerunViewUI | RankWaiGuanUpViewUI>(
  Look: abstract new () => Look,
  of: (owner: number, kind: number) => TheirCollection,
) {
  abstract class CollectionPage extends (linePage(Look as abstract new () => RankKerunViewUI) as abstract new () => Layout) {
    data: CollectionOpening = { owner: 0 };
    protected line!: LookLine;
    private collection!: TheirCollection;
    /**
     * Stands only until the page is enabled, which sets the gear of the owner.
     */
    private gear: KnownGear = ownGear;
    private slots: WornCells | undefined;
    /**
     * Whether the collection was known at opening or has become known since; from then on the
     * choice is left alone.
     */
    private isTold = false;

    protected override onEnable(): void {
      const { kind = 1, owner } = this.data;
      // Collection, line and gear are set before `super.onEnable()`, so that `figureOf` and
      // `starsOf` find them should they be called from there.
      const collection = (this.collection = of(owner, kind));
      this.line = collection.line;
      this.gear = gearOf(owner);
      this.isTold = collection.isKnown();
      super.onEnable();
      const { places } = collection;
      const cells = numbered<ItemIconRender>(this, '__gear');
      // The slots get a function for the gear, not the gear itself, and so follow `this.gear` when
      // it changes.
      this.slots = new WornCells(this, { positions: places, cells, gear: () => this.gear });
      this.whileShown(this.slots.open());
      this.keepDrawn(this.markGear);
      this.listen(ModuleEvent.otherPlayerEquip, this.begin);
      const button: Button = this.__btnAll;
      // The tip is made up when it is asked for and so counts what is known by then. It is bound
      // to this owner's collection, hence the release when the page goes.
      Common.tipsManager.register(button, RankCollectionTips, () => collection.tip());
      this.whileShown(() => Common.tipsManager.unregister(button));
      collection.ask();
      // One range covers all places: 12, 10 and 11 would ask for 10 to 12. There must be at least
      // one place, as the minimum of none is Infinity.
      Logics.profileLogic.requestWorn(owner, { first: Math.min(...places), last: Math.max(...places) });
    }

    /** Once it is known what the other player has, the one that he wears comes first. */
    private begin(): void {
      // The event also comes for other gear and again for the same collection. Without this check
      // each one would throw away what the viewer had chosen since.
      if (this.isTold || !this.collection.isKnown()) return;
      this.isTold = true;
      this.choose(this.first);
    }

    private markGear(): void {
      this.slots?.refresh();
    }

    /** Of whom nothing is told, nothing stands there but his gear. */
    protected override figureOf(id: number): Figure | undefined {
      return this.collection.isKnown() ? super.figureOf(id) : undefined;
    }

    protected override starsOf(): number[] {
      return this.collection.stars(this.chosen);
    }
  }
  return CollectionPage;
}

export class RankKerunView extends collectionPage(RankKerunViewUI, beastsOf) {}
export class RankFabaoView extends collectionPage(RankKerunViewUI, treasuresOf) {}
export class RankWaiGuanUpView extends collectionPage(RankWaiGuanUpViewUI, looksOf) {}
