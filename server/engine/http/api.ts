import type { IncomingMessage, ServerResponse } from "node:http";
import { promisify } from "node:util";
import { gzip } from "node:zlib";
import { languageCodes, type LanguageCode } from "#common/api.ts";
import type { Call, OpenCall } from "../call.ts";
import { HttpError } from "../httpError.ts";
import { isDiskFull } from "../reserve.ts";
import type { Service } from "../service.ts";
import type { Tenant } from "../tenants.ts";
import { withServiceInfo } from "../serviceInfo.ts";
import { respondOnce } from "./respondOnce.ts";
import { maxBodySize, maxVisitorBodySize, readJsonBody } from "./body.ts";
import { allowOrigin } from "./cors.ts";
import { discardUploads, isForm, readFiles } from "./form.ts";
import { logRequest } from "./log.ts";
import { Query } from "./query.ts";
import { Router } from "./router.ts";

/** First segments of the paths that are available while a company's data is being replaced. */
const availableSections = ["auth", "sse", "settings", "tenants", "system"];
const writableSections = ["tenants", "system"];

/** Checks whether a request is possible while the company's data is being replaced. Most writes would be lost. */
function isAvailable(method: string, section: string, path: string): boolean {
  const isSignIn = /^\/auth\/?$/.test(path);
  return availableSections.includes(section) && (method === "GET" || isSignIn || writableSections.includes(section));
}

/** First segments of the paths that are needed to free a full disk: signing in, and deleting files. */
const sectionsFreeingSpace = ["auth", "files"];

/** Handles all requests under "/api". */
export function createApi(
  service: Service,
): (request: IncomingMessage, response: ServerResponse, path: string, search: string) => Promise<void> {
  const router = new Router(service.features.flatMap((feature) => feature.routes ?? []));

  return async (request, response, path, search) => {
    const language = languageOf(request);
    response.setHeader("Cache-Control", "no-store");
    if (service.settings.log) logRequest(service.settings.log, request, response);
    allowOrigin(service, request, response);
    if (request.method === "OPTIONS") return void response.writeHead(204).end();
    try {
      const query = new Query(search);
      const tenant = service.tenants.findByName((request.headers["x-client"] as string | undefined) ?? query.text("client"));
      if (!tenant) throw new HttpError(400, "tenant");
      response.setHeader("x-client-id", tenant.id);
      response.setHeader("x-event", service.events.latestEvent(tenant));
      const body = await handleRequest(service, router, { request, response, path, query, tenant, language });
      if (body !== undefined) await sendJson(request, response, 200, body);
    } catch (error) {
      if (!(error instanceof HttpError)) service.report(error);
      const httpError = toHttpError(error);
      if (response.headersSent) response.destroy();
      else await sendJson(request, response, httpError.status, JSON.stringify(httpError.body(language)));
    }
  };
}

function toHttpError(error: unknown): HttpError {
  if (error instanceof HttpError) return error;
  return isDiskFull(error) ? new HttpError(507, "diskFull") : new HttpError(500, "failed");
}

type ApiRequest = {
  request: IncomingMessage;
  response: ServerResponse;
  path: string;
  query: Query;
  tenant: Tenant;
  language: LanguageCode;
};

async function handleRequest(service: Service, router: Router, { path, tenant, ...details }: ApiRequest): Promise<string | undefined> {
  const section = path.split("/").find(Boolean) ?? "";
  const { method = "GET" } = details.request;
  if (tenant.demoLoading && !isAvailable(method, section, path)) throw new HttpError(503, "replacing");
  const found = router.find(method, path);
  if (!found) throw new HttpError(404, "noAddress");
  const { route, params } = found;
  // A token that expires during an upload is accepted, because the client would have to send the file again.
  const receivedAt = service.clock.now();
  const identify = () => (route.isPublic ? undefined : authenticate(service, tenant, details.request, receivedAt));
  // Rejects visitors before reading the body.
  identify();
  const hasFiles = route.acceptsFiles && isForm(details.request);
  const uploads = hasFiles ? await readFiles(details.request, service.fileStorage, service.settings.maxFileSize) : [];
  try {
    const maxSize = route.isPublic && !route.allowsLargeBody ? maxVisitorBodySize : maxBodySize;
    const body = method === "GET" || hasFiles ? {} : await readJsonBody(details.request, maxSize);
    // The session may have ended during the upload.
    const bearer = identify();
    const call: OpenCall = {
      ...details,
      service,
      tenant,
      store: tenant.store,
      now: service.clock.now(),
      clientUrl: service.webUrl(tenant),
      params,
      body,
      uploads,
      page: String(details.request.headers["x-sse-id"] ?? ""),
    };
    const handle = async () => (route.isPublic ? route.handle(call) : route.handle({ ...call, ...bearer! } satisfies Call));
    const freesSpace = sectionsFreeingSpace.includes(section) && !route.acceptsFiles;
    const respond = async () => {
      const result = await (freesSpace ? service.reserve.use(handle) : handle());
      // Public pages load no list, so their responses describe the service.
      return JSON.stringify(route.isPublic && method === "GET" && result ? withServiceInfo(result) : result);
    };
    return await respondOnce(call, bearer?.person.id ?? "", respond);
  } finally {
    await discardUploads(uploads);
  }
}

/** Authenticates a request, or throws. `at` is the time at which its access token must be valid, by default now. */
export function authenticate(service: Service, tenant: Tenant, request: IncomingMessage, at?: Date) {
  const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? "")?.[1];
  const bearer = token && service.sessions.bearer(tenant.store, token, at);
  if (!bearer) throw new HttpError(401, "signIn");
  return bearer;
}

function languageOf(request: IncomingMessage): LanguageCode {
  const requested = request.headers["x-lang"] as LanguageCode;
  return languageCodes.includes(requested) ? requested : "en";
}

/** Smaller responses fit into one packet and do not arrive sooner when compressed. In bytes. */
const packetSize = 1400;
const compress = promisify(gzip);

async function sendJson({ headers }: IncomingMessage, response: ServerResponse, status: number, text: string): Promise<void> {
  let body: Buffer = Buffer.from(text);
  if (body.length > packetSize && /\bgzip\b/.test(String(headers["accept-encoding"]))) {
    // Higher levels save little and delay the response.
    body = await compress(body, { level: 1 });
    response.setHeader("Content-Encoding", "gzip");
  }
  response.writeHead(status, { "Content-Type": "application/json; charset=utf-8", "Content-Length": body.length }).end(body);
}
