/*
 * Defines how a result looks as a table row and as a card. The name, the status and the card frame
 * come from a shared builder for records with a respondent, which gets the status icons and texts
 * from here. The quiz name and the kind of respondent are added to both forms, with "-" where a
 * value is missing.
 */
import { useTranslation } from "react-i18next";
import { respondentRows } from "#features/tokens/public.ts";
import { statusWidth } from "#kit/list/columns.ts";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import type { RecordColumn } from "#kit/section/SectionList.tsx";
import { quizResultStatusIcons } from "../icons.tsx";
import type { ResultEntry } from "../store.ts";

// Columns and cards of test results in lists.

/** Replaces the name if the respondent was deleted. */
function MissingName() {
  const { t } = useTranslation("quizzes.results");
  return <i className="font-medium">{t("quizzes.results:pages.list.columnContent.unknown")}</i>;
}
/**
 * The status text is a hook that returns a function, so the translation is looked up once per
 * component and then applied to each result.
 */
const respondents = respondentRows<ResultEntry>({
  MissingName,
  fallbackLetter: "?",
  statusIconOf: ({ status }) => quizResultStatusIcons[status],
  useStatusText() {
    const { t } = useTranslation("quizzes");
    return ({ status }) => t(`quizzes:constants.resultStatus.${status}`);
  },
});
export const RespondentName = respondents.Name;

/**
 * A candidate takes precedence if both records are present. With neither, as after the respondent
 * was deleted, the text is "-".
 */
function useKindText() {
  const { t } = useTranslation("quizzes");
  return ({ candidate, user }: ResultEntry) =>
    candidate || user ? t(`quizzes:components.filters.type.${candidate ? "candidate" : "user"}`) : "-";
}
/**
 * A component rather than a plain function, because the column below needs the translation hook
 * and its content callback is no place to call hooks.
 */
const Kind = (result: ResultEntry) => useKindText()(result);

/**
 * In the date column, the name is the field as the server spells it, while the content reads the
 * camel-case property of the record.
 */
export const columns: RecordColumn<ResultEntry>[] = [
  respondents.nameColumn,
  { title: "status", name: "status", type: "text", width: { md: statusWidth }, content: respondents.renderStatus },
  { title: "quiz", name: "quiz", type: "text", width: { lg: "24fr" }, content: ({ quiz }) => quiz?.name ?? "-" },
  { title: "respondent", type: "text", width: { xl: "12fr" }, content: (result) => <Kind {...result} /> },
  { title: "filled", name: "created_at", type: "date", width: { xl: "12fr" }, content: ({ createdAt }) => createdAt },
];

/**
 * Must be rendered as an element, as the card does, because it calls a hook. The date is that of
 * the last update, or of the creation if there was no update.
 */
function Details(result: ResultEntry) {
  const details = { quiz: result.quiz?.name ?? "-", respondent: useKindText()(result) };
  return <CardDetails of="quizzes.results" details={details} date={result.updatedAt || result.createdAt} />;
}
export const card = (result: ResultEntry) => respondents.card(result, <Details {...result} />);
