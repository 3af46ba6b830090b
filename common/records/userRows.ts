/*
 * Declares the records for an employee's contacts, portfolio, education, children and skills,
 * which share one required link to the user; the first three add field sets from `personRows.ts`.
 */
import { day, declareRecord, link, number, text } from "../record.ts";
import { contactFields, educationFields, portfolioFields } from "./personRows.ts";

// Rows that belong to one employee.

const userId = link("user", { required: true });

/**
 * The spread comes second, so a `userId` among the shared fields would replace the required link.
 */
export const usersContact = declareRecord("usersContact", { userId, ...contactFields });
export const usersPortfolio = declareRecord("usersPortfolio", { userId, ...portfolioFields });
export const usersEducation = declareRecord("usersEducation", { userId, ...educationFields });

export const usersChildren = declareRecord("usersChildren", {
  userId,
  name: text({ required: true, max: 190 }),
  birthDate: day(),
  genderId: link("gender"),
});

export const usersSkill = declareRecord("usersSkill", {
  userId,
  skillId: link("skill", { required: true }),
  rangeId: link("skillRange"),
  ordering: number({ integer: true }),
});
