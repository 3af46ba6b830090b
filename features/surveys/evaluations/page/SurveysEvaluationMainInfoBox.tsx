/*
 * Summarizes an evaluation as a list of icon, tooltip and text entries for `InfoBox`. The
 * respondents form a sublist whose entries link to their surveys and carry the way back to this
 * evaluation. An entry whose survey was deleted has no link, so its icons are passed as actions
 * instead of being placed near the arrow.
 */
import { NoteRegular, PeopleRegular, PersonStarRegular, StarRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { SurveyEvaluationRespondent } from "#common/records/surveyEvaluation.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { usePersonLabel } from "#kit/person/usePersonLabel.ts";
import { anonymityIcon, surveyStatusIcons } from "../../constants.tsx";
import type { SurveyEvaluationEntry } from "../../store.ts";
import { shownStatus } from "../status.ts";

const texts = "surveys:components.evaluationMainInfoBox";

/**
 * Takes just two properties, so callers can spread a whole respondent. An empty note gives no
 * icon.
 */
function RespondentIcons({ note, required }: Pick<SurveyEvaluationRespondent, "note" | "required">) {
  const { t } = useTranslation("surveys");
  return (
    <span className="flex flex-none gap-2">
      {note && <TooltipIcon icon={NoteRegular} title={note} />}
      {required && <ActionIcon icon={StarRegular} title={t(`${texts}.iconTooltip.required`)} />}
    </span>
  );
}

/** Shows the status, the respondents with their surveys, and the responsible person of an evaluation. */
export function SurveysEvaluationMainInfoBox({ item }: { item: SurveyEvaluationEntry }) {
  const { t } = useTranslation("surveys");
  // `respondents` may be missing or empty. In both cases the text of that entry is false instead
  // of a heading, and there are no subentries.
  const { id, name, isAnonymous, respondents, responsible, isRated } = item;
  const personLabel = usePersonLabel();
  // Icon, colour and text below all use this converted status. Mixing in `item.status` could make
  // them disagree.
  const status = shownStatus(item.status);
  // The key may have several parts: `isAnonymous.true` leads to `iconTooltip.isAnonymous.true`.
  // Callers convert the flag with `!!`, so a missing value selects the `false` text rather than a
  // key ending in `undefined`.
  const tooltip = (key: string) => t(`${texts}.iconTooltip.${key}`);
  // Spread into the survey links. For an evaluation with id 7 the way back is
  // `/forms/evaluations/7`, with a title that contains the evaluation's name.
  const returnState = { returnTo: `/forms/evaluations/${id}`, returnToTitle: t(`${texts}.text.returnTo`, { name }) };
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      list={[
        {
          tooltip: tooltip("status"),
          icon: <ActionIcon {...surveyStatusIcons[status]} />,
          text: <span style={{ color: `var(--${surveyStatusIcons[status].color}-text)` }}>{t(`surveys:constants.status.${status}`)}</span>,
        },
        {
          tooltip: tooltip(`isAnonymous.${!!isAnonymous}`),
          icon: anonymityIcon(isAnonymous),
          text: t(`${texts}.text.isAnonymous.${!!isAnonymous}`),
        },
        {
          tooltip: tooltip("respondents"),
          icon: PeopleRegular,
          text: !!respondents?.length && t(`${texts}.text.respondents`),
          sublist: respondents?.map((respondent) => ({
            id: respondent.id,
            text: respondent.name,
            subtext: respondent.survey?.name ?? t("surveys:components.evaluationResultRespondentBox.text.deletedSurvey"),
            ...(respondent.survey
              ? { to: `/forms/${respondent.survey.id}`, ...returnState, nearArrowIcon: <RespondentIcons {...respondent} /> }
              : { actions: [<RespondentIcons key="icons" {...respondent} />] }),
          })),
        },
        {
          tooltip: tooltip("responsible"),
          icon: PersonStarRegular,
          // if answers have to be rated, a missing or dismissed reviewer is pointed out
          ...(isRated ? personLabel(responsible) : { text: responsible?.name }),
        },
      ]}
    />
  );
}
