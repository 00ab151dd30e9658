import { page } from '#core/page';
import { NativeBridge } from '#engine/NativeBridge';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { hub, type HubPage } from '#game/module/hub';

/** Whether whoever hosts the game has a page for votes. */
export const canVote = (): boolean => Boolean(NativeBridge.os) || page.feedbackApp !== undefined;
/** What a vote brings, once. */
export const votePrize = '980000715*10,960000601*10,980000731*3,5*500,4*300000';

const own: readonly HubPage[] = [
  { fun: F.JUBAODING, name: 'Tụ Bảo Đỉnh', page: 'jubaoding.JuBaoDingView' },
  { fun: F.DAILYSIGN, name: 'Điểm Danh Nhận Quà Siêu Khủng', page: 'dailysign.DailySignView' },
  { fun: F.ACTIVECODE, name: 'Đổi Giftcode', page: 'activecode.ActiveCodeView' },
  { fun: F.VOTEAPP, name: 'VOTE APP', page: 'fulihall.VoteAppView', when: () => canVote() && Logics.distributeLogic.isFunctionOpen(F.VOTEAPP) },
];

/** Its tabs, also those that other features lend, stand in this order; all further ones behind them. */
const order: readonly number[] = [F.SEVENDAYLUXGIFT, F.JUBAODING, F.DAILYSIGN, F.ONLINEAWARDS, F.FINDRESOURCE, F.ACTIVECODE, F.VERSIONNOTICE, F.VOTEAPP];
const placeOf = ({ fun = 0 }: HubPage): number => (order.includes(fun) ? order.indexOf(fun) : order.length);

/** The welfare hall: gifts for being there. */
export const fuLiHall = hub(F.FULIHALL, (lent) => [...own, ...lent].sort((a, b) => placeOf(a) - placeOf(b)));
