import type { IncomingMessage } from "node:http";
import type { Service } from "../service.ts";
import { decode } from "./query.ts";

/** The status of the client's pages. All are the same file, but whoever keeps lists of links should hear which have gone. */
export function createPages({ features, tenants }: Service): (request: IncomingMessage, path: string) => 200 | 404 {
  const pages = features.flatMap(({ publicPages = {} }) => Object.entries(publicPages));
  return ({ headers }, path) => {
    const [address, isThere] = pages.find(([start]) => `${path}/`.startsWith(`${start}/`)) ?? [];
    const tenant = address && tenants.named(headers.host?.split(".")[0]);
    return !tenant || isThere!(tenant.store, decode(path.slice(address.length + 1))) ? 200 : 404;
  };
}
