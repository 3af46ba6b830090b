import type { Id } from "#common/api.ts";
import { languageCodes } from "#common/api.ts";
import { signedIn, type Call, type Route } from "./call.ts";
import { readMembers } from "./data/check.ts";
import type { Sql } from "./data/database.ts";
import type { Kind } from "./data/kind.ts";
import { holding, list } from "./data/list.ts";
import { load, Reply } from "./data/reply.ts";
import { tableOf, type Row } from "./data/table.ts";
import type { Feature } from "./feature.ts";
import { forbidden, notFound, Refusal } from "./refusal.ts";

export type Resource = Omit<Kind, "read"> & {
  path: string;
  rights: { read?: string; write?: string };
  /** Names by which the list can be sorted, as they stand in requests. */
  orderBy: string[];
};

/** A feature whose records are listed, read, made, changed and deleted under one path. */
export function resource({ path, rights, orderBy, ...rest }: Resource): Feature {
  const sorted = orderBy.map((name) => camelCase(name));
  const { folded } = tableOf(rest.record);
  const kind: Kind = {
    ...rest,
    read: rights.read,
    indexes: [...(rest.indexes ?? []), ...sorted.map((member) => [folded.includes(member) ? `${member}_key` : member, "id"])],
  };
  const event = `${path.split("/").filter(Boolean).join(":")}:item.update`;
  const routes: Route[] = [
    signedIn("GET", path, (call) => answerList(call, kind, sorted)),
    signedIn("GET", `${path}/:id`, (call) => answerOne(call, kind, call.params.id!)),
    signedIn("POST", path, (call) => {
      mayWrite(call, rights.write);
      const values = checked(call, kind, true);
      return answerOne(call, kind, call.store.insert(kind.record, values));
    }),
    signedIn("PATCH", `${path}/:id`, (call) => {
      mayWrite(call, rights.write);
      const id = existing(call, kind, call.params.id!).id;
      const values = checked(call, kind, false);
      if (Object.keys(values).length > 0) {
        call.store.update(kind.record, id, values);
        call.service.events.send(call.tenant, event, { data: { id } }, (person) => person.may(rights.read), call.page);
      }
      return answerOne(call, kind, id);
    }),
    signedIn("DELETE", `${path}/:id`, (call) => {
      mayWrite(call, rights.write);
      const answer = answerOne(call, kind, call.params.id!);
      call.store.remove(kind.record, call.params.id!);
      return answer;
    }),
  ];
  return { kinds: [kind], routes };
}

function answerList(call: Call, kind: Kind, sorted: string[]) {
  const { query, person } = call;
  const asked = camelCase(query.text("orderBy") ?? "");
  const page = query.count("page");
  const limit = kind.visible?.(person);
  const conditions: Sql[] = [...(limit ? [limit] : []), ...holding(kind, query.text("search") ?? "")];
  const { records, total } = list(call.store, kind, {
    orderBy: sorted.includes(asked) ? asked : "updatedAt",
    descending: query.text("orderDir") === "DESC",
    conditions,
    page: page === undefined ? undefined : { number: page, size: Math.min(query.count("perPage") ?? 25, 1000) },
  });
  const reply = new Reply(call.store, person);
  reply.add(kind, records, query.list("relations"));
  return reply.envelope(records.map((record) => record.id), { total, core: { languages: [...languageCodes] } });
}

function answerOne(call: Call, kind: Kind, id: Id) {
  const record = existing(call, kind, id);
  const reply = new Reply(call.store, call.person);
  reply.add(kind, [record], call.query.list("relations"));
  return reply.envelope(id);
}

function existing(call: Call, kind: Kind, id: Id): Row & { id: Id } {
  const [record] = load(call.store, kind, [id]);
  if (!record) throw notFound();
  return record;
}

function mayWrite(call: Call, key: string | undefined): void {
  if (!call.person.may(key)) throw forbidden();
}

function checked(call: Call, kind: Kind, isNew: boolean): Row {
  const { values, faults } = readMembers(call.store, kind.record, call.body, isNew);
  if (Object.keys(faults).length > 0) throw new Refusal(422, "validation", faults);
  return values;
}

const camelCase = (name: string) => name.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());
