/*
 * Stores routes in a tree with one level per path segment, and finds them by walking down the
 * tree. Methods are compared only at the end of a path.
 */
import type { Route } from "../call.ts";
import { decode } from "./query.ts";

type Node = { fixed: Map<string, Node>; parameter?: { name: string; node: Node }; routes: Map<string, Route> };
type Match = { route: Route; params: Record<string, string> };

/** Finds the route of a path. Static segments have priority over parameters; empty ones are ignored. */
export class Router {
  readonly #root = emptyNode();

  constructor(routes: Route[]) {
    for (const route of routes) this.#add(route);
  }

  find(method: string, path: string): Match | undefined {
    const segments = path.split("/").filter(Boolean);
    return match(this.#root, method, segments, {});
  }

  #add(route: Route): void {
    let node = this.#root;
    for (const segment of route.path.split("/").filter(Boolean)) {
      // Routes with a parameter in the same place share its node, and the name given by the first
      // one applies to all.
      if (segment.startsWith(":")) node = (node.parameter ??= { name: segment.slice(1), node: emptyNode() }).node;
      else {
        if (!node.fixed.has(segment)) node.fixed.set(segment, emptyNode());
        node = node.fixed.get(segment)!;
      }
    }
    if (node.routes.has(route.method)) throw new Error(`Two features declare the route ${route.method} ${route.path}`);
    node.routes.set(route.method, route);
  }
}

const emptyNode = (): Node => ({ fixed: new Map(), routes: new Map() });

function match(node: Node, method: string, [segment, ...rest]: string[], params: Record<string, string>): Match | undefined {
  if (segment === undefined) {
    const route = node.routes.get(method);
    return route && { route, params };
  }
  const fixed = node.fixed.get(segment);
  // A fixed segment can be a dead end. With "/a/b" and "/:x/c", the path "/a/c" fails below "a"
  // and is then tried with the parameter.
  const found = fixed && match(fixed, method, rest, params);
  if (found || !node.parameter) return found;
  // Copies the parameters, so that an abandoned branch leaves none behind.
  return match(node.parameter.node, method, rest, { ...params, [node.parameter.name]: decode(segment) });
}
