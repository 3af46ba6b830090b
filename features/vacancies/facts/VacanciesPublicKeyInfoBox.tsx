/*
 * Builds the box with the key facts of a vacancy: pay, experience, employment types and offices.
 * The values come formatted from useVacancyDetails; a local helper adds the translated title, and
 * a fact without a value becomes undefined instead of a bare title.
 */
import { BriefcaseRegular, BuildingRegular, ClockRegular, LocationRegular, MoneyRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { useVacancyDetails } from "./useVacancyFacts.tsx";

/**
 * Taken from the formatters' own signatures, so a property they begin to read is also required or
 * allowed here.
 */
type Facts = ReturnType<typeof useVacancyDetails>;
type PublicFacts = Parameters<Facts["salary"]>[0] & {
  employments?: { name: string }[] | null;
  locations?: Parameters<Facts["place"]>[0][] | null;
};

const texts = "vacancies:components.publicKeyInfoBox";

/** Shows the public details of a vacancy besides its description. */
export function VacanciesPublicKeyInfoBox({ item, status }: { item: PublicFacts; status?: RequestStatus }) {
  const { t } = useTranslation("vacancies");
  const { salary, experience, place } = useVacancyDetails();
  const { employments, locations } = item;
  // Falsy facts end here: salary gives null without limits, and joining no employments gives "".
  const titled = (name: string, fact: unknown) =>
    fact ? (
      <>
        {t(`${texts}.${name}.title`)}: {fact}
      </>
    ) : undefined;
  // The row of offices has a title with their count, so two offices pass 2 to the translation, and
  // their addresses are listed below it. Without offices the title is undefined.
  return (
    <InfoBox
      title={t("vacancies:components.form.sectionTitle.keyInformation")}
      status={status}
      listClassName="grid-cols-1"
      list={[
        { icon: MoneyRegular, text: titled("sectionCashSalary", salary(item)) },
        { icon: BriefcaseRegular, text: titled("sectionExperience", experience(item)) },
        { icon: ClockRegular, text: titled("sectionEmploymentType", employments?.map(({ name }) => name).join(", ")) },
        {
          icon: BuildingRegular,
          text: locations?.length ? t(`${texts}.sectionAddress.title`, { count: locations.length }) : undefined,
          sublist: locations?.map((office) => ({ icon: LocationRegular, text: place(office), disableTruncate: true })),
          defaultSublistOpen: true,
          disableCollapse: true,
        },
      ]}
    />
  );
}
