/*
 * Builds the page of a single office. RecordPage gets the section and hands the office to a render
 * function, which puts the main information first and the holidays below it if the user may read
 * them.
 */
import { CityRegular, GlobeRegular, HomeRegular, MapRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";
import { useCan } from "#core/session/useAuth.ts";
import { HolidaysViewBox } from "#features/holidays/public.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { FlagIcon } from "#kit/form/FlagIcon.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { locations, type Office } from "./store.ts";

/**
 * Prefix of the translation keys in the box, completed there with sectionTitle or with iconTooltip
 * and a field name.
 */
const texts = "locations:components.mainInfoBox";

function LocationsMainInfoBox({ item: { address, country, city, postalCode } }: { item: Office }) {
  const { t } = useTranslation("locations");
  const { get } = useCountryNames();
  // Without a country this keeps the empty value itself, so neither a name nor a flag is rendered
  // for it.
  const countryWithFlag = country && (
    <span className="flex items-center gap-2">
      {get(country)}
      <FlagIcon countryCode={country} width="24px" />
    </span>
  );
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      listClassName="grid-cols-1 sm:grid-cols-2"
      list={[
        { icon: HomeRegular, tooltip: t(`${texts}.iconTooltip.address`), text: address },
        { icon: GlobeRegular, tooltip: t(`${texts}.iconTooltip.country`), text: countryWithFlag },
        { icon: CityRegular, tooltip: t(`${texts}.iconTooltip.city`), text: city },
        { icon: MapRegular, tooltip: t(`${texts}.iconTooltip.postalCode`), text: postalCode },
      ]}
    />
  );
}

/** Shows the address and the holidays of an office. */
export function LocationsInfoPage() {
  // Read here and not in the render function below, because a hook must be called directly by the
  // component and not in a callback.
  const canReadHolidays = useCan()("holidays.module.read");
  return (
    <RecordPage of={locations}>
      {(office) => (
        <>
          <LocationsMainInfoBox item={office} />
          {canReadHolidays && <HolidaysViewBox holidays={office.holidays} />}
        </>
      )}
    </RecordPage>
  );
}
