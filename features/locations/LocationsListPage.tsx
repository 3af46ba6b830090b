/*
 * Sets up the list of offices: columns for the table, a card with the same main facts, and a
 * filter panel. RecordListPage receives all three together with the section that supplies the
 * records.
 */
import { useCountryNames } from "#core/i18n/useCountryNames.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { countEmployees, locations, type Office } from "./store.ts";

/**
 * A component, not a plain function, because a column's content callback cannot call the hook for
 * country names itself.
 */
const CountryName = ({ country }: Pick<Office, "country">) => useCountryNames().get(country);

const columns: RecordColumn<Office>[] = [
  nameColumn({ width: { xs: "1fr", "2xl": "27fr" } }),
  { title: "country", name: "country", type: "text", width: { "2xl": "16fr" }, content: (office) => <CountryName {...office} /> },
  { title: "city", name: "city", type: "text", width: { "2xl": "17fr" }, content: ({ city }) => city },
  { title: "users", type: "text", width: { lg: "140px", "2xl": "16fr" }, content: countEmployees },
  updatedColumn({ "2xl": "16fr" }),
];

/**
 * The count prefers usersCount, even if it is 0, and falls back to the length of users; with
 * neither it is undefined.
 */
function OfficeDetails(office: Office) {
  const { address, country, updatedAt } = office;
  const { get } = useCountryNames();
  return <CardDetails of="locations" details={{ address, country: get(country), users: countEmployees(office) }} date={updatedAt} />;
}
const card = (office: Office): CardListEntry => ({ name: office.name, content: <OfficeDetails {...office} /> });

/**
 * The dynamic import keeps the filter fields out of this module's static imports.
 */
const filters = filterPanel(locations, () => import("./LocationsFilters.tsx"));

export const LocationsListPage = () => <RecordListPage of={locations} columns={columns} card={card} filters={filters} />;
