/** Whose vacancy was deleted tells only of the past: it counts nowhere, and holds nothing up. */
export const isCounted = (hiring = "hiring") => `${hiring}.vacancyId IS NOT NULL`;

/** Who is neither hired nor rejected yet. */
export const isInProgress = (hiring = "hiring") => `${hiring}.status = 'active' AND ${hiring}.closedStatus IS NULL`;
