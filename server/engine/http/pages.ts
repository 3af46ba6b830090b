import type { IncomingMessage } from "node:http";
import type { Service } from "../service.ts";
import { decode } from "./query.ts";

/** Returns a function for the status of a client page: 404 for public pages that do not exist, so that search engines remove them. */
export function createPageStatus({ features, tenants }: Service): (request: IncomingMessage, path: string) => 200 | 404 {
  const pages = features.flatMap(({ publicPages = {} }) => Object.entries(publicPages));
  return ({ headers }, path) => {
    const publicPage = pages.find(([prefix]) => `${path}/`.startsWith(`${prefix}/`));
    const tenant = tenants.findByName(headers.host?.split(".")[0]);
    if (!publicPage || !tenant) return 200;
    const [prefix, pageExists] = publicPage;
    return pageExists(tenant.store, decode(path.slice(prefix.length + 1))) ? 200 : 404;
  };
}
