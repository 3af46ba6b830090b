/*
 * Shows a person's employers in an open card, or nothing if there are none. `ExperienceBox`
 * renders the card and its list, and `ExperienceItem` one entry, which can be expanded only if it
 * has a note.
 */
import { BriefcaseRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { DateValue } from "#core/dates/dateTime.ts";
import { CardFrame } from "../card/CardFrame.tsx";
import { InfoRowContent } from "../card/InfoBoxRow.tsx";
import { SublistWrapper } from "../card/SublistWrapper.tsx";
import { MarkdownViewer } from "../markdown/MarkdownViewer.tsx";
import { fullDate, parseDate, formatDate } from "../text/dates.ts";
import { useDateLocale } from "../text/useDateLocale.ts";
import type { PersonBoxProps } from "./EducationBox.tsx";
import type { Experience } from "./ExperienceInfo.tsx";
import { fullTextProps } from "./personLists.ts";

const texts = "core:components.experienceBox";

/**
 * The optional id serves as the key of an entry, with the position as a fallback.
 */
type ExperienceBoxProps = PersonBoxProps<Experience & { id?: string }>;

export function ExperienceBox({ list, status, className = "", headerProps }: ExperienceBoxProps) {
  const { t } = useTranslation("core");
  // Returns before the card is built, so `status` is not shown without entries either.
  if (!list?.length) return null;
  return (
    <CardFrame isOpen title={t(`${texts}.title`)} {...{ status, headerProps }} disablePadding disableGap disableHeaderDivider>
      <ul className={`px-1 pb-3 sm:px-2 ${className}`}>
        {list.map((experience, index) => (
          <li key={experience.id ?? index}>
            <ExperienceItem {...experience} />
          </li>
        ))}
      </ul>
    </CardFrame>
  );
}

/** Employer and dates; expands to show details. */
export function ExperienceItem({ company, position, startDate, endDate, note }: Experience) {
  const { t } = useTranslation("core");
  const locale = useDateLocale();
  const day = (value: DateValue) => formatDate(parseDate(value), locale, fullDate);
  const start = startDate ? day(startDate) : t(`${texts}.experienceUnknown`);
  const end = endDate ? day(endDate) : t(`${texts}.experienceCurrent`);
  // One known date is enough for the brackets, and the missing one is replaced by its text: with
  // only a start date, the period ends with `experienceCurrent`. With neither date, both
  // replacements go unused and the company stands alone.
  const text = startDate || endDate ? `${company} (${start} - ${end})` : company;
  const content = (
    <InfoRowContent row={{ icon: BriefcaseRegular, tooltip: t(`${texts}.tooltip.title`), text, subtext: position, ...fullTextProps }} />
  );
  // A note of nothing but spaces counts as missing, so no entry expands to an empty area.
  if (!note?.trim()) return content;
  return (
    <SublistWrapper title={content}>
      <MarkdownViewer text={note} className="pr-3 pb-3 pl-10" />
    </SublistWrapper>
  );
}
