/*
 * Shows where a person lives as four rows with icons, for employees and candidates alike. The
 * country goes through the lookup of country names, while city, address and postal code appear as
 * stored.
 */
import { CityRegular, GlobeRegular, HomeRegular, MapRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { RequestStatus } from "#core/requests/errors.ts";
import type { Employee } from "#core/records/employee.ts";

type AddressInfoBoxProps = {
  /**
   * Only these four fields are needed, so a record of another kind fits if it has them.
   */
  item: Pick<Employee, "country" | "city" | "address" | "postalCode">;
  status?: RequestStatus;
  /** Feature whose translations are used. */
  of?: "users" | "candidates";
};

export function AddressInfoBox({ item: { country, city, address, postalCode }, status, of = "users" }: AddressInfoBoxProps) {
  const { t } = useTranslation(of);
  // Both translation files need the same keys under this prefix; for candidates, the title is
  // `candidates:components.addressInfoBox.sectionTitle`.
  const texts = `${of}:components.addressInfoBox`;
  const { get } = useCountryNames();
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      status={status}
      list={[
        { icon: GlobeRegular, tooltip: t(`${texts}.iconTooltip.country`), text: get(country) },
        { icon: CityRegular, tooltip: t(`${texts}.iconTooltip.city`), text: city },
        { icon: HomeRegular, tooltip: t(`${texts}.iconTooltip.address`), text: address },
        { icon: MapRegular, tooltip: t(`${texts}.iconTooltip.postalCode`), text: postalCode },
      ]}
    />
  );
}
