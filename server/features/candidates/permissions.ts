import type { Id } from "#common/api.ts";
import { candidateSections, hiringSections } from "#common/permissions/candidateSections.ts";
import type { Permission } from "#common/permissions/index.ts";
import { writeKeys } from "#common/permissions/recordSections.ts";
import type { Candidate } from "#common/records/candidate.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Kind, PermissionRule } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";
import { permissionsByProperty, officeOf } from "../users/public.ts";

/**
 * Returns the condition for the candidates of an office. The offices of candidates are those of their hirings or, without hirings, that of
 * the last deleted one. Candidates without an office belong to all offices.
 */
const inOffice = (office: Id | null | undefined): Sql => ({
  sql: `coalesce((SELECT max(hiring.locationId = ?) FROM candidatesVacancy AS hiring
    WHERE hiring.candidateId = candidate.id AND hiring.locationId IS NOT NULL), candidate.formerLocationId = ?, true)`,
  values: [office ?? "", office ?? ""],
});

/** Condition for visible candidates. */
export const visibleCandidates = ({ person, store }: Pick<Context, "person" | "store">): Sql | undefined =>
  person.can("candidates.location.other.read") ? undefined : inOffice(officeOf(store, person.id));

const isInOtherOffice = (person: Person, id: unknown, store: Store): boolean => {
  const { sql, values } = inOffice(officeOf(store, person.id));
  return typeof id === "string" && !store.first(`SELECT 1 FROM candidate WHERE id = ? AND (${sql})`, id, ...values);
};

/** Checks whether the user's office allows seeing a candidate. `canReadCandidate` also checks the permission to read candidates. */
export const canSeeCandidate = (person: Person, id: Id | null | undefined, store: Store): boolean =>
  !id || person.can("candidates.location.other.read") || !isInOtherOffice(person, id, store);

export const canReadCandidate = (person: Person, { id }: Partial<Candidate>, store: Store): boolean =>
  person.can("candidates.information.main.read") && canSeeCandidate(person, id, store);

/** Checks whether the user cannot change a candidate because of the office. */
export const isReadonly = (person: Person, { id }: Partial<Candidate>, store: Store): boolean =>
  !person.can("candidates.location.other.write") && isInOtherOffice(person, id, store);

/** Checks whether the user can change some part of a candidate, or create one. */
export const canWriteCandidate = (person: Person, record: Partial<Candidate>, store: Store): boolean =>
  record.id === undefined
    ? person.can("candidates.create")
    : person.canAny(writeKeys(candidateSections)) && !isReadonly(person, record, store);

const properties = permissionsByProperty(candidateSections);

export const candidateProperties: NonNullable<Kind["properties"]> = {
  ...properties,
  // The status of a new candidate can be set by its creator.
  status: { write: (person, { id }) => person.can("candidates.archive.delete") || (id === undefined && person.can("candidates.create")) },
};

export const hiringProperties = permissionsByProperty(hiringSections);

/** Returns the permission for records that hirings include, such as steps: their own one, or the one for hirings. */
export const readableWithHirings =
  (key: Permission): PermissionRule =>
  (person) =>
    person.canAny([key, "candidates.information.vacancies.read"]);
