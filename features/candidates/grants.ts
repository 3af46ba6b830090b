import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

/** Returns the permission prefix of a part of the candidate record. */
const part = <const P extends string>(name: P) => `candidates.information.${name}` as const;
const main = part("main.read");
const line = (key: Permission, ...needs: Permission[]) => permissionEntry("candidates", key, needs.length ? needs : undefined);
const [comments, writeComments] = ["candidates.comments.read", "candidates.comments.write"] as const;
const others = "candidates.location.other.read";

/** Permissions for candidates, with those that they require: first to read, then to write. */
export const candidateGrants: PermissionEntry[] = [
  line(main),
  line(part("address.read"), main),
  line(part("additional.contacts.read"), main),
  line(part("portfolios.read"), main),
  line(part("languages.read"), main),
  line(part("skills.read"), main),
  line(part("tags.read"), main),
  line(part("vacancies.read"), main),
  line(part("platforms.read"), main, part("vacancies.read")),
  line(part("salary.read"), main, part("vacancies.read")),
  line(part("files.read"), main),
  line(part("customFields.read"), main),
  line(part("testsForms.read"), main),
  line(part("surveys.evaluation.results.other.read"), main),
  line(part("events.read"), main),
  line(
    part("history.read"),
    main,
    part("additional.contacts.read"),
    part("languages.read"),
    part("skills.read"),
    part("tags.read"),
    part("vacancies.read"),
    part("platforms.read"),
    part("salary.read"),
    part("files.read"),
    part("customFields.read"),
    part("testsForms.read"),
    part("events.read"),
    part("education.read"),
    part("recruiter.read"),
  ),
  line(others, main, "locations.module.other.read"),
  line(part("education.read"), main),
  line(part("experience.read"), main),
  line(part("recruiter.read"), main),
  line(comments, main),
  { type: "divider" },
  line(part("main.write"), main, "genders.module.read"),
  line(part("additional.contacts.write"), part("additional.contacts.read")),
  line(part("portfolios.write"), part("portfolios.read")),
  line(part("languages.write"), part("languages.read")),
  line(part("skills.write"), part("skills.read"), "skills.module.read"),
  line(part("tags.write"), part("tags.read"), "tags.module.read"),
  line(
    part("vacancies.write"),
    part("vacancies.read"),
    "vacancies.module.read",
    "steps.module.read",
    "departments.module.read",
    "locations.module.self.read",
  ),
  line(part("platforms.write"), part("vacancies.write"), part("platforms.read"), "platforms.module.read"),
  line(part("salary.write"), part("salary.read"), part("vacancies.write")),
  line(part("files.download"), part("files.read")),
  line(part("files.write"), part("files.read")),
  line(part("customFields.write"), part("customFields.read"), "fields.module.read"),
  line("candidates.create", part("main.write")),
  line("candidates.archive.delete", part("main.write"), part("vacancies.write")),
  line("candidates.location.other.write", others, "locations.module.other.read"),
  line(part("education.write"), part("education.read")),
  line(part("experience.write"), part("experience.read")),
  line(part("recruiter.write"), part("recruiter.read")),
  line(writeComments, comments),
  line("candidates.comments.other.delete", writeComments),
];
