import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardFacts } from "#kit/section/CardFacts.tsx";
import { useRecordCommands } from "#kit/section/commands.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { SectionList, type RecordColumn } from "#kit/section/SectionList.tsx";
import { useListTools } from "#kit/section/useListTools.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { quizResultStatusIcons } from "../marks.tsx";
import { results, type ResultEntry } from "../store.ts";
import { Face, Respondent, RespondentName } from "./Respondent.tsx";
import { useOpensResult, useResultCommands } from "./useResultCommands.tsx";

const line = ({ status }: ResultEntry) => quizResultStatusIcons[status];

function useKindText() {
  const { t } = useTranslation("quizzes");
  return ({ candidate, user }: ResultEntry) =>
    candidate || user ? t(`quizzes:components.filters.type.${candidate ? "candidate" : "user"}`) : "-";
}
const Kind = (result: ResultEntry) => useKindText()(result);

function Status({ status }: ResultEntry) {
  const { t } = useTranslation("quizzes");
  return (
    <span className="flex items-center gap-2">
      <ActionIcon {...quizResultStatusIcons[status]} />
      <span className="truncate">{t(`quizzes:constants.resultStatus.${status}`)}</span>
    </span>
  );
}

function StatusMark({ status }: ResultEntry) {
  const { t } = useTranslation("quizzes");
  return <ActionIcon {...quizResultStatusIcons[status]} title={t(`quizzes:constants.resultStatus.${status}`)} />;
}

const columns: RecordColumn<ResultEntry>[] = [
  {
    title: "name",
    type: "text",
    width: { xs: "1fr", md: "27fr" },
    className: "py-1",
    noTypography: true,
    line,
    content: (result) => <Respondent {...result} />,
  },
  { title: "status", name: "status", type: "text", width: { md: "140px" }, content: (result) => <Status {...result} /> },
  { title: "quiz", name: "quiz", type: "text", width: { lg: "24fr" }, content: ({ quiz }) => quiz?.name ?? "-" },
  { title: "respondent", type: "text", width: { xl: "12fr" }, content: (result) => <Kind {...result} /> },
  { title: "filled", name: "created_at", type: "date", width: { xl: "12fr" }, content: ({ createdAt }) => createdAt },
];

function Facts(result: ResultEntry) {
  const facts = { quiz: result.quiz?.name ?? "-", respondent: useKindText()(result) };
  return <CardFacts of="quizzes.results" facts={facts} date={result.updatedAt || result.createdAt} />;
}
const card = (result: ResultEntry): CardListEntry => ({
  icon: <Face {...result} />,
  name: (
    <span className="flex min-w-0 items-center gap-1.5">
      <OverflowText component="span" className="text-base font-semibold text-ink">
        <RespondentName {...result} />
      </OverflowText>
      <StatusMark {...result} />
    </span>
  ),
  line: line(result),
  content: <Facts {...result} />,
});

const filters = filterPanel(results, () => import("./ResultsFilters.tsx"));

/** What people have answered in tests: all that one may know of, with one's own. */
export function ResultsListPage() {
  const records = results.hooks.useList();
  const commandsOf = useRecordCommands(results, { more: useResultCommands("list") });
  const tools = useListTools(results, records);
  const opens = useOpensResult();
  const urlOf = useCallback((result: ResultEntry) => (opens(result) ? `${results.address}/${result.id}` : undefined), [opens]);
  const mayFilter = useCan()("quizzes.information.candidates.results.read");
  return (
    <SectionList
      of={results}
      {...{ records, columns, card, commandsOf }}
      url={urlOf}
      filters={mayFilter ? filters : undefined}
      tools={(toggleFilter) => tools(mayFilter ? toggleFilter : undefined)}
    />
  );
}
