/** A component of a layout: its type, properties by name and own components, in drawing order. */
export interface SceneNode {
  type: string;
  props: Readonly<Record<string, unknown>>;
  /** Unique within the record; key frames name components by it. */
  compId: number;
  child?: readonly SceneNode[];
}

/** What a screen is built from. The root stands for the screen itself. */
export interface SceneRecord extends SceneNode {
  /** Pictures that the record shows, and others that its screen switches to. */
  loadList: readonly string[];
  loadList3D: readonly string[];
  animations?: readonly SceneAnimation[];
}

/** A named key-frame animation; it becomes the screen's member of that name. */
export interface SceneAnimation {
  name: string;
  /** By component: per property its key frames in order. */
  tracks: readonly { compId: number; property: string; keys: readonly SceneKey[] }[];
}

export interface SceneKey {
  ms: number;
  value: number;
  /** How the property runs from here to the next key; linear when not given. */
  ease?: string;
}

const scenes = new Map<string, SceneRecord>();

/** Keeps the record of a layout under its path ("modules/vip/VipDialog"), so that building never waits. */
export function addScene(path: string, record: SceneRecord): void {
  scenes.set(path, record);
}

export function getScene(path: string): SceneRecord | undefined {
  return scenes.get(path);
}
