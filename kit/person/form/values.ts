import type { SpokenLanguage } from "#common/records/personRows.ts";
import type { Contact } from "../AdditionalContactInfo.tsx";
import type { Education } from "../EducationInfo.tsx";
import type { Experience } from "../ExperienceInfo.tsx";
import type { Portfolio } from "../PortfolioBox.tsx";

type Stored<R> = R & { id?: string };

/** List values of a person's form. */
export type PersonRows = {
  contacts: Stored<Contact>[];
  portfolios: Stored<Portfolio>[];
  educations: Stored<Education>[];
  experiences: Stored<Experience>[];
  languages: { languageId: string; rangeId: string | null }[];
  skills: { skillId: string; rangeId: string | null }[];
  tags: string[];
};

type Ordered = { ordering?: number | null };
const sortByOrdering = <T extends Ordered>(list?: T[] | null) => (list ?? []).toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0));

type Row<R> = Stored<Omit<R, "ordering">> & Ordered;
type StoredEducation = Omit<Education, "startYear" | "endYear"> & { startYear?: number | null; endYear?: number | null };
type PersonLists = {
  contacts?: Row<Contact>[] | null;
  portfolios?: Row<Portfolio>[] | null;
  educations?: Stored<StoredEducation>[] | null;
  languages?: SpokenLanguage[] | null;
  skills?: { skillId: string; rangeId: string | null; ordering?: number | null }[] | null;
  tags?: { id: string }[] | null;
};

/** Converts a person's lists to form values, except for experiences, which only candidates have. */
export const toPersonRows = (item: PersonLists): Omit<PersonRows, "experiences"> => ({
  contacts: sortByOrdering(item.contacts).map(({ id, type, value, primary, note }) => ({ id, type, value, primary, note })),
  portfolios: sortByOrdering(item.portfolios).map(({ id, platform, link, note }) => ({ id, platform, link, note })),
  educations: (item.educations ?? []).map(({ id, university, degree, specialty, currentlyStudying, startYear, endYear }) => ({
    id,
    university,
    degree,
    specialty,
    currentlyStudying,
    startYear: startYear ?? "",
    endYear: endYear ?? "",
  })),
  languages: sortByOrdering(item.languages).map((row) => ({ languageId: row.language_id, rangeId: row.language_range_id })),
  skills: sortByOrdering(item.skills).map(({ skillId, rangeId }) => ({ skillId, rangeId })),
  tags: (item.tags ?? []).map(({ id }) => id),
});

/** Removes the ids of rows, for copies and for servers that do not expect them. */
export const withoutIds = <R extends { id?: string }>(rows: R[] = []) => rows.map(({ id: _, ...row }) => row as Omit<R, "id">);

/** Returns how drafts contain a list. Those of other clients include the `ordering` of its rows, which requests do not. */
const listInDraft = (name: string, draftName: string) => ({
  write: (rows: unknown) => ({ [draftName]: rows }),
  read: ({ [name]: formRows, [draftName]: rows = formRows }: Record<string, Ordered[] | undefined>) =>
    rows?.map(({ ordering: _, ...row }) => row),
});

/** List of rows that belong to the person, so that a copy gets new ones. */
const ownRows = { row: {} };

/** Fields that drafts contain under another name, or converted, and lists of rows with ids. */
export const personDraftFields = {
  contacts: ownRows,
  portfolios: ownRows,
  educations: ownRows,
  experiences: ownRows,
  children: ownRows,
  fieldGroups: { row: { fields: [{ fieldValuesOptions: [{}] }] } },
  genderId: "gender",
  languages: listInDraft("languages", "languageRangeIds"),
  skills: listInDraft("skills", "skillRangeIds"),
};

export const fullName = ({ firstName, lastName }: { firstName?: string | null; lastName?: string | null }) =>
  [firstName, lastName].filter(Boolean).join(" ");
