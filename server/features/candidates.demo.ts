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
const wanted: [name: string, job?: Job][] = [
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
const ends = ["Rejected", "Rejected", "Declined by the candidate", "Hired", "undone"] as const;
const reasons: Partial<Record<(typeof ends)[number], string>> = {
  Rejected: "Too little experience for this place. **Ask again in a year.**",
  "Declined by the candidate": "Has taken another offer",
};
const cities = ["Київ", "Львів", "Одеса", "Харків", "Warszawa"];
const notes = ["Writes good letters.", "Знайомий Остапа, радить узяти на розмову.", "Would like to begin in spring."];

export function* fillCandidates(demo: Demo): Generator<void, void> {
  const { store, now } = demo;
  const [vacancies, steps, tags] = [demo.of(fillVacancies), demo.of(fillSteps), demo.of(fillTags).candidates];
  const [genders, skillsOf, platforms] = [demo.of(fillGenders), demo.of(fillSkills), Object.values(demo.of(fillPlatforms))];
  const { ofCandidates } = demo.of(fillFields);
  const staff = demo.of(fillUsers);
  const recruiters = ["recruiter", "uliana.chorna"].flatMap((handle) => staff.get(handle)?.id ?? []);
  const pipelines = new Map(
    store
      .all<{ vacancyId: Id; stepId: Id }>(
        "SELECT vacancyId, stepId FROM vacancyStep JOIN step ON step.id = stepId WHERE type = 'process' ORDER BY vacancyStep.ordering",
      )
      .reduce((all, { vacancyId, stepId }) => all.set(vacancyId, [...(all.get(vacancyId) ?? []), stepId]), new Map<Id, Id[]>()),
  );
  const before = (days: number) => new Date(now.getTime() - days * day - (now.getTime() % 7) * 1000);

  function make(place: number, values: Row, days: number): Id {
    const id = writeChange(store, candidate, readChange(store, candidate, values));
    store.update(candidate, id, { createdAt: before(days).toISOString(), updatedAt: before(days / 3).toISOString() });
    if (place % 9 === 4) {
      const [oldValue, newValue] = ["+380501112233", values.phone];
      addHistory(store, id, recruiters[0] ?? null, [{ field: "phone", oldValue, newValue }], before(days / 2));
    }
    return id;
  }

  /** Moves a candidate through a vacancy up to a step, and optionally to an outcome. */
  function hire(candidateId: Id, place: number, vacancyId: Id, reached: number, days: number, end?: (typeof ends)[number]): void {
    const author = recruiters[place % recruiters.length] ?? null;
    const pipeline = pipelines.get(vacancyId)!;
    const path = pipeline.slice(0, reached + 1);
    const moves = path.length + (end ? 1 : 0);
    const hand = (move: number) => ({ ...demo.cause, store, author, at: before(days - (days * 0.8 * move) / moves) });
    const offices = store.getLinks(vacancy, vacancyId, "locations");
    const pay = store.get(vacancy, vacancyId)!;
    const id = writeHiring(hand(0), {
      candidateId,
      vacancyId,
      steps: [{ stepId: path[0] }],
      locationId: offices[place % (offices.length + 1)] ?? null,
      platformId: platforms[place % (platforms.length + 2)] ?? null,
      ...(pay.cashSalaryMin &&
        place % 2 === 0 && { candidateCashSalary: String(pay.cashSalaryMin), candidateCashCurrency: pay.cashCurrency }),
    });
    const change = (move: number, body: Row) => writeHiring(hand(move), body, store.get(candidatesVacancy, id)!);
    for (const [move, stepId] of path.entries())
      if (move > 0)
        change(move, {
          steps: [
            { stepId: path[move - 1], status: "success" },
            { stepId, status: "pending" },
          ],
        });
    if (!end) return;
    const last = path.at(-1)!;
    const closing = steps[end === "undone" ? "Rejected" : end];
    const status = end === "Hired" ? "success" : "reject";
    change(path.length, {
      steps: [
        { stepId: last, status },
        { stepId: closing, status: "pending", note: reasons[end] ?? null },
      ],
    });
    // The rejection was reverted.
    if (end === "undone")
      change(path.length + 0.5, {
        steps: [
          { stepId: closing, status: "unset" },
          { stepId: last, status: "pending" },
        ],
      });
    else if (days > 60) change(path.length + 0.5, { status: "archived" });
  }

  const total = Math.min(300, demo.size * 3);
  for (let place = 0; place < total; place += 1) {
    yield;
    const { firstName, lastName, handle } = nameAt(colleagues.length + place);
    const isPopular = place % 4 === 0 && place / 4 < popular.applicants;
    const isArchived = !isPopular && place % 15 === 14;
    const [name, job] = isPopular ? [popular.name, popular.name as Job] : wanted[place % wanted.length]!;
    const days = isPopular ? 1 + (place % 13) : 12 + ((place * 37) % 160);
    const id = make(
      place,
      {
        firstName,
        lastName,
        email: place % 17 === 5 ? null : `${handle}@mail.test`,
        phone: place % 6 === 1 ? null : `+38067${1_204_731 + ((place * 91_337) % 8_000_000)}`,
        status: isArchived ? "archived" : "active",
        genderId: genders[womensNames.includes(firstName) ? "Female" : "Male"],
        birthDate: demo.day(-8000 - ((place * 97) % 9000)),
        country: cities[place % cities.length] === "Warszawa" ? "PL" : "UA",
        city: cities[place % cities.length],
        note: place % 8 === 0 ? notes[(place / 8) % notes.length] : null,
        languages: ["uk", "en"].map((language_id, ordering) => ({
          id: randomUUID(),
          language_id,
          language_range_id: ordering ? String(2 + (place % 5)) : "7",
          ordering,
        })),
        contacts: place % 3 === 0 ? [{ type: "telegram", value: `@${handle.replace(".", "_")}` }] : [],
        portfolios: job?.endsWith("engineer") ? [{ platform: "gitHub", link: `https://github.com/${handle}` }] : [],
        experiences: place % 4 === 1 ? [{ company: "Oven & Sons", position: name, startDate: "2021-03-01", isCurrent: true }] : [],
        skills: job ? skillsOf(job, place % 60) : [],
        tags: place % 7 === 2 ? [tags[place % tags.length]] : [],
        usersCandidates: recruiters.slice(0, 1 + (place % 2)).map((userId) => ({ userId })),
      },
      days,
    );
    if (place % 5 === 1) candidatesFieldValues.write(store, id, ofCandidates(place));
    // Some candidates have no hiring.
    if (place % 13 === 3 && !isPopular) continue;
    if (isPopular) hire(id, place, vacancies[name]!, place % 40 === 36 ? 2 : 0, days);
    else {
      const reached = (place * 7) % pipelines.get(vacancies[name]!)!.length;
      const end = isArchived || place % 3 === 0 ? ends[place % ends.length] : undefined;
      // Active candidates entered their step recently.
      hire(id, place, vacancies[name]!, reached, end ? days : Math.min(days, 40), end);
      if (place % 11 === 2) hire(id, place, vacancies["Mobile engineer"]!, place % 3, 9);
    }
    if (!isArchived) continue;
    for (const hiring of store.find(candidatesVacancy, "candidateId = ? AND status = 'active'", id))
      writeHiring({ ...demo.cause, store, author: recruiters[0] ?? null, at: before(5) }, { status: "archived" }, hiring);
  }

  const newcomer = staff.get("lina.berg");
  if (!newcomer) return;
  const { firstName, lastName, email } = store.get(user, newcomer.id)!;
  const id = make(0, { firstName, lastName, email: `${email.split("@")[0]}@mail.test`, usersCandidates: [{ userId: recruiters[0] }] }, 50);
  hire(id, 0, vacancies["Product designer"]!, 3, 50, "Hired");
  store.update(user, newcomer.id, { candidateId: id });
}
