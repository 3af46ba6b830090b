import type { IncomingMessage } from "node:http";
import type { Service } from "../service.ts";
import { decode } from "./query.ts";

/** Returns the status of client pages. All use the same file, but search engines need to know which ones are gone. */
export function createPageStatus({ features, tenants }: Service): (request: IncomingMessage, path: string) => 200 | 404 {
  const pages = features.flatMap(({ publicPages = {} }) => Object.entries(publicPages));
  return ({ headers }, path) => {
    const [prefix, pageExists] = pages.find(([start]) => `${path}/`.startsWith(`${start}/`)) ?? [];
    const tenant = prefix && tenants.findByName(headers.host?.split(".")[0]);
    return !tenant || pageExists!(tenant.store, decode(path.slice(prefix.length + 1))) ? 200 : 404;
  };
}
