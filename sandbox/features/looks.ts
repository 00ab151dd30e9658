/*
 * Introduces a player to himself at login and offers cheats that change his appearance. Clothes,
 * weapon, wings and title are written into player.looks and then shown through showLooks, while a
 * mount is set as a status.
 */
import { assign } from '#engine/assign';
import { ActionId } from '#game/net/ActionId';
import type { Feature } from '../server/Feature';

const mounted = 7;

/** Clothes, weapons, wings and mounts, as others see them. */
export const feature: Feature = {
  actions: {
    // One sees oneself as the others do.
    [ActionId.loginOK]: (player) => player.introduce(player.peer),
  },

  cheats: {
    dress: {
      about: 'áo (400-402, 430, 431, 460), vũ khí (200-203, 230, 231, 260, 261), cánh (300-302, 330, 360)',
      run: (player, [clothes = 400, weapon = 0, wing = 0]) => {
        assign(player.looks, { clothesTypeId: clothes, godarmsType: weapon, wingType: wing });
        player.showLooks();
      },
    },
    title: {
      about: 'danh hiệu trên đầu (1-5; 0: bỏ)',
      run: (player, [profiletittleid = 0]) => {
        assign(player.looks, { profiletittleid });
        player.showLooks();
      },
    },
    mount: {
      about: 'thú cưỡi (100-103, 130, 131, 160, 161; 0: xuống)',
      // Skin 130 becomes the value 13000; 0 or no skin passes undefined, which clears the status.
      run: (player, [skin]) => player.setStatus(mounted, skin ? { value: 100 * skin } : undefined),
    },
  },
};
