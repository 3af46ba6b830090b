import type { Permission } from "./index.ts";

// What a role may hold. The role editor offers by these rules, and the service accepts by them.

declare module "./index.ts" {
  interface Permissions {
    roles: "roles.module.read" | "roles.module.write";
  }
}

/** Only the role of a recruiter, one with the key "recruiter", may hold these. */
export const recruiterOnlyPermissions: readonly string[] = [
  "messages.module.candidates.write",
  "quizzes.candidates.assign",
  "surveys.candidates.assign",
  "steps.module.write",
  "vacancies.module.write",
  "vacancies.publications.publish",
  "platforms.module.read",
  "platforms.module.write",
  "candidates.information.main.write",
  "candidates.information.additional.contacts.write",
  "candidates.information.skills.write",
  "candidates.information.tags.write",
  "candidates.information.vacancies.write",
  "candidates.information.platforms.write",
  "candidates.information.salary.write",
  "candidates.information.files.write",
  "candidates.information.customFields.write",
  "candidates.create",
  "candidates.archive.delete",
  "candidates.location.other.write",
  "candidates.information.portfolios.write",
  "candidates.information.languages.write",
  "candidates.information.experience.write",
  "candidates.information.education.write",
  "candidates.information.recruiter.write",
  "candidates.comments.other.delete",
  "surveys.evaluation.candidate.assign",
] satisfies Permission[];

/** Whoever holds one of these could give himself everything else, so only those who may do everything grant them. */
const superUserOnlyPermissions: readonly string[] = ["roles.module.write", "settings.main.write"] satisfies Permission[];

/** What the role of a company's owner holds. */
export const ownerKeys = ["owner", "all"] satisfies Permission[];

/** Whether a key may be added to a role with these keys, by somebody who may do everything or not. */
export function isGrantable(key: string, keys: readonly string[], isSuperUser: boolean): boolean {
  if (key === "owner") return false;
  if (key === "all" || superUserOnlyPermissions.includes(key)) return isSuperUser;
  return keys.includes("recruiter") || !recruiterOnlyPermissions.includes(key);
}

const doesAll = (keys: readonly string[] = []) => keys.includes("all") || keys.includes("owner");

/** Whether somebody's role opens everything and one's own does not: then one may neither enter that account nor close it. */
export const outranks = (held: readonly string[] | undefined, own: readonly string[]) => doesAll(held) && !doesAll(own);

/** "recruiter" says what a role may hold; by itself it opens nothing. */
export const opensSomething = (keys: readonly string[]) => keys.some((key) => key !== "recruiter");
