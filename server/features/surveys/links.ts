/*
 * Creates, renews and removes links to forms. Personal links go to listed respondents through
 * assignForm, while a form has one reusable link that is found again on later requests. Renewing
 * and removing both start from requestedLink, which checks access to the link. Changes are
 * broadcast for the form, and employees are also notified about personal links.
 */
import { survey, type Survey } from "#common/records/survey.ts";
import { token, type Token } from "#common/records/token.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import { idempotent } from "../../engine/idempotent.ts";
import { changeResponse } from "../../engine/records.ts";
import { unprocessable, forbidden, invalidFields, notFound } from "../../engine/httpError.ts";
import { generateToken } from "../../engine/sessions.ts";
import { canSeeCandidate } from "../candidates/public.ts";
import {
  assignPermissions,
  canCreateLink,
  createPersonalLinks,
  recipientsOf,
  linkOf,
  createLink,
  nameOfEvaluatee,
  type LinkOptions,
  readRespondents,
  type Respondent,
  tokenKind,
} from "../tokens/public.ts";
import { findUnassignableReason } from "./assignable.ts";
import { broadcastLinks, notifyAssigned } from "./notifications.ts";

const endsWithEvaluation = {
  en: "This link belongs to an evaluation and ends with it",
  ua: "Це посилання належить до оцінювання і зникне разом із ним",
  ru: "Эта ссылка относится к оцениванию и исчезнет вместе с ней",
};

/**
 * An unknown form is an error of the surveyId field, while a form that exists but cannot be
 * assigned gives an unprocessable request with the reason.
 */
function requestedForm({ store, body }: Call): Survey {
  const form = typeof body.surveyId === "string" ? store.get(survey, body.surveyId) : undefined;
  if (!form) throw invalidFields({ surveyId: "unknown" });
  const reason = findUnassignableReason(form);
  if (reason) throw unprocessable(reason);
  return form;
}

const linkOptions = ({ person, clientUrl }: Call, { id, isAnonymous }: Survey, type: Token["type"]): LinkOptions => ({
  type,
  surveyId: id,
  isAnonymous,
  by: person.id,
  clientUrl,
});

/** Creates links to a form and notifies the employees among the recipients. */
export function assignForm(call: Call, form: Survey, respondents: readonly Respondent[]) {
  const { store } = call;
  return store.transaction(() => {
    const links = createPersonalLinks(store, linkOptions(call, form, "surveyAccess"), respondents);
    // Relies on createPersonalLinks returning links in the order of the respondents. If the first
    // and third of three respondents are employees, they are paired with links[0] and links[2],
    // and the second is skipped. Filtering before pairing would shift the indexes and send people
    // the wrong links.
    const linksByEmployee = respondents.flatMap(({ id, kind }, index) => (kind === "user" ? [[id, links[index]!.link] as const] : []));
    notifyAssigned(call, form.name, new Map(linksByEmployee));
    broadcastLinks(call, form.id, respondents);
    return links;
  });
}

/** Responds with the form's public link, and creates it if there is none. */
function reusableLinkResponse(call: Call, form: Survey) {
  const { store, person } = call;
  if (!canCreateLink(person, { surveyId: form.id }, store)) throw forbidden();
  // Looking for an existing link first keeps the public address stable: a repeated request returns
  // the same record and broadcasts nothing.
  const [existing] = store.find(token, "surveyId = ? AND type = 'surveyAccessReusable'", form.id);
  const id = existing?.id ?? createLink(store, linkOptions(call, form, "surveyAccessReusable")).id;
  if (!existing) broadcastLinks(call, form.id);
  return changeResponse(call, tokenKind, id);
}

function createLinks(call: Call) {
  const form = requestedForm(call);
  if (call.body.reusableLink === true) return reusableLinkResponse(call, form);
  const respondents = readRespondents(call, call.body.respondents, assignPermissions.survey);
  // requestedForm has already checked the form by itself. This second call also passes the kinds
  // of respondents, so a refusal here is reported on the respondents field.
  const reason = findUnassignableReason(
    form,
    respondents.map(({ kind }) => kind),
  );
  if (reason) throw invalidFields({ respondents: [{ message: reason }] });
  return { data: assignForm(call, form, respondents) };
}

/** Returns the requested link if the user could create it. */
function requestedLink({ store, person, params }: Call): Token {
  const found = store.get(token, params.id!);
  // A link to something other than a form, or to a candidate whom the user cannot see, looks the
  // same as a missing one. Only users who pass this test can learn that the link exists but is
  // forbidden to them.
  if (!found?.surveyId || !canSeeCandidate(person, found.candidateId, store)) throw notFound();
  if (!canCreateLink(person, found, store)) throw forbidden();
  return found;
}

/** Replaces a link. The old one stops working. */
function renewLink(call: Call) {
  const found = requestedLink(call);
  // Only the token changes. The record keeps its id, recipient and respondent, so a link from an
  // evaluation stays attached to it. The copy holds the new token for linkOf below.
  const renewed = { ...found, token: generateToken() };
  call.store.update(token, found.id, { token: renewed.token });
  // the notification about the assignment contains the old link, so the employee gets another, unless the link is hidden from them
  if (found.userId && !found.isUntold) {
    const links = new Map([[found.userId, linkOf(call.clientUrl, renewed)!]]);
    notifyAssigned(call, call.store.get(survey, found.surveyId!)!.name, links, nameOfEvaluatee(call.store, found.respondentId));
  }
  broadcastLinks(call, found.surveyId!, recipientsOf(found));
  return changeResponse(call, tokenKind, found.id);
}

function removeLink(call: Call) {
  const found = requestedLink(call);
  if (found.respondentId) throw unprocessable(endsWithEvaluation);
  // Built before the removal, while the record can still be read for the response.
  const response = changeResponse(call, tokenKind, found.id);
  call.store.remove(token, found.id);
  broadcastLinks(call, found.surveyId!, recipientsOf(found));
  return response;
}

/**
 * Renewing is wrapped in idempotent because a second run would generate another token and break
 * the link that was just sent.
 */
export const linkRoutes = [
  userRoute("POST", "/surveys/common/links", idempotent(createLinks)),
  userRoute("PATCH", "/surveys/common/links/:id", idempotent(renewLink)),
  userRoute("DELETE", "/surveys/common/links/:id", removeLink),
];
