/*
 * Lists a person's education with the subject as text and the university with its years below.
 * `describe` arranges these for each entry, depending on what is known.
 */
import { HatGraduationRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import type { CardBoxProps } from "../card/CardBox.tsx";
import { InfoBox } from "../card/InfoBox.tsx";
import type { Education } from "./EducationInfo.tsx";
import { fullTextProps } from "./personLists.ts";

const texts = "core:components.educationBox";

/**
 * Generic in the entries, because `ExperienceBox` builds its props on it too.
 */
export type PersonBoxProps<T> = {
  list?: T[] | null;
  status?: RequestStatus;
  className?: string;
  headerProps?: CardBoxProps["headerProps"];
};

export function EducationBox({ list, status, className, headerProps }: PersonBoxProps<Education>) {
  const { t } = useTranslation("core");

  function describe({ university, specialty, degree, startYear, endYear }: Education) {
    // Without an end year, the period counts as ongoing. A missing start year becomes empty text.
    const period = t(`${texts}.${endYear ? "studyPeriod" : "studyPeriodUntilNow"}`, { startYear: startYear ?? "", endYear });
    // One known year is enough for the brackets; with neither, the period is dropped.
    const school = startYear || endYear ? `${university} (${period})` : university;
    const subject = [specialty, degree].filter(Boolean).join(" / ");
    // "Law" and "Master" give the text "Law / Master" above the university. If both are missing,
    // the university moves up to be the text.
    return subject ? { text: subject, subtext: school } : { text: school };
  }
  return (
    <InfoBox
      title={t(`${texts}.title`)}
      {...{ status, headerProps }}
      listClassName={className}
      list={(list ?? []).map((education) => ({
        icon: HatGraduationRegular,
        tooltip: t(`${texts}.tooltip.title`),
        ...describe(education),
        // Shows long names completely, since the years follow them.
        ...fullTextProps,
      }))}
    />
  );
}
