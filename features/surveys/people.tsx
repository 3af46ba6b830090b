import { useNavigate } from "react-router";
import type { PeopleSection } from "#core/people.ts";
import type { PersonCardExtension, Person } from "#kit/person/peopleExtensions.ts";
import { SurveysEvaluationResultsBox } from "./people/SurveysEvaluationResultsBox.tsx";
import { SurveysResultsBox } from "./people/SurveysResultsBox.tsx";

type ResultsProps = { person: Person; section: PeopleSection };

function Results({ person: { id, surveyResults }, section }: ResultsProps) {
  const navigate = useNavigate();
  return (
    <SurveysResultsBox results={surveyResults ?? []} {...backTo(section, id)} onShowMore={() => void navigate(`/${section}/${id}/forms`)} />
  );
}

function Runs({ person: { id, evaluationResults }, section }: ResultsProps) {
  const navigate = useNavigate();
  return (
    <SurveysEvaluationResultsBox
      results={evaluationResults ?? []}
      {...backTo(section, id)}
      onShowMore={() => void navigate(`/${section}/${id}/forms/evaluations`)}
    />
  );
}

const backTo = (section: PeopleSection, id: string) => ({
  returnTo: `/${section}/${id}`,
  returnToTitle: `${section}:pages.info.goBackButtonTitleSingle`,
});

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
