/*
 * Draws the overview of the regions, the window of a single region, and the dialog that counts
 * down to leaving. The overview makes a cell for each layer of the module and passes the region's
 * first boss to the second window, which works out everything else from that row. Nothing about
 * the bosses is kept here: the windows read the module afresh on BossEName.changed and once a
 * second, so the times shown keep running. Entering and leaving are handed back to the module.
 */
import { assign } from '#engine/assign';
import { type BossRow, monstertype } from '#game/actors/actorTables';
import type { Effect } from '#game/actors/Effect';
import { BossEName } from '#game/boss/BaseFightBossLogic';
import { BossExitDialogBase } from '#game/boss/ui/BossExitDialogBase';
import { ALIVE, AWAY, type Fate } from '#game/boss/ui/fate';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { playAt } from '#game/looks/Showcase';
import { mapTable } from '#game/map/mapTables';
import { DialogUtils } from '#game/module/DialogUtils';
import { showRewards } from '#game/ui/cell/showRewards';
import { showIcon } from '#game/ui/showIcon';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ShanHaiLingJieDialog1UI } from '#layouts/shanhailingjieui/ShanHaiLingJieDialog1UI';
import { ShanHaiLingJieDialogUI } from '#layouts/shanhailingjieui/ShanHaiLingJieDialogUI';
import { GodIslandRender, type Land } from '#game/boss/ui/GodIslandRender';
import type { SceneName } from '#game/ui/scenery';
import { enterLabel } from '#game/map/mountainSea';
import { isHarmed, regionWinds } from '../regions';
import { shanHaiLingJieModule as module } from '../ShanHaiLingJieModule';
import { ShanHaiLingJieStringTable as T } from '../ShanHaiLingJieStringTable';

const { format } = StringUtils;
const [ENOUGH, LACKS] = ['#00ff00', '#ff0000'];
/** So many regions stand in the first row. */
const IN_ROW = 3;
/** Where whoever can beat nobody yet looks round. */
const FIRST = 1;
/**
 * The order matters, since a region's layer picks its picture.
 */
const scenes: readonly SceneName[] = ['cliff', 'harbour', 'desertGate', 'rainBridge', 'deepSea'];
const EFFECT = { x: 500, y: 250 };

/**
 * Layers count from 1: layer 1 shows the cliff, layer 5 the deep sea, and a sixth would begin
 * again with the cliff.
 */
const sceneOf = (first: BossRow): SceneName => scenes[(module.layerOf(first) - 1) % scenes.length];
const nameOf = ({ refreshmap = 0 }: BossRow): string => mapTable.row(refreshmap)?.name ?? '';
/**
 * The last boss of a region stands for the whole of it in both windows. The region must have at
 * least one boss, or the row is undefined.
 */
const greatest = (first: BossRow): BossRow => module.regionOf(first).at(-1)!;

/** How a boss fares: he lives, or comes back after so long. */
const fate = (row: BossRow): Fate => (module.isAlive(row) ? { text: T.alive, color: ALIVE } : { text: format(T.returns, module.awayFor(row)), color: AWAY });

/** The five regions. */
export class ShanHaiLingJieDialog extends ShanHaiLingJieDialogUI {
  override _closeOther = false;
  override _staying = true;
  private readonly lists = [this.__list.of(GodIslandRender), this.__listMore.of(GodIslandRender)];

  protected override onEnable(): void {
    super.onEnable();
    // The function runs when the window closes and gives back the cells of both lists.
    this.whileShown(() => this.lists.forEach((list) => list.release()));
    this.listen(BossEName.changed, this.fill);
    this.every(1000, this.fill);
    // Who has fallen elsewhere is told only when asked.
    module.ask();
  }

  private fill(): void {
    const waiting = module.waitingLayers();
    // The last of the waiting layers is marked as next. With none waiting, the mark falls on layer
    // 1.
    const next = waiting.at(-1) ?? FIRST;
    // Each layer's bosses are cut down to the first, from which regionCell finds the rest.
    const cells = [...module.layers].map(([layer, [first]]) => regionCell(first, waiting.includes(layer), layer === next));
    // Five regions make a row of three and a row of two.
    this.lists[0].array = cells.slice(0, IN_ROW);
    this.lists[1].array = cells.slice(IN_ROW);
    this.__labLeft.text = format(T.left, module.leftTimes);
  }
}

function regionCell(first: BossRow, waits: boolean, isNext: boolean): Land {
  const main = greatest(first);
  const { text, color } = fate(main);
  return {
    scene: sceneOf(first), name: nameOf(first), words: format(T.main, monstertype.row(main.id)?.name ?? ''), line: `<font color='${color}'>${text}</font>`,
    living: format(T.living, `${module.livingIn(first)}/${module.regionOf(first).length}`),
    label: T.look,
    waits,
    isNext,
    // The first boss goes along as the window's data, which is where its this.data comes from.
    press: () => void Common.dlgMgr.openByName('shanhailingjie', 'ShanHaiLingJieDialog1', first),
  };
}

/** One region. `data`: its first boss. */
export class ShanHaiLingJieDialog1 extends ShanHaiLingJieDialog1UI<BossRow> {
  override _closeOther = false;
  override _staying = true;
  override _need3D = true;

  protected override onEnable(): void {
    super.onEnable();
    // Fills again at once, so that the window need not wait for the next change to show what the
    // attempt altered.
    this.onClick(this.__btnEnter, () => {
      module.toEnter(this.data!);
      this.fill();
    });
    this.onClick(this.__btnGo, () => void DialogUtils.show(GameFunNumber.SHANHAIEQUIP));
    this.listen(BossEName.changed, this.fill);
    this.keepDrawn(this.fill);
    // Between full redraws only the line with the time is renewed.
    this.every(1000, this.tick);
    // showWind is called now and starts the effect; what it returns is kept for closing and ends
    // it.
    this.whileShown(this.showWind());
  }

  /** What blows there is seen over the window while it is open. */
  private showWind(): () => void {
    const { buffeffect } = regionWinds.row(this.data?.refreshmap ?? 0) ?? {};
    // An empty buffeffect or the text '0' means that there is nothing to play, and without a 3D
    // scene there is nowhere to play it.
    const effect: Effect | undefined = buffeffect && buffeffect !== '0' && this._scene3D ? playAt(this._scene3D, buffeffect, EFFECT) : undefined;
    return () => effect?.destroy();
  }

  private fill(): void {
    const { data: first } = this;
    // Data may not have been set when a redraw comes.
    if (!first) return;
    const { commonLogic } = Logics;
    const main = monstertype.row(greatest(first).id);
    const living = module.livingIn(first);
    this.__frame.title = nameOf(first);
    this.__imgPlace.skin = `scene/${sceneOf(first)}.jpg`;
    this.__labBoss.text = main?.name ?? '';
    showIcon(this.__imgHead, 'monsterhead', main?.rid ?? 0);
    assign(this.__labLive, { text: format(T.living, living), color: living ? ENOUGH : LACKS });
    assign(this.__labLeft, { text: format(T.left, module.leftTimes), color: module.leftTimes ? ENOUGH : LACKS });
    const hasGear = module.piecesOf(first).length > 0;
    // equipName counts from 0 and layers from 1. A region that has no pieces for the player leaves
    // both gear texts blank.
    this.__labEquip.text = hasGear ? format(T.equip, T.equipName[module.layerOf(first) - 1] ?? '') : '';
    this.__labDesc.text = hasGear ? T.desc2 : '';
    // Shows no more than the first 20 rewards.
    showRewards(this.__listaward, rewardsOf(module.getAwardString(first, 2)).slice(0, 20));
    const words = first.bubbledesc ?? '0';
    // Both '0' and an empty text mean no words, and a missing bubbledesc is treated as '0'. The
    // box is then hidden.
    this.__boxBuff.visible = words !== '0' && words !== '';
    this.__labBuff.innerHTML = MessageUtils.formatString(words);
    // The way to the gear is offered just to those whom this region's wind harms with their
    // present shapes.
    this.__btnGo.visible = isHarmed(first.refreshmap ?? 0, commonLogic.shanHaiEquipMakeOver);
    this.__btnEnter.label = enterLabel();
    this.__tisp.visible = module.waitingLayers().includes(module.layerOf(first));
    this.tick();
  }

  private tick(): void {
    const { data: first } = this;
    // While the regions rest, the opening hours take the place of the boss's fate.
    if (first) assign(this.__labTime, module.isInKuaFuTime() ? fate(greatest(first)) : { text: T.time, color: ALIVE });
  }
}

/** Whoever closes it before its time goes at once. */
export class ShanHaiLingJieExitDialog extends BossExitDialogBase {
  protected readonly family = module;

  protected override onEnable(): void {
    super.onEnable();
    this.__remindstr.text = T.exit;
    // Closing asks to leave only while a departure is pending and the player is still inside.
    // Without both conditions, a dialog that closes because he has already left would send him
    // away from his new map.
    this.whileShown(() => { if (module.leavesAtMs && module.isInMap(Logics.mapLogic.mapId)) module.leave(); });
  }
}
