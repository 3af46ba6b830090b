/*
 * Shows a collapsible card with the people and times around a result: who assigned the survey and
 * when, when the answers came, and who is responsible. The rows are always the same four, and a
 * missing person or time leaves the text of its row empty.
 */
import { CalendarAddRegular, CalendarCheckmarkRegular, PersonArrowRightRegular, PersonRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { InfoRows } from "#kit/card/InfoBoxRow.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import type { SurveyResultEntry } from "../store.ts";

const texts = "surveys:components.resultAdditionalInfoBox";

/** Who wanted the answers and when they came. */
export function SurveysResultAdditionalInfoBox({ item }: { item: SurveyResultEntry }) {
  const { t } = useTranslation("surveys");
  const { timezone } = useTimezone();
  const { assignedBy, assignedAt, createdAt, survey } = item;
  // Passes a null time on as it is, so that `RelativeTimeText` is only created for a real value.
  const moment = (value: string | null) => value && <RelativeTimeText value={value} timezone={timezone} />;
  // Covers three of the four rows. The responsible person's tooltip uses a text of
  // `resultsInfoBox`, so a change to that key also affects this card.
  const tooltip = (name: string) => t(`${texts}.iconTooltip.${name}`);
  return (
    <CardBox title={t(`${texts}.title.additionalInformation`)} collapsible collapseStartState disablePadding disableHeaderDivider>
      <InfoRows
        className="px-1 pb-3 sm:px-2"
        list={[
          { icon: PersonArrowRightRegular, text: assignedBy?.name, tooltip: tooltip("assignedBy") },
          { icon: CalendarAddRegular, text: moment(assignedAt), tooltip: tooltip("assignment") },
          { icon: CalendarCheckmarkRegular, text: moment(createdAt), tooltip: tooltip("filling") },
          { icon: PersonRegular, text: survey?.responsible?.name, tooltip: t("surveys:components.resultsInfoBox.iconTooltip.responsible") },
        ]}
      />
    </CardBox>
  );
}
