/** Condition for hirings of existing vacancies. Others are only history. */
export const isCounted = (hiring = "hiring") => `${hiring}.vacancyId IS NOT NULL`;

/** Condition for hirings of active candidates without an outcome. The candidate is looked up last, because counts check every hiring. */
export const isInProgress = (hiring = "hiring") =>
  `${hiring}.status = 'active' AND ${hiring}.closedStatus IS NULL
    AND (SELECT candidate.status FROM candidate WHERE candidate.id = ${hiring}.candidateId) = 'active'`;
