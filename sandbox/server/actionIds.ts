/** The action ids that the host uses. */
export { ActionId } from '#game/net/ActionId';
