import { skinunreal } from '#game/actors/actorTables';
import { ItemPosition } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { type Course, sample } from '#game/ui/screenSamples';
import { rideModule } from './RideModule';

export const samples = {
  EquipOptDialog: sample(() => ItemPosition.ITEMPOSITION_RIDING_BEGIN),
  EquipRelatedDialog: sample(() => 15),
};

/** How a charge goes, step by step. */
export const courses: Readonly<Record<string, Course>> = {
  'his mount charges': {
    'somebody stands before him': ({ meetMonster }) => {
      Logics.rideLogic.onRiding(skinunreal.ids()[0]);
      meetMonster(77, 20_010);
    },
    'it runs through him': () => rideModule.charge.showMount(77),
    'it is told twice': () => { for (let i = 0; i < 2; i++) rideModule.charge.showMount(77); },
    'whom it was to strike has gone': () => rideModule.charge.showMount(78),
  },
};
