import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { signedIn, type Call } from "../engine/call.ts";
import type { Listed, ListRequest } from "../engine/data/list.ts";
import { keyOf, sortKey, type Stored } from "../engine/data/table.ts";
import type { Feature } from "../engine/feature.ts";
import { answerList, listFor } from "../engine/records.ts";
import type { Resource } from "../engine/resource.ts";
import { candidates, findCandidates } from "./candidates/public.ts";
import { findPeople, listed } from "./users/public.ts";
import { vacancies } from "./vacancies/public.ts";

type Search = {
  read: Permission;
  kind: Resource;
  /** Searches records as their own list does. */
  find: (call: Call, more: Partial<ListRequest>) => Listed;
  /** Properties with the record's name. */
  names: string[];
  /** Whether the response contains its records in lists. */
  isPlain?: boolean;
};

const searches: Record<string, Search> = {
  vacancies: {
    read: "vacancies.module.read",
    kind: vacancies.kind,
    find: (call, more) => listFor(call, vacancies.kind, more),
    names: ["name"],
    isPlain: true,
  },
  users: { read: "users.module.read", kind: listed, find: findPeople, names: ["firstName", "lastName"] },
  candidates: { read: "candidates.information.main.read", kind: candidates.kind, find: findCandidates, names: ["firstName", "lastName"] },
};

/** Maximum number of results of each kind. */
const most = 20;

/** Records whose name begins with the text come first. */
function search(call: Call, text: string, { kind, find, names }: Search): Listed {
  const start = sortKey(text);
  const records = new Map<Id, Stored>();
  const add = (found: Listed) => found.records.forEach((record) => records.set(record.id, record));
  for (const name of names) {
    const by = { sql: `${keyOf(name)} >= ? AND ${keyOf(name)} < ?`, values: [start, `${start}\u{10ffff}`] };
    add(listFor(call, kind, { search: undefined, by, few: most }));
  }
  if (records.size < most) add(find(call, { few: most }));
  return { records: [...records.values()].slice(0, most), total: records.size };
}

/** Searches people and vacancies as their own lists do. Kinds without a match are left out. */
function answer(call: Call) {
  const text = (call.query.text("search") ?? "").trim();
  const found = Object.entries(searches).flatMap(([name, of]) => {
    const listed = text && call.person.can(of.read) ? search(call, text, of) : undefined;
    if (!listed?.records.length) return [];
    const { data, result } = answerList(call, of.kind, listed);
    const own = data[of.kind.record.kind]!;
    return [[name, of.isPlain ? { data: result.map((id) => own[id]) } : { result, data: { [of.kind.record.kind]: own } }]];
  });
  return { data: Object.fromEntries(found) };
}

export const searching: Feature = { routes: [signedIn("GET", "/search", answer)] };
