/*
 * Declares the realm gear's function, its page under MOXIU and what using a spirit beast does.
 * Each beast place gets the same handler.
 */
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { equipLines } from '#game/items/equipLines';
import type { Item } from '#game/items/Item';
import { between } from '#game/items/places';
import type { FeatureOpens } from '#game/module/FeatureOpens';
import { ModuleEvent } from '#game/ModuleEvent';

/**
 * Goes through an event that RealmEquipModule listens for, so this table need not import the
 * module.
 */
const useBeast = (beast: Item): void => void Common.evtMgr.dispatch(ModuleEvent.useLingShouEquip, beast);

export const opens: FeatureOpens = {
  functions: [F.REALMEQUIP],
  pages: { [F.MOXIU]: [{ fun: F.REALMEQUIP, name: 'Trang Bị Cảnh Giới', page: 'realmequip.RealmEquipView', place: 2 }] },
  uses: Object.fromEntries(between(equipLines.isLingShouEquip).map((place) => [place, useBeast])),
};
