import { FriendsRenderUI } from '#layouts/friendsui/FriendsRenderUI';

/** What the heading of a group shows. */
export interface FriendsGroup {
  name: string;
  lineCount: number;
  num: number;
}

/** A group: its name, how many are online, how many there are. */
export class FriendsRender extends FriendsRenderUI {
  override draw(): void {
    super.draw();
    const { id, param0, data } = this.dataSource;
    const { name, lineCount, num } = data as FriendsGroup;
    this.__imgShow.visible = id === param0;
    this.__imgHide.visible = id !== param0;
    this.__txtName.text = name;
    this.__txtLevel.text = `(${lineCount}/${num})`;
  }
}
