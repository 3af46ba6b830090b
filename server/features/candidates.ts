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
import { signedIn, type Call } from "../engine/call.ts";
import { findByAddress } from "../engine/data/addresses.ts";
import type { Listed, ListRequest } from "../engine/data/list.ts";
import { loadVisible } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/reply.ts";
import type { Feature } from "../engine/feature.ts";
import { answerList, answerOne, listFor } from "../engine/records.ts";
import { forbidden } from "../engine/refusal.ts";
import { resource } from "../engine/resource.ts";
import { candidateForm } from "./candidates/form.ts";
import { answerHistory, historyKind } from "./candidates/history.ts";
import { broadcastCandidate, broadcastToFormerReaders, candidateKind, formerOf } from "./candidates/kind.ts";
import { candidateFilters, candidateSorts, narrowByHirings } from "./candidates/list.ts";
import { parseCv, scansLeft } from "./candidates/parse.ts";
import { knowsCandidate, canReadCandidate, canWriteCandidate } from "./candidates/permissions.ts";
import { commentsOn } from "./comments/public.ts";
import { searchedText } from "./people/public.ts";
import { candidateSettings } from "./candidates/settings.ts";
import { candidateWidgets } from "./candidates/widgets.ts";

const path = "/candidates/common";

function checkReader({ person }: Call) {
  if (!person.can("candidates.information.main.read")) throw forbidden();
}

function answerCandidates(call: Call): ApiEnvelope<Id[]> {
  checkReader(call);
  // Lists omit automations of vacancy steps, which would be most of the response.
  const reply = new ResponseBuilder(call, { without: ["automation"] });
  return answerList(call, served.kind, findCandidates(call), reply);
}

export const findCandidates = (call: Call, more: Partial<ListRequest> = {}): Listed =>
  listFor(call, served.kind, { search: searchedText(call), ...more });

/** Returns the candidates with an email address, which can be several. */
function answerByEmail(call: Call) {
  checkReader(call);
  const having = findByAddress(call.store, candidate, call.params.email!);
  const found = having.find(({ id }) => loadVisible(call, candidateKind, [id]).length > 0);
  return found ? answerOne(call, candidateKind, found.id) : { data: {}, result: null };
}

const served = resource({
  ...candidateKind,
  ...candidateForm,
  path,
  permissions: { read: canReadCandidate, write: canWriteCandidate },
  orderBy: ["email", "created_at", "updated_at", "status"],
  sorts: candidateSorts,
  filters: candidateFilters,
  narrow: narrowByHirings,
  event: broadcastCandidate,
  rows: [
    { record: candidatesContact },
    { record: candidatesPortfolio },
    { record: candidatesEducation },
    { record: candidatesExperience },
    { record: candidatesSkill, brings: ["skill", "range"] },
    { record: usersCandidates, brings: ["user"] },
    historyKind,
  ],
  routes: [signedIn("GET", path, answerCandidates)],
});

/** Comments on candidates. Employees cannot read comments on their former candidate. */
const beside = commentsOn("candidates", commentCandidate, ({ person, store }, id) => ({
  read: person.can("candidates.comments.read") && knowsCandidate(person, id, store),
  write: person.can("candidates.comments.write"),
  removeOthers: person.can("candidates.comments.other.delete"),
  isAboutSelf: formerOf(store, person.id) === id,
}));

export const candidates = {
  ...served,
  routes: [
    ...served.routes,
    signedIn("GET", "/candidates/email/:email", answerByEmail),
    signedIn("GET", "/candidates/histories/:id", answerHistory),
    ...candidateWidgets(served.kind),
    signedIn("POST", "/candidates/parse", parseCv),
    signedIn("GET", "/tenants/request", (call) => ({ data: scansLeft(call) })),
  ],
  extensions: [{ adds: userCandidate, afterwards: broadcastToFormerReaders }, { adds: fileCandidates }, beside],
  settings: candidateSettings,
} satisfies Feature;
