import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { Employee } from "#core/records/employee.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useCandidateById } from "#features/candidates/public.ts";
import { PersonResultsPage, type PersonListPageProps } from "#features/tokens/public.ts";
import { useUserById } from "#features/users/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { quizResultStatusIcons } from "../marks.tsx";
import { results } from "../names.ts";
import { mayLookUp } from "../results/rights.ts";

export type PersonTest = NonNullable<Employee["quizResults"]>[number];

const people = { users: useUserById, candidates: useCandidateById };

export function PersonTestStatus({ status }: Pick<PersonTest, "status">) {
  const { t } = useTranslation("quizzes.results");
  return <ActionIcon {...quizResultStatusIcons[status]} title={t(`quizzes.results:components.simpleListBox.status.${status}`)} />;
}

const columns: PersonListPageProps<PersonTest>["columns"] = [
  { title: "status", type: "text", width: { md: "110px" }, content: (result) => <PersonTestStatus {...result} /> },
];
const nameOf = ({ quiz }: PersonTest) => quiz?.name;

/** All tests that somebody took. */
export function PersonTestsPage({ of }: { of: keyof typeof people }) {
  const person = people[of](useParams().id);
  const viewer = useAuth();
  return (
    <PersonResultsPage
      of={of}
      page="quizzes"
      person={person}
      results={person.item?.quizResults}
      columns={columns}
      nameOf={nameOf}
      url={(result: PersonTest) => (mayLookUp(result, viewer) ? `${results.address}/${result.id}` : undefined)}
    />
  );
}
