/*
 * Carries the cart to the server and takes the answer that it was paid, both under one command and
 * told apart by their act.
 */
import { byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { ValueOf } from '#game/net/record';
import { CART_COMMAND, CartAct, cartRecord } from './cart';
import type { LinLangCarShopModule } from './LinLangCarShopModule';

export class LinLangCarShopProxy extends FeatureHandler {
  /**
   * The record in the answer is not passed on; the module goes by the lines it kept when it paid.
   */
  protected readonly answers = { [CART_COMMAND]: byAct({ [CartAct.paid]: gives(cartRecord, () => this.module.onPaid()) }) };

  constructor(private readonly module: LinLangCarShopModule) {
    super();
  }

  /** Tells what is to be paid; the checkout follows. */
  fill(cart: ValueOf<typeof cartRecord>): void { this.request(CART_COMMAND, cartRecord, cart, CartAct.fill); }
}
