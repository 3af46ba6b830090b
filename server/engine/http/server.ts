/*
 * Sends each request either to the API or to the file handler, and closes the connection if the
 * chosen one fails.
 */
import type { RequestListener } from "node:http";
import type { Service } from "../service.ts";
import { createApi } from "./api.ts";
import { createFileHandler } from "./files.ts";
import { createPageStatus } from "./pages.ts";

/** Handles the API under "/api", and serves the built client elsewhere. */
export function createRequestHandler(service: Service): RequestListener {
  const api = createApi(service);
  const files = createFileHandler(service.settings.client);
  const statusOf = createPageStatus(service);
  return (request, response) => {
    const url = request.url ?? "/";
    const queryStart = url.indexOf("?");
    const path = queryStart < 0 ? url : url.slice(0, queryStart);
    const search = queryStart < 0 ? "" : url.slice(queryStart + 1);
    const isApi = /^\/api(\/|$)/.test(path);
    // With "/api/users?x=1" the API gets "/users" and "x=1", and with "/api" an empty path.
    // "/apiary" does not match the pattern and goes to the files.
    const handled = isApi ? api(request, response, path.slice(4), search) : files(request, response, path, statusOf(request, path));
    handled.catch((error: unknown) => {
      service.report(error);
      response.destroy();
    });
  };
}
