import { LoadManager } from '#core/LoadManager';
import { View } from '#engine/View';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { NotifyData } from '#game/mainscreen/NotifyData';
import { features } from '#game/module/features';
import { TcpClient } from '#game/net/TcpClient';
import { emailModule } from '#modules/email/EmailModule';
import { activities, arenas, collections, dungeons, steps } from './families';

export { openFeatures } from './families';
export { leaveHere } from '#game/main/otherWindows';
export { deals, people } from './deals';
export { deeds } from './plays';
export { pressReady } from './ready';
export { windowDeeds } from './windows';

/* The player of one page: what his hands do, and what he then believes to own. */

/** How often the page has asked the server for something, by the bytes of the request. */
export const requests: Record<string, number> = {};
const { sendQueue } = TcpClient.prototype;
TcpClient.prototype.sendQueue = function (packet, needClear, length) {
  const bytes = Buffer.from(packet.storage.subarray(0, length || packet.length));
  const request = `${bytes.readInt16LE(6)}:${bytes.toString('hex', 8)}`;
  requests[request] = (requests[request] ?? 0) + 1;
  sendQueue.call(this, packet, needClear, length);
};

/** The layouts that he has seen. */
export const screens = new Set<string>();
const { createView } = View.prototype;
View.prototype.createView = function (record) {
  // Screens extend their layouts.
  for (let view = this.constructor; view.name; view = Object.getPrototypeOf(view) as typeof view) if (view.name.endsWith('UI')) screens.add(view.name);
  createView.call(this, record);
};

/** What the player sees of his own. */
export function figures(): Record<string, unknown> {
  const { level, exp, money2, baseemoney, emoney2, tongbao, boughtPackCells, playerName, serverlife } = Game.player;
  const { itemLogic, vipLogic, vipCardLogic, storyLogic, mapLogic } = Logics;
  const { nodeX, nodeY } = storyLogic.player!;
  return {
    name: playerName, life: [serverlife, Logics.commonLogic.playerMaxLife], level, exp, money2, baseemoney, emoney2, tongbao, cells: boughtPackCells,
    pack: Object.values(itemLogic.itemPack.container).map(({ id, itemTypeId, amount }) => `${id}: ${amount} x ${itemTypeId}`).sort(),
    worn: Object.values(itemLogic.itemEquip.container).map((item) => `${item?.position}: ${item?.id}`).sort(),
    mails: emailModule.getEmailInfoPart().map(({ id, isHaveAttach }) => `${id}${isHaveAttach ? ' full' : ''}`).sort(),
    vip: [vipLogic.vipLevel, vipLogic.awardFlot],
    cards: [1, 2, 3].map((kind) => vipCardLogic.hasCard(kind)),
    recharged: vipCardLogic.recharge,
    place: [mapLogic.mapId, nodeX, nodeY],
    version: LoadManager.manifest.version,
  };
}

export function stopFighting(): void {
  Logics.autoFightLogic.stop();
  // A fight there would go on, and be won on another page; and the result of the last one would lead to the next.
  Logics.commonduplicateLogic.toExit();
  Game.commander.duplicate.toExit();
  for (const arena of arenas()) {
    arena.leaveQueue();
    if (arena.fight.isIn) arena['toExit']();
  }
}

/** Older pages still have features that were open until the host forgot the last second, and a level with it: a new one loads them too. Tells whether there are any. */
export function loadClosed(names: readonly string[]): boolean {
  const closed = names.filter((name) => features[name].opens?.functions?.every((id) => !Logics.distributeLogic.isFunctionOpen(id)));
  for (const name of closed) Common.moduleMgr.loadModule(name);
  return closed.length > 0;
}

export const hasFeatures = (): boolean => Logics.distributeLogic.hasLoaded && !Common.moduleMgr.isLoading();

/** What has just changed is counted a moment later. */
export const hasCounted = (): boolean => !Logics.dotLogic['stale'].size;

/** Some are asked for when their window opens. */
export const askDungeons = (): void => { for (const dungeon of dungeons()) dungeon.query(); };

/** What he sees of the game's families, by what it is: a page that has lived through a lot has to show the same as a new one. */
export function holdings(): Record<string, unknown> {
  const looks = collections().flatMap(({ form, owned }) => Object.entries(owned).map(([id, own]) => [`look ${form.rows.name} ${id}`, own]));
  // The page puts better pieces on by itself.
  const places = steps
    .filter(({ step }) => step.level !== 'type')
    .flatMap((step) => step.positions.map((position) => [`place ${position} ${step.step.act} ${step.step.level}`, step.level(position)]));
  const events = activities().flatMap((record) => [
    [`event ${record.id}`, record.myvalue],
    ...record.rewards().map((row) => [`event row ${row.id}`, [row.hasNum, row.hasNum2]]),
  ]);
  const stages = dungeons().map(({ type, cleared }) => [`dungeon ${type}`, cleared]);
  const drawn = Logics.xunBaoLogic.hunt.store!.list.map(({ id, amount }) => [`drawn ${id}`, amount]);
  // What gives nothing may not have been counted yet.
  const totals = Array.from(Game.player.playerBaseAttribute['all'], ([name, total]) => [
    `strength of function ${name}`,
    total.fightPower || total.life ? [total.fightPower, total.life] : undefined,
  ]);
  const shown = [...(Logics.mainScreenLogic['records'] as Map<number, NotifyData>).values()].filter(({ isShow, isOpen }) => isShow && isOpen);
  const icons = shown.flatMap(({ funID, bubble }) => {
    const kind = Common.moduleMgr.isActivity(funID) ? 'event ' : '';
    return [[`${kind}icon ${funID}`, true], [`${kind}dot ${funID}`, bubble]];
  });
  return Object.fromEntries([
    ...icons,
    ...looks,
    ...places,
    ...events,
    ...stages,
    ...drawn,
    ...totals,
    ['worn', figures().worn],
    ['level', Game.player.level],
    ['pack', figures().pack],
  ]) as Record<string, unknown>;
}

export const isReady = (): boolean => Boolean(Common.world) && emailModule.getEmailInfoPart().length > 0;
