// History of the demo company before the last months: former employees, finished hirings, leave requests
// and survey answers. Reports cover two years. Terms such as `(index * 17) % 23` vary the data in the same way each time.
import type { Id } from "#common/api.ts";
import { addDays } from "#common/calendarDays.ts";
import { countLeaveDays } from "#common/leaveDays.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiringStep, candidateHiring } from "#common/records/candidateHiring.ts";
import { leavePolicy } from "#common/records/leavePolicy.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { survey, surveyScale } from "#common/records/survey.ts";
import { surveyResult, surveysAnswer } from "#common/records/surveyResult.ts";
import { dismissalTypes, user, type User } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import { colleagues, nameAt, womensNames } from "./colleagues.demo.ts";
import { fillDepartments } from "./departments.demo.ts";
import { fillGenders } from "./genders.demo.ts";
import { timestampsFor } from "./leave/changeBalance.ts";
import { workScheduleOf } from "./leave/requests/checkRequest.ts";
import { fillLeaveRequests } from "./leaveRequests.demo.ts";
import { fillPlatforms } from "./platforms.demo.ts";
import { fillSteps } from "./steps.demo.ts";
import { fillSurveys } from "./surveys.demo.ts";
import { fillVacancies } from "./vacancies.demo.ts";

/**
 * Length of the history in days. The formulas below derive their ranges from it, so changing it
 * moves dismissals, hirings and leave together.
 */
const historyDays = 730;
/**
 * Used in rotation; null stands for a dismissal without a comment.
 */
const dismissalComments = ["Moved abroad", "Wanted to study again", null, "Found a place nearer to home", null];

/** Returns the reason for the dismissal of a former employee. Most have resigned. */
function dismissalTypeAt(index: number): (typeof dismissalTypes)[number] {
  // Checked first, so index 12 is "dismissed" although it is also divisible by three. Of the
  // indexes 0 to 11, three are dismissed, three leave by agreement and six resign.
  if (index % 4 === 0) return "dismissed";
  return index % 3 === 0 ? "mutualAgreement" : "resigned";
}

/** Returns a name that neither employees nor current candidates have. */
const formerPersonAt = (index: number) => nameAt(colleagues.length + 301 + index);

/** Adds former employees. Each worked in the team and position of a current employee. */
function addFormerEmployees(demo: Demo, count: number): void {
  const { store } = demo;
  const genders = demo.resultOf(fillGenders);
  // Sorting by `_row` keeps the choice the same on each run. At least one employee must match,
  // since `% 0` gives NaN and the destructuring below would throw.
  const staff = store.find(user, "status = 'active' AND departmentId IS NOT NULL AND positionId IS NOT NULL ORDER BY _row");
  for (let index = 0; index < count; index += 1) {
    const { firstName, lastName, handle } = formerPersonAt(index);
    const { roleId, departmentId, positionId, levelId, locationId, timetableId, employmentId } = staff[(10 + index * 11) % staff.length]!;
    // spread over the whole history, at irregular intervals
    const daysAgo = 20 + Math.floor((index * (historyDays - 40)) / count) + ((index * 17) % 23);
    // Puts the hiring 70 to 1569 days before the dismissal. With a count of 38, index 1 leaves 20
    // + 18 + 17 = 55 days ago and was hired 55 + 70 + 131 = 256 days ago.
    const hireDate = demo.day(-daysAgo - 70 - ((index * 131) % 1500));
    const hiredAt = timestampsFor(store, hireDate).createdAt;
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
      birthDate: demo.day(-9500 - ((index * 211) % 7000)),
      status: "archived",
      hireDate,
      dismissalDate: demo.day(-daysAgo),
      dismissalType: dismissalTypeAt(index),
      dismissalComment: dismissalComments[index % dismissalComments.length]!,
      createdAt: hiredAt,
      updatedAt: demo.ago(daysAgo),
    } satisfies Partial<User>);
  }
}

/** Adds candidates whose hiring ended long ago. */
function addFormerCandidates(demo: Demo, count: number): void {
  const { store } = demo;
  const [steps, platforms, vacancies] = [
    demo.resultOf(fillSteps),
    Object.values(demo.resultOf(fillPlatforms)),
    Object.values(demo.resultOf(fillVacancies)),
  ];
  // Pairs the name of the last step with the way the hiring closed. Repeated rows act as weights:
  // of 120 candidates 72 are rejected, 24 hired and 24 withdraw. The names must exist as keys in
  // the result of `fillSteps`.
  const outcomes = [
    ["Rejected", "rejected"],
    ["Hired", "successful"],
    ["Rejected", "rejected"],
    ["Declined by the candidate", "withdrawn"],
    ["Rejected", "rejected"],
  ] as const;
  for (let index = 0; index < count; index += 1) {
    // the first 60 names are for former employees
    const { firstName, lastName, handle } = formerPersonAt(60 + index);
    // Gives 190 to 729 days, which keeps these candidates out of the last months. Index 1 applied
    // 257 days ago; index 9 wraps around to 190 + 63 = 253.
    const daysAgo = 190 + ((index * 67) % (historyDays - 190));
    const [stepName, closedStatus] = outcomes[index % outcomes.length]!;
    const times = { createdAt: demo.ago(daysAgo), updatedAt: demo.ago(daysAgo - 15) };
    // One candidate in ten has no birth date, starting with index 7.
    const birthDate = index % 10 === 7 ? null : demo.day(-8200 - ((index * 173) % 8000));
    const candidateId = store.insert(candidate, {
      firstName,
      lastName,
      birthDate,
      ...times,
      email: `${handle}@mail.test`,
      status: "archived",
    });
    // The hiring and its current step record below must name the same step, so both use this id.
    const currentStepId = steps[stepName];
    // Closes 12 to 51 days after the application, thus at least 139 days ago. The platform index
    // runs one past the end of the list, so some hirings have no platform: with four platforms,
    // index 4 gives null.
    const candidateVacancyId = store.insert(candidateHiring, {
      candidateId,
      currentStepId,
      closedStatus,
      ...times,
      vacancyId: vacancies[index % vacancies.length]!,
      status: "archived",
      closedAt: demo.day(-daysAgo + 12 + ((index * 7) % 40)),
      platformId: platforms[index % (platforms.length + 1)] ?? null,
    });
    store.insert(candidateHiringStep, {
      candidateVacancyId,
      stepId: steps["New application"],
      status: "success",
      activatedAt: times.createdAt,
    });
    // The step in which the hiring ended is the only one marked as current; it was reached 15 days
    // after the application.
    store.insert(candidateHiringStep, {
      candidateVacancyId,
      stepId: currentStepId,
      status: "pending",
      current: true,
      activatedAt: times.updatedAt,
    });
  }
}

/** Adds requests for leave before the last year, for which there are no balances. */
function addPastLeave(demo: Demo): void {
  const { store } = demo;
  // Policies are found by name. A missing one leaves its id undefined, and the requests that need
  // it are skipped below.
  const [vacationPolicyId, sickLeavePolicyId] = ["Vacation, full time", "Sick leave"].map(
    (name) => store.find(leavePolicy, "name = ?", name)[0]?.id,
  );
  // There is no filter by status, so former employees get leave too, provided that they have been
  // added before.
  const people = store.find(user, "hireDate < ? ORDER BY _row", demo.day(-380));
  for (const [index, employee] of people.entries()) {
    // Every fourth person, from index 2, gets sick leave instead of a vacation.
    const isIll = index % 4 === 2;
    const policyId = isIll ? sickLeavePolicyId : vacationPolicyId;
    // Starts lie 710 to 401 days ago. The longest vacation ends 12 days after its start, so even
    // the latest is over 389 days ago.
    const startDate = demo.day(-historyDays + 20 + ((index * 53) % (historyDays - 420)));
    const endDate = addDays(startDate, isIll ? 2 : 4 + (index % 9));
    // Counts by the employee's own work schedule. The result can be 0 when the dates contain no
    // working days, and no request is added then.
    const daysCount = countLeaveDays({ from: startDate, to: endDate, ...workScheduleOf(store, employee) });
    // The person must be employed for the whole leave: hired by its first day and, if dismissed,
    // only after its last.
    const isEmployed = employee.hireDate! <= startDate && (!employee.dismissalDate || employee.dismissalDate > endDate);
    if (!policyId || !isEmployed || daysCount === 0) continue;
    // Sick leave is requested on its first day, a vacation 20 days ahead.
    const times = timestampsFor(store, addDays(startDate, isIll ? 0 : -20));
    store.insert(leaveRequest, { userId: employee.id, policyId, status: "approved", startDate, endDate, daysCount, ...times });
  }
}

/** Adds answers to the question whether employees would recommend the company. A fifth of them answers each quarter. */
function addPastAnswers(demo: Demo): void {
  const { store } = demo;
  // Without such a survey or its scale there is nothing to answer, and the function ends quietly.
  const [form] = store.find(survey, "type = 'enps'");
  const [scale] = form ? store.find(surveyScale, "surveyId = ?", form.id) : [];
  if (!form || !scale) return;
  // Covers seven quarters, from 121 to 667 days ago, which stays within the history.
  for (let quartersAgo = 1; quartersAgo < 8; quartersAgo += 1) {
    const daysAgo = 30 + quartersAgo * 91;
    // Selects whoever was employed on that day, including people who have left since, up to 100 in
    // stored order.
    const people = store.all<{ id: Id }>(
      "SELECT id FROM user WHERE hireDate < ? AND (dismissalDate IS NULL OR dismissalDate > ?) ORDER BY _row LIMIT 100",
      demo.day(-daysAgo),
      demo.day(-daysAgo),
    );
    for (const [index, { id: userId }] of people.entries()) {
      // The group moves on each quarter: indexes 1, 6, 11 answer in the first, 2, 7, 12 in the
      // second. After five quarters the first group's positions come round again.
      const hasAnswered = index % 5 === quartersAgo % 5;
      if (!hasAnswered) continue;
      // Answers arrive zero to six days after the survey was assigned.
      const answeredAt = demo.ago(daysAgo - (index % 7));
      const surveyResultId = store.insert(surveyResult, {
        surveyId: form.id,
        userId,
        createdAt: answeredAt,
        updatedAt: answeredAt,
        assignedAt: demo.ago(daysAgo),
        status: "archived",
      });
      // The result gets its own copy of the scale, linked by `surveyResultId` rather than
      // `surveyId`.
      store.insert(surveyScale, { surveyResultId, type: scale.type, payload: scale.payload });
      const recentImprovement = quartersAgo < 4 ? 1 : 0;
      // Ratings are stored as fractions from 0.3 to 1. For index 1 one quarter ago, 3 + (10 % 9) +
      // 1 = 5 gives 0.5. The sum can reach 12, hence the cap at 10.
      const rating = Math.min(10, 3 + ((index * 7 + quartersAgo * 3) % 9) + recentImprovement) / 10;
      store.insert(surveysAnswer, {
        surveyResultId,
        fieldType: "survey",
        question: "How likely are you to recommend our company as a place to work?",
        rating,
      });
    }
  }
}

/**
 * A generator that returns control after each part of the history, so the caller has to run it to
 * the end for all parts to be added.
 */
export function* fillPast(demo: Demo): Generator<void, void> {
  // the history needs the company's current data
  for (const fill of [fillDepartments, fillLeaveRequests, fillSurveys]) demo.resultOf<unknown>(fill);
  // Only a demo of unlimited size gets a history; with a finite size the generator ends without
  // yielding.
  const isSmallCompany = demo.size < Infinity;
  if (isSmallCompany) return;
  // Former employees come first, because past leave and answers are created for the users stored
  // by then.
  for (const addHistory of [
    () => addFormerEmployees(demo, 38),
    () => addFormerCandidates(demo, 120),
    () => addPastLeave(demo),
    () => addPastAnswers(demo),
  ]) {
    addHistory();
    yield;
  }
}
