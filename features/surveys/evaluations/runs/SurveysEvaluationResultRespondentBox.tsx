/*
 * Renders a card with a table of the respondents of one evaluation run. The run supplies the rows,
 * and hooks supply the functions that name a person, name a survey and build the row menu; these
 * feed the memoized columns. A row leads to the respondent's result if there is one, otherwise to
 * the survey. The same return state goes to the table and to the menu commands, so that both can
 * offer the way back to this run.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { CommonTable } from "#kit/list/CommonTable.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { PersonLine } from "#kit/list/PersonLine.tsx";
import { surveyEvaluationResultStatusIcons } from "../../constants.tsx";
import type { SurveyEvaluationResultEntry } from "../../store.ts";
import { useSurveyName } from "../../useSurveyName.ts";
import { useRespondentNames } from "./respondents.ts";
import { useRespondentCommands } from "./useRespondentCommands.tsx";

const texts = "surveys:components.evaluationResultRespondentBox";

type Respondent = NonNullable<SurveyEvaluationResultEntry["respondents"]>[number];

/**
 * Shared by all renders, so that a run without respondents keeps the same dependency for
 * `useMemo`. A literal `[]` in the component would be a new array each time and rebuild the
 * columns.
 */
const noRespondents: Respondent[] = [];

/** Lists the respondents of an evaluation run with their surveys and statuses. */
export function SurveysEvaluationResultRespondentBox({ item }: { item: SurveyEvaluationResultEntry }) {
  const { t } = useTranslation("surveys");
  const { id, name, isAnonymous } = item;
  const respondents = item.respondents ?? noRespondents;
  const nameOf = useRespondentNames(isAnonymous);
  const surveyNameOf = useSurveyName();
  // This object is new on each render. `useRespondentCommands` reads it through `useLatest`, so it
  // does not change `commandsOf` and with it the columns.
  const returnState = {
    returnTo: `/forms/evaluations/results/${id}`,
    returnToTitle: t("surveys.evaluationResults:pages.info.text.comeback", { name }),
  };
  const commandsOf = useRespondentCommands(item, returnState);

  const canReadSurveys = useCan()("surveys.forms.read");
  // The result wins over the survey: with result `r1` and survey `s1` the row leads to
  // `/forms/results/r1`, without the result to `/forms/s1`. The permission is checked only for the
  // survey. If neither applies, the row has no link.
  function urlOf({ surveyResult, survey }: Respondent) {
    if (surveyResult) return `/forms/results/${surveyResult.id}`;
    return survey && canReadSurveys ? `/forms/${survey.id}` : undefined;
  }

  // Below `sm`, the survey's name takes the place of the position under the person's name, and the
  // status label stays readable for screen readers only.
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const columns = useMemo(
    (): CommonTableColumn<Respondent>[] => [
      {
        title: t(`${texts}.columnTitle.name`),
        type: "text",
        width: { xs: "1fr", md: "5fr" },
        // aligned with the title of the card
        className: "py-1 sm:first:pl-5",
        noTypography: true,
        line: ({ status }) => surveyEvaluationResultStatusIcons[status],
        // The index is the place in the whole list, so an unnamed respondent in third place gets
        // the number 3 even if the first two have names. `indexOf` compares by reference, so the
        // table must be given the same objects as `respondents`.
        content: (respondent) => (
          <PersonLine
            avatar={<InitialsAvatar text={respondent.user?.name ?? "?"} fileId={respondent.user?.avatar} />}
            name={nameOf(respondent, respondents.indexOf(respondent))}
            details={isPhone ? surveyNameOf(respondent) : respondent.user?.position?.name}
          />
        ),
      },
      {
        title: t(`${texts}.columnTitle.form`),
        type: "text",
        width: { sm: "4fr" },
        content: surveyNameOf,
      },
      {
        title: t(`${texts}.columnTitle.status`),
        type: "text",
        width: isPhone ? "70px" : "160px",
        content({ status }) {
          const label = t(`surveys:constants.evaluationResultRespondentStatus.${status}`);
          return (
            <span className="flex items-center gap-2">
              <ActionIcon {...surveyEvaluationResultStatusIcons[status]} title={label} />
              <span className="truncate max-sm:sr-only">{label}</span>
            </span>
          );
        },
      },
      {
        type: "action",
        width: "40px",
        noPadding: true,
        content: (respondent) => <ActionsMenu id={respondent.id} items={commandsOf(respondent)} />,
      },
    ],
    [t, commandsOf, isPhone, respondents, surveyNameOf, nameOf],
  );
  // Has to stay below the hooks, because React needs the same hooks to run on each render, also
  // when the list is empty.
  if (!respondents.length) return null;
  return (
    <CardBox title={t(`${texts}.title`)} disablePadding disableGap>
      <CommonTable list={respondents} columns={columns} status="success" url={urlOf} state={returnState} />
    </CardBox>
  );
}
