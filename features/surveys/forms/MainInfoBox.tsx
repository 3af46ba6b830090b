/*
 * Shows the main facts of a survey as a list of icons with texts and tooltips. Status, type and
 * scale type are used twice, as keys of the shared icon tables and as parts of translation keys.
 * Two entries depend on more than their own property: the text about anonymity also on the type,
 * and the responsible person also on the type and the questions.
 */
import { BriefcaseRegular, PersonStarRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { usePersonLabel } from "#kit/person/usePersonLabel.ts";
import { anonymityIcon, surveyScaleTypeIcons, surveyStatusIcons, surveyTypeIcons } from "../constants.tsx";
import { hasScaleAndReviewer } from "../questions/questions.ts";
import type { SurveyEntry } from "../store.ts";

const texts = "surveys:components.mainInfoBox";

/** Shows the status, the type and the responsible person of a survey. */
export function MainInfoBox({ item }: { item: SurveyEntry }) {
  const { t } = useTranslation("surveys");
  const { status, type, isAnonymous, responsible, scale, vacancies, fields } = item;
  // One question with `verify` is enough. If the survey has no `fields`, the result is `undefined`
  // and the plain name is shown.
  const needsReviewer = hasScaleAndReviewer(type) && fields?.some(({ verify }) => verify);
  const personLabel = usePersonLabel();
  // For these two types, the text about anonymity is `false` instead of a translation.
  const canBeAnonymous = type !== "evaluation" && type !== "application";
  const tooltip = (name: string) => t(`${texts}.iconTooltip.${name}`);
  // `!!isAnonymous` makes the keys end in `true` or `false`. A missing value would otherwise ask
  // for a text named `null` or `undefined`.
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      list={[
        { tooltip: tooltip("vacanciesNames"), icon: BriefcaseRegular, text: vacancies?.map(({ name }) => name).join(", ") },
        {
          tooltip: tooltip("status"),
          icon: <ActionIcon {...surveyStatusIcons[status]} />,
          text: <span style={{ color: `var(--${surveyStatusIcons[status].color}-text)` }}>{t(`${texts}.text.status.${status}`)}</span>,
        },
        { tooltip: tooltip("type"), icon: surveyTypeIcons[type], text: t(`surveys:constants.type.${type}`) },
        {
          tooltip: tooltip(`isAnonymous.${!!isAnonymous}`),
          icon: anonymityIcon(isAnonymous),
          text: canBeAnonymous && t(`${texts}.text.isAnonymous.${!!isAnonymous}`),
        },
        {
          tooltip: tooltip("responsible"),
          icon: PersonStarRegular,
          // a missing or dismissed reviewer is pointed out
          ...(needsReviewer ? personLabel(responsible) : { text: responsible?.name }),
        },
        {
          tooltip: tooltip("scale"),
          icon: scale ? surveyScaleTypeIcons[scale.type] : undefined,
          text: scale && t(`surveys:constants.scale.type.${scale.type}`),
        },
      ]}
    />
  );
}
