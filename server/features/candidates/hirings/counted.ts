/** Condition for hirings of existing vacancies. Others are only history. */
export const isCounted = (hiring = "hiring") => `${hiring}.vacancyId IS NOT NULL`;

/** Condition for hirings without an outcome. */
export const isInProgress = (hiring = "hiring") => `${hiring}.status = 'active' AND ${hiring}.closedStatus IS NULL`;
