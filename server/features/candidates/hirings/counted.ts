/** Returns the SQL condition for hirings of existing vacancies. Those of deleted vacancies are only history and not counted. */
export const hasVacancySql = (hiring = "hiring") => `${hiring}.vacancyId IS NOT NULL`;

/**
 * Returns the SQL condition for hirings of active candidates without an outcome. The candidate is looked up last, because counts check
 * every hiring.
 */
export const isInProgressSql = (hiring = "hiring") =>
  `${hiring}.status = 'active' AND ${hiring}.closedStatus IS NULL
    AND (SELECT candidate.status FROM candidate WHERE candidate.id = ${hiring}.candidateId) = 'active'`;
