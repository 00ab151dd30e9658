import { assign } from '#engine/assign';
import { RenderData } from '#game/data/RenderData';
import { sample } from '#game/ui/screenSamples';

const person = { id: 7, name: 'Diệp Cô Tinh', level: 42, online: 1 };

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  FriendsRender: sample(() => cell({ name: 'Bạn Bè', lineCount: 3, num: 12 })),
  FriendsChildRender: sample(() => cell(person)),
  FriendsFunView: sample(() => ({ dataSource: cell(person) })),
};

function cell(data: object): RenderData {
  return assign(new RenderData(), { id: 1, data, param0: 1 });
}
