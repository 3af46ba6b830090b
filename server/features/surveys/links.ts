import { survey, type Survey } from "#common/records/survey.ts";
import { token, type Token } from "#common/records/token.ts";
import { signedIn, type Call } from "../../engine/call.ts";
import { once } from "../../engine/once.ts";
import { answerWritten } from "../../engine/records.ts";
import { broken, forbidden, invalid, notFound } from "../../engine/refusal.ts";
import { generateToken } from "../../engine/sessions.ts";
import { knowsCandidate } from "../candidates/public.ts";
import {
  giveLinks,
  holdersOf,
  linkOf,
  makeLink,
  nameOfEvaluatee,
  type Opening,
  readRespondents,
  type Respondent,
  tokenKind,
} from "../tokens/public.ts";
import { whyNotAsked } from "./asking.ts";
import { announceLinks, tellAssigned } from "./news.ts";

/** Permissions to assign forms, by the kind of the recipient. */
export const assignPermissions = { users: "surveys.users.other.assign", candidates: "surveys.candidates.assign" } as const;

const ofEvaluation = {
  en: "This link belongs to an evaluation and ends with it",
  ua: "Це посилання належить до оцінювання і зникне разом із ним",
  ru: "Эта ссылка относится к оцениванию и исчезнет вместе с ней",
};

function formOf({ store, body }: Call): Survey {
  const form = typeof body.surveyId === "string" ? store.get(survey, body.surveyId) : undefined;
  if (!form) throw invalid({ surveyId: "unknown" });
  const reason = whyNotAsked(form);
  if (reason) throw broken(reason);
  return form;
}

const openingOf = ({ person, web }: Call, { id, isAnonymous }: Survey, type: Token["type"]): Opening => ({
  type,
  surveyId: id,
  isAnonymous,
  by: person.id,
  web,
});

/** Creates links to a form and notifies the employees among the recipients. */
export function assignForm(call: Call, form: Survey, respondents: readonly Respondent[]) {
  const { store } = call;
  return store.transaction(() => {
    const given = giveLinks(store, openingOf(call, form, "surveyAccess"), respondents);
    const employees = respondents.flatMap(({ id, kind }, place) => (kind === "user" ? [[id, given[place]!.link] as const] : []));
    tellAssigned(call, form.name, new Map(employees));
    announceLinks(call, form.id, respondents);
    return given;
  });
}

/** A form has one public link; later requests return the same. */
function answerReusable(call: Call, form: Survey) {
  const { store, person } = call;
  if (!person.canAny(Object.values(assignPermissions))) throw forbidden();
  const [known] = store.find(token, "surveyId = ? AND type = 'surveyAccessReusable'", form.id);
  const id = known?.id ?? makeLink(store, openingOf(call, form, "surveyAccessReusable")).id;
  if (!known) announceLinks(call, form.id);
  return answerWritten(call, tokenKind, id);
}

function createLinks(call: Call) {
  const form = formOf(call);
  if (call.body.reusableLink === true) return answerReusable(call, form);
  const respondents = readRespondents(call, call.body.respondents, assignPermissions);
  const reason = whyNotAsked(
    form,
    respondents.map(({ kind }) => kind),
  );
  if (reason) throw invalid({ respondents: [{ message: reason }] });
  return { data: assignForm(call, form, respondents) };
}

/** Returns the link of a request if the user may create such links. */
function known({ store, person, params }: Call): Token {
  const found = store.get(token, params.id!);
  if (!found?.surveyId || !knowsCandidate(person, found.candidateId, store)) throw notFound();
  const keys = found.userId
    ? [assignPermissions.users]
    : found.candidateId
      ? [assignPermissions.candidates]
      : Object.values(assignPermissions);
  if (!person.canAny(keys)) throw forbidden();
  return found;
}

/** Replaces a link. The old one stops working. */
function renewLink(call: Call) {
  const found = known(call);
  const renewed = { ...found, token: generateToken() };
  call.store.update(token, found.id, { token: renewed.token });
  // earlier notifications contain the old link
  if (found.userId && !found.isUntold) {
    const links = new Map([[found.userId, linkOf(call.web, renewed)!]]);
    tellAssigned(call, call.store.get(survey, found.surveyId!)!.name, links, nameOfEvaluatee(call.store, found.respondentId));
  }
  announceLinks(call, found.surveyId!, holdersOf(found));
  return answerWritten(call, tokenKind, found.id);
}

function removeLink(call: Call) {
  const found = known(call);
  if (found.respondentId) throw broken(ofEvaluation);
  const answer = answerWritten(call, tokenKind, found.id);
  call.store.remove(token, found.id);
  announceLinks(call, found.surveyId!, holdersOf(found));
  return answer;
}

export const linkRoutes = [
  signedIn("POST", "/surveys/common/links", once(createLinks)),
  signedIn("PATCH", "/surveys/common/links/:id", once(renewLink)),
  signedIn("DELETE", "/surveys/common/links/:id", removeLink),
];
