import { readdirSync, readFileSync } from "node:fs";
import { request as sendRequest, type IncomingHttpHeaders, type IncomingMessage, type ServerResponse } from "node:http";
import { text as readText } from "node:stream/consumers";
import type { ApiEnvelope } from "#common/api.ts";
import { startProxy } from "./startProxy.ts";

// The interface that every server offers is declared in `journeys/interface/`. Lists of names are separated by spaces.

/** Properties of a body: true for any value, and otherwise the properties of an object or of the rows in a list. */
type Body = true | [Body] | { [property: string]: Body };

/** Declaration of a request, by method and path: "GET /users/common/:id". */
type RequestDeclaration = {
  /** Kind of the record in the result. */
  kind?: string;
  query?: string;
  relations?: string;
  /** Relations that responses always include, also those of embedded people. */
  includes?: string;
  body?: Body;
  /** Whether the query and the body are passed on completely. */
  acceptsAll?: boolean;
  /** Whether the response contains something else than records. */
  hasNoRecords?: boolean;
  /** Whether the client has to sort the records, whose order depends on the server. */
  isUnsorted?: boolean;
  /** Whether the result is a list only if there are several records. */
  isListOptional?: boolean;
};

type RelationDeclaration = {
  kind?: string;
  isList?: boolean;
  /** Relations by which requests include it, such as "blocks.schema". Without any, it is always included. */
  requestedBy?: string;
  /** Whether it is the record whose list contains this one. Even embedded records only include it if it was requested. */
  isOwner?: boolean;
};
type RecordDeclaration = {
  values: string;
  relations?: Record<string, RelationDeclaration>;
  /** Whether records can contain other properties. */
  hasOthers?: boolean;
};

type Row = Record<string, unknown>;
const isRow = (value: unknown): value is Row => typeof value === "object" && value !== null && !Array.isArray(value);
const split = (names = "") => names.split(" ").filter(Boolean);

const folder = new URL("../interface/", import.meta.url);
const readJson = <T>(path: string) => JSON.parse(readFileSync(new URL(path, folder), "utf8")) as T;
const records = readJson<Record<string, RecordDeclaration>>("records.json");
/** Properties of the events' data. */
const events = readJson<Record<string, string>>("events.json");
const requests = readdirSync(new URL("requests/", folder))
  .flatMap((file) => Object.entries(readJson<Record<string, RequestDeclaration>>(`requests/${file}`)))
  .map(([key, declaration]) => {
    const [method, path] = key.split(" ") as [string, string];
    return { ...declaration, key, method, segments: path.split("/").slice(1) };
  });
type Route = (typeof requests)[number];

/** Returns the declaration of a request. Fixed segments take precedence over parameters. */
function findRoute(method: string, path: string): Route | undefined {
  const segments = path.split("/").slice(1);
  const matches = ({ segments: declared }: Route) =>
    declared.length === segments.length &&
    declared.every((name, index) =>
      name === ":id" ? /^[\da-f]{8}-/.test(segments[index]!) : name.startsWith(":") || name === segments[index],
    );
  const countParameters = (route: Route) => route.segments.filter((name) => name.startsWith(":")).length;
  return requests
    .filter((route) => route.method === method && matches(route))
    .toSorted((one, other) => countParameters(one) - countParameters(other))[0];
}

const reported = new Set<string>();
/** With PLAIN=log, lists what the service understands, but not every server, and what its responses lack. */
function report(where: string, what: string) {
  const line = `${where}: ${what}`;
  if (process.env.PLAIN !== "log" || reported.has(line)) return;
  reported.add(line);
  console.log(line);
}

/** Returns the declared part of a body. */
function plainBody(declared: Body, sent: unknown, where: string, path = ""): unknown {
  if (declared === true || sent === null) return sent;
  if (Array.isArray(declared)) {
    if (Array.isArray(sent)) return sent.map((row) => plainBody(declared[0], row, where, `${path}[]`));
    report(where, `${path} is no list`);
    return undefined;
  }
  if (!isRow(sent)) return sent;
  const entries = Object.entries(sent).flatMap(([name, value]) => {
    const property = path ? `${path}.${name}` : name;
    if (Object.hasOwn(declared, name)) return [[name, plainBody(declared[name]!, value, where, property)]];
    report(where, `unknown property ${property}`);
    return [];
  });
  return Object.fromEntries(entries);
}

/** Returns the declared properties of a record that the request includes. */
function plainRecord(kind: string, record: unknown, isResult: boolean, requested: Set<string>, { includes, key }: Route): unknown {
  const declaration = records[kind];
  if (!declaration || !isRow(record)) return record;
  const { values, relations = {}, hasOthers } = declaration;
  const known = new Set(split(values));
  const alwaysIncluded = split(includes);
  // People in the response to another request usually contain no lists.
  const isReduced = !isResult && ["user", "candidate"].includes(kind);
  const isIncluded = ({ isList, requestedBy, isOwner }: RelationDeclaration) => {
    const names = split(requestedBy);
    if (names.length === 0) return true;
    const isNested = names.every((name) => name.includes("."));
    if (isResult || isNested || isOwner) return names.some((name) => requested.has(name));
    return !(isReduced && isList) || names.some((name) => alwaysIncluded.includes(name));
  };
  if (isResult) {
    const expected = [...known, ...Object.keys(relations).filter((name) => isIncluded(relations[name]!))];
    for (const name of expected) if (!(name in record)) report(key, `the response lacks ${kind}.${name}`);
  }
  const entries = Object.entries(record).filter(([name]) =>
    Object.hasOwn(relations, name) ? isIncluded(relations[name]!) : known.has(name) || (hasOthers && !/[a-z]Id$/.test(name)),
  );
  return Object.fromEntries(entries);
}

/** Omits the numbers by id that are 0, which servers need not send. */
const withoutZeros = (meta: Row) =>
  Object.fromEntries(
    Object.entries(meta).map(([name, value]) => [
      name,
      isRow(value) ? Object.fromEntries(Object.entries(value).filter(([, count]) => count !== 0)) : value,
    ]),
  );

function plainResult(result: unknown, { isUnsorted, isListOptional }: Route) {
  if (!Array.isArray(result)) return result;
  if (isListOptional && result.length === 1) return result[0];
  return isUnsorted ? result.toReversed() : result;
}

/** Returns the declared part of a response. Every response with `data` has a `result`, which is null if it is not about records. */
function plainResponse(response: ApiEnvelope, route: Route, requested: Set<string>) {
  if (!("data" in response)) return response;
  const { data, result = null, meta } = response;
  const { capabilities: _, ...core } = meta?.core ?? {};
  const plainMeta = meta && withoutZeros({ ...meta, ...(meta.core && { core }) });
  if (route.hasNoRecords || !isRow(data)) return { data, result, meta: plainMeta };
  const resultIds = new Set([result].flat());
  const plainRecords = (kind: string, found: Record<string, Row>) =>
    Object.fromEntries(
      Object.entries(found).map(([id, record]) => {
        const isResult = kind === route.kind && resultIds.has(id);
        return [id, plainRecord(kind, record, isResult, requested, route)];
      }),
    );
  const plainData = Object.fromEntries(
    Object.entries(data).map(([kind, found]) => [kind, isRow(found) ? plainRecords(kind, found) : found]),
  );
  return { data: plainData, result: plainResult(result, route), meta: plainMeta };
}

/** Returns a message of the event stream with its declared properties, or undefined for an unknown event. */
function plainEvent(line: string): string | undefined {
  const { name, payload } = (JSON.parse(line.slice("data:".length)) as { data: { name: string; payload: { data?: Row } } }).data;
  if (events[name] === undefined) return void report("GET /sse", `unknown event ${name}`);
  const known = split(events[name]);
  const data = Object.fromEntries(Object.entries(payload.data ?? {}).filter(([property]) => known.includes(property)));
  return `data: ${JSON.stringify({ data: { name, payload: { data } } })}\n\n`;
}

const knownHeaders =
  /^(x-client|x-lang|x-fp|x-sse-id|authorization|content-(type|length)|accept.*|cache-control|pragma|connection|cookie|host|origin|referer|range|if-none-match|if-modified-since|user-agent|sec-.*|dnt|upgrade-insecure-requests|priority|purpose|transfer-encoding)$/;

/** Headers that clients with another origin can send. */
const allowedHeaders = "x-client, x-lang, x-fp, x-sse-id, authorization, cache-control, content-type";

/** Returns the query with the declared parameters and relations, and the relations that the response includes. */
function plainQuery(search: string, route: Route) {
  const params = new URLSearchParams(search);
  const declared = [...split(route.query), "relations"];
  const relations = split(route.relations);
  for (const name of new Set(params.keys())) {
    const [declaredName = ""] = name.split("["); // "filters" for "filters[status]"
    if (declared.includes(declaredName)) continue;
    report(route.key, `unknown parameter ${name}`);
    params.delete(name);
  }
  const requested = (params.get("relations") ?? "").split(",").filter(Boolean);
  const accepted = requested.filter((name) => relations.includes(name) || report(route.key, `unknown relation ${name}`));
  if (accepted.length > 0) params.set("relations", accepted.join());
  else params.delete("relations");
  return { query: String(params).replaceAll("%2C", ","), requested: new Set([...accepted, ...split(route.includes)]) };
}

/**
 * Starts a proxy that reduces the service to the interface that every server offers: other paths do not exist, and the rest of requests,
 * responses and events is removed.
 */
export function startPlainService(serviceUrl: string) {
  async function handle(request: IncomingMessage, response: ServerResponse) {
    const { method = "GET", url = "/" } = request;
    const forward = (
      path: string,
      headers: IncomingHttpHeaders,
      body: string | undefined,
      onResponse: (serviceResponse: IncomingMessage) => void,
    ) => {
      const serviceRequest = sendRequest(serviceUrl + path, { method, headers, agent: false }, onResponse);
      serviceRequest.on("error", () => response.destroy());
      response.on("close", () => serviceRequest.destroy());
      if (body === undefined) request.pipe(serviceRequest);
      else serviceRequest.end(body);
    };
    const relay = (serviceResponse: IncomingMessage) => {
      response.writeHead(serviceResponse.statusCode!, serviceResponse.headers).flushHeaders();
      serviceResponse.pipe(response);
    };
    // The client's own files, and the simulated provider of accounts.
    if (!url.startsWith("/api/") || url.startsWith("/api/accounts/")) return forward(url, request.headers, undefined, relay);

    if (method === "OPTIONS")
      return forward(url, request.headers, undefined, (serviceResponse) => {
        const headers = { ...serviceResponse.headers, "access-control-allow-headers": allowedHeaders };
        response.writeHead(serviceResponse.statusCode!, headers).end();
      });

    const [path = "", search = ""] = url.slice("/api".length).split("?");
    const where = `${method} ${path.replace(/[\da-f-]{36}/g, ":id")}`;
    const headers = Object.fromEntries(
      Object.entries(request.headers).filter(([name]) => knownHeaders.test(name) || report(where, `unknown header ${name}`)),
    );
    delete headers["accept-encoding"];

    if (path === "/sse")
      return forward("/api/sse", headers, undefined, async (serviceResponse) => {
        const { "x-event": _, ...others } = serviceResponse.headers;
        response.writeHead(serviceResponse.statusCode!, others).flushHeaders();
        let rest = "";
        serviceResponse.setEncoding("utf8");
        serviceResponse.on("data", (chunk: string) => {
          const lines = (rest + chunk).split("\n");
          rest = lines.pop()!;
          for (const line of lines) if (line.startsWith("data:")) response.write(plainEvent(line) ?? "");
        });
        serviceResponse.on("end", () => response.end());
      });

    const route = findRoute(method, path);
    if (!route) {
      report(where, "unknown path");
      request.resume();
      response.writeHead(404, { "content-type": "application/json" });
      return void response.end(JSON.stringify({ name: "error", message: "Not found" }));
    }
    const { query, requested } = route.acceptsAll ? { query: search, requested: new Set<string>() } : plainQuery(search, route);
    let body: string | undefined;
    if (request.headers["content-type"]?.includes("json")) {
      body = await readText(request);
      if (route.body && body) body = JSON.stringify(plainBody(route.body, JSON.parse(body), route.key));
      headers["content-length"] = String(Buffer.byteLength(body));
    }
    forward(`/api${path}${query && `?${query}`}`, headers, body, async (serviceResponse) => {
      const { "x-event": _, "content-length": __, "transfer-encoding": ___, ...others } = serviceResponse.headers;
      if (!serviceResponse.headers["content-type"]?.includes("json")) return relay(serviceResponse);
      const content = await readText(serviceResponse);
      const isRecords = serviceResponse.statusCode! < 300 && content;
      const text = isRecords ? JSON.stringify(plainResponse(JSON.parse(content) as ApiEnvelope, route, requested)) : content;
      response.writeHead(serviceResponse.statusCode!, { ...others, "content-length": Buffer.byteLength(text) }).end(text);
    });
  }

  return startProxy((request, response) => void handle(request, response).catch(() => response.destroy()));
}
