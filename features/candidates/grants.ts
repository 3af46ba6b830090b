/*
 * Lists the permissions for candidates together with the ones that each depends on. Dependencies
 * form chains: writing the salary requires writing vacancies, which requires reading them, which
 * requires reading the main information. A write permission for a part of the record requires the
 * read permission for that part, and some also need permissions of other modules, such as the list
 * of tags. A new permission therefore has to name its direct requirements here.
 */
import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

/** Returns the key of a permission for a part of the candidate record. */
const part = <const P extends string>(name: P) => `candidates.information.${name}` as const;
/**
 * The root of the chains: it requires nothing itself, and every other entry above the divider
 * names it directly.
 */
const main = part("main.read");
/**
 * Takes the required permissions as separate arguments. Without any, it passes undefined instead
 * of an empty list.
 */
const entry = (key: Permission, ...required: Permission[]) => permissionEntry("candidates", key, required.length ? required : undefined);
/**
 * These keys lie outside `candidates.information`, so `part` cannot build them. `as const` keeps
 * their literal types; as plain strings they would not be accepted as `Permission`.
 */
const [comments, writeComments] = ["candidates.comments.read", "candidates.comments.write"] as const;
/**
 * Shared by the read entry and by the write entry below the divider, which requires it.
 */
const otherOffices = "candidates.location.other.read";

/** Permissions for candidates, each with the permissions that it requires. Those below the divider allow changes and downloads. */
export const candidateGrants: PermissionEntry[] = [
  entry(main),
  entry(part("address.read"), main),
  entry(part("additional.contacts.read"), main),
  entry(part("portfolios.read"), main),
  entry(part("languages.read"), main),
  entry(part("skills.read"), main),
  entry(part("tags.read"), main),
  entry(part("vacancies.read"), main),
  entry(part("platforms.read"), main, part("vacancies.read")),
  entry(part("salary.read"), main, part("vacancies.read")),
  entry(part("files.read"), main),
  entry(part("customFields.read"), main),
  entry(part("testsForms.read"), main),
  entry(part("surveys.evaluation.results.other.read"), main),
  entry(part("events.read"), main),
  entry(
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
  entry(otherOffices, main, "locations.module.other.read"),
  entry(part("education.read"), main),
  entry(part("experience.read"), main),
  entry(part("recruiter.read"), main),
  entry(comments, main),
  { type: "divider" },
  entry(part("main.write"), main, "genders.module.read"),
  entry(part("additional.contacts.write"), part("additional.contacts.read")),
  entry(part("portfolios.write"), part("portfolios.read")),
  entry(part("languages.write"), part("languages.read")),
  entry(part("skills.write"), part("skills.read"), "skills.module.read"),
  entry(part("tags.write"), part("tags.read"), "tags.module.read"),
  entry(
    part("vacancies.write"),
    part("vacancies.read"),
    "vacancies.module.read",
    "steps.module.read",
    "departments.module.read",
    "locations.module.self.read",
  ),
  entry(part("platforms.write"), part("vacancies.write"), part("platforms.read"), "platforms.module.read"),
  entry(part("salary.write"), part("salary.read"), part("vacancies.write")),
  entry(part("files.download"), part("files.read")),
  entry(part("files.write"), part("files.read")),
  entry(part("customFields.write"), part("customFields.read"), "fields.module.read"),
  entry("candidates.create", part("main.write")),
  entry("candidates.archive.delete", part("main.write"), part("vacancies.write")),
  entry("candidates.location.other.write", otherOffices, "locations.module.other.read"),
  entry(part("education.write"), part("education.read")),
  entry(part("experience.write"), part("experience.read")),
  entry(part("recruiter.write"), part("recruiter.read")),
  entry(writeComments, comments),
  entry("candidates.comments.other.delete", writeComments),
];
