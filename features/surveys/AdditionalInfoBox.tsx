/*
 * Builds a collapsible card with five rows, each made of an icon, a value and a translated
 * caption. Names go into the rows as they are, while dates first become relative texts in the
 * timezone from `useTimezone`. A missing value leaves the text of its row empty, and the row is
 * still handed to `InfoRows`.
 */
import { CalendarAddRegular, CalendarCheckmarkRegular, PersonArrowRightRegular, PersonRegular } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { InfoRows } from "#kit/card/InfoBoxRow.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";

type AdditionalInfoBoxProps = {
  /** Names of people. */
  assignedBy?: string;
  responsible?: string;
  /** Shown with the label "Reviewer". */
  reviewer?: string;
  assignedAt?: string | null;
  answeredAt?: string | null;
};

const texts = "surveys:components.resultAdditionalInfoBox";

/** Shows when a survey was assigned and answered, who assigned it and who is responsible for it. Collapsed at first. */
export function AdditionalInfoBox({ assignedBy, assignedAt, answeredAt, responsible, reviewer }: AdditionalInfoBoxProps) {
  const { t } = useTranslation("surveys");
  const { timezone } = useTimezone();
  // Returns null, undefined or an empty string unchanged, so no time element is created for a
  // survey that is not assigned or answered yet.
  const relativeTime = (value?: string | null) => value && <RelativeTimeText value={value} timezone={timezone} />;
  // `name` is the full translation key of the caption, not the name of a person. The responsible
  // person's key comes from another group of texts, so the shared prefix is not added here.
  const row = (icon: typeof PersonRegular, text: ReactNode, name: string) => ({ icon, text, subtext: t(name) });
  return (
    <CardBox title={t(`${texts}.title.additionalInformation`)} collapsible collapseStartState disablePadding disableHeaderDivider>
      <InfoRows
        className="px-1 pb-3 sm:px-2"
        list={[
          row(PersonArrowRightRegular, assignedBy, `${texts}.iconTooltip.assignedBy`),
          row(CalendarAddRegular, relativeTime(assignedAt), `${texts}.iconTooltip.assignment`),
          row(CalendarCheckmarkRegular, relativeTime(answeredAt), `${texts}.iconTooltip.filling`),
          row(PersonRegular, responsible, "surveys:components.resultsInfoBox.iconTooltip.responsible"),
          row(PersonRegular, reviewer, `${texts}.iconTooltip.reviewer`),
        ]}
      />
    </CardBox>
  );
}
