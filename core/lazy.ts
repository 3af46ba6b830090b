import {
  Children,
  createContext,
  createElement,
  isValidElement,
  lazy,
  use,
  useCallback,
  useEffect,
  useState,
  type ComponentType,
  type ReactNode,
} from "react";
import { noop } from "./requests/errors.ts";
import { saveDrafts } from "./session/draftSavers.ts";

type Loader<M> = () => Promise<M>;
// Components differ in their properties, so only `any` matches all.
type AnyComponent = ComponentType<any>;
type PropsOf<C> = C extends ComponentType<infer P> ? P : never;
type ComponentNames<M> = { [N in keyof M]: M[N] extends AnyComponent ? N : never }[keyof M];

/** Resolves to a value after a delay, to avoid flickering. */
export const delayedValue = <T>(value: T, delay = 400) => new Promise<T>((resolve) => setTimeout(resolve, delay, value));

/** Converts a named export to a default one: `import("./Page.tsx").then(pickNamedExport("Page"))`. @internal */
export const pickNamedExport =
  <const N extends string>(name: N) =>
  <M extends Record<N, unknown>>(module: M): { default: M[N] } => ({ default: module[name] });

/**
 * Loads a module and retries once after a network error. The retry uses the same URL, because a second URL would execute the module twice.
 */
export async function fetchCode<M>(load: Loader<M>): Promise<M> {
  try {
    return await load();
  } catch (failure) {
    // Network errors contain the file's URL: "Failed to fetch dynamically imported module: https://…/Page.js".
    const isNetworkError = /https?:\S+\.js/.test(String(failure));
    if (isNetworkError) return load();
    console.error(failure);
    throw failure;
  }
}

/**
 * Awaits the `ready` export of a module, which loads further data. Loading it at module level would also run for pages that only share the
 * chunk.
 */
export async function waitUntilReady<M extends { ready: () => Promise<unknown> }>(module: M) {
  await module.ready();
  return module;
}

/** Loads once, and again only after a failure. Even an import of a loaded module is slow compared to a check. */
export function loadOnce<M>(load: Loader<M>): Loader<M> {
  let pending: Promise<M> | undefined;
  return () =>
    (pending ??= load().catch((failure) => {
      pending = undefined;
      throw failure;
    }));
}

/** Checks whether the server responds to page requests. */
export const isServerReachable = () =>
  fetch(location.href, { method: "HEAD", cache: "no-store" }).then(
    ({ ok }) => ok,
    () => false,
  );

/** Component shown instead of one that failed to load. `KitProviders` provides it, because this folder contains no visible components. */
export const LoadErrorContext = createContext<ComponentType<{ retry: () => void }>>(() => null);
const Retry = createContext(() => {});

/**
 * Creates a component that loads on its first render or by `preload`. If loading fails, `Substitute` replaces it with the same properties,
 * or an error message if there is none. The next element with the component tries to load it again. `delay` extends the loading time.
 */
export function lazyNamed<M, N extends ComponentNames<M>>(load: Loader<M>, name: N, delay = 0, Substitute?: ComponentType<PropsOf<M[N]>>) {
  type Loaded = { default: M[N] & AnyComponent };
  let loaded: Loaded | undefined;
  async function preload(): Promise<Loaded> {
    if (loaded) return loaded;
    const module = await fetchCode(load);
    return (loaded ??= { default: (delay ? await delayedValue(module, delay) : module)[name] as Loaded["default"] });
  }
  // Returns loaded components synchronously. A promise would show the loading indicator first.
  // eslint-disable-next-line unicorn/no-thenable
  const loadedModule = { then: (resolve: (module?: Loaded) => void) => resolve(loaded) } as Promise<Loaded>;
  const createLazy = () => lazy<AnyComponent>(() => (loaded ? loadedModule : preload().catch(() => ({ default: Missing }))));
  let latestLazy = createLazy();

  function Missing(props: object) {
    const retry = use(Retry);
    const LoadError = use(LoadErrorContext);
    useEffect(() => {
      latestLazy = createLazy();
      addEventListener("online", retry);
      return () => removeEventListener("online", retry);
    }, [retry]);
    async function loadAgain() {
      const isLoaded = !!(await preload().catch(noop));
      if (isLoaded || !(await isServerReachable())) return retry();
      // The server responds, but older browsers cache the failure until the page is reloaded.
      saveDrafts();
      location.reload();
    }
    return Substitute ? createElement(Substitute as AnyComponent, props) : createElement(LoadError, { retry: () => void loadAgain() });
  }
  function Lazy(props: object) {
    const [Component, setComponent] = useState(() => latestLazy);
    const retry = useCallback(() => setComponent(() => latestLazy), []);
    return createElement(Retry, { value: retry }, createElement(Component, props));
  }
  return Object.assign(Lazy, { preload }) as unknown as M[N] & { preload: () => Promise<Loaded> };
}

/** Loads all lazy components in an element, and resolves to whether that succeeded. Failed ones render an error message. */
export async function preload(element: ReactNode): Promise<boolean> {
  const results = await Promise.allSettled<unknown>(
    Children.toArray(element).flatMap((node) => {
      if (!isValidElement<{ children?: ReactNode }>(node)) return [];
      return [(node.type as { preload?: () => Promise<unknown> }).preload?.(), preload(node.props.children)];
    }),
  );
  return results.every((result) => result.status === "fulfilled" && result.value !== false);
}

/** Returns a function that loads a module and returns one of its exports. */
export const loadNamedExport =
  <M, N extends keyof M>(load: Loader<M>, name: N) =>
  async (): Promise<M[N]> =>
    (await load())[name];

const { promise: firstScreen, resolve: signalFirstScreen } = Promise.withResolvers<void>();
/** Signals that the first screen is rendered, which starts everything that waited for it. */
export { signalFirstScreen };

/** First screen after signing in, until it is rendered. */
let pendingScreen: Promise<unknown> | undefined;
export const setPendingScreen = (screen: Promise<unknown>) => void (pendingScreen = screen.then(() => void (pendingScreen = undefined)));

/** In milliseconds. Public pages do not signal their first screen, so waiting for it has a limit. */
const maxScreenWait = 3000;
const idle = () =>
  new Promise<unknown>((resolve) =>
    "requestIdleCallback" in globalThis ? requestIdleCallback(resolve, { timeout: 2000 }) : resolve(null),
  );

let isVisitor = false;
/**
 * Like `lazyNamed`, for public pages: nothing is prefetched unless the visitor signs in. Only for exports of `publicPages.ts` files, whose
 * chunks the build separates from staff code.
 */
export const lazyPublic = <M, N extends ComponentNames<M>>(load: Loader<M>, name: N) =>
  lazyNamed(() => {
    isVisitor = true;
    return load();
  }, name);

/** Resolves when the first screen is signalled, or after a timeout on pages that do not signal it, and the browser is idle. */
export async function waitForFirstScreen() {
  await Promise.race([firstScreen, delayedValue(undefined, maxScreenWait).then(() => pendingScreen)]);
  await idle();
}

/** Returns whether images may load. On the first screen they would delay texts, because connections are limited. */
export function useCanLoadImages() {
  const [canLoad, setCanLoad] = useState(!pendingScreen);
  useEffect(() => void pendingScreen?.then(() => setCanLoad(true)), []);
  return canLoad;
}

/** Like `waitForFirstScreen`, but without the time limit on public pages, so that it never resolves for visitors who do not sign in. */
export async function waitForIdle() {
  await waitForFirstScreen();
  if (isVisitor) await firstScreen.then(idle);
}

let queue: Promise<unknown> = Promise.resolve();
/** Loads modules one by one after the first screen, so that they are available offline. */
export function loadWhenIdle(load: Loader<unknown>) {
  queue = queue
    .then(waitForIdle)
    .then(load)
    .catch(() => {});
}
