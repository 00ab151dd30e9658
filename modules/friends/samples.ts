import { assign } from '#engine/assign';
import { RenderData } from '#game/ui/RenderData';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { friendsModule } from './FriendsModule';
import { Relation } from './FriendsRecords';

const person = { id: 7, name: 'Diệp Cô Tinh', level: 42, online: 1 };

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  FriendsRender: sample(() => cell({ name: 'Bạn Bè', lineCount: 3, num: 12 })),
  FriendsChildRender: sample(() => cell(person)),
  FriendsFunView: sample(() => ({ dataSource: cell(person) })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  FriendsDialog: {
    'some friends are there, some are not': knows,
    'he has no friend yet': () => assign(friendsModule, { list: () => ({}) } as object),
  },
  FriendsFunView: {
    'he is an enemy': listedAs(Relation.enemy),
    'he is banished': listedAs(Relation.blacklist),
    'he is a friend': () => {
      knows();
      return { dataSource: cell(person) };
    },
  },
};

/** One of them stands on this list alone. */
function listedAs(relation: number): () => object {
  return () => {
    assign(friendsModule, { list: (one: number) => (one === relation ? { [person.id]: person } : {}) } as object);
    return { dataSource: cell(person) };
  };
}

/** Two of the player's friends are online, of those the one of the lower level came first. */
function knows(): void {
  const people = [
    ['Lạc Vân Hàn', 90, 0],
    ['Mai', 38, 1],
    [person.name, person.level, 1],
  ].map(([name, level, online], i) => ({ id: 5 + i, name, level, online }));
  const friends = Object.fromEntries(people.map((one) => [one.id, one]));
  assign(friendsModule, { list: (relation: number) => (relation === Relation.friend ? friends : {}) } as object);
}

function cell(data: object): RenderData {
  return assign(new RenderData(), { id: 1, data, param0: 1 });
}
