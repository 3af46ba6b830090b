/*
 * Defines what the list of results shows and passes it to `RecordListPage`. `respondentRows`
 * supplies the name column, the status and the frame of the card, and the small components here
 * add the survey and the kind of respondent. Columns, card and filters are created once for the
 * module, while commands and access depend on the user and are determined during rendering.
 */
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { respondentRows } from "#features/tokens/public.ts";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { surveyResultReviewStatusIcons } from "../constants.tsx";
import { canOpenResult } from "../permissions.ts";
import { surveyResults, type SurveyResultEntry } from "../store.ts";
import { useSurveyName } from "../useSurveyName.ts";
import { kindOfRespondent } from "./rules.ts";
import { useResultCommands } from "./useResultCommands.tsx";

const texts = "surveys.results:pages.list.columnContent";
const respondents = respondentRows<SurveyResultEntry>({
  // Calls a hook, so it has to be rendered as a component and not called as a plain function.
  MissingName: () => useTranslation("surveys").t(`${texts}.isAnonymous`),
  fallbackLetter: "A",
  statusIconOf: ({ reviewStatus }) => surveyResultReviewStatusIcons[reviewStatus],
  useStatusText() {
    const { t } = useTranslation("surveys");
    return ({ reviewStatus }) => t(`surveys:constants.resultStatus.${reviewStatus}`);
  },
});

/**
 * Separates the hook from the lookup: the returned function can be called freely during rendering.
 * A result without a kind of respondent gets the text for anonymous ones.
 */
function useKindText() {
  const { t } = useTranslation("surveys");
  return (result: SurveyResultEntry) => {
    const kind = kindOfRespondent(result);
    return t(kind ? `${texts}.respondent.${kind}` : `${texts}.anonymous`);
  };
}
const Kind = (result: SurveyResultEntry) => useKindText()(result);

const SurveyName = (result: SurveyResultEntry) => <OverflowText component="span">{useSurveyName()(result)}</OverflowText>;

/**
 * The `content` functions create elements instead of calling the hooks themselves, so the hooks of
 * each cell belong to a component of its own.
 */
const columns: RecordColumn<SurveyResultEntry>[] = [
  respondents.nameColumn,
  { title: "reviewStatus", name: "reviewStatus", type: "text", width: { md: "140px" }, content: respondents.renderStatus },
  { title: "survey", name: "survey", type: "text", width: { md: "24fr" }, content: (result) => <SurveyName {...result} /> },
  { title: "respondent", type: "text", width: { xl: "12fr" }, content: (result) => <Kind {...result} /> },
  { title: "filled", name: "created_at", type: "date", width: { "2xl": "12fr" }, content: ({ createdAt }) => createdAt },
];

/**
 * The props are the result itself, which `card` spreads into them.
 */
function ResultDetails(result: SurveyResultEntry) {
  const details = { survey: useSurveyName()(result), respondent: useKindText()(result) };
  return <CardDetails of="surveys.results" details={details} date={result.createdAt} />;
}
const card = (result: SurveyResultEntry) => respondents.card(result, <ResultDetails {...result} />);

/**
 * The module with the filters and its pickers is only loaded when `filterPanel` calls this
 * function.
 */
const filters = filterPanel(surveyResults, () => import("./SurveysResultsFilters.tsx"));

/**
 * Without the permission to read surveys the whole filter panel is left out, including the filters
 * that need no permission of their own.
 */
export function SurveysResultsListPage() {
  const { can, id } = useAuth();
  // Depends on the two values that the check uses, so the function stays the same while they do,
  // even if `useAuth` returns a new object.
  const canOpen = useCallback((result: SurveyResultEntry) => canOpenResult(result, { can, id }), [id, can]);
  return (
    <RecordListPage
      of={surveyResults}
      columns={columns}
      card={card}
      filters={can("surveys.forms.read") ? filters : undefined}
      commands={useResultCommands("list")}
      canOpen={canOpen}
    />
  );
}
