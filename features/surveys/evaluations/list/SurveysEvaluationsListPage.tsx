/*
 * Lists the evaluations, with one description for table columns and one for cards. Both build on
 * the same `Name` and `line` helpers, and statuses pass through `shownStatus` before they select
 * an icon or a text, so the two layouts agree. The page component hands these descriptions to
 * `RecordListPage`, together with the filters and the commands.
 */
import { useTranslation } from "react-i18next";
import { statusWidth } from "#kit/list/columns.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { StatusText } from "#kit/list/StatusText.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { NameWithIcon, nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { Anonymity } from "../../Anonymity.tsx";
import { surveyStatusIcons, SurveyTypeIcon } from "../../constants.tsx";
import { surveyEvaluations, type SurveyEvaluationEntry } from "../../store.ts";
import { shownStatus } from "../status.ts";
import { useEvaluationCommands } from "../useEvaluationCommands.tsx";

const Name = ({ name }: SurveyEvaluationEntry) => <NameWithIcon icon={<SurveyTypeIcon type="evaluation" />}>{name}</NameWithIcon>;

function Status({ status }: SurveyEvaluationEntry) {
  const { t } = useTranslation("surveys");
  return <StatusText {...surveyStatusIcons[shownStatus(status)]}>{t(`surveys:constants.status.${shownStatus(status)}`)}</StatusText>;
}

/**
 * Returns the same icon entry that `Status` spreads into its text, so line and status text draw on
 * one source.
 */
const line = ({ status }: SurveyEvaluationEntry) => surveyStatusIcons[shownStatus(status)];

/**
 * Only the name column has a width for `xs`; the others start at `lg` or, for the update time, at
 * `xl`. A missing assignment count is shown as 0, here and on the card.
 */
const columns: RecordColumn<SurveyEvaluationEntry>[] = [
  nameColumn({ width: { xs: "1fr", lg: "27fr" }, line, Name }),
  { title: "assignments", type: "text", width: { lg: "130px" }, content: ({ assigmentCount }) => assigmentCount ?? 0 },
  {
    title: "anonymity",
    type: "text",
    width: { lg: "120px" },
    content: ({ isAnonymous }) => <Anonymity of="surveys.evaluations" isAnonymous={isAnonymous} />,
  },
  { title: "status", name: "status", type: "text", width: { lg: statusWidth }, content: (evaluation) => <Status {...evaluation} /> },
  updatedColumn({ xl: "12fr" }),
];

/**
 * The date falls back to the creation time if the evaluation has no update time.
 */
const card = (evaluation: SurveyEvaluationEntry): CardListEntry => ({
  name: <Name {...evaluation} />,
  line: line(evaluation),
  content: (
    <>
      <Anonymity of="surveys.evaluations" isAnonymous={evaluation.isAnonymous} asText />
      <CardDetails
        of="surveys.evaluations"
        details={{ assignments: evaluation.assigmentCount ?? 0 }}
        date={evaluation.updatedAt || evaluation.createdAt}
      />
    </>
  ),
});

/**
 * Created once for the module rather than per render. The import sits in a function, so the filter
 * module is requested when that function is called, not by this line.
 */
const filters = filterPanel(surveyEvaluations, () => import("./SurveysEvaluationsFilters.tsx"));

export const SurveysEvaluationsListPage = () => (
  <RecordListPage of={surveyEvaluations} columns={columns} card={card} filters={filters} commands={useEvaluationCommands("list")} />
);
