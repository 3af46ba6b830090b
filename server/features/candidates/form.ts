/*
 * Hooks that run while a form creates, changes or removes a candidate. readBody prepares the lists
 * of the request, check validates the change and remembers the candidate's old state, and
 * inTransaction compares that state with the new one for the history before it writes hirings.
 * beforeCommit then sends the notifications.
 */
import type { Id } from "#common/api.ts";
import { candidateBirthDays } from "#common/birthDays.ts";
import { usersCandidates, type candidate } from "#common/records/candidate.ts";
import { dayOf } from "../../engine/calendar.ts";
import type { Store } from "../../engine/data/store.ts";
import { forbidden, invalidFields, attributeErrorsTo } from "../../engine/httpError.ts";
import type { ResourceOptions } from "../../engine/resource.ts";
import { withoutOmitted } from "../../engine/rows.ts";
import { candidatesFieldValues } from "../fields/public.ts";
import { findPersonErrors, readLanguages } from "../people/public.ts";
import { addHistory, changesBetween, stateOf, type State } from "./history.ts";
import { archiveHirings, writeHirings } from "./hirings.ts";
import { broadcastCandidate } from "./kind.ts";
import { notifyClosedHirings } from "./hirings/notifyClosedHirings.ts";

/** Converts recruiter ids to rows, and keeps existing ones. */
function readRecruiters(store: Store, sent: unknown, candidateId?: Id): unknown {
  // Anything but a list passes unchanged, to be judged by later steps.
  if (!Array.isArray(sent)) return sent;
  const existing = candidateId ? store.find(usersCandidates, "candidateId = ?", candidateId) : [];
  // Duplicates count once. If user A already has row 7, [A, A, B] becomes row 7 for A and a row
  // without an id for B.
  return [...new Set(sent)].map((userId) => ({ id: existing.find((row) => row.userId === userId)?.id, userId }));
}

/** State of each candidate before the change that is being stored, for its history. */
const statesBefore = new WeakMap<object, State>();

/** Hooks for changes of candidates by forms. */
export const candidateForm = {
  fieldAliases: { gender: "genderId", tagIds: "tags", recruiterIds: "usersCandidates", vacancies: "linkedVacancies" },
  // Lists that the request omits stay out of the body instead of appearing as undefined.
  readBody: ({ usersCandidates: recruiters, educations, ...body }, { store }, record) => ({
    ...body,
    ...(educations !== undefined && { educations: withoutOmitted(educations, "startYear", "endYear") }),
    ...(recruiters !== undefined && { usersCandidates: readRecruiters(store, recruiters, record?.id) }),
  }),
  check({ store, now }, change, record) {
    if (change.values.languages !== undefined) change.values.languages = readLanguages(change.values.languages);
    const fieldErrors = findPersonErrors(change, candidateBirthDays(dayOf(store, now)), record);
    if (Object.keys(fieldErrors).length > 0) throw invalidFields(fieldErrors);
    // The change object is the key, so inTransaction must receive this same object to find the
    // state.
    if (record) statesBefore.set(change, stateOf(store, record.id));
  },
  checkRemoval({ person }) {
    if (!person.can("candidates.archive.delete")) throw forbidden();
  },
  inTransaction(call, { id, before, change, body }) {
    if (!change || !body) return;
    const { store, person } = call;
    if (body.fieldsValues !== undefined) candidatesFieldValues.write(store, id, body.fieldsValues);
    // The new state is read after the field values are written but before the hirings are, so only
    // changes up to this point enter this comparison.
    if (before) addHistory(store, id, person.id, changesBetween(statesBefore.get(change)!, stateOf(store, id)));
    if (body.linkedVacancies !== undefined) attributeErrorsTo("linkedVacancies", () => writeHirings(call, id, body.linkedVacancies));
    // Runs after the sent hirings are written, so that those which are active by then are archived
    // too.
    if (change.values.status === "archived") archiveHirings(call, id);
  },
  beforeCommit(call, { id, before, change }) {
    if (!change) return;
    notifyClosedHirings(call, id);
    // Adds the card to open boards.
    if (!before) broadcastCandidate(call, id);
  },
} satisfies Partial<ResourceOptions<typeof candidate>>;
