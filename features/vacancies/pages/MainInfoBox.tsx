/*
 * Turns one vacancy into the rows of an info box, pairing each value with an icon and a translated
 * tooltip. Status takes its icon and text colour from the shared status map, and salary and
 * experience are formatted by functions from useVacancyDetails. The other values are read straight
 * from the vacancy, and a missing one is handed to InfoBox as an empty value.
 */
import {
  BriefcaseRegular,
  BuildingPeopleRegular,
  ClockRegular,
  LocationRegular,
  MoneyRegular,
  PeopleCommunityRegular,
} from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { FlagIcon } from "#kit/form/FlagIcon.tsx";
import { useVacancyDetails } from "../details/useVacancyDetails.tsx";
import { vacancyStatusIcons, VacancyStatusIcon } from "../icons.tsx";
import type { VacancyEntry } from "../store.ts";

const texts = "vacancies:components.mainInfoBox";

/** Shows the status, the location, the salary and other key data of a vacancy. */
export function MainInfoBox({ item }: { item: VacancyEntry }) {
  const { t } = useTranslation("vacancies");
  // Renamed because get says little on its own: it turns the country code into the name shown
  // beside the flag.
  const { get: countryName } = useCountryNames();
  const { salary, experience } = useVacancyDetails();
  const { status, country, city, department, employments, feedback } = item;
  // Spread into each row; "salary", for instance, looks up iconTooltip.salary under the prefix in
  // texts.
  const tooltipProps = (name: string) => ({ tooltip: t(`${texts}.iconTooltip.${name}`) });
  // The location joins the parts that exist, so a city without a country gives just the city, with
  // no comma or flag. Feedback of 0 becomes undefined here, whereas the list page shows 0.
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      list={[
        {
          ...tooltipProps("status"),
          icon: <VacancyStatusIcon status={status} />,
          text: (
            <span style={{ color: `var(--${vacancyStatusIcons[status].color}-text)` }}>{t(`vacancies:constants.status.${status}`)}</span>
          ),
        },
        {
          ...tooltipProps("location"),
          icon: LocationRegular,
          text: (country || city) && (
            <span className="flex items-center gap-2">
              {country && <FlagIcon countryCode={country} width="24px" />}
              {[country && countryName(country), city].filter(Boolean).join(", ")}
            </span>
          ),
        },
        { ...tooltipProps("jobExperience"), icon: BriefcaseRegular, text: experience(item) },
        { ...tooltipProps("salary"), icon: MoneyRegular, text: salary(item) },
        { ...tooltipProps("department"), icon: BuildingPeopleRegular, text: department?.name },
        { ...tooltipProps("employments"), icon: ClockRegular, text: employments?.map(({ name }) => name).join(", ") },
        { ...tooltipProps("feedback"), icon: PeopleCommunityRegular, text: feedback || undefined },
      ]}
    />
  );
}
