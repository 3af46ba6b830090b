import { role } from "#common/records/role.ts";
import type { Demo } from "../demo/demo.ts";

/** What people see and change of their own records. */
const ownRecord = [
  "profile.avatar.change.write",
  "profile.information.additional.contacts.read",
  "profile.information.additional.contacts.write",
  "profile.information.children.read",
  "profile.information.education.read",
  "profile.information.languages.read",
  "profile.information.languages.write",
  "profile.information.portfolio.read",
  "profile.information.portfolio.write",
  "profile.information.salary.read",
  "profile.information.skills.read",
  "profile.information.tags.read",
];

const roles = {
  Owner: { permissions: ["owner"] },
  Administrator: { permissions: ["all"] },
  Recruiter: {
    permissions: [
      "recruiter",
      ...ownRecord,
      "candidates.create",
      "candidates.information.main.read",
      "candidates.information.main.write",
      "departments.module.read",
      "levels.module.read",
      "messages.module.candidates.read",
      "messages.module.candidates.write",
      "platforms.module.read",
      "positions.module.read",
      "skills.module.read",
      "steps.module.read",
      "tags.module.read",
      "templates.module.read",
      "users.module.read",
      "vacancies.module.read",
      "vacancies.module.write",
    ],
  },
  Employee: { permissions: [...ownRecord, "knowledge.module.public.read", "posts.module.read", "users.module.read"] },
};

export function fillRoles(demo: Demo) {
  const { Owner, ...others } = roles;
  return { Owner: demo.owner?.roleId ?? demo.store.insert(role, { name: "Owner", ...Owner }), ...demo.named(role, others) };
}
