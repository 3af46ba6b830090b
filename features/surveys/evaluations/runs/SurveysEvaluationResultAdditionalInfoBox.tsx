import { CalendarAddRegular, CalendarCheckmarkRegular, PersonRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { InfoRows } from "#kit/card/InfoBoxRow.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import type { SurveyEvaluationResultEntry } from "../../store.ts";
import { lastFinisher } from "./respondents.ts";

const texts = "surveys:components.resultAdditionalInfoBox";

/** When an evaluation began, and who was the last to answer. */
export function SurveysEvaluationResultAdditionalInfoBox({ item }: { item: SurveyEvaluationResultEntry }) {
  const { t } = useTranslation("surveys");
  const { timezone } = useTimezone();
  const last = lastFinisher(item.respondents ?? []);
  const moment = (value?: string | null) => value && <RelativeTimeText value={value} timezone={timezone} />;
  const tooltip = (name: string) => t(`${texts}.iconTooltip.${name}`);
  return (
    <CardBox title={t(`${texts}.title.additionalInformation`)} collapsible collapseStartState disablePadding disableHeaderDivider>
      <InfoRows
        className="px-1 pb-3 sm:px-2"
        list={[
          { icon: CalendarAddRegular, text: moment(item.assignedAt), tooltip: tooltip("assignment") },
          { icon: CalendarCheckmarkRegular, text: moment(last?.surveyResult?.createdAt), tooltip: tooltip("filling") },
          { icon: PersonRegular, text: last?.user?.name, tooltip: tooltip("reviewer") },
        ]}
      />
    </CardBox>
  );
}
