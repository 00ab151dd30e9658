export { FriendsAddDialog } from './FriendsAddDialog';
export { FriendsChildRender } from './FriendsChildRender';
export { FriendsDialog } from './FriendsDialog';
export { FriendsRender } from './FriendsRender';
