import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";
import { useCan } from "#core/session/useAuth.ts";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { FilterForm } from "#kit/list/FilterForm.tsx";
import { ListPage } from "#kit/list/ListPage.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { CountrySelectField } from "#kit/select/CountrySelectField.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { useRowCommands } from "./commands.tsx";
import { locations, type Office } from "./store.ts";

const urlOf = ({ id }: Office) => `${locations.address}/${id}`;

type Filters = { country?: string; city?: string };

function LocationsFilters({ filters, onChange }: { filters: Filters; onChange: (filters: Filters) => void }) {
  const { t } = useTranslation("locations");
  return (
    <FilterForm
      filters={filters}
      onChange={onChange}
      defaultValues={{ country: "", city: "" }}
      resetLabel={t("locations:components.filters.buttonLabel.reset")}
    >
      {() => (
        <>
          <CountrySelectField variant="standard" />
          <InputTextField
            name="city"
            variant="standard"
            label={t("locations:components.filters.inputLabel.city")}
            placeholder={t("locations:components.filters.placeholder.city")}
          />
        </>
      )}
    </FilterForm>
  );
}

/** How the table shows an office, and how a phone does. */
function useOfficeLooks() {
  const { t } = useTranslation("locations");
  const { get: nameOf } = useCountryNames();
  const commandsOf = useRowCommands();
  const { timezone } = useTimezone();
  return useMemo(() => {
    const title = (name: string) => t(`locations:pages.list.columnTitle.${name}`);
    const menu = (office: Office) => <ActionsMenu id={office.id} items={commandsOf(office)} />;
    const columns: CommonTableColumn<Office>[] = [
      {
        title: title("name"),
        name: "name",
        type: "text",
        width: { xs: "1fr", "2xl": "27fr" },
        noTypography: true,
        content: ({ name }) => <OverflowText className="font-semibold text-ink">{name}</OverflowText>,
      },
      { title: title("country"), name: "country", type: "text", width: { "2xl": "16fr" }, content: ({ country }) => nameOf(country) },
      { title: title("city"), name: "city", type: "text", width: { "2xl": "17fr" }, content: ({ city }) => city },
      { title: title("users"), type: "text", width: { lg: "140px", "2xl": "16fr" }, content: ({ users }) => users?.length ?? 0 },
      {
        title: title("updated"),
        name: "updated_at",
        type: "date",
        width: { "2xl": "16fr" },
        content: ({ updatedAt, createdAt }) => updatedAt ?? createdAt,
      },
      { type: "action", width: "40px", noPadding: true, content: menu },
    ];
    const fact = (name: string, value: string | null) =>
      value && <OverflowText className="text-xs">{`${title(name)}: ${value}`}</OverflowText>;
    const card = (office: Office): CardListEntry => ({
      name: office.name,
      statusElement: menu(office),
      content: (
        <div className="flex flex-col gap-0.5">
          {fact("address", office.address)}
          {fact("country", nameOf(office.country))}
          <div className="flex justify-between gap-3">
            {fact("users", String(office.users?.length ?? 0))}
            <time className="flex-none text-xs text-muted">
              <RelativeTimeText value={office.updatedAt ?? office.createdAt} timezone={timezone} />
            </time>
          </div>
        </div>
      ),
    });
    return { columns, card, timezone };
  }, [t, commandsOf, timezone]);
}

export function LocationsListPage() {
  const { t } = useTranslation("locations");
  const records = locations.hooks.useList();
  const looks = useOfficeLooks();
  const mayAdd = useCan()(locations.rights.write);
  const text = (name: string) => t(`locations:pages.list.${name}`);
  return (
    <ListPage
      {...looks}
      title={text("pageTitle.locations")}
      records={records}
      searchPlaceholder={text("inputPlaceholder.search")}
      url={urlOf}
      filter={{
        title: text("sidePanelTitle.filter"),
        panel: <LocationsFilters filters={records.filters} onChange={records.updateFilters} />,
      }}
      tools={(toggleFilter) => (
        <ActionsMenu
          color="white"
          items={listTools({
            list: records,
            filter: text("tooltip.toggleFilter"),
            reload: text("tooltip.reloadList"),
            add: mayAdd ? text("tooltip.addLocation") : undefined,
            onFilter: toggleFilter,
            addUrl: `${locations.address}/new`,
          })}
        />
      )}
    />
  );
}
