/*
 * Draws one player's row in the friends window, and gives the shape of the record behind it. A row
 * without a record is drawn blank, since the data may be undefined.
 */
import { FriendsChildRenderUI } from '#layouts/friendsui/FriendsChildRenderUI';
import { FriendsStringTable } from '../FriendsStringTable';

/** A player in the lists: a friend's record, or a member of the guild. */
export interface Person {
  id: number;
  name: string;
  level: number;
  online: number;
}

const OFFLINE = '#8890b6';

export class FriendsChildRender extends FriendsChildRenderUI {
  override draw(): void {
    super.draw();
    const { id, param0, data } = this.dataSource;
    const person = data as Person | undefined;
    // The row's own place is compared with the chosen one, so id 0 with param0 0 is marked; a
    // blank row never is.
    this.__imgSelected.visible = Boolean(person) && id === param0;
    this.__txtName.text = person?.name ?? '';
    this.__txtLevel.text = person ? `${person.level}${FriendsStringTable.level}` : '';
    // An online value of 0 gives the grey of those who are away, as does a missing record.
    this.__txtName.color = person?.online ? '#e2ce93' : OFFLINE;
    this.__txtLevel.color = person?.online ? '#6bff1b' : OFFLINE;
  }
}
