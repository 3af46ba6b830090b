/*
 * Lists the salary, experience, employment types and offices of a vacancy in an InfoBox.
 * useVacancyDetails formats the values, and a local helper puts a translated title before a value
 * or gives undefined if there is nothing to show.
 */
import { BriefcaseRegular, BuildingRegular, ClockRegular, LocationRegular, MoneyRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { useVacancyDetails } from "./useVacancyDetails.tsx";

/**
 * The type of the item is derived from the parameters of the formatters, so it changes together
 * with them.
 */
type DetailFormatters = ReturnType<typeof useVacancyDetails>;
type PublicDetails = Parameters<DetailFormatters["salary"]>[0] & {
  employments?: { name: string }[] | null;
  locations?: Parameters<DetailFormatters["officeAddress"]>[0][] | null;
};

const texts = "vacancies:components.publicKeyInfoBox";

/** Shows the public details of a vacancy besides its description. */
export function VacanciesPublicKeyInfoBox({ item, status }: { item: PublicDetails; status?: RequestStatus }) {
  const { t } = useTranslation("vacancies");
  const { salary, experience, officeAddress } = useVacancyDetails();
  const { employments, locations } = item;
  // An empty detail gets no title either: an empty list of employments is joined to "" and so
  // gives undefined.
  const withTitle = (name: string, detail: unknown) =>
    detail ? (
      <>
        {t(`${texts}.${name}.title`)}: {detail}
      </>
    ) : undefined;
  // Offices differ from the other rows: their title has only the count, and each address is an
  // entry of the sublist, which is open from the start.
  return (
    <InfoBox
      title={t("vacancies:components.form.sectionTitle.keyInformation")}
      status={status}
      listClassName="grid-cols-1"
      list={[
        { icon: MoneyRegular, text: withTitle("sectionCashSalary", salary(item)) },
        { icon: BriefcaseRegular, text: withTitle("sectionExperience", experience(item)) },
        { icon: ClockRegular, text: withTitle("sectionEmploymentType", employments?.map(({ name }) => name).join(", ")) },
        {
          icon: BuildingRegular,
          text: locations?.length ? t(`${texts}.sectionAddress.title`, { count: locations.length }) : undefined,
          sublist: locations?.map((office) => ({ icon: LocationRegular, text: officeAddress(office), disableTruncate: true })),
          defaultSublistOpen: true,
          disableCollapse: true,
        },
      ]}
    />
  );
}
