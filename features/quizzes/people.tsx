/*
 * Adds test results to the pages of users and candidates: a card that lists them and a command
 * that assigns a test. The card appears when the person has at least one result, and a row links
 * to its result if the viewer may open it. The command passes the section, the id of the person
 * and a picker for tests to `openPersonLink`.
 */
import { CertificateRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { isCurrentEmployee } from "#common/records/user.ts";
import type { PeopleSection } from "#core/people.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useAuth, useCan } from "#core/session/useAuth.ts";
import { openPersonLink, PersonResultsBox, quizLinks } from "#features/tokens/public.ts";
import type { Person, PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import { useFullList } from "#kit/person/useFullList.ts";
import type { PersonCommandExtension } from "#kit/person/usePersonCommands.tsx";
import { results } from "./names.ts";
import { PersonTestStatus } from "./people/PersonTestStatus.tsx";
import { canOpenResult } from "./results/permissions.ts";

const texts = "quizzes.results:components.simpleListBox";

/** Lists the test results of a person. */
function Tests({ person: { id, quizResults }, section }: { person: Person; section: PeopleSection }) {
  const { t } = useTranslation("quizzes.results");
  // Spread into the box before `rowOf`, so nothing in it can replace the mapping of the rows.
  const list = useFullList(section, id, "tests");
  const viewer = useAuth();
  return (
    <PersonResultsBox
      title={t(`${texts}.title.results`)}
      results={quizResults ?? []}
      showAllCaption={t(`${texts}.buttons.showFullList`)}
      {...list}
      rowOf={(result) => ({
        icon: <PersonTestStatus {...result} />,
        text: result.quiz?.name,
        to: canOpenResult(result, viewer) ? `${results.url}/${result.id}` : undefined,
        returnTo: `/${section}/${id}`,
        returnToTitle: `${section}:pages.info.goBackButtonTitleSingle`,
      })}
    />
  );
}

export const cards: PersonCardExtension[] = [
  {
    after: { users: "evaluationResults", candidates: "evaluationResults" },
    property: "quizResults",
    // The `!!` matters for an empty list: its length 0 would otherwise be returned and React would
    // print "0".
    render: (person, section) => !!person.quizResults?.length && <Tests {...{ person, section }} />,
  },
];

/**
 * Loaded lazily, so this file has no static import of the pickers and of the stores behind them.
 */
const QuizzesSingleSelectField = lazyNamed(() => import("./pickers.tsx"), "QuizzesSingleSelectField");

/** Selects a test to assign to a person. */
function TestPicker(props: { name: string; disabled?: boolean }) {
  // Without the permission the lazy field is not rendered, so its code is not requested from here
  // either. `required` follows the spread, so a caller cannot switch it off.
  return useCan()("quizzes.tests.read") ? <QuizzesSingleSelectField {...props} required /> : null;
}

/** Checks for current employees and for active candidates, whose status has the same name. */
const isActivePerson = isCurrentEmployee;

/** Returns the menu item that assigns a test to a person of a section. */
const assignTo = (section: "users" | "candidates"): PersonCommandExtension => ({
  of: { [section]: true },
  menuGroup: "assign",
  text: "quizzes:modals.getLink.buttons.submit",
  icon: <CertificateRegular />,
  // Both conditions must hold. The permission depends on the section, so a viewer may see the
  // command for users and not for candidates.
  isVisible: ({ status }, { can }) => isActivePerson(status) && can(quizLinks.permissions[section]),
  run: ({ id: personId }, { open }) => openPersonLink(open, { of: quizLinks, section, personId, Picker: TestPicker }),
});

/**
 * One command for each section, since the permission and the link differ between them.
 */
export const commands = [assignTo("users"), assignTo("candidates")];
