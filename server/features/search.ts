import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { userRoute, type Call } from "../engine/call.ts";
import type { ListResult, ListRequest } from "../engine/data/list.ts";
import { keyColumn, sortKey, type Stored } from "../engine/data/table.ts";
import type { Feature } from "../engine/feature.ts";
import { listResponse, listFor } from "../engine/records.ts";
import type { Resource } from "../engine/resource.ts";
import { candidates, findCandidates } from "./candidates/public.ts";
import { findPeople, listedUsers } from "./users/public.ts";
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
  users: { read: "users.module.read", kind: listedUsers, find: findPeople, names: ["firstName", "lastName"] },
  candidates: { read: "candidates.information.main.read", kind: candidates.kind, find: findCandidates, names: ["firstName", "lastName"] },
};

/** Maximum number of results of each kind. */
const maxResults = 20;

/** Records whose name begins with the text come first. */
function search(call: Call, text: string, { kind, find, names }: Search): ListResult {
  const start = sortKey(text);
  const records = new Map<Id, Stored>();
  const add = (found: ListResult) => found.records.forEach((record) => records.set(record.id, record));
  for (const name of names) {
    const foundBy = { sql: `${keyColumn(name)} >= ? AND ${keyColumn(name)} < ?`, values: [start, `${start}\u{10ffff}`] };
    add(listFor(call, kind, { search: undefined, foundBy, sampleSize: maxResults }));
  }
  if (records.size < maxResults) add(find(call, { sampleSize: maxResults }));
  return { records: [...records.values()].slice(0, maxResults), total: records.size };
}

/** Searches people and vacancies as their own lists do. Kinds without a match are left out. */
function searchResponse(call: Call) {
  const text = (call.query.text("search") ?? "").trim();
  const found = Object.entries(searches).flatMap(([name, source]) => {
    const matches = text && call.person.can(source.read) ? search(call, text, source) : undefined;
    if (!matches?.records.length) return [];
    const { data, result } = listResponse(call, source.kind, matches);
    const records = data[source.kind.record.kind]!;
    return [
      [name, source.isRecordList ? { data: result.map((id) => records[id]) } : { result, data: { [source.kind.record.kind]: records } }],
    ];
  });
  return { data: Object.fromEntries(found) };
}

export const searching: Feature = { routes: [userRoute("GET", "/search", searchResponse)] };
