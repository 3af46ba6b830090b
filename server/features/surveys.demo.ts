// Forms of the demo company, and their results.
import type { Id } from "#common/api.ts";
import { surveyAnswered, surveyAssigned } from "#common/notifications/surveys.ts";
import { positions } from "#common/scales.ts";
import { survey, surveyScale, type Survey } from "#common/records/survey.ts";
import { surveyResult, surveysAnswer } from "#common/records/surveyResult.ts";
import { token } from "#common/records/token.ts";
import type { Demo } from "../demo/demo.ts";
import type { Store } from "../engine/data/store.ts";
import { fillCandidates } from "./candidates.demo.ts";
import { fillForms } from "./forms.demo.ts";
import { insertPastNotifications } from "./notifications.demo.ts";
import { answersAt } from "./surveys/demo/answers.ts";
import { demoForms, type DemoForm } from "./surveys/demo/forms.ts";
import { openLink } from "./surveys/external.ts";
import { takeAnswers } from "./surveys/submit.ts";
import { giveLinks, makeLink, type Opening, type Respondent } from "./tokens/links.ts";
import { fillUsers } from "./users.demo.ts";

/** Answers a link some days ago. */
export function answerAt(demo: Demo, link: string, place: number, days: number): Id {
  const { store, now } = demo;
  const opened = openLink(store, link.split("/").at(-1)!, now);
  const id = takeAnswers(demo.cause, opened, answersAt(opened, place));
  const { assignedAt } = store.get(surveyResult, id)!;
  store.update(surveyResult, id, {
    createdAt: demo.ago(days),
    updatedAt: demo.ago(days),
    ...(assignedAt && { assignedAt: demo.ago(days + 1 + (place % 4)) }),
  });
  return id;
}

/** Rates the answers that need it. */
export function rateResult(store: Store, id: Id, reviewerId: Id, place: number): void {
  const [scale] = store.find(surveyScale, "surveyResultId = ?", id);
  const worths = positions(scale);
  for (const [index, answer] of store.find(surveysAnswer, "surveyResultId = ? AND verify", id).entries())
    store.update(surveysAnswer, answer.id, { rating: worths[(place + index) % worths.length]!.value });
  store.update(surveyResult, id, { reviewStatus: "completed", reviewerId, updatedAt: store.get(surveyResult, id)!.createdAt });
}

type Asking = { demo: Demo; form: Survey; reviewer: Id; staff: Respondent[]; applicants: Respondent[] };

/** Sends a form to people, some of whom have answered. */
function* ask(
  { demo, form, reviewer, staff, applicants }: Asking,
  { answered = [0], open = [0], byAnybody = 0 }: Pick<DemoForm, "answered" | "open" | "byAnybody">,
  turn: number,
): Generator<void, void> {
  const { store, web } = demo;
  const opening: Opening = { type: "surveyAccess", surveyId: form.id, isAnonymous: form.isAnonymous, by: reviewer, web };
  const some = (people: Respondent[], from: number, number: number) => people.slice(from, from + number);
  const [employees, candidates] = [answered[0], answered[1] ?? 0];
  const [start, first] = [turn * 5, turn * 9];
  const respondents = [...some(staff, start, employees), ...some(applicants, first, candidates)];
  for (const [place, { link }] of giveLinks(store, opening, respondents).entries()) {
    const id = answerAt(demo, link, place, 1 + ((place * 5 + turn) % 70) + ((place * 13 + turn * 7) % 24) / 24);
    if (store.get(surveyResult, id)!.reviewStatus === "inReview" && place % 3 > 0) rateResult(store, id, reviewer, place);
    else if (place % 5 === 3) store.update(surveyResult, id, { reviewStatus: "completed" });
    if (place % 11 === 6) store.update(surveyResult, id, { status: "archived" });
    yield;
  }
  const waiting = [...some(staff, start + employees, open[0]), ...some(applicants, first + candidates, open[1] ?? 0)];
  for (const [place, { id }] of giveLinks(store, opening, waiting).entries())
    store.update(token, id, { createdAt: demo.ago(0.2 + (place % 6)) });
  if (byAnybody === 0) return;
  const { link } = makeLink(store, { ...opening, type: "surveyAccessReusable" });
  for (let place = 0; place < byAnybody; place += 1) answerAt(demo, link, place + 2, 2 + place);
}

/** Gives the demo accounts forms to fill in, and answers to rate. */
function tellOfForms(demo: Demo, forms: Record<string, Id>): void {
  const { store, web } = demo;
  const people = demo.of(fillUsers);
  const by = people.get("admin")!.id;
  function give(handle: string, surveyName: string) {
    const person = people.get(handle);
    const opening = { type: "surveyAccess", surveyId: forms[surveyName]!, isAnonymous: false, by, web } as const;
    const [given] = person ? giveLinks(store, opening, [{ id: person.id, kind: "user", name: "", group: "users" }]) : [];
    return { surveyName, link: given?.link ?? web };
  }
  for (const handle of ["admin", "hr"]) give(handle, "Language courses");
  const asked = ["Training: speaking in public", "Language courses"].map((surveyName) => give("employee", surveyName));
  insertPastNotifications(
    demo,
    surveyAssigned,
    ["employee"],
    asked.map((data, place) => [3 + place * 40, data]),
  );
  const toRate = store.find(surveyResult, "reviewStatus = 'inReview' AND userId IS NOT NULL ORDER BY createdAt DESC LIMIT 2");
  const told = toRate.map(({ id, surveyId }) => ({ surveyName: store.get(survey, surveyId!)!.name, resultId: id }));
  insertPastNotifications(
    demo,
    surveyAnswered,
    ["hr"],
    told.map((data, place) => [7 + place * 30, data]),
  );
}

export function* fillSurveys(demo: Demo): Generator<void, void> {
  const { store } = demo;
  demo.of(fillCandidates);
  const forms = demo.of(fillForms);
  const people = demo.of(fillUsers);
  const reviewer = (people.get("hr") ?? people.get("admin")!).id;
  const respondents = (kind: Respondent["kind"], condition: string): Respondent[] =>
    store
      .all<{ id: Id }>(`SELECT id FROM ${kind} WHERE ${condition} ORDER BY _row`)
      .map(({ id }) => ({ id, kind, name: "", group: `${kind}s` }));
  const [staff, applicants] = [respondents("user", "status = 'active'"), respondents("candidate", "status = 'active'")];
  for (const [turn, entry] of demoForms.entries())
    yield* ask({ demo, form: store.get(survey, forms[entry.name]!)!, reviewer, staff, applicants }, entry, turn);
  const [enps] = store.find(survey, "type = 'enps'");
  if (!enps) return tellOfForms(demo, forms);
  store.update(survey, enps.id, { createdAt: demo.ago(320), updatedAt: demo.ago(90) });
  yield* ask({ demo, form: enps, reviewer, staff, applicants }, { answered: [34], open: [12] }, 3);
  tellOfForms(demo, forms);
}
