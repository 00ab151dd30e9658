import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { EquipLine } from './EquipLine';
import { equipLines, lineAt } from './equipLines';
import { EquipPartInfo } from './EquipPartInfo';
import type { Item } from './Item';
import { ItemEvents } from './ItemEvents';
import { between } from './places';

const lines: readonly EquipLine[] = Object.values(equipLines);
const knownFromStart = lines.filter((line) => line.isKnownFromStart).flatMap(between);
const EQUIPMENT = 1;

/**
 * How far each place to wear something has grown. Whatever is worn there shares it, and so does what lies in the packs and belongs
 * there. Totals and red dots that ask for a place follow it by themselves.
 */
export class PartLogic extends LogicBase {
  readonly equipPart: Record<number, EquipPartInfo> = {};
  private readonly followed = new Followed<number>();
  /** Places of which nothing was told since the last login. Until its answer comes, what was known before holds. */
  private readonly stale = new Set<number>();

  override initLogin(): void {
    for (const position of knownFromStart) this.record(position);
    for (const { part } of Object.values(this.equipPart)) this.stale.add(part);
    Game.commander.item.requestEquipParts();
  }

  getEquipPart(position: number): EquipPartInfo | undefined {
    this.followed.read(position);
    return this.equipPart[position];
  }

  /** The server tells of places. It tells nothing of gems. */
  onEquipPartInfo(parts: readonly EquipPartInfo[]): void {
    const touched = this.forget();
    for (const { part, ucPlay, param1, param2, param3, shenqipro, shenqiproisMax } of parts) {
      const held = this.record(part);
      assign(held, { ucPlay, param1, param2, param3 });
      // Of revelation gear a message may bring some slots only, and what the answers to its growth have told since is newer.
      assign(held, { shenqipro: { ...shenqipro, ...held.shenqipro }, shenqiproisMax: { ...shenqiproisMax, ...held.shenqiproisMax } });
      touched.add(part);
    }
    this.tell(touched);
  }

  /** The one way to change the growth of a place: stores it, hands it to the pieces and tells everybody. */
  setSlot(position: number, values?: Partial<EquipPartInfo>): void {
    assign(this.record(position), values);
    if (values) this.stale.delete(position);
    this.tell(new Set([position]));
  }

  /** A piece takes over what its place has grown: where it is worn, which on golden bodies is not where it belongs, else there. */
  dress(item: Item): void {
    const part = item.isUserEquip() ? this.equipPart[lineAt(item.position) ? item.position : item.equipposition] : undefined;
    if (!part) return;
    assign(item, { gems: part.gems, shenqiPro: part.shenqipro, shenqiProisMax: part.shenqiproisMax });
    if (item.bless === part.param1 && item.bless2 === part.param2) return;
    assign(item, { bless: part.param1, bless2: part.param2 });
    item.dataChanged();
  }

  /** The answer to a login does not name places that have grown nothing. It may come late, or only once something has grown. */
  private forget(): Set<number> {
    const forgotten = new Set(this.stale);
    this.stale.clear();
    for (const position of forgotten) assign(this.record(position), { param1: 0, param2: 0, param3: 0, shenqipro: {}, shenqiproisMax: {} });
    return forgotten;
  }

  private record(position: number): EquipPartInfo {
    return (this.equipPart[position] ??= new EquipPartInfo(position));
  }

  private tell(positions: ReadonlySet<number>): void {
    const { commonLogic, itemLogic: { itemEquip, itemPack, itemStorage, lineStorages } } = Logics;
    for (const { first, last, opened } of lines) {
      if (opened && [...positions].some((position) => position >= first && position <= last))
        commonLogic[opened] = commonLogic[opened].map((isOpen, i) => isOpen || positions.has(first + i));
    }
    for (const { container } of [itemEquip, itemPack.getItemPack(EQUIPMENT), itemStorage, ...lineStorages.map(({ items }) => items)]) {
      for (const item of Object.values(container)) if (positions.has(item.equipposition) || positions.has(item.position)) this.dress(item);
    }
    for (const position of positions) {
      this.followed.changed(position);
      Common.evtMgr.dispatch(ItemEvents.ITEM_FORGEINFO, position);
      Common.evtMgr.dispatch(ItemEvents.EQUIP_UPDATE, position);
    }
    Common.evtMgr.dispatch(ModuleEvent.openFunDataChange);
  }
}
