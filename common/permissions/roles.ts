import type { Permission } from "./index.ts";

// Which permissions a role can contain. The role editor and the service share these rules.

declare module "./index.ts" {
  interface Permissions {
    roles: "roles.module.read" | "roles.module.write";
  }
}

/** Permissions that only recruiter roles (with the key "recruiter") can contain. */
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

/** With one of these, users could grant themselves all other permissions, so only super users can grant them. */
const superUserOnlyPermissions: readonly string[] = ["roles.module.write", "settings.main.write"] satisfies Permission[];

/** Permissions of the owner's role. */
export const ownerKeys = ["owner", "all"] satisfies Permission[];

/** Checks whether a user can add a permission to a role with these permissions. */
export function isGrantable(key: string, roleKeys: readonly string[], isSuperUser: boolean): boolean {
  if (key === "owner") return false;
  if (key === "all" || superUserOnlyPermissions.includes(key)) return isSuperUser;
  return roleKeys.includes("recruiter") || !recruiterOnlyPermissions.includes(key);
}

const hasAllPermissions = (keys: readonly string[] = []) => keys.includes("all") || keys.includes("owner");

/** Checks whether only the other user is a super user. The current one can then neither take over nor block that account. */
export const outranks = (otherKeys: readonly string[] | undefined, ownKeys: readonly string[]) =>
  hasAllPermissions(otherKeys) && !hasAllPermissions(ownKeys);

/** Checks whether a role grants access to anything. "recruiter" alone does not. */
export const grantsAnyAccess = (keys: readonly string[]) => keys.some((key) => key !== "recruiter");
