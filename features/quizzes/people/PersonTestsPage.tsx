/*
 * Shows the page with the test results of one user or candidate. The section selects the hook that
 * loads the person by the id in the route, and the results of that person go to the shared results
 * page with a status column, a name and a link. The link is undefined for results that the viewer
 * may not open.
 */
import { useParams } from "react-router";
import { useAuth } from "#core/session/useAuth.ts";
import { useCandidateById } from "#features/candidates/public.ts";
import { PersonResultsPage, type PersonListPageProps } from "#features/tokens/public.ts";
import { useUserById } from "#features/users/public.ts";
import { statusWidth } from "#kit/list/columns.ts";
import { results } from "../names.ts";
import { canOpenResult } from "../results/permissions.ts";
import { PersonTestStatus, type PersonTest } from "./PersonTestStatus.tsx";

const itemHooks = { users: useUserById, candidates: useCandidateById };

const columns: PersonListPageProps<PersonTest>["columns"] = [
  { title: "status", type: "text", width: { md: statusWidth }, content: (result) => <PersonTestStatus {...result} /> },
];
const nameOf = ({ quiz }: PersonTest) => quiz?.name;

/** Lists all test results of a person. */
export function PersonTestsPage({ section }: { section: keyof typeof itemHooks }) {
  // The section decides which hook is called, so it must stay the same while the component is
  // mounted.
  const person = itemHooks[section](useParams().id);
  const viewer = useAuth();
  return (
    <PersonResultsPage
      of={section}
      page="quizzes"
      person={person}
      results={person.item?.quizResults}
      columns={columns}
      nameOf={nameOf}
      url={(result: PersonTest) => (canOpenResult(result, viewer) ? `${results.url}/${result.id}` : undefined)}
    />
  );
}
