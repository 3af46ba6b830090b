// Candidates of the demo company. Their progress depends on the position in the list.
import { randomUUID } from "node:crypto";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidatesVacancy } from "#common/records/candidateHiring.ts";
import { user } from "#common/records/user.ts";
import { vacancy } from "#common/records/vacancy.ts";
import type { Demo } from "../demo/demo.ts";
import { day } from "../engine/clock.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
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

/** Every candidate applies for this vacancy, which fills its first column. */
const popular = { name: "Customer support specialist", applicants: 72 };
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

/** Outcomes of closed hirings. */
const outcomes = ["Rejected", "Rejected", "Declined by the candidate", "Hired", "undone"] as const;
const reasons: Partial<Record<(typeof outcomes)[number], string>> = {
  Rejected: "Too little experience for this place. **Ask again in a year.**",
  "Declined by the candidate": "Has taken another offer",
};
const cities = ["Київ", "Львів", "Одеса", "Харків", "Warszawa"];
const notes = ["Writes good letters.", "Знайомий Остапа, радить узяти на розмову.", "Would like to begin in spring."];

export function* fillCandidates(demo: Demo): Generator<void, void> {
  const { store, now } = demo;
  const [vacancies, steps, tags] = [demo.resultOf(fillVacancies), demo.resultOf(fillSteps), demo.resultOf(fillTags).candidates];
  const [genders, skillsOf, platforms] = [
    demo.resultOf(fillGenders),
    demo.resultOf(fillSkills),
    Object.values(demo.resultOf(fillPlatforms)),
  ];
  const { fieldValuesFor } = demo.resultOf(fillFields);
  const staff = demo.resultOf(fillUsers);
  const recruiters = ["recruiter", "uliana.chorna"].flatMap((handle) => staff.get(handle)?.id ?? []);
  const pipelines = new Map(
    store
      .all<{ vacancyId: Id; stepId: Id }>(
        "SELECT vacancyId, stepId FROM vacancyStep JOIN step ON step.id = stepId WHERE type = 'process' ORDER BY vacancyStep.ordering",
      )
      .reduce((all, { vacancyId, stepId }) => all.set(vacancyId, [...(all.get(vacancyId) ?? []), stepId]), new Map<Id, Id[]>()),
  );
  const daysAgo = (days: number) => new Date(now.getTime() - days * day - (now.getTime() % 7) * 1000);

  function createCandidate(index: number, values: Row, days: number): Id {
    const id = writeChange(store, candidate, readChange(store, candidate, values));
    store.update(candidate, id, { createdAt: daysAgo(days).toISOString(), updatedAt: daysAgo(days / 3).toISOString() });
    if (index % 9 === 4) {
      const [oldValue, newValue] = ["+380501112233", values.phone];
      addHistory(store, id, recruiters[0] ?? null, [{ field: "phone", oldValue, newValue }], daysAgo(days / 2));
    }
    return id;
  }

  /** Moves a candidate through a vacancy up to a step, and optionally to an outcome. */
  function addHiring(
    candidateId: Id,
    index: number,
    vacancyId: Id,
    stepIndex: number,
    days: number,
    outcome?: (typeof outcomes)[number],
  ): void {
    const author = recruiters[index % recruiters.length] ?? null;
    const pipeline = pipelines.get(vacancyId)!;
    const enteredSteps = pipeline.slice(0, stepIndex + 1);
    const moves = enteredSteps.length + (outcome ? 1 : 0);
    const causeOf = (move: number) => ({ ...demo.cause, store, author, at: daysAgo(days - (days * 0.8 * move) / moves) });
    const offices = store.getLinks(vacancy, vacancyId, "locations");
    const vacancyRecord = store.get(vacancy, vacancyId)!;
    const id = writeHiring(causeOf(0), {
      candidateId,
      vacancyId,
      steps: [{ stepId: enteredSteps[0] }],
      locationId: offices[index % (offices.length + 1)] ?? null,
      platformId: platforms[index % (platforms.length + 2)] ?? null,
      ...(vacancyRecord.cashSalaryMin &&
        index % 2 === 0 && { candidateCashSalary: String(vacancyRecord.cashSalaryMin), candidateCashCurrency: vacancyRecord.cashCurrency }),
    });
    const changeHiring = (move: number, body: Row) => writeHiring(causeOf(move), body, store.get(candidatesVacancy, id)!);
    for (const [move, stepId] of enteredSteps.entries())
      if (move > 0)
        changeHiring(move, {
          steps: [
            { stepId: enteredSteps[move - 1], status: "success" },
            { stepId, status: "pending" },
          ],
        });
    if (!outcome) return;
    const lastStep = enteredSteps.at(-1)!;
    const closingStep = steps[outcome === "undone" ? "Rejected" : outcome];
    const status = outcome === "Hired" ? "success" : "reject";
    changeHiring(enteredSteps.length, {
      steps: [
        { stepId: lastStep, status },
        { stepId: closingStep, status: "pending", note: reasons[outcome] ?? null },
      ],
    });
    // The rejection was reverted.
    if (outcome === "undone")
      changeHiring(enteredSteps.length + 0.5, {
        steps: [
          { stepId: closingStep, status: "unset" },
          { stepId: lastStep, status: "pending" },
        ],
      });
    else if (days > 60) changeHiring(enteredSteps.length + 0.5, { status: "archived" });
  }

  const total = Math.min(300, demo.size * 3);
  for (let index = 0; index < total; index += 1) {
    yield;
    const { firstName, lastName, handle } = nameAt(colleagues.length + index);
    const isPopular = index % 4 === 0 && index / 4 < popular.applicants;
    const isArchived = !isPopular && index % 15 === 14;
    const [name, job] = isPopular ? [popular.name, popular.name as Job] : vacancyJobs[index % vacancyJobs.length]!;
    const days = isPopular ? 1 + (index % 13) : 12 + ((index * 37) % 160);
    const id = createCandidate(
      index,
      {
        firstName,
        lastName,
        email: index % 17 === 5 ? null : `${handle}@mail.test`,
        phone: index % 6 === 1 ? null : `+38067${1_204_731 + ((index * 91_337) % 8_000_000)}`,
        status: isArchived ? "archived" : "active",
        genderId: genders[womensNames.includes(firstName) ? "Female" : "Male"],
        birthDate: demo.day(-8000 - ((index * 97) % 9000)),
        country: cities[index % cities.length] === "Warszawa" ? "PL" : "UA",
        city: cities[index % cities.length],
        note: index % 8 === 0 ? notes[(index / 8) % notes.length] : null,
        languages: ["uk", "en"].map((language_id, ordering) => ({
          id: randomUUID(),
          language_id,
          language_range_id: ordering ? String(2 + (index % 5)) : "7",
          ordering,
        })),
        contacts: index % 3 === 0 ? [{ type: "telegram", value: `@${handle.replace(".", "_")}` }] : [],
        portfolios: job?.endsWith("engineer") ? [{ platform: "gitHub", link: `https://github.com/${handle}` }] : [],
        experiences: index % 4 === 1 ? [{ company: "Oven & Sons", position: name, startDate: "2021-03-01", isCurrent: true }] : [],
        skills: job ? skillsOf(job, index % 60) : [],
        tags: index % 7 === 2 ? [tags[index % tags.length]] : [],
        usersCandidates: recruiters.slice(0, 1 + (index % 2)).map((userId) => ({ userId })),
      },
      days,
    );
    if (index % 5 === 1) candidatesFieldValues.write(store, id, fieldValuesFor(index));
    // Some candidates have no hiring.
    if (index % 13 === 3 && !isPopular) continue;
    if (isPopular) addHiring(id, index, vacancies[name]!, index % 40 === 36 ? 2 : 0, days);
    else {
      const stepIndex = (index * 7) % pipelines.get(vacancies[name]!)!.length;
      const outcome = isArchived || index % 3 === 0 ? outcomes[index % outcomes.length] : undefined;
      // Active candidates entered their step recently.
      addHiring(id, index, vacancies[name]!, stepIndex, outcome ? days : Math.min(days, 40), outcome);
      if (index % 11 === 2) addHiring(id, index, vacancies["Mobile engineer"]!, index % 3, 9);
    }
    if (!isArchived) continue;
    for (const hiring of store.find(candidatesVacancy, "candidateId = ? AND status = 'active'", id))
      writeHiring({ ...demo.cause, store, author: recruiters[0] ?? null, at: daysAgo(5) }, { status: "archived" }, hiring);
  }

  const newcomer = staff.get("lina.berg");
  if (!newcomer) return;
  const { firstName, lastName, email } = store.get(user, newcomer.id)!;
  const id = createCandidate(
    0,
    { firstName, lastName, email: `${email.split("@")[0]}@mail.test`, usersCandidates: [{ userId: recruiters[0] }] },
    50,
  );
  addHiring(id, 0, vacancies["Product designer"]!, 3, 50, "Hired");
  store.update(user, newcomer.id, { candidateId: id });
}
