/*
 * Assembles the candidates feature: a record resource, its extra routes, extensions and settings.
 * A list request passes the read check, runs through `findCandidates` with the resource's `kind`,
 * and is answered through a response builder. The lookup by email passes the same check and then
 * tests visibility for one match after another. The exported object spreads the resource and
 * extends its routes, so the list route stays registered next to the others.
 */
import type { ApiEnvelope, Id } from "#common/api.ts";
import { commentCandidate, fileCandidates, userCandidate } from "#common/records/added/candidates.ts";
import {
  candidate,
  candidatesContact,
  candidatesEducation,
  candidatesExperience,
  candidatesPortfolio,
  candidatesSkill,
  usersCandidates,
} from "#common/records/candidate.ts";
import { userRoute, type Call } from "../engine/call.ts";
import { findByEmail } from "../engine/data/findByEmail.ts";
import type { ListResult, ListRequest } from "../engine/data/list.ts";
import { loadVisible } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import type { Feature } from "../engine/feature.ts";
import { listResponse, recordResponse, listFor } from "../engine/records.ts";
import { forbidden } from "../engine/httpError.ts";
import { resource } from "../engine/resource.ts";
import { candidateForm } from "./candidates/form.ts";
import { historyResponse, historyKind } from "./candidates/history.ts";
import { broadcastCandidate, broadcastFormerCandidates, candidateKind, formerCandidateOf } from "./candidates/kind.ts";
import { candidateFilters, candidateSorts, filterByHirings } from "./candidates/list.ts";
import { parseCv, remainingScans } from "./candidates/parse.ts";
import { canSeeCandidate, canReadCandidate, canWriteCandidate } from "./candidates/permissions.ts";
import { commentsOn } from "./comments/public.ts";
import { searchedText } from "./people/public.ts";
import { candidateSettings } from "./candidates/settings.ts";
import { candidateWidgets } from "./candidates/widgets.ts";

/**
 * Serves both as the resource's path and as the path of the list route, so the two stay equal.
 */
const path = "/candidates/common";

/**
 * Throws instead of returning a flag, so it has to run before the lookup it guards. It tests a
 * general permission and says nothing about a single candidate.
 */
function checkReader({ person }: Call) {
  if (!person.can("candidates.information.main.read")) throw forbidden();
}

function candidateListResponse(call: Call): ApiEnvelope<Id[]> {
  checkReader(call);
  // Lists omit automations of vacancy steps, which would be most of the response.
  const response = new ResponseBuilder(call, { without: ["automation"] });
  return listResponse(call, candidateResource.kind, findCandidates(call), response);
}

/**
 * Overrides are spread last, so a `search` passed by a caller replaces the text taken from the
 * request. The read check is left to the caller, as in `candidateListResponse`.
 */
export const findCandidates = (call: Call, overrides: Partial<ListRequest> = {}): ListResult =>
  listFor(call, candidateResource.kind, { search: searchedText(call), ...overrides });

/** Returns the first visible candidate with the email address of the request. */
function emailMatchResponse(call: Call) {
  checkReader(call);
  // The `!` relies on the route pattern, which contains `:email`.
  const matches = findByEmail(call.store, candidate, call.params.email!);
  // Several candidates can share an address. They are tested one at a time, and the search stops
  // at the first visible one.
  const found = matches.find(({ id }) => loadVisible(call, candidateKind, [id]).length > 0);
  // A hidden match and no match give the same empty answer, so the caller cannot tell them apart.
  return found ? recordResponse(call, candidateKind, found.id) : { data: {}, result: null };
}

/**
 * `candidateListResponse` refers back to this constant. That works because the handler reads it
 * only when a request arrives, after the module has loaded.
 */
const candidateResource = resource({
  ...candidateKind,
  ...candidateForm,
  path,
  permissions: { read: canReadCandidate, write: canWriteCandidate },
  orderBy: ["email", "created_at", "updated_at", "status"],
  sorts: candidateSorts,
  filters: candidateFilters,
  restrict: filterByHirings,
  event: broadcastCandidate,
  rows: [
    { record: candidatesContact },
    { record: candidatesPortfolio },
    { record: candidatesEducation },
    { record: candidatesExperience },
    { record: candidatesSkill },
    { record: usersCandidates, included: ["user"] },
    historyKind,
  ],
  routes: [userRoute("GET", path, candidateListResponse)],
});

/** Comments on candidates. Employees cannot read those that were written about them as candidates. */
const candidateComments = commentsOn("candidates", commentCandidate, ({ person, store }, id) => ({
  read: person.can("candidates.comments.read") && canSeeCandidate(person, id, store),
  write: person.can("candidates.comments.write"),
  removeOthers: person.can("candidates.comments.other.delete"),
  isAboutSelf: formerCandidateOf(store, person.id) === id,
}));

/**
 * `routes` has to follow the spread and repeat the resource's own routes, because the later key
 * replaces the earlier one.
 */
export const candidates = {
  ...candidateResource,
  routes: [
    ...candidateResource.routes,
    userRoute("GET", "/candidates/email/:email", emailMatchResponse),
    userRoute("GET", "/candidates/histories/:id", historyResponse),
    ...candidateWidgets(candidateResource.kind),
    userRoute("POST", "/candidates/parse", parseCv),
    userRoute("GET", "/tenants/request", (call) => ({ data: remainingScans(call) })),
  ],
  extensions: [{ extension: userCandidate, beforeCommit: broadcastFormerCandidates }, { extension: fileCandidates }, candidateComments],
  settings: candidateSettings,
} satisfies Feature;
