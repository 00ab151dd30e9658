/*
 * Runs the realm gear and the spirit beasts on the client: it totals their worth, equips or
 * upgrades beasts, and shows the light round players whose pages shine. Changes of gear make it
 * ask the server how many pages shine, and the answer goes into commonLogic. The light itself
 * follows the SHINES status of each player, not that answer, so it works for others as well as for
 * oneself.
 */
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { equipLines } from '#game/items/equipLines';
import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { SHINES, stagedPlaces } from '#game/items/lines/isRealmEquip';
import { itemTypes } from '#game/items/itemTables';
import { NewPlaces } from '#game/items/NewPlaces';
import { betterFor } from '#game/items/offerBetterGear';
import { between, placeRefusal } from '#game/items/places';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { once } from '#game/net/once';
import { StringUtils } from '#game/utils/StringUtils';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { RealmEquipStringTable as T } from './RealmEquipStringTable';

const beasts = between(equipLines.isLingShouEquip);

/** The gear of the realms, page by page, and the spirit beasts that stand with it. */
export class RealmEquipModule extends GearModule {
  readonly newPlaces: NewPlaces;
  /** From the first beast on that the player has used, a new one is celebrated. */
  private isUsed = false;
  /**
   * For each role with a light, by role id, the function that shine calls before it sets a new
   * one.
   */
  private readonly lights = new Map<number, () => void>();

  constructor() {
    // Kept in a local first, because the callbacks given to super need it and this cannot be used
    // before super has run.
    const newPlaces = new NewPlaces(ClientControlActionEnum.TYPE_REALMEQUIPLOCK, stagedPlaces);
    super('isRealmEquip', (gear) => [new GearTotal('isRealmEquip', undefined, 0, { gear }), new GearTotal('isLingShouEquip', undefined, 1, { gear })], {
      beasts: () => beasts.filter(betterFor), opened: () => newPlaces.waiting(),
    });
    this.newPlaces = newPlaces;
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.realmEquip_sysclient, (text) => this.newPlaces.onText(text));
    this.listen(ModuleEvent.useLingShouEquip, this.useBeast);
    // Separate from useBeast, since a beast counts as worn only once the equip event comes.
    this.listen(ItemEvents.ITEM_EQUIP, this.celebrate);
    // Other pieces may light other pages.
    for (const event of [ItemEvents.ITEM_EQUIP, ItemEvents.ITEM_UN_EQUIP])
      this.listen(event, (piece) => {
        // Several pieces may change together; soon puts the query off instead of sending it within
        // each event.
        if (piece.isRealmEquip()) this.soon(this.queryMagic);
      });
    this.listen(ItemEvents.EQUIP_UPDATE, (position) => { if (this.positions.includes(position)) this.soon(this.queryMagic); });
    this.listen(ItemEvents.ITEM_OTHER_ITEM, ({ act, data0 }) => {
      // Other forge actions arrive through the same event, so the act is checked before the number
      // is taken.
      if (act === Act.EquipForgeAction_RealmEquipMagic) Logics.commonLogic.realmEquipMagic = data0;
    });
  }

  override loginOk(): void {
    super.loginOk();
    this.newPlaces.load();
    const { totals } = this;
    // A getter, so whoever reads fightPower gets the sum of the totals at that moment, not at
    // login.
    Logics.commonLogic.realmEquipAttr = { get fightPower() { return totals.reduce((sum, { fightPower }) => sum + fightPower, 0); } };
    // After a lost connection the worn pieces are told again, too.
    this.soon(this.queryMagic);
    // Who stands there already was told of before the feature came.
    for (const id of Object.keys(Logics.statusLogic.statusByActorId)) this.shine(Number(id));
  }

  /** How many pages shine. */
  private queryMagic(): void {
    Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_RealmEquipMagic);
  }

  // ---- spirit beasts

  /** Puts a beast into its place, or lets the one there grow. Whoever has skipped a step reads which. */
  useBeast(beast: Item): void {
    const { messageLogic } = Logics;
    const { equipposition: position } = beast;
    const closed = placeRefusal(position, ownGear, beast.typeData);
    // A closed place ends it here: nothing is sent, and isUsed stays as it was.
    if (closed) return messageLogic.showSystemTips(closed);
    this.isUsed = true;
    // What is worn decides how the request is sent, and what is due decides whether there is one
    // at all.
    const [worn, due] = [ownGear.piece(position), betterFor(position)];
    if (!due) {
      // The step he should take first: the type after the worn one, so 101 leads to 102, or the
      // place's starting piece when nothing is worn. No such row means that the beast is at its
      // top level.
      const next = itemTypes.row(worn ? worn.itemTypeId + 1 : StringTable.EQUIP_RESOURCE[position]);
      messageLogic.showSystemTips(next ? StringUtils.format(T.wearFirst, next.name) : T.atTopLevel);
    } else if (worn) once(() => Game.commander.item.toLingShouUpEquip(worn.id));
    else Game.commander.item.useItem(due.id, Game.player.id, position);
  }

  private celebrate(piece: Item): void {
    // Pieces equipped before the first use, such as those told at login, open no dialog; nor does
    // a beast that arrives while the compose dialog is open.
    if (!this.isUsed || !piece.isLingShouEquip() || Common.dlgMgr.getDialogByName('compose', 'ComposeDialog')?.isPopup) return;
    Common.dlgMgr.openByName('realmequip', 'LingShouTipsDialog', piece);
  }

  // ---- the light round whoever wears it

  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    if (changedIDs.includes(SHINES)) this.shine(roleID);
  }

  private shine(roleID: number): void {
    // The old light ends before anything else is decided, so a status that has gone or changed its
    // level leaves none behind.
    this.lights.get(roleID)?.();
    const role = Logics.storyLogic.getActorById(roleID);
    // Levels count from 1 and the names from 0: level 3 takes the name at index 2. Without the
    // status the index is -1, which finds nothing, and no light is played.
    const light = T.effectName[(Logics.statusLogic.getStatus(roleID, SHINES)?.level ?? 0) - 1];
    if (!(role instanceof PlayerRole) || !light) return;
    const end = role.effectPlay.playUntil(light, 'root');
    // Ties the effect to the role's stay: when the role goes, the light ends and its entry leaves
    // the map.
    this.lights.set(roleID, role.untilGone(() => {
      end();
      this.lights.delete(roleID);
    }));
  }
}

export const module = new RealmEquipModule();
