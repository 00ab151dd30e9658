import { page } from '#core/page';
import { postJson } from '#engine/Http';
import { NativeBridge } from '#engine/NativeBridge';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { maybeText, num, table } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { trace } from './page';

/** The publisher's names of products that cost real money. */
const products = table('vnbuyid', { id: num, vnid: maybeText });

const DEFAULT_PRODUCT = 300;
/** Channels where recharging begins with the first-recharge screen. */
const WELFARE_FIRST: ReadonlySet<number> = new Set([1008, 1016]);

interface OrderAnswer {
  code: number;
  message?: string;
  data?: { packageId: unknown; orderId: unknown; serverId: unknown; otherData: unknown };
}

/** The recharge entry: the first-recharge screen, or the page's own recharge. */
export function gotoPay(): void {
  const hasQuota = Logics.daBaoBiLogic.curQuota > 0 && Logics.vipCardLogic.rmbRecharge === 0;
  if (WELFARE_FIRST.has(Game.webParam.channelKey) || hasQuota) DialogUtils.show(GameFunNumber.SHOUCHONGFULI);
  else if (page.flashpay) page.flashpay();
  else tellUnpaid();
}

/**
 * Buys a product for real money: in a native shell through an order, on a page through the page's recharge. A page without one
 * orders only where somebody takes the order and tells the player how to pay it.
 */
export function buyDirect(id?: number, name?: string, money?: number): void {
  if (!NativeBridge.os && page.flashpay) page.flashpay();
  else if (NativeBridge.os || page.debug || Number(page.flashvars?.takesOrders)) void apkBuyDirect(id, name, money);
  else tellUnpaid();
}

/** Creates an order and hands it to the shell's payment. */
export async function apkBuyDirect(id = DEFAULT_PRODUCT, name = '', money = 0): Promise<void> {
  // A developer's page has no launch parameters: it plays on the host that it comes from.
  const service = page.debug ? location.origin : page.flashvars?.mobile_host;
  if (!service) return tellUnpaid();
  const { platform, server, accountId } = Game.webParam;
  const order = {
    money, platform_id: platform, product_id: id, product_name: name, product_package: products.row(id)?.vnid ?? '',
    server_id: server, user_name: accountId,
  };
  trace('apkBuyDirect', JSON.stringify(order));
  let answer: OrderAnswer;
  try {
    answer = (await postJson(`${String(service)}/pay/orders/create`, order)) as OrderAnswer;
  } catch (error) {
    console.warn('the pay order got no answer', error);
    Logics.messageLogic.showSystemTips('Không kết nối được dịch vụ thanh toán, xin thử lại sau');
    return;
  }
  if (answer?.code !== 0 || !answer.data) {
    trace(`apkBuyDirect fail code:${answer?.code} message:${JSON.stringify(answer)}`);
    console.warn(`the pay order is refused with code ${answer?.code}${answer?.code === 0 ? ', since its answer has no "data"' : ''}`);
    Logics.messageLogic.showSystemTips(answer?.message || 'Chưa tạo được đơn nạp, xin thử lại sau');
    return;
  }
  const { packageId, orderId, serverId, otherData } = answer.data;
  NativeBridge.call('payment', ...[packageId, orderId, serverId, otherData].map((value) => String(value ?? '')));
}

function tellUnpaid(): void {
  console.warn('nobody takes payments here: the page has no "flashpay", and orders need "mobile_host", on a page "takesOrders" too');
  Logics.messageLogic.showSystemTips('Ở đây chưa nạp được. Hãy nạp tại trang chủ của trò chơi.');
}

export function showPopupEvent(): void {
  tellShell('showPopupEvent');
}

export function showVipMemberBanner(): void {
  tellShell('showVipMemberBanner');
}

export function logRoleCreate(roleId: number | string, roleName: string, serverId: number | string): void {
  tellShell('logRoleCreate', roleId, roleName, serverId);
}

export function logRoleLogin(roleId: number | string, roleName: string, serverId: number | string): void {
  tellShell('logRoleLogin', roleId, roleName, serverId);
}

function tellShell(method: string, ...values: unknown[]): void {
  trace(method, NativeBridge.os === 'Android');
  NativeBridge.call(method, ...values);
}
