import { useTranslation } from "react-i18next";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { StatusText } from "#kit/list/StatusText.tsx";
import { CardFacts } from "#kit/section/CardFacts.tsx";
import type { RecordColumn } from "#kit/section/SectionList.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { quizResultStatusIcons } from "../marks.tsx";
import type { ResultEntry } from "../store.ts";
import { Face, Respondent, RespondentName } from "./Respondent.tsx";

// How lists show results.

const line = ({ status }: ResultEntry) => quizResultStatusIcons[status];

function useKindText() {
  const { t } = useTranslation("quizzes");
  return ({ candidate, user }: ResultEntry) =>
    candidate || user ? t(`quizzes:components.filters.type.${candidate ? "candidate" : "user"}`) : "-";
}
const Kind = (result: ResultEntry) => useKindText()(result);

function Status({ status }: ResultEntry) {
  const { t } = useTranslation("quizzes");
  return <StatusText {...quizResultStatusIcons[status]}>{t(`quizzes:constants.resultStatus.${status}`)}</StatusText>;
}

function StatusMark({ status }: ResultEntry) {
  const { t } = useTranslation("quizzes");
  return <ActionIcon {...quizResultStatusIcons[status]} title={t(`quizzes:constants.resultStatus.${status}`)} />;
}

export const columns: RecordColumn<ResultEntry>[] = [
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
export const card = (result: ResultEntry): CardListEntry => ({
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
