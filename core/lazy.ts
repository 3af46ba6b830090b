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
  type LazyExoticComponent,
  type ReactNode,
} from "react";
import { noop } from "./requests/errors.ts";
import { saveDrafts } from "./session/farewell.ts";

type Loader<M> = () => Promise<M>;
// Each component has properties of its own, so only "any" takes them all.
type AnyComponent = ComponentType<any>;
type ComponentNames<M> = { [N in keyof M]: M[N] extends AnyComponent ? N : never }[keyof M];

/** Holds a value back, so that what shows meanwhile does not flash. */
export const delayedValue = <T>(value: T, delay = 400) => new Promise<T>((resolve) => setTimeout(resolve, delay, value));

/** For places that want a default export: `import("./Page.tsx").then(pickNamedExport("Page"))`. */
export const pickNamedExport =
  <const N extends string>(name: N) =>
  <M extends Record<N, unknown>>(module: M): { default: M[N] } => ({ default: module[name] });

/**
 * Loads code and tries a second time if the connection failed. It asks for the same URL: under another one, the code would run twice
 * as soon as something else imports it.
 */
export async function fetchCode<M>(load: Loader<M>): Promise<M> {
  try {
    return await load();
  } catch (failure) {
    if (/https?:\S+\.js/.test(String(failure))) return load();
    // the code has come, and what is wrong with it must not pass for a lost connection
    console.error(failure);
    throw failure;
  }
}

/**
 * Waits for what a module needs besides its code, which it fetches in an export called `ready`. Begun at the top of a file, that would
 * also be fetched by pages that have the file only because the build put it together with theirs.
 */
export async function untilReady<M extends { ready: () => Promise<unknown> }>(module: M) {
  await module.ready();
  return module;
}

/** Asks once, and again only after a failure: even for code that is there, an import costs more than a look. */
export function loadOnce<M>(load: Loader<M>): Loader<M> {
  let coming: Promise<M> | undefined;
  return () =>
    (coming ??= load().catch((failure) => {
      coming = undefined;
      throw failure;
    }));
}

/** Whether the service gives pages out. */
export const isServed = () =>
  fetch(location.href, { method: "HEAD", cache: "no-store" }).then(
    ({ ok }) => ok,
    () => false,
  );

/** What stands in the place of a component whose code could not be had. The core has no look, so others say it. */
export const MissingPart = createContext<ComponentType<{ retry: () => void }>>(() => null);
const Retry = createContext(() => {});

/**
 * A component whose code is loaded when it is first drawn, or ahead of that by `preload`. Without a connection only this
 * part of the page is missing, and whoever needs it next asks again. `Substitute` gets the same properties.
 */
export function lazyNamed<M, N extends ComponentNames<M>>(load: Loader<M>, name: N, delay = 0, Substitute?: AnyComponent) {
  type Loaded = { default: M[N] & AnyComponent };
  let loaded: Loaded | undefined;
  async function preload(): Promise<Loaded> {
    if (loaded) return loaded;
    const module = await fetchCode(load);
    return (loaded ??= { default: (delay ? await delayedValue(module, delay) : module)[name] as Loaded["default"] });
  }
  // Code that is there already is drawn at once. A promise would let the loading bar take its place first.
  // eslint-disable-next-line unicorn/no-thenable
  const here = { then: (draw: (module?: Loaded) => void) => draw(loaded) } as Promise<Loaded>;
  const begin = () => lazy<AnyComponent>(() => (loaded ? here : preload().catch(() => ({ default: Missing }))));
  let latest = begin();

  function Missing(props: object) {
    const retry = use(Retry);
    const Part = use(MissingPart);
    useEffect(() => {
      latest = begin();
      addEventListener("online", retry);
      return () => removeEventListener("online", retry);
    }, [retry]);
    async function ask() {
      // Older browsers remember until the page is loaded again that a file could not be fetched.
      if ((await preload().catch(noop)) || !(await isServed())) return retry();
      // a form around it is filled again from its draft
      saveDrafts();
      location.reload();
    }
    return Substitute ? createElement(Substitute, props) : createElement(Part, { retry: () => void ask() });
  }
  function Lazy(props: object) {
    const [Part, setPart] = useState(() => latest);
    const retry = useCallback(() => setPart(() => latest), []);
    return createElement(Retry, { value: retry }, createElement(Part, props));
  }
  return Object.assign(Lazy as unknown as LazyExoticComponent<M[N] & AnyComponent>, { preload });
}

/** Fetches the code of all lazy components that an element names, and tells whether it is there. What is not says so when it is drawn. */
export async function preload(element: ReactNode): Promise<boolean> {
  const parts = await Promise.allSettled<unknown>(
    Children.toArray(element).flatMap((node) => {
      if (!isValidElement<{ children?: ReactNode }>(node)) return [];
      return [(node.type as { preload?: () => Promise<unknown> }).preload?.(), preload(node.props.children)];
    }),
  );
  return parts.every((part) => part.status === "fulfilled" && part.value !== false);
}

/** Loads code when it is called and gives one of its exports. */
export const loadNamedExport =
  <M, N extends keyof M>(load: Loader<M>, name: N) =>
  async (): Promise<M[N]> =>
    (await load())[name];

const { promise: firstScreen, resolve: tellFirstScreen } = Promise.withResolvers<void>();
/** Says that the first screen stands, for all that waits in order not to hold it up. */
export { tellFirstScreen };

/** The first screen of somebody who is being let in. */
let coming: Promise<unknown> | undefined;
export const expectScreen = (screen: Promise<unknown>) => void (coming = screen.then(() => void (coming = undefined)));

/** Pages outside the frame tell nothing. */
const usualStart = 3000;
const idle = () =>
  new Promise<unknown>((resolve) =>
    "requestIdleCallback" in globalThis ? requestIdleCallback(resolve, { timeout: 2000 }) : resolve(null),
  );

let isPassingBy = false;
/**
 * The same for a page that strangers read once: nothing is fetched ahead for them, unless they turn out to belong here. It stands
 * in a file of the name `publicPages.ts`, from which the build keeps the staff's code away.
 */
export const lazyPublic = <M, N extends ComponentNames<M>>(load: Loader<M>, name: N) =>
  lazyNamed(() => {
    isPassingBy = true;
    return load();
  }, name);

/** Resolves when the first screen stands, or should by now, and the browser has a moment. */
export async function waitForFirstScreen() {
  await Promise.race([firstScreen, delayedValue(undefined, usualStart).then(() => coming)]);
  await idle();
}

/** Whether pictures may come: on the first screen they would take the few connections that words need. */
export function useCanLoadImages() {
  const [isTurn, setTurn] = useState(!coming);
  useEffect(() => void coming?.then(() => setTurn(true)), []);
  return isTurn;
}

/** The same for what only those need who stay. */
export async function waitForIdle() {
  await waitForFirstScreen();
  if (isPassingBy) await firstScreen.then(idle);
}

let queue: Promise<unknown> = Promise.resolve();
/** Fetches code that is soon needed once the first screen stands, so that it is there even if the connection is not. One at a time. */
export function loadWhenIdle(load: Loader<unknown>) {
  queue = queue
    .then(waitForIdle)
    .then(load)
    .catch(() => {});
}
