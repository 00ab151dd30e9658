import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Collected } from '#game/looks/Collected';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { can, costs, heldAmount } from '#game/shop/costs';
import { handbook, nextStar } from './cards';
import { MountSeaCardProxy } from './MountSeaCardProxy';

/** The card handbook of the mountain-sea. */
export class MountSeaCardModule extends ModuleBase {
  readonly proxy = new MountSeaCardProxy(this);
  readonly cards = new Collected(
    handbook,
    { raise: (card, isMadeUp) => this.proxy.toUpstar(card, Number(isMadeUp)) },
    { joins: 'mountainSea', id: F.SHANHAITUJIAN },
  );
  override readonly dots = new Dots(F.SHANHAITUJIAN, { star: () => this.cards.ready() });

  override loginOk(): void {
    this.cards.renew();
    this.proxy.toQuery();
  }

  /** Of a card that no table has nothing is kept. */
  onCards(told: readonly { id: number; star: number }[]): void {
    for (const { id, star } of told) if (handbook.rows.row(id)) this.cards.put(id, { star });
  }

  /** The next star. Where the replacement cannot fill the gap either, the player is shown where to get the card's own stones. */
  raise(card: number, isTicked: boolean): void {
    const next = nextStar(card, this.cards.own(card));
    const { replaceitem = 0, replaceitemnum = 1 } = next ?? {};
    const isMadeUp = isTicked && replaceitem > 0 && heldAmount(replaceitem) >= replaceitemnum;
    const refusal = this.cards.raiseRefusal(card, isMadeUp);
    if (typeof refusal === 'object') can(costs(next)[0], 'tell');
    else this.cards.raise(card, isMadeUp);
  }
}

export const module = new MountSeaCardModule();
