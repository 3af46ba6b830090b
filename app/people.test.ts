// @vitest-environment jsdom
import { afterAll, beforeAll, expect, test } from "vitest";
import { sectionOfProperty } from "#common/notifications/users.ts";
import { candidateSections } from "#common/permissions/candidateSections.ts";
import type { RecordSection } from "#common/permissions/recordSections.ts";
import { userSections } from "#common/permissions/userSections.ts";
import { candidate } from "#common/records/candidate.ts";
import type { PeopleSection } from "#core/people.ts";
import { fillRegistry, registry } from "#core/registry.ts";
import { accessOf as candidateAccess } from "#features/candidates/form/access.ts";
import { candidateCards } from "#features/candidates/form/cards.tsx";
import { emptyValues as candidateValues } from "#features/candidates/form/values.ts";
import { candidateCards as candidateProfile } from "#features/candidates/profile/profileCards.tsx";
import { features } from "#features/index.ts";
import { ownProfileCards } from "#features/profile/page/ownProfileCards.tsx";
import { accessOf as employeeAccess } from "#features/users/form/access.ts";
import { employeeCards } from "#features/users/form/cards.tsx";
import { emptyValues as employeeValues } from "#features/users/form/values.ts";
import { employeeCards as employeeProfile } from "#features/users/profile/cards.tsx";
import type { PersonCard } from "#kit/person/form/cards.tsx";
import { emptyExtensionValues, withFormExtensions } from "#kit/person/form/formExtensions.ts";
import { loadFormExtensions, type PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import { historyProperties, stateOf } from "#server/features/candidates/history.ts";
import { startTesting, type Testing } from "#server/testing.ts";

/**
 * Assigned in `beforeAll`, while the table `people` is built as soon as the module loads. Entries
 * of the table may therefore use it only inside functions that run during a test.
 */
let vorkan: Testing;
/**
 * Cards that features add to the pages of people. Their `after` has a key for each form section
 * they extend, which the test uses to pick those of the tested kind.
 */
let addedCards: PersonCardExtension[];
// The registry has to be filled before its extensions are read. Otherwise the optional chain would
// yield an empty list, and the added cards would go unchecked without any failure.
beforeAll(async () => {
  vorkan = await startTesting();
  fillRegistry(features);
  await loadFormExtensions();
  const modules = await Promise.all((registry.people?.extensions ?? []).map((load) => load()));
  addedCards = modules.flatMap(({ cards = [] }) => cards);
});
afterAll(() => vorkan.close());

/**
 * Both `canEdit` functions are created for this viewer. A form field that it may not edit is
 * reported under `notSent`, unless it is a dependent field.
 */
const viewer = { id: "me", permissions: ["all"] };
/**
 * Collects the properties that the history of a candidate can show. A newly inserted record
 * provides the field names, and `historyProperties` translates those that are recorded under
 * another name; the others keep their own.
 */
const candidateHistory = () => {
  const { store } = vorkan;
  const fields = Object.keys(stateOf(store, store.insert(candidate, { firstName: "Ada", lastName: "Byron" })));
  return new Set([...fields.map((field) => historyProperties[field] ?? field), ...Object.values(historyProperties)]);
};

/**
 * The tables that describe one kind of person, together with the exceptions the test accepts. An
 * exception applies to one check only: `internal` to missing sections, `dependentFields` to fields
 * that cannot be edited, and `unrecorded` to the history.
 */
type Person = {
  sections: RecordSection[];
  formSection: PeopleSection;
  formCards: PersonCard<any, any>[];
  formValues: object;
  canEdit: (property: string) => boolean;
  profileCards: { property?: string }[];
  /** Returns a function that checks whether changes of a property appear in the history. */
  history: () => (property: string) => boolean;
  /** Properties that only the service uses. */
  internal?: string[];
  /** Form fields that are only sent together with another one. */
  dependentFields?: string[];
  /** Properties whose changes are not recorded. */
  unrecorded?: string[];
};
/**
 * The keys must be names of kinds in the store, because the test looks each one up there. They
 * also appear in the test names.
 */
const people: Record<string, Person> = {
  user: {
    sections: userSections,
    formSection: "users",
    formCards: employeeCards,
    formValues: employeeValues,
    canEdit: employeeAccess(viewer, { mode: "edit", hasTags: true }).canEdit,
    profileCards: [...employeeProfile, ...ownProfileCards],
    // employees have no history, but subscribers are notified of changes
    history: () => (property) => sectionOfProperty(property) !== undefined,
    dependentFields: ["password"],
    unrecorded: ["timezone", "accruals", "isTmpPassword", "candidateId"],
  },
  candidate: {
    sections: candidateSections,
    formSection: "candidates",
    formCards: candidateCards,
    formValues: candidateValues,
    canEdit: candidateAccess(viewer, { mode: "edit" }).canEdit,
    profileCards: candidateProfile,
    // Looks at the store when a property is checked, not when this table is built, since the store
    // does not exist before `beforeAll`.
    history: () => (property) => candidateHistory().has(property),
    internal: ["formerLocationId"],
  },
};

// A property without a section is closed, a field without a card is not sent, and a card whose property has no section is hidden.
test.each(Object.keys(people))("all properties of a %s are in the tables that make them work", (kind) => {
  const { sections, formSection, formCards, formValues, canEdit, profileCards, history } = people[kind]!;
  const { internal = [], dependentFields = [], unrecorded = [] } = people[kind]!;
  const { record, computedRelations, counts, extraProperties = [] } = vorkan.store.kinds.get(kind)!;
  // Merges stored fields, relations, computed relations and counts by name. Any of them needs a
  // section, whereas `extraProperties` may be listed in a section but need not be.
  const declared = Object.keys({ ...record.fields, ...record.relations, ...computedRelations, ...counts });
  const listed = sections.flatMap(({ properties }) => properties);
  // Includes the cards that features add to the form, so that their fields count as sent.
  const formFields = withFormExtensions(formSection, formCards).flatMap(({ properties }) => properties);
  const isRecorded = history();
  // Properties that appear only in sections without `write` need no history.
  const writable = sections.filter(({ write }) => write).flatMap(({ properties }) => properties);
  // Gathers the offending names of six checks in one object, so a failure shows all of them at
  // once instead of stopping at the first. For duplicates, the position is compared with the first
  // occurrence: in `["a", "b", "a"]`, the last "a" has index 2 but is first found at 0, so it is
  // reported.
  expect({
    withoutSection: declared.filter((property) => !listed.includes(property) && !internal.includes(property)),
    inTwoSections: listed.filter((property, index) => listed.indexOf(property) !== index),
    unknown: listed.filter((property) => !declared.includes(property) && !extraProperties.includes(property)),
    notSent: Object.keys({ ...formValues, ...emptyExtensionValues(formSection) }).filter(
      (field) => !(formFields.includes(field) && (canEdit(field) || dependentFields.includes(field))),
    ),
    hiddenCards: [...profileCards, ...addedCards.filter(({ after }) => formSection in after)].flatMap(({ property }) =>
      property && !listed.includes(property) ? property : [],
    ),
    withoutHistory: writable.filter((property) => !isRecorded(property) && !unrecorded.includes(property)),
  }).toEqual({ withoutSection: [], inTwoSections: [], unknown: [], notSent: [], hiddenCards: [], withoutHistory: [] });
});
