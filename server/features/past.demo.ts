// History of the demo company before the last months: former employees, finished hirings, leave requests
// and survey answers. Reports cover two years.
import type { Id } from "#common/api.ts";
import { addDays } from "#common/calendarDays.ts";
import { countLeaveDays } from "#common/leaveDays.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidatesStep, candidatesVacancy } from "#common/records/candidateHiring.ts";
import { leavePolicy } from "#common/records/leavePolicy.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { survey, surveyScale } from "#common/records/survey.ts";
import { surveyResult, surveysAnswer } from "#common/records/surveyResult.ts";
import { dismissalTypes, user, type User } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import { colleagues, nameAt, womensNames } from "./colleagues.demo.ts";
import { fillDepartments } from "./departments.demo.ts";
import { fillGenders } from "./genders.demo.ts";
import { madeOn } from "./leave/booking.ts";
import { workOf } from "./leave/requests/judge.ts";
import { fillLeaveRequests } from "./leaveRequests.demo.ts";
import { fillPlatforms } from "./platforms.demo.ts";
import { fillSteps } from "./steps.demo.ts";
import { fillSurveys } from "./surveys.demo.ts";
import { fillVacancies } from "./vacancies.demo.ts";

const years = 730;
const comments = ["Moved abroad", "Wanted to study again", null, "Found a place nearer to home", null];

/** Names that neither employees nor current candidates have. */
const strangerAt = (place: number) => nameAt(colleagues.length + 301 + place);

/** Each worked in the team and position of a current employee. */
function letLeave(demo: Demo, number: number): void {
  const { store } = demo;
  const genders = demo.of(fillGenders);
  const staff = store.find(user, "status = 'active' AND departmentId IS NOT NULL AND positionId IS NOT NULL ORDER BY _row");
  for (let place = 0; place < number; place += 1) {
    const { firstName, lastName, handle } = strangerAt(place);
    const { roleId, departmentId, positionId, levelId, locationId, timetableId, employmentId } = staff[(10 + place * 11) % staff.length]!;
    // more people leave in spring than in autumn
    const left = 20 + Math.floor((place * (years - 40)) / number) + ((place * 17) % 23);
    const hireDate = demo.day(-left - 70 - ((place * 131) % 1500));
    const made = madeOn(store, hireDate).createdAt;
    store.insert(user, {
      firstName,
      lastName,
      email: `${handle}@vorkan.test`,
      departmentId,
      positionId,
      levelId,
      locationId,
      timetableId,
      employmentId,
      roleId,
      genderId: genders[womensNames.includes(firstName) ? "Female" : "Male"],
      birthDate: demo.day(-9500 - ((place * 211) % 7000)),
      status: "archived",
      hireDate,
      dismissalDate: demo.day(-left),
      dismissalType: dismissalTypes[place % 4 === 0 ? 0 : place % 3 === 0 ? 2 : 1],
      dismissalComment: comments[place % comments.length]!,
      createdAt: made,
      updatedAt: demo.ago(left),
    } satisfies Partial<User>);
  }
}

/** Candidates whose hiring ended long ago. */
function hireBefore(demo: Demo, number: number): void {
  const { store } = demo;
  const [steps, platforms, vacancies] = [demo.of(fillSteps), Object.values(demo.of(fillPlatforms)), Object.values(demo.of(fillVacancies))];
  const ends = [
    ["Rejected", "rejected"],
    ["Hired", "successful"],
    ["Rejected", "rejected"],
    ["Declined by the candidate", "withdrawn"],
    ["Rejected", "rejected"],
  ] as const;
  for (let place = 0; place < number; place += 1) {
    const { firstName, lastName, handle } = strangerAt(60 + place);
    const days = 190 + ((place * 67) % (years - 190));
    const [closing, closedStatus] = ends[place % ends.length]!;
    const times = { createdAt: demo.ago(days), updatedAt: demo.ago(days - 15) };
    const birthDate = place % 10 === 7 ? null : demo.day(-8200 - ((place * 173) % 8000));
    const candidateId = store.insert(candidate, {
      firstName,
      lastName,
      birthDate,
      ...times,
      email: `${handle}@mail.test`,
      status: "archived",
    });
    const currentStepId = steps[closing];
    const candidateVacancyId = store.insert(candidatesVacancy, {
      candidateId,
      currentStepId,
      closedStatus,
      ...times,
      vacancyId: vacancies[place % vacancies.length]!,
      status: "archived",
      closedAt: demo.day(-days + 12 + ((place * 7) % 40)),
      platformId: platforms[place % (platforms.length + 1)] ?? null,
    });
    store.insert(candidatesStep, { candidateVacancyId, stepId: steps["New application"], status: "success", activatedAt: times.createdAt });
    store.insert(candidatesStep, {
      candidateVacancyId,
      stepId: currentStepId,
      status: "pending",
      current: true,
      activatedAt: times.updatedAt,
    });
  }
}

/** Balances cover the last year; earlier leave exists only as requests. */
function beAway(demo: Demo): void {
  const { store } = demo;
  const [vacation, illness] = ["Vacation, full time", "Sick leave"].map((name) => store.find(leavePolicy, "name = ?", name)[0]?.id);
  const people = store.find(user, "hireDate < ? ORDER BY _row", demo.day(-380));
  for (const [place, employee] of people.entries()) {
    const isIll = place % 4 === 2;
    const policyId = isIll ? illness : vacation;
    const startDate = demo.day(-years + 20 + ((place * 53) % (years - 420)));
    const endDate = addDays(startDate, isIll ? 2 : 4 + (place % 9));
    const daysCount = countLeaveDays({ from: startDate, to: endDate, ...workOf(store, employee) });
    const isHere = employee.hireDate! <= startDate && (employee.dismissalDate ?? "9") > endDate;
    if (!policyId || !isHere || daysCount === 0) continue;
    const times = madeOn(store, addDays(startDate, isIll ? 0 : -20));
    store.insert(leaveRequest, { userId: employee.id, policyId, status: "approved", startDate, endDate, daysCount, ...times });
  }
}

/** Quarterly answers of the employees of that time to the question whether they would recommend the company. */
function recommend(demo: Demo): void {
  const { store } = demo;
  const [form] = store.find(survey, "type = 'enps'");
  const [scale] = form ? store.find(surveyScale, "surveyId = ?", form.id) : [];
  if (!form || !scale) return;
  for (let round = 1; round < 8; round += 1) {
    const days = 30 + round * 91;
    const people = store.all<{ id: Id }>(
      "SELECT id FROM user WHERE hireDate < ? AND coalesce(dismissalDate, '9') > ? ORDER BY _row LIMIT 100",
      demo.day(-days),
      demo.day(-days),
    );
    for (const [place, { id: userId }] of people.entries()) {
      if (place % 5 !== round % 5) continue;
      const answered = demo.ago(days - (place % 7));
      const surveyResultId = store.insert(surveyResult, {
        surveyId: form.id,
        userId,
        createdAt: answered,
        updatedAt: answered,
        assignedAt: demo.ago(days),
        status: "archived",
      });
      store.insert(surveyScale, { surveyResultId, type: scale.type, payload: scale.payload });
      // ratings improve over time
      const rating = Math.min(10, 3 + ((place * 7 + round * 3) % 9) + (round < 4 ? 1 : 0)) / 10;
      store.insert(surveysAnswer, {
        surveyResultId,
        fieldType: "survey",
        question: "How likely are you to recommend our company as a place to work?",
        rating,
      });
    }
  }
}

export function* fillPast(demo: Demo): Generator<void, void> {
  for (const part of [fillDepartments, fillLeaveRequests, fillSurveys]) demo.of<unknown>(part);
  if (demo.size < Infinity) return;
  for (const happen of [() => letLeave(demo, 38), () => hireBefore(demo, 120), () => beAway(demo), () => recommend(demo)]) {
    happen();
    yield;
  }
}
