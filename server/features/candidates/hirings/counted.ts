/** Whose vacancy was deleted tells only of the past: it counts nowhere, and holds nothing up. */
export const isCounted = (hiring = "hiring") => `${hiring}.vacancyId IS NOT NULL`;
