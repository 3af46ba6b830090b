/*
 * Calculates the figures about candidates, their hirings, vacancies, emails and files. Conditions
 * are functions that turn the query into an SQL fragment with its values, so one calculation can
 * serve new, active, hired or rejected candidates. Most figures are counted in SQL, whereas ages
 * and hiring times are worked out here from the selected rows. The record at the end binds
 * calculations to conditions under the property names by which they are looked up. Fragments refer
 * to tables by fixed names, so each one fits only queries that provide those names.
 */
import { idsOf } from "#common/analyticsDetails.ts";
import type { AnalyticsResultValue } from "#common/analyticsResults.ts";
import { partsOf } from "#common/calendarDays.ts";
import { candidate } from "#common/records/candidate.ts";
import { messageChat } from "#common/records/message.ts";
import { DateTime } from "luxon";
import type { Sql } from "../../../engine/data/database.ts";
import { linkRows } from "../../../engine/data/links.ts";
import { hasVacancySql, isInProgressSql } from "../../candidates/public.ts";
import { daysIn, monthsIn } from "../steps.ts";
import { allOf, singleValue, grouped, peopleWithAll, lines, noValue, rounded, type FigureData, type Figure } from "./figureData.ts";

/**
 * Conditions and joins that mention `hiring` depend on this alias, so they need a query that
 * selects from this constant.
 */
const hirings = "candidatesVacancy AS hiring";

type NamedCount = { key: string; value: number };
type CandidateCondition = (data: FigureData) => Sql;

/**
 * Ignores the query, so the result can be called without an argument and still be passed as a
 * `CandidateCondition`.
 */
const fixedCondition = (sql: string) => (): Sql => ({ sql, values: [] });
const isActive = fixedCondition("candidate.status = 'active'");
const isNew: CandidateCondition = (data) => data.inPeriod("candidate.createdAt");
/** Unlike `isInProgressSql`, includes hirings with an outcome until they are archived. */
const hasActiveHiringSql = "candidate.status = 'active' AND hiring.status = 'active'";
/**
 * Only the first selected vacancy counts; further ids are ignored.
 */
const ofVacancy: CandidateCondition = ({ query }) => ({ sql: "hiring.vacancyId = ?", values: [idsOf(query.details.vacancy)[0] ?? ""] });

/** Returns the condition for hirings that ended successfully or with a rejection in the period. */
const closed = ({ query }: FigureData, type: "successful" | "rejected"): Sql => ({
  sql: `${hasVacancySql()} AND closedStatus = ? AND closedAt BETWEEN ? AND ?`,
  values: [type, query.from, query.to],
});

/** Returns the condition for candidates with a hiring that ended in the period. */
const hasEnded =
  (type: "successful" | "rejected"): CandidateCondition =>
  (data) => {
    // `closedAt` is compared with the first and last day, both included, whereas `createdAt` is
    // compared with the timestamps `since` and `until`.
    const { sql, values } = closed(data, type);
    // The subquery yields each candidate once, however many of their hirings ended, and keeps the
    // unqualified hiring columns apart from those of the outer query.
    return { sql: `candidate.id IN (SELECT candidateId FROM ${hirings} WHERE ${sql})`, values };
  };
const [wasHired, wasRejected] = [hasEnded("successful"), hasEnded("rejected")];

/** Counts candidates by a related record, which the join provides as "shown". */
const countByRecord = (data: FigureData, join: string, order: string, ...conditions: (Sql | string)[]) => {
  // Values come from the conditions alone, so `join` and `order` must not contain placeholders.
  const { sql, values } = allOf([hasVacancySql(), ...conditions]);
  // Somebody with two hirings on one platform counts once there, but with hirings on two platforms
  // once on each, so the lines can add up to more than the number of candidates. Grouping by id
  // keeps records with the same name on separate lines.
  return lines(
    data.all<NamedCount>(
      `SELECT shown.name AS key, count(DISTINCT candidate.id) AS value FROM ${hirings} JOIN candidate ON candidate.id = hiring.candidateId ${join}
        WHERE ${sql} GROUP BY shown.id ORDER BY ${order}`,
      ...values,
    ),
  );
};

/**
 * As an inner join, this leaves out hirings without a platform instead of showing them under a
 * missing name.
 */
const platform = "JOIN platform AS shown ON shown.id = hiring.platformId";
const step = "JOIN step AS shown ON shown.id = hiring.currentStepId";
const openVacancy = "JOIN vacancy AS shown ON shown.id = hiring.vacancyId AND shown.status = 'open'";
/**
 * `value` and `key` are the result columns of the queries that use this order; the key decides
 * between equal counts.
 */
const byFrequency = "value DESC, key";

/**
 * The creation of the hiring matters, not that of the candidate, so somebody known for longer
 * counts again with a new hiring.
 */
const newByPlatform: Figure = (data) => countByRecord(data, platform, byFrequency, data.inPeriod("hiring.createdAt"));
const byPlatform: Figure = (data) => countByRecord(data, platform, byFrequency, hasActiveHiringSql);
const byVacancy: Figure = (data) => countByRecord(data, openVacancy, byFrequency, hasActiveHiringSql);
const byStep: Figure = (data) => countByRecord(data, step, "shown.ordering DESC", hasActiveHiringSql);

/** Order of the vacancy's board, which may no longer contain the steps of finished hirings. */
const boardOrder = `(SELECT vacancyStep.ordering FROM vacancyStep WHERE vacancyStep.vacancyId = hiring.vacancyId AND vacancyStep.stepId = shown.id)
  NULLS LAST, shown.ordering DESC`;
/**
 * The vacancy condition is also needed for the order: `boardOrder` reads `hiring.vacancyId`, which
 * is the same throughout a step's group only if a single vacancy is selected.
 */
const byStepOfVacancy: Figure = (data) => countByRecord(data, step, boardOrder, hasActiveHiringSql, ofVacancy(data));

/** Returns the ages of candidates on the last day in months; null if unknown. */
function agesOf(data: FigureData, condition: CandidateCondition): (number | null)[] {
  const { sql, values } = condition(data);
  const [year, month, day] = partsOf(data.query.to);
  return data.all<{ birthDate: string | null }>(`SELECT birthDate FROM candidate WHERE ${sql}`, ...values).map(({ birthDate }) => {
    // Unknown ages stay in the list, because the age groups count them too; averages and ranges
    // drop them through `knownAgesOf`.
    if (!birthDate) return null;
    const [bornYear, bornMonth, bornDay] = partsOf(birthDate);
    // A month counts once its day is reached. Born on 2000-05-20, somebody is 24 * 12 + 3 - 5 - 1
    // = 285 months old on 2024-03-10, which is 23 years and 9 months.
    return (year - bornYear) * 12 + month - bornMonth - (day < bornDay ? 1 : 0);
  });
}
const knownAgesOf = (data: FigureData, condition: CandidateCondition) => agesOf(data, condition).filter((months) => months !== null);

/**
 * Must stay in ascending order, because the last group whose first number is reached wins. The
 * upper numbers are only labels.
 */
const ageGroups = ["18-22", "23-27", "28-32", "33-37", "38+"];

function countAgeGroups(data: FigureData, condition: CandidateCondition): NamedCount[] {
  // Starting every group at 0 keeps empty groups in the result and fixes their order.
  const counts = new Map(ageGroups.map((group) => [group, 0]));
  for (const months of agesOf(data, condition)) {
    // With -1, an unknown age is below the first number of every group. 335 months become 27
    // years, which reach 23 but not 28, so the group is "23-27".
    const years = months === null ? -1 : Math.floor(months / 12);
    // Compares with the first number of each group. Unknown ages and those below 18 have no group.
    const group = ageGroups.findLast((one) => years >= Number.parseInt(one, 10)) ?? noValue;
    // The fallback to 0 is for `noValue`, which is not in the map at first and therefore becomes
    // the last line, present only if somebody belongs there.
    counts.set(group, (counts.get(group) ?? 0) + 1);
  }
  return [...counts].map(([key, value]) => ({ key, value }));
}

/**
 * The line for `noValue` gets no `translateKey`, as it is not a range of years.
 */
const countByAgeGroup =
  (condition: CandidateCondition): Figure =>
  (data) =>
    lines(
      countAgeGroups(data, condition).map(({ key, value }) => ({
        key,
        ...(key !== noValue && { translateKey: "countCandidatesByAgeGroupYears" }),
        value,
        translateValue: "countCandidatesByAgeGroupCount",
      })),
    );

const averageAge =
  (condition: CandidateCondition): Figure =>
  (data) => {
    const knownAges = knownAgesOf(data, condition);
    // Without known ages, the division below would give NaN.
    if (knownAges.length === 0) return singleValue(noValue);
    // Averages months rather than whole years, then rounds down: 285 and 300 months give 292,
    // shown as 24 years and 4 months.
    const months = Math.floor(knownAges.reduce((sum, one) => sum + one, 0) / knownAges.length);
    return { type: "custom", data: [{ years: Math.floor(months / 12), months: months % 12 }] };
  };

/** Returns the lowest and highest age. */
const ageRange =
  (condition: CandidateCondition): Figure =>
  (data) => {
    const years = knownAgesOf(data, condition)
      .map((months) => Math.floor(months / 12))
      .toSorted((one, other) => one - other);
    const [first, last] = [years[0], years.at(-1)];
    // Compares with undefined, because an age of 0 is a valid result.
    if (first === undefined || last === undefined) return singleValue(noValue);
    // A single age is shown as one number, such as 31, and different ones as "22-41".
    const value = first === last ? first : `${first}-${last}`;
    return { type: "value", data: [{ key: "", value, translateValue: "calculateAgeRangeYears", translateCount: last, ordering: 0 }] };
  };

/**
 * Averages over hirings, not candidates, so somebody hired twice in the period contributes twice.
 * The hiring may have been created before the period.
 */
const timeToHire: Figure = (data) => {
  const { sql, values } = closed(data, "successful");
  const found = data.all<{ createdAt: string; closedAt: string }>(`SELECT createdAt, closedAt FROM ${hirings} WHERE ${sql}`, ...values);
  if (found.length === 0) return singleValue(noValue);
  const days = found.map(({ createdAt, closedAt }) => {
    // `createdAt` is a point in time, so its day depends on the zone: 22:30 UTC on 1 March is
    // already 2 March two hours further east.
    const from = DateTime.fromISO(createdAt, { zone: data.query.zone }).toISODate()!;
    // The lower limit keeps a closing day before the creation day from reducing the average.
    return Math.max(0, daysIn({ from, to: closedAt }) - 1);
  });
  return singleValue(rounded(days.reduce((sum, count) => sum + count, 0) / days.length), "averageTimeToHireDays");
};

const countCandidates = (data: FigureData, ...conditions: Sql[]) => data.count("*", "candidate", ...conditions);
const countNew = (data: FigureData) => countCandidates(data, isNew(data));

/** Counts candidates per skill. */
const bySkill =
  (condition: CandidateCondition): Figure =>
  (data) => {
    // The condition has to qualify its columns with `candidate`, since the query below joins three
    // tables. Candidates without skills do not appear.
    const { sql, values } = condition(data);
    return lines(
      data.all<NamedCount>(
        `SELECT skill.name AS key, count(DISTINCT candidate.id) AS value FROM candidatesSkill JOIN skill ON skill.id = skillId
          JOIN candidate ON candidate.id = candidateId WHERE ${sql} GROUP BY skill.id ORDER BY ${byFrequency}`,
        ...values,
      ),
    );
  };

/**
 * Both row queries must name their columns `owner` and `entry`, which `peopleWithAll` reads.
 */
const skillRows = "SELECT candidateId AS owner, skillId AS entry FROM candidatesSkill";
const tagRows = `SELECT owner, linked AS entry FROM ${linkRows(candidate, "tags")}`;

/** Counts candidates with all selected skills or tags. */
const countWithAll =
  (detail: "skill" | "tag" | "tags", rows: string, condition: CandidateCondition): Figure =>
  (data) => {
    // With two different ids selected, only candidates linked to both pass. An empty selection
    // matches nobody.
    const { sql, values } = peopleWithAll(rows, data.query.details[detail]);
    return singleValue(countCandidates(data, condition(data), { sql: `id IN (SELECT id FROM (${sql}))`, values }));
  };

function countByCity(data: FigureData): AnalyticsResultValue {
  // Grouping by the first result column uses the trimmed city, so "Bonn" with and without
  // surrounding spaces shares a line, and blank cities join the missing ones.
  const { sql, values } = isNew(data);
  const found = data.all<{ city: string | null; count: number }>(
    `SELECT nullif(trim(city), '') AS city, count(*) AS count FROM candidate WHERE ${sql} GROUP BY 1`,
    ...values,
  );
  return grouped(found.map((one) => [one.city, one.count]));
}

/** Returns the condition for emails to or from candidates. */
const emailCondition = (data: FigureData, type: "sent" | "inbox"): Sql => {
  // The type is written into the SQL text, so the period's two timestamps are the only values.
  const { sql, values } = data.inPeriod("createdAt");
  const ofCandidates = "chatId IN (SELECT id FROM messageChat WHERE type = 'candidates')";
  return { sql: `messageType = '${type}' AND status = 'success' AND ${ofCandidates} AND ${sql}`, values };
};
const countEmails =
  (type: "sent" | "inbox"): Figure =>
  (data) =>
    singleValue(data.count("*", "message", emailCondition(data, type)));
const countCorrespondents =
  (type: "sent" | "inbox"): Figure =>
  (data) => {
    // Selects the chats that have a matching email, then counts the candidates linked to them.
    // Each candidate counts once across several chats, and a chat with several candidates counts
    // them all.
    const { sql, values } = emailCondition(data, type);
    return singleValue(
      data.count("DISTINCT linked", linkRows(messageChat, "candidates"), {
        sql: `owner IN (SELECT chatId FROM message WHERE ${sql})`,
        values,
      }),
    );
  };

export const candidateFigures = {
  newCandidatesCount: (data) => singleValue(countNew(data)),
  averageCandidatePerDaysCount: (data) => singleValue(rounded(countNew(data) / daysIn(data.query), 2)),
  // Uses fractions of weeks rather than calendar weeks: 45 new candidates in 30 days give 10.5.
  averageCandidatePerWeeksCount: (data) => singleValue(rounded((7 * countNew(data)) / daysIn(data.query), 2)),
  averageCandidatePerMonthsCount: (data) => singleValue(rounded(countNew(data) / monthsIn(data.query), 2)),
  countActiveCandidate: (data) => singleValue(countCandidates(data, isActive())),
  // Somebody rejected for two vacancies in the period counts once.
  countCandidatesDroppedOut: (data) => singleValue(data.count("DISTINCT candidateId", hirings, closed(data, "rejected"))),
  averageCandidateAge: averageAge(isNew),
  calculateAverageCandidateAge: averageAge(isActive),
  calculateAgeRange: ageRange(isNew),
  calculateAgeRangeInstance: ageRange(isActive),
  countCandidatesByAgeGroup: countByAgeGroup(isNew),
  countCandidatesByAgeGroupInstance: countByAgeGroup(isActive),
  // Without `translateKey`, because diagrams would show its text instead of the age group.
  countCandidatesByAgeGroupDiagram: (data) => lines(countAgeGroups(data, isActive)),
  countCandidatesByCity: countByCity,
  countCandidatesByPlatforms: newByPlatform,
  countCandidatesByPlatformsDiagram: newByPlatform,
  countCandidatesByPlatformsInstance: byPlatform,
  countCandidatesByPlatformsInstanceDiagram: byPlatform,
  countCandidatesBySkills: bySkill(isActive),
  countHiredCandidatesBySkill: bySkill(wasHired),
  countCandidatesRejectedBySkills: bySkill(wasRejected),
  countCandidatesWithSpecificSkillInstance: countWithAll("skill", skillRows, isActive),
  countCandidatesByTags: countWithAll("tags", tagRows, isActive),
  countHiredCandidatesByTag: countWithAll("tag", tagRows, wasHired),
  countCandidatesRejectedByTag: countWithAll("tag", tagRows, wasRejected),
  averageTimeToHire: timeToHire,
  // Ignores the period and counts the vacancies that are open when the figure is calculated.
  countOpenVacancies: (data) => singleValue(data.count("*", "vacancy", "status = 'open'")),
  countCandidatesForVacancy: (data) =>
    singleValue(data.count("DISTINCT candidateId", hirings, ofVacancy(data), data.inPeriod("createdAt"))),
  candidateInVacancyCount: (data) => singleValue(data.count("DISTINCT candidateId", hirings, ofVacancy(data), isInProgressSql())),
  candidateInVacanciesCount: byVacancy,
  candidateInVacanciesCountDiagram: byVacancy,
  countCandidatesOnEachSteps: byStep,
  countCandidatesOnStepForEachVacanciesDiagram: byStep,
  countCandidatesOnStepForVacancyInstance: byStepOfVacancy,
  countCandidatesOnStepForVacancyDiagram: byStepOfVacancy,
  sentMessageCount: countEmails("sent"),
  inboxMessageCount: countEmails("inbox"),
  countUniqueSentCandidates: countCorrespondents("sent"),
  countUniqueInboxCandidates: countCorrespondents("inbox"),
  // Counts rows of `file`, so a file linked to several candidates counts once.
  countUploadedFilesByCandidates: (data) =>
    singleValue(data.count("*", "file", data.inPeriod("createdAt"), `id IN (SELECT linked FROM ${linkRows(candidate, "files")})`)),
} satisfies Record<string, Figure>;
