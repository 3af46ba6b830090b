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
import { hoursAgo, insertPastNotifications } from "./notifications.demo.ts";
import { demoAnswers } from "./surveys/demo/answers.ts";
import { demoForms, type DemoForm } from "./surveys/demo/forms.ts";
import { openLink } from "./surveys/external.ts";
import { storeAnswers } from "./surveys/submit.ts";
import { createPersonalLinks, createLink, type LinkOptions, type Respondent } from "./tokens/links.ts";
import { fillUsers } from "./users.demo.ts";

/** Answers the form of a link some days ago. The index varies the answers. Returns the id of the result. */
export function answerLink(demo: Demo, link: string, index: number, daysAgo: number): Id {
  // The token is the last part of the link's path, and opening it gives what `storeAnswers` needs.
  const { store, now } = demo;
  const opened = openLink(store, link.split("/").at(-1)!, now);
  const id = storeAnswers(demo.cause, opened, demoAnswers(opened, index));
  // The result is dated only after it is stored, and read back to see whether it was assigned at
  // all.
  const { assignedAt } = store.get(surveyResult, id)!;
  // The assignment is moved to one to four days before the answer, so that the order of events
  // stays plausible. With `daysAgo` 10 and index 6, the form was assigned 10 + 1 + 2 = 13 days
  // ago. Without an assignment, the spread adds nothing.
  store.update(surveyResult, id, {
    createdAt: demo.ago(daysAgo),
    updatedAt: demo.ago(daysAgo),
    ...(assignedAt && { assignedAt: demo.ago(daysAgo + 1 + (index % 4)) }),
  });
  return id;
}

/** Completes the review of a result by rating the answers that need a rating. */
export function rateResult(store: Store, id: Id, reviewerId: Id, seed: number): void {
  const [scale] = store.find(surveyScale, "surveyResultId = ?", id);
  const ratings = positions(scale);
  // Successive answers get successive positions of the scale, starting at the seed and wrapping
  // around. With seed 3 and five positions, three answers get the positions 3, 4 and 0.
  for (const [index, answer] of store.find(surveysAnswer, "surveyResultId = ? AND verify", id).entries())
    store.update(surveysAnswer, answer.id, { rating: ratings[(seed + index) % ratings.length]!.value });
  // The review gets the date of the result's creation. After `answerLink` that is a day in the
  // past, so it must be read from the store and not be taken as the current time.
  store.update(surveyResult, id, { reviewStatus: "completed", reviewerId, updatedAt: store.get(surveyResult, id)!.createdAt });
}

/**
 * `staff` and `applicants` are the whole lists, the same for each form. `sendForm` cuts its own
 * respondents out of them.
 */
type FormContext = { demo: Demo; form: Survey; reviewer: Id; staff: Respondent[]; applicants: Respondent[] };

/** Sends a form to people, some of whom have answered. */
function* sendForm(
  { demo, form, reviewer, staff, applicants }: FormContext,
  {
    answered: [answeredByEmployees, answeredByCandidates = 0] = [0],
    open: [openOfEmployees, openOfCandidates = 0] = [0],
    byPublicLink = 0,
  }: Pick<DemoForm, "answered" | "open" | "byPublicLink">,
  formIndex: number,
): Generator<void, void> {
  const { store, clientUrl } = demo;
  const linkOptions: LinkOptions = { type: "surveyAccess", surveyId: form.id, isAnonymous: form.isAnonymous, by: reviewer, clientUrl };
  // A slice that reaches past the end of the list is shorter or empty, so a small demo company
  // gets fewer results and no error.
  const slice = (people: Respondent[], from: number, count: number) => people.slice(from, from + count);
  // each form starts with other people
  const [firstEmployee, firstCandidate] = [formIndex * 5, formIndex * 9];
  // Employees come before candidates, and the index below runs on across both groups.
  const respondents = [...slice(staff, firstEmployee, answeredByEmployees), ...slice(applicants, firstCandidate, answeredByCandidates)];
  for (const [index, { link }] of createPersonalLinks(store, linkOptions, respondents).entries()) {
    // The dates are spread over about 71 days without chance, so each run gives the same picture.
    // For form 2 and index 3 it is 1 + 17 days and 53 % 24 = 5 hours, about 18.2 days ago.
    const id = answerLink(demo, link, index, 1 + ((index * 5 + formIndex) % 70) + ((index * 13 + formIndex * 7) % 24) / 24);
    // completes the review of some results, and archives some
    const isInReview = store.get(surveyResult, id)!.reviewStatus === "inReview";
    // Of the results in review, those with index 1, 2, 4 or 5 are rated, while 0, 6 and 9 stay
    // open. `addNotifications` later looks for such open ones.
    if (isInReview && index % 3 > 0) rateResult(store, id, reviewer, index);
    else if (index % 5 === 3) store.update(surveyResult, id, { reviewStatus: "completed" });
    // Archiving does not depend on the review. It concerns the indexes 6, 17, 28 and so on.
    if (index % 11 === 6) store.update(surveyResult, id, { status: "archived" });
    // Hands control back after each respondent, so that whoever runs the generator can do other
    // work in between.
    yield;
  }
  // These slices begin where the answered ones end, so nobody has both an answered and an open
  // link to the same form.
  const unanswered = [
    ...slice(staff, firstEmployee + answeredByEmployees, openOfEmployees),
    ...slice(applicants, firstCandidate + answeredByCandidates, openOfCandidates),
  ];
  for (const [index, { id }] of createPersonalLinks(store, linkOptions, unanswered).entries())
    store.update(token, id, { createdAt: demo.ago(0.2 + (index % 6)) });
  // A form without public answers gets no public link either.
  if (byPublicLink === 0) return;
  const { link } = createLink(store, { ...linkOptions, type: "surveyAccessReusable" });
  // One link takes all these answers, unlike the personal ones. Three answers are dated 2, 3 and 4
  // days ago.
  for (let index = 0; index < byPublicLink; index += 1) answerLink(demo, link, index + 2, 2 + index);
}

/** Assigns forms to demo accounts. Adds notifications about assigned forms, and about answers to rate. */
function addNotifications(demo: Demo, forms: Record<string, Id>): void {
  const { store, clientUrl } = demo;
  const people = demo.resultOf(fillUsers);
  // The admin account is required, while other handles may be missing, as `assignForm` shows.
  const by = people.get("admin")!.id;
  function assignForm(handle: string, surveyName: string) {
    const person = people.get(handle);
    const linkOptions = { type: "surveyAccess", surveyId: forms[surveyName]!, isAnonymous: false, by, clientUrl } as const;
    const [assigned] = person ? createPersonalLinks(store, linkOptions, [{ id: person.id, kind: "user", name: "", group: "users" }]) : [];
    // Without such an account no link is created, and the notification leads to the start of the
    // app instead.
    return { surveyName, link: assigned?.link ?? clientUrl };
  }
  // These two only get the open form. No notification is added for them, so the returned data is
  // dropped.
  for (const handle of ["admin", "hr"]) assignForm(handle, "Language courses");
  const assignedForms = ["Training: speaking in public", "Language courses"].map((surveyName) => assignForm("employee", surveyName));
  insertPastNotifications(
    demo,
    surveyAssigned,
    ["employee"],
    assignedForms.map((data, index) => hoursAgo(3 + index * 40, data)),
  );
  // Finds the two latest results of employees that `sendForm` left in review. If there are fewer,
  // fewer notifications are added.
  const toRate = store.find(surveyResult, "reviewStatus = 'inReview' AND userId IS NOT NULL ORDER BY createdAt DESC LIMIT 2");
  const notificationData = toRate.map(({ id, surveyId }) => ({ surveyName: store.get(survey, surveyId!)!.name, resultId: id }));
  insertPastNotifications(
    demo,
    surveyAnswered,
    ["hr"],
    notificationData.map((data, index) => hoursAgo(7 + index * 30, data)),
  );
}

/**
 * Selects the respondents once, sends the forms one after another, and adds the notifications at
 * the end.
 */
export function* fillSurveys(demo: Demo): Generator<void, void> {
  const { store } = demo;
  // The value is not needed, but the applicants selected below must be in the store by then.
  demo.resultOf(fillCandidates);
  const forms = demo.resultOf(fillForms);
  const people = demo.resultOf(fillUsers);
  const reviewer = (people.get("hr") ?? people.get("admin")!).id;
  // `kind` serves as the name of the table and, with an "s", as the group. The fixed order by
  // `_row` matters because `sendForm` picks people by their place in the list.
  const respondents = (kind: Respondent["kind"], condition: string): Respondent[] =>
    store
      .all<{ id: Id }>(`SELECT id FROM ${kind} WHERE ${condition} ORDER BY _row`)
      .map(({ id }) => ({ id, kind, name: "", group: `${kind}s` }));
  const [staff, applicants] = [respondents("user", "status = 'active'"), respondents("candidate", "status = 'active'")];
  for (const [formIndex, entry] of demoForms.entries()) {
    // The row is read before the form is sent. Its `updatedAt` is written back if the form is
    // blocked afterwards, so blocking leaves no fresh date.
    const form = store.get(survey, forms[entry.name]!)!;
    yield* sendForm({ demo, form, reviewer, staff, applicants }, entry, formIndex);
    // only now, because a blocked form cannot be answered
    if (entry.isBlocked) store.update(survey, form.id, { status: "disable", updatedAt: form.updatedAt });
  }
  const [enps] = store.find(survey, "type = 'enps'");
  if (enps) {
    store.update(survey, enps.id, { createdAt: demo.ago(320), updatedAt: demo.ago(90) });
    // Selects the respondents and varies their answers, like the index of the other forms.
    const formIndex = 3;
    // With index 3 the employees start at place 15: those at 15 to 48 have answered, and those at
    // 49 to 60 have an open link.
    yield* sendForm({ demo, form: enps, reviewer, staff, applicants }, { answered: [34], open: [12] }, formIndex);
  }
  // Has to come last, since it searches the results of all forms for those still in review.
  addNotifications(demo, forms);
}
