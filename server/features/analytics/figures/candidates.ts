import { idsOf } from "#common/analyticsDetails.ts";
import type { AnalyticsResultValue } from "#common/analyticsResults.ts";
import { partsOf } from "#common/calendarDays.ts";
import { candidate } from "#common/records/candidate.ts";
import { messageChat } from "#common/records/message.ts";
import { DateTime } from "luxon";
import type { Sql } from "../../../engine/data/database.ts";
import { linkRows } from "../../../engine/data/links.ts";
import { isCounted, isInProgress } from "../../candidates/public.ts";
import { daysIn, monthsIn } from "../steps.ts";
import { allOf, figure, grouped, heldBy, lines, nothing, rounded, type EmployeeFacts, type Figure } from "./facts.ts";

const hirings = "candidatesVacancy AS hiring";

type Named = { key: string; value: number };
type Of = (facts: EmployeeFacts) => Sql;

const plain = (sql: string) => (): Sql => ({ sql, values: [] });
const isActive = plain("candidate.status = 'active'");
const isNew: Of = (facts) => facts.during("candidate.createdAt");
/** Candidates with an active hiring. */
const isNow = "candidate.status = 'active' AND hiring.status = 'active'";
const ofVacancy: Of = ({ asked }) => ({ sql: "hiring.vacancyId = ?", values: [idsOf(asked.details.vacancy)[0] ?? ""] });

/** Selects hirings that ended on a type of closing step, by the stored day. */
const closed = ({ asked }: EmployeeFacts, type: "successful" | "rejected"): Sql => ({
  sql: `${isCounted()} AND closedStatus = ? AND closedAt BETWEEN ? AND ?`,
  values: [type, asked.from, asked.to],
});

/** Counts candidates whose hirings ended this way. */
const whoEnded =
  (type: "successful" | "rejected"): Of =>
  (facts) => {
    const { sql, values } = closed(facts, type);
    return { sql: `candidate.id IN (SELECT candidateId FROM ${hirings} WHERE ${sql})`, values };
  };
const [wasHired, wasRejected] = [whoEnded("successful"), whoEnded("rejected")];

/** Counts candidates by a related record, which the join provides as "shown". */
const shownBy = (facts: EmployeeFacts, join: string, order: string, ...conditions: (Sql | string)[]) => {
  const { sql, values } = allOf([isCounted(), ...conditions]);
  return lines(
    facts.all<Named>(
      `SELECT shown.name AS key, count(DISTINCT candidate.id) AS value FROM ${hirings} JOIN candidate ON candidate.id = hiring.candidateId ${join}
        WHERE ${sql} GROUP BY shown.id ORDER BY ${order}`,
      ...values,
    ),
  );
};

const platform = "JOIN platform AS shown ON shown.id = hiring.platformId";
const step = "JOIN step AS shown ON shown.id = hiring.currentStepId";
const openVacancy = "JOIN vacancy AS shown ON shown.id = hiring.vacancyId AND shown.status = 'open'";
const frequent = "value DESC, key";

const newByPlatform: Figure = (facts) => shownBy(facts, platform, frequent, facts.during("hiring.createdAt"));
const byPlatform: Figure = (facts) => shownBy(facts, platform, frequent, isNow);
const byVacancy: Figure = (facts) => shownBy(facts, openVacancy, frequent, isNow);
const byStep: Figure = (facts) => shownBy(facts, step, "shown.ordering DESC", isNow);
const byStepOfVacancy: Figure = (facts) => shownBy(facts, step, "shown.ordering DESC", isNow, ofVacancy(facts));

/** Returns the ages of candidates on the last day in months; null if unknown. */
function agesOf(facts: EmployeeFacts, who: Of): (number | null)[] {
  const { sql, values } = who(facts);
  const [year, month, day] = partsOf(facts.asked.to);
  return facts.all<{ birthDate: string | null }>(`SELECT birthDate FROM candidate WHERE ${sql}`, ...values).map(({ birthDate }) => {
    if (!birthDate) return null;
    const [bornYear, bornMonth, bornDay] = partsOf(birthDate);
    return (year - bornYear) * 12 + month - bornMonth - (day < bornDay ? 1 : 0);
  });
}
const knownAgesOf = (facts: EmployeeFacts, who: Of) => agesOf(facts, who).filter((months) => months !== null);

const ageGroups = ["18-22", "23-27", "28-32", "33-37", "38+"];

function inAgeGroups(facts: EmployeeFacts, who: Of): Named[] {
  const counts = new Map(ageGroups.map((group) => [group, 0]));
  for (const months of agesOf(facts, who)) {
    const years = months === null ? -1 : Math.floor(months / 12);
    const group = ageGroups.findLast((one) => years >= Number.parseInt(one, 10)) ?? nothing;
    counts.set(group, (counts.get(group) ?? 0) + 1);
  }
  return [...counts].map(([key, value]) => ({ key, value }));
}

const ages =
  (who: Of): Figure =>
  (facts) =>
    lines(
      inAgeGroups(facts, who).map(({ key, value }) => ({
        key,
        ...(key !== nothing && { translateKey: "countCandidatesByAgeGroupYears" }),
        value,
        translateValue: "countCandidatesByAgeGroupCount",
      })),
    );

const averageAge =
  (who: Of): Figure =>
  (facts) => {
    const known = knownAgesOf(facts, who);
    if (known.length === 0) return figure(nothing);
    const months = Math.floor(known.reduce((sum, one) => sum + one, 0) / known.length);
    return { type: "custom", data: [{ years: Math.floor(months / 12), months: months % 12 }] };
  };

/** Returns the lowest and highest age. */
const ageRange =
  (who: Of): Figure =>
  (facts) => {
    const years = knownAgesOf(facts, who)
      .map((months) => Math.floor(months / 12))
      .toSorted((one, other) => one - other);
    const [first, last] = [years[0], years.at(-1)];
    if (first === undefined || last === undefined) return figure(nothing);
    const value = first === last ? first : `${first}-${last}`;
    return { type: "value", data: [{ key: "", value, translateValue: "calculateAgeRangeYears", translateCount: last, ordering: 0 }] };
  };

const timeToHire: Figure = (facts) => {
  const { sql, values } = closed(facts, "successful");
  const found = facts.all<{ createdAt: string; closedAt: string }>(`SELECT createdAt, closedAt FROM ${hirings} WHERE ${sql}`, ...values);
  if (found.length === 0) return figure(nothing);
  const days = found.map(({ createdAt, closedAt }) => {
    const from = DateTime.fromISO(createdAt, { zone: facts.asked.zone }).toISODate()!;
    return Math.max(0, daysIn({ from, to: closedAt }) - 1);
  });
  return figure(rounded(days.reduce((sum, count) => sum + count, 0) / days.length), "averageTimeToHireDays");
};

const count = (facts: EmployeeFacts, ...conditions: Sql[]) => facts.count("*", "candidate", ...conditions);
const newcomers = (facts: EmployeeFacts) => count(facts, isNew(facts));

/** Counts candidates per skill. */
const bySkill =
  (who: Of): Figure =>
  (facts) => {
    const { sql, values } = who(facts);
    return lines(
      facts.all<Named>(
        `SELECT skill.name AS key, count(DISTINCT candidate.id) AS value FROM candidatesSkill JOIN skill ON skill.id = skillId
          JOIN candidate ON candidate.id = candidateId WHERE ${sql} GROUP BY skill.id ORDER BY ${frequent}`,
        ...values,
      ),
    );
  };

const skillsHeld = "SELECT candidateId AS owner, skillId AS one FROM candidatesSkill";
const tagsHeld = `SELECT owner, linked AS one FROM ${linkRows(candidate, "tags")}`;

/** Counts candidates with all selected skills or tags. */
const having =
  (detail: "skill" | "tag" | "tags", held: string, who: Of): Figure =>
  (facts) => {
    const { sql, values } = heldBy(held, facts.asked.details[detail]);
    return figure(count(facts, who(facts), { sql: `id IN (SELECT id FROM (${sql}))`, values }));
  };

function cities(facts: EmployeeFacts): AnalyticsResultValue {
  const { sql, values } = isNew(facts);
  const found = facts.all<{ city: string | null; count: number }>(
    `SELECT nullif(trim(city), '') AS city, count(*) AS count FROM candidate WHERE ${sql} GROUP BY 1`,
    ...values,
  );
  return grouped(found.map((one) => [one.city, one.count]));
}

/** Counts emails to or from candidates. */
const letters = (facts: EmployeeFacts, type: "sent" | "inbox"): Sql => {
  const { sql, values } = facts.during("createdAt");
  const ofCandidates = "chatId IN (SELECT id FROM messageChat WHERE type = 'candidates')";
  return { sql: `messageType = '${type}' AND status = 'success' AND ${ofCandidates} AND ${sql}`, values };
};
const countLetters =
  (type: "sent" | "inbox"): Figure =>
  (facts) =>
    figure(facts.count("*", "message", letters(facts, type)));
const countWriters =
  (type: "sent" | "inbox"): Figure =>
  (facts) => {
    const { sql, values } = letters(facts, type);
    return figure(
      facts.count("DISTINCT linked", linkRows(messageChat, "candidates"), {
        sql: `owner IN (SELECT chatId FROM message WHERE ${sql})`,
        values,
      }),
    );
  };

export const candidateFigures = {
  newCandidatesCount: (facts) => figure(newcomers(facts)),
  averageCandidatePerDaysCount: (facts) => figure(rounded(newcomers(facts) / daysIn(facts.asked), 2)),
  averageCandidatePerWeeksCount: (facts) => figure(rounded((7 * newcomers(facts)) / daysIn(facts.asked), 2)),
  averageCandidatePerMonthsCount: (facts) => figure(rounded(newcomers(facts) / monthsIn(facts.asked), 2)),
  countActiveCandidate: (facts) => figure(count(facts, isActive())),
  countCandidatesDroppedOut: (facts) => figure(facts.count("DISTINCT candidateId", hirings, closed(facts, "rejected"))),
  averageCandidateAge: averageAge(isNew),
  calculateAverageCandidateAge: averageAge(isActive),
  calculateAgeRange: ageRange(isNew),
  calculateAgeRangeInstance: ageRange(isActive),
  countCandidatesByAgeGroup: ages(isNew),
  countCandidatesByAgeGroupInstance: ages(isActive),
  // The names of slices need the numbers besides the unit.
  countCandidatesByAgeGroupDiagram: (facts) => lines(inAgeGroups(facts, isActive)),
  countCandidatesByCity: cities,
  countCandidatesByPlatforms: newByPlatform,
  countCandidatesByPlatformsDiagram: newByPlatform,
  countCandidatesByPlatformsInstance: byPlatform,
  countCandidatesByPlatformsInstanceDiagram: byPlatform,
  countCandidatesBySkills: bySkill(isActive),
  countHiredCandidatesBySkill: bySkill(wasHired),
  countCandidatesRejectedBySkills: bySkill(wasRejected),
  countCandidatesWithSpecificSkillInstance: having("skill", skillsHeld, isActive),
  countCandidatesByTags: having("tags", tagsHeld, isActive),
  countHiredCandidatesByTag: having("tag", tagsHeld, wasHired),
  countCandidatesRejectedByTag: having("tag", tagsHeld, wasRejected),
  averageTimeToHire: timeToHire,
  countOpenVacancies: (facts) => figure(facts.count("*", "vacancy", "status = 'open'")),
  countCandidatesForVacancy: (facts) => figure(facts.count("DISTINCT candidateId", hirings, ofVacancy(facts), facts.during("createdAt"))),
  candidateInVacancyCount: (facts) => figure(facts.count("DISTINCT candidateId", hirings, ofVacancy(facts), isInProgress())),
  candidateInVacanciesCount: byVacancy,
  candidateInVacanciesCountDiagram: byVacancy,
  countCandidatesOnEachSteps: byStep,
  countCandidatesOnStepForEachVacanciesDiagram: byStep,
  countCandidatesOnStepForVacancyInstance: byStepOfVacancy,
  countCandidatesOnStepForVacancyDiagram: byStepOfVacancy,
  sentMessageCount: countLetters("sent"),
  inboxMessageCount: countLetters("inbox"),
  countUniqueSentCandidates: countWriters("sent"),
  countUniqueInboxCandidates: countWriters("inbox"),
  countUploadedFilesByCandidates: (facts) =>
    figure(facts.count("*", "file", facts.during("createdAt"), `id IN (SELECT linked FROM ${linkRows(candidate, "files")})`)),
} satisfies Record<string, Figure>;
