import { idsOf } from "#common/analyticsDetails.ts";
import type { Sql } from "../../../engine/data/database.ts";
import { isCounted } from "../../candidates/hirings/counted.ts";
import { figure, lines, nothing, rounded, type Facts, type Figure } from "./facts.ts";

const hirings = "candidatesVacancy AS hiring";

type Named = { key: string; value: number };

/** Candidates by something that they stand on or come from: the query has them as "shown". */
const shownBy = (facts: Facts, join: string, order: string, ...conditions: (Sql | string)[]) => {
  const all = conditions.map((condition) => (typeof condition === "string" ? { sql: condition, values: [] } : condition));
  return lines(
    facts.all<Named>(
      `SELECT shown.name AS key, count(DISTINCT candidate.id) AS value FROM ${hirings} JOIN candidate ON candidate.id = hiring.candidateId ${join}
        WHERE ${[isCounted(), ...all.map(({ sql }) => sql)].join(" AND ")} GROUP BY shown.id ORDER BY ${order}`,
      ...all.flatMap(({ values }) => values),
    ),
  );
};

const platform = "JOIN platform AS shown ON shown.id = hiring.platformId";
const step = "JOIN candidatesStep AS stood ON stood.candidateVacancyId = hiring.id JOIN step AS shown ON shown.id = stood.stepId";
const openVacancy = "JOIN vacancy AS shown ON shown.id = hiring.vacancyId AND shown.status = 'open'";
const frequent = "value DESC, key";
/** Who is still being hired. */
const isNow = "candidate.status = 'active' AND hiring.status = 'active'";

/** How old new candidates are on the last day, in months, with null where nobody knows. */
function agesOf(facts: Facts): (number | null)[] {
  const { sql, values } = facts.during("createdAt");
  const [year, month, day] = facts.asked.to.split("-").map(Number) as [number, number, number];
  return facts.all<{ birthDate: string | null }>(`SELECT birthDate FROM candidate WHERE ${sql}`, ...values).map(({ birthDate }) => {
    if (!birthDate) return null;
    const [bornYear, bornMonth, bornDay] = birthDate.split("-").map(Number) as [number, number, number];
    return (year - bornYear) * 12 + month - bornMonth - (day < bornDay ? 1 : 0);
  });
}

const ageGroups = ["18-22", "23-27", "28-32", "33-37", "38+"];

function ages(facts: Facts) {
  const counts = new Map(ageGroups.map((group) => [group, 0]));
  for (const months of agesOf(facts)) {
    const years = months === null ? -1 : Math.floor(months / 12);
    const group = ageGroups.findLast((one) => years >= Number.parseInt(one, 10)) ?? nothing;
    counts.set(group, (counts.get(group) ?? 0) + 1);
  }
  return lines(
    [...counts].map(([key, value]) => ({
      key,
      ...(key !== nothing && { translateKey: "countCandidatesByAgeGroupYears" }),
      value,
      translateValue: "countCandidatesByAgeGroupCount",
    })),
  );
}

const averageAge: Figure = (facts) => {
  const known = agesOf(facts).filter((months) => months !== null);
  if (known.length === 0) return figure(nothing);
  const months = Math.floor(known.reduce((sum, one) => sum + one, 0) / known.length);
  return { type: "custom", data: [{ years: Math.floor(months / 12), months: months % 12 }] };
};

/** Hirings that reached a closing step of a type; the day was kept as the company has it. */
const closed = ({ asked }: Facts, type: string): Sql => ({
  sql: `${isCounted()} AND closedStatus = ? AND closedAt BETWEEN ? AND ?`,
  values: [type, asked.from, asked.to],
});

const timeToHire: Figure = (facts) => {
  const { sql, values } = closed(facts, "successful");
  const found = facts.all<{ days: number | null }>(
    `SELECT avg(max(0, julianday(closedAt) - julianday(substr(createdAt, 1, 10)))) AS days FROM ${hirings} WHERE ${sql}`,
    ...values,
  );
  const days = found[0]!.days;
  return days === null ? figure(nothing) : figure(rounded(days), "averageTimeToHireDays");
};

export const candidateFigures = {
  newCandidatesCount: (facts) => figure(facts.count("*", "candidate", facts.during("createdAt"))),
  countCandidatesDroppedOut: (facts) => figure(facts.count("*", hirings, closed(facts, "rejected"))),
  averageCandidateAge: averageAge,
  countCandidatesByAgeGroup: ages,
  countCandidatesByPlatforms: (facts) => shownBy(facts, platform, frequent, facts.during("hiring.createdAt")),
  averageTimeToHire: timeToHire,
  countCandidatesOnStepForVacancyDiagram: (facts) =>
    shownBy(facts, step, "shown.ordering DESC", isNow, "stood.current = 1", {
      sql: "hiring.vacancyId = ?",
      values: [idsOf(facts.asked.details.vacancy)[0] ?? ""],
    }),
  candidateInVacanciesCountDiagram: (facts) => shownBy(facts, openVacancy, frequent, isNow),
  countCandidatesByPlatformsInstanceDiagram: (facts) => shownBy(facts, platform, frequent, isNow),
} satisfies Record<string, Figure>;
