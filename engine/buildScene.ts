/*
 * Turns a layout record into a tree of components. buildScene fills a screen that exists already,
 * while buildNode makes the component too; both go down the tree through addChildren and makeNode,
 * which call each other. One members object is handed all the way down, so a var at any depth
 * lands on the same owner.
 */
import { getClass, type AnyClass } from './ClassRegistry';
import type { SceneNode, SceneRecord } from './SceneRecord';
import { Sprite } from './Sprite';
import { Timeline } from './Timeline';

type Members = Record<string, unknown>;

/** Builds a layout's components into a screen; those with a `var` become its members. */
export function buildScene(screen: Sprite, record: SceneRecord): void {
  setProperties(screen, record.props);
  // Only animations need components by id. The screen must go in first, since Timeline checks the
  // first entry to learn whether its screen is destroyed.
  const byId = record.animations ? new Map<number, Sprite>([[record.compId, screen]]) : null;
  addChildren(screen, record, screen as unknown as Members, byId);
  for (const animation of record.animations ?? []) (screen as unknown as Members)[animation.name] = new Timeline(animation, byId!);
}

/** Makes one component with what belongs to it, as lists do for each cell of a template. */
export function buildNode(node: SceneNode, members: Members = {}): Sprite {
  return makeNode(node, members, null);
}

function makeNode(node: SceneNode, members: Members, byId: Map<number, Sprite> | null): Sprite {
  const component = new (classOf(node))();
  byId?.set(node.compId, component);
  addChildren(component, node, members, byId);
  // Set after the children are added, so that setters find them, and a list its template, in
  // place.
  setProperties(component, node.props);
  const member = node.props.var;
  if (typeof member === 'string') members[member] = component;
  return component;
}

function addChildren(parent: Sprite, node: SceneNode, members: Members, byId: Map<number, Sprite> | null): void {
  for (const child of node.child ?? []) {
    // Scripts of the layout editor: nothing that a screen uses comes of them.
    if (child.type === 'Script') continue;
    // A template stays a record here, so a var inside it does not become a member of the screen.
    if (child.props.name === 'render' && 'itemRender' in parent) parent.itemRender = child;
    else parent.addChild(makeNode(child, members, byId));
  }
}

function setProperties(component: Sprite, props: Readonly<Members>): void {
  const members = component as unknown as Members;
  // Names that the component does not have are dropped silently.
  for (const name in props) if (name !== 'var' && name !== 'runtime' && name in component) members[name] = props[name];
}

const told = new Set<string>();

function classOf({ type, props: { runtime } }: SceneNode): new () => Sprite {
  let found: AnyClass | undefined;
  if (typeof runtime === 'string') {
    found = getClass(runtime);
    if (!found) tell(`no class is registered as "${runtime}"; a plain ${type} takes its place`);
  }
  // An unknown runtime falls back to the type, and an unknown type to a plain Sprite, so the rest
  // of the layout is still built.
  found ??= getClass(type);
  if (!found) tell(`no component type "${type}"; an empty node takes its place`);
  return (found ?? Sprite) as new () => Sprite;
}

function tell(message: string): void {
  if (told.has(message)) return;
  told.add(message);
  console.warn(message);
}
