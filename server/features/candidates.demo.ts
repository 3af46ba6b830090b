// Candidates of the demo company. Their data depends only on their index, so each run creates the same candidates.
import { randomUUID } from "node:crypto";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import { user } from "#common/records/user.ts";
import { vacancy } from "#common/records/vacancy.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import type { Store } from "../engine/data/store.ts";
import type { Row } from "../engine/data/table.ts";
import { writeHiring } from "./candidates/hirings/change.ts";
import { addHistory } from "./candidates/history.ts";
import { colleagues, nameAt, womensNames } from "./colleagues.demo.ts";
import { candidatesFieldValues } from "./fields/values.ts";
import { fillFields } from "./fields.demo.ts";
import { fillGenders } from "./genders.demo.ts";
import { fillPlatforms } from "./platforms.demo.ts";
import type { Job } from "./positions.demo.ts";
import { fillSkills } from "./skills.demo.ts";
import { fillSteps } from "./steps.demo.ts";
import { fillTags } from "./tags.demo.ts";
import { fillUsers } from "./users.demo.ts";
import { fillVacancies } from "./vacancies.demo.ts";

/** Vacancy with many applicants, most of them in the first column of its board. */
const popular = { name: "Customer support specialist", applicants: 72 };
/** Vacancies of the other candidates, with the job whose skills the candidates have. */
const vacancyJobs: [name: string, job?: Job][] = [
  ["Backend engineer", "Backend engineer"],
  ["Frontend-розробник", "Frontend engineer"],
  ["QA engineer", "QA engineer"],
  ["Product designer", "Product designer"],
  ["Менеджер з продажу", "Account executive"],
  ["Data analyst", "Data analyst"],
  ["Junior frontend engineer", "Frontend engineer"],
  ["Account executive, Poland", "Account executive"],
  ["Site reliability engineer", "Backend engineer"],
  ["Юрист", "Legal counsel"],
];

/** Names of closing steps, and a rejection that is reverted. */
const outcomes = ["Rejected", "Rejected", "Declined by the candidate", "Hired", "Rejection reverted"] as const;
type Outcome = (typeof outcomes)[number];
/**
 * An outcome without a text here gets null as the note of its closing step.
 */
const reasons: Partial<Record<Outcome, string>> = {
  Rejected: "Too little experience for this place. **Ask again in a year.**",
  "Declined by the candidate": "Has taken another offer",
};
/** Id of the level "native" in `languageRanges`. */
const nativeLevel = "7";
/**
 * `generateValues` compares with the last name literally to choose the country, so both places
 * have to change together.
 */
const cities = ["Київ", "Львів", "Одеса", "Харків", "Warszawa"];
const notes = ["Writes good letters.", "Знайомий Остапа, радить узяти на розмову.", "Would like to begin in spring."];

type GeneratedCandidate = { index: number; position: string; job: Job | undefined; isArchived: boolean; recruiters: Id[] };

/** Returns the form values of a generated candidate. */
function generateValues(demo: Demo, { index, position, job, isArchived, recruiters }: GeneratedCandidate): Row {
  // Nearly all properties derive from the index, with different divisors, so that gaps fall on
  // different candidates: index 5 lacks an email address, index 7 a phone number. Only the ids of
  // the languages are random.
  const genders = demo.resultOf(fillGenders);
  const tags = demo.resultOf(fillTags).candidates;
  // The offset makes the candidates' names begin after those used for the colleagues.
  const { firstName, lastName, handle } = nameAt(colleagues.length + index);
  const city = cities[index % cities.length];
  // The number after the prefix keeps seven digits, since it ranges from 1204731 to at most
  // 9204730; index 2 gives 1387405. Birth dates lie 8000 to 16999 days back, about 22 to 46 years.
  // The level of the second language runs from 2 to 6 and so stays below the native one.
  return {
    firstName,
    lastName,
    email: index % 17 === 5 ? null : `${handle}@mail.test`,
    phone: index % 6 === 1 ? null : `+38067${1_204_731 + ((index * 91_337) % 8_000_000)}`,
    status: isArchived ? "archived" : "active",
    genderId: genders[womensNames.includes(firstName) ? "Female" : "Male"],
    birthDate: demo.day(-8000 - ((index * 97) % 9000)),
    country: city === "Warszawa" ? "PL" : "UA",
    city,
    note: index % 8 === 0 ? notes[(index / 8) % notes.length] : null,
    languages: ["uk", "en"].map((language_id, ordering) => ({
      id: randomUUID(),
      language_id,
      language_range_id: ordering === 0 ? nativeLevel : String(2 + (index % 5)),
      ordering,
    })),
    contacts: index % 3 === 0 ? [{ type: "telegram", value: `@${handle.replace(".", "_")}` }] : [],
    portfolios: job?.endsWith("engineer") ? [{ platform: "gitHub", link: `https://github.com/${handle}` }] : [],
    experiences: index % 4 === 1 ? [{ company: "Oven & Sons", position, startDate: "2021-03-01", isCurrent: true }] : [],
    skills: job ? demo.resultOf(fillSkills)(job, index % 60) : [],
    tags: index % 7 === 2 ? [tags[index % tags.length]] : [],
    usersCandidates: recruiters.slice(0, 1 + (index % 2)).map((userId) => ({ userId })),
  };
}

/** Creates a candidate who applied a number of days ago. */
function createCandidate(demo: Demo, values: Row, days: number): Id {
  // The candidate is written in the same way as a change from a form, and its dates are set
  // afterwards. With 30 days, it was created 30 days ago and updated 10 days ago.
  const id = writeChange(demo.store, candidate, readChange(demo.store, candidate, values));
  demo.store.update(candidate, id, { createdAt: demo.ago(days), updatedAt: demo.ago(days / 3) });
  return id;
}

/** Returns the steps of each vacancy in order, without closing ones. */
function readPipelines(store: Store): Map<Id, Id[]> {
  const rows = store.all<{ vacancyId: Id; stepId: Id }>(
    "SELECT vacancyId, stepId FROM vacancyStep JOIN step ON step.id = stepId WHERE type = 'process' ORDER BY vacancyStep.ordering",
  );
  const pipelines = new Map<Id, Id[]>();
  // Rows of different vacancies can alternate. Appending keeps the order within each vacancy,
  // because the query sorts by `ordering`. A vacancy without such steps has no entry in the map.
  for (const { vacancyId, stepId } of rows) pipelines.set(vacancyId, [...(pipelines.get(vacancyId) ?? []), stepId]);
  return pipelines;
}

/**
 * Describes one application for `addHiring`. `enteredSteps` needs at least one step, since the
 * first creates the hiring and the last is the one that an outcome closes.
 */
type DemoHiring = {
  /** Index of the candidate. */
  index: number;
  vacancyId: Id;
  /** Steps of the vacancy that the candidate has entered. */
  enteredSteps: Id[];
  outcome?: Outcome | undefined;
  /** Days since the application. */
  days: number;
  recruiters: Id[];
};

/** Moves a candidate through the steps of a vacancy, and optionally to an outcome. */
function addHiring(demo: Demo, candidateId: Id, { index, vacancyId, enteredSteps, outcome, days, recruiters }: DemoHiring): void {
  const { store } = demo;
  const steps = demo.resultOf(fillSteps);
  const platforms = Object.values(demo.resultOf(fillPlatforms));
  // Recruiters take turns as authors. With an empty list the author is null.
  const author = recruiters[index % recruiters.length] ?? null;
  // The application itself counts as move 0. With 40 days, three steps and an outcome there are 4
  // moves, so move 1 happened 32 days ago and the closing move 3 happened 16 days ago.
  const moves = enteredSteps.length + (outcome ? 1 : 0);
  /** Distributes the moves over the first 80 % of the time since the application. */
  const causeOf = (move: number) => ({ ...demo.cause, store, author, at: new Date(demo.ago(days - (days * 0.8 * move) / moves)) });
  const offices = store.getLinks(vacancy, vacancyId, "locations");
  const { cashSalaryMin, cashCurrency } = store.get(vacancy, vacancyId)!;
  // Without an existing hiring as third argument, this creates one on the first step. The larger
  // divisors leave gaps on purpose: one index in each round gets no office, and two get no
  // platform.
  const id = writeHiring(causeOf(0), {
    candidateId,
    vacancyId,
    steps: [{ stepId: enteredSteps[0] }],
    locationId: offices[index % (offices.length + 1)] ?? null,
    platformId: platforms[index % (platforms.length + 2)] ?? null,
    ...(cashSalaryMin && index % 2 === 0 && { candidateCashSalary: String(cashSalaryMin), candidateCashCurrency: cashCurrency }),
  });
  // Reads the hiring again for each move, so that `writeHiring` starts from what the previous move
  // stored.
  const changeHiring = (move: number, values: Row) => writeHiring(causeOf(move), values, store.get(candidateHiring, id)!);
  // Move 0 is skipped because creating the hiring has already put the candidate on the first step.
  for (const [move, stepId] of enteredSteps.entries())
    if (move > 0)
      changeHiring(move, {
        steps: [
          { stepId: enteredSteps[move - 1], status: "success" },
          { stepId, status: "pending" },
        ],
      });
  // Without an outcome the candidate stays on the last entered step.
  if (!outcome) return;

  // A reverted rejection first goes through the ordinary rejection step, because it has no closing
  // step of its own.
  const isReverted = outcome === "Rejection reverted";
  const lastStep = enteredSteps.at(-1)!;
  const closingStep = steps[isReverted ? "Rejected" : outcome];
  changeHiring(enteredSteps.length, {
    steps: [
      { stepId: lastStep, status: outcome === "Hired" ? "success" : "reject" },
      { stepId: closingStep, status: "pending", note: reasons[outcome] ?? null },
    ],
  });
  // Half a move later than the closing. In the example with 40 days and 4 moves that is 12 days
  // ago, still before the limit of 80 %.
  const afterClosing = enteredSteps.length + 0.5;
  // Reverting unsets the closing step and makes the last step pending again. Other closed hirings
  // are archived if the application is more than 60 days old.
  if (isReverted)
    changeHiring(afterClosing, {
      steps: [
        { stepId: closingStep, status: "unset" },
        { stepId: lastStep, status: "pending" },
      ],
    });
  else if (days > 60) changeHiring(afterClosing, { status: "archived" });
}

/** Adds the candidate who became the newest designer. */
function addHiredCandidate(
  demo: Demo,
  { vacancyId, enteredSteps, recruiters }: Pick<DemoHiring, "vacancyId" | "enteredSteps" | "recruiters">,
): void {
  // Does nothing if the demo has no such user.
  const newcomer = demo.resultOf(fillUsers).get("lina.berg");
  if (!newcomer) return;
  const { firstName, lastName, email } = demo.store.get(user, newcomer.id)!;
  // Stays below the 60 days after which `addHiring` archives a closed hiring.
  const days = 50;
  const values = { firstName, lastName, email: `${email.split("@")[0]}@mail.test`, usersCandidates: [{ userId: recruiters[0] }] };
  const candidateId = createCandidate(demo, values, days);
  addHiring(demo, candidateId, { index: 0, vacancyId, enteredSteps, outcome: "Hired", days, recruiters });
  // The link can only be set now, as the user existed before the candidate.
  demo.store.update(user, newcomer.id, { candidateId });
}

/**
 * Needs the vacancies, fields and users of the demo, and the steps in their pipelines. It creates
 * each candidate before the hirings, and archives hirings last, since they have to go through
 * their steps first.
 */
export function* fillCandidates(demo: Demo): Generator<void, void> {
  const { store } = demo;
  const vacancies = demo.resultOf(fillVacancies);
  const { fieldValuesFor } = demo.resultOf(fillFields);
  const staff = demo.resultOf(fillUsers);
  // A handle that the demo lacks is left out, so the list can be shorter than two or empty.
  const recruiters = ["recruiter", "uliana.chorna"].flatMap((handle) => staff.get(handle)?.id ?? []);
  const pipelines = readPipelines(store);
  /** Returns a vacancy with its steps up to an index. */
  const progressIn = (name: string, stepIndex: number) => {
    const vacancyId = vacancies[name]!;
    // The index is inclusive: 0 gives one step. An index beyond the end gives the whole pipeline.
    return { vacancyId, enteredSteps: pipelines.get(vacancyId)!.slice(0, stepIndex + 1) };
  };

  // A size of 50 gives 150 candidates, and from 100 on the number stays at 300.
  const total = Math.min(300, demo.size * 3);
  for (let index = 0; index < total; index += 1) {
    // Hands control back to the caller before each candidate.
    yield;
    // Matches indexes 0, 4, 8 and so on up to 284. From 288 on, the multiples of 4 go to the other
    // vacancies, since 288 / 4 is no longer below 72.
    const isPopular = index % 4 === 0 && index / 4 < popular.applicants;
    const isArchived = !isPopular && index % 15 === 14;
    const [vacancyName, job] = isPopular ? [popular.name, popular.name as Job] : vacancyJobs[index % vacancyJobs.length]!;
    // Applicants of the popular vacancy applied 1 to 13 days ago, the others 12 to 171 days ago.
    const days = isPopular ? 1 + (index % 13) : 12 + ((index * 37) % 160);
    const values = generateValues(demo, { index, position: vacancyName, job, isArchived, recruiters });
    const id = createCandidate(demo, values, days);
    if (index % 9 === 4) {
      // The new value is the candidate's present one, which is null for an index such as 13, so
      // the entry then reads as a removal.
      const phoneChange = { field: "phone", oldValue: "+380501112233", newValue: values.phone };
      addHistory(store, id, recruiters[0] ?? null, [phoneChange], new Date(demo.ago(days / 2)));
    }
    if (index % 5 === 1) candidatesFieldValues.write(store, id, fieldValuesFor(index));

    const hasHiring = isPopular || index % 13 !== 3;
    // Candidates such as index 3 remain without an application, so nothing below applies to them.
    if (!hasHiring) continue;
    // Few applicants of the popular vacancy have left its first step.
    if (isPopular) addHiring(demo, id, { index, ...progressIn(vacancyName, index % 40 === 36 ? 2 : 0), days, recruiters });
    else {
      // The applicants of a vacancy are spread over its steps.
      const stepIndex = Math.floor(index / vacancyJobs.length) % pipelines.get(vacancies[vacancyName]!)!.length;
      // "Rejected" stands twice in the list and so is chosen for two of five remainders. An
      // archived candidate has an index such as 14 or 59, whose remainder is 4, which selects the
      // reverted rejection.
      const outcome = isArchived || index % 3 === 0 ? outcomes[index % outcomes.length] : undefined;
      // Active candidates entered their step recently.
      const hiringDays = outcome ? days : Math.min(days, 40);
      addHiring(demo, id, { index, ...progressIn(vacancyName, stepIndex), outcome, days: hiringDays, recruiters });
      // Gives some candidates a second application, on one of the first three steps.
      if (index % 11 === 2) addHiring(demo, id, { index, ...progressIn("Mobile engineer", index % 3), days: 9, recruiters });
    }
    if (!isArchived) continue;
    const archivingCause = { ...demo.cause, store, author: recruiters[0] ?? null, at: new Date(demo.ago(5)) };
    // The reverted rejections of these candidates have left their hirings open, which would not
    // fit an archived candidate.
    for (const hiring of store.find(candidateHiring, "candidateId = ? AND status = 'active'", id))
      writeHiring(archivingCause, { status: "archived" }, hiring);
  }
  addHiredCandidate(demo, { ...progressIn("Product designer", 3), recruiters });
}
