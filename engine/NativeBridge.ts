/** An object of the native shell, made by its class name. */
interface NativeObject {
  call(method: string, ...values: unknown[]): unknown;
  /** Asks for something that takes time; `answer` gets the shell's text. */
  callWithBack(answer: (text: string) => void, method: string, ...values: unknown[]): void;
}

/** What the native shells put into the page as `nativeRuntime`. A test that puts one there plays the shell. */
interface NativeRuntime {
  readonly os: 'Android' | 'iOS';
  create(className: string): NativeObject | null;
}

const CLASSES = { Android: 'demo.JSBridge', iOS: 'JSBridge' };

/** The one way from the client to the native shell around it. In a browser page nothing answers. */
export const NativeBridge = {
  get os(): NativeRuntime['os'] | null {
    return runtime()?.os ?? null;
  },

  /** Calls the shell. iOS wants values as one list behind a method name that ends in a colon. */
  call(method: string, ...values: unknown[]): unknown {
    const shell = bridge();
    if (!shell) return undefined;
    return NativeBridge.os === 'iOS' && values.length ? shell.call(`${method}:`, values) : shell.call(method, ...values);
  },

  /** Asks the shell for a text. Tells whether there is a shell to answer. */
  ask(method: string, answer: (text: string) => void): boolean {
    const shell = bridge();
    shell?.callWithBack(answer, method);
    return shell !== null;
  },
};

function runtime(): NativeRuntime | undefined {
  return (globalThis as { nativeRuntime?: NativeRuntime }).nativeRuntime;
}

function bridge(): NativeObject | null {
  const native = runtime();
  return native?.create(CLASSES[native.os]) ?? null;
}
