/*
 * Shows evaluation runs as table columns or as cards, both built from the same store entries. The
 * column definitions, the card function and the filter panel are created once at module level, so
 * they keep their identity between renders. The page component only decides whether the filters
 * are offered and hands everything to `RecordListPage`.
 */
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { updatedColumn } from "#kit/section/usualColumns.tsx";
import { surveyEvaluationResultStatusIcons } from "../../constants.tsx";
import { evaluateeOf } from "../../evaluatee.ts";
import { surveyEvaluationResults, type SurveyEvaluationResultEntry } from "../../store.ts";
import { SurveysEvaluationRespondentsProgress } from "../SurveysEvaluationRespondentsProgress.tsx";
import { Evaluatee, EvaluateeAvatar, EvaluateeJob, evaluateeKind } from "./evaluatee.tsx";

/** Shows whether the evaluated person is an employee or a candidate; "anonymous" if the person was deleted. */
function Kind(run: SurveyEvaluationResultEntry) {
  const { t } = useTranslation("surveys.results");
  // The kinds "user" and "candidate" lead to the keys `respondent.user` and
  // `respondent.candidate`; undefined leads to `anonymous`.
  const kind = evaluateeKind(run);
  return t(`surveys.results:pages.list.columnContent.${kind ? `respondent.${kind}` : "anonymous"}`);
}

/**
 * Used by both the table and the card, so that a status looks the same in either.
 */
const line = ({ status }: SurveyEvaluationResultEntry) => surveyEvaluationResultStatusIcons[status];

const columns: RecordColumn<SurveyEvaluationResultEntry>[] = [
  {
    title: "evaluatee",
    type: "text",
    width: { xs: "1fr", md: "27fr" },
    className: "py-1",
    noTypography: true,
    line,
    content: (run) => <Evaluatee {...run} />,
  },
  { title: "evaluation", name: "name", type: "text", width: { md: "24fr" }, content: ({ name }) => name },
  {
    title: "progress",
    type: "text",
    width: { xl: "16fr" },
    content: ({ respondents }) => <SurveysEvaluationRespondentsProgress respondents={respondents} />,
  },
  { title: "respondent", type: "text", width: { lg: "120px" }, content: (run) => <Kind {...run} /> },
  updatedColumn({ xl: "12fr" }),
];

/**
 * A run without an evaluated person gets "-" as its name, as in the table. The paragraph for the
 * job hides itself when `EvaluateeJob` renders nothing, and the date falls back to the creation if
 * there was no update.
 */
const card = (run: SurveyEvaluationResultEntry): CardListEntry => ({
  icon: <EvaluateeAvatar {...run} />,
  name: evaluateeOf(run)?.name ?? "-",
  line: line(run),
  content: (
    <>
      <p className="truncate text-xs text-muted empty:hidden">
        <EvaluateeJob {...run} />
      </p>
      <CardDetails of="surveys.evaluationResults" details={{ evaluation: run.name }} date={run.updatedAt || run.createdAt} />
    </>
  ),
});

/**
 * The import runs through a function, so the filter fields and their pickers can stay out of the
 * code of the list page.
 */
const filters = filterPanel(surveyEvaluationResults, () => import("./SurveysEvaluationResultsFilters.tsx"));

/** Lists the evaluation runs. */
export function SurveysEvaluationResultsListPage() {
  // This permission decides about the whole panel. Without it, even filters that have no `needs`,
  // such as the status, are not offered.
  const canFilter = useCan()("surveys.forms.read");
  return <RecordListPage of={surveyEvaluationResults} columns={columns} card={card} filters={canFilter ? filters : undefined} />;
}
