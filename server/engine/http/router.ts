import type { Route } from "../call.ts";
import { decode } from "./query.ts";

type Node = { fixed: Map<string, Node>; named?: { name: string; node: Node }; routes: Map<string, Route> };
type Match = { route: Route; params: Record<string, string> };

/** Finds the route of a path. Static segments have priority over parameters; empty ones are ignored. */
export class Router {
  readonly #root = emptyNode();

  constructor(routes: Route[]) {
    for (const route of routes) this.#add(route);
  }

  find(method: string, path: string): Match | undefined {
    const pieces = path.split("/").filter(Boolean);
    return match(this.#root, method, pieces, {});
  }

  #add(route: Route): void {
    let node = this.#root;
    for (const piece of route.path.split("/").filter(Boolean)) {
      if (piece.startsWith(":")) node = (node.named ??= { name: piece.slice(1), node: emptyNode() }).node;
      else {
        if (!node.fixed.has(piece)) node.fixed.set(piece, emptyNode());
        node = node.fixed.get(piece)!;
      }
    }
    if (node.routes.has(route.method)) throw new Error(`Two features answer ${route.method} ${route.path}`);
    node.routes.set(route.method, route);
  }
}

const emptyNode = (): Node => ({ fixed: new Map(), routes: new Map() });

function match(node: Node, method: string, [piece, ...rest]: string[], params: Record<string, string>): Match | undefined {
  if (piece === undefined) {
    const route = node.routes.get(method);
    return route && { route, params };
  }
  const fixed = node.fixed.get(piece);
  const found = fixed && match(fixed, method, rest, params);
  if (found || !node.named) return found;
  return match(node.named.node, method, rest, { ...params, [node.named.name]: decode(piece) });
}
