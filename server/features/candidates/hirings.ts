/*
 * Serves the routes for candidates' hirings and lets the candidate form write them. Requests to
 * create or change a hiring first pass a permission check, then writePermitted, which drops what
 * the user cannot write, checks the step and hands the rest to writeHiring. Notifications follow
 * once the hiring is written. The form calls writeHirings with a list instead, which goes through
 * the same writePermitted for each row and deletes the hirings that are missing.
 */
import { applyListChange } from "#common/listChange.ts";
import type { Id } from "#common/api.ts";
import { extend, many } from "#common/record.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiringStep, candidateHiring, type CandidatesVacancy } from "#common/records/candidateHiring.ts";
import { candidateHiringHistory } from "#common/records/candidateHistory.ts";
import { platform } from "#common/records/platform.ts";
import { textOf } from "#common/values.ts";
import { dayOf } from "../../engine/calendar.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import { pickWritable } from "../../engine/data/kind.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import type { Feature } from "../../engine/feature.ts";
import { idempotent } from "../../engine/idempotent.ts";
import { recordResponse, changeResponse, getVisible } from "../../engine/records.ts";
import type { Person } from "../../engine/person.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { rowOf } from "../../engine/rows.ts";
import { writableValues } from "../../engine/writableValues.ts";
import { withAliases, toProperties, type FieldAliases } from "../../engine/fieldAliases.ts";
import { permitted } from "../../engine/writing.ts";
import { boardResponse } from "./hirings/board.ts";
import { writeHiring } from "./hirings/change.ts";
import { recordParticipation, touchCandidate, type ChangeContext } from "./hirings/history.ts";
import { hasVacancySql } from "./hirings/counted.ts";
import { hiringKind, visibleHirings } from "./hirings/kind.ts";
import { notifyClosedHirings } from "./hirings/notifyClosedHirings.ts";
import { checkEnteredStep, checkUnmoved } from "./hirings/steps.ts";
import { officeOf } from "../users/public.ts";
import { broadcastCandidate, candidateKind } from "./kind.ts";
import { isReadonly } from "./permissions.ts";

const path = "/candidates/vacancies";
const historyKind = { record: candidateHiringHistory, read: hiringKind.read, included: ["createdBy"] };

/**
 * Takes the time from the call once, so everything written with this context has the same
 * timestamp.
 */
const changeContextOf = ({ service, tenant, page, store, now, person, clientUrl }: Call): ChangeContext => ({
  service,
  tenant,
  page,
  store,
  at: now,
  author: person.id,
  clientUrl,
});

const fieldAliases: FieldAliases = { employmentIds: "employments" };

/** Checks whether the user can change a candidate's hirings. */
const canHire = (person: Person, id: Id | undefined, store: Store) =>
  person.can("candidates.information.vacancies.write") && !isReadonly(person, { id }, store);

/** Returns the company's calendar day. Other clients send the end of a hiring with a time. */
function closingDayOf(store: Store, closedAt: unknown): unknown {
  // Only text with a "T" that parses as a date is converted. "2024-05-01" passes unchanged, as do
  // null, undefined and unreadable text, which are left to later validation.
  const hasTime = typeof closedAt === "string" && closedAt.includes("T") && !Number.isNaN(Date.parse(closedAt));
  return hasTime ? dayOf(store, new Date(closedAt)) : closedAt;
}

/** Creates or changes a hiring, with the properties that the user can write. Setting another office than the user's requires permission. */
function writePermitted(call: Call, sent: Row, hiring?: CandidatesVacancy): Id {
  const { person, store } = call;
  // These three are taken out because they need treatment of their own: `from` serves only the
  // checks below and is not stored, `closedAt` may need conversion, and `locationId` depends on
  // another permission.
  const { locationId, from, closedAt, ...writable } = pickWritable(hiringKind, sent, hiring, person, store);
  const body: Row = { ...writable, closedAt: closingDayOf(store, closedAt) };
  if (hiring) checkUnmoved(store, hiring, from, body.steps);
  // A new hiring always enters a step. For an existing one, the presence of `from` marks the
  // request as a move, so other edits skip the check of the entered step.
  const isMoved = !hiring || from !== undefined;
  if (isMoved) checkEnteredStep(store, hiring?.vacancyId ?? textOf(body.vacancyId), body.steps, hiring);
  // An empty office passes without the extra permission, so a user can clear it. An office that
  // the user may not set is left out without an error, and the other values are still stored.
  const canSetLocation = !locationId || person.can("candidates.location.other.write") || locationId === officeOf(store, person.id);
  return writeHiring(changeContextOf(call), canSetLocation ? { ...body, locationId } : body, hiring);
}

/**
 * The history and the candidate are updated while the hiring still exists, and its row goes last.
 * The candidate keeps the hiring's office as `formerLocationId`. This opens no transaction itself,
 * so callers provide one to keep the four steps together.
 */
function deleteHiring(context: ChangeContext, hiring: CandidatesVacancy): void {
  recordParticipation(context, hiring, { isAdded: false });
  touchCandidate(context, hiring);
  if (hiring.locationId) context.store.update(candidate, hiring.candidateId, { formerLocationId: hiring.locationId });
  context.store.remove(candidateHiring, hiring.id);
}

function notifyOfChange(call: Call, candidateId: Id): void {
  notifyClosedHirings(call, candidateId);
  broadcastCandidate(call, candidateId);
}

function create(call: Call) {
  const { candidateId } = call.body;
  if (typeof candidateId !== "string" || !call.store.get(candidate, candidateId)) throw invalidFields({ candidateId: "unknown" });
  // No hiring exists yet, so the permission is checked on the candidate, which the line above has
  // found to exist.
  permitted(call, candidateKind, { id: candidateId, permission: (person, { id }, store) => canHire(person, id, store) });
  const id = writePermitted(call, call.body);
  notifyOfChange(call, candidateId);
  return changeResponse(call, hiringKind, id);
}

/** Returns the hiring in the path, or throws without permission. */
const permittedHiring = (call: Call) =>
  permitted(call, hiringKind, { permission: (person, { candidateId }, store) => canHire(person, candidateId, store) });

function change(call: Call) {
  const hiring = permittedHiring(call);
  // A body without any writable property changes nothing and notifies nobody, but the request
  // still gets the hiring as its response.
  if (Object.keys(writableValues(call, hiringKind, call.body, hiring)).length > 0) {
    writePermitted(call, call.body, hiring);
    notifyOfChange(call, hiring.candidateId);
  }
  return changeResponse(call, hiringKind, hiring.id);
}

function remove(call: Call) {
  const hiring = permittedHiring(call);
  // The response is built before the deletion, while the hiring can still be read.
  const response = recordResponse(call, hiringKind, hiring.id);
  call.store.transaction(() => deleteHiring(changeContextOf(call), hiring));
  broadcastCandidate(call, hiring.candidateId);
  return response;
}

function historyResponse(call: Call) {
  const { store, query } = call;
  const { id } = getVisible(call, hiringKind, call.params.id!);
  // Whatever the query contains, only one of these two words reaches the SQL text. Without "ASC"
  // the newest entries come first.
  const direction = query.text("orderDir") === "ASC" ? "ASC" : "DESC";
  // `_row` decides between entries with the same time, which are common because one request stamps
  // all its entries alike.
  const order = `ORDER BY createdAt ${direction}, _row ${direction}`;
  const entries = store.find(candidateHiringHistory, `candidateVacancyId = ? ${order}`, id);
  const response = new ResponseBuilder(call);
  response.add(historyKind, entries);
  return response.envelope(entries.map((entry) => entry.id));
}

/** Updates the hirings of a candidate. `sent` contains only changes, or it is a complete list: then missing hirings are deleted. */
export function writeHirings(call: Call, candidateId: Id, sent: unknown): void {
  const { store } = call;
  const current = store.find(candidateHiring, "candidateId = ?", candidateId);
  // The callback supplies the current ids, on which a request that contains only changes is based.
  const entries = applyListChange(sent, () => current.map(({ id }) => ({ id })));
  if (!Array.isArray(entries)) throw invalidFields({ linkedVacancies: "list" });
  const rows = entries.map((entry) => toProperties(fieldAliases, rowOf(entry)));
  // For hirings 1 and 2 and the rows [2, new], hiring 1 is deleted here, before any row is
  // written.
  for (const hiring of current) if (!rows.some(({ id }) => id === hiring.id)) deleteHiring(changeContextOf(call), hiring);
  // Closes hirings first, so that another one for the same vacancy can start.
  for (const row of rows.toSorted((a, b) => Number(b.status === "archived") - Number(a.status === "archived"))) {
    const hiring = current.find(({ id }) => id === row.id);
    // An id that belongs to another candidate's hiring is refused. An id that exists nowhere is
    // not an error: the row then creates a hiring.
    if (!hiring && typeof row.id === "string" && store.get(candidateHiring, row.id)) throw invalidFields({ linkedVacancies: "foreign" });
    // `candidateId` comes last, so it overrides one in the sent row.
    writePermitted(call, { ...row, candidateId }, hiring);
  }
}

/** Archives all hirings of an archived candidate. */
export function archiveHirings(call: Call, candidateId: Id): void {
  // Calls writeHiring directly rather than writePermitted, so the hirings are archived even if the
  // user could not edit their properties. Hirings that are already archived are not touched.
  for (const hiring of call.store.find(candidateHiring, "candidateId = ? AND status = 'active'", candidateId))
    writeHiring(changeContextOf(call), { status: "archived" }, hiring);
}

/** Number of a platform's candidates. One with several hirings counts once. The engine's alias for the hirings is "counted". */
const candidatesCount = {
  of: "hirings",
  distinct: "candidateId",
  where(context: Context) {
    // No condition from visibleHirings means no restriction, and "true" keeps the SQL below valid
    // in that case.
    const { sql, values } = visibleHirings(context, "counted") ?? { sql: "true", values: [] };
    return { sql: `${hasVacancySql("counted")} AND ${sql}`, values };
  },
};

/**
 * The first index of the steps matches the board's query for a column, which filters by `boardId`
 * and `stepId` and sorts by `ordering`.
 */
export const hirings: Feature = {
  kinds: [
    hiringKind,
    {
      record: candidateHiringStep,
      read: hiringKind.read,
      included: ["step"],
      indexes: [
        ["boardId", "stepId", "ordering"],
        ["stepId", "status", "candidateVacancyId"],
      ],
    },
    historyKind,
  ],
  extensions: [{ extension: extend(platform, { hirings: many("candidatesVacancy", "platformId") }), counts: { candidatesCount } }],
  routes: [
    userRoute("GET", "/candidates/steps", boardResponse),
    userRoute("GET", `${path}/histories/:id`, historyResponse),
    userRoute("GET", `${path}/:id`, (call) => recordResponse(call, hiringKind, call.params.id!)),
    userRoute("POST", path, withAliases(fieldAliases, idempotent(create))),
    userRoute("PATCH", `${path}/:id`, withAliases(fieldAliases, change)),
    userRoute("DELETE", `${path}/:id`, remove),
  ],
};
