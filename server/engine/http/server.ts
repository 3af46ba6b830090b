import type { RequestListener } from "node:http";
import type { Service } from "../service.ts";
import { createApi } from "./api.ts";
import { createFiles } from "./files.ts";
import { createPages } from "./pages.ts";

/** Handles the API under "/api", and serves the built client elsewhere. */
export function answerRequests(service: Service): RequestListener {
  const api = createApi(service);
  const files = createFiles(service.settings.client);
  const statusOf = createPages(service);
  return (request, response) => {
    const url = request.url ?? "/";
    const mark = url.indexOf("?");
    const path = mark < 0 ? url : url.slice(0, mark);
    const search = mark < 0 ? "" : url.slice(mark + 1);
    const isApi = /^\/api(\/|$)/.test(path);
    const answer = isApi ? api(request, response, path.slice(4), search) : files(request, response, path, statusOf(request, path));
    answer.catch((error: unknown) => {
      service.report(error);
      response.destroy();
    });
  };
}
