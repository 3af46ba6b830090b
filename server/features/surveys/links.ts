import { survey, type Survey } from "#common/records/survey.ts";
import { token, type Token } from "#common/records/token.ts";
import { signedIn, type Call } from "../../engine/call.ts";
import { answerWritten } from "../../engine/records.ts";
import { broken, forbidden, invalid, notFound } from "../../engine/refusal.ts";
import { drawToken } from "../../engine/sessions.ts";
import { tokenKind } from "../tokens.ts";
import { giveLinks, makeLink, type Opening, type Respondent } from "../tokens/links.ts";
import { readRespondents } from "../tokens/respondents.ts";
import { announceLinks, holdersOf, tellAssigned } from "./news.ts";

/** The rights to ask people of either kind. */
export const toAsk = { users: "surveys.users.other.assign", candidates: "surveys.candidates.assign" } as const;

const faults = {
  blocked: {
    en: "This form is blocked. It can be assigned once it is active again",
    ua: "Цю форму заблоковано. Призначити її можна, коли вона знову стане активною",
    ru: "Эта форма заблокирована. Назначить её можно, когда она снова станет активной",
  },
  evaluation: {
    en: "This form is filled in only as a part of an evaluation",
    ua: "Цю форму заповнюють лише в межах оцінювання",
    ru: "Эту форму заполняют только в рамках оценивания",
  },
  colleaguesOnly: {
    en: "Only employees are asked by this form",
    ua: "Цю форму заповнюють лише співробітники",
    ru: "Эту форму заполняют только сотрудники",
  },
  ofEvaluation: {
    en: "This link belongs to an evaluation and ends with it",
    ua: "Це посилання належить до оцінювання і зникне разом із ним",
    ru: "Эта ссылка относится к оцениванию и исчезнет вместе с ним",
  },
};

/** Why nobody is asked by this form now, if that is so. */
export const whyClosed = ({ status, type }: Survey) =>
  status === "disable" ? faults.blocked : type === "evaluation" ? faults.evaluation : undefined;

function formOf({ store, body }: Call): Survey {
  const form = typeof body.surveyId === "string" ? store.get(survey, body.surveyId) : undefined;
  if (!form) throw invalid({ surveyId: "unknown" });
  const closed = whyClosed(form);
  if (closed) throw broken(closed);
  return form;
}

const openingOf = ({ person, web }: Call, { id, isAnonymous }: Survey, type: Token["type"]): Opening => ({
  type,
  surveyId: id,
  isAnonymous,
  by: person.id,
  web,
});

/** Asks people to fill in a form, and tells the employees among them. */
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

/** There is one for all who are not asked by name; whoever wants another gets the same. */
function answerReusable(call: Call, form: Survey) {
  const { store, person } = call;
  if (!person.mayAny(Object.values(toAsk))) throw forbidden();
  const [known] = store.find(token, "surveyId = ? AND type = 'surveyAccessReusable'", form.id);
  const id = known?.id ?? makeLink(store, openingOf(call, form, "surveyAccessReusable")).id;
  if (!known) announceLinks(call, form.id);
  return answerWritten(call, tokenKind, id);
}

function createLinks(call: Call) {
  const form = formOf(call);
  if (call.body.reusableLink === true) return answerReusable(call, form);
  const respondents = readRespondents(call, call.body.respondents, toAsk);
  if (form.type === "enps" && respondents.some(({ kind }) => kind === "candidate"))
    throw invalid({ respondents: [{ message: faults.colleaguesOnly }] });
  return { data: assignForm(call, form, respondents) };
}

/** The link that an address names, if the user may give such links. */
function known({ store, person, params }: Call): Token {
  const found = store.get(token, params.id!);
  if (!found?.surveyId) throw notFound();
  const keys = found.userId ? [toAsk.users] : found.candidateId ? [toAsk.candidates] : Object.values(toAsk);
  if (!person.mayAny(keys)) throw forbidden();
  return found;
}

/** Whoever has the link before this can do nothing with it any more. */
function renewLink(call: Call) {
  const found = known(call);
  call.store.update(token, found.id, { token: drawToken() });
  announceLinks(call, found.surveyId!, holdersOf(found));
  return answerWritten(call, tokenKind, found.id);
}

function removeLink(call: Call) {
  const found = known(call);
  if (found.respondentId) throw broken(faults.ofEvaluation);
  const answer = answerWritten(call, tokenKind, found.id);
  call.store.remove(token, found.id);
  announceLinks(call, found.surveyId!, holdersOf(found));
  return answer;
}

export const linkRoutes = [
  signedIn("POST", "/surveys/common/links", createLinks),
  signedIn("PATCH", "/surveys/common/links/:id", renewLink),
  signedIn("DELETE", "/surveys/common/links/:id", removeLink),
];
