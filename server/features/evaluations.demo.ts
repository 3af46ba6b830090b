// Evaluations of the demo company and their progress.
import type { Id } from "#common/api.ts";
import { evaluationAssigned } from "#common/notifications/surveys.ts";
import { candidate } from "#common/records/candidate.ts";
import { surveyEvaluation, surveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import type { Scale } from "#common/scales.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { fillForms } from "./forms.demo.ts";
import { hoursAgo, insertPastNotifications } from "./notifications.demo.ts";
import { nameOfUser } from "./people/names.ts";
import { startRun, type Evaluatee } from "./surveys/startRun.ts";
import { updateRunStatus } from "./surveys/progress.ts";
import { answerLink, fillSurveys, rateResult } from "./surveys.demo.ts";
import { fillUsers } from "./users.demo.ts";

/**
 * The form is a key into the result of fillForms, and the optional note is saved with the
 * respondent.
 */
type Respondent = [role: string, form: string, note?: string];
/**
 * An evaluation template. Its respondents are ordered: a run assigns its first user to the first
 * respondent, its second user to the second, and so on.
 */
type Plan = {
  scale: Scale;
  respondents: Respondent[];
  /**
   * Copied into the saved evaluation together with the scale and the description, through the rest
   * pattern in fillEvaluations.
   */
  isAnonymous?: boolean;
  /** Whether HR rates the answers. */
  needsRating?: boolean;
  /**
   * Saves the evaluation with the status "disable" instead of "enable". No run below uses such a
   * plan.
   */
  isBlocked?: boolean;
  description?: string;
};

const five: Scale = { type: "rating", payload: { min: 1, max: 5 } };
const stars: Scale = { type: "iconic", payload: { icon: "star", step: 1, max: 5 } };

/**
 * The keys become the names of the evaluations. With satisfies the literal keys survive, so
 * PlanName is a union of them and a misspelt plan in the runs fails the type check.
 */
const plans = {
  "Half a year": {
    scale: five,
    description: "Three views of {{evaluatee}}: from above, from beside and from within.",
    respondents: [
      ["Supervisor", "Half a year: by the supervisor", "Who plans the work with the person"],
      ["Colleague", "Half a year: by a colleague", "Somebody from the same team"],
      ["The person", "Half a year: about myself"],
    ],
  },
  "Half a year, without names": {
    scale: stars,
    isAnonymous: true,
    respondents: [
      ["First colleague", "Half a year: by a colleague"],
      ["Second colleague", "Half a year: by a colleague"],
      ["Third colleague", "Half a year: by a colleague"],
    ],
  },
  "Випробувальний термін": {
    scale: five,
    needsRating: true,
    respondents: [
      ["Ментор", "Кінець випробувального терміну"],
      ["Керівник", "Кінець випробувального терміну"],
    ],
  },
  "Technical interview": {
    scale: stars,
    respondents: [
      ["First interviewer", "After a technical interview"],
      ["Second interviewer", "After a technical interview"],
    ],
  },
  "Leadership, old form": { scale: five, isBlocked: true, respondents: [["Supervisor", "Half a year: by the supervisor"]] },
} satisfies Record<string, Plan>;
type PlanName = keyof typeof plans;

/** Started evaluations. `evaluatee` is null for a candidate. */
const runs: [plan: PlanName, evaluatee: string | null, respondents: string[], answerCount: number, daysAgo: number, isRated?: boolean][] = [
  ["Half a year", "yevhen.koval", ["serhii.rudenko", "taras.shevchuk", "yevhen.koval"], 3, 40],
  ["Half a year", "employee", ["hanna.kravchuk", "maksym.bilous", "employee"], 1, 6],
  ["Half a year", "emma.lindqvist", ["serhii.rudenko", "bohdan.savchuk", "emma.lindqvist"], 0, 1],
  ["Half a year, without names", "dmytro.vasylenko", ["viktoriia.stetsenko", "oliver.grant", "zlata.ostapenko"], 3, 25],
  ["Half a year, without names", "hanna.kravchuk", ["maksym.bilous", "daryna.lysenko", "yana.klymenko"], 2, 4],
  ["Випробувальний термін", "polina.sydorenko", ["chloe.martin", "hanna.kravchuk"], 2, 5],
  ["Випробувальний термін", "solomiia.gudz", ["andrii.tkachenko", "serhii.rudenko"], 2, 33, true],
  ["Technical interview", null, ["emma.lindqvist", "andrii.tkachenko"], 2, 9],
  ["Technical interview", null, ["taras.shevchuk", "nazar.petrenko"], 0, 2],
];

/**
 * Saves the evaluation templates first and then replays the runs: each one is started in the past,
 * answered by its first respondents, rated if asked for, and finally dated.
 */
export function fillEvaluations(demo: Demo): void {
  const { store, clientUrl } = demo;
  // also creates the candidates, some of whom are evaluated
  demo.resultOf(fillSurveys);
  const [forms, people] = [demo.resultOf(fillForms), demo.resultOf(fillUsers)];
  // Starts the runs, rates the answers and is responsible for plans that need a rating. Without a
  // user "hr" the admin takes over; one of the two must exist.
  const hr = (people.get("hr") ?? people.get("admin")!).id;
  // Widening the values to Plan lets the optional fields be destructured although some plans lack
  // them. Fields that are not named here pass unchanged into the record through the rest object.
  const entries = Object.entries<Plan>(plans).map(([name, { respondents, needsRating, isBlocked, ...plan }], index) => {
    const change = readChange(store, surveyEvaluation, {
      name,
      ...plan,
      status: isBlocked ? "disable" : "enable",
      responsibleId: needsRating ? hr : null,
      respondents: respondents.map(([role, form, note]) => ({ name: role, note, required: true, surveyId: forms[form] })),
    });
    const id = writeChange(store, surveyEvaluation, change);
    // The plans are dated 60, 80, 100, 120 and 140 days back, so each of them is older than the
    // earliest run, which started 40 days ago.
    const createdAt = demo.ago(60 + index * 20);
    store.update(surveyEvaluation, id, { createdAt, updatedAt: createdAt });
    return [name, id];
  });
  // Object.fromEntries loses the literal keys, so the annotation restores them. It holds because
  // the entries come from the same plans object.
  const evaluations: Record<PlanName, Id> = Object.fromEntries(entries);
  // Runs without an evaluatee pick a candidate by their own position in the list: the runs with
  // index 7 and 8 take the eighth and ninth active candidate, and are skipped if there are fewer.
  const applicants = store.find(candidate, "status = 'active' ORDER BY _row LIMIT 20");

  for (const [runIndex, [plan, evaluateeHandle, handles, answerCount, days, isRated]] of runs.entries()) {
    // Unknown handles are dropped here, so a list shorter than the handles shows that somebody is
    // missing.
    const users = handles.flatMap((handle) => people.get(handle)?.id ?? []);
    const subject = evaluateeHandle ? people.get(evaluateeHandle)?.id : applicants[runIndex]?.id;
    // The smaller demo company lacks some of these people.
    if (!subject || users.length < handles.length) continue;
    const evaluatee: Evaluatee = { id: subject, type: evaluateeHandle ? "evaluatee" : "evaluatee_candidate" };
    // The position of a user selects the respondent and thereby the form. A run therefore must not
    // list more users than its plan has respondents, or the lookup throws.
    const assignments = users.map((userId, index) => ({ userId, surveyId: forms[plans[plan].respondents[index]![1]]! }));
    const at = new Date(demo.ago(days));
    const { id, respondents } = startRun(
      { store, at, by: hr, clientUrl },
      store.get(surveyEvaluation, evaluations[plan])!,
      evaluatee,
      assignments,
    );
    /** The first answer comes after a fifth of the days since the start, the second after two fifths, and so on. */
    const daysSinceAnswer = (index: number) => days * (1 - (index + 1) * 0.2);
    // The first answerCount respondents answer, in order. For a run of 40 days their answers are
    // 32, 24 and 16 days old.
    for (const [index, { link }] of respondents.slice(0, answerCount).entries()) {
      // No run has more than three answers, so multiplying by three gives each answer a variant of
      // its own: run 1 starts at 3, run 2 at 6.
      const [answerVariant, ratingVariant] = [runIndex * 3 + index, index + 3];
      const result = answerLink(demo, link, answerVariant, daysSinceAnswer(index));
      if (isRated) rateResult(store, result, hr, ratingVariant);
    }
    // Has to follow the loop, since the status depends on the answers that were just given.
    updateRunStatus(store, id);
    // HR has notifications of the evaluations to rate, but none that are older than two weeks.
    if ("needsRating" in plans[plan] && days < 14)
      insertPastNotifications(
        demo,
        evaluationAssigned,
        ["hr"],
        [hoursAgo(days * 24, { surveyName: plan, userName: nameOfUser(store, subject), resultId: id })],
      );
    // Dates the result to its last answer: 16 days ago for three answers in 40 days. Without
    // answers the index is -1, the factor is 1, and the date is that of the start. It comes last
    // so that the earlier writes cannot replace it.
    store.update(surveyEvaluationResult, id, { updatedAt: demo.ago(daysSinceAnswer(answerCount - 1)) });
  }
}
