import type { Id } from "#common/api.ts";
import { extend, many } from "#common/record.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidatesStep, candidatesVacancy, type CandidatesVacancy } from "#common/records/candidateHiring.ts";
import { candidatesVacancyHistory } from "#common/records/candidateHistory.ts";
import { platform } from "#common/records/platform.ts";
import { signedIn, type Call } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import { writable } from "../../engine/data/kind.ts";
import { ResponseBuilder } from "../../engine/data/reply.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import type { Feature } from "../../engine/feature.ts";
import { once } from "../../engine/once.ts";
import { answerOne, answerWritten, existing } from "../../engine/records.ts";
import type { Person } from "../../engine/person.ts";
import { invalid } from "../../engine/refusal.ts";
import { listAfter, rowOf } from "../../engine/rows.ts";
import { writableValues } from "../../engine/wanted.ts";
import { withAliases, toProperties, type FieldAliases } from "../../engine/words.ts";
import { permitted } from "../../engine/writing.ts";
import { answerBoard } from "./hirings/board.ts";
import { writeHiring } from "./hirings/change.ts";
import { notePart, touchCandidate, type Hand } from "./hirings/history.ts";
import { isCounted } from "./hirings/counted.ts";
import { hiringKind, visibleHirings } from "./hirings/kind.ts";
import { notifyOfClosing } from "./hirings/news.ts";
import { checkStart } from "./hirings/steps.ts";
import { officeOf } from "../users/public.ts";
import { broadcastCandidate, candidateKind } from "./kind.ts";
import { isReadonly } from "./permissions.ts";

const path = "/candidates/vacancies";
const historyKind = { record: candidatesVacancyHistory, read: hiringKind.read, brings: ["createdBy"] };

const handOf = ({ service, tenant, page, store, now, person, web }: Call): Hand => ({
  service,
  tenant,
  page,
  store,
  at: now,
  author: person.id,
  web,
});

const words: FieldAliases = { employmentIds: "employments" };

/** Checks whether the user can change a candidate's hirings. */
const canHire = (person: Person, id: Id | undefined, store: Store) =>
  person.can("candidates.information.vacancies.write") && !isReadonly(person, { id }, store);

/** Returns the permitted changes of a hiring. Assigning candidates to other offices requires permission. */
function writeFor(call: Call, sent: Row, hiring?: CandidatesVacancy): Id {
  const { person, store } = call;
  const { locationId, from, ...body } = writable(hiringKind, sent, hiring, person, store);
  if (hiring) checkStart(store, hiring, from, body.steps);
  const canPlace = !locationId || person.can("candidates.location.other.write") || locationId === officeOf(store, person.id);
  return writeHiring(handOf(call), canPlace ? { ...body, locationId } : body, hiring);
}

function removeHiring(hand: Hand, hiring: CandidatesVacancy): void {
  notePart(hand, hiring, false);
  touchCandidate(hand, hiring);
  if (hiring.locationId) hand.store.update(candidate, hiring.candidateId, { formerLocationId: hiring.locationId });
  hand.store.remove(candidatesVacancy, hiring.id);
}

function tellOf(call: Call, candidateId: Id): void {
  notifyOfClosing(call, candidateId);
  broadcastCandidate(call, candidateId);
}

function create(call: Call) {
  const { candidateId } = call.body;
  if (typeof candidateId !== "string" || !call.store.get(candidate, candidateId)) throw invalid({ candidateId: "unknown" });
  permitted(call, candidateKind, { id: candidateId, permission: (person, { id }, store) => canHire(person, id, store) });
  const id = writeFor(call, call.body);
  tellOf(call, candidateId);
  return answerWritten(call, hiringKind, id);
}

/** Returns the hiring in the path, or throws without permission. */
const named = (call: Call) =>
  permitted(call, hiringKind, { permission: (person, { candidateId }, store) => canHire(person, candidateId, store) });

function change(call: Call) {
  const hiring = named(call);
  if (Object.keys(writableValues(call, hiringKind, call.body, hiring)).length > 0) {
    writeFor(call, call.body, hiring);
    tellOf(call, hiring.candidateId);
  }
  return answerWritten(call, hiringKind, hiring.id);
}

function remove(call: Call) {
  const hiring = named(call);
  const answer = answerOne(call, hiringKind, hiring.id);
  call.store.transaction(() => removeHiring(handOf(call), hiring));
  broadcastCandidate(call, hiring.candidateId);
  return answer;
}

function answerHistory(call: Call) {
  const { store, query } = call;
  const { id } = existing(call, hiringKind, call.params.id!);
  const direction = query.text("orderDir") === "ASC" ? "ASC" : "DESC";
  const order = `ORDER BY createdAt ${direction}, _row ${direction}`;
  const entries = store.find(candidatesVacancyHistory, `candidateVacancyId = ? ${order}`, id);
  const reply = new ResponseBuilder(call);
  reply.add(historyKind, entries);
  return reply.envelope(entries.map((entry) => entry.id));
}

/** Updates the hirings of a candidate: a complete list, where missing ones are deleted, or partial changes. */
export function writeHirings(call: Call, candidateId: Id, sent: unknown): void {
  const { store } = call;
  const present = store.find(candidatesVacancy, "candidateId = ?", candidateId);
  const entries = listAfter(sent, () => present.map(({ id }) => ({ id })));
  if (!Array.isArray(entries)) throw invalid({ linkedVacancies: "list" });
  const rows = entries.map((entry) => toProperties(words, rowOf(entry)));
  for (const hiring of present) if (!rows.some(({ id }) => id === hiring.id)) removeHiring(handOf(call), hiring);
  // Closes hirings first, so that another one for the same vacancy can start.
  for (const row of rows.toSorted((a, b) => Number(b.status === "archived") - Number(a.status === "archived"))) {
    const hiring = present.find(({ id }) => id === row.id);
    if (!hiring && typeof row.id === "string" && store.get(candidatesVacancy, row.id)) throw invalid({ linkedVacancies: "foreign" });
    writeFor(call, { ...row, candidateId }, hiring);
  }
}

/** Archives all hirings of an archived candidate. */
export function archiveHirings(call: Call, candidateId: Id): void {
  for (const hiring of call.store.find(candidatesVacancy, "candidateId = ? AND status = 'active'", candidateId))
    writeHiring(handOf(call), { status: "archived" }, hiring);
}

/** Counts candidates of a platform, each once. */
const candidatesCount = {
  of: "hirings",
  distinct: "candidateId",
  where(context: Context) {
    const { sql, values } = visibleHirings(context, "counted") ?? { sql: "true", values: [] };
    return { sql: `${isCounted("counted")} AND ${sql}`, values };
  },
};

export const hirings: Feature = {
  kinds: [
    hiringKind,
    {
      record: candidatesStep,
      read: hiringKind.read,
      brings: ["step"],
      indexes: [
        ["boardId", "stepId", "ordering"],
        ["stepId", "status", "candidateVacancyId"],
      ],
    },
    historyKind,
  ],
  extensions: [{ adds: extend(platform, { hirings: many("candidatesVacancy", "platformId") }), counts: { candidatesCount } }],
  routes: [
    signedIn("GET", "/candidates/steps", answerBoard),
    signedIn("GET", `${path}/histories/:id`, answerHistory),
    signedIn("GET", `${path}/:id`, (call) => answerOne(call, hiringKind, call.params.id!)),
    signedIn("POST", path, withAliases(words, once(create))),
    signedIn("PATCH", `${path}/:id`, withAliases(words, change)),
    signedIn("DELETE", `${path}/:id`, remove),
  ],
};
