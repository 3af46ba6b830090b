/*
 * Provides two full-page lists for one person: the answered surveys and the evaluation runs. Both
 * take the person's id from the route and load the person with the hook that fits `of`, then hand
 * the results to a shared page component. Rows get a URL only if the permission checks let the
 * viewer open them.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { useAuth } from "#core/session/useAuth.ts";
import { useCandidateById } from "#features/candidates/public.ts";
import { PersonListPage, PersonResultsPage, type PersonListPageProps } from "#features/tokens/public.ts";
import { useUserById } from "#features/users/public.ts";
import { statusWidth } from "#kit/list/columns.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { surveyEvaluationResultStatusIcons } from "../constants.tsx";
import { SurveysEvaluationRespondentsProgress } from "../evaluations/SurveysEvaluationRespondentsProgress.tsx";
import { resultsNames, runsNames } from "../names.ts";
import { useSurveyName } from "../useSurveyName.ts";
import { canOpenResult, canOpenRun } from "../permissions.ts";
import { runsInOrder, type PersonRun, type PersonSurveyResult } from "./lists.ts";

/**
 * The pages pick a hook from this table by `of`. React needs the same hooks in the same order at
 * each render, so `of` must not change while a page is mounted. The routes pass it as a fixed
 * string.
 */
const personHooks = { users: useUserById, candidates: useCandidateById };
type Of = { of: keyof typeof personHooks };

/** Lists all surveys that a person has answered. */
export function PersonSurveysPage({ of }: Of) {
  // The item can be absent, hence the optional chaining on `item` below.
  const person = personHooks[of](useParams().id);
  const viewer = useAuth();
  return (
    <PersonResultsPage
      of={of}
      page="surveys"
      person={person}
      results={person.item?.surveyResults}
      nameOf={useSurveyName()}
      url={(result: PersonSurveyResult) => (canOpenResult(result, viewer) ? `${resultsNames.url}/${result.id}` : undefined)}
    />
  );
}

/**
 * Shared by the status column and the card, so both show the same icon and text for a run. It
 * takes the whole run as props but reads only `status`.
 */
function Status({ status }: PersonRun) {
  const { t } = useTranslation("surveys");
  return (
    <span className="flex items-center gap-2">
      <ActionIcon {...surveyEvaluationResultStatusIcons[status]} />
      {t(`surveys:constants.evaluationResultStatus.${status}`)}
    </span>
  );
}
/**
 * Defined outside the component, so the array keeps its identity between renders. None of the
 * cells depends on the viewer; access only affects the row's URL.
 */
const columns: PersonListPageProps<PersonRun>["columns"] = [
  {
    title: "name",
    type: "text",
    width: { xs: "3fr" },
    noTypography: true,
    content: ({ name }) => <OverflowText className="font-semibold text-ink">{name}</OverflowText>,
  },
  {
    title: "progress",
    type: "text",
    width: { lg: "1fr" },
    content: ({ respondents }) => <SurveysEvaluationRespondentsProgress respondents={respondents} />,
  },
  { title: "status", type: "text", width: statusWidth, content: (run) => <Status {...run} /> },
  { title: "updated", type: "date", width: { md: "1fr" }, content: ({ updatedAt }) => updatedAt },
];

/** Lists all evaluation runs of a person. */
export function PersonEvaluationsPage({ of }: Of) {
  const person = personHooks[of](useParams().id);
  // Undefined while there is no item. runsInOrder turns that into an empty list.
  const runs = person.item?.evaluationResults;
  const viewer = useAuth();
  // The memo inside the props is still called at each render, because nothing returns earlier. It
  // keeps the sorted array until `runs` changes; runsInOrder builds a new array at each call.
  return (
    <PersonListPage
      of={of}
      page="evaluations"
      person={person}
      list={useMemo(() => runsInOrder(runs), [runs])}
      columns={columns}
      card={(run) => ({
        name: run.name,
        statusElement: (
          <span className="mr-3">
            <Status {...run} />
          </span>
        ),
        // colours the card's edge
        line: surveyEvaluationResultStatusIcons[run.status],
        content: (
          <div className="mt-1.5">
            <SurveysEvaluationRespondentsProgress respondents={run.respondents} />
          </div>
        ),
      })}
      url={(run) => (canOpenRun(run, viewer) ? `${runsNames.url}/${run.id}` : undefined)}
    />
  );
}
