/*
 * Names the hall's only page, which ActHallDialog takes from here.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { hub } from '#game/module/hub';

export const actHallHub = hub(GameFunNumber.ACTNOTICE, [{ name: 'Sảnh Hoạt Động', page: 'acthall.ActHallView' }]);
