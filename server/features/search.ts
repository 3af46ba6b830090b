import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { userRoute, type Call } from "../engine/call.ts";
import type { ListResult, ListRequest } from "../engine/data/list.ts";
import { keyColumn, sortKey, type Stored } from "../engine/data/table.ts";
import type { Feature } from "../engine/feature.ts";
import { listResponse, listFor } from "../engine/records.ts";
import type { Resource } from "../engine/resource.ts";
import { candidates, findCandidates } from "./candidates/public.ts";
import { findEmployees, listedUsers } from "./users/public.ts";
import { vacancies } from "./vacancies/public.ts";

type Search = {
  read: Permission;
  kind: Resource;
  /** Searches records as their own list does. */
  find: (call: Call, overrides: Partial<ListRequest>) => ListResult;
  /** Properties with the record's name. */
  names: string[];
  /** Whether the response contains a list of records in place of ids and records by id. */
  isRecordList?: boolean;
};

const searches: Record<string, Search> = {
  vacancies: {
    read: "vacancies.module.read",
    kind: vacancies.kind,
    find: (call, overrides) => listFor(call, vacancies.kind, overrides),
    names: ["name"],
    isRecordList: true,
  },
  users: { read: "users.module.read", kind: listedUsers, find: findEmployees, names: ["firstName", "lastName"] },
  candidates: { read: "candidates.information.main.read", kind: candidates.kind, find: findCandidates, names: ["firstName", "lastName"] },
};

/** Maximum number of results of each kind. */
const maxResults = 20;

/** Finds records, first those whose name begins with the text. */
function search(call: Call, text: string, { kind, find, names }: Search): ListResult {
  const start = sortKey(text);
  const records = new Map<Id, Stored>();
  const add = (found: ListResult) => found.records.forEach((record) => records.set(record.id, record));
  for (const name of names) {
    // an index finds the names that begin with the text; this condition replaces the request's search
    const foundBy = { sql: `${keyColumn(name)} >= ? AND ${keyColumn(name)} < ?`, values: [start, `${start}\u{10ffff}`] };
    add(listFor(call, kind, { search: undefined, foundBy, sampleSize: maxResults }));
  }
  if (records.size < maxResults) add(find(call, { sampleSize: maxResults }));
  return { records: [...records.values()].slice(0, maxResults), total: records.size };
}

/** Searches people and vacancies as their own lists do. Kinds without a match are left out. */
function searchResponse(call: Call) {
  const text = (call.query.text("search") ?? "").trim();
  const data: Record<string, object> = {};
  for (const [name, source] of Object.entries(searches)) {
    if (!text || !call.person.can(source.read)) continue;
    const matches = search(call, text, source);
    if (matches.records.length === 0) continue;
    const { kind } = source.kind.record;
    const response = listResponse(call, source.kind, matches);
    const records = response.data[kind]!;
    data[name] = source.isRecordList
      ? { data: response.result.map((id) => records[id]) }
      : { result: response.result, data: { [kind]: records } };
  }
  return { data };
}

export const searching: Feature = { routes: [userRoute("GET", "/search", searchResponse)] };
