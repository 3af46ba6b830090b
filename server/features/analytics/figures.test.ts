/*
 * Checks the calculated figures against a small company whose results can be worked out by hand.
 * The records are inserted once, and all tests read the same data. A case orders a report, runs
 * the due jobs and compares the stored value with the expected one, so the order, the job and the
 * counting are tested together. Many records lie just inside or just outside June in Kyiv, to show
 * where a period begins and ends. Two of the later tests add or change records, so they have to
 * stay behind the table of cases.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { AnalyticsResultValue } from "#common/analyticsResults.ts";
import type { Id } from "#common/api.ts";
import { analyticSectionFieldValue } from "#common/records/analyticReport.ts";
import type { AnalyticsOptions } from "#common/records/analyticSchema.ts";
import { candidate, candidatesSkill } from "#common/records/candidate.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import { department } from "#common/records/department.ts";
import { event, eventType, usersEvent } from "#common/records/event.ts";
import { file } from "#common/records/file.ts";
import { group, groupsMembers } from "#common/records/group.ts";
import { holiday, holidayDay } from "#common/records/holiday.ts";
import { leaveBalance } from "#common/records/leaveBalance.ts";
import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { location } from "#common/records/location.ts";
import { message, messageChat, type Message } from "#common/records/message.ts";
import { platform } from "#common/records/platform.ts";
import { position } from "#common/records/position.ts";
import { process } from "#common/records/process.ts";
import { processAssign } from "#common/records/processAssign.ts";
import { quiz } from "#common/records/quiz.ts";
import { quizResult } from "#common/records/quizResult.ts";
import { skill } from "#common/records/skill.ts";
import { step } from "#common/records/step.ts";
import { survey, surveyScale } from "#common/records/survey.ts";
import { surveyResult, surveysAnswer } from "#common/records/surveyResult.ts";
import { tag } from "#common/records/tag.ts";
import { token } from "#common/records/token.ts";
import { user, type User } from "#common/records/user.ts";
import { usersSkill } from "#common/records/userRows.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { lastAccess } from "../../engine/sessions.ts";
import { setSetting } from "../../engine/settings.ts";
import { startTesting, type SignedIn, type Testing } from "../../testing.ts";
import { catalogue } from "./catalogue.ts";
import { orderWithNewSchema } from "./testing.ts";

// Small bakery in June 2026 with manually calculated results. 1 June is a Monday.

let vorkan: Testing;
/**
 * Orders all reports, and is an employee with records of her own at the same time, so she appears
 * in many of the expected numbers.
 */
let olha: SignedIn;
/**
 * Filled in by `beforeAll`. The cases below are built earlier, when the module loads, so they may
 * read it only inside functions.
 */
let ids: Record<string, Id>;

/**
 * Late morning in Kyiv and far from both ends of the month, for records whose exact time does not
 * matter.
 */
const inJune = { createdAt: "2026-06-20T08:00:00.000Z" };

beforeAll(async () => {
  vorkan = await startTesting();
  // Noon on 1 July in Kyiv, so June is over and "today" is the day after it. The clock is moved
  // before any record is inserted, since ages, last visits and future events are all measured from
  // this moment.
  vorkan.service.clock.moveTo(new Date("2026-07-01T09:00:00Z"));
  // Kyiv is three hours ahead of UTC in summer, so June lasts from 21:00 UTC on 31 May to 21:00
  // UTC on 30 June. Several records below depend on these limits.
  setSetting(vorkan.store, "main.timezone", "Europe/Kyiv");
  // The order matters: each step returns the ids that later ones refer to, so employees come first
  // and candidates, who use skills, forms and tests, come last.
  const people = insertEmployees();
  const entries = insertSkillsAndTags(people);
  insertLeave(people);
  const forms = insertForms(people);
  const quizId = insertTests(people);
  insertOtherRecords(people);
  const vacancyId = insertCandidates({ ...entries, ...forms, quizId });
  ids = { ...people, ...entries, ...forms, vacancyId };
});
afterAll(() => vorkan.close());

/**
 * Lets each of the functions below name the ids that it needs, so that a call without one of them
 * does not compile.
 */
type Ids<Name extends string> = Record<Name, Id>;

function insertEmployees() {
  const { store } = vorkan;
  const [bakery, shop] = ["Bakery", "Shop"].map((name) => store.insert(department, { name })) as [Id, Id];
  const baker = store.insert(position, { name: "Baker" });
  const office = store.insert(location, { name: "Lviv", country: "UA" });
  const calendar = store.insert(holiday, { name: "City" });
  store.insert(holidayDay, { holidayId: calendar, name: "Day of the city", day: "2026-06-24" });
  // Only Olha has this office, so 24 June, a Wednesday, is a day off for her and a working day for
  // the others.
  store.addLinks(location, office, "holidays", [calendar]);

  // Employed during all of June, which has 22 working days.
  olha = vorkan.person(["all"], { hireDate: "2020-01-01", departmentId: bakery, positionId: baker, locationId: office });
  const insertEmployee = (firstName: string, values: Partial<User>) =>
    store.insert(user, { firstName, lastName: "Koval", email: `${firstName}@vorkan.test`, ...values });
  // The day of dismissal is still a day of work: Ivan is employed for 10 days of June, 8 of them
  // working days. He counts at the start of the month and not at its end.
  const ivan = insertEmployee("Ivan", {
    hireDate: "2024-06-01",
    dismissalDate: "2026-06-10",
    status: "archived",
    departmentId: bakery,
    positionId: baker,
  });
  // Blocked employees still belong to the company.
  const marko = insertEmployee("Marko", { hireDate: "2026-06-11", status: "blocked", departmentId: shop, positionId: baker });
  // Hired on the last day of June, so she adds one day to the average staff and still counts in
  // full at the end of the month.
  const lesia = insertEmployee("Lesia", { hireDate: "2026-06-30", departmentId: shop });
  // Left on the day before June, so he must not show up in any figure for June. The test with a
  // period from 31 May does count him.
  insertEmployee("Petro", { hireDate: "2023-01-15", dismissalDate: "2026-05-31", status: "archived" });
  // Archived without having started, so there is no dismissal date.
  insertEmployee("Yana", { hireDate: "2026-06-15", status: "archived" });
  // Starts today. She belongs to the figures for today and is missing from those for June.
  const nina = insertEmployee("Nina", { hireDate: "2026-07-01", status: "invited" });
  // Two days before today, which falls in the group "3" of the last visits. The 42 days of Lesia
  // fall in ">30", and Nina, who has no visit, is counted under "-".
  store.insert(lastAccess, { userId: marko, at: "2026-06-29T10:00:00.000Z" });
  store.insert(lastAccess, { userId: lesia, at: "2026-05-20T10:00:00.000Z" });
  return { bakery, shop, baker, ivan, marko, lesia, nina };
}

function insertSkillsAndTags({ ivan, marko, lesia }: Ids<"ivan" | "marko" | "lesia">) {
  const { store } = vorkan;
  const [bread, sales] = ["Bread", "Sales"].map((name) => store.insert(skill, { name })) as [Id, Id];
  // Ivan has left by the end of June, so "Bread" gives 2 and not 3. Olha alone has both skills,
  // which shows that several skills have to be met together.
  for (const userId of [olha.id, marko, ivan]) store.insert(usersSkill, { userId, skillId: bread });
  store.insert(usersSkill, { userId: olha.id, skillId: sales });
  const mentor = store.insert(tag, { name: "Mentor" });
  // One tagged person who stays and one who leaves: the same tag gives 1 among the employees and 1
  // among the dismissed.
  for (const id of [lesia, ivan]) store.addLinks(user, id, "tags", [mentor]);
  return { bread, sales, mentor };
}

function insertLeave({ ivan, marko, lesia }: Ids<"ivan" | "marko" | "lesia">) {
  const { store } = vorkan;
  const policyId = store.insert(leavePolicy, { name: "Vacation", typeId: store.insert(leavePolicyType, { name: "Days off" }) });
  // Two current balances and, below, one that has ended. The policy therefore counts 2 people
  // today.
  for (const userId of [olha.id, marko]) store.insert(leaveBalance, { userId, policyId, startDate: "2026-06-11" });
  store.insert(leaveBalance, { userId: lesia, policyId, startDate: "2026-06-30", endedAt: "2026-06-30T20:00:00.000Z" });
  // `days` holds the first and the last day, separated by a space. Requests are approved unless
  // the overrides say otherwise. The number of requests depends on `createdAt`, the days of leave
  // on the period itself.
  const insertRequest = (userId: Id, days: string, createdAt: string, overrides: object = {}) => {
    const [startDate, endDate] = days.split(" ") as [string, string];
    store.insert(leaveRequest, { userId, policyId, startDate, endDate, createdAt, status: "approved", ...overrides });
  };
  // Created on 1 June in Kyiv.
  insertRequest(olha.id, "2026-06-29 2026-07-03", "2026-05-31T22:30:00.000Z");
  // Created on 1 July in Kyiv.
  insertRequest(olha.id, "2026-08-03 2026-08-07", "2026-06-30T21:30:00.000Z");
  // Sick during her first leave.
  insertRequest(olha.id, "2026-06-30 2026-06-30", "2026-05-20T08:00:00.000Z");
  // Half a day: Marko has 14 working days from 11 June on and works 13.5 of them.
  insertRequest(marko, "2026-06-12 2026-06-12", "2026-06-11T08:00:00.000Z", { value: 0.5 });
  // Counts as a request, but not as leave. With the first one of Olha and that of Marko, three
  // requests by three people were created in June.
  insertRequest(ivan, "2026-06-03 2026-06-03", "2026-06-02T08:00:00.000Z", { status: "rejected" });
  // Approved, but after his dismissal.
  insertRequest(ivan, "2026-06-15 2026-06-19", "2026-05-02T08:00:00.000Z");
}

function insertForms({ marko }: Ids<"marko">) {
  const { store } = vorkan;
  // All answers are completed on 15 June, while `assignedAt` differs. So a form can count as
  // completed in June without counting as sent in June.
  const insertAnswers = (surveyId: Id, userId: Id, ratings: number[], assignedAt: string) => {
    const surveyResultId = store.insert(surveyResult, { surveyId, userId, assignedAt, createdAt: "2026-06-15T08:00:00.000Z" });
    for (const rating of ratings) store.insert(surveysAnswer, { surveyResultId, fieldType: "survey", question: "How was it?", rating });
  };
  // Ratings are stored as fractions from 0 to 1, whatever the scale looks like. The payload
  // decides how a result is shown.
  const insertForm = (name: string, type: "mood" | "slider", payload: object) => {
    const surveyId = store.insert(survey, { name, type: "survey" });
    store.insert(surveyScale, { surveyId, type, payload });
    return surveyId;
  };
  // Three faces, with the ratings 0, 0.5 and 1. The answers of Olha have the lowest 0, the highest
  // 1 and the mean 0.5. Those of Marko have 0.5, 1 and a mean of 0.83, which is shown as the
  // nearest face, 1.
  const faces = insertForm("Mood", "mood", { checked: [0, 2, 4] });
  insertAnswers(faces, olha.id, [0, 1], "2026-06-14T08:00:00.000Z");
  insertAnswers(faces, marko, [0.5, 1, 1], "2026-06-14T08:00:00.000Z");
  // With a maximum of 100, the answers of Olha are 10 and 30, so her mean is 20, and those of
  // Marko are 0 and 100, with a mean of 50. The expected 20, 50 and 35 are the lowest, the highest
  // and the mean of these two, not of the single answers.
  const slider = insertForm("Noise", "slider", { max: 100, step: 5 });
  insertAnswers(slider, olha.id, [0.1, 0.3], "2026-05-14T08:00:00.000Z");
  insertAnswers(slider, marko, [0, 1], "2026-05-14T08:00:00.000Z");
  // Not inserted here: the store already has a survey of this type.
  const { id: enps } = store.find(survey, "type = 'enps'")[0]!;
  // The second question does not ask for a recommendation.
  for (const rating of [1, 0.9, 0.7, 0.6]) insertAnswers(enps, olha.id, [rating, 0.2], "2026-05-14T08:00:00.000Z");
  // A form that was sent and not yet answered. It makes five sent and four answered, hence the
  // engagement rate of 80%. As it is anonymous, it counts for the whole company but not when the
  // figures are filtered by department.
  store.insert(token, { token: "form", type: "surveyAccess", surveyId: enps, holderId: marko, isAnonymous: true, ...inJune });
  return { faces, slider };
}

/**
 * Assigned in May and completed in June. Spread first below, so that the values after it can
 * replace the date of assignment.
 */
const endedTest = { endedAt: "2026-06-20T08:00:00.000Z", assignedAt: "2026-05-30T08:00:00.000Z" };

function insertTests({ marko, lesia }: Ids<"marko" | "lesia">) {
  const { store } = vorkan;
  const quizId = store.insert(quiz, { name: "Hygiene" });
  // Assigned in June, unlike the two of Olha. Together with the open test of Lesia this gives two
  // tests sent in June, against three completed.
  store.insert(quizResult, { ...endedTest, quizId, userId: marko, status: "passed", assignedAt: "2026-06-19T08:00:00.000Z" });
  store.insert(quizResult, { ...endedTest, quizId, userId: olha.id, status: "failed" });
  // Completed but not yet checked, so it counts among the 3 completed tests and not among the 2
  // checked ones.
  store.insert(quizResult, { ...endedTest, quizId, userId: olha.id, status: "finished" });
  store.insert(token, { token: "test", type: "quizzesExternalAccess", quizId, userId: lesia, ...inJune });
  return quizId;
}

/**
 * Shared by the file of an employee and that of a candidate. Who uploaded it is set where it is
 * inserted.
 */
const picture = { name: "Bun", format: "png", mimetype: "image/png", size: 1, assignment: "direct", ...inJune } as const;

/** Inserts a group, processes, a file and events. */
function insertOtherRecords({ ivan, marko, lesia, nina }: Ids<"ivan" | "marko" | "lesia" | "nina">) {
  const { store } = vorkan;
  const groupId = store.insert(group, { name: "Runners" });
  // Ivan is archived, so the group counts 2 members.
  for (const userId of [olha.id, marko, ivan]) store.insert(groupsMembers, { groupId, userId });

  const finished = { name: "First day", status: "finished", userId: marko } as const;
  // 23:59 in Kyiv on 30 June, the last minute that still belongs to the period.
  store.insert(processAssign, { ...finished, completedAt: "2026-06-30T20:59:00.000Z" });
  // Completed on 1 July in Kyiv.
  store.insert(processAssign, { ...finished, completedAt: "2026-06-30T21:00:00.000Z" });
  const processId = store.insert(process, { name: "Moving" });
  // Two assignments with different names but the same process. They are expected as one line,
  // "Moving" with 2, so grouping goes by the process and not by the name of the assignment.
  for (const name of ["Moving house", "Moving"]) store.insert(processAssign, { name, processId, userId: lesia });

  store.insert(file, { ...picture, createdById: olha.id });

  const typeId = store.insert(eventType, { name: "Tasting" });
  // Nina takes part in each event, so the number of people stays 1 however many events there are.
  const insertEvent = (start: string, overrides: object = {}) => {
    const eventId = store.insert(event, { title: "Bread", start, end: start, lastEnd: start, timezone: "utc", ...overrides });
    store.insert(usersEvent, { eventId, userId: nina });
  };
  insertEvent("2026-07-02 08:00", { typeId });
  // Began a month ago, but repeats daily without an end, so it still counts as a future event.
  // With those of 2 July and 1 August this makes 3, while that of 30 June is over.
  insertEvent("2026-06-01 08:00", { typeId, recurrence: ["RRULE:FREQ=DAILY"], lastEnd: null });
  insertEvent("2026-06-30 08:00", { typeId });
  insertEvent("2026-08-01 08:00");
}

/** Inserts candidates with their forms, tests and emails. Returns the vacancy. */
function insertCandidates({ bread, sales, mentor, faces, quizId }: Ids<"bread" | "sales" | "mentor" | "faces" | "quizId">) {
  const { store } = vorkan;
  const vacancyId = store.insert(vacancy, { name: "Baker" });
  const platformId = store.insert(platform, { name: "Fair" });
  // Inserts a candidate together with an application for the vacancy "Baker", both created at the
  // same time.
  const insertCandidate = (birthDate: string | null, createdAt: string, hiring: object) => {
    const candidateId = store.insert(candidate, { firstName: "Anna", lastName: "Bila", birthDate, createdAt });
    store.insert(candidateHiring, { candidateId, vacancyId, createdAt, ...hiring });
    return candidateId;
  };
  // Created on 10 June in Kyiv.
  const hired = insertCandidate("2000-06-15", "2026-06-09T22:30:00.000Z", {
    platformId,
    closedStatus: "successful",
    closedAt: "2026-06-20",
  });
  const rejection = { closedStatus: "rejected", closedAt: "2026-06-25", status: "archived" } as const;
  // Turns 36 on the last day of June. The hired one turned 26 on 15 June, so the average at the
  // end of the month is 31 years and 0 months.
  const rejected = insertCandidate("1990-06-30", "2026-06-12T08:00:00.000Z", { platformId, ...rejection });
  // The same candidate was rejected for another vacancy too.
  const closedVacancyId = store.insert(vacancy, { name: "Seller", status: "close" });
  // Rejections are expected to count people and not applications, so the results for this
  // candidate stay at 1.
  store.insert(candidateHiring, {
    candidateId: rejected,
    vacancyId: closedVacancyId,
    createdAt: "2026-06-12T08:00:00.000Z",
    ...rejection,
  });
  // Has no date of birth and therefore appears under "-" in the age groups. This is also the one
  // open application that has a current step.
  const active = insertCandidate(null, "2026-06-30T08:00:00.000Z", { currentStepId: store.insert(step, { name: "Call", ordering: 2 }) });
  // Created before June and hired after it, so this candidate is missing from the figures for
  // June. Today, at 46, they raise the upper end of the age range and the average, which becomes
  // 36 years and 2 months.
  insertCandidate("1980-01-01", "2026-05-31T08:00:00.000Z", { closedStatus: "successful", closedAt: "2026-07-01" });
  // Uses the date of birth to pick everybody except the active candidate. In June this leaves two
  // from Lviv and one without a city.
  store.run("UPDATE candidate SET city = 'Lviv' WHERE birthDate IS NOT NULL");
  // Three tagged candidates, of whom one was hired and one rejected in June.
  for (const { id } of store.find(candidate, "birthDate IS NOT NULL")) store.addLinks(candidate, id, "tags", [mentor]);
  for (const candidateId of [hired, rejected]) store.insert(candidatesSkill, { candidateId, skillId: bread });
  store.insert(candidatesSkill, { candidateId: active, skillId: sales });
  // A file without a creator that is linked to a candidate. It counts for the candidates, while
  // the one uploaded by Olha counts for the employees.
  store.addLinks(candidate, hired, "files", [store.insert(file, { ...picture, createdById: null })]);

  for (const status of ["passed", "failed"] as const) store.insert(quizResult, { ...endedTest, quizId, candidateId: hired, status });
  store.insert(token, { token: "their test", type: "quizzesExternalAccess", quizId, candidateId: hired, ...inJune });
  const answeredForm = { surveyId: faces, candidateId: hired, ...inJune };
  // The same candidate answers twice. With the anonymous answer below there are 3 completed forms,
  // but only 1 known candidate.
  store.insert(surveyResult, answeredForm);
  store.insert(surveyResult, answeredForm);
  // Anonymous answer of a candidate.
  store.insert(surveyResult, { surveyId: faces, byCandidate: true, ...inJune });
  store.insert(token, { token: "their form", type: "surveyAccess", surveyId: faces, candidateId: hired, ...inJune });

  // Inserts one message for each object given, and an empty object stands for a sent message with
  // the default values. The chat belongs to all the candidates passed in.
  const insertChat = (people: Id[], ...messages: Partial<Message>[]) => {
    const chat = { name: "Bread", type: "candidates", address: "anna@mail.test", lastLetterAt: inJune.createdAt } as const;
    const chatId = store.insert(messageChat, chat);
    store.addLinks(messageChat, chatId, "candidates", people);
    for (const values of messages)
      store.insert(message, {
        chatId,
        message: "Hello",
        messageType: "sent",
        from: "a@mail.test",
        to: "b@mail.test",
        ...inJune,
        ...values,
      });
  };
  // Two messages to two candidates: 2 sent messages, and 2 different recipients.
  insertChat([hired, rejected], {}, {});
  // One received message, and one that could not be sent. The failed one must not raise the number
  // of sent messages above 2.
  insertChat([hired], { messageType: "inbox" }, { status: "error" });
  return vacancyId;
}

/** Returns a result as a number, lines, or diagram data. */
function resultOf(value: string) {
  // Lists are sorted from the highest `ordering` to the lowest, so the expected lines also check
  // the order of display. A line is labelled with its context if it has one, otherwise with its
  // key.
  const { type, data } = JSON.parse(value) as AnalyticsResultValue;
  if (type === "custom") return data[0];
  if (type === "value") return data[0]!.value;
  return data.toSorted((one, other) => other.ordering - one.ordering).map(({ key, context, value: count }) => [context ?? key, count]);
}

/** Returns the names of a diagram's slices. */
function namesIn(value: string) {
  // Includes the translation key, because two slices may share a context and still read
  // differently. Results of other types have no slices and give an empty list.
  const { type, data } = JSON.parse(value) as AnalyticsResultValue;
  return type === "list" ? data.map(({ key, translateKey, context }) => (translateKey ? `${translateKey} ${context}` : key)) : [];
}

/**
 * `details` and `filters` are functions because the ids do not exist yet when the table of cases
 * is built. `options` contains no ids and can be a plain object.
 */
type Options = { details?: () => object; options?: AnalyticsOptions; filters?: () => object };
type Case = [property: string, expected: unknown, options?: Options];
type Kind = keyof typeof catalogue;

/**
 * Common part of the text and the diagram result for the form "Mood", which two people have
 * answered.
 */
const mood = { type: "mood", payload: { checked: [0, 2, 4] }, count: 2 };
/**
 * Builds the eleven points from 0 to 10, with 0 for those not given. The ratings 1, 0.9, 0.7 and
 * 0.6 are the points 10, 9, 7 and 6: two promoters, one passive and one detractor, so the score is
 * (2 − 1) / 4 = 25.
 */
const points = (counts: Record<string, number>) =>
  Array.from({ length: 11 }, (_, point) => ({ name: String(point), value: counts[point] ?? 0 }));
/**
 * One bar per face. The diagram gives numbers of people where the text result gives percentages:
 * the lowest ratings are 1, 1 and 0 here, and 50, 50 and 0 there.
 */
const bars = (...values: number[]) => ["0", "0.5", "1"].map((name, index) => ({ name, value: values[index] }));
const pie: AnalyticsOptions = { diagramType: ["pie", "bar"] };
const byDay: AnalyticsOptions = { diagramType: ["bar"], xRange: "days" };

/**
 * Ages on 1 July: 26, 36, 46 and one unknown. Groups without anybody are still listed, with 0.
 */
const agesToday = [
  ["18-22", 0],
  ["23-27", 1],
  ["28-32", 0],
  ["33-37", 1],
  ["38+", 1],
  ["-", 1],
];

/**
 * Expected results by type of schema. For June, the average staff is (30 + 10 + 20 + 1) / 30 =
 * 2.03, shown as 2, and the turnover is 1 / 2.03 = 49.2%, so the rounded number is not used
 * further. The 41.5 days worked are 19 + 8 + 13.5 + 1; divided by four people they give 10.4. Shop
 * has (13.5 + 1) / 2 = 7.25, shown as 7.3. The 44 working days leave out the holiday of Olha: 21 +
 * 8 + 14 + 1. The hired candidate applied on 10 June and was hired on the 20th, hence 10 days.
 */
const cases: Record<Kind, Case[]> = {
  "User range text": [
    ["newUsersCount", 2],
    ["dismissalUsersCount", 1],
    ["countUsersAtPeriodStart", 2],
    ["countUsersAtPeriodEnd", 3],
    // Olha was employed for 30 of 30 days, Ivan for 10, Marko for 20, and Lesia for 1.
    ["averageStaff", 2],
    ["employeeTurnover", "49.2%"],
    ["retentionRate", "50%"],
    // Nobody was employed before the first day.
    ["retentionRate", "-", { filters: () => ({ departments: [ids.shop] }) }],
    ["netHireRatio", 2],
    ["countUsersWithSpecificSkills", 2, { details: () => ({ skills: [ids.bread] }) }],
    ["countUsersWithSpecificSkills", 1, { details: () => ({ skills: [ids.bread, ids.sales] }) }],
    ["countUsersWithTag", 1, { details: () => ({ tags: [ids.mentor] }) }],
    ["countDismissalUsersWithEveryTags", [["Mentor", 1]]],
    ["countUsersDismissalsWithPositions", 1, { details: () => ({ positions: [ids.baker] }) }],
    ["countLeaveRequests", 3],
    ["countUsersWithRequests", 3],
    ["countEmployeesOnLeave", 2],
    // Days of leave, in spite of its name: Olha 2, and 1 more for the sick day during them, Marko a half day.
    ["countWeekendDaysTaken", 3.5],
    // Olha 22 minus a holiday and two days off, Ivan 8, Marko 14 minus a half day, Lesia 1.
    ["countWorkDaysWorked", 41.5],
    ["amountWorkDaysWorked", 10.4],
    ["countMinMaxWorkDaysWorked", "1-19"],
    [
      "amountWorkDaysWorkedByDepartment",
      [
        ["Bakery", 13.5],
        ["Shop", 7.3],
      ],
    ],
    [
      "amountWorkDaysWorkedByPositions",
      [
        ["Baker", 13.5],
        ["-", 1],
      ],
    ],
    // 41.5 days worked, of 61 days employed.
    ["calculateWorkDaysRate", "68%"],
    // 41.5 days worked, of 44 working days.
    ["calculateWorkDaysCompletionRate", "94.3%"],
    ["countSentFormsToUsers", 3],
    // Marko has also received an anonymous form.
    ["countSentFormsToUsers", 1, { filters: () => ({ departments: [ids.shop] }) }],
    ["countCompletedFormsByUsers", 8],
    [
      "countCompletedFormsPerFormTypeToUsers",
      [
        [expect.any(String), 4],
        ["Mood", 2],
        ["Noise", 2],
      ],
    ],
    ["countUniqueUsersWithCompletedForms", 2],
    [
      "summarySurveyReportPeriod",
      { ...mood, min: { 0: 50, 0.5: 50, 1: 0 }, max: { 0: 0, 0.5: 0, 1: 100 }, avg: { 0: 0, 0.5: 50, 1: 50 } },
      { details: () => ({ survey: ids.faces }) },
    ],
    [
      "summarySurveyReportPeriod",
      { type: "slider", payload: { max: 100, step: 5 }, min: 20, max: 50, avg: 35, count: 2 },
      { details: () => ({ survey: ids.slider }) },
    ],
    ["enpsPeriod", { count: 4, enps: 25, promoters: 2, passives: 1, detractors: 1, engagementRate: "80%" }],
    [
      "enpsPeriod",
      { count: 0, enps: "-", promoters: 0, passives: 0, detractors: 0, engagementRate: "-" },
      { filters: () => ({ departments: [ids.shop] }) },
    ],
    ["countSentTestsToUsers", 2],
    ["countCompletedTestsByUsers", 3],
    ["countUniqueUsersWithCompletedTestsPeriod", 2],
    ["countCheckedTests", 2],
    ["countTestsByTypeVerified", [["Hygiene", 2]]],
    ["countSuccessfulTests", 1],
    ["countSuccessfulByTypeTests", [["Hygiene", 1]]],
    ["countFailedTests", 1],
    ["countFailedTestsByTypePermanent", [["Hygiene", 1]]],
    ["countUsersWithFinishedAssignForPeriod", 1],
    ["countUploadedFilesByUsers", 1],
  ],
  "User instance text": [
    ["countActiveUsers", 4],
    ["countActiveUsers", 2, { filters: () => ({ departments: [ids.shop, ids.bakery], positions: [ids.baker] }) }],
    ["countArchivedUsers", 3],
    ["countUsersToRecruiting", 1],
    [
      "countActiveUsersForPeriod",
      [
        ["<1", 1],
        ["3", 1],
        ["14", 0],
        ["30", 0],
        [">30", 1],
        ["-", 1],
      ],
    ],
    [
      "countUsersByExperienceCategory",
      [
        ["<1", 3],
        ["1-2", 0],
        ["2-3", 0],
        ["3-4.5", 0],
        [">4.5", 1],
      ],
    ],
    [
      "countActiveUsersByDepartment",
      [
        ["Shop", 2],
        ["Bakery", 1],
        ["-", 1],
      ],
    ],
    [
      "countUsersByPosition",
      [
        ["Baker", 2],
        ["-", 2],
      ],
    ],
    [
      "countUsersByOffice",
      [
        ["Lviv", 1],
        ["-", 3],
      ],
    ],
    [
      "countUsersByRolesInstance",
      [
        [expect.stringContaining("Role"), 1],
        ["-", 3],
      ],
    ],
    [
      "countEventsOfType",
      [
        ["Tasting", 2],
        ["-", 1],
      ],
    ],
    [
      "countPeopleBySkill",
      [
        ["Bread", 2],
        ["Sales", 1],
      ],
    ],
    ["countUsersWithSpecificSkill", 2, { details: () => ({ skill: ids.bread }) }],
    ["countUsersWithEveryTags", [["Mentor", 1]]],
    ["countUsersWithTags", 1, { details: () => ({ tags: [ids.mentor] }) }],
    ["usersCount", [["Runners", 2]]],
    ["countUsersByPolicies", [["Vacation", 2]]],
    ["countUsersByPolicyTypes", [["Days off", 2]]],
    ["countFutureEvents", 3],
    ["countFutureAssignedPeople", 1],
    ["countAssignedForms", 1],
    ["countUsersWithActiveForms", 1],
    ["countUsersWithActiveForms", 0, { filters: () => ({ departments: [ids.shop] }) }],
    ["countAssignedTests", 1],
    ["countUsersWithActiveTests", 1],
    ["countTestsSentByTypeToUsers", [["Hygiene", 1]]],
    ["countUsersWithAssigns", 2],
    ["countUsersByProcess", [["Moving", 2]]],
  ],
  "User range diagram": [
    [
      "enpsDiagramPeriod",
      {
        enps: 25,
        engagementRate: "80%",
        categories: [
          { name: "detractors", value: 1 },
          { name: "passives", value: 1 },
          { name: "promoters", value: 2 },
        ],
        rating: points({ 6: 1, 7: 1, 9: 1, 10: 1 }),
      },
      { options: pie },
    ],
    [
      "summarySurveyReportDiagramPeriod",
      { ...mood, min: bars(1, 1, 0), max: bars(0, 0, 2), avg: bars(0, 1, 1) },
      { options: pie, details: () => ({ survey: ids.faces }) },
    ],
    [
      "retentionRateDiagram",
      expect.arrayContaining([
        ["2026-06-01", 100],
        // Ivan's last day.
        ["2026-06-10", 50],
        ["2026-06-30", 100],
      ]),
      { options: byDay },
    ],
    ["retentionRateDiagram", [["2026-06", 50]], { options: { ...byDay, xRange: "months" } }],
    ["netHireRatioDiagram", [["2026-06-10", 0]], { options: byDay }],
  ],
  "User instance diagram": [
    [
      "countUsersByPositionDiagram",
      [
        ["Baker", 2],
        ["-", 2],
      ],
      { options: pie },
    ],
    [
      "countActiveUsersByDepartmentDiagram",
      [
        ["Shop", 2],
        ["Bakery", 1],
        ["-", 1],
      ],
      { options: pie },
    ],
    [
      "countUsersByOfficeDiagram",
      [
        ["Lviv", 1],
        ["-", 3],
      ],
      { options: pie },
    ],
    [
      "countUsersByRolesDiagram",
      [
        [expect.stringContaining("Role"), 1],
        ["-", 3],
      ],
      { options: pie },
    ],
    [
      "countUsersByExperienceCategoryDiagram",
      [
        ["<1", 3],
        ["1-2", 0],
        ["2-3", 0],
        ["3-4.5", 0],
        [">4.5", 1],
      ],
      { options: pie },
    ],
    [
      "countPeopleBySkillDiagram",
      [
        ["Bread", 2],
        ["Sales", 1],
      ],
      { options: pie },
    ],
    ["countUsersWithEveryTagsDiagram", [["Mentor", 1]], { options: pie }],
    ["countUsersByProcessDiagram", [["Moving", 2]], { options: pie }],
    ["countUsersByPoliciesDiagram", [["Vacation", 2]], { options: pie }],
    ["countUsersByPolicyTypesDiagram", [["Days off", 2]], { options: pie }],
    [
      "countEventsOfTypeDiagram",
      [
        ["Tasting", 2],
        ["-", 1],
      ],
      { options: pie },
    ],
  ],
  "Candidate range text": [
    ["newCandidatesCount", 3],
    ["averageCandidatePerDaysCount", 0.1],
    ["averageCandidatePerWeeksCount", 0.7],
    ["averageCandidatePerMonthsCount", 3],
    ["countCandidatesDroppedOut", 1],
    ["averageCandidateAge", { years: 31, months: 0 }],
    ["calculateAgeRange", "26-36"],
    [
      "countCandidatesByAgeGroup",
      [
        ["18-22", 0],
        ["23-27", 1],
        ["28-32", 0],
        ["33-37", 1],
        ["38+", 0],
        ["-", 1],
      ],
    ],
    [
      "countCandidatesByCity",
      [
        ["Lviv", 2],
        ["-", 1],
      ],
    ],
    ["countCandidatesByPlatforms", [["Fair", 2]]],
    ["averageTimeToHire", 10],
    ["countCandidatesForVacancy", 3, { details: () => ({ vacancy: ids.vacancyId }) }],
    ["countHiredCandidatesBySkill", [["Bread", 1]]],
    ["countCandidatesRejectedBySkills", [["Bread", 1]]],
    ["countHiredCandidatesByTag", 1, { details: () => ({ tag: ids.mentor }) }],
    ["countCandidatesRejectedByTag", 1, { details: () => ({ tag: ids.mentor }) }],
    ["countCompletedFormsByCandidates", 3],
    ["countCompletedFormsPerFormTypeToCandidates", [["Mood", 3]]],
    ["countUniqueCandidatesWithCompletedForms", 1],
    ["countCompletedTestsByCandidates", 2],
    ["countUniqueCandidatesWithCompletedTests", 1],
    ["countPassedTestsPerTestTypeToCandidates", [["Hygiene", 1]]],
    ["countFailedTestsPerTestTypeToCandidates", [["Hygiene", 1]]],
    ["sentMessageCount", 2],
    ["inboxMessageCount", 1],
    ["countUniqueSentCandidates", 2],
    ["countUniqueInboxCandidates", 1],
    ["countUploadedFilesByCandidates", 1],
  ],
  "Candidate instance text": [
    ["countActiveCandidate", 4],
    ["calculateAverageCandidateAge", { years: 36, months: 2 }],
    ["calculateAgeRangeInstance", "26-46"],
    ["countCandidatesByAgeGroupInstance", agesToday],
    ["countCandidatesOnEachSteps", [["Call", 1]]],
    ["countCandidatesOnStepForVacancyInstance", [["Call", 1]], { details: () => ({ vacancy: ids.vacancyId }) }],
    ["countOpenVacancies", 1],
    ["candidateInVacanciesCount", [["Baker", 3]]],
    ["candidateInVacancyCount", 1, { details: () => ({ vacancy: ids.vacancyId }) }],
    ["countCandidatesByPlatformsInstance", [["Fair", 1]]],
    [
      "countCandidatesBySkills",
      [
        ["Bread", 2],
        ["Sales", 1],
      ],
    ],
    ["countCandidatesWithSpecificSkillInstance", 2, { details: () => ({ skill: ids.bread }) }],
    ["countCandidatesByTags", 3, { details: () => ({ tags: [ids.mentor] }) }],
    ["countSentFormsToCandidates", 1],
    ["countSentFormsPerFormTypeToCandidates", [["Mood", 1]]],
    ["countSentTestsToCandidates", 1],
    ["countSentTestsPerFormTypeToCandidates", [["Hygiene", 1]]],
  ],
  "Candidate range diagram": [["countCandidatesByPlatformsDiagram", [["Fair", 2]], { options: pie }]],
  "Candidate instance diagram": [
    [
      "countCandidatesOnStepForVacancyDiagram",
      [["Call", 1]],
      { options: { diagramType: ["funnel", "pie", "bar"] }, details: () => ({ vacancy: ids.vacancyId }) },
    ],
    ["countCandidatesOnStepForEachVacanciesDiagram", [["Call", 1]], { options: pie }],
    ["countCandidatesByAgeGroupDiagram", agesToday, { options: pie }],
    ["candidateInVacanciesCountDiagram", [["Baker", 3]], { options: pie }],
    ["countCandidatesByPlatformsInstanceDiagram", [["Fair", 1]], { options: pie }],
  ],
};

/**
 * Flattens the table to one entry per case, so that each case runs and fails as a test of its own,
 * under its type of schema and property.
 */
const all = Object.entries(cases).flatMap(([kind, list]) =>
  list.map(([property, expected, options = {}]) => ({ kind: kind as Kind, property, expected, ...options })),
);

it.each(all)("$kind: $property", async ({ kind, property, expected, details, options = {}, filters }) => {
  const [entity, period, format] = kind.split(" ") as ["User", "range", "text" | "diagram"];
  // Cases do not state their category. It is looked up in the catalogue, which works as long as a
  // property occurs in one category of its type of schema.
  const [category] = Object.entries<object>(catalogue[kind]).find(([, properties]) => property in properties)!;
  // A range needs its first and last day, both included. An instance has a single day, which is
  // today.
  const days = period === "range" ? ["2026-06-01", "2026-06-30"] : ["2026-07-01"];
  // `details` is called here, when `beforeAll` has already filled in the ids.
  const figure = [category, property, { details: details?.(), options }] as Parameters<typeof orderWithNewSchema>[1][number];
  const { body } = await orderWithNewSchema(olha, [figure], { kind: { entity, period, format }, date_range: days, filters: filters?.() });
  // Ordering alone leaves the report without results. They are calculated by a job, which has to
  // run before the value is read.
  await vorkan.service.jobs.runDue();
  const [value] = vorkan.store.find(analyticSectionFieldValue, "blockId IN (SELECT id FROM analyticBlock WHERE reportId = ?)", body.result);
  expect(resultOf(value!.value!)).toEqual(expected);
  // Slices with the same name could not be told apart.
  if (format === "diagram") expect(new Set(namesIn(value!.value!)).size).toBe(namesIn(value!.value!).length);
});

/** Returns the results for all employees in a period. */
async function resultsFor(from: string, to: string, ...figures: [category: string, property: string][]) {
  const { body } = await orderWithNewSchema(olha, figures, { date_range: [from, to] });
  await vorkan.service.jobs.runDue();
  // Sorted by `ordering`, so that the results come back in the order in which the figures were
  // passed in.
  const values = vorkan.store.find(
    analyticSectionFieldValue,
    "blockId IN (SELECT id FROM analyticBlock WHERE reportId = ?) ORDER BY ordering",
    body.result,
  );
  return values.map(({ value }) => resultOf(value!));
}
/**
 * In the order of the equation that the next test checks: start, new, dismissed, end.
 */
const staffFigures = ["countUsersAtPeriodStart", "newUsersCount", "dismissalUsersCount", "countUsersAtPeriodEnd"].map(
  (name): [string, string] => ["users", name],
);

// A last day of work counts at the start of the period and as a dismissal, but not at the end. So
// 2 + 0 − 1 = 1 up to 10 June, and 1 + 2 − 0 = 3 from the 11th on. Starting on 31 May adds Petro
// at both places: 3 + 2 − 2 = 3.
it.each([
  // Ivan leaves on the last day.
  ["2026-06-01", "2026-06-10", [2, 0, 1, 1]],
  ["2026-06-11", "2026-06-30", [1, 2, 0, 3]],
  // Petro leaves on the first day.
  ["2026-05-31", "2026-06-30", [3, 2, 2, 3]],
])("from %s to %s, the number at the start + new − dismissed = the number at the end: %j", async (from, to, expected) => {
  expect(await resultsFor(from, to, ...staffFigures)).toEqual(expected);
});

// Adds an open vacancy and two candidates, which would change the figures for today, so it must
// not run before the table of cases.
it("the steps of a vacancy have the order of its board", async () => {
  const { store } = vorkan;
  const vacancyId = store.insert(vacancy, { name: "Cook" });
  for (const [ordering, name] of ["Trial day", "Interview"].entries()) {
    // The first step of the dictionary has the highest number, unlike that of a vacancy.
    const stepId = store.insert(step, { name, ordering: 10 + ordering });
    // The vacancy numbers its steps from 0, with the first step lowest. By the numbers of the
    // dictionary, 10 and 11, "Interview" would come first; the expected order is that of the
    // vacancy.
    store.insert(vacancyStep, { vacancyId, stepId, ordering });
    const candidateId = store.insert(candidate, { firstName: "Ada" });
    store.insert(candidateHiring, { candidateId, vacancyId, currentStepId: stepId });
  }
  const figure = ["steps", "countCandidatesOnStepForVacancyInstance", { details: { vacancy: vacancyId } }] as [string, string, object];
  const { body } = await orderWithNewSchema(olha, [figure], { kind: { entity: "Candidate", period: "instance" } });
  await vorkan.service.jobs.runDue();
  const [value] = store.find(analyticSectionFieldValue, "blockId IN (SELECT id FROM analyticBlock WHERE reportId = ?)", body.result);
  expect(resultOf(value!.value!)).toEqual([
    ["Trial day", 1],
    ["Interview", 1],
  ]);
});

// Compares both ways: a new figure in the catalogue fails this test until it has a case, and so
// does a case for a figure that no longer exists.
it("the cases above include every figure of the catalogue", () => {
  const catalogued = Object.values(catalogue).flatMap((categories) => Object.values<object>(categories).flatMap((one) => Object.keys(one)));
  expect(new Set(all.map(({ property }) => property))).toEqual(new Set(catalogued));
});

// Has to stay last, because it changes Ivan for good. His new employment must not erase the old
// one: the numbers for June are the same as before.
it("somebody who is hired again still counts in earlier periods, and only once in a period with both employments", async () => {
  const rehire = { status: "active", hireDate: "2026-07-01", dismissalDate: null, departmentId: ids.shop };
  expect((await olha.patch(`/users/common/${ids.ivan}`, rehire)).status).toBe(200);
  expect(await resultsFor("2026-06-01", "2026-06-30", ...staffFigures)).toEqual([2, 2, 1, 3]);
  // Up to 1 July there are four new employees: Marko, Lesia, Nina and Ivan once more. With the two
  // at the start and one dismissal, 2 + 4 − 1 = 5.
  expect(await resultsFor("2026-06-01", "2026-07-01", ...staffFigures)).toEqual([2, 4, 1, 5]);
  // On 1 July, everybody works except Olha: 45.5 days of five people.
  expect(await resultsFor("2026-06-01", "2026-07-01", ["leaves", "amountWorkDaysWorked"])).toEqual([9.1]);
});
