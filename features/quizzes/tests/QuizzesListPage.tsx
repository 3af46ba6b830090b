/*
 * Defines how tests are listed, as table columns and as cards, and passes both to `RecordListPage`
 * with the filters and the menu commands. Table and card take the marker from the same function,
 * so a status looks alike in both layouts.
 */
import { useTranslation } from "react-i18next";
import { statusWidth } from "#kit/list/columns.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { StatusText } from "#kit/list/StatusText.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { quizStatusIcons } from "../icons.tsx";
import { quizzes, type QuizEntry } from "../store.ts";
import { useTestCommands } from "./useTestCommands.tsx";

/**
 * Takes icon and color from `quizStatusIcons` and the wording from the translations, both keyed by
 * the status value.
 */
function Status({ status }: QuizEntry) {
  const { t } = useTranslation("quizzes");
  return <StatusText {...quizStatusIcons[status]}>{t(`quizzes:constants.status.${status}`)}</StatusText>;
}
const statusMarker = ({ status }: QuizEntry) => quizStatusIcons[status];

/**
 * A test without a `submitted` count shows 0 in the results column.
 */
const columns: RecordColumn<QuizEntry>[] = [
  nameColumn({ width: { xs: "1fr", lg: "40fr" }, line: statusMarker }),
  { title: "results", type: "text", width: { md: "110px" }, content: ({ submitted = 0 }) => submitted },
  { title: "status", name: "status", type: "text", width: { lg: statusWidth }, content: (quiz) => <Status {...quiz} /> },
  updatedColumn({ lg: "16fr" }),
];

/**
 * Passes `submitted` on as it is, without the default of 0 that the column applies.
 */
const card = (quiz: QuizEntry): CardListEntry => ({
  name: quiz.name,
  line: statusMarker(quiz),
  content: <CardDetails of="quizzes" details={{ results: quiz.submitted }} date={quiz.updatedAt} />,
});

/**
 * The dynamic import keeps the filter fields and their pickers out of the code that loads with the
 * list.
 */
const filters = filterPanel(quizzes, () => import("./QuizzesFilters.tsx"));

/** Lists the company's tests. */
export const QuizzesListPage = () => (
  <RecordListPage of={quizzes} columns={columns} card={card} filters={filters} commands={useTestCommands("list")} />
);
