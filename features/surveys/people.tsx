/*
 * Adds two cards to the page of a person, one with survey results and one with evaluation runs.
 * Each card's render function passes the person and the section to a small component, which adds
 * the list props of useFullList and a way back to the person.
 */
import type { PeopleSection } from "#core/people.ts";
import type { PersonCardExtension, Person } from "#kit/person/peopleExtensions.ts";
import { useFullList } from "#kit/person/useFullList.ts";
import { SurveysEvaluationResultsBox } from "./people/SurveysEvaluationResultsBox.tsx";
import { SurveysResultsBox } from "./people/SurveysResultsBox.tsx";

type ResultsProps = { person: Person; section: PeopleSection };

/**
 * A person without results gives an empty list, so the box need not handle null.
 */
function Results({ person: { id, surveyResults }, section }: ResultsProps) {
  const list = useFullList(section, id, "forms");
  return <SurveysResultsBox results={surveyResults ?? []} {...backTo(section, id)} {...list} />;
}

function Runs({ person: { id, evaluationResults }, section }: ResultsProps) {
  const list = useFullList(section, id, "forms/evaluations");
  return <SurveysEvaluationResultsBox results={evaluationResults ?? []} {...backTo(section, id)} {...list} />;
}

/**
 * For section "users" and id "7", this gives the path "/users/7" and a title key in the "users"
 * texts.
 */
const backTo = (section: PeopleSection, id: string) => ({
  returnTo: `/${section}/${id}`,
  returnToTitle: `${section}:pages.info.goBackButtonTitleSingle`,
});

/**
 * The second card is placed after "surveyResults", the property of the first one, so renaming that
 * property means changing both entries.
 */
export const cards: PersonCardExtension[] = [
  {
    after: { users: "chats", candidates: "tokens" },
    property: "surveyResults",
    render: (person, section) => <Results {...{ person, section }} />,
  },
  {
    after: { users: "surveyResults", candidates: "surveyResults" },
    property: "evaluationResults",
    render: (person, section) => <Runs {...{ person, section }} />,
  },
];
