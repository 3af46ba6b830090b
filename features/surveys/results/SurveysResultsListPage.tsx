import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { FaceLine } from "#kit/list/FaceLine.tsx";
import { StatusText } from "#kit/list/StatusText.tsx";
import { CardFacts } from "#kit/section/CardFacts.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { surveyResultReviewStatusIcons } from "../constants.tsx";
import { mayOpenResult } from "../rights.ts";
import { surveyResults, type SurveyResultEntry } from "../store.ts";
import { useFormName } from "../useFormName.ts";
import { kindOfRespondent, respondentOf } from "./rules.ts";
import { useResultCommands } from "./useResultCommands.tsx";

const texts = "surveys.results:pages.list.columnContent";
const line = ({ reviewStatus }: SurveyResultEntry) => surveyResultReviewStatusIcons[reviewStatus];

function Face(result: SurveyResultEntry) {
  const person = respondentOf(result);
  return <InitialsAvatar text={person ? person.name : "A"} fileId={person?.avatar} />;
}

function Name(result: SurveyResultEntry) {
  const { t } = useTranslation("surveys");
  return respondentOf(result)?.name ?? t(`${texts}.isAnonymous`);
}

const Respondent = (result: SurveyResultEntry) => (
  <FaceLine
    face={<Face {...result} />}
    name={<Name {...result} />}
    second={result.candidate ? result.candidate.email : result.user?.position?.name}
  />
);

function useKindText() {
  const { t } = useTranslation("surveys");
  return (result: SurveyResultEntry) => {
    const kind = kindOfRespondent(result);
    return t(kind ? `${texts}.respondent.${kind}` : `${texts}.anonymous`);
  };
}
const Kind = (result: SurveyResultEntry) => useKindText()(result);

const FormName = (result: SurveyResultEntry) => <OverflowText component="span">{useFormName()(result)}</OverflowText>;

function Review({ reviewStatus }: SurveyResultEntry) {
  const { t } = useTranslation("surveys");
  return <StatusText {...surveyResultReviewStatusIcons[reviewStatus]}>{t(`surveys:constants.resultStatus.${reviewStatus}`)}</StatusText>;
}

function ReviewMark({ reviewStatus }: SurveyResultEntry) {
  const { t } = useTranslation("surveys");
  return <ActionIcon {...surveyResultReviewStatusIcons[reviewStatus]} title={t(`surveys:constants.resultStatus.${reviewStatus}`)} />;
}

const columns: RecordColumn<SurveyResultEntry>[] = [
  {
    title: "name",
    type: "text",
    width: { xs: "1fr", md: "27fr" },
    className: "py-1",
    noTypography: true,
    line,
    content: (result) => <Respondent {...result} />,
  },
  { title: "reviewStatus", name: "reviewStatus", type: "text", width: { md: "140px" }, content: (result) => <Review {...result} /> },
  { title: "survey", name: "survey", type: "text", width: { md: "24fr" }, content: (result) => <FormName {...result} /> },
  { title: "respondent", type: "text", width: { xl: "12fr" }, content: (result) => <Kind {...result} /> },
  { title: "filled", name: "created_at", type: "date", width: { "2xl": "12fr" }, content: ({ createdAt }) => createdAt },
];

function Facts(result: SurveyResultEntry) {
  const facts = { survey: useFormName()(result), respondent: useKindText()(result) };
  return <CardFacts of="surveys.results" facts={facts} date={result.createdAt} />;
}
const card = (result: SurveyResultEntry): CardListEntry => ({
  icon: <Face {...result} />,
  name: (
    <span className="flex min-w-0 items-center gap-1.5">
      <OverflowText component="span" className="text-base font-semibold text-ink">
        <Name {...result} />
      </OverflowText>
      <ReviewMark {...result} />
    </span>
  ),
  line: line(result),
  content: <Facts {...result} />,
});

const filters = filterPanel(surveyResults, () => import("./SurveysResultsFilters.tsx"));

/** What people have answered. */
export function SurveysResultsListPage() {
  const { can, id, permissions } = useAuth();
  const opens = useCallback((result: SurveyResultEntry) => mayOpenResult(result, { can, id }), [permissions, id]);
  return (
    <RecordListPage
      of={surveyResults}
      columns={columns}
      card={card}
      filters={can("surveys.forms.read") ? filters : undefined}
      commands={useResultCommands("list")}
      opens={opens}
    />
  );
}
