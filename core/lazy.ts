import { lazy, type ComponentType, type LazyExoticComponent } from "react";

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

/** A component whose code is loaded when it is first drawn. */
export const lazyNamed = <M, N extends ComponentNames<M>>(load: Loader<M>, name: N, delay = 0) =>
  lazy(async () => {
    const module = await load();
    return { default: (await (delay ? delayedValue(module, delay) : module))[name] as AnyComponent };
  }) as LazyExoticComponent<M[N] & AnyComponent>;

/** Loads code when it is called and gives one of its exports. */
export const loadNamedExport =
  <M, N extends keyof M>(load: Loader<M>, name: N) =>
  async (): Promise<M[N]> =>
    (await load())[name];
