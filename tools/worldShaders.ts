import type { Plugin } from 'vite';

/** All that is drawn in the world is painted by this one, or by shaders of our own. */
const SHADERS = ['meshbasic_vert', 'meshbasic_frag'];
/** What the renderer has for headsets, surroundings, cut bodies, cast shadows and the like: of each only what it calls without having any. */
const PARTS = {
  WebXRManager:
    'class WebXRManager extends EventDispatcher { enabled = false; isPresenting = false; getEnvironmentBlendMode() {} setAnimationLoop() {} dispose() {} }',
  WebGLEnvironments: 'function WebGLEnvironments() { return { get: (texture) => texture ?? null, dispose() {} }; }',
  WebGLShadowMap: 'function WebGLShadowMap() { this.enabled = false; this.type = PCFShadowMap; this.render = () => {}; }',
  WebGLClipping: 'function WebGLClipping() { return { numPlanes: 0, numIntersection: 0, uniform: { value: null }, init() {} }; }',
  WebGLUniformsGroups: 'function WebGLUniformsGroups() { return { dispose() {} }; }',
  WebGLMorphtargets: 'function WebGLMorphtargets() {}',
  WebGLOutput: 'function WebGLOutput() {}',
  WebGLLights: `function WebGLLights() {
    const none = ['sun', 'directional', 'point', 'spot', 'rectArea', 'hemi', 'spotLightMap', 'sunShadowMap', 'directionalShadowMap', 'pointShadowMap', 'spotShadowMap'];
    return { setup() {}, setupView() {}, state: { version: 0, numSpotLightShadowsWithMaps: 0, numLightProbes: 0, ...Object.fromEntries(none.map((name) => [name, []])) } };
  }`,
};
/** The reader of compressed pictures fetches none. */
const CORE_PARTS = { CompressedTextureLoader: 'class CompressedTextureLoader {}' };
/** What it hands to shaders of other materials, its painted skies, and what it draws elsewhere than on the page, on cubes or as wires. */
const INNER =
  /^(\t+)function (refreshUniforms(?!Common)\w+|addToRenderList|\w*(?:RenderTarget|RenderBuffer|Renderbuffer|DepthTexture|CubeTexture|Wireframe|Transmission)\w*)\([^]*?^\1}/gm;
/** What is said of these keeps them in the build, though the game plays its clips without them. */
const UNUSED = /^(\w*KeyframeTrack|PropertyBinding)\.[^]*?;$/gm;
const others =
  /\bnew ((?:Mesh(?!Basic)\w+|Points|Sprite|Shadow|Line\w+)Material|\w+KeyframeTrack|AnimationMixer|\w*RenderTarget|\w*CubeTexture|DepthTexture)\b/;
/** A method, a member that a constructor makes or hands on. */
const MEMBER =
  /^\t(?:async |static )*(?!constructor)(\w+)\([^\n]*\) \{\n[^]*?^\t\}\n|^\t\tthis\.(\w+) = (?:async )?function\([^\n]*\) \{\n[^]*?^\t\t\};\n|^\tthis\.(\w+) = \w+;\n/gm;

/** Leaves out of the built renderer the shaders of all kinds of materials that the game does not have, and what else it never uses or calls: half of what it would weigh. */
export function worldShaders(): Plugin {
  /** What the game's own sources call, or may. */
  const called = new Set<string>();
  return {
    name: 'world-shaders',
    apply: 'build',
    transform(code, id) {
      const other = !id.includes('node_modules') && others.exec(code);
      if (other) this.error(`the build leaves out what ${other[1]} needs: name it in tools/worldShaders.ts`);
      if (/[\\/]three\.core\.js$/.test(id)) return { code: withParts(code.replace(UNUSED, ''), CORE_PARTS), map: null };
      if (/[\\/]three\.module\.js$/.test(id)) return { code: withParts(withoutOthers(code).replace(INNER, 'function $2() {}'), PARTS), map: null };
      for (const name of namesIn(code)) called.add(name);
      return null;
    },
    renderChunk: (code, { name }) => (name === 'three' ? { code: withoutUncalled(code, called), map: null } : null),
  };
}

function withoutOthers(code: string): string {
  const variables = new Map([...code.matchAll(/^\t(\w+): ([\w$]+),?$/gm)].map(([, chunk, variable]) => [chunk, variable]));
  const texts = new Map([...code.matchAll(/^(?:var|const) ([\w$]+) = (".*");$/gm)].map(([, variable, text]) => [variable, text]));
  // What stands before every shader is taken by its name.
  const kept = new Set([...SHADERS, ...[...code.matchAll(/ShaderChunk\[ '(\w+)' \]/g)].map(([, chunk]) => chunk)]);
  for (const chunk of kept) {
    const text = texts.get(variables.get(chunk)!);
    if (text === undefined) throw new Error(`three has no shader ${chunk}`);
    for (const [, included] of text.matchAll(/#include <(\w+)>/g)) kept.add(included);
  }
  const needed = new Set([...kept].map((chunk) => variables.get(chunk)));
  const chunks = new Set(variables.values());
  return code.replace(/^(var|const) ([\w$]+) = ".*";$/gm, (line, word: string, variable: string) =>
    chunks.has(variable) && !needed.has(variable) ? `${word} ${variable} = "";` : line,
  );
}

function withParts(code: string, parts: Readonly<Record<string, string>>): string {
  return Object.entries(parts).reduce((rest, [name, short]) => {
    const whole = new RegExp(`^(class|function) ${name}\\b[^]*?^}`, 'm');
    if (!whole.test(rest)) throw new Error(`three has no ${name}`);
    return rest.replace(whole, () => short);
  }, code);
}

const namesIn = (code: string): string[] => code.match(/(?<=\.)\w+/g) ?? [];

/** Without the members whose names stand nowhere but in others like them. */
function withoutUncalled(commented: string, byGame: ReadonlySet<string>): string {
  const code = commented.replace(/\/\*\*[^]*?\*\//g, '');
  const called = new Set([...byGame, ...namesIn(code.replace(MEMBER, ''))]);
  let left = [...code.matchAll(MEMBER)].map(([text, ...names]) => ({ text, name: names.find(Boolean)! }));
  for (let before = 0; before !== left.length;) {
    before = left.length;
    left = left.filter(({ text, name }) => {
      if (!called.has(name)) return true;
      for (const other of namesIn(text)) called.add(other);
      return false;
    });
  }
  return code.replace(MEMBER, (text, ...names: string[]) => (called.has(names.slice(0, 3).find(Boolean)!) ? text : ''));
}
