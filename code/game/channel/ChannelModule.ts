import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import type { Occasion } from '#game/activity/Occasion';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared, toggleShared } from '#game/module/screens';
import { cardInView, type GiftCard } from './GiftCard';

/** A feature of single channels. Where it offers nothing it asks for nothing either, and has no icon. */
export abstract class ChannelModule extends ModuleBase {
  override occasions: readonly Occasion[] = [];

  /** What it offers on the channel by which the player has come. */
  protected abstract offers(): readonly Occasion[];
  /** Asks the server for all that it keeps. */
  protected abstract query(): void;

  override initModule(): void {
    this.occasions = this.offers();
    super.initModule();
    // The player may have been to a page of the publisher.
    if (this.occasions.length) stage.on(Events.focus, this, this.query);
  }

  protected override newDay(): void { this.begin(); }

  /** Something is another one now than the offers have told. */
  protected changed(): void {
    for (const occasion of this.occasions) occasion.dataChanged();
  }

  /** An offer of one line opens as a card. */
  protected asCard(offer: Occasion, more?: Omit<GiftCard, 'offer'>): Occasion {
    DialogUtils.registerFunc(offer.fun, this, ([, toggle]) => {
      if (Logics.distributeLogic.isFunctionOpen(offer.fun, 'tell')) this.openCard({ offer, ...more }, toggle);
    });
    return offer;
  }

  /** A second press closes it; pressed for another one, that takes its place. */
  protected openCard(card: GiftCard, toggle = false): void {
    (toggle && cardInView.offer === card.offer ? toggleShared : openShared)('GiftCardDialog', card);
  }

  private begin(): void {
    if (!this.occasions.length) return;
    this.changed();
    this.query();
  }
}
