/*
 * Takes a typed name and passes it to the friends module as a request to add that player. The
 * enter key and the create button lead to the same method, which sends and then closes without
 * waiting for an answer.
 */
import { Events } from '#engine/Events';
import { FriendsAddDialogUI } from '#layouts/friendsui/FriendsAddDialogUI';
import { friendsModule } from '../FriendsModule';

/** Asks for the name of a new friend. */
export class FriendsAddDialog extends FriendsAddDialogUI {
  override _closeOther = false;
  override _dragEnable = false;

  protected override onAwake(): void {
    super.onAwake();
    this.__name.on(Events.enter, this, this.add);
  }

  protected override onEnable(): void {
    super.onEnable();
    // Clears what was typed at an earlier opening before the field takes the focus.
    this.__name.text = '';
    this.__name.focus = true;
    this.onClick(this.__createBtn, this.add);
    this.onClick(this.__cancelBtn, () => this.close());
  }

  private add(): void {
    friendsModule.addFriend(0, this.__name.text);
    this.close();
  }
}
