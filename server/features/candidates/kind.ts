import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import type { Call, Cause } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import { pick, type Kind } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";
import type { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Store } from "../../engine/data/store.ts";
import type { CompletedChange } from "../../engine/resource.ts";
import { candidatesFieldValues } from "../fields/public.ts";
import { candidateProperties, isReadonly, canReadCandidate, visibleCandidates } from "./permissions.ts";
import { collectLanguages, collectSkills } from "./skills.ts";

/** Returns the id of the candidate that an employee was before. */
export const formerCandidateOf = (store: Store, userId: string) =>
  store.remember(
    `candidate who became ${userId}`,
    () => store.first<{ candidateId: string | null }>("SELECT candidateId FROM user WHERE id = ?", userId)?.candidateId,
  );

export const candidateKind: Kind<typeof candidate> = {
  record: candidate,
  read: canReadCandidate,
  toNamed: (record) => pick(record, ["firstName", "middleName", "lastName", "avatar"]),
  visible: visibleCandidates,
  properties: candidateProperties,
  hidesUnlisted: true,
  derive: (record, { person, store }) => ({
    readonly: isReadonly(person, record, store),
    // True for the candidate that the user was before. The client hides the comments about them.
    byUser: formerCandidateOf(store, person.id) === record.id,
  }),
  // These lists are only included on request, some under another name.
  requestNames: {
    contacts: "contacts",
    portfolios: "portfolios",
    educations: "educations",
    experiences: "experiences",
    skills: "skillsRanges",
    usersCandidates: ["users", "usersCandidates"],
    linkedVacancies: "linkedVacancies.*",
  },
  included: ["languages"],
  computedRelations: { fieldsValues: candidatesFieldValues.collect, skills: collectSkills, languages: collectLanguages },
};

/** When an employee is linked to another former candidate, broadcasts a change of both candidates, because `byUser` depends on the link. */
export function broadcastFormerCandidates(call: Call, { id, before }: CompletedChange): void {
  const [previous, current] = [before?.candidateId, formerCandidateOf(call.store, id)];
  if (previous === current) return;
  for (const changed of [previous, current]) if (changed) broadcastCandidate(call, changed as Id);
}

/** Broadcasts a change of a candidate or a hiring. */
export function broadcastCandidate({ service, tenant, page }: Cause, id: string): void {
  service.events.send(tenant, "candidates.update", { data: { id } }, (person) => canReadCandidate(person, { id }, tenant.store), page);
}

/** Adds the hirings, with their vacancies, to the candidates in a response. */
export const addVacancies = (context: Context, response: ResponseBuilder): void =>
  response.add(candidateKind, load(context, candidateKind, Object.keys(response.data.candidate ?? {})), ["linkedVacancies.*"]);
