import { createServer, type Server } from "node:http";
import type { Service } from "../service.ts";
import { createApi } from "./api.ts";
import { createFiles } from "./files.ts";

/** REST under "/api"; everything else on the port is the built client. */
export function createHttpServer(service: Service): Server {
  const api = createApi(service);
  const files = createFiles(service.settings.client);
  return createServer((request, response) => {
    const [path, search = ""] = split(request.url ?? "/");
    const answer = path === "/api" || path.startsWith("/api/") ? api(request, response, path.slice(4), search) : files(request, response, path);
    answer.catch((error: unknown) => {
      service.report(error);
      response.destroy();
    });
  });
}

function split(url: string): [string, string?] {
  const mark = url.indexOf("?");
  return mark < 0 ? [url] : [url.slice(0, mark), url.slice(mark + 1)];
}
