/*
 * Sets the scene for showing the character panel's screens outside ordinary play. One object
 * supplies the data a render is opened with, the other maps a screen's name to named situations. A
 * situation is a function that changes the player or the logic in place before the screen stands,
 * or returns other data for the render.
 */
import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { Logics } from '#game/Logics';
import { levels } from '#game/player/levels';
import { sampleOnPhone } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ProfileIconRender: sample(() => GameFunNumber.PUTI),
  ProfileTextRender: sample(() => ({ row: { id: 10, name: 'Công', declaration: 'Tăng sát thương gây ra', rank: 1 }, color: '#6bff1b' })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  PlayerLevelView: {
    'experience is missing': () => void assign(Game.player, { level: 84, exp: 0 }),
    'he has reached the last level': () => void assign(Game.player, { level: levels.ids().at(-1)!, exp: 5 }),
  },
  ProfileTextRender: {
    'it is a share': () => {
      // The replaced getter ignores its argument, so 1500 comes back whichever attribute is asked
      // for.
      assign(Game.player, { getAttribute: () => 1500 });
      return { row: { id: PropertyEnum.ROLE_PROPERTY_CRIT, name: 'Bạo Kích', declaration: 'Đánh mạnh hơn', rank: 2 }, color: '#6bff1b' };
    },
  },
  ProfilePropertyView: {
    'all ways lead to something': () => void assign(Logics.dotLogic, { waits: () => true }),
    'on a phone': () => sampleOnPhone(),
  },
};
